using System.Numerics;
using Engine;

namespace Content;

/// <summary>Shows a small text only while it can be read: from afar it would be a smudge, from behind a riddle.</summary>
public sealed class SmallPrint : Component
{
    public float largestView = 24;
    [Needed] public Label? label;

    protected override void LateFrameHook()
    {
        if (Host.Drawing.Main.Live is not { } camera)
            return;
        var isReadable = camera.size <= largestView && Vector3.Dot(camera.Transform.Forward, Transform.Forward) > .05f;
        if (label!.enabled != isReadable)
            label.enabled = isReadable;
    }
}
