using Engine;
using Game;

namespace Content;

/// <summary>The farewell's own button does what its cross does.</summary>
public sealed class ClosesFarewell : Component
{
    [Needed] public SeasonPassEventEndMenu menu = null!;
    [Needed] public PressButton button = null!;

    protected override void CreateHook() => button.Clicked += menu.Close;
    protected override void DestroyHook() => button.Clicked -= menu.Close;
}
