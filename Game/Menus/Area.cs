using Engine;

namespace Game;

/// <summary>The name of an area, in a list of them.</summary>
public class Area : Component
{
    [Needed] public TextGraphic? label;
}
