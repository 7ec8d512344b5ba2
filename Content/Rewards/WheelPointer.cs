using Engine;

namespace Content;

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
