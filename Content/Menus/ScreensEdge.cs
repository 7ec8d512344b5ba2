using Engine;

namespace Content;

/// <summary>Menus end above a banner. Part of one that loses no button to it in wide windows reaches down to the screen's edge all the same.</summary>
public sealed class ScreensEdge : Component
{
    protected override void LateFrameHook()
    {
        var lower = WindowScaler.IsWide(Host.Drawing.ScreenSize) && Object.Parent!.Parent.Live is { Transform: BoxTransform menus } ? -menus.OffsetMinimum.Y : 0;
        var box = (BoxTransform)Transform;
        if (box.OffsetMinimum.Y != lower)
            box.OffsetMinimum = new(0, lower);
    }
}
