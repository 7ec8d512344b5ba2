using Engine;

namespace Content;

/// <summary>Menus end above a banner. In wide windows, where it would cover no button, this part reaches down to the screen's edge.</summary>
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
