/*
 * Plays the stations of the proving ground, each in a scene of its own, and the opening of the
 * whole ground. The tests load a scene, wait until its station is ready, then answer through
 * IsTapped, Say or Choose and step the host until the result shows. IsSolved tells whether the
 * riddle is done, and several tests check that it stays false before the right answer. The station
 * of the lamps waits for all the others, whose answers its test sets by hand.
 */
using System.Numerics;
using Content;
using Content.ProvingGround;
using Halvik.Utilities.AssetManagement;

namespace Tests.Samples.ProvingGround;

public class ProvingGroundTests : HostTest
{
    [SetUp]
    public void RegisterScenes()
    {
        GameData.Register();
        SceneBook.Register();
        SampleBook.Register(static _ => { });
    }

    [TestCase("plane")]
    [TestCase("mortar")]
    [TestCase("buggy")]
    [TestCase("shapes")]
    [TestCase("camera")]
    [TestCase("flags")]
    [TestCase("letters")]
    [TestCase("lamps")]
    public void AStationOpensAndRunsWithoutAFault(string station)
    {
        Host.Scenes.Load("proving-ground-" + station);

        Steps(30 * 12);

        Assert.That(Host.Scenes.Find<Switchboard>()!.Open.Live is not null);
        // An alias that has lost what it stands for need not stop the scene, so the storages are
        // searched for such ones.
        Assert.That(Host.Scenes.FindAll<AssetMappingStorage>().SelectMany(storage => storage.AssetMapping.FindLostAliases()), Is.Empty);
    }

    [TestCase(false)]
    [TestCase(true)]
    public void AHurriedOpeningEndsAsOneThatWasWatched(bool isHurried)
    {
        Host.Scenes.Load("proving-ground");
        Steps(5);
        // Both ways end in the same checks. The tap is given 10 steps and the watched opening 270,
        // so what the tap skips has to be brought to its end and not just broken off.
        if (isHurried)
            Finger.Tap(new Vector2(600, 300), after: 10);
        else
            Steps(30 * 9);
        // The flag takes a while to reach the masthead.
        Steps(30);

        // Time must run at its usual rate again, however the opening ended.
        Assert.That(Host.Clock.Scale, Is.EqualTo(1));
        Assert.That(Host.Scenes.Active.Roots.Any(root => root.FindNamed("Tarpaulin").Live is not null), Is.False);
        Assert.That(ObjectNamed("Signal flag").Transform.Position.Y, Is.EqualTo(5.8f).Within(.01f));
        Assert.That(ObjectNamed("Gate bar").Transform.EulerAngles.Z, Is.Zero.Within(.01f));
        Assert.That((Host.Scenes.Find<LampGate>()!.Guard.enabled, Host.Scenes.Find<Switchboard>()!.Object.Active, ObjectNamed("Bars").Active), Is.EqualTo((true, true, false)));
    }

    [Test]
    public void TheCorkLandsWithinTheRing()
    {
        Host.Scenes.Load("proving-ground-mortar");
        Steps(3);
        var mortar = Host.Scenes.Find<Mortar>()!;
        // The tests tap a station only once it says that it is ready.
        StepUntil(() => mortar.IsReady, 1 / 30.0);
        var target = mortar.Transform.Position + new Vector3(-4, 0, -2);

        mortar.IsTapped(mortar.Object, target);
        Assert.That(mortar.ring.Active);
        // Kept while the ring is shown, because the cork is compared with them only after the ring
        // has gone.
        var (centre, reach) = (mortar.ring.Transform.Position, mortar.ring.Transform.LocalScale.X);
        StepUntil(() => !mortar.ring.Active, 1 / 30.0);

        var cork = mortar.cork.Transform.Position;
        // Measured on the ground plane only; the height counts in the next check, which asks for
        // less than .3 from the tapped point.
        Assert.That(new Vector2(cork.X - centre.X, cork.Z - centre.Z).Length(), Is.LessThan(reach));
        Assert.That(Vector3.Distance(cork, target), Is.LessThan(.3f));
    }

    /// <summary>
    /// The low rate makes steps of a seventh of a second, so the outcome must not hang on small
    /// steps.
    /// </summary>
    [TestCase(30)]
    [TestCase(7)]
    public void OnlyWhoKnowsTheBendsStaysOnTheRoad(int framesASecond)
    {
        Host.Scenes.Load("proving-ground-buggy");
        Steps(3);
        var station = Host.Scenes.Find<RadioBuggy>()!;
        StepUntil(() => station.IsReady, 1 / 30.0);
        // The true road as 400 points, one for every fiftieth of a unit from 0 to 7.98, dense
        // enough to measure the distance of a buggy from it.
        var road = Enumerable.Range(0, 400).Select(static step => RadioBuggy.Truth(step / 50f).Place).ToArray();
        // All three roads are alike and lie side by side.
        var middles = station.Object.Children.Where(static child => child.Name.StartsWith("Buggy ")).Select(static (_, i) => new Vector3(0, 0, 3.7f - i * 3)).ToArray();

        // Three right answers in a row are needed, and before each of them the station must still
        // be unsolved.
        for (var answers = 0; answers < 3; answers++)
        {
            Assert.That(station.IsSolved, Is.False);
            var (astray, jump) = (new float[3], new float[3]);
            // The places at the start of the round, so that the first frame is not measured as a
            // jump from somewhere else.
            var before = station.buggies.Select(static buggy => buggy.Transform.LocalPosition).ToArray();
            // 16 seconds at either rate: 480 frames at 30 a second or 112 at 7.
            for (var frame = 0; frame < framesASecond * 16; frame++)
            {
                Host.Step(1.0 / framesASecond);
                for (var lane = 0; lane < 3; lane++)
                {
                    var place = station.buggies[lane].Transform.LocalPosition;
                    // Keeps the worst moment of the round. The distance goes to the nearest point
                    // of the road, shifted to the middle of this lane, so being late or early on
                    // the road does not count.
                    astray[lane] = MathF.Max(astray[lane], road.Min(point => Vector3.Distance(point + middles[lane], place)));
                    jump[lane] = MathF.Max(jump[lane], Vector3.Distance(before[lane], place));
                    before[lane] = place;
                }
            }
            // Read after the measuring and before the tap: it tells which lane jumps, which strays
            // and which stays, and the tap answers with the last.
            var (jumps, strays, stays) = station.Lanes;
            Assert.That(astray[stays], Is.LessThan(.25f));
            Assert.That(astray[strays], Is.GreaterThan(.6f));
            Assert.That(jump[jumps], Is.GreaterThan(2.5f));
            station.IsTapped(station.Object, station.buggies[stays].Transform.Position);
        }

        Assert.That(station.IsSolved);
    }

    [Test]
    public void ACorkHitsTheTargetThatRunsIntoIt()
    {
        Host.Scenes.Load("proving-ground-mortar");
        Steps(3);
        var mortar = Host.Scenes.Find<Mortar>()!;
        StepUntil(() => mortar.IsReady, 1 / 30.0);
        var before = mortar.runner.Transform.Position;
        // The way covered in three steps gives the direction and the speed of the runner.
        Steps(3);
        var way = mortar.runner.Transform.Position - before;

        mortar.IsTapped(mortar.Object, mortar.runner.Transform.Position);
        StepUntil(() => !mortar.ring.Active, 1 / 30.0);
        Assert.That(mortar.IsSolved, Is.False, "it has moved on");
        // Ten times three steps, times 1.6, is the way of 48 steps: the cork is sent to where the
        // runner will be by then, if it keeps its course. The shot before, at its present place,
        // comes too late.
        mortar.IsTapped(mortar.Object, mortar.runner.Transform.Position + way * 10 * 1.6f);
        StepUntil(() => !mortar.ring.Active, 1 / 30.0);

        Assert.That(mortar.IsSolved);
    }

    [Test]
    public void TheCameraFindsTheDuckBehindItsCrateOnly()
    {
        Host.Scenes.Load("proving-ground-camera");
        Steps(3);
        var station = Host.Scenes.Find<CircleView>()!;
        var seen = 0;
        foreach (var crate in station.Object.Children.Where(static child => child.Name == "Large crate"))
        {
            station.IsTapped(crate, crate.Transform.Position);
            // A crate hides the duck if it stands less than 2 from it; the count after the loop
            // makes sure that this is true of one crate only.
            var (frames, hides) = (0, Vector3.Distance(crate.Transform.Position, station.duck.Transform.Position) < 2);
            for (var i = 0; i < 30 * 15; i++)
            {
                Steps(1);
                frames += station.SeesDuck ? 1 : 0;
            }
            // Of the 450 steps the duck must be seen in at least 90 and at most 360 at its own
            // crate, and in none at the others.
            Assert.That(frames, hides ? Is.InRange(30 * 3, 30 * 12) : Is.Zero, "it can be seen for a while, but not from the front");
            seen += hides ? 1 : 0;
        }
        Assert.That(seen, Is.EqualTo(1));
    }

    [Test]
    public void OnlyTheSameWordOpensALetter()
    {
        Host.Scenes.Load("proving-ground-letters");
        Steps(3);
        var hut = Host.Scenes.Find<LetterHut>()!;
        // Tried before any word was said, so the tap must not count yet.
        hut.IsTapped(hut.hut, default);
        Assert.That(hut.IsSolved, Is.False, "nobody has read the letter");
        hut.Say(0);
        StepUntil(() => hut.IsReady, 1 / 30.0);
        hut.IsTapped(hut.hut, default);
        Assert.That(hut.IsSolved);
        Host.Input.Type("!");
        Steps(1);
        var plain = hut.paper.text;
        // What was typed is added at the end of the letter.
        Assert.That(plain, Does.EndWith("reader, !"));

        hut.Say(1);
        StepUntil(() => hut.IsReady, 1 / 30.0);
        Assert.That(hut.paper.text, Does.Not.Contain("reader"));
        // One step after the other word the letter is still closed. Only when the second Say(1) is
        // ready does the old text come back.
        hut.Say(0);
        Steps(1);
        Assert.That(hut.paper.text, Does.Not.Contain("reader"));
        hut.Say(1);
        StepUntil(() => hut.IsReady, 1 / 30.0);

        // Compares the beginning only, so more may follow the old text.
        Assert.That(hut.paper.text, Does.StartWith(plain));
    }

    [Test]
    public void TheGateOpensWhenTheLastStationHasReported()
    {
        Host.Scenes.Load("proving-ground-lamps");
        Steps(3);
        var gate = Host.Scenes.Find<LampGate>()!;
        var bar = ObjectNamed("Gate bar").Transform;
        StepUntil(() => gate.others.All(station => station.IsReady), 1 / 30.0);
        Steps(3);
        Assert.That(gate.IsReady, Is.False, "nobody has tried them");
        for (var round = 0; round < 2; round++)
        {
            // Sets the answers directly instead of playing each station.
            foreach (var station in gate.others)
                station.IsSolved = true;
            StepUntil(() => gate.others.All(station => station.IsReady), 1 / 30.0);
            Assert.That(gate.IsReady, Is.False, "a controller, and then the group, each take a frame to tell");
            Steps(35);
            Assert.That((gate.IsReady, bar.EulerAngles.Z), Is.EqualTo((true, 78f)).Within(.1f));

            // Puts the gate back to waiting, and the bar has to sink from 78 to 0. The second
            // round shows that it can open again.
            gate.GetReady();
            Steps(35);
            Assert.That((gate.IsReady, bar.EulerAngles.Z), Is.EqualTo((false, 0f)).Within(.1f));
        }
    }

    [Test]
    public void WhatLightsUpLeadsToTheTappedFlag()
    {
        Host.Scenes.Load("proving-ground-flags");
        Steps(3);
        var pole = Host.Scenes.Find<Flagpole>()!;
        // From the last flag to the first, so a flag always flies whose choices were made for
        // another before.
        for (var flag = pole.row.Length - 1; flag >= 0; flag--)
        {
            pole.IsTapped(pole.row[flag], default);
            // Lists for each question the answers that light up. The first question has three
            // answers, the other two have two each.
            var lit = Enumerable.Range(0, 3).Select(question => Enumerable.Range(0, question == 0 ? 3 : 2).Where(answer => pole.LeadsToWanted(question, answer)).ToArray()).ToArray();
            // Flag 3 has one lit answer in all, flag 2 has three, and flags 1 and 0 have four
            // each.
            Assert.That(lit.Sum(answers => answers.Length), Is.EqualTo(new[] { 4, 4, 3, 1 }[flag]));

            for (var question = 0; question < 3; question++)
            {
                // A question without a lit answer does not matter for this flag and is left alone;
                // otherwise the last lit one is chosen, as any of them should lead there.
                if (lit[question].Length > 0)
                    pole.Choose(question, lit[question][^1]);
            }
            Assert.That(pole.Flying, Is.EqualTo(flag));
        }
        Assert.That(pole.IsSolved, "all four were up");
    }

    [Test]
    public void ShapesAreSolvedOnceAllStandUpright()
    {
        Host.Scenes.Load("proving-ground-shapes");
        Steps(3);
        var shapes = Host.Scenes.Find<WoodenShapes>()!;
        StepUntil(() => shapes.IsReady, 1 / 30.0);
        Steps(60);

        // Each tap tips the next one as well, so one goes from the first to the last.
        for (var solid = 0; solid < shapes.plinths.Length; solid++)
        {
            // A shape that is upright already gets no tap. Before each tap the riddle must still
            // be unsolved, as this one does not stand yet.
            while (!shapes.IsUpright(solid))
            {
                Assert.That(shapes.IsSolved, Is.False);
                shapes.IsTapped(shapes.plinths[solid].Object, default);
                Steps(30);
            }
        }

        Assert.That(shapes.IsSolved);
    }

    [Test]
    public void ASteadyFrameAllocatesNothing()
    {
        Host.Scenes.Load("proving-ground-shapes");
        // News from the radio is a new value each time.
        Host.Scenes.Find<RadioBuggy>()!.enabled = false;
        // These 450 steps let the start of the scene pass, so that its allocations are not
        // measured.
        Steps(30 * 15);

        var before = GC.GetAllocatedBytesForCurrentThread();
        Steps(60);

        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }
}
