/*
 * Checks walking agents and the mesh that finds their ways. BuildYard places an open ground of 60
 * by 60 before each test; Walker and Wall add to it while it is live, and WalkTo steps frames
 * until the agent arrives or time runs out. The last test leaves scene and agents aside and asks a
 * NavMesh directly, with random blockers. Places on the ground are X and Z in the scene, X and Y
 * in the mesh.
 */
using System.Numerics;

namespace Tests.Engine.Navigation;

public class NavAgentTests : HostTest
{
    private SceneObject yard = null!;

    private NavAgent Walker(float x, float z)
    {
        yard.Add(new SceneObject("Walker", At.Ground(x, z)) { new NavAgent { speed = 5 }.As(out var agent) });
        return agent;
    }

    /// <summary>
    /// Width runs along X and depth along Z before the yaw, in degrees, turns the wall. The
    /// position is the wall's centre, so a width of 20 at x 0 reaches from -10 to 10.
    /// </summary>
    private SceneObject Wall(float x, float z, float width, float depth, float yaw = 0)
    {
        var wall = new SceneObject("Wall", At.Ground(x, z, yaw)) { new BoxCollider { size = new Vector3(width, 3, depth), blocksWay = true } };
        yard.Add(wall);
        return wall;
    }

    [SetUp]
    public void BuildYard()
    {
        yard = new SceneObject("Yard") { new NavGround { size = new Vector2(60, 60) } };
        Host.Scenes.Active.Place(yard);
    }

    /// <summary>Walks until arrived and says how far it was; fails inside a wall.</summary>
    private float WalkTo(NavAgent agent, Vector3 goal, params SceneObject[] walls)
    {
        agent.Destination = goal;
        var way = 0f;
        var last = agent.Transform.Position;
        // 1500 frames of 1/30 second are 50 seconds, or 250 units at speed 5. The loop also ends
        // without arrival, so callers have to check HasArrived themselves.
        for (var frame = 0; frame < 1500 && !agent.HasArrived; frame++)
        {
            Host.Step(1 / 30.0);
            var now = agent.Transform.Position;
            way += Vector3.Distance(last, now);
            last = now;
            Assert.That(now.Y, Is.Zero, "the game compares heights");
            // The agent's position is on the ground plane; the probe is raised to 1 so that it
            // lies within the wall's height.
            foreach (var wall in walls)
                Assert.That(wall.Get<BoxCollider>()!.Contains(now with { Y = 1 }), Is.False, $"inside {wall.Name} at {now}");
        }
        return way;
    }

    [Test]
    public void WalksRoundCornersOnTheShortestWay()
    {
        var wall = Wall(0, 0, 20, 4);
        var agent = Walker(0, -10);

        var way = WalkTo(agent, new Vector3(0, 0, 10), wall);

        // Round the wall's end, half a body away from it.
        var shortest = 2 * Vector2.Distance(new(0, -10), new(10.5f, -2.5f)) + 5;
        Assert.That(agent.HasArrived);
        // The wall ends at x 10 and z ±2, so the way bends at (10.5, ±2.5): two legs of about 12.9
        // and 5 between them, about 30.8 in all. The small slack below allows for stopping just
        // short of the goal.
        Assert.That(way, Is.InRange(shortest - .2f, shortest + .6f));
        Assert.That(Vector3.Distance(agent.Transform.Position, new(0, 0, 10)), Is.LessThanOrEqualTo(agent.stoppingDistance));
        Steps(2);
        Assert.That(agent.Velocity, Is.EqualTo(Vector3.Zero), "a standing agent must not look as if it walked");
    }

    [Test]
    public void FindsTheGateInALongTurnedWall()
    {
        // Both walls are 28 long and lie nearly in one line. Their inner ends, near (-2.8, -4.8)
        // and (2.8, -6.2), leave a gate of not quite 6 around x 0.
        var left = Wall(-16, 0, 28, 1, yaw: 20);
        var right = Wall(16, -11, 28, 1, yaw: 20);
        var agent = Walker(-5, -20);

        WalkTo(agent, new Vector3(0, 0, 20), left, right);

        Assert.That(agent.HasArrived);
    }

    [TestCase(float.NaN)]
    [TestCase(float.NegativeInfinity)]
    public void WhoseSpeedIsNoNumberStandsUntilItIsOneAgain(float speed)
    {
        var agent = Walker(0, -10);
        agent.speed = speed;
        agent.Destination = new Vector3(0, 0, 10);
        Steps(5);
        Assert.That(agent.Velocity, Is.EqualTo(Vector3.Zero));

        // A NaN that had reached the agent's position would stay there for good, so arriving now
        // also shows that the bad speed left no trace.
        agent.speed = 4;
        WalkTo(agent, new Vector3(0, 0, 10));
        Assert.That(agent.HasArrived);
    }

    [Test]
    public void AnUnreachableGoalLeadsNearAndNeverCountsAsArrived()
    {
        // The four walls close a ring around the goal at (0, 10). The nearest one has its face at
        // z 4.5, and half a body of .5 before it gives the 4 expected below. WalkTo uses up its
        // full time here, as the agent never arrives.
        foreach (var (x, z, width, depth) in new[] { (0f, 5f, 12f, 1f), (0f, 15f, 12f, 1f), (-6f, 10f, 1f, 11f), (6f, 10f, 1f, 11f) })
            Wall(x, z, width, depth);
        var agent = Walker(0, -10);

        WalkTo(agent, new Vector3(0, 0, 10));

        Assert.That(agent.PathPartial);
        Assert.That(agent.HasArrived, Is.False);
        Assert.That(agent.Transform.Position.Z, Is.EqualTo(4).Within(.3f), "it waits at the fence");
        Assert.That(agent.Velocity, Is.EqualTo(Vector3.Zero));
    }

    [Test]
    public void AWallThatAppearsOnTheWayIsWalkedRoundAndOneThatGoesOpensIt()
    {
        var agent = Walker(0, -10);
        agent.Destination = new Vector3(0, 0, 10);
        // The agent is already under way when the wall appears, so its way has to be found anew in
        // mid-walk.
        Steps(30);
        var wall = Wall(0, 3, 20, 1);
        WalkTo(agent, new Vector3(0, 0, 10), wall);
        Assert.That(agent.HasArrived);

        agent.Destination = new Vector3(0, 0, -10);
        Steps(5);
        wall.Active = false;
        Steps(2);
        // Straight back is about 20, round the wall about 30, so less than 21 is possible only on
        // the reopened way.
        Assert.That(agent.RemainingDistance, Is.LessThan(21), "the straight way is open again");
    }

    [Test]
    public void ABlockerMadeOnlyForTheGroundCountsWhenSwitchedOff()
    {
        var wall = Wall(0, 0, 20, 4);
        wall.Get<BoxCollider>()!.blocksWayWhenOff = true;
        wall.Active = false;

        Assert.That(Host.Navigation.Nearest(Vector3.Zero, 5, out var free));
        // From the wall's centre the nearest free place lies across its depth: 2 to the face plus
        // .5 for the body. The wall is off, so without blocksWayWhenOff the centre itself would be
        // free.
        Assert.That(MathF.Abs(free.Z), Is.EqualTo(2.5f).Within(.26f));
    }

    [Test]
    public void SendingSomeoneToTheSamePlaceAgainKeepsTheWay()
    {
        Wall(0, 0, 20, 4);
        var agent = Walker(0, -10);
        agent.Destination = new Vector3(0, 0, 10);
        Steps(10);
        var left = agent.RemainingDistance;
        var version = Host.Navigation.GroundVersion;

        agent.Destination = new Vector3(0, 0, 10);

        Assert.That(agent.PathPending, Is.False);
        // The exact equality matters: a way searched afresh, or a distance reset to unknown, would
        // show here or in PathPending.
        Assert.That(agent.RemainingDistance, Is.EqualTo(left));
        Steps(30);
        Assert.That(Host.Navigation.GroundVersion, Is.EqualTo(version), "walking people do not change the ground");
    }

    [Test]
    public void OffAndOnAgainGoesOnWhereItWas()
    {
        var agent = Walker(0, -10);
        agent.Destination = new Vector3(0, 0, 10);
        Steps(10);
        var velocity = agent.Velocity;
        // The yard holds the NavGround as well as the agent, so both go off and come back
        // together, and the way must outlast that.
        yard.Active = false;
        yard.Active = true;

        Assert.That(agent.HasPath);
        Assert.That(agent.Velocity, Is.EqualTo(velocity));

        yard.Active = false;
        var place = agent.Transform.Position;
        Steps(10);
        Assert.That(agent.Transform.Position, Is.EqualTo(place));
        yard.Active = true;
        Steps(200);
        Assert.That(agent.HasArrived);
    }

    [Test]
    public void StoppedAgentsTakeNewGoalsAndWaitForTheWordToGo()
    {
        var agent = Walker(0, 0);
        agent.Stopped = true;
        agent.Destination = new Vector3(5, 0, 0);
        // The goal was set without a frame since, so no way has been found; infinity keeps this
        // from looking like a distance of zero.
        Assert.That(agent.RemainingDistance, Is.EqualTo(float.PositiveInfinity), "nobody knows the way yet");
        Steps(10);
        Assert.That(agent.Transform.Position, Is.EqualTo(Vector3.Zero));
        Assert.That(agent.HasArrived, Is.False);

        agent.Stopped = false;
        Steps(60);
        Assert.That(agent.HasArrived);
        // The walk went along +X, which is a yaw of 90.
        Assert.That(agent.Transform.EulerAngles.Y, Is.EqualTo(90).Within(.1f), "it looks where it went");
    }

    [Test]
    public void PeopleBelowATurnedStationWalkLikeAllOthers()
    {
        var agent = Walker(2, -5);
        var station = new SceneObject("Station", At.Ground(3.3f, 1.7f, 33));
        yard.Add(station);
        // The agent keeps its place in the world under the shifted and turned parent; the expected
        // length, about 16.6, is measured from (2, -5) in world terms. Mixing up local and world
        // places would bend or lengthen the way.
        agent.Object.MoveTo(station);

        var way = WalkTo(agent, new Vector3(-7, 0, 9));

        Assert.That(agent.HasArrived);
        Assert.That(way, Is.EqualTo(Vector2.Distance(new(2, -5), new(-7, 9))).Within(.2));
    }

    [Test]
    public void WhoStandsInAWallWalksOutOfItAndOn()
    {
        Wall(0, 0, 8, 8);
        // The wall reaches 4 from the centre on both axes, so (1, 3) is inside it. For that reason
        // WalkTo is not given the wall, as its check would fail at the first step.
        var agent = Walker(1, 3);

        WalkTo(agent, new Vector3(0, 0, -10));

        Assert.That(agent.HasArrived);
    }

    /// <summary>Any two free places: the way never crosses a wall, and a straight view gives a straight way.</summary>
    [Test]
    public void WaysThroughARandomTownAreFreeAndHardlyLongerThanTheBestPossible()
    {
        // The fixed seed gives the same town and the same pairs on each run. Adding or reordering
        // draws changes them all.
        var random = new Random(7);
        var blockers = new NavBlocker[40];
        for (var i = 0; i < blockers.Length; i++)
        {
            // Every third blocker is turned, by up to 3 radians; the others stay in line with the
            // axes.
            var yaw = i % 3 == 0 ? random.NextSingle() * 3 : 0;
            blockers[i] = new NavBlocker(new(random.Next(-28, 28), random.Next(-28, 28)), new(1 + 3 * random.NextSingle(), 1 + 2 * random.NextSingle()), new(MathF.Cos(yaw), MathF.Sin(yaw)));
        }
        var mesh = new NavMesh(Vector2.Zero, new Vector2(60, 60));
        mesh.Bake(blockers, .4f);
        var corners = new List<Vector2>();
        var compared = 0;
        for (var i = 0; i < 2000; i++)
        {
            Vector2 from = new(random.NextSingle() * 58 - 29, random.NextSingle() * 58 - 29), to = new(random.NextSingle() * 58 - 29, random.NextSingle() * 58 - 29);
            // Pairs with an end in a blocker, or without a complete way between them, are passed
            // over and do not count as failures.
            if (!mesh.IsFree(from) || !mesh.IsFree(to) || !mesh.FindWay(from, to, corners, out var complete) || !complete)
                continue;
            var length = 0f;
            for (var k = 1; k < corners.Count; k++)
            {
                length += Vector2.Distance(corners[k - 1], corners[k]);
                // Each leg is probed at steps of a twentieth of its length, which is dense enough
                // to notice a crossing but not a proof between the probes.
                for (var part = 0f; part <= 1; part += .05f)
                {
                    var place = Vector2.Lerp(corners[k - 1], corners[k], part);
                    foreach (var blocker in blockers)
                    {
                        var away = place - blocker.Centre;
                        // The offset is projected onto the blocker's own direction and the one at
                        // right angles to it, so turned blockers compare with their half sizes
                        // like straight ones. Touching the edge does not count as inside.
                        var inside = new Vector2(Vector2.Dot(away, blocker.Along), Vector2.Dot(away, new(-blocker.Along.Y, blocker.Along.X)));
                        Assert.That(MathF.Abs(inside.X) < blocker.Half.X && MathF.Abs(inside.Y) < blocker.Half.Y, Is.False, $"from {from} to {to} through {place}");
                    }
                }
            }
            if (!mesh.IsStraight(from, to))
                continue;
            compared++;
            Assert.That(length, Is.EqualTo(Vector2.Distance(from, to)).Within(1).Percent, $"from {from} to {to}");
        }
        // Guards against a run in which nearly every pair was passed over and the length check
        // hardly happened.
        Assert.That(compared, Is.GreaterThan(100));
    }
}
