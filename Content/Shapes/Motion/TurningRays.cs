using Engine;

namespace Content;

/// <summary>Turns the rays behind prizes slowly.</summary>
public class TurningRays : Component
{
    private const double DegreesPerSecond = 4;

    [Needed] public Rays rays = null!;

    protected override void FrameHook() => rays.turn = (float)(Host.Clock.Real * DegreesPerSecond % 360);
}
