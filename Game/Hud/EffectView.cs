using Engine;

namespace Template;

/// <summary>Draws only while a coin flies, and nothing behind a menu that hides the world.</summary>
internal sealed class EffectView : Component
{
    [Needed] public Camera view = null!, world = null!;

    protected override void LateFrameHook()
    {
        var isNeeded = world.layers != 0 && Object.Children.Count > 0;
        if (view.enabled != isNeeded)
            view.enabled = isNeeded;
    }
}
