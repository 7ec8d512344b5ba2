/*
 * Checks triggers, rays and thrown bodies through the public calls of the physics. Trigger news is
 * collected as lines of text by Doorman and compared in order after a few steps, while rays are
 * cast directly and must see a moved box without a step.
 */
using System.Numerics;

namespace Tests.Engine.Physics;

public class PhysicsTests : HostTest
{
    private sealed class Doorman : Component, ITriggerListener
    {
        [NotStored] public readonly List<string> Lines = [];

        public void TriggerEntered(BoxCollider box, SphereCollider visitor) => Lines.Add("in " + visitor.Object.Name);

        public void TriggerLeft(BoxCollider box, SphereCollider visitor) => Lines.Add("out " + visitor.Object.Name);
    }

    private static SceneObject Guest(string name, float x)
    {
        var guest = new SceneObject(name, At.Ground(x, 0)) { new SphereCollider() };
        Host.Scenes.Active.Place(guest);
        return guest;
    }

    [Test]
    public void TriggersReportEachComingAndGoingOnceToTheNearestWhoListens()
    {
        // Both the boat and its deck listen. The door with the box has no listener, so the search
        // goes upwards and must end at the deck. The box reaches from x = 10 to 30: Ben at 15 is
        // inside, Anna at 0 is not.
        var boat = new SceneObject("Boat")
        {
            new Doorman().As(out var far),
            new SceneObject("Deck") { new Doorman().As(out var near), new SceneObject("Door", At.Ground(20, 0)) { new BoxCollider { isTrigger = true, size = new Vector3(20, 2, 4) }.As(out var box) } },
        };
        Host.Scenes.Active.Place(boat);
        var anna = Guest("Anna", 0);
        var ben = Guest("Ben", 15);
        Steps(3);
        Assert.That(near.Lines, Is.EqualTo(new[] { "in Ben" }));

        // Her centre is still 0.5 short of the edge at 10, so it is her sphere that must count.
        anna.Transform.Position = new Vector3(9.5f, 0, 0);
        Steps(3);
        ben.Transform.Position = new Vector3(-50, 0, 0);
        Steps(3);
        Assert.That(near.Lines, Is.EqualTo(new[] { "in Ben", "in Anna", "out Ben" }));

        near.Lines.Clear();
        box.enabled = false;
        box.enabled = true;
        Steps(2);
        Assert.That(near.Lines, Is.Empty, "off and on within a call is nothing to report");
        // Other than the quick switch above, this one lasts through two steps, so Anna is reported
        // out and then in again.
        box.Object.Active = false;
        Steps(2);
        box.Object.Active = true;
        Steps(2);
        // A visitor that is destroyed inside the box must still be reported as leaving.
        anna.Destroy();
        Steps(2);
        Assert.That(near.Lines, Is.EqualTo(new[] { "out Anna", "in Anna", "out Anna" }));
        Assert.That(far.Lines, Is.Empty);
    }

    [Test]
    public void RaysHitTurnedAndJustMovedBoxesOfTheirLayers()
    {
        var crate = new SceneObject("Crate", At.Point(0, 1, 10, 45)) { new BoxCollider { size = new Vector3(2, 2, 2) } };
        crate.Layer = 14;
        var ground = new SceneObject("Ground") { new GroundCollider() };
        Host.Scenes.Active.Place(crate);
        Host.Scenes.Active.Place(ground);

        var ahead = new Ray(new Vector3(0, 1, 0), Vector3.UnitZ);
        Assert.That(Host.Physics.Cast(ahead, out var hit));
        // The half diagonal of a side of 2 is the root of 2, about 1.414, so the ray hits at
        // 8.586; an unturned box would give 9.
        Assert.That(hit.Distance, Is.EqualTo(10 - MathF.Sqrt(2)).Within(1e-4f), "a turned box shows its edge");
        // The mask has every bit but the crate's layer 14. The level ray runs above the ground, so
        // nothing else is hit.
        Assert.That(Host.Physics.Cast(ahead, out _, layers: ~(1u << 14)), Is.False);

        // No step follows, so the cast itself has to notice the new place.
        crate.Transform.Position += new Vector3(5, 0, 0);
        Assert.That(Host.Physics.Cast(ahead, out _), Is.False);

        var down = new Ray(new Vector3(5, 50, 10), -Vector3.UnitY);
        var hits = new List<RayHit>();
        Host.Physics.CastAll(down, hits);
        // The order counts: the crate's top at height 2 is nearer to the start at 50 than the
        // ground.
        Assert.That(hits.Select(one => one.Object.Name), Is.EqualTo(new[] { "Crate", "Ground" }));
    }

    [Test]
    public void AThrownGrenadeBouncesAndComesToRestOnTheGround()
    {
        var grenade = new SceneObject("Grenade", At.Point(0, 2, 0)) { new Body { mass = .5f }.As(out var body) };
        Host.Scenes.Active.Place(grenade);
        body.Push(new Vector3(0, 2, 3));
        Steps(150);

        Assert.That(body.IsAsleep);
        // Compared without a tolerance: a sleeping body must lie exactly its radius above height
        // 0, neither sunk in nor hovering.
        Assert.That(grenade.Transform.Position.Y, Is.EqualTo(body.radius));
        Assert.That(grenade.Transform.Position.Z, Is.InRange(4, 14));
    }
}
