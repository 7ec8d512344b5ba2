using Content;
using Content.Managers;

namespace Tests.Samples.Managers;

public class ManagersSceneTests : HostTest
{
    [Test]
    public void TheNextShiftTakesOverTheTideGaugeAndSendsTheIceCreamStandHome()
    {
        SceneBook.Register();
        SampleBook.Register(static _ => { });
        Host.Scenes.Load("managers");
        Steps(1);
        Assert.That(Host.Scenes.Find<HarbourSplash>() != null, "The splash is there from the first frame.");
        Steps(90);
        Assert.That(Host.Scenes.Find<HarbourSplash>() == null, "It leaves when all has loaded.");
        var gauge = Host.Scenes.Find<TideGauge>()!;
        var waves = gauge.Waves;

        Tap(InputKey.L);
        Steps(30);
        Assert.That(Host.Scenes.Find<HarbourKeys>()!.notice.Active, "No such island: a notice says so.");
        Assert.That(DutyOf("Ice cream stand"), Is.EqualTo(Duty.Active));

        Tap(InputKey.N);
        Steps(60);
        Assert.That(Host.Scenes.Find<TideGauge>(), Is.SameAs(gauge));
        Assert.That(gauge.Waves - waves, Is.EqualTo(7 * 90 / 30).Within(1));
        Assert.That(DutyOf("Tide gauge"), Is.EqualTo(Duty.TakenOver));
        Assert.That(DutyOf("Ice cream stand"), Is.EqualTo(Duty.ShutDown));
        Assert.That(DutyOf("Lighthouse"), Is.EqualTo(Duty.Active));

        var ends = 0;
        Host.QuitIsWanted += () => ends++;
        Tap(InputKey.Q);
        Steps(2);
        Assert.That(ends, Is.EqualTo(1));
    }

    private static void Tap(InputKey key)
    {
        Host.Input.Key(key, true);
        Host.Input.Key(key, false);
    }

    private static Duty DutyOf(string name) => Host.Scenes.Find<Roster>()!.Entries.Single(entry => entry.Name == name).Duty;
}
