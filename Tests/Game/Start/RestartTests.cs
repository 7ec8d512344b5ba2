/*
 * Restarts the whole game at awkward moments and checks that nothing of the ended game is still
 * asked, doubled or kept in memory. Each test brings the game into some state, such as an open
 * panel, a running lesson or a pending service, and then restarts it. Restart and the loops like
 * it step frames until Play.Here.HasBegun is true again. Several tests assert little themselves,
 * as the restart running through is what they are about.
 */
using Content;
using Game;
using Game.Services;
using Template;
using Tests.Game.Base;

namespace Tests.Game.Start;

/// <summary>The whole game with its base, started again and again in one process.</summary>
public class RestartTests : LineTest
{
    private const double Megabyte = 1 << 20;

    [Test]
    public void TenRestartsKeepMemorySteadyAndNoManagerTwice()
    {
        StartGame();
        // Names are compared as a collection in which repeats count, so a second manager of the
        // same type fails the test while another order does not. Inactive managers are included.
        var managers = Managers();
        // The first ones fill caches that stay.
        Restart(3);
        // A full collection comes before both readings, so that garbage waiting to be collected is
        // not taken for growth. The seven restarts between them may add less than 4 MB together.
        var before = GC.GetTotalMemory(forceFullCollection: true);
        Restart(7);
        var after = GC.GetTotalMemory(forceFullCollection: true);

        Assert.That(Managers(), Is.EquivalentTo(managers));
        Assert.That((after - before) / Megabyte, Is.LessThan(4), $"From {before / Megabyte:0.0} to {after / Megabyte:0.0} MB.");

        static List<string> Managers() => [.. Host.Scenes.FindAll<Halvik.BaseManager>(inactive: true).Select(manager => manager.GetType().Name)];
    }

    [Test]
    public void NobodyTrainsOnInAGameThatHasEnded()
    {
        StartGame();
        BuildEverything();
        PlayFor(60);
        Host.Scenes.FindAll<IdleGameManager>().Single().RestartTemplate();
        // The condition does work besides asking: before each answer it writes to the soldiers
        // that are still enabled, so the writes fall into the time when the old game ends and the
        // new one begins.
        StepUntil(static () =>
        {
            // What he would ask for as he arrives somewhere.
            foreach (var soldier in Host.Scenes.FindAll<Character>().Where(one => one.enabled))
                soldier.AgentSpeedMultiplier = 1;
            return Play.Here.HasBegun;
        }, 1 / 60.0);
    }

    /// <summary>Another save may be adopted, or an account linked, at any moment.</summary>
    [Test]
    public void NeitherLessonNorMapAsksAGameThatHasEnded([Values] bool isTaught)
    {
        Host.Preferences.SetInt("tutorial_phase_recruit", 1);
        StartGame(withLessons: isTaught);
        PlayFor(2);
        Base.Currency = 100;
        // Lessons begin when the player rests.
        PlayFor(6);
        if (isTaught)
            Base.OpenPanel(AreaId.Area_Excercise);
        else
            Base.OpenPanel("WorldMap");
        // The next lesson comes after a moment.
        PlayFor(4);
        Assert.That(TutorialController.active, Is.EqualTo(isTaught));

        Restart(1);
    }

    [Test]
    public void NeitherBoostNorNoteAsksAGameThatHasEnded()
    {
        StartGame();
        // The boost, the open store and the note waiting for its closing must all be pending when
        // the restart comes, so nothing here is closed or waited out.
        Base.BeginChestBuff(Base.GetDailyRewardWithID("earnings_5")!);
        Base.ShowIapStorePanel();
        PlayFor(1);
        // What a block has earned is told when the store has closed.
        Host.Scenes.Find<GraduatesNote>()!.Tell(15, 1000);

        Restart(1);
    }

    [Test]
    public void WhatIsUnderWayAsksNothingOfAGameThatHasEnded([Values(1, 4, 40)] int framesUntilAdvertsAnswer)
    {
        ServiceControl? adverts = null;
        // The operation is looked up once, inside the callback, and set to manual, so that the
        // start of the adverts stays unanswered until Release is called.
        StartGame(meanwhile: () => (adverts ??= Outside.Here.Operations.Single(static one => one.Name == "adverts start")).Manual = true);
        var hud = Base.UiManager.GetManagedObjects<IdleTemplateGameManager.MainMenuPanel>().Single();
        // One effect begins in each of 120 frames, which is two seconds, so the restart meets
        // effects of many different ages.
        for (var i = 0; i < 120; i++)
        {
            hud.TriggerEarnEffect(new(200, 200, 0));
            Steps(1, 1 / 60.0);
        }
        hud.UpdateManagerProgress(0, 1);

        Base.RestartTemplate();
        for (var i = 1; !Play.Here.HasBegun; i++)
        {
            Steps(1, 1 / 60.0);
            // Frames are simulated and pass faster than real time; the pause gives worker threads
            // a chance to run beside them.
            Thread.Sleep(1);
            if (i == framesUntilAdvertsAnswer)
                adverts!.Release();
        }
        // The game may have begun before the chosen frame was reached, for instance before the
        // fortieth, and then the answer is still owed here.
        adverts!.Release();
        PlayFor(3);
    }

    [Test]
    public void TheWindowMayCloseWhileTheGameRestarts()
    {
        StartGame();
        Base.RestartTemplate();
        // One step only, so that the host ends while the restart is still under way.
        Steps(1);
        Host.End();
    }

    private static void Restart(int times)
    {
        for (var i = 0; i < times; i++)
        {
            // Looked up anew in each round, because a restart may replace the manager. Single also
            // fails if an old one is still there beside the new.
            Host.Scenes.FindAll<IdleGameManager>().Single().RestartTemplate();
            StepUntil(static () => Play.Here.HasBegun, 1 / 60.0);
            PlayFor(1);
        }
    }
}
