using Engine;

namespace Game;

/// <summary>The house of the special forces.</summary>
public class SpecOpsRecruitment : Component
{
    /// <summary>Where recruits go in.</summary>
    public Transform? entrance;
}
