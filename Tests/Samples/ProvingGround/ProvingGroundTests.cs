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
        Assert.That(Host.Scenes.FindAll<AssetMappingStorage>().SelectMany(storage => storage.AssetMapping.FindLostAliases()), Is.Empty);
    }

    [TestCase(false)]
    [TestCase(true)]
    public void AHurriedOpeningEndsAsOneThatWasWatched(bool isHurried)
    {
        Host.Scenes.Load("proving-ground");
        Steps(5);
        if (isHurried)
            Host.Input.Press(0, new(600, 300));
        Steps(1);
        Host.Input.Release(0, new(600, 300));
        Steps(isHurried ? 10 : 30 * 9);
        // The flag takes a while to reach the masthead.
        Steps(30);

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
        StepUntil(() => mortar.IsReady, 1 / 30.0);
        var target = mortar.Transform.Position + new Vector3(-4, 0, -2);

        mortar.IsTapped(mortar.Object, target);
        Assert.That(mortar.ring.Active);
        var (centre, reach) = (mortar.ring.Transform.Position, mortar.ring.Transform.LocalScale.X);
        StepUntil(() => !mortar.ring.Active, 1 / 30.0);

        var cork = mortar.cork.Transform.Position;
        Assert.That(new Vector2(cork.X - centre.X, cork.Z - centre.Z).Length(), Is.LessThan(reach));
        Assert.That(Vector3.Distance(cork, target), Is.LessThan(.3f));
    }

    [Test]
    public void OnlyTheSameWordOpensALetter()
    {
        Host.Scenes.Load("proving-ground-letters");
        Steps(3);
        var hut = Host.Scenes.Find<LetterHut>()!;
        Host.Input.Type("!");
        Steps(1);
        var plain = hut.paper.text;
        Assert.That(plain, Does.EndWith("!"));

        hut.Seal();
        Assert.That(hut.paper.text, Does.Not.Contain("reader"));
        hut.Choose(1);
        hut.Open();
        Assert.That(hut.paper.text, Does.Not.Contain("reader"));
        hut.Choose(0);
        hut.Open();

        Assert.That(hut.paper.text, Is.EqualTo(plain));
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
            gate.LetCrewTry();
            StepUntil(() => gate.others.All(station => station.IsReady), 1 / 30.0);
            Assert.That(gate.IsReady, Is.False, "a controller, and then the group, each take a frame to tell");
            Steps(35);
            Assert.That((gate.IsReady, bar.EulerAngles.Z), Is.EqualTo((true, 78f)).Within(.1f));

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
        for (var flag = pole.row.Length - 1; flag >= 0; flag--)
        {
            pole.IsTapped(pole.row[flag], default);
            var lit = Enumerable.Range(0, 3).Select(question => Enumerable.Range(0, question == 0 ? 3 : 2).Where(answer => pole.LeadsToWanted(question, answer)).ToArray()).ToArray();
            Assert.That(lit.Sum(answers => answers.Length), Is.EqualTo(new[] { 4, 4, 3, 1 }[flag]));

            for (var question = 0; question < 3; question++)
            {
                if (lit[question].Length > 0)
                    pole.Choose(question, lit[question][^1]);
            }
            Assert.That(pole.Flying, Is.EqualTo(flag));
        }
    }

    [Test]
    public void ASteadyFrameAllocatesNothing()
    {
        Host.Scenes.Load("proving-ground-shapes");
        // News from the radio is a new value each time.
        Host.Scenes.Find<RadioBuggy>()!.enabled = false;
        Steps(30 * 15);

        var before = GC.GetAllocatedBytesForCurrentThread();
        Steps(60);

        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }
}
