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

    /// <summary>Particles of a kind, and how many a second at full strength.</summary>
    public sealed record Look(Func<ParticleSystem> Make, float Rate);

    /// <summary>Dust that the sun catches.</summary>
    public static readonly Look Dust = Flakes("FFFBEA", .09f, -.12f, 7);

    public static SceneObject Over(LotDesign lot)
    {
        var particles = lot.Air.Make();
        return new("Air", At.Point(0, particles.box.Y / 2 + particles.endSize * .5f, 0)) { particles, new LotAir { particles = particles, rate = lot.Air.Rate } };
    }

    /// <summary>Clouds that swell and drift up from the ground.</summary>
    public static Look Haze(string colour, float density, float size, float rate) => new(() => new()
    {
        loops = true, limit = 50, shortestLife = 2.5f, longestLife = 4.5f, slowest = .1f, fastest = .4f, spreadDegrees = 70, box = new(15, .3f, 7),
        startSize = size * .4f, endSize = size, startColour = Colour.Hex(colour).WithAlpha(density), endColour = Colour.Hex(colour).WithAlpha(0),
    }, rate);

    /// <summary>Small things that sink, or rise when their fall is below 0.</summary>
    public static Look Flakes(string colour, float size, float fall, float rate) => new(() => new()
    {
        loops = true, limit = 130, shortestLife = 2.6f, longestLife = 3.6f, slowest = .1f, fastest = .5f, spreadDegrees = 180, gravity = fall * 1.2f, drag = .8f, box = new(19, fall > 0 ? 6 : 1.2f, 11),
        startSize = size, endSize = size * .7f, startColour = Colour.Hex(colour).WithAlpha(.95f), endColour = Colour.Hex(colour).WithAlpha(.2f),
    }, rate);

    private static AnimatorController Build()
    {
        var lot = new AnimatorController("Lot").Bool(On);
        var quiet = lot.State("Quiet", new AnimationClip("Quiet", 1).Drive(Place, strength, Curve.Constant(0)));
        var busy = lot.State("Busy", new AnimationClip("Busy", 1).Drive(Place, strength, Curve.Constant(1)));
        quiet.To(busy, 2).When(On);
        busy.To(quiet, 3).Unless(On);
        return lot;
    }
}
