using Engine;

namespace Content;

/// <summary>Menus end above a banner. Part of one that loses no button to it in wide windows reaches down to the screen's edge all the same.</summary>
public sealed class ScreensEdge : Component
{
    protected override void LateFrameHook()
    {
        // The menu lies in the room that all menus share.
        var room = Object.Parent!.Parent as Box;
        var lower = WindowScaler.IsWide(Host.Drawing.ScreenSize) && room.Live is { } above ? -above.BoxTransform.OffsetMinimum.Y : 0;
        var box = (BoxTransform)Transform;
        if (box.OffsetMinimum.Y != lower)
            box.OffsetMinimum = new(0, lower);
    }
}
