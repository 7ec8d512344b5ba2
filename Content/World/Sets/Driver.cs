using System.Numerics;
using Engine;

namespace Content;

/// <summary>Sits at the wheel whenever the vehicle moves, also when something else than the set's own clip drives it along its path.</summary>
public sealed class Driver : Component
{
    private const double Waits = .6;

    [Needed] public Animator? set;
    [Needed] public Figure? figure;
    [Needed] public Actor? actor;

    private Vector3 before;
    private double lastMoved = double.NegativeInfinity;

    protected override void StartHook() => before = Transform.Position;

    protected override void LateFrameHook()
    {
        if (!set!.Moment().Is("Rest"))
        {
            before = Transform.Position;
            return;
        }
        var now = Host.Clock.Time;
        if (Transform.Position != before)
            lastMoved = now;
        before = Transform.Position;
        figure!.visible = now - lastMoved < Waits;
        if (figure.visible)
            actor!.Show(Clips.Drive, now / Clips.Drive.Length % 1);
    }
}
