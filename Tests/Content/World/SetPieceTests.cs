/*
 * Runs the set pieces on the training lots of the loaded world and checks what they promise to
 * game logic: the order of their parameters, the events they send and when, who is visible, and
 * where trainees get out. The table of lots says what to expect of each, and Stations finds the
 * sets in the scene. A Trainer is added beside a set's animator before the run is triggered, so
 * that it hears the run from its first event. The other tests drive one set by hand, without a
 * Trainer.
 */
using System.Numerics;
using Content;

namespace Tests.Content.World;

public class SetPieceTests : HostTest
{
    /// <summary>How many set pieces each lot has, and how many people one of them takes.</summary>
    private static readonly (string Lot, int Sets, int People)[] lots =
    [
        ("Area_Excercise", 0, 0), ("Area_ObstacleCourse", 6, 1), ("Area_Battlefield", 0, 0), ("Area_Jungle", 6, 1),
        ("Area_CannonRange", 4, 1), ("Area_HMGRange", 0, 0), ("Area_Gas", 0, 0), ("Area_Tanks", 4, 1),
        ("Area_Snow", 0, 0), ("Area_Sand", 4, 1), ("Area_Grenade", 0, 0), ("Area_Water", 6, 1),
        ("Area_Parachute", 1, 6), ("Area_Jetpack", 4, 1), ("Area_SpecOps", 6, 1), ("Area_MMA", 1, 6),
    ];

    /// <summary>Stands where game logic will: beside a set's animator, with its ears open.</summary>
    private sealed class Trainer : Component
    {
        /// <summary>
        /// The time is the host clock's at the moment of the call, which lets the test work out how
        /// long the run took.
        /// </summary>
        [NotStored] public readonly List<(string Event, double Time)> Heard = [];
        [NotStored] public readonly List<Vector3> OffTheGround = [];

        private void OnSpawn()
        {
            Hear("OnSpawn");
            // Whoever drives gets out where his station stands.
            if (Object.ChildNamed("Spot").Live is not { } spot)
                return;
            // A Spot with several children and no Figure of its own stands for a group, and each
            // child is checked. Otherwise the Spot itself is the one place.
            foreach (var place in spot.Children.Count > 1 && spot.Get<Figure>().Live is null ? spot.Children : [spot])
            {
                var here = place.Transform.Position;
                // A place passes if walkable ground lies within .1 of it and no more than .01
                // above or below.
                if (!Host.Navigation.Nearest(here, .1f, out var ground) || MathF.Abs(here.Y - ground.Y) > .01f)
                    OffTheGround.Add(here);
            }
        }

        private void OnDisableTracking() => Hear("OnDisableTracking");

        private void OnGotoExit() => Hear("OnGotoExit");

        private void Hear(string call) => Heard.Add((call, Host.Clock.Time));
    }

    [SetUp]
    public void OpenTheBase()
    {
        WorldBook.Register();
        Host.Scenes.Load(WorldScene.Name);
        Host.Step(.03);
    }

    /// <summary>
    /// Step and speed vary apart from each other: a coarse step may not lose events, and a faster
    /// run must shorten everything alike.
    /// </summary>
    [TestCase(1 / 30.0, 1)]
    [TestCase(1 / 3.0, 1)]
    [TestCase(1 / 30.0, 2.5f)]
    public void ARunHidesItsTraineesAndGivesThemBackOnTheGround(double step, float speed)
    {
        var trainers = new List<(string Name, Trainer Trainer, Animator Set)>();
        foreach (var (lot, count, people) in lots)
        {
            // Stations without an animator drop out here, so a lot can have stations and still
            // count 0 sets.
            var sets = Stations(lot).Select(station => station.GetBelow<Animator>()).Where(set => set.Live is not null).ToList();
            Assert.That(sets, Has.Count.EqualTo(count), lot);
            foreach (var set in sets)
            {
                // The first parameter is checked by its kind alone, because its name is read from
                // the set itself when the trigger is pulled.
                Assert.That(set!.Parameters.Take(3).Select(one => (one.Kind, one.Name)).Skip(1),
                    Is.EqualTo(new[] { (ParameterKind.Integer, "characters"), (ParameterKind.Float, "speed_multiplier") }), lot);
                Assert.That(set.Parameters[0].Kind, Is.EqualTo(ParameterKind.Trigger), lot);
                set.Object.Add(new Trainer().As(out var trainer));
                trainers.Add((set.Path, trainer, set));
                set.SetTrigger(set.Parameters[0].Name);
                set.SetInteger("characters", people);
                set.SetFloat("speed_multiplier", speed);
            }
        }
        var begin = Host.Clock.Time;
        // Waits are given in seconds at speed 1 and turned into steps. At speed 1 and a step of
        // 1/3, 1.5 seconds become 4 steps, the next wait 23 and the last 4. The run is thus looked
        // at after about 1.3, 9 and 10.3 seconds.
        Steps((int)(1.5 / speed / step), step);
        Assert.That(trainers.Where(one => one.Set.Object.GetAllBelow<StandIn>().Any(actor => !actor.figure!.visible)).Select(one => one.Name), Is.Empty, "actors who do not act");
        Steps((int)(8.3 / speed / step) - 1, step);
        Assert.That(trainers.Where(one => !one.Set.Moment().Is("Run")).Select(one => one.Name), Is.Empty, "over too early");
        Steps((int)(.4 / speed / step) + 3, step);

        Assert.Multiple(() =>
        {
            foreach (var (name, trainer, set) in trainers)
            {
                Assert.That(set.Moment().State, Is.EqualTo("Rest"), name);
                Assert.That(trainer.Heard.Select(one => one.Event), Is.EqualTo(new[] { "OnSpawn", "OnDisableTracking", "OnGotoExit" }), name);
                // Multiplying by the speed turns the measured time back into seconds at speed 1.
                // The slack is 2.1 steps, which is .07 seconds at 1/30 but .7 at 1/3.
                Assert.That((trainer.Heard[^1].Time - begin) * speed, Is.EqualTo(SetPiece.SpawnSeconds).Within(2.1 * step * speed), name);
                Assert.That(trainer.OffTheGround, Is.Empty, name);
                Assert.That(set.Object.GetAllBelow<StandIn>().Where(actor => actor.figure!.visible), Is.Empty, name);
            }
        });
    }

    [Test]
    public void OnlyAsManyActorsPlayAsPeopleTrain()
    {
        var tower = Stations("Area_Parachute").Single().GetBelow<Animator>()!;
        tower.SetTrigger(tower.Parameters[0].Name);
        // Fewer than the 6 people the tower takes, so some of its actors have to stay hidden.
        tower.SetInteger("characters", 4);
        Steps(60);

        Assert.That(tower.Object.GetAllBelow<StandIn>().Count(actor => actor.figure!.visible), Is.EqualTo(4));
    }

    /// <summary>Game logic has a clock of its own for vehicles, and moves them along their path itself.</summary>
    [Test]
    public void ABuggyCanBeDrivenFromOutside()
    {
        var set = Stations("Area_Sand").First().GetBelow<Animator>()!.Object;
        SceneObject frame = set.ChildNamed("Frame")!, driver = set.ChildNamed("Frame/Driver")!;
        var path = set.GetBelow<WaypointPath>()!;
        for (var way = 0f; way < 3; way += .1f)
        {
            // The place is set before the step and compared after it, so the test fails if the
            // set's own animation moves the frame back.
            frame.Transform.Position = path.PlaceAt(way);
            Host.Step(1 / 30.0);
            Assert.That(Vector3.Distance(frame.Transform.Position, path.PlaceAt(way)), Is.LessThan(.001f));
        }
        Assert.That(driver.Get<Figure>()!.visible);

        // Nothing moves the frame during these steps, and by their end the driver has to be gone.
        Steps(40);
        Assert.That(driver.Get<Figure>()!.visible, Is.False);
    }

    /// <summary>
    /// Looks at the direct children of "Built" alone; whatever lies deeper or has another name is
    /// left out.
    /// </summary>
    private static IEnumerable<SceneObject> Stations(string lot) =>
        ObjectNamed(lot).ChildNamed("Built")!.Children.Where(child => child.Name.StartsWith("Station "));
}
