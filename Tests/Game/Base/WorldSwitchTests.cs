using Content;
using Game;

namespace Tests.Game.Base;

public class WorldSwitchTests : LineTest
{
    [Test]
    public void NothingOfTheOldWorldIsLeftAndTheNewOneLives()
    {
        StartGame("PrestigeMap1");
        BuildEverything();
        PlayFor(60);
        var before = Everybody.Select(one => new WeakReference(one)).ToList();
        Assert.That(before, Has.Count.GreaterThan(8));
        var old = Buildings;

        Base.SwitchScene(1);
        Base.SwitchScene(2);
        StepUntil(() => Base.BuildingsController.Live is { } controller && controller != old, Frame);
        Host.Step(Frame);

        Assert.That(Host.Scenes.FindAll<BuildingsController>(), Has.Count.EqualTo(1), "A second switch while one is under way is ignored.");
        Assert.That(before.Select(one => one.Target).OfType<Character>().Where(one => one.Live is not null), Is.Empty);
        Assert.That(ProgressMeter.progressRoot.Meters.Where(meter => meter.parentTransform.Live is null), Is.Empty);
        Assert.That(Character.soldiers, Is.Empty);
        var paid = 0;
        Base.ProductHasProcessed += (_, _, _) => paid++;
        PlayFor(60);
        Assert.That(paid, Is.GreaterThan(0), Tell());
    }

    [TestCase("IdleGame_02", 1)]
    [TestCase("IdleGame_03", 0)]
    public void AWorldThatIsOpenedByNameIsPlayed(string name, int world)
    {
        StartGame(scene: StartBook.StartOf(name));

        Assert.That(Base.World, Is.EqualTo(world));
        Assert.That(Host.Scenes.Loaded.Select(scene => scene.Name).Where(scene => scene.StartsWith("IdleGame_")), Is.EqualTo(new[] { name }));
        PlayFor(60);
        Assert.That(Everybody, Is.Not.Empty);
    }
}
