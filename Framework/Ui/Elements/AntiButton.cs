/*
 * In each frame with a press or release that somebody listens for, it casts the pointer into the
 * scene and raises the event only if no hit lies below its own object.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>Hears presses anywhere but on itself and its children: a tap outside closes a popup.</summary>
public class AntiButton : Component
{
    public event Action? onPressedDown;
    public event Action? onPressedUp;

    protected override void FrameHook()
    {
        var input = Host.Input;
        if (input.PrimaryDown && onPressedDown is not null)
        {
            if (!ChildPressed(input.PrimaryPosition))
                onPressedDown();
        }
        else if (input.PrimaryUp && onPressedUp is not null && !ChildPressed(input.PrimaryPosition))
        {
            onPressedUp();
        }
    }

    private bool ChildPressed(System.Numerics.Vector2 position)
    {
        var hits = new List<PointerHit>();
        Host.Events.Cast(new Pointer { Position = position }, hits);
        // All hits are searched, not just the first, so a child that lies under something else
        // still counts as pressed.
        return hits.Exists(hit => hit.Object.Live?.IsBelow(Object) == true);
    }
}
