/*
 * Checks how scenes replace each other, load beside the main one and end, including failures at
 * each stage of a change. Most tests register scenes by name, start one, ask the SceneManager for
 * a load and move on with Steps, since loads and start routines progress only as the host steps.
 * The order of events is then read from Told, and the state from Busy, the counts and Host.Scenes.
 * Setting Trap makes a chosen callback throw, and the managers and initialisers at the end provide
 * loads, failures and exits to go with it.
 */
using Halvik;
using Halvik.AssetManagement;

namespace Tests.Framework.Core.SceneManagement;

public class SceneChangeTests : FrameworkTest
{
    [Test]
    public void ASceneIsCompleteWhenAllItsLoadsHaveEndedWhicheverWay()
    {
        Host.Scenes.Register("assets", "", () => new SceneObject("water"));
        Host.Scenes.Register("panel", "", () => new SceneObject("panel"));
        Host.Resources.Register("boat", () => new SceneObject("boat"));
        MainScene("pier", start => start.AcquireManager<Loader>(), "assets");
        Start("pier");
        Steps(10);

        string[] loads =
        [
            "boat completed", "boat finalised",
            "ghost failed: Failed to load asset: 'ghost'.", "ghost finalised",
            "lost cancelled", "lost finalised",
            "panel completed", "panel finalised",
            "nowhere failed: Failed to load scene: 'nowhere'.", "nowhere finalised",
        ];
        // Only what follows the queueing of the loads counts; the start before it is left out.
        var heard = TakeTold().SkipWhile(line => line != "Loader OnLoadSceneAssets").Skip(1).ToList();
        // The loads may end in any order among themselves, so they are compared as a set, while
        // the remaining lines must come in exactly the order given below.
        Assert.That(heard.Intersect(loads), Is.EquivalentTo(loads));
        Assert.That(heard.Except(loads), Is.EqualTo(new[]
        {
            "Loader OnAssetSceneLoaded assets", "Loader OnAssetLoadingComplete assets", "TestInitialiser OnLoadingComplete",
        }));
        // The last line is OnLoadingComplete, so with this one next to last each of the loads,
        // failed and cancelled ones included, has ended before the managers hear of completion.
        Assert.That(heard[^2], Is.EqualTo("Loader OnAssetLoadingComplete assets"));
        Assert.That(Host.Scenes.Active.Name, Is.EqualTo("assets"));
        Assert.That(Held<SceneManager>().Busy, Is.False);
        Assert.That(Held<AssetManager>().ManagedCount, Is.Zero, "Every loader has been given back.");
    }

    /// <summary>
    /// Three reasons to fail: "nowhere" is not registered, "painting" has no initialiser, and the
    /// factory of "ruin" throws.
    /// </summary>
    [TestCase("nowhere")]
    [TestCase("painting")]
    [TestCase("ruin")]
    public void ASceneThatCannotTakeOverLeavesTheOldOneInPlay(string name)
    {
        Host.Scenes.Register("painting", "", () => new SceneObject("no initialiser"));
        Host.Scenes.Register("ruin", "", SceneObject () => throw new InvalidOperationException("collapsed"));
        MainScene("yard", start => start.AcquireManager<Loader>());
        MainScene("pier", start => start.AcquireManager<Loader>());
        Start("yard");
        Steps(8);
        var (scenes, active) = (Held<SceneManager>(), Host.Scenes.Active);
        // Emptied after the start, so that anything heard later would come from the failed change.
        Told.Clear();

        var handle = scenes.LoadScene(name);
        Assert.That(scenes.Busy);
        Steps(2);

        Assert.That(((LogError)handle.Failure!).message, Does.Contain(name));
        Assert.That(scenes.Busy, Is.False);
        Assert.That(Told, Is.Empty, "The old scene notices nothing.");
        Assert.That(Host.Scenes.Active, Is.SameAs(active));
        Assert.That(Host.Scenes.Loaded, Is.EqualTo(new[] { active }));
        // A failed load must not stay behind in the bookkeeping, or the next change could be
        // turned away.
        Assert.That((scenes.IsManagedSceneLoad(name), scenes.ManagedCount), Is.EqualTo((false, 0)));

        // Shows that the manager is usable again after the failure.
        scenes.LoadScene("pier");
        Steps(8);
        Assert.That(Host.Scenes.Active.Name, Is.EqualTo("pier"));
    }

    /// <summary>
    /// Each case is a line that Tell compares with its own. "Loader OnActivate again" can only
    /// occur because the Loader of the yard is taken over by the pier and activated a second time.
    /// </summary>
    [TestCase("Listener OnInitialise")]
    [TestCase("Listener OnRegister")]
    [TestCase("Listener OnActivate")]
    [TestCase("Loader OnRegister")]
    [TestCase("Loader OnActivate again")]
    [TestCase("TestInitialiser OnInitialise")]
    public void ASceneWhoseManagersFailCanBeLeftForAnother(string trap)
    {
        MainScene("yard", start => start.AcquireManager<Loader>());
        MainScene("pier", start => { start.AcquireManager<Listener>(); start.AcquireManager<Loader>(); });
        Start("yard");
        Steps(8);
        // Set only after the yard has started, since its Loader would otherwise run into the same
        // trap.
        Trap = trap;

        var journey = Held<SceneManager>().LoadScene("pier");
        Steps(10);

        Assert.That(((LogError)journey.Failure!).message, Does.Contain("pier"));
        Assert.That(TakeFaults().Single().Exception.Message, Is.EqualTo(trap));
        Assert.That(Current.Reports.Single().Message, Is.EqualTo(trap));
        // Here the new scene had already taken over, so the failure leaves the pier loaded and the
        // yard gone. There is no way back, only onward.
        Assert.That(Host.Scenes.Loaded.Select(scene => scene.Name), Is.EqualTo(new[] { "pier" }));
        Assert.That(Held<SceneManager>().Busy, Is.False);

        // Without this the journey to the yard could hit the same trap again.
        Trap = "";
        Held<SceneManager>().LoadScene("yard");
        Steps(8);
        Assert.That(Current.Scene.Name, Is.EqualTo("yard"));
        Assert.That(Current.Activated && Held<Loader>().IsRunning && !Held<SceneManager>().Busy);
    }

    [Test]
    public void ASceneThatFailsBeforeItTakesOverLeavesTheOldOneInPlay()
    {
        // Stumbler throws in its start routine, before the change is carried out, so unlike a
        // failing manager it costs the old scene nothing.
        Host.Scenes.Register("fog", "", () => new SceneObject("fog") { new Stumbler() });
        MainScene("yard", start => start.AcquireManager<Loader>());
        var start = Start("yard");
        Steps(8);

        var journey = Held<SceneManager>().LoadScene("fog");
        Steps(4);

        Assert.That(((LogError)journey.Failure!).message, Does.Contain("fog"));
        Assert.That(TakeFaults(), Has.Count.EqualTo(1));
        // The very same initialiser, not a yard loaded anew.
        Assert.That(Current, Is.SameAs(start));
        Assert.That(Host.Scenes.Active.Name, Is.EqualTo("yard"));
        Assert.That(Held<Loader>().IsRunning && !Held<SceneManager>().Busy);
    }

    [Test]
    public void AChangeOfTheMainSceneIsNeitherCancelledNorDoubled()
    {
        MainScene("yard", _ => { });
        MainScene("pier", _ => { });
        var start = Start("yard");
        Steps(4);
        var scenes = Held<SceneManager>();
        var journeys = new List<string>();
        scenes.Listen<NotificationSceneTransitionComplete>(scenes, news => journeys.Add($"{news.PreviousScene} to {news.LoadedScene}"));
        // Loading the main scene that is already present is refused at the call, with another
        // exception than a second load during a change.
        Assert.That(() => scenes.LoadScene("yard"), Throws.ArgumentException);

        var handle = scenes.LoadScene("pier");

        Assert.That(handle.Cancel(), Is.False);
        Assert.That(() => scenes.LoadScene("pier"), Throws.InvalidOperationException);
        Steps(8);
        // The variable still holds a reference, so being equal to null means that the object has
        // been destroyed.
        Assert.That(start == null);
        Assert.That(Current.Scene.Name, Is.EqualTo("pier"));
        Assert.That(journeys, Is.EqualTo(new[] { "yard to pier" }));
    }

    [Test]
    public void ScenesBesideTheMainOneLoadInTurnAndLeaveWhenCancelled()
    {
        Host.Scenes.Register("panel", "", () => new SceneObject("panel"));
        MainScene("yard", _ => { });
        Start("yard");
        Steps(4);
        var scenes = Held<SceneManager>();
        var arrived = new List<SceneManager.IScene?>();

        var first = scenes.LoadSceneAdditive("panel", completionAction: arrived.Add);
        var second = scenes.LoadSceneAdditive("panel", completionAction: arrived.Add, cancelAction: () => Told.Add("second cancelled"));
        // Even a synchronous load takes its place in the queue: after one step only the first has
        // arrived.
        var third = scenes.LoadSceneAdditive("panel", synchronous: true, completionAction: arrived.Add);
        var nothing = scenes.LoadSceneAdditive("", completionAction: arrived.Add);
        Steps(1);
        Assert.That(arrived, Has.Count.EqualTo(1), "One at a time.");
        Told.Clear();
        // The first has already arrived and can't be cancelled. The second is still waiting, so it
        // can, but only once.
        Assert.That((first.Cancel(), second.Cancel(), second.Cancel()), Is.EqualTo((false, true, false)));
        Steps(8);

        Assert.That(Told, Is.EqualTo(new[] { "second cancelled" }));
        // The handles themselves are passed as scenes, in the order of the calls without the
        // cancelled one. The empty name completes with null and has its Failure set.
        Assert.That(arrived, Is.EqualTo(new[] { first, third, null }));
        Assert.That(nothing.Failure, Is.Not.Null);
        // No load named "panel" is under way any more, yet the two loaded scenes are still counted
        // as managed.
        Assert.That((scenes.IsManagedSceneLoad("panel"), scenes.ManagedCount), Is.EqualTo((false, 2)));
        Assert.That(Host.Scenes.Loaded.Count(scene => scene.Name == "panel"), Is.EqualTo(2));

        // Of two scenes with one name, exactly the one meant goes.
        var kept = arrived[0]!.RootGameObjectList[0];
        arrived[1]!.Unload(destroyGameObjects: true);
        Steps(2);
        Assert.That(kept != null);
        Assert.That(Host.Scenes.Loaded.Count(scene => scene.Name == "panel"), Is.EqualTo(1));
    }

    [Test]
    public void SwitchingASceneOnAgainLeavesOffWhatWasOff()
    {
        MainScene("yard", _ => { });
        Start("yard");
        var scene = Held<SceneManager>().CreateScene("stage");
        var (lit, dark) = (scene.CreateGameObject("lit"), scene.CreateGameObject("dark"));
        // Switched off by itself before the scene is, which the scene has to remember: switching
        // it on again may restore only "lit".
        dark.Active = false;

        scene.SetActive(false);
        Assert.That((lit.Active, dark.Active), Is.EqualTo((false, false)));
        scene.SetActive(true);
        Assert.That((lit.Active, dark.Active), Is.EqualTo((true, false)));
    }

    [Test]
    public void ARefusedPreparationEndsTheBootAndALongOneIsMentioned()
    {
        var lines = new List<string>();
        Host.Log.Handler = (_, text) => lines.Add(text);
        Action<bool> answer = null!;
        // The preparation just keeps the callback, so the boot stands still until the test calls
        // answer. The log is enabled here, once the scene starts.
        MainScene("yard", _ => Host.Log.Enabled = true, prepare: action => answer = action);
        Start("yard");

        Steps(20, seconds: 1);
        // Twenty seconds of waiting bring a single line, so the reminder at 10 seconds is not
        // repeated.
        Assert.That(lines.Single(), Does.Contain("'yard'").And.Contain("10 seconds"));
        Assert.That(Held<SceneManager>().Busy);
        // Refusing ends the boot within this call; no step is needed before the checks.
        answer(false);

        Assert.That(lines.Last(), Does.Contain("'yard'").And.Contain("refused"));
        Assert.That(Held<SceneManager>().Busy, Is.False);
        Assert.That(Told, Has.None.Contains("OnLoadingComplete"));
    }

    [Test]
    public void APreparationThatFailsKeepsNobodyInTheScene()
    {
        MainScene("yard", _ => { }, prepare: _ => throw new InvalidOperationException("no consent"));
        // Answers twice; the second answer must not complete the scene again.
        MainScene("pier", _ => { }, prepare: answer => { answer(true); answer(true); });
        Start("yard");
        Steps(2);
        Assert.That(TakeFaults().Single().Exception.Message, Is.EqualTo("no consent"));

        Held<SceneManager>().LoadScene("pier");
        Steps(8);

        Assert.That(Current.Scene.Name, Is.EqualTo("pier"));
        // Counted over both scenes: the yard never completes because its preparation failed, and
        // the pier does so once.
        Assert.That(Told.Count(line => line.EndsWith("OnLoadingComplete")), Is.EqualTo(1));
    }

    [Test]
    public void WhoHearsThatAllIsLoadedMayTravelOnAtOnce()
    {
        foreach (var name in new[] { "yard", "pier", "hill" })
            MainScene(name, _ => { });
        Start("yard");
        Steps(4);
        var scenes = Held<SceneManager>();
        var journeys = new List<(string, bool)>();
        scenes.Listen<NotificationLoadSceneAssetsComplete>(scenes, _ =>
        {
            // Stops listening before it travels, as the hill also reports its assets loaded and
            // would then be asked to load itself, which throws.
            scenes.StopListener<NotificationLoadSceneAssetsComplete>(scenes);
            scenes.LoadScene("hill");
        });
        scenes.Listen<NotificationSceneTransitionComplete>(scenes, news => journeys.Add((news.LoadedScene, scenes.Busy)));

        scenes.LoadScene("pier");
        Steps(16);

        Assert.That(Current.Scene.Name, Is.EqualTo("hill"));
        // When the pier is announced as complete the journey to the hill has already begun, so
        // Busy is true; after the hill nothing is left to do.
        Assert.That(journeys, Is.EqualTo(new[] { ("pier", true), ("hill", false) }));
    }

    [Test]
    public void AFinishedParentTakesNoMoreChildren()
    {
        Host.Resources.Register("boat", () => new SceneObject("boat"));
        MainScene("yard", _ => { });
        Start("yard");
        var assets = Held<AssetManager>();
        var ends = new List<string>();
        var parent = assets.CreateAssetLoadGroup(new DefaultAsynchronousOperation(() => ends.Add("complete")), finaliseAction: () => ends.Add("finalised"));
        // The child belongs to the parent, which can't be finalised before the child is. Both are
        // only queued here, so the list below is still empty.
        var child = assets.LoadAsset("boat", new DefaultAsynchronousOperation<SceneObject>(_ => { }), parent, () => ends.Add("child finalised"));
        Assert.That(ends, Is.Empty, "Nothing is called back within the call.");

        Steps(3);

        // The order of the first two is left open; just the parent's end has to be last.
        Assert.That(ends, Is.EquivalentTo(new[] { "complete", "child finalised", "finalised" }));
        Assert.That(ends.Last(), Is.EqualTo("finalised"));
        Assert.That(parent.Finalised && child.Finalised && !child.Cancel());
        Assert.That(() => assets.CreateAssetLoadGroup(new DefaultAsynchronousOperation(), parent),
            Throws.InvalidOperationException.With.Message.EqualTo("Parent has already finalised"));
        // An empty asset name throws at the call, whereas an empty scene name in LoadSceneAdditive
        // gives a handle with a Failure.
        Assert.That(() => assets.LoadAsset("", new DefaultAsynchronousOperation<SceneObject>(_ => { })), Throws.InvalidOperationException);
    }

    [Test]
    public void AnExitWhileAssetsLoadCompletesNothing()
    {
        Host.Scenes.Register("assets", "", () => new SceneObject("water"));
        MainScene("pier", start => start.AcquireManager<Loader>(), "assets");
        var start = Start("pier");
        Told.Clear();

        // Leaves while the loads queued by Loader are still open. Those must be cancelled, and no
        // completion may be told afterwards.
        start.Exit();
        Steps(3);

        Assert.That(Told, Has.None.Contains("OnLoadingComplete").And.None.Contains("OnAssetLoadingComplete"));
        Assert.That(Told, Does.Contain("Loader paused").And.Contain("panel cancelled"));
    }

    /// <summary>
    /// The game ends when the scene has loaded and Ready has been called, in either order, and it
    /// asks to quit just once.
    /// </summary>
    [TestCase(true)]
    [TestCase(false)]
    public void AnExitSceneEndsTheGameOnceItIsLoadedAndReady(bool readyFirst)
    {
        Host.Scenes.Register("assets", "", () => new SceneObject("water"));
        Host.Scenes.Register("exit", "", () => new SceneObject("exit") { new Leaver { assetSceneName = "assets" } });
        MainScene("yard", _ => { });
        Start("yard");
        Steps(4);
        var ends = 0;
        Host.QuitIsWanted += () => ends++;

        Held<SceneManager>().LoadScene("exit");
        Steps(3);
        // Looked up after three steps, when the scene is there but its loading is not finished, so
        // becoming ready alone must not quit yet.
        var leaver = Host.Scenes.Find<Leaver>()!;
        if (readyFirst)
            leaver.BecomeReady();
        Assert.That(ends, Is.Zero);
        Steps(8);
        if (!readyFirst)
            leaver.BecomeReady();

        Assert.That(ends, Is.EqualTo(1));
        Assert.That(leaver == null);
    }

    [Test]
    public void AManagerThatFailsAtTheAssetSceneEndsTheStartThere()
    {
        Host.Scenes.Register("assets", "", () => new SceneObject("water"));
        MainScene("pier", start => start.AcquireManager<Listener>(), "assets");
        MainScene("yard", _ => { });
        // Makes the manager throw when it hears of the asset scene. The start stops at that point,
        // so neither kind of completion is told.
        Trap = "Listener OnAssetSceneLoaded assets";
        var start = Start("pier");
        Steps(5);

        Assert.That(start.Reports.Single().Message, Is.EqualTo(Trap));
        Assert.That(TakeFaults().Single().Exception.Message, Is.EqualTo(Trap));
        Assert.That(Told, Has.None.Contains("Complete"));

        Held<SceneManager>().LoadScene("yard");
        Steps(8);
        Assert.That(Current.Scene.Name, Is.EqualTo("yard"), "Whoever is stuck can leave.");
    }

    [Test]
    public void AMissingAssetSceneIsNamedAndTheStartGoesOn()
    {
        // No scene "fog" is registered here. That is reported with its name, OnLoadingComplete
        // still comes last, and the managers hear nothing of asset loading being complete.
        MainScene("pier", start => start.AcquireManager<Listener>(), "fog");
        var start = Start("pier");
        Steps(5);

        Assert.That(start.Reports.Single().Message, Does.Contain("fog"));
        Assert.That(Told.Last(), Is.EqualTo("TestInitialiser OnLoadingComplete"));
        Assert.That(Told, Has.None.Contains("OnAssetLoadingComplete"));
    }

    private class Stumbler : TestInitialiser
    {
        protected override System.Collections.IEnumerator StartRoutine()
        {
            // Lets a step pass first, so the exception comes when the routine is resumed and not
            // when it is started.
            yield return null;
            throw new InvalidOperationException("Nothing to be seen.");
        }
    }

    private class Leaver : ExitInitialiser
    {
        public void BecomeReady() => Ready();
    }

    /// <summary>
    /// Adds nothing but a type name of its own, which lets a trap hit this manager and not the
    /// Loader.
    /// </summary>
    private class Listener : Talker;

    /// <summary>Queues a load of every kind and with every kind of end.</summary>
    private class Loader : Talker
    {
        public override void OnLoadSceneAssets(AssetManager.IHandle parentHandle)
        {
            base.OnLoadSceneAssets(parentHandle);
            var assets = Initialiser!.GetManager<AssetManager>()!;
            Load<SceneObject>("boat");
            Load<SceneObject>("ghost");
            // Cancelled straight after queueing, so it ends as cancelled and never reports a
            // missing asset.
            Load<SceneObject>("lost").Cancel();
            LoadScene("panel");
            LoadScene("nowhere");

            // The parent handle ties each load to the scene's assets, so completion waits for it.
            // The last argument notes the finalising that follows each kind of end.
            AssetManager.IHandle Load<T>(string name) where T : class =>
                assets.LoadAsset(name, Operation<T>(name), parentHandle, () => Told.Add($"{name} finalised"));

            void LoadScene(string name) =>
                assets.LoadAssetScene(name, Operation<SceneManager.IScene>(name), false, parentHandle, () => Told.Add($"{name} finalised"));
        }

        /// <summary>
        /// Notes which of the three ends a load comes to, under its name, so a load that ended
        /// twice or not at all would show in Told.
        /// </summary>
        private static DefaultAsynchronousOperation<T> Operation<T>(string name)
        {
            var operation = new DefaultAsynchronousOperation<T>(_ => Told.Add($"{name} completed"));
            operation.failedAction += error => Told.Add($"{name} failed: {error}");
            operation.cancelAction += () => Told.Add($"{name} cancelled");
            return operation;
        }
    }
}
