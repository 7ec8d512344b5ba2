using Engine;

namespace Content;

/// <summary>The light that sweeps over the sea, to both sides of the lantern it hangs below.</summary>
public sealed class LighthouseBeam : Component
{
    private const float SecondsPerTurn = 14, Reach = 27;

    public static SceneObject Build(At lantern) => new("Beam", lantern) { Half(1), Half(-1), new LighthouseBeam() };

    private static Line Half(int side) => new()
    {
        points = [new(0, 0, side * .9f), new(0, -1.6f, side * Reach)], glow = .4f,
        width = 1.3f, colour = Colour.Hex("FFF3B0").WithAlpha(.62f), endWidth = 7.5f, endColour = Colour.Hex("FFF3B0").WithAlpha(0),
    };

    protected override void FrameHook() => Transform.LocalEulerAngles = new(0, (float)(Host.Clock.Time % SecondsPerTurn) * 360 / SecondsPerTurn, 0);
}
