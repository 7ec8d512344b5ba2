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

    [Test]
    public void AHurriedOpeningEndsAsOneThatWasWatched()
    {
        var ends = new[] { false, true }.Select(isHurried =>
        {
            Host.Scenes.Load("proving-ground");
            Steps(5);
            if (isHurried)
                Host.Input.Press(0, new(600, 300));
            Steps(1);
            Host.Input.Release(0, new(600, 300));
            Steps(isHurried ? 30 : 30 * 10);
            Assert.That(Host.Clock.Scale, Is.EqualTo(1));
            return (Tarpaulin: Host.Scenes.Active.Roots.Any(root => root.FindNamed("Tarpaulin").Live is not null), Flag: ObjectNamed("Signal flag").Transform.Position,
                Guard: Host.Scenes.Find<LampGate>()!.Guard.enabled, Board: Host.Scenes.Find<Switchboard>()!.Object.Active, Bars: ObjectNamed("Bars").Active);
        }).ToArray();

        Assert.That(ends[1], Is.EqualTo(ends[0]));
        Assert.That(ends[0], Is.EqualTo((false, new Vector3(-25.9f, 5.8f, 20), true, true, false)));
    }

    [Test]
    public void TheCorkLandsWithinTheRing()
    {
        Host.Scenes.Load("proving-ground-mortar");
        Steps(3);
        var mortar = Host.Scenes.Find<Mortar>()!;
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
        hut.ChooseWord();
        hut.Open();
        Assert.That(hut.paper.text, Does.Not.Contain("reader"));
        hut.ChooseWord();
        hut.ChooseWord();
        hut.Open();

        Assert.That(hut.paper.text, Is.EqualTo(plain));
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
