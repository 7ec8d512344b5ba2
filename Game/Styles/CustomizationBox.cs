using Engine;

namespace Game;

/// <summary>One flag or uniform in its carousel.</summary>
public class CustomizationBox : Component
{
    [Needed] public Picture? picture;
}
