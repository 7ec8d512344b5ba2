using Engine;

namespace Template.Navigation;

/// <summary>Tells tools that prepare walking ground whether this object stands in the way.</summary>
public class NavigationObject : Component
{
    public bool IsObjectActiveByDefault;
    public bool IsObjectActiveDuringNavBake;
}
