/*
 * Turns two opposite lines of light about a lantern while the lamps are lit. Build hands the same
 * two lines to the scene object and to the component, whose FrameHook colours them.
 */
using Engine;

namespace Content;

/// <summary>The light that sweeps over the sea, to both sides of the lantern it hangs below. By day nobody sees it.</summary>
public sealed class LighthouseBeam : Component
{
    private const float SecondsPerTurn = 14, Reach = 27, Strength = .62f;

    private static readonly Colour light = Colour.Hex("FFF3B0");

    [Needed] public Line[] sides = [];

    /// <summary>
    /// Differs from any lamp value of 0 or more, so the first frame sets the colour that Half
    /// leaves open.
    /// </summary>
    private float shown = -1;

    public static SceneObject Build(At lantern)
    {
        Line[] sides = [Half(1), Half(-1)];
        return new("Beam", lantern) { sides[0], sides[1], new LighthouseBeam { sides = sides } };
    }

    private static Line Half(int side) => new()
    {
        points = [new(0, 0, side * .9f), new(0, -1.6f, side * Reach)], glow = .4f, width = 1.3f, endWidth = 7.5f, endColour = light.WithAlpha(0),
    };

    protected override void FrameHook()
    {
        var lamps = Host.Drawing.Light.Lamps;
        if (lamps != shown)
        {
            shown = lamps;
            foreach (var side in sides)
            {
                side.colour = light.WithAlpha(Strength * lamps);
                side.enabled = lamps > 0;
            }
        }
        // Taken from the clock, not added up: 3.5 seconds into a turn give 3.5 * 360 / 14 = 90
        // degrees.
        if (lamps > 0)
            Transform.LocalEulerAngles = new(0, (float)(Host.Clock.Time % SecondsPerTurn) * 360 / SecondsPerTurn, 0);
    }
}
