/*
 * Checks that a building site's meter reports the end of its work once, even when the remaining
 * time is cut to nothing.
 */
using Content;

namespace Tests;

public class SiteMeterTests : HostTest
{
    [Test]
    public void WorkThatIsHurriedToItsEndIsDoneOnce()
    {
        var site = SiteMeter.Build(At.Ground(0, 0));
        Host.Scenes.Active.Place(site);
        var meter = site.Get<SiteMeter>()!;
        var done = 0;
        meter.WorkIsDone += () => done++;
        Steps(30);
        Assert.That(done, Is.Zero);

        // The 30 steps that follow would expose an event raised again on each step.
        meter.SecondsLeft = 0;
        Steps(30);

        Assert.That((done, meter.time!.text, meter.bar!.progress), Is.EqualTo((1, "0:00", 1f)));
    }
}
