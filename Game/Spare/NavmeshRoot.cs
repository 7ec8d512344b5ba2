using Engine;

namespace Game;

/// <summary>What lies below it only shapes the ways, so it never shows in play.</summary>
public class NavmeshRoot : Component
{
    protected override void CreateHook() => Object.Active = false;
}
