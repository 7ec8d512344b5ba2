/*
 * Takes the watched game through a complete start before each test, then reads the results from
 * its manager and from the simulated device. Time is moved by hand, through steps, Sleep or writes
 * to the wall and steady clocks, so that hours pass at once. One test ends the host and begins
 * another on the same data folder, to see which reminders survive.
 */
using Halvik;
using Template;

namespace Tests.Game.Start;

/// <summary>What lies over the started game: messages, news, waits, reminders and timers.</summary>
public class MessageTests : StartTest
{
    [SetUp]
    public void StartTheGame()
    {
        Begin();
        Open();
        Assert.That(HasStarted());
    }

    [Test]
    public void NewsAreShownOnceAndNeverOfTheVersionInstalledFirst()
    {
        Assert.That(Manager.ChangelogAvailable, Is.False, "To a new player nothing is news.");
        // Putting an earlier version here is what makes news available to a player who had none.
        Manager.ChangelogVersionNumber = new VersionNumber("0.9");
        Assert.That(Manager.ChangelogAvailable);
        var closed = 0;
        Manager.ShowChangelog(() => closed++);
        Assert.That(closed, Is.Zero);
        // Hiding the message closes it. Only then does the first callback run, and the news counts
        // as seen, so the next ShowChangelog has nothing to show and calls back at once.
        Manager.DebugHideTestMessage = true;
        Assert.That((closed, Manager.ChangelogAvailable), Is.EqualTo((1, false)));
        Manager.ShowChangelog(() => closed++);
        Assert.That(closed, Is.EqualTo(2), "Without news it goes on at once.");
    }

    [Test]
    public void EscapeClosesTheNews()
    {
        Manager.ChangelogVersionNumber = new VersionNumber("0.9");
        var closed = 0;
        Manager.ShowChangelog(() => closed++);
        Steps(30);
        Finger.Escape(2, 2);
        Assert.That(closed, Is.EqualTo(1));
    }

    [Test]
    public void TheScreenStaysCoveredUntilTheLastHasDone()
    {
        var (solid, light) = (Manager.SetBusy(solid: true), Manager.SetBusy());
        Steps(1);
        Assert.That(IsCovered());
        solid.Dispose();
        // Disposing a handle again must not count. If it did, this call would give up the hold of
        // the other handle and uncover the screen too early.
        solid.Dispose();
        Steps(1);
        Assert.That((IsCovered(), Manager.Busy), Is.EqualTo((true, true)));
        light.Dispose();
        Steps(1);
        Assert.That((IsCovered(), Manager.Busy), Is.EqualTo((false, false)));

        static bool IsCovered() => ObjectNamed("Busy").ActiveInHierarchy;
    }

    [Test]
    public void RemindersOfTheFirstDaysAreScheduledOnceAndTheLastOneAtEachReturn()
    {
        var waiting = Host.Device.Notifications.Waiting;
        Assert.That(waiting.Select(one => Math.Round((one.Time - Host.Clock.Wall).TotalHours)).Order(), Is.EqualTo(new[] { 24, 48, 72, 96 }));
        Assert.That(waiting.Select(one => one.Title), Has.None.StartsWith("loc_").And.None.StartsWith("Missing"));
        // Two hours pass, so the first three reminders come nearer, 24 hours becoming 22, while
        // the last is scheduled anew at the full 96. The query reads the same collection again,
        // which shows the change.
        Host.Sleep(7200);
        Assert.That(waiting.Select(one => Math.Round((one.Time - Host.Clock.Wall).TotalHours)).Order(), Is.EqualTo(new[] { 22, 46, 70, 96 }));
        Assert.That(BaseTemplateGameManager.GetNotificationId("reminder", 3), Is.EqualTo(waiting.MaxBy(one => one.Time)!.Id));
    }

    [Test]
    public void TheOnesThatStillLieAheadOutliveTheProgram()
    {
        // Taken while the old host still runs, and set on the new one before the game starts.
        // After 30 hours the reminder at 24 has passed, those at 48 and 72 are 18 and 42 hours
        // away, and the last is set to 96 again.
        var later = Host.Clock.Wall.AddHours(30);
        Host.End();
        Host.Begin(new HostOptions { DataFolder = DataFolder });
        Host.Clock.Wall = later;
        StartTheGame();
        Assert.That(Host.Device.Notifications.Waiting.Select(one => Math.Round((one.Time - Host.Clock.Wall).TotalHours)).Order(), Is.EqualTo(new[] { 18, 42, 96 }));
    }

    [Test]
    public void ATimerGoesOnWhenTheDeviceWasRestarted()
    {
        Manager.StartTimer("Crate");
        Host.Clock.Steady += 40;
        Assert.That(Manager.GetRemainingTime("Crate", 100), Is.EqualTo(60).Within(1e-6));
        // A steady clock falls back to zero when the device restarts, so the wall clock has to
        // tell the time passed: 100 less 70 leaves 30. The 40 steady seconds from before are not
        // added to it.
        Host.Clock.Steady = 0;
        Host.Clock.Wall += TimeSpan.FromSeconds(70);
        Assert.That(Manager.GetRemainingTime("Crate", 100), Is.EqualTo(30).Within(1e-3));
        // A running timer is not started over; it has to be cleared first.
        Assert.That(() => Manager.StartTimer("Crate"), Throws.InvalidOperationException.With.Message.EqualTo("Timer Crate already exists"));
        Manager.ClearTimer("Crate");
        Assert.That(Manager.HasTimer("Crate"), Is.False);
    }

    [Test]
    public void LinksThatLeadIntoTheGameReachAlsoThoseWhoListenLate()
    {
        var heard = new List<string>();
        var start = Manager.TemplateInitialiser;
        // This link comes before anyone listens and is kept until the action is registered. Its
        // scheme fits despite the capitals, while the web link and the plain text are dropped.
        // "gift" is the host of the link, so AbsolutePath holds only "/1".
        Host.Device.OpenWith("BOOTCAMPBAY://gift/1");
        Host.Device.OpenWith("https://bootcampbay.example/gift");
        Host.Device.OpenWith("not an address");
        start.RegisterDeepLinkAction((link, first) => heard.Add($"{link.AbsolutePath} {first}"));
        Host.Device.OpenWith("bootcampbay://gift/2");
        Assert.That(heard, Is.EqualTo(new[] { "/1 True", "/2 True" }));
    }
}
