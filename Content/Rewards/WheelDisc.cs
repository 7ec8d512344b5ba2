using Engine;

namespace Content;

/// <summary>Lays the segments round the disc, clockwise from the top, however many there are.</summary>
public class WheelDisc : Component
{
    private int laid;

    /// <summary>Degrees from one line to the next.</summary>
    public float Step { get; private set; } = 360;

    /// <summary>Whenever the popup opens, the segments are painted anew, as whole discs.</summary>
    protected override void EnableHook() => laid = 0;

    protected override void LateFrameHook()
    {
        // The first child is what the others are copied from.
        var count = Object.Children.Count - 1;
        if (count == laid || count < 1)
            return;
        laid = count;
        Step = 360f / count;
        for (var i = 0; i < count; i++)
        {
            var segment = Object.Children[i + 1];
            segment.Transform.LocalRotation = Angles.Turn(0, 0, -Step * i);
            var wedge = segment.ChildNamed("Wedge")!;
            wedge.Transform.LocalRotation = Angles.Turn(0, 0, Step / 2);
            wedge.Get<Picture>()!.fillAmount = 1f / count;
            segment.ChildNamed("Line")!.Transform.LocalRotation = Angles.Turn(0, 0, Step / 2);
        }
    }
}
