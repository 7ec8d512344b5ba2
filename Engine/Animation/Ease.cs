/*
 * Turns a time from 0 to 1 into progress, which some shapes let swing past those ends on the way.
 * At works out family and variant from the enum's number, In holds each family's rising shape, and
 * Out and InOut are mirrored from it.
 */
namespace Engine;

/// <summary>The ways from 0 to 1: In starts gently, Out ends gently, Back swings a little too far, Bounce falls and hops.</summary>
public enum Ease
{
    Linear,
    SineIn, SineOut, SineInOut,
    QuadIn, QuadOut, QuadInOut,
    CubicIn, CubicOut, CubicInOut,
    ExpoIn, ExpoOut, ExpoInOut,
    BackIn, BackOut, BackInOut,
    ElasticIn, ElasticOut, ElasticInOut,
    BounceIn, BounceOut, BounceInOut,
}

public static class Easing
{
    public static float At(this Ease ease, float t)
    {
        t = Math.Clamp(t, 0, 1);
        if (ease == Ease.Linear)
            return t;
        // Relies on the enum's order, Linear first and then In, Out, InOut for each family:
        // CubicOut is 8, so family 2 and variant 1, and .5 gives 1 - .125 = .875.
        var family = ((int)ease - 1) / 3;
        return (((int)ease - 1) % 3) switch
        {
            0 => In(family, t),
            1 => 1 - In(family, 1 - t),
            _ => t < .5f ? In(family, 2 * t) / 2 : 1 - In(family, 2 - 2 * t) / 2,
        };
    }

    /// <summary>
    /// Families 3 and 5 pin both ends, since 2^-10 is not quite 0.
    /// </summary>
    private static float In(int family, float t) => family switch
    {
        0 => 1 - MathF.Cos(t * MathF.PI / 2),
        1 => t * t,
        2 => t * t * t,
        3 => t <= 0 ? 0 : t >= 1 ? 1 : MathF.Pow(2, 10 * (t - 1)),
        4 => t * t * (2.70158f * t - 1.70158f),
        5 => t <= 0 ? 0 : t >= 1 ? 1 : -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t * 10 - 10.75f) * (2 * MathF.PI / 3)),
        _ => 1 - Drop(1 - t),
    };

    /// <summary>
    /// Four arcs of one parabola, shifted so that neighbours meet at 1.
    /// </summary>
    private static float Drop(float t)
    {
        const float force = 7.5625f, beat = 2.75f;
        if (t < 1 / beat)
            return force * t * t;
        if (t < 2 / beat)
            return force * (t -= 1.5f / beat) * t + .75f;
        if (t < 2.5f / beat)
            return force * (t -= 2.25f / beat) * t + .9375f;
        return force * (t -= 2.625f / beat) * t + .984375f;
    }
}
