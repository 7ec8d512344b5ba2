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

/// <summary>Flicks and clicks at every line that passes.</summary>
public class WheelPointer : Component
{
    private const float Flicks = 22, Returns = 9;

    [Needed] public WheelDisc disc = null!;

    private float before, tilt;

    protected override void LateFrameHook()
    {
        var turned = disc.Transform.EulerAngles.Z;
        var seconds = (float)Host.Clock.UnscaledDelta;
        // Half a step on, for the pointer rests in the middle of a segment.
        if (Passed(turned) != Passed(before) && MathF.Abs(Angles.Difference(before, turned)) > .01f)
        {
            Host.Audio.Play("ui-wheel-tick", SoundGroups.Interface);
            tilt = Flicks;
        }
        before = turned;
        if (tilt == 0)
            return;
        tilt = Math.Max(tilt - (tilt * Returns + 10) * seconds, 0);
        Transform.LocalRotation = Angles.Turn(0, 0, tilt);
    }

    private int Passed(float angle) => (int)MathF.Floor((angle + 360) % 360 / disc.Step + .5f) % (int)MathF.Round(360 / disc.Step);
}
