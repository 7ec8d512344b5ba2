/*
 * Builds two plain backdrops, a day and a night, from coloured boxes. Both go through one builder
 * and differ in their name, colours and light, which is a glow with a disc in front of it. The
 * light has two places, the first for wide windows and the second for narrow ones.
 */
using Engine;

namespace Content.Managers;

/// <summary>The asset scenes: what lies behind the panels.</summary>
public static class HarbourSky
{
    public static SceneObject Day() => Build("Day", Colour.Hex("#8FD8F7"), Colour.Hex("#2E9BF2"), new Seat("Sun", Rect.TopLeft(84, 196, 280, 280), Rect.TopRight(-60, 20, 280, 280))
    {
        new Picture { sprite = "glow", colour = Colour.Hex("#FFF3B0") },
        new Box("Disc", Rect.Centre(120, 120)) { new Picture { sprite = "circle", colour = Colour.Hex("#FFD84A") } },
    });

    public static SceneObject Night() => Build("Night", Colour.Hex("#26365E"), Colour.Hex("#1B3F73"), new Seat("Moon", Rect.TopLeft(84, 196, 280, 280), Rect.TopRight(-60, 20, 280, 280))
    {
        new Picture { sprite = "glow", colour = Colour.Hex("#9FB6E8") },
        new Box("Disc", Rect.Centre(104, 104)) { new Picture { sprite = "circle", colour = Colour.Hex("#F2F0DA") } },
    });

    /// <summary>
    /// Later children are drawn over earlier ones. The three bands all start at the lower edge, so
    /// the order far, middle, near must stay: of the far sea just the strip from .34 to .42 of the
    /// height remains in sight.
    /// </summary>
    private static SceneObject Build(string name, Colour sky, Colour sea, Box light) => new Box(name + " sky")
    {
        new Canvas { order = -10 },
        new WindowScaler(),
        new Picture { colour = sky },
        light,
        new Box("Far sea", Rect.Part(0, 0, 1, .42f)) { new Picture { colour = Colour.Mix(sea, sky, .35f) } },
        new Box("Sea", Rect.Part(0, 0, 1, .34f)) { new Picture { colour = sea } },
        new Box("Near sea", Rect.Part(0, 0, 1, .16f)) { new Picture { colour = Colour.Mix(sea, Colour.Hex("#1C2733"), .12f) } },
    };
}
