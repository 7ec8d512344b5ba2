/*
 * Checks which addresses may be opened and what becomes of reminders between leaving and
 * returning.
 */
namespace Tests.Engine.Device;

public class LinkTests : HostTest
{
    [TestCase("https://example.org/a?b=c%20d", true)]
    [TestCase("mailto:help@example.org?subject=Hi", true)]
    [TestCase("file:///etc/passwd", false)]
    [TestCase("javascript:alert(1)", false)]
    [TestCase("/bin/sh", false)]
    [TestCase("--help", false)]
    [TestCase("", false)]
    public void OnlyWebAndMailAddressesOpen(string address, bool opens)
    {
        var opened = new List<Uri>();
        // Replaces the real opening with a list, so a refused address can be seen never to have
        // reached the opener.
        Host.Device.Links.Opener = opened.Add;

        Assert.That(Host.Device.Links.Open(address), Is.EqualTo(opens));
        Assert.That(opened, Has.Count.EqualTo(opens ? 1 : 0));
    }

    [Test]
    public void RemindersAreShownWhenDueAndClearedByReturning()
    {
        var notifications = Host.Device.Notifications;
        notifications.AddChannel("base");
        var now = Host.Clock.Wall;
        notifications.Schedule(new LocalNotification(1, "base", "Full", "", now.AddHours(1)));
        notifications.Schedule(new LocalNotification(2, "base", "Later", "", now.AddHours(5)));
        notifications.Schedule(new LocalNotification(3, "base", "Marked", "", now.AddHours(6)) { Again = true });

        notifications.Schedule(new LocalNotification(4, "base", "Fell due in play", "", now));

        // The order matters: Leave starts the absence, ShowDue shows what fell due by then, and
        // Return clears the rest. Reminder 1 is shown, 2 is dropped and 3 stays because of Again.
        // Reminder 4 was due at the moment of leaving and is neither shown nor kept.
        notifications.Leave(now);
        notifications.ShowDue(now.AddHours(2));
        notifications.Return();

        Assert.That(notifications.Shown.Select(one => one.Id), Is.EqualTo(new[] { 1 }));
        Assert.That(notifications.Waiting.Select(one => one.Id), Is.EqualTo(new[] { 3 }));
    }
}
