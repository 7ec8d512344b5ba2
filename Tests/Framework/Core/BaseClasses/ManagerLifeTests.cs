/*
 * Follows managers from the moment a scene acquires them until they are shut down, through scene
 * changes, failures, pauses and the end of the game. Managers derived from Talker leave a line in
 * Told for each step of their life, and the tests compare these lines in order, so the order
 * itself is what they protect. Trap holds the line at which a step is to throw; such errors are
 * then collected with TakeFaults. MainScene describes what a scene acquires, Start opens it and
 * Steps lets frames pass.
 */
using Halvik;

namespace Tests.Framework.Core.BaseClasses;

public class ManagerLifeTests : FrameworkTest
{
    [Test]
    public void ManagersLiveOnInTheNextSceneThatAsksForThem()
    {
        // Bank is wanted by both scenes, Weather just by the first and Harbour just by the second,
        // which shows a manager that stays, one that goes and one that comes.
        MainScene("yard", start => { start.AcquireManager<Bank>(); start.AcquireManager<Weather>(); });
        MainScene("pier", start => { start.AcquireManager<Harbour>(); start.AcquireManager<Bank>(); });
        Start("yard");
        // Each manager is initialised and registered before the next one begins. Activation waits
        // until all are registered, and scene assets wait until all are active.
        Assert.That(TakeTold(), Is.EqualTo(new[]
        {
            "TestInitialiser OnInitialise",
            "Bank OnInitialise", "Bank OnRegister", "Weather OnInitialise", "Weather OnRegister",
            "Bank OnActivate", "Bank goes on", "Weather OnActivate", "Weather goes on",
            "Bank OnLoadSceneAssets", "Weather OnLoadSceneAssets",
        }));
        var (bank, weather, sceneManager) = (Held<Bank>(), Held<Weather>(), Held<SceneManager>());
        bank.Coins = 12;
        // Registered once and not again in the second scene, so the count below shows whether
        // updates survive the change.
        bank.RegisterForUpdate(UpdateType.Update);
        Steps(3);
        Assert.That(TakeTold(), Is.EqualTo(new[] { "TestInitialiser OnLoadingComplete" }));

        sceneManager.LoadScene("pier");
        Steps(8);

        // The old scene is paused before the new one initialises, yet Weather is shut down only
        // after the new managers are active. Bank skips OnInitialise this time and hears that it
        // is activated again.
        Assert.That(TakeTold(), Is.EqualTo(new[]
        {
            "Bank OnDeactivate", "Bank paused", "Weather OnDeactivate", "Weather paused", "TestInitialiser OnDeactivate",
            "TestInitialiser OnInitialise",
            "Harbour OnInitialise", "Harbour OnRegister", "Bank OnRegister",
            "Harbour OnActivate", "Harbour goes on", "Bank OnActivate again", "Bank goes on",
            "Weather OnShutdown", "TestInitialiser OnShutdown",
            "Harbour OnLoadSceneAssets", "Bank OnLoadSceneAssets", "TestInitialiser OnLoadingComplete",
        }));
        Assert.That(Held<Bank>(), Is.SameAs(bank));
        Assert.That(bank.Coins, Is.EqualTo(12));
        // Three frames before the change and eight after it make eleven.
        Assert.That(bank.Updates, Is.EqualTo(11), "One update in every frame, straight through the change.");
        Assert.That(weather == null, "Who was not asked for again goes with the old scene.");
        Assert.That(Host.Scenes.Loaded.Select(scene => scene.Name), Is.EqualTo(new[] { "pier" }));
        Assert.That(Held<SceneManager>().Busy, Is.False);
    }

    [Test]
    public void WhatAnInitialisationAcquiresComesBeforeItAndWhatARegistrationAcquiresComesAfter()
    {
        // Office acquires Bank in its OnInitialise and Weather in its OnRegister. Bank is
        // therefore complete before Office registers, while Weather comes later, and activation
        // follows the same order.
        MainScene("yard", start => start.AcquireManager<Office>());
        Start("yard");

        var order = Told.Where(line => line.EndsWith("OnActivate")).Select(line => line.Split(' ')[0]);
        Assert.That(order, Is.EqualTo(new[] { "Bank", "Office", "Weather" }));
    }

    [Test]
    public void ManagersThatWaitForEachOtherAreNamed()
    {
        // Chicken acquires Egg while initialising, and Egg acquires Chicken again. The message has
        // to show the whole circle.
        MainScene("yard", start => start.AcquireManager<Chicken>());
        var start = Start("yard");

        var fault = TakeFaults().Single().Exception;
        Assert.That(fault.Message, Does.Contain("Chicken -> Egg -> Chicken"));
        Assert.That(start.Reports.Single().Message, Is.EqualTo(fault.Message));
        // The failure must not leave the initialiser marked as still initialising.
        Assert.That(start.InInitialise, Is.False);
    }

    /// <summary>
    /// These are the four steps of a start at which Bank can fail. In each case Weather must not be
    /// activated after it.
    /// </summary>
    [TestCase("Bank OnInitialise")]
    [TestCase("Bank OnRegister")]
    [TestCase("Bank OnActivate")]
    [TestCase("Bank goes on")]
    public void AStartThatFailsIsReportedWithItsMarker(string trap)
    {
        MainScene("yard", start =>
        {
            start.InitialisationMarker = "Opening the bank";
            start.AcquireManager<Bank>();
            start.AcquireManager<Weather>();
        });
        // Set before Start, because the whole start runs inside that call.
        Trap = trap;
        var start = Start("yard");

        Assert.That(start.Reports, Is.EqualTo(new[] { (trap, "Opening the bank") }));
        Assert.That(TakeFaults().Single().Exception.Message, Is.EqualTo(trap));
        Assert.That(Told, Has.None.EqualTo("Weather OnActivate"));
        Assert.That(start.Activated, Is.False);

        var ends = 0;
        Host.QuitIsWanted += () => ends++;
        // Exit has to work even though activation never finished.
        start.Exit();
        Assert.That(ends, Is.EqualTo(1), "The way out stays open.");
    }

    [Test]
    public void NobodyLeavesInTheMiddleOfAStart()
    {
        // Exit is called while the scene is still acquiring its managers, which is refused with an
        // exception that ends up among the faults.
        MainScene("yard", start => start.Exit());
        Start("yard");

        Assert.That(TakeFaults().Single().Exception.Message, Is.EqualTo("Manager is already being activated"));
    }

    /// <summary>
    /// Every one of these failures is recorded as a fault. Only that of Weather OnShutdown also
    /// reaches the reports of the initialiser that is current afterwards.
    /// </summary>
    [TestCase("Weather OnDeactivate", false)]
    [TestCase("Weather paused", false)]
    [TestCase("TestInitialiser OnDeactivate", false)]
    [TestCase("TestInitialiser OnShutdown", false)]
    [TestCase("Weather OnShutdown", true)]
    public void AManagerThatFailsToLeaveDoesNotKeepTheNextSceneFromStarting(string trap, bool isReported)
    {
        MainScene("yard", start => { start.AcquireManager<Weather>(); start.AcquireManager<Bank>(); });
        MainScene("pier", start => start.AcquireManager<Bank>());
        Start("yard");
        Steps(2);
        var bank = Held<Bank>();
        // Set after the first scene has started, so it springs during the change. Weather is not
        // wanted in pier and has to go through all the leaving steps.
        Trap = trap;

        Held<SceneManager>().LoadScene("pier");
        Steps(8);

        Assert.That(TakeFaults().Single().Exception.Message, Is.EqualTo(trap));
        Assert.That(Current.Reports.Any(), Is.EqualTo(isReported));
        Assert.That(Current.Scene.Name, Is.EqualTo("pier"));
        Assert.That(Current.Activated);
        // Bank has to arrive as the same running object although a neighbour failed on the way
        // out.
        Assert.That(Current.GetManager<Bank>(), Is.SameAs(bank));
        Assert.That(bank.IsRunning);
        Assert.That(Held<SceneManager>().Busy, Is.False);
    }

    [Test]
    public void APauseIsToldOnceAndTheLastToHearItBringsTheSave()
    {
        MainScene("yard", start => { start.AcquireManager<Bank>(); start.AcquireManager<Weather>(); });
        var start = Start("yard");
        // The handler writes into the same list, which shows that it runs after the last manager
        // has paused and not in between.
        start.ManagersHavePaused += () => Told.Add("saved");
        Told.Clear();

        Host.Pause(true);
        Host.Pause(false);
        // The end of the game comes while nothing is paused, so it brings a pause and a save of
        // its own.
        Host.End();

        Assert.That(TakeTold(), Is.EqualTo(new[]
        {
            "Bank paused", "Weather paused", "saved", "Bank goes on", "Weather goes on",
            "Bank paused", "Weather paused", "saved",
        }));
    }

    [Test]
    public void EveryManagerHearsOfAnExitBeforeAnyIsTakenApart()
    {
        MainScene("yard", start => { start.AcquireManager<Bank>(); start.AcquireManager<Weather>(); });
        var start = Start("yard");
        Steps(2);
        var ends = 0;
        Host.QuitIsWanted += () => ends++;
        Told.Clear();
        // Bank fails when it is paused, and Weather must still hear of the exit.
        Trap = "Bank paused";

        start.Exit();
        // Neither the second Exit nor the end of the host may pause the managers or ask to quit
        // again.
        start.Exit();
        Steps(1);
        Host.End();

        Assert.That(TakeTold(), Is.EqualTo(new[] { "Bank paused", "Weather paused" }));
        Assert.That(TakeFaults().Single().What, Is.EqualTo("OnPause"));
        Assert.That(ends, Is.EqualTo(1));
    }

    [Test]
    public void AManagerThatFailsToEndKeepsNobodyInTheGame()
    {
        // The scene acquires nothing itself; the menu comes from this template and throws when it
        // is shut down. The game must quit all the same, with one fault recorded.
        Host.Resources.Register("Managers/Menu", () => new SceneObject("Menu") { new StubbornMenu() });
        MainScene("yard", _ => { });
        var start = Start("yard");
        Steps(2);
        var ends = 0;
        Host.QuitIsWanted += () => ends++;

        start.Exit();

        Assert.That((ends, TakeFaults().Count), Is.EqualTo((1, 1)));
    }

    [Test]
    public void OwnedObjectsEndWithTheirManagersScene()
    {
        // Bank goes on from yard to pier but not to hill, so a persisted object should outlive the
        // first change and end with the second.
        MainScene("yard", start => start.AcquireManager<Bank>());
        MainScene("pier", start => start.AcquireManager<Bank>());
        MainScene("hill", _ => { });
        Start("yard");
        Steps(2);
        var bank = Held<Bank>();
        var passing = bank.CreateManagedObject<Bank, Vault>("passing");
        var lasting = bank.CreateManagedObject<Bank, Vault>("lasting");
        bank.PersistManagedObject(lasting);
        // The first to go takes the next one along.
        var partner = bank.CreateManagedObject<Bank, Vault>("partner");
        // While passing shuts down it releases partner, so the list of owned objects changes
        // during the clearing. Both must still end exactly once.
        passing.Partner = partner;

        Held<SceneManager>().LoadScene("pier");
        Steps(8);
        Assert.That((passing.Ends, partner.Ends, lasting.Ends), Is.EqualTo((1, 1, 0)));
        Assert.That(bank.GetManagedObjects<Vault>(), Is.EqualTo(new[] { lasting }));

        Held<SceneManager>().LoadScene("hill");
        Steps(8);
        Assert.That(lasting.Ends, Is.EqualTo(1));
    }

    [Test]
    public void AForeignObjectIsDisposedOfAndThenRefused()
    {
        MainScene("yard", start => { start.AcquireManager<Bank>(); start.AcquireManager<OtherBank>(); });
        Start("yard");
        // OtherBank is a Bank, so the types fit and the compiler accepts the object. The two
        // managers are different owners, though, and that has to be noticed at run time.
        var vault = Held<OtherBank>().CreateManagedObject<Bank, Vault>("other");

        Assert.That(() => Held<Bank>().ReleaseManagedObject(vault), Throws.InvalidOperationException.With.Message.StartsWith("Object is not owned"));
        // The refusal comes as an exception, but the object has been shut down by then and does
        // not linger without an owner.
        Assert.That(vault.Ends, Is.EqualTo(1));
        Assert.That(() => Held<Bank>().PersistManagedObject(vault), Throws.InvalidOperationException);
        Assert.That(() => Held<Weather>(), Is.Null);
    }

    [Test]
    public void ATemplateGivesAManagerItsValues()
    {
        // Bank is asked for, but the template holds the derived OtherBank. The manager takes over
        // both its type and its value 7.
        Host.Resources.Register("Managers/Bank", () => new SceneObject("Bank template") { new OtherBank { interest = 7 } });
        MainScene("yard", start => start.AcquireManager<Bank>());
        Start("yard");

        Assert.That(Held<Bank>(), Is.TypeOf<OtherBank>().With.Property(nameof(Bank.Interest)).EqualTo(7));
        // Managers can no longer be acquired once the start is over.
        Assert.That(() => Current.AcquireManager<Weather>(), Throws.InvalidOperationException);
    }

    [Test]
    public void SecondsSince1970StopAtTheLargestNumber()
    {
        MainScene("yard", start => start.AcquireManager<Bank>());
        Start("yard");
        // Fractions are cut off, so 1.5 seconds give 1.
        Host.Clock.Wall = DateTime.UnixEpoch.AddSeconds(1.5);
        Assert.That(Held<Bank>().EpochSeconds, Is.EqualTo(1));
        // 2050 lies 2,524,608,000 seconds after 1970, more than the 2,147,483,647 an int can hold.
        // The value has to stop there instead of turning negative.
        Host.Clock.Wall = new DateTime(2050, 1, 1, 0, 0, 0, DateTimeKind.Utc);
        Assert.That(Held<Bank>().EpochSeconds, Is.EqualTo(int.MaxValue));
    }

    private class Bank : Talker
    {
        public int interest;

        /// <summary>
        /// The Property constraint of NUnit looks for a property, so the field alone would not do.
        /// </summary>
        public int Interest => interest;
        public int Coins { get; set; }
        public int Updates { get; private set; }

        protected override UpdateState OnUpdate()
        {
            Updates++;
            // Asks to go on being updated; a single registration then lasts for all the frames
            // counted.
            return UpdateState.Updating;
        }
    }

    private class OtherBank : Bank;

    private class StubbornMenu : DebugManager
    {
        protected override void OnShutdown() => throw new InvalidOperationException("not yet");
    }

    private class Weather : Talker;

    private class Harbour : Talker;

    private class Office : Talker
    {
        protected override void OnInitialise() => Initialiser!.AcquireManager<Bank>();
        protected override void OnRegister() => Initialiser!.AcquireManager<Weather>();
    }

    private class Chicken : Manager
    {
        protected override void OnInitialise() => Initialiser!.AcquireManager<Egg>();
    }

    private class Egg : Manager
    {
        protected override void OnInitialise() => Initialiser!.AcquireManager<Chicken>();
    }

    private class Vault(string name) : ManagedObject<Bank>
    {
        public Vault? Partner { get; set; }
        public int Ends { get; private set; }

        public override void OnShutdown()
        {
            // Counts an end only while the manager is still known, so it has to come before the
            // call of the base.
            if (Manager != null)
                Ends++;
            // Released through the manager and from inside this shutdown, to disturb a clearing
            // that is already under way.
            if (Partner is { } partner)
                Manager.Live?.ReleaseManagedObject(partner);
            base.OnShutdown();
        }

        public override string ToString() => name;
    }
}
