using System.Numerics;
using Engine;
using Game;
using static Content.Palette;

namespace Content;

/// <summary>Something that belongs to a part of a figure, and is drawn with it.</summary>
public sealed class HeldThing(string name, FigurePart part, Func<Mesh> make)
{
    private readonly Lazy<Mesh> mesh = new(make);

    public string Name => name;
    public FigurePart Part => part;

    /// <summary>Made when somebody first carries it.</summary>
    public Mesh Mesh => mesh.Value;

    public void GiveTo(Figure figure)
    {
        if (Part == FigurePart.Grip)
            figure.held = Mesh;
        else
            (figure.worn, figure.wornAt) = (Mesh, Part);
    }

    public void TakeFrom(Figure figure)
    {
        if (figure.held == Mesh)
            figure.held = null;
        if (figure.worn == Mesh)
            figure.worn = null;
    }
}

/// <summary>
/// What people carry, in the measures of a figure. At a hand, +z runs on from the forearm and +y looks forwards when the arm hangs.
/// </summary>
public static class HeldThings
{
    public static readonly HeldThing Rifle = new("Rifle", FigurePart.Grip, () => Make(RifleShape));
    public static readonly HeldThing Grenade = new("Grenade", FigurePart.Grip, () => Make(GrenadeShape));
    public static readonly HeldThing Hammer = new("Hammer", FigurePart.Grip, () => Make(HammerShape));
    public static readonly HeldThing Saw = new("Saw", FigurePart.Grip, () => Make(SawShape));
    public static readonly HeldThing Mask = new("Mask", FigurePart.Head, () => Make(MaskShape));
    public static readonly HeldThing Pack = new("Pack", FigurePart.Chest, () => Make(PackShape));

    public static IReadOnlyList<HeldThing> All => [Rifle, Grenade, Hammer, Saw, Mask, Pack];

    /// <summary>
    /// The same things as template objects, for whoever hangs them below a bone: "Held/Rifle" below the child "Grip" of the
    /// right hand. They move on their own, flash, fly or burst; nothing of it costs a draw call.
    /// </summary>
    public static void Register()
    {
        foreach (var thing in All)
        {
            Host.Resources.Register($"Held/{thing.Name}", () =>
            {
                var template = new SceneObject(thing.Name) { new MeshRenderer { mesh = thing.Mesh, moves = true } };
                if (thing == Rifle)
                    ArmRifle(template);
                else if (thing == Grenade)
                    Arm(template);
                return template;
            });
        }
    }

    private static void ArmRifle(SceneObject rifle)
    {
        SceneObject hand = SecondHand(), muzzle = Muzzle();
        rifle.Add([hand, muzzle]);
        rifle.Add(Sounds("rifle", 3, .3, out var sounds));
        rifle.Add(new Game.Rifle { handIK = hand.Transform, flash = muzzle.Get<ParticleSystem>(), randomizedGunAudio = sounds });
    }

    /// <summary>One of several sounds from where the thing is.</summary>
    private static SceneObject Sounds(string name, int number, double volume, out RandomizedAudio sounds) => new("Sounds")
    {
        new SoundSource { volume = volume },
        new RandomizedAudio { minRandPitch = .95f, maxRandPitch = 1.05f, audioFiles = [.. Enumerable.Range(1, number).Select(i => new RandomizedAudio.AudioFiles { clip = $"{name}-{i}" })] }.As(out sounds),
    };

    private static SceneObject SecondHand() => new("Second hand", At.Point(0, -.04f, .42f));

    /// <summary>Tell its particles to play with each shot.</summary>
    private static SceneObject Muzzle() => new("Muzzle", new At(new(0, 0, .98f), Angles.Turn(90, 0), Vector3.One))
    {
        new ParticleSystem
        {
            playsAtOnce = false, limit = 12, burst = 4, duration = .1f, shortestLife = .05f, longestLife = .1f, slowest = .5f, fastest = 5, spreadDegrees = 16,
            startSize = .3f, endSize = .08f, startColour = Colour.Hex("FFF3B0"), endColour = Colour.Hex("FF9A2E"), glow = .7f,
        },
    };

    /// <summary>Lies in the hand until its body is switched on; then it flies with a trail behind it.</summary>
    private static void Arm(SceneObject grenade)
    {
        grenade.Add(new Body { enabled = false, bounce = .35f }.As(out var body));
        grenade.Add(new Trail { enabled = false, seconds = .45f, width = .22f }.As(out var trail));
        grenade.Add(Sounds("explosion", 3, .4, out var sounds));
        var explosion = new SceneObject("Explosion")
        {
            new ParticleSystem
            {
                playsAtOnce = false, limit = 30, burst = 14, duration = .2f, shortestLife = .18f, longestLife = .42f, slowest = 1, fastest = 5, spreadDegrees = 85, drag = 4,
                startSize = .75f, endSize = .2f, startColour = Colour.Hex("FFE27A"), endColour = Red.WithAlpha(.2f), glow = .35f,
            },
            new SceneObject("Earth")
            {
                new ParticleSystem
                {
                    playsAtOnce = false, limit = 30, burst = 16, duration = .2f, shortestLife = .5f, longestLife = .95f, slowest = 3, fastest = 8, spreadDegrees = 38, gravity = 14,
                    startSize = .17f, endSize = .1f, startColour = Colour.Hex("8C6E45"), endColour = Colour.Hex("A9824F"),
                },
            },
        };
        grenade.Add(explosion);
        grenade.Add(new Game.Grenade { velocityMultiplier = 7, trail = trail, rBody = body, explosion = explosion.Get<ParticleSystem>(), randomizedGrenadeAudio = sounds });
    }

    public static Mesh Make(Action<Spot> shape)
    {
        var kit = new Modeller();
        shape(new Spot(kit));
        return kit.Finish();
    }

    private static void RifleShape(Spot spot)
    {
        spot.At(0, -.05f, .12f).Block(.12f, .17f, .62f, DarkSteel);
        spot.At(0, .0f, .66f).Block(.08f, .09f, .56f, Night);
        spot.At(0, -.1f, -.28f).Block(.1f, .2f, .34f, DarkWood);
        spot.At(0, -.26f, .14f).Block(.08f, .22f, .13f, DarkWood);
        spot.At(0, .12f, .12f).Block(.06f, .08f, .26f, Night);
    }

    private static void GrenadeShape(Spot spot)
    {
        spot.At(0, 0, .1f).Ball(.16f, Olive.Times(.8f), 7, 5);
        spot.At(0, .1f, .1f).Block(.1f, .12f, .1f, Steel);
        spot.At(.08f, .12f, .1f).Block(.04f, .14f, .04f, Yellow);
    }

    private static void HammerShape(Spot spot)
    {
        spot.Beam(new(0, -.16f, 0), new(0, .62f, 0), .09f, Wood, 5);
        spot.At(0, .52f, .02f).Box(.18f, .2f, .5f, DarkSteel, .04f);
    }

    private static void SawShape(Spot spot)
    {
        spot.At(0, -.06f, .02f).Box(.1f, .26f, .22f, Red, .03f);
        spot.Quad(new(.02f, .08f, .1f), new(.02f, .04f, .86f), new(.02f, -.1f, .86f), new(.02f, -.16f, .1f), Steel);
        spot.Quad(new(-.02f, -.16f, .1f), new(-.02f, -.1f, .86f), new(-.02f, .04f, .86f), new(-.02f, .08f, .1f), Steel);
        spot.Quad(new(-.02f, .08f, .1f), new(-.02f, .04f, .86f), new(.02f, .04f, .86f), new(.02f, .08f, .1f), Steel.Times(1.1f));
    }

    /// <summary>At the head: goggles and two filters.</summary>
    private static void MaskShape(Spot spot)
    {
        spot.At(0, -.06f, .3f).Box(.66f, .38f, .2f, Colour.Hex("4B5544"), .06f);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            spot.At(side * .18f, .24f, .36f).Leaning(90).Cylinder(.16f, .12f, Colour.Hex("8FD8F0"), 8);
            spot.At(side * .26f, .02f, .44f).Leaning(90, side * 24).Cylinder(.13f, .2f, Colour.Hex("F0A23A"), 8);
        }
    }

    /// <summary>At the chest: a load for a long way, with a rolled blanket on top.</summary>
    private static void PackShape(Spot spot)
    {
        spot.At(0, -.06f, -.5f).Box(.8f, .86f, .48f, Orange.Times(.92f), .08f);
        spot.At(0, .12f, -.78f).Box(.5f, .36f, .14f, Orange.Times(.75f), .04f);
        spot.Beam(new(-.52f, .92f, -.48f), new(.52f, .92f, -.48f), .32f, Colour.Hex("5AA9E6"), 8);
    }
}
