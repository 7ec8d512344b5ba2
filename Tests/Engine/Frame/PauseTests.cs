/*
 * Checks how the host tells parts about pauses and what its clocks show around a sleep. Watch puts
 * a hand-driven FakeClock behind Host.Clock and places a Listener that writes each pause call,
 * with the steady time at that moment, into the fixture's list. The tests then move the device's
 * clocks or call the host directly, step a frame and compare the list.
 */
namespace Tests.Engine.Frame;

public class PauseTests : HostTest
{
    private readonly FakeClock machine = new();
    private readonly List<(bool Paused, double Steady)> heard = [];

    [SetUp]
    public void Watch()
    {
        // NUnit by default runs a fixture's tests on one instance, so the list is emptied here.
        // The fake clock keeps its advances, which is why the tests compare with values read at
        // their start.
        heard.Clear();
        Host.Clock.Device = machine;
        // This frame takes in the new device's times before the listener exists, so the change of
        // clock cannot show up in heard.
        Host.Step(.02);
        Host.Scenes.Active.Place(new SceneObject("Guard") { new Listener { heard = heard } });
    }

    /// <summary>
    /// Steady and Wall jump by an hour in both cases, while Real either stands still or jumps
    /// along; the sleep must be noticed either way.
    /// </summary>
    [TestCase(0), TestCase(3600, Description = "Windows")]
    public void AfterASleepThePauseIsToldWithTheOldClocksAndItsEndWithTheNew(double realSeconds)
    {
        var (steady, time) = (Host.Clock.Steady, Host.Clock.Time);

        machine.Steady += 3600;
        machine.Real += realSeconds;
        machine.Wall = machine.Wall.AddHours(1);
        Host.Step(.02);

        Assert.That(heard, Is.EqualTo(new[] { (true, steady), (false, steady + 3600) }));
        Assert.That(Host.Clock.Time - time, Is.EqualTo(.02).Within(1e-9), "The frame after it has an ordinary length.");
    }

    [Test]
    public void TimeThatWasSkippedStaysSkipped()
    {
        var steady = Host.Clock.Steady;

        // The device's clocks do not move here. The hour therefore has to live on in the host's
        // own clock, on top of what the device says, and still be there after the next frame.
        Host.Sleep(3600);
        Host.Step(.02);

        Assert.That(heard, Is.EqualTo(new[] { (true, steady), (false, steady + 3600) }));
        Assert.That(Host.Clock.Steady, Is.EqualTo(steady + 3600));
        Assert.That(Host.Clock.Wall, Is.EqualTo(machine.Wall.AddHours(1)));
    }

    [Test]
    public void LongWorkIsNoSleep()
    {
        // Steady and Real gain nine seconds together and Wall stays put; such a long frame must
        // not be told as a pause.
        machine.Steady += 9;
        machine.Real += 9;
        Host.Step(.02);

        Assert.That(heard, Is.Empty);
    }

    [Test]
    public void RemindersShowInTheBackgroundOnlyAndThoseLeftGoWhenThePlayerIsBack()
    {
        var reminders = Host.Device.Notifications;
        reminders.AddChannel("base");
        reminders.Schedule(new(1, "base", "Storage full", "", machine.Wall.AddMinutes(5)));
        reminders.Schedule(new(2, "base", "Come back", "", machine.Wall.AddHours(5)));
        // After ten minutes only the first reminder is due. On return the second is dropped
        // although its time has not come, while the third stays because of Again.
        reminders.Schedule(new(3, "base", "New season", "", machine.Wall.AddHours(9)) { Again = true });

        Host.Pause(true);
        machine.Wall = machine.Wall.AddMinutes(10);
        Host.WaitInBackground();
        Assert.That(reminders.Shown.Select(one => one.Id), Is.EqualTo(new[] { 1 }));

        Host.Pause(false);
        Assert.That(reminders.Waiting.Select(one => one.Id), Is.EqualTo(new[] { 3 }));
    }

    private sealed class FakeClock : IDeviceClock
    {
        public double Real { get; set; } = 10;
        public double Steady { get; set; } = 5000;
        public DateTime Wall { get; set; } = new(2026, 5, 1, 8, 0, 0, DateTimeKind.Utc);
        public string Boot => "";
    }

    private sealed class Listener : Component
    {
        [NotStored] public List<(bool, double)> heard = [];

        /// <summary>
        /// Reading the clock inside the hook is what shows whether the call came before or after
        /// the clocks moved on.
        /// </summary>
        protected override void PauseHook(bool paused) => heard.Add((paused, Host.Clock.Steady));
    }
}
