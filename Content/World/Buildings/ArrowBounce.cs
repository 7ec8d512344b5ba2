/*
 * Makes an arrow hop above the height it was created at, and shrinks it to nothing while
 * PointerTurns does not give its rank the turn.
 */
using Engine;

namespace Content;

public sealed class ArrowBounce : Component
{
    private const float Height = 1.1f, Beat = .9f;

    public PointerRank rank;

    private float foot;

    protected override void CreateHook() => foot = Transform.LocalPosition.Y;

    protected override void FrameHook()
    {
        // It shrinks away behind popups.
        Transform.LocalScale = Host.Own<PointerTurns>().Take(rank) ? new(Nightfall.Light) : default;
        var beat = (float)(Host.Clock.Real % Beat) / Beat;
        // A parabola: at beat 0 the arrow is at its foot, at .5 the full 1.1 above it.
        Transform.LocalPosition = Transform.LocalPosition with { Y = foot + Height * 4 * beat * (1 - beat) };
    }
}
