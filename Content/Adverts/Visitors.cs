/*
 * Builds the three visitors, each with an Animator at its root, a machine from the workshop and
 * the components that make it act, and also the field where crates may land. CrateField has to run
 * before Crate, which takes the field's collider for its first position and as the bounds of
 * RVCrate. The helicopter and the crate share Target for taps and Shower for bursts of particles,
 * which start inactive.
 */
using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>Who comes into the base with something: the ferry, the helicopter and the crate. All hide until they are sent.</summary>
public static class Visitors
{
    /// <summary>
    /// The ferry is turned by this angle, so Ashore takes it out of the plan's places again: a
    /// place with yaw 90 gets 0 inside the ferry, and its offset from the landing is turned by -90.
    /// </summary>
    private const float Heading = 90;

    /// <summary>
    /// The places for getting off are children of the ferry itself, not of Voyage, so moving Voyage
    /// leaves them where they are.
    /// </summary>
    public static SceneObject Ferry(GroundPlan plan, Workshop workshop) => new("Ferry", At.Point(plan["Ferry/Landing"].Position, Heading))
    {
        new SceneObject("Getting off") { plan.Row("Ferry/Getting off").Take(3).Select(place => new SceneObject(place.Name, Ashore(place, plan["Ferry/Landing"]))) }.As(out var places),
        new Animator { controller = VisitAnimator.Ferry },
        new CharacterSpawner
        {
            bringsPatient = true, spawnDelay = 1.2f, spawnTransforms = [.. places.Children.Select(place => place.Transform)],
            characterPrefabs = [.. Enumerable.Range(1, PeopleBook.Civilians).Select(number => Host.Resources.Get<SceneObject>($"People/Civilian {number}")!)],
        }.As(out var spawner),
        new Game.Demo.RVFerry { characterSpawner = spawner }, new Voice(),
        new SceneObject("Voyage", At.Point(0, 0, 9.8f)) { new EngineSound { clip = "boat-loop" }, workshop.Machine("Ferry", Machines.Ferry(), 180, Coast.SeaLevel), Wake.Build(5.4f, 13.4f) },
    };

    /// <summary>A place of the plan as the ferry sees it.</summary>
    private static At Ashore(Place place, Place landing) => At.Point(Vector3.Transform(place.Position - landing.Position, Angles.Turn(0, -Heading)), place.Yaw - Heading);

    /// <summary>
    /// The tap target sits beside Flight, not in it, so it stays at the pad when Flight moves. Its
    /// box reaches from the ground to 3.2.
    /// </summary>
    public static SceneObject Helicopter(GroundPlan plan, Workshop workshop) => new("Helicopter", At.Point(plan["Helicopter pad"].Position, 215))
    {
        new Animator { controller = VisitAnimator.Helicopter },
        Target(new(0, 1.6f, 0), new(4.4f, 3.2f, 7)).As(out var target),
        Shower("Coins", At.Point(1.2f, 1.4f, 0), 30, Palette.Yellow, Palette.Orange).As(out var coins), Shower("Sparks", At.Point(0, 2, 0), 16, Palette.Cream, Palette.Yellow).As(out var sparks),
        new RVHelicopter { tapCollider = target, coinExplosion = coins, completeVfx = sparks },
        new SceneObject("Flight") { new EngineSound { clip = "helicopter-loop", fastest = 24 }, workshop.Machine("Helicopter", Machines.Helicopter()) },
    };

    /// <summary>Where crates may land: never on people, walls or a queue.</summary>
    public static SceneObject CrateField(GroundPlan plan, out Collider field)
    {
        var place = plan.Field("Crate");
        return new SceneObject("Crate field", At.Point(place.Centre)) { new BoxCollider { size = new(place.Width, 1, place.Depth) }.As(out field) };
    }

    /// <summary>
    /// The var pattern always matches: it only names the position inside the expression. The
    /// position is read now, so the field must be in its place before the crate is built.
    /// </summary>
    public static SceneObject Crate(Collider field, Workshop workshop) => new("Crate", field.Transform.Position is var middle ? At.Point(middle) : default)
    {
        new Animator { controller = VisitAnimator.Crate },
        Target(new(0, 1, 0), new(2.4f, 2.4f, 2.4f)).As(out var target),
        new RVCrate { tapCollider = target, spawnBounds = field }, new Voice(),
        workshop.Machine("Supply crate", Machines.SupplyCrate()),
        Shower("Glitter", At.Point(0, 1.3f, 0), 34, Palette.Yellow, Palette.Orange),
    };

    private static SceneObject Target(Vector3 centre, Vector3 size) => new SceneObject("Tap target") { new BoxCollider { centre = centre, size = size } }.On(Layers.Tappable);

    private static SceneObject Shower(string name, At at, int pieces, Colour from, Colour to) => new(name, at, active: false)
    {
        new ParticleSystem
        {
            // The limit leaves room for six pieces more than one burst: the helicopter's 30 coins
            // get 36.
            limit = pieces + 6, burst = pieces, duration = .2f, shortestLife = .7f, longestLife = 1.3f, slowest = 3, fastest = 7, spreadDegrees = 28, gravity = 9,
            startSize = .3f, endSize = .16f, startColour = from, endColour = to, glow = .25f,
        },
    };
}
