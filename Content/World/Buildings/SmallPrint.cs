using Engine;

namespace Content;

/// <summary>Shows a small text only while the view is close enough to read it; from afar it would be a smudge.</summary>
public sealed class SmallPrint : Component
{
    public float largestView = 24;
    [Needed] public Label? label;

    protected override void LateFrameHook()
    {
        if (Host.Drawing.Main.Live is not { } camera)
            return;
        var isReadable = camera.size <= largestView;
        if (label!.enabled != isReadable)
            label.enabled = isReadable;
    }
}
