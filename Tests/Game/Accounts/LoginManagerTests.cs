/*
 * Tests a login manager whose service is played by the test: Backend passes on readiness, errors
 * and times on demand and only counts the log-ins it is asked for. Open registers a small message
 * panel with one button, lets the initialiser acquire the Backend and keeps the panel's message
 * for the tests to look at and press. The tests cover ready actions, messages, the clock, the
 * subsystems that depend on it and the calendar. Events are written to one shared list, whose
 * order is part of what is checked.
 */
using Halvik;
using Template;

namespace Tests.Game.Accounts;

public class LoginManagerTests : HostTest
{
    /// <summary>
    /// Static because the nested subsystems write to it as well. It outlives a single test, so Open
    /// clears it first.
    /// </summary>
    private static readonly List<string> heard = [];
    private Backend backend = null!;
    private LoginUi.NetworkMessage message = null!;

    [SetUp]
    public void Open()
    {
        heard.Clear();
        // The resource must be registered before the initialiser is placed, since that acquires
        // the Backend. The message box starts inactive, so message.Active tells whether something
        // has been shown.
        Host.Resources.Register("Managers/Backend", () =>
        {
            var box = new SceneObject("Message", active: false) { new SceneObject("Button") { new PressButton().As(out var button) } };
            return new SceneObject("Backend")
            {
                new Backend { loginUi = new SceneObject("Panel") { box, new LoginUi { networkMessage = new() { gameObject = box, button = button } }.As(out var ui) }.Get<LoginUi>() },
            };
        });
        Host.Scenes.Active.Place(new SceneObject("Initialiser") { new BackendInitialiser() });
        Steps(3);
        backend = Host.Scenes.Find<Backend>()!;
        message = backend.Ui!.networkMessage!;
    }

    /// <summary>
    /// The frames after the click give the panel time to close and to bring up a message that was
    /// waiting.
    /// </summary>
    private void Press()
    {
        message.button!.Click();
        Steps(20);
    }

    [Test]
    public void ReadyActionsRunOnceAlsoBesideOneThatFails()
    {
        backend.RegisterReadyAction(() => throw new InvalidOperationException("One of them has trouble."));
        backend.RegisterReadyAction(() => heard.Add("early"));
        backend.RegisterReadyAction(null);
        backend.ConnectionStateHasChanged += connected => heard.Add($"{connected}");
        // The action that throws does not stop "early", and the null adds nothing. "late" comes
        // after this call and waits for the next one, in which "early" does not run again. The
        // single fault shows that the failing action isn't repeated either.
        backend.SayReady();
        backend.RegisterReadyAction(() => heard.Add("late"));
        backend.SayReady();

        Assert.That(heard, Is.EqualTo(new[] { "early", "True", "late", "True" }));
        Assert.That(TakeFaults(), Has.Count.EqualTo(1));
    }

    [Test]
    public void AFailedLogInIsTriedAgainOnlyWhenThePlayerPressesTheButton()
    {
        // This makes the first log-in. Two errors follow, but the count stays at 1 until the
        // press, and that one press closes the message and makes it 2.
        backend.Login("phone");
        backend.SayError("one");
        backend.SayError("two");
        Steps(20);
        Assert.That((message.Active, backend.LogIns), Is.EqualTo((true, 1)));
        Press();
        Assert.That((message.Active, backend.LogIns), Is.EqualTo((false, 2)));

        // Somebody else's message stands in the way: it is read first.
        backend.Ui!.ShowNetworkMessage("other", "OK", () => heard.Add("other"));
        // The first press answers the other message, so heard has one entry and the log-ins stay
        // at 2. Only then is the message for this error up, and the second press makes them 3.
        backend.SayError("three");
        Steps(20);
        Press();
        Assert.That((heard.Count, message.Active, backend.LogIns), Is.EqualTo((1, true, 2)));
        Press();
        Assert.That(backend.LogIns, Is.EqualTo(3));
    }

    /// <summary>
    /// Only the https address gives a button; with http or no address the message stands without
    /// one. The message stays up after a press, and although the update is demanded twice, three
    /// presses open three pages.
    /// </summary>
    [TestCase("https://store.example/game", true)]
    [TestCase("http://store.example/game", false)]
    [TestCase("", false)]
    public void ARequiredUpdateHoldsThePlayerAndOpensOnePageForEachPress(string page, bool opens)
    {
        Host.Resources.Register(RuntimeConfiguration.ResourcePath, () => DataAsset.Make<RuntimeConfiguration>(one => one.androidStoreUrl = page));
        var opened = 0;
        Host.Device.Links.Opener = _ => opened++;
        backend.ForceUpdate();
        backend.ForceUpdate();
        Steps(20);
        Assert.That((message.Active, message.button!.Object.Active, backend.UpdateRequired), Is.EqualTo((true, opens, true)));
        for (var i = 0; opens && i < 3; i++)
            Press();
        Assert.That((message.Active, opened), Is.EqualTo((true, opens ? 3 : 0)));
    }

    // ---- The service's clock ----

    /// <summary>One sample a second after another; differs by so much from what was expected, and moves the clock by that.</summary>
    [TestCase(1, 1, .5)]
    [TestCase(2, 1, 1.0)]
    [TestCase(2.01, 1, 2.01)]
    [TestCase(1, 3, .25)]
    [TestCase(-2, 1, -1.0)]
    [TestCase(double.NaN, 1, 0)]
    [TestCase(double.PositiveInfinity, 1, 0)]
    [TestCase(-5000, 1, 0)]
    public void TheClockFollowsTheServiceWithoutJumping(double difference, int samples, double moves)
    {
        // Without a sample the clock stands at 0 and does not count as synchronised.
        Assert.That((backend.ClientSynchronised, backend.ServerEpochSeconds), Is.EqualTo((false, 0)));
        for (var i = 0; i < samples; i++)
            backend.SayTime(1000);
        // No frame passes between the samples, so only the last one can move the clock. A
        // difference of 1 moves it by .5 after one sample and by .25 after three. Up to 2 seconds
        // are averaged in this way, while 2.01 is taken over whole. NaN, infinity and a time that
        // would fall below zero leave the clock alone.
        var before = backend.ServerEpochSeconds;
        backend.SayTime(before + difference);
        Assert.That(backend.ServerEpochSeconds - before, Is.EqualTo(moves).Within(1e-6));
    }

    [Test]
    public void AnAnswerThatIsOverdueIsToldInEachFrameAndItsEndOnce()
    {
        var system = backend.Make();
        // A transmission may begin before the subsystem is initialised. Nothing is heard in these
        // frames, as the service hasn't told its time yet.
        var early = system.Begin();
        system.Initialise();
        Steps(2);
        Assert.That((heard.Count, system.TransmissionBlocked), Is.EqualTo((0, false)));
        early.Dispose();
        Assert.That(early.Dispose, Throws.InvalidOperationException.With.Message.EqualTo("Already disposed"));

        backend.SayTime(1000);
        backend.ConnectionStateHasChanged += connected => heard.Add($"{connected}");
        var open = system.Begin();
        // A single frame of 30 seconds. It brings the synchronisation and an update, but no word
        // yet about the connection.
        Steps(1, 30);
        Assert.That(heard, Is.EqualTo(new[] { "synchronised", "update" }));
        heard.Clear();
        // Each of these two frames reports False while the answer is still missing. After the
        // disposal the next three frames bring True just once.
        Steps(2, .5);
        open.Dispose();
        Steps(3);
        Assert.That(heard.Where(one => one != "update"), Is.EqualTo(new[] { "False", "False", "True" }));
    }

    [Test]
    public void SubsystemsMayComeAndGoWithinACall()
    {
        var (first, last) = (backend.Make(), backend.Make());
        first.Initialise();
        last.Initialise();
        // Runs in the middle of the frame's round through the subsystems: one leaves and another
        // joins while the manager is still busy with them.
        first.Updated = () =>
        {
            first.Dispose();
            backend.Make().Initialise();
        };
        // This already synchronises both subsystems, so the list is cleared to keep only what the
        // next frame adds.
        backend.SayTime(1000);
        heard.Clear();
        Steps(1);
        // The newcomer is synchronised in the frame in which it joins, and one more update follows
        // that of the first. In the next frame two subsystems are left, which gives two updates.
        Assert.That(heard, Is.EqualTo(new[] { "update", "synchronised", "update" }));
        heard.Clear();
        Steps(1);
        Assert.That(heard, Is.EqualTo(new[] { "update", "update" }));
    }

    /// <summary>Seconds since 1970; day, week, month and year that begin at 9:00 UTC.</summary>
    [TestCase(32400, 0, 0, 0, 0)]
    [TestCase(118799, 0, 0, 0, 0)]
    [TestCase(118800, 1, 0, 0, 0)]
    [TestCase(378000 + 604800, 11, 1, 0, 0)]
    [TestCase(1704099600, 19723, 2817, 648, 54)]
    [TestCase(1704099599, 19722, 2816, 647, 53)]
    public void TheStandardCalendarBeginsAtNine(double time, int day, int week, int month, int year)
    {
        // 118800 is 32400 plus one day of 86400 seconds, so the second before it is still day 0.
        // 378000 is four days later than 32400, the first Monday at nine; the days before it count
        // as week 0, too. The last two cases lie one second apart, where a day, week, month and
        // year all begin together.
        Assert.That((LoginManager.StandardDay(time), LoginManager.StandardWeek(time), LoginManager.StandardMonth(time), LoginManager.StandardYear(time)), Is.EqualTo((day, week, month, year)));
        // From a number to its first second and back again: the beginning must belong to its own
        // period and not to the one before.
        Assert.That((LoginManager.StandardDay(LoginManager.StandardDayEpochSeconds(day)), LoginManager.StandardWeek(LoginManager.StandardWeekEpochSeconds(week))), Is.EqualTo((day, week)));
        Assert.That((LoginManager.StandardMonth(LoginManager.StandardMonthEpochSeconds(month)), LoginManager.StandardYear(LoginManager.StandardYearEpochSeconds(year))), Is.EqualTo((month, year)));
    }

    /// <summary>
    /// The class behind it is private to Backend, so the tests hold their subsystems through this
    /// interface.
    /// </summary>
    private interface ISystem : IDisposable
    {
        bool TransmissionBlocked { get; }
        Action? Updated { get; set; }
        void Initialise();
        IDisposable Begin();
    }

    private sealed class BackendInitialiser : SceneInitialiser
    {
        public override SaveGameManager? SaveGameManager => null;

        protected override void OnInitialise()
        {
            base.OnInitialise();
            AcquireManager<Backend>();
        }
    }

    /// <summary>A backend whose service is the test.</summary>
    private sealed class Backend : UnusedLoginManager
    {
        public int LogIns { get; private set; }

        public void SayReady() => OnReady();
        public void SayError(string error) => OnError(error);
        public void SayTime(double seconds) => UpdateServerEpochSeconds(seconds);

        /// <summary>
        /// Only counts and never answers, so a log-in stays open until the test reports readiness
        /// or an error.
        /// </summary>
        protected override void Login() => LogIns++;

        public ISystem Make() => new System(this);

        private sealed class System(LoginManager manager) : SynchronisedSubsystem(manager), ISystem
        {
            public Action? Updated { get; set; }

            public IDisposable Begin() => StartTransmission();
            public override void OnSynchronised() => heard.Add("synchronised");

            public override void OnUpdate()
            {
                // Noted before the action runs, so whatever the action causes stands after this
                // entry in the list.
                heard.Add("update");
                Updated?.Invoke();
            }

            /// <summary>
            /// No test expects this entry; an unexpected pause would show up in the comparisons of
            /// the whole list.
            /// </summary>
            public override void OnPause(bool paused) => heard.Add($"paused {paused}");
        }
    }
}
