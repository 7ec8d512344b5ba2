/*
 * Builds the traces of a raid as two hidden groups, one small and one big, with craters, planks,
 * smoke and fire. The animator's controller has a state for neither, for small and for big, and
 * its clips switch the groups on and off. Whoever sets the two bools thereby chooses what is seen,
 * and a group that becomes active plays its explosion through Bang.
 */
using System.Numerics;
using Engine;
using Game;
using static Content.Palette;

namespace Content;

/// <summary>What a raid leaves beside the special forces: a crater or two, or a smoking field of rubble. Hidden until "small" or "big" is true.</summary>
public static class RaidDamage
{
    /// <summary>
    /// Names of the controller's bools. The groups that the clips switch are called "Big" and
    /// "Small", with capitals.
    /// </summary>
    public const string Big = "big", Small = "small";

    private static readonly AnimatorController controller = BuildController();

    public static SceneObject Build(At at, Workshop workshop) => new("Raid damage", at)
    {
        new Animator { controller = controller }, new RaidDamageController(),
        new SceneObject("Small", active: false)
        {
            new Bang(), workshop.Moving("Small raid damage", (spot, _) => { Crater(spot, 1.1f); Planks(spot.At(1.6f, 0, .5f), 3); }),
            Smoke("Smoke", new(0, .3f, 0), 9, .8f),
        },
        new SceneObject("Big", active: false)
        {
            new Bang(), workshop.Moving("Big raid damage", (spot, _) =>
            {
                // Crater takes its seed from its size, so 1.5, 1.1 and 1.25 give 15, 11 and 12 and
                // three different outlines.
                Crater(spot, 1.5f);
                // The first fire below burns at this crater, the second smoke rises from the next
                // one, and the second fire sits on the first planks. Move them together.
                Crater(spot.At(-3.4f, 0, .5f), 1.1f);
                Crater(spot.At(3.1f, 0, -.5f), 1.25f);
                Planks(spot.At(1.5f, 0, 1.2f), 6);
                Planks(spot.At(-1.7f, 0, -.9f, 70), 4);
                // Five stones from X -4.6 to 4.6, with Z changing between -.8 and 1.
                for (var i = 0; i < 5; i++)
                    spot.At(-4.6f + i * 2.3f, 0, i % 2 * 1.8f - .8f, i * 37).Box(.7f, .45f, .5f, spot.Vary(Stone, .1f), .08f);
            }),
            Smoke("Smoke", new(0, .3f, 0), 13, 1.2f), Smoke("Smoke over there", new(3.1f, .3f, -.5f), 10, .9f), Fire("Fire", new(-3.4f, .2f, .5f)), Fire("Second fire", new(1.5f, .2f, 1.2f)),
        },
    };

    /// <summary>Burnt inside, unless another colour is given.</summary>
    public static void Crater(Spot spot, float size, Colour? inside = null) => spot.Loft(
        Outline.Blob(size, size * .85f, (int)(size * 10), 11, .1f), [new(0), new(.22f, size * .18f), new(.24f, size * .3f), new(.03f, size * .55f)],
        Colour.Hex("B08F5C"), inside ?? Colour.Hex("4A4038"), bevelLight: 1.08f);

    /// <summary>
    /// Lays three planks to a layer, each layer .12 higher. Plank 4 lies at X 0, height .17 and Z
    /// 0, turned by 252.
    /// </summary>
    private static void Planks(Spot spot, int number)
    {
        for (var i = 0; i < number; i++)
            spot.At(i % 3 * .5f - .5f, .05f + i / 3 * .12f, i % 2 * .4f, i * 63).Block(1.6f, .12f, .28f, spot.Vary(i % 2 == 0 ? DarkWood : Night, .1f));
    }

    private static SceneObject Smoke(string name, Vector3 place, float rate, float size) => new(name, At.Point(place))
    {
        new ParticleSystem
        {
            // With a longest life of 4, the highest rate used here, 13, keeps at most 52 puffs
            // alive, below the limit of 60. The end colour is fully transparent, so puffs fade
            // instead of vanishing at once.
            limit = 60, rate = rate, loops = true, shortestLife = 2.2f, longestLife = 4, slowest = 1.3f, fastest = 2.3f, spreadDegrees = 14, gravity = -.5f, box = new(.6f, .1f, .6f),
            startSize = size * .5f, endSize = size * 2.2f, startColour = Colour.Hex("5B5560").WithAlpha(.6f), endColour = Colour.Hex("B9B2B8").WithAlpha(0),
        },
    };

    private static SceneObject Fire(string name, Vector3 place) => new(name, At.Point(place))
    {
        new ParticleSystem
        {
            limit = 30, rate = 24, loops = true, shortestLife = .3f, longestLife = .7f, slowest = .8f, fastest = 2, spreadDegrees = 18, box = new(.7f, .05f, .5f),
            startSize = .5f, endSize = .1f, startColour = Colour.Hex("FFE27A"), endColour = Colour.Hex("F0583E").WithAlpha(.2f), glow = .4f,
        },
    };

    /// <summary>
    /// Big wins when both bools are true: Small gives way to it, and Big is left only when its own
    /// bool falls. The way from Big to Small leads through None.
    /// </summary>
    private static AnimatorController BuildController()
    {
        var damage = new AnimatorController("Raid damage").Bool(Big).Bool(Small);
        var none = damage.State("None", Showing("None", false, false));
        var little = damage.State("Small", Showing("Small", false, true));
        var much = damage.State("Big", Showing("Big", true, false));
        none.To(much, 0).When(Big);
        none.To(little, 0).When(Small);
        little.To(none, 0).Unless(Small);
        little.To(much, 0).When(Big);
        much.To(none, 0).Unless(Big);
        return damage;
    }

    /// <summary>It is heard when it appears.</summary>
    private sealed class Bang : Component
    {
        /// <summary>
        /// Runs at each activation of the group, so a later raid is heard again.
        /// </summary>
        protected override void EnableHook() => Host.Audio.Play($"explosion-{Chance.Look(1, 4)}", SoundGroups.Effects, position: Transform.Position);
    }

    /// <summary>
    /// Sets both groups in every clip, so entering a state also hides what the last one showed. The
    /// names must match those of the objects in Build.
    /// </summary>
    private static AnimationClip Showing(string name, bool big, bool small) => new AnimationClip(name, 1).Show("Big", (0, big)).Show("Small", (0, small));
}
