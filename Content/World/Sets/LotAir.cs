using Engine;

namespace Content;

/// <summary>
/// What hangs in the air over a lot while people train there: smoke, snow, dust. The lot's own animator says when, by "on".
/// </summary>
public sealed class LotAir : Component
{
    public const string On = "on";

    private const string Place = "Built/Air";

    private static readonly AnimatedValue<LotAir> strength = new(static _ => 0, static (air, value) => air.particles!.rate = air.rate * value);

    public static readonly AnimatorController Controller = Build();

    [Needed] public ParticleSystem? particles;

    /// <summary>Particles a second at full strength.</summary>
    public float rate;

    public static SceneObject Over(string lot)
    {
        var (particles, rate) = Look(lot);
        return new("Air", At.Point(0, particles.box.Y / 2 + particles.endSize * .5f, 0)) { particles, new LotAir { particles = particles, rate = rate } };
    }

    private static AnimatorController Build()
    {
        var lot = new AnimatorController("Lot").Bool(On);
        var quiet = lot.State("Quiet", new AnimationClip("Quiet", 1).Drive(Place, strength, Curve.Constant(0)));
        var busy = lot.State("Busy", new AnimationClip("Busy", 1).Drive(Place, strength, Curve.Constant(1)));
        quiet.To(busy, 2).When(On);
        busy.To(quiet, 3).Unless(On);
        return lot;
    }

    private static (ParticleSystem Particles, float Rate) Look(string lot) => lot switch
    {
        "Area_Gas" => (Haze("FAFFB4", .34f, 3.2f), 12),
        "Area_Snow" => (Flakes("FFFFFF", .16f, 1.1f), 34),
        "Area_MMA" => (Flakes("FFB7C8", .2f, .8f), 7),
        "Area_Jungle" => (Flakes("F6F08A", .13f, -.15f), 6),
        "Area_Water" => (Flakes("FFFFFF", .1f, -.3f), 8),
        // Dust that the sun catches.
        _ => (Flakes("FFFBEA", .09f, -.12f), 7),
    };

    /// <summary>Clouds that swell and drift up from the ground.</summary>
    private static ParticleSystem Haze(string colour, float density, float size) => new()
    {
        loops = true, limit = 50, shortestLife = 2.5f, longestLife = 4.5f, slowest = .1f, fastest = .4f, spreadDegrees = 70, box = new(15, .3f, 7),
        startSize = size * .4f, endSize = size, startColour = Colour.Hex(colour).WithAlpha(density), endColour = Colour.Hex(colour).WithAlpha(0),
    };

    /// <summary>Small things that sink, or rise when their fall is below 0.</summary>
    private static ParticleSystem Flakes(string colour, float size, float fall) => new()
    {
        loops = true, limit = 130, shortestLife = 2.6f, longestLife = 3.6f, slowest = .1f, fastest = .5f, spreadDegrees = 180, gravity = fall * 1.2f, drag = .8f, box = new(19, fall > 0 ? 6 : 1.2f, 11),
        startSize = size, endSize = size * .7f, startColour = Colour.Hex(colour).WithAlpha(.95f), endColour = Colour.Hex(colour).WithAlpha(.2f),
    };
}
