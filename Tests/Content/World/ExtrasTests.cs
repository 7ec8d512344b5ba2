/*
 * Runs the whole base scene with its crowd and checks that people keep moving, that a press steps
 * a lot on to its next state, and that a steady frame allocates nothing. OpenTheBase loads the
 * scene before each test and keeps the crowd, through which the tests find people, lots and boats.
 * Time passes only through Steps and Host.Step, with 30 steps to a second.
 */
using System.Numerics;
using Content;

namespace Tests;

public class ExtrasTests : HostTest
{
    private Crowd crowd = null!;

    [SetUp]
    public void OpenTheBase()
    {
        WorldBook.Register();
        Host.Scenes.Load(WorldScene.Name);
        Steps(5);
        crowd = Host.Scenes.FindAll<Crowd>()[0];
    }

    [Test]
    public void TheBaseLivesForFiveMinutes()
    {
        const int seconds = 5 * 60;
        var places = new Dictionary<Extra, Vector3>();
        var waiting = new Dictionary<Extra, int>();
        var stuck = new List<string>();
        var states = new HashSet<string>();
        var away = new HashSet<string>();
        var boats = Enumerable.Range(1, GroundPlan.Jetties).Select(number => crowd.Find($"Boat {number}")!.Get<Animator>()!).ToList();
        // Starts at the number of all boats, so that any second with fewer docked lowers it.
        var fewestBoats = boats.Count;
        var collisions = 0;
        for (var second = 0; second < seconds; second++)
        {
            Steps(30);
            fewestBoats = Math.Min(fewestBoats, boats.Count(boat => boat.Moment().State == "Docked"));
            // Compares people where they are drawn, so the step aside is added; the hidden and the
            // inactive can't collide.
            var seen = crowd.People.Where(person => person.Object.Active && person.Figure.visible).Select(person => person.Transform.Position + new Vector3(person.Figure.aside.X, 0, person.Figure.aside.Y)).ToList();
            // Each person is compared only with those before, so a pair counts once in each
            // second.
            for (var i = 0; i < seen.Count; i++)
                collisions += seen.Take(i).Count(other => Vector3.DistanceSquared(other, seen[i]) < .8f * .8f);
            foreach (var person in crowd.People)
            {
                var here = person.Transform.Position;
                // Held up means on the way and yet less than 0.3 from the place of a second ago. A
                // person seen for the first time has no earlier place and doesn't count.
                var isHeldUp = person.Object.Active && !person.IsThere && places.TryGetValue(person, out var before) && Vector3.Distance(here, before) < .3f;
                places[person] = here;
                // Sent somewhere, and yet not getting on.
                if ((waiting[person] = isHeldUp ? waiting.GetValueOrDefault(person) + 1 : 0) == 10)
                    stuck.Add($"{person.Object.Name} at {here}, on the way to {person.Agent.Destination}");
                if (person.Object.Active)
                    states.Add(person.Animator.Moment().State);
                else
                    away.Add(person.Object.Name);
            }
        }

        Assert.That(stuck, Is.Empty);
        Assert.That(crowd.People.Count(person => person.Object.Active), Is.GreaterThan(200));
        Assert.That(states, Is.SupersetOf(new[] { "Stand", "Walk", Clips.PushUp.Name, Clips.StarJump.Name, Clips.March.Name }));
        // An average: over 300 seconds fewer than 900 pairs may be counted.
        Assert.That(collisions / (double)seconds, Is.LessThan(3), "pairs who walk through one another at any moment");
        Assert.That(fewestBoats, Is.InRange(1, 3), "boats at the jetties");
        Assert.That(crowd.People.Count(person => person.Progress is > 0 and < 1), Is.GreaterThan(30), "people with a meter");
        // Everybody comes and goes.
        Assert.That(away, Has.Count.GreaterThan(10));
    }

    [Test]
    public void AShortPressStepsALotOnAndADragDoesNot()
    {
        Host.Drawing.ScreenSize = new(1280, 720);
        Steps(2);
        var lot = crowd.Find("Area_Excercise")!;
        // Two flags tell the state: built is (false, true), locked (false, false), under
        // construction (true, false). Each short press goes one further, in that order, and then
        // round to built.
        SceneObject site = lot.ChildNamed("Site")!, built = lot.ChildNamed("Built")!;
        (bool, bool) State() => (site.Active, built.Active);
        Assert.That(State(), Is.EqualTo((false, true)));

        // The finger moves 80 pixels before it lets go, so this is a drag and must leave the lot
        // as it is.
        Press(lot, drag: 80);
        Assert.That(State(), Is.EqualTo((false, true)));

        Press(lot);
        Assert.That(State(), Is.EqualTo((false, false)), "locked");
        Press(lot);
        Assert.That(State(), Is.EqualTo((true, false)), "under construction");
        Assert.That(site.GetAllBelow<Figure>(), Has.Count.EqualTo(3), "builders");
        // Those who were on their way look for something else.
        Steps(30 * 40);
        Assert.That(crowd.People.Count(person => person.Object.Active && Vector3.Distance(person.Transform.Position, lot.Transform.Position) < 5), Is.Zero);
        Press(lot);
        Assert.That(State(), Is.EqualTo((false, true)), "built again");
        Steps(30 * 60);
        Assert.That(crowd.People.Count(person => person.Object.Active && Vector3.Distance(person.Transform.Position, lot.Transform.Position) < 7), Is.Positive);
    }

    [Test]
    public void BuildersFinishASiteWhenItsTimeIsUp()
    {
        Host.Drawing.ScreenSize = new(1280, 720);
        Steps(2);
        var lot = crowd.Find("Area_Sand")!;
        Press(lot);
        Press(lot);
        var meter = lot.GetBelow<SiteMeter>()!;

        // Stops with about 1.5 seconds left: the meter must still say 0:02 and the lot must not be
        // built. Three more seconds go past the end.
        Steps((int)(30 * (meter.SecondsLeft - 1.5f)));
        Assert.That((lot.ChildNamed("Built")!.Active, meter.time!.text), Is.EqualTo((false, "0:02")));
        Steps(30 * 3);
        Assert.That((lot.ChildNamed("Site")!.Active, lot.ChildNamed("Built")!.Active), Is.EqualTo((false, true)));
    }

    [Test]
    public void NobodyWaitsForVehiclesThatWentWithTheirLot()
    {
        Host.Drawing.ScreenSize = new(1280, 720);
        Steps(30 * 10);
        var lot = crowd.Find("Area_Tanks")!;
        var vehicle = lot.GetAllBelow<PathCart>().First(cart => cart.speed > .1f).Transform;
        Press(lot);
        Assert.That(lot.ChildNamed("Built")!.Active, Is.False);

        var person = crowd.People.First(one => one.Object.Active && !one.IsThere);
        // Puts the person beside the place where the vehicle was and sends them across it. The
        // vehicle went with its lot, so nothing may hold them up.
        person.Put(vehicle.Position + vehicle.Right * 2, vehicle.EulerAngles.Y - 90);
        person.Send(vehicle.Position - vehicle.Right * 6, 0, crowd);
        Steps(2);

        Assert.That(person.Agent.Stopped, Is.False);
    }

    /// <summary>
    /// Presses a little beside the middle of the lot. With drag 0 the finger stays put; the last 30
    /// steps give the lot a second to change.
    /// </summary>
    private static void Press(SceneObject lot, float drag = 0)
    {
        var at = Host.Drawing.Main!.ToScreen(lot.Transform.Position + new Vector3(-4, 1, 0));
        Host.Input.Press(0, new(at.X, at.Y));
        Steps(2);
        Host.Input.Move(0, new(at.X + drag, at.Y));
        Steps(2);
        Host.Input.Release(0, new(at.X + drag, at.Y));
        Steps(30);
    }

    [Test]
    public void ASteadyFrameAllocatesNothing()
    {
        // A minute of play comes first, so that what is set up once isn't counted.
        Steps(30 * 60);
        var frames = new List<long>();
        for (var i = 0; i < 300; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            Host.Step(1 / 30.0);
            // The difference is taken before Add runs, so the list's own growth isn't measured.
            frames.Add(GC.GetAllocatedBytesForCurrentThread() - before);
        }
        frames.Sort();

        // Now and then somebody boards or a lane calls; what goes on all the time costs nothing.
        Assert.That(frames[frames.Count / 2], Is.Zero);
        Assert.That(frames.Sum() / frames.Count, Is.LessThan(200));
    }
}
