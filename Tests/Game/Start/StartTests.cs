/*
 * Follows the start of a game from the first frame to the end of loading, with services that
 * answer, stay silent or are held back, with steps that fail and with a damaged save. Most tests
 * call Begin, change a service, the region or Trouble, and only then call Open, because the start
 * reads these on its way. HasStarted plays a given span of simulated seconds and tells whether the
 * game began within it; calling it again goes on from there. The last test restarts the game ten
 * times and compares what must stay the same.
 */
using Content;
using Game.Services;
using Halvik;
using Template;

namespace Tests.Game.Start;

public class StartTests : StartTest
{
    [Test]
    public void ManagersAreAcquiredInTheirOrder()
    {
        // Uses the scenes of the real game instead of Begin, since the watched start has an
        // initialiser and a game manager of its own and would acquire other managers.
        GameData.Register();
        SceneBook.Register();
        Host.Device.Region = "US";
        Outside.Begin();
        Host.Scenes.Load(SceneBook.First);
        Assert.That(HasStarted());

        string[] order =
        [
            "IdleTemplateExperimentManager", "ExecutionManager", "NotificationManager", "SceneManager", "AssetManager", "DebugManager", "TemplateSaveGameManager",
            "CacheManager", "FileManager", "TemplateDataManager", "TemplateUiManager", "TemplateAnalyticsManager", "FirebaseManager", "GameExperimentManager",
            "FacebookManager", "ScreenCaptureManager", "TemplateIapManager", "KeyboardManager", "UiRenderTextureManager", "TemplateAdvertManager", "UiSoundManager",
            "LeaderboardManager", "GroupsManager", "UserMessagingPlatformManager", "FirebaseRemoteConfig", "FirebaseCrashlyticsManager", "PurchaseManager",
        ];
        var acquired = Host.Scenes.Find<BaseTemplateInitialiser>()!.GetManagerImplementerList<BaseManager>().Select(manager => manager.GetType().Name).ToList();
        // The leading managers must match one by one. Of those that follow only the last is
        // checked, and it may be either of two.
        Assert.That(acquired.Take(order.Length), Is.EqualTo(order));
        Assert.That(acquired[^1], Is.EqualTo("GooglePlayPluginsManager").Or.EqualTo("TemplatePiggyBankManager"));
    }

    [Test]
    public void TheStartTakesItsStepsInOrderAndEndsWithoutASplash()
    {
        Begin();
        Open();
        // A single frame, to catch the moment when the splash is there but the save manager is
        // not.
        Host.Step(1 / 60.0);
        Assert.That((Splash != null, Host.Scenes.Find<TemplateSaveGameManager>() == null), Is.EqualTo((true, true)), "The splash shows before any manager is set up.");
        Assert.That(HasStarted());

        Assert.That(Passed, Is.EqualTo(new[]
        {
            WatchedGameManager.Initialise, "OnActivate", WatchedGameManager.AssetScene, WatchedGameManager.Complete, WatchedGameManager.May,
            WatchedGameManager.Scene, WatchedGameManager.Ready, WatchedGameManager.Over,
        }));
        // The splash goes only in the frame after the game has begun, so one more is played before
        // looking.
        Host.Step(1 / 60.0);
        Assert.That((Splash == null, Manager.LoadingComplete, Manager.NotificationManagerInitialised), Is.EqualTo((true, true, true)));
    }

    /// <summary>Each gate holds the start, and lets it go on as soon as it opens.</summary>
    [TestCase("store open", 5.2, TestName = "The start waits for a silent store for its five seconds")]
    [TestCase("consent form", 10.2, TestName = "The start waits for a silent consent form for its ten seconds")]
    [TestCase("consent required", 10.2, TestName = "The start waits for a silent consent platform for its ten seconds")]
    [TestCase("adverts start", 1.2, TestName = "The start waits for silent adverts for one second")]
    [TestCase("adverts load rewarded", 1.2, TestName = "The start waits for a silent request for one second")]
    [TestCase("cloud sign in", .2, TestName = "Nobody waits for the cloud")]
    [TestCase("facebook start", .2, TestName = "Nobody waits for Facebook")]
    [TestCase("firebase check", .2, TestName = "Nobody waits for Firebase")]
    public void ASilentServiceHoldsTheStartOnlySoLong(string operation, double seconds)
    {
        Begin();
        // Never leaves the operation without an answer, so only a time limit can let the start go
        // on.
        Service(operation).Default = Outcome.Never;
        Service(operation).AsksPlayer = false;
        Open();
        // For 5.2 seconds the game must not have begun after 4.8, but must within the next .8, so
        // by 5.6. For services nobody waits for, the value of .2 skips this check, and the game
        // must begin within .8 seconds.
        Assert.That(seconds < 1 || !HasStarted(seconds - .4), "It went on without waiting.");
        Assert.That(HasStarted(.8), "It still waits.");
    }

    [Test]
    public void AnsweringServicesHoldTheStartUntilTheyAnswer()
    {
        Begin();
        var store = Service("store open");
        // The answer now waits for Release. Both spans together take two seconds, well within the
        // five granted to a silent store, so it is the answer and not the time limit that lets the
        // start go on.
        store.Manual = true;
        Open();
        Assert.That(HasStarted(1), Is.False);
        store.Release();
        Assert.That(HasStarted(1));
    }

    [Test]
    public void TheGameItselfMayHoldTheStart()
    {
        Begin();
        var trouble = Host.Own<Trouble>();
        (trouble.HoldsStart, trouble.IsNotReady) = (true, true);
        Open();
        // The tuple is built from left to right, so the last step is read after the three seconds
        // have been played. With both gates shut the start stays at the first; opening that one
        // brings it to the second, Ready.
        Assert.That((HasStarted(3), Passed[^1]), Is.EqualTo((false, WatchedGameManager.May)));
        trouble.HoldsStart = false;
        Assert.That((HasStarted(3), Passed[^1]), Is.EqualTo((false, WatchedGameManager.Ready)));
        trouble.IsNotReady = false;
        Assert.That(HasStarted(1));
    }

    [Test]
    public void WhereConsentIsNeededTheStartWaitsForThePlayer()
    {
        Begin();
        // Replaces the region set by Begin, and must do so before Open.
        Host.Device.Region = "DE";
        Open();
        // Thirty seconds are far more than the ten granted to a silent form: once the question is
        // shown, only the player's answer ends the wait.
        Assert.That((HasStarted(30), Manager.ShowingGdpr), Is.EqualTo((false, true)));
        Manager.CloseGdpr();
        Assert.That(HasStarted(2));
    }

    [TestCase(WatchedGameManager.Initialise)]
    [TestCase("OnActivate")]
    [TestCase(WatchedGameManager.AssetScene)]
    [TestCase(WatchedGameManager.Complete)]
    [TestCase(WatchedGameManager.May)]
    [TestCase(WatchedGameManager.Scene)]
    [TestCase(WatchedGameManager.Ready)]
    public void AStepThatFailsSaysSoOnTheSplashAndOffersToWrite(string step)
    {
        var opened = "";
        Begin();
        // Catches the link that the button opens, so that the test can read it.
        Host.Device.Links.Opener = address => opened = address.AbsoluteUri;
        Locale.Language = "de";
        // Set before Open, as the first of these steps already runs while the managers are set up.
        Host.Own<Trouble>().At = step;
        Open();

        Assert.That(HasStarted(3), Is.False);
        Assert.That(TakeFaults(), Is.Not.Empty);
        Assert.That(Splash!.bootError!.Active);
        Assert.That(Splash.bootError.text!.text, Does.StartWith("Das Spiel konnte nicht starten"));

        Assert.That(Host.Events.Current, Is.Not.Null, "Nobody would hear the button.");
        Splash.bootError.button!.Click();
        // The mail link has to stay short, while the report itself is written to a file in the
        // data folder, exactly one for the failure.
        Assert.That(opened, Does.StartWith("mailto:").And.Length.LessThan(1500));
        var report = Directory.GetFiles(DataFolder, "crash-report*").Single();
        Assert.That(new FileInfo(report).Length, Is.Positive);
    }

    [Test]
    public void ALostSaveIsToldOnceAndThenANewPlayerBegins()
    {
        // The host ends before the files are replaced, so that nothing it writes at its end can
        // undo the damage. The save is cut off in the middle and its backup is empty, so neither
        // can be read.
        Host.End();
        var stored = Path.Combine(DataFolder, "preferences.json");
        File.WriteAllText(stored, "{\"numbers\": {\"BaseTemplateInitialiser_Launched\"");
        File.WriteAllText(AtomicFile.BackupOf(stored), "");

        OpenAgain();
        Assert.That(HasStarted(3), Is.False);
        Assert.That(Splash!.bootError!.text!.text, Does.Contain("put it aside"));

        // The first opening stops at the message. The second finds the damaged files out of the
        // way and begins with a first session whose writes are kept.
        OpenAgain();
        Assert.That((HasStarted(), Manager.TemplateInitialiser.FirstSession, Manager.TemplateInitialiser.TemplateSaveGameManager.KeepsWrites), Is.EqualTo((true, true, true)));
        // The save and its backup are both put aside, which makes two.
        Assert.That(Directory.GetFiles(DataFolder, "*.damaged*"), Has.Length.EqualTo(2));

        void OpenAgain()
        {
            // At the first call the host has already ended, so ending it again must do no harm.
            // The new host takes the same folder, or it would not meet the damaged files.
            Host.End();
            Host.Begin(new HostOptions { DataFolder = DataFolder });
            // The errors are provoked here, so their output is dropped; this is done anew for each
            // host that begins.
            Host.Faults.Output = static _ => { };
            Host.Log.Handler = static (_, _) => { };
            Begin();
            Open();
        }
    }

    /// <summary>
    /// Single makes a misspelt name fail at once. The operations belong to Outside, so Begin has to
    /// come first.
    /// </summary>
    private static ServiceControl Service(string name) => Outside.Here.Operations.Single(one => one.Name == name);

    [Test]
    public void TenRestartsKeepSaveAndAdvertsAndLeaveNoManagerTwice()
    {
        Begin();
        Open();
        Assert.That((HasStarted(), Manager.TemplateInitialiser.FirstSession), Is.EqualTo((true, true)));
        Manager.SaveGameManager.SetInt("Troops", 7);
        // Kept from before the first restart, to be compared with what the game has after the
        // last.
        var (save, adverts, managers) = (Manager.SaveGameManager, Manager.AdvertManager, Managers());

        for (var i = 0; i < 10; i++)
        {
            Passed.Clear();
            Manager.RestartTemplate();
            // Has to be false at once; otherwise HasStarted would return true without playing a
            // frame, and the round would check nothing.
            Assert.That(Play.Here.HasBegun, Is.False);
            Assert.That(HasStarted(), $"Restart {i + 1} never ended.");
            // Another 60 steps let leftovers of the old game go before managers, scenes and
            // lasting roots are checked for doubles.
            Steps(60);
            Assert.That(Managers(), Is.EquivalentTo(managers));
            Assert.That(Host.Scenes.Loaded.Select(scene => scene.Name), Is.Unique);
            Assert.That(Host.Scenes.Persistent.Roots.Select(root => root.Name), Is.Unique);
        }
        // The save and the adverts must be the same objects as before, not just new ones of the
        // same type.
        Assert.That((Manager.SaveGameManager, Manager.AdvertManager), Is.EqualTo((save, adverts)));
        Assert.That((Manager.SaveGameManager.GetInt("Troops"), Manager.TemplateInitialiser.FirstSession, Splash == null), Is.EqualTo((7, false, true)));

        static List<string> Managers() => [.. Host.Scenes.FindAll<BaseManager>(inactive: true).Select(manager => manager.GetType().Name)];
    }
}
