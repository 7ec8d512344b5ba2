/*
 * Checks how a player gets into an experiment group and stays there: by the lessons for new
 * players, by a wanted group, by the debug menu or by the draw. Most tests start the game, change
 * the save or the wanted group, and start it again by CloseFor or KillAndStart. What the second
 * start reports then shows what was really saved.
 */
using Content;
using Game;
using Halvik;
using Template;

namespace Tests.Game.Economy;

public class GroupTests : EconomyTest
{
    private IdleTemplateInitialiser Start => Base.Initialiser;

    [Test]
    public void EveryNewPlayerGetsTheLessonsAndKeepsThemAlsoAfterAKillAtTheSplash()
    {
        // Registers and loads by hand, since StartGame would run past the splash at which this
        // test wants to stop.
        PaceGame.Register();
        Host.Scenes.Load(StartBook.Scene);
        StepUntil(() => Host.Scenes.FindAll<IdleGameManager>().Any());
        Assert.That(Play.Here.HasBegun, Is.False);

        // Wanted only from the second start on. It must lose against the group that was already on
        // the disk when the process died.
        Group = "Raid";
        KillAndStart();

        // Nobody is moved to another group once there is one.
        Assert.That(Base.ExperimentMode, Is.EqualTo(GameIdleTemplateInitialiser.ExperimentMode.Tutorial2));
    }

    /// <summary>
    /// The values combine to eight runs, each of the four lengths with both ways of leaving.
    /// </summary>
    [Test]
    public void WhoeverLeavesDuringTheFirstPicturesStillGetsTheLessons([Values(1, 2, 3, 10)] int frames, [Values] bool isKilled)
    {
        PaceGame.Register();
        Host.Scenes.Load(StartBook.Scene);
        Steps(frames);

        if (isKilled)
            KillAndStart();
        else
            CloseFor(0);

        Assert.That((Base.ExperimentMode, Base.ChangelogVersionNumber), Is.EqualTo((GameIdleTemplateInitialiser.ExperimentMode.Tutorial2, new VersionNumber(Host.Device.Version))));
    }

    [TestCase("PrestigeMap1", "Alpha PrestigeMap1", true)]
    [TestCase("Raid", "Alpha Raid", false)]
    [TestCase("Control", "Alpha Control", false)]
    [TestCase("Default", "Default Pool", false)]
    public void ANewSaveCanBePutIntoAnyGroupForGood(string group, string saved, bool hasPrestige)
    {
        Group = group;
        // In this language the draw gives the Default Pool alone, as the test of the draw shows,
        // so another group can only come from the wish.
        Host.Device.Language = "de";
        StartGame();
        // StartGame hands Group on at each start. Without clearing it, the second start would get
        // the wish again and prove nothing about the save.
        Group = null;
        CloseFor(0);

        Assert.That((Start.CurrentExperiment.ModeName, Base.PrestigeEnabled), Is.EqualTo((saved, hasPrestige)));
    }

    [Test]
    public void AGroupChosenInTheDebugMenuCountsFromTheNextStart()
    {
        StartGame();
        // The menu leaves a save behind that holds nothing else.
        var save = Base.SaveGameManager;
        save.DeleteAll();
        save.SetString("TemplateInitialiser_DebugExperiment", "Alpha Raid");
        save.DisableSaving();
        save.Save();
        // With a single key in the save, the next start cannot take its group from an older entry.
        Assert.That(((TemplateSaveGameManager)save).AdvancedKeys, Has.Exactly(1).Items);
        CloseFor(0);

        Assert.That(Base.ExperimentMode, Is.EqualTo(GameIdleTemplateInitialiser.ExperimentMode.Raid));
    }

    [Test]
    public void TheDrawFollowsTheShares()
    {
        StartGame();
        var all = Start.ExperimentList;
        // The default group comes first with 10, and eighteen others with 5 each make up the 100.
        Assert.That(all.Select(Start.GetExperimentPercentage), Is.EqualTo(Enumerable.Repeat(5, 18).Prepend(10)));

        var drawn = Enumerable.Range(0, 4000).Select(_ => Start.SelectExperiment()).CountBy(group => group.ModeName!).ToDictionary();

        // Of 4000 draws, 10 percent are 400 and 5 percent are 200; the ranges leave room for
        // chance around these.
        Assert.That(drawn["Default Pool"], Is.InRange(310, 490));
        Assert.That(drawn.Values.Min(), Is.InRange(120, 290));
        Host.Device.Language = "de";
        Assert.That(Enumerable.Range(0, 50).Select(_ => Start.SelectExperiment().ModeName), Is.All.EqualTo("Default Pool"));
    }

    [Test]
    public void AGroupThatIsGoneSendsItsPlayersHomeAndARetiredOneKeepsThem()
    {
        StartGame();
        // From the second start on, only what was saved counts.
        CloseFor(0);
        var save = Base.SaveGameManager;
        // The forced group goes first, so that the saved name below is what decides.
        save.DeleteKey("TemplateInitialiser_ForcedExperiment");
        save.SetString("TemplateInitialiser_Experiment", "Alpha Submarine");
        Assert.That(Start.CurrentExperiment.ModeName, Is.EqualTo("Default Pool"));

        var raid = Start.ExperimentList.Find(group => group.Mode == GameIdleTemplateInitialiser.ExperimentMode.Raid)!;
        raid.deprecated = true;
        save.SetString("TemplateInitialiser_Experiment", "Alpha Raid");
        // The retired group is drawn no more, and its 5 percent go to the default group, 10 + 5 =
        // 15. A player who is already in it stays.
        Assert.That((Start.CurrentExperiment, Start.GetExperimentPercentage(raid), Start.GetExperimentPercentage(Start.DefaultExperiment)), Is.EqualTo((raid, 0, 15)));
    }
}
