/*
 * Loads the world and the shared scene and plays the animators of boats, visitors, the crate and
 * the raid damage. Listen prepares one object by name and gives it an Ear, which collects the
 * events in the order they come. The tests then set parameters, step on far enough for a journey
 * to end, and compare the whole list, so that a missing, doubled or early event shows. Two tests
 * need no Ear's list: one reads parameter names, one checks the ground under people off duty.
 */
using System.Numerics;
using Content;

namespace Tests.Content.World;

/// <summary>What later game logic relies on: names, order and events of everything that travels.</summary>
public class TravelTests : HostTest
{
    /// <summary>
    /// The animation's events find these private methods by name, so the names are part of what is
    /// tested.
    /// </summary>
    private sealed class Ear : Component
    {
        [NotStored] public readonly List<string> heard = [];

        private void OnArrive() => heard.Add("OnArrive");
        private void OnLeave() => heard.Add("OnLeave");
        private void OnLaunchFinished() => heard.Add("OnLaunchFinished");
        private void OnTravelFinished() => heard.Add("OnTravelFinished");
    }

    [SetUp]
    public void OpenTheBase()
    {
        WorldBook.Register();
        Host.Scenes.Load(WorldScene.Name);
        Host.Scenes.Load(SharedScene.Name);
        Host.Step(.03);
    }

    /// <summary>
    /// The first word names the object, the rest are its parameters in the expected order. The
    /// lists are compared whole, so an added parameter fails as well as a moved one.
    /// </summary>
    [TestCase("Boat 1", "Go", "Return", "teleport")]
    [TestCase("Helicopter", "go", "reset")]
    [TestCase("Ferry", "go", "reset")]
    [TestCase("Crate", "go", "reset", "opened")]
    [TestCase("Lane 1", "Open", "RV")]
    [TestCase("Send-off", "go")]
    [TestCase("Raid damage", "big", "small")]
    [TestCase("Off duty 1", "walk", "Lookout", "Push-up corner", "Briefing", "Stretching lawn", "Guard post", "Sparring ring")]
    public void ParametersStandInTheirOrder(string name, params string[] parameters)
    {
        // Asks for inactive objects too, since a thing may be hidden until game logic needs it.
        var animator = ObjectNamed(name).GetBelow<Animator>(inactive: true)!;

        Assert.That(animator.controller!.Parameters.Select(parameter => parameter.Name), Is.EqualTo(parameters));
    }

    [TestCase("Helicopter")]
    [TestCase("Ferry")]
    [TestCase("Crate")]
    public void VisitorsArriveAndLeaveOnce(string name)
    {
        var (visitor, ear, animator) = Listen(name);
        var place = visitor.Transform.Position;

        animator.SetBool("go", true);
        Steps(30 * 30);
        Assert.That(ear.heard, Is.EqualTo(new[] { "OnArrive" }));

        // Leaving is asked for by taking "go" back, not by a trigger of its own.
        animator.SetBool("go", false);
        Steps(30 * 30);
        Assert.That(ear.heard, Is.EqualTo(new[] { "OnArrive", "OnLeave" }));
        Assert.That(visitor.Transform.Position, Is.EqualTo(place), "its object stays");

        // The second visit is broken off after 30 steps. Neither an arrival nor a departure may be
        // added to the two events heard so far.
        animator.SetBool("go", true);
        Steps(30);
        animator.SetBool("go", false);
        animator.SetTrigger("reset");
        Steps(30 * 30);
        Assert.That(ear.heard, Has.Count.EqualTo(2), "a reset ends the visit without a word");
    }

    [Test]
    public void AnOpenedCrateShowsItsInsideBeforeItGoes()
    {
        var (crate, ear, animator) = Listen("Crate");
        animator.SetBool("go", true);
        Steps(30 * 12);

        // Both are set before the same step, so the crate is told to open and to leave at once.
        // The lid must have moved within 20 steps, and the departure must be reported within 90
        // more.
        animator.SetTrigger("opened");
        animator.SetBool("go", false);
        Steps(20);
        Assert.That(Vector3.Distance(crate.ChildNamed("Crate/Lid")!.Transform.LocalPosition, new(0, 1.5f, 0)), Is.GreaterThan(.5f));
        Steps(90);

        Assert.That(ear.heard, Is.EqualTo(new[] { "OnArrive", "OnLeave" }));
    }

    [Test]
    public void ABoatTellsOfItsLaunchAtSeaAndOfItsReturnOnlyAtTheJetty()
    {
        var (boat, ear, animator) = Listen("Boat 2");
        // The voyage moves this child and not the boat's own object, so distances are measured on
        // the child.
        var hull = boat.ChildNamed("Voyage")!.Transform;
        var berth = hull.Position;

        animator.SetTrigger("Go");
        // By now the launch is over, and its event must have come while the hull is beyond X 200,
        // without a word of a return.
        Steps(30 * 25);
        Assert.That(ear.heard, Is.EqualTo(new[] { "OnLaunchFinished" }));
        Assert.That(hull.Position.X, Is.GreaterThan(200));

        animator.SetTrigger("Return");
        Steps(30 * 30);
        Assert.That(ear.heard, Is.EqualTo(new[] { "OnLaunchFinished", "OnTravelFinished" }));
        Assert.That(Vector3.Distance(hull.Position, berth), Is.LessThan(.2f));

        // Puts the hull out at sea within two steps. Unlike "Go", this may not report a launch,
        // neither now nor in the 900 steps after.
        animator.SetTrigger("teleport");
        Steps(2);
        Assert.That(hull.Position.X, Is.GreaterThan(200));
        Steps(30 * 30);
        Assert.That(ear.heard, Has.Count.EqualTo(2));
    }

    [Test]
    public void RaidDamageShowsOneOfItsTwoKinds()
    {
        var (damage, _, animator) = Listen("Raid damage");
        // Gives the big damage first and the small second, so { true, false } means that the big
        // one alone is seen.
        bool[] Shown() => [damage.ChildNamed("Big")!.Active, damage.ChildNamed("Small")!.Active];
        Assert.That(Shown(), Is.EqualTo(new[] { false, false }));

        animator.SetBool("big", true);
        Steps(3);
        Assert.That(Shown(), Is.EqualTo(new[] { true, false }));

        // Both change before the next step, so one kind has to give way to the other directly.
        animator.SetBool("big", false);
        animator.SetBool("small", true);
        Steps(3);
        Assert.That(Shown(), Is.EqualTo(new[] { false, true }));
    }

    [Test]
    public void PeopleOffDutyStrollOnFreeGround()
    {
        var house = Host.Scenes.FindNamed("SpecOps")!;
        // Recruits go in by the doorway.
        var places = house.ChildNamed("Places")!.Children.Append(house.ChildNamed("Doorway")!);
        var bus = GroundPlan.Base["Getting off 1"].Position;

        // A place is blocked if no walkable ground lies within .05 of it, or if no way leads there
        // from where people get off the bus.
        var blocked = places.Where(place => !Host.Navigation.Nearest(place.Transform.Position, .05f, out _) || !Host.Navigation.FindWay(bus, place.Transform.Position, []));
        Assert.That(blocked.Select(place => place.Name), Is.Empty);
        // The strollers are there from the start but hidden, all 20 of them.
        Assert.That(ObjectNamed("Off duty").Children, Has.Count.EqualTo(20).And.All.Property("Active").False);
    }

    /// <summary>
    /// Finds an object and makes it ready to be watched. The vehicle component has to go before the
    /// object becomes active, and the Ear is there before any parameter is set. The animator must
    /// sit on the object itself, not below it.
    /// </summary>
    private static (SceneObject Thing, Ear Ear, Animator Animator) Listen(string name)
    {
        var thing = ObjectNamed(name);
        // Whoever comes with an offer would hide by itself, and only the animation is asked here.
        thing.Get<global::Game.RVVehicle>().Live?.DestroyNow();
        thing.Active = true;
        thing.Add(new Ear().As(out var ear));
        return (thing, ear, thing.Get<Animator>()!);
    }
}
