using System.Numerics;

namespace Engine;

/// <summary>Sun, sky and the light that comes back from the ground.</summary>
public sealed record LightSettings(Vector3 Sun, Vector3 Sky, Vector3 Bounce, float Lamps)
{
    public static readonly LightSettings Day = new(new(.69f, .69f, .55f), new(.50f, .48f, .59f), new(.38f, .34f, .42f), 0);
    public static readonly LightSettings Dusk = new(new(.62f, .36f, .24f), new(.26f, .25f, .48f), new(.24f, .20f, .36f), 1);

    /// <summary>Towards the sun. Shadows fall to the right for the usual camera.</summary>
    public static readonly Vector3 SunDirection = Vector3.Normalize(new Vector3(-.62f, .80f, .10f));

    public static LightSettings Mix(LightSettings a, LightSettings b, float partOfB) => new(
        Vector3.Lerp(a.Sun, b.Sun, partOfB), Vector3.Lerp(a.Sky, b.Sky, partOfB),
        Vector3.Lerp(a.Bounce, b.Bounce, partOfB), a.Lamps + (b.Lamps - a.Lamps) * partOfB);
}

/// <summary>
/// Nothing in the world is see-through, so the alpha of a vertex tells what it is painted with.
/// Write <c>Paint.Glowing(colour)</c> for a window that lights up at dusk.
/// </summary>
public static class Paint
{
    public const int Plain = 255, Glow = 250, Wave = 240;

    /// <summary>The first of the places where a figure's own colours go, in the order of <see cref="FigureDress"/>.</summary>
    public const int Dress = 10;

    public static Colour Glowing(Colour colour) => colour.WithAlpha(Glow / 255f);

    /// <summary>Cloth that flutters; the vertex's place says how far from the pole it hangs.</summary>
    public static Colour Waving(Colour colour) => colour.WithAlpha(Wave / 255f);

    /// <summary>Takes the figure's colour of this part, made darker below 1, and above it bleached by the sun: 2 is nearly white.</summary>
    public static Colour Worn(DressPart part, float brightness = 1) => new(brightness / 2, brightness / 2, brightness / 2, (Dress + (int)part) / 255f);

    /// <summary>What the shader of people does, for those whose colours are mixed beforehand.</summary>
    internal static Colour Shade(Colour worn, float brightness) =>
        Colour.Mix(worn.Times(MathF.Min(brightness, 1)), new Colour(1, .98f, .84f), MathF.Max(0, brightness - 1));
}
