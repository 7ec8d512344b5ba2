/*
 * The tests change or open worlds and check what remains and what runs afterwards. The first fills
 * a world with people, a war and buildings, switches, and then looks for leftovers before playing
 * on; the others try an index that does not exist and scenes opened by name.
 */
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
        // Weak references do not keep the old characters in memory. Those already collected give
        // null and are passed over; the rest must no longer be live.
        var before = Everybody.Select(one => new WeakReference(one)).ToList();
        Assert.That(before, Has.Count.GreaterThan(8));
        var old = Buildings;
        var war = Base.WarController!;
        war.GetMission("region_01").Start(Base);
        war.AddTroops(1e9);
        // The troops are meant to finish the first mission in this update, so that the second can
        // be under way when the world changes.
        war.Update();
        war.GetMission("region_02").Start(Base);
        Assert.That(war.CurrentMission?.ID, Is.EqualTo("region_02"));

        Base.SwitchScene(1);
        // Called before any step, while the first switch is still under way.
        Base.SwitchScene(2);
        // Waits for a controller other than the old one, since the old one may stay live for some
        // frames.
        StepUntil(() => Base.BuildingsController.Live is { } controller && controller != old, Frame);
        Host.Step(Frame);

        Assert.That(Host.Scenes.FindAll<BuildingsController>(), Has.Count.EqualTo(1), "A second switch while one is under way is ignored.");
        Assert.That(before.Select(one => one.Target).OfType<Character>().Where(one => one.Live is not null), Is.Empty);
        Assert.That(ProgressMeter.progressRoot.Meters.Where(meter => meter.parentTransform.Live is null), Is.Empty);
        Assert.That(Character.soldiers, Is.Empty);
        Assert.That((war.CurrentMission, Base.WarBoatsController!.Boats.Count(boat => boat.CurrentState == WarBoat.State.Filling)), Is.EqualTo(((WarMission?)null, 1)));
        Assert.That(war.Missions.Where(war.GetAreDependenciesMet).Select(mission => mission.ID), Is.EqualTo(new[] { "region_01", "region_02", "region_03" }), "Missions begin afresh.");
        Assert.That((Base.PVPManager, Base.CanRecruitSpecOp, Base.OpenRecruitSpecOps()), Is.EqualTo(((PVPManager?)null, false, false)), "There are no raids with prestige.");
        var paid = 0;
        Base.ProductHasProcessed += (_, _, _) => paid++;
        PlayFor(90);
        Assert.That(paid, Is.GreaterThan(0), Tell());
    }

    [Test]
    public void AWorldThatDoesNotExistLeavesThePlayerInHis()
    {
        StartGame();
        var before = Buildings;
        // Count is the first index past the end.
        Assert.That(() => Base.SwitchScene(Base.WorldList.Count), Throws.InstanceOf<ArgumentOutOfRangeException>());
        PlayFor(1);
        Assert.That(Buildings, Is.EqualTo(before));
    }

    /// <summary>
    /// The number in the name is not the index: IdleGame_03 is world 0.
    /// </summary>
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
