/*
 * Builds a ring of lamps from count and distance at creation, then recolours the kept pictures
 * every frame from the clock.
 */
using Engine;
using static Content.Shapes;

namespace Content;

/// <summary>Lamps around the wheel; every other one is lit, in turn.</summary>
public class RimLights : Component
{
    private const double Blinks = .5;

    public int count;
    public float distance;

    private static readonly Colour lit = Colour.Hex("#FFF3C4"), dark = Colour.Hex("#FFBB14");
    private readonly List<Picture> lamps = [];

    protected override void CreateHook()
    {
        for (var i = 0; i < count; i++)
        {
            // Sine gives x and cosine y, so 16 lamps run clockwise from 11.25 degrees off the top.
            var (x, y) = MathF.SinCos((i + .5f) * MathF.Tau / count);
            Object.Add(new Box("Lamp", Rect.Centre(18, 18, x * distance, y * distance))
            {
                Plate("circle", Colours.Ink),
                new Box("Glass", Rect.Fill(3)) { new Picture { sprite = "circle", takesPointers = false }.As(out var lamp) },
            });
            lamps.Add(lamp);
        }
    }

    protected override void FrameHook()
    {
        // Grows by one each half second; an even count keeps neighbours different all round.
        var turn = (int)(Host.Clock.Real / Blinks);
        for (var i = 0; i < lamps.Count; i++)
            lamps[i].colour = (i + turn) % 2 == 0 ? lit : dark;
    }
}
