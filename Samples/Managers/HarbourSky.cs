/*
 * Builds the backdrop of sky, clouds, sea and boat for day and night. Day and Night choose the
 * colours and lights and hand them to the shared Build, which stacks the layers from back to
 * front. Whatever moves carries an Adrift, which works out its place from the clock in each frame.
 */
using Engine;

namespace Content.Managers;

/// <summary>The asset scenes: what lies behind the panels.</summary>
public static class HarbourSky
{
    public static SceneObject Day() => Build("Day", Colour.Hex("#8FD8F7"), Colours.Neutral, Colour.White,
        new Seat("Sun", Rect.TopLeft(84, 186, 280, 280), Rect.TopRight(-60, 20, 280, 280))
        {
            new Picture { sprite = "glow", colour = Colour.Hex("#FFF3B0") },
            new Box("Disc", Rect.Centre(120, 120)) { new Picture { sprite = "circle", colour = Colour.Hex("#FFD84A") } },
        });

    /// <summary>
    /// The moon and the eight stars all arrive in Build as lights, so they lie behind clouds and
    /// sea.
    /// </summary>
    public static SceneObject Night() => Build("Night", Colour.Hex("#26365E"), Colour.Hex("#1B3F73"), Colour.Hex("#7F93C4"),
        new Seat("Moon", Rect.TopLeft(84, 186, 280, 280), Rect.TopRight(-60, 20, 280, 280))
        {
            new Picture { sprite = "glow", colour = Colour.Hex("#9FB6E8") },
            new Box("Disc", Rect.Centre(104, 104)) { new Picture { sprite = "circle", colour = Colour.Hex("#F2F0DA") } },
        },
        Star(30, 214, 7), Star(92, 246, 5), Star(60, 330, 6), Star(372, 222, 6), Star(410, 300, 5), Star(330, 392, 7), Star(26, 396, 5), Star(436, 200, 7));

    private static SceneObject Build(string name, Colour sky, Colour sea, Colour cloud, params SceneObject[] lights)
    {
        var glint = Colour.Mix(sea, Colour.White, .3f);
        // The order of -10 keeps the sky behind the keys at 10 and the splash at 100.
        var sight = new Box(name + " sky") { new Canvas { order = -10 }, new WindowScaler(), new Picture { colour = sky } };
        foreach (var light in lights)
            sight.Add(light);
        // In narrow windows only their edges would peep out between the panels.
        sight.Add(new Seat("Clouds", Rect.Top(240, 190), Rect.Top(240, -300))
        {
            Cloud(30, 44, 104, 5, cloud), Cloud(310, 86, 128, 8, cloud),
        });
        // The three sea bands all start at the bottom and overlap, so the taller must be added
        // first. Of the far sea only the strip from .34 to .42 of the height stays in view, and of
        // the middle one that from .16 to .34.
        sight.Add(new Box("Far sea", Rect.Part(0, 0, 1, .42f)) { new Picture { colour = Colour.Mix(sea, sky, .35f) } });
        sight.Add(new Box("Sea", Rect.Part(0, 0, 1, .34f)) { new Picture { colour = sea }, Glint(60, 262, 90, 9, glint), Glint(620, 176, 130, 9, glint), Glint(340, 288, 70, 9, glint) });
        sight.Add(new Box("Near sea", Rect.Part(0, 0, 1, .16f)) { new Picture { colour = Colour.Mix(sea, Colours.Ink, .12f) }, Glint(520, 84, 150, 16, glint), Glint(900, 52, 110, 16, glint), Glint(200, 14, 130, 16, glint) });
        // The second place, 200 below the edge, hides the boat in narrow windows, as with the
        // clouds.
        sight.Add(new Seat("Fairway", Rect.Bottom(100, 12), Rect.Bottom(100, -200))
        {
            new Box("Boat", Rect.BottomLeft(700, 0, 96, 96)) { new Picture { sprite = "boat", colour = Colour.Mix(cloud, Colour.White, .3f) }, new Adrift { speed = 22, height = 4 } },
        });
        return sight;
    }

    private static Box Star(float x, float y, float size) => new("Star", Rect.TopLeft(x, y, size, size)) { new Picture { sprite = "circle", colour = Colour.Hex("#FFF3B0") } };

    private static Box Cloud(float x, float y, float size, float speed, Colour colour) =>
        new("Cloud", Rect.TopLeft(x, y, size, size)) { new Picture { sprite = "cloud", colour = colour }, new Adrift { speed = speed } };

    /// <summary>
    /// Speed is given as a positive number and turned round here, so glints run left while clouds
    /// and boat run right.
    /// </summary>
    private static Box Glint(float x, float y, float width, float speed, Colour colour) =>
        new("Glint", Rect.BottomLeft(x, y, width, 6)) { new Picture { sprite = "round-8", colour = colour }, new Adrift { speed = -speed, height = 2 } };
}

/// <summary>Drifts across the window and comes back on the other side.</summary>
public class Adrift : Component
{
    private const float BobSeconds = 3;

    public float speed, height;

    private BoxTransform box = null!;
    private System.Numerics.Vector2 start;

    protected override void CreateHook()
    {
        box = (BoxTransform)Transform;
        // The place from the layout is kept, because FrameHook overwrites it and reckons from the
        // start each time.
        start = box.AnchoredPosition;
    }

    protected override void FrameHook()
    {
        var time = (float)Host.Clock.Time;
        // One lap is the parent's width plus its own, so it is out of sight when it jumps. Read in
        // each frame, so it follows a resized window. The parent must have a BoxTransform.
        var way = ((BoxTransform)Object.Parent!.Transform).Width + box.Width;
        // In a parent 1000 wide, a cloud of 104 from 30 at speed 5 has a lap of 1104. After 200
        // seconds, 1134 % 1104 = 30, less its width is -74: coming in on the left.
        var x = (start.X + box.Width + speed * time) % way;
        // The remainder is negative when drifting left, so a lap is added. Height 0 means no
        // bobbing.
        box.AnchoredPosition = new((x < 0 ? x + way : x) - box.Width, start.Y + height * MathF.Sin(time / BobSeconds * MathF.Tau));
    }
}
