/*
 * Checks how sessions, play time and milestones are counted and told to Firebase. Begin starts a
 * game, Play and Host.Sleep let time pass in it or away from it, and KillAndBegin goes on from the
 * last save. Saves come about once a minute, and the expected durations after a kill rest on that.
 */
using Template;

namespace Tests.Game.Reports;

public class SessionTests : ReportTest
{
    [Test]
    public void TheFirstLaunchIsToldOnceAndBeforeTheFirstSession()
    {
        Begin();
        // The launch still carries a count of 0, because it has to be told before the first
        // session is counted.
        Assert.That(Received[0], Does.StartWith("First_Launch Platform: ").And.EndsWith("Session_Count: 0"));
        Assert.That(Received[1], Is.EqualTo("Design Value: 0, x_0: Session, x_1: 1"));
        Assert.That(Analytics.FirstSession);

        Play(70);
        KillAndBegin(86400 * 3);
        Assert.That(Received.Any(text => text.StartsWith("First_Launch", StringComparison.Ordinal)), Is.False);
        Assert.That((Analytics.SessionCount, Analytics.DaysSinceFirstLaunch), Is.EqualTo((2, 3)));
    }

    [Test]
    public void AGameThatBeginsLateInTheProcessCountsOnce()
    {
        // An hour of running before the game begins must not pass for an absence, which would
        // count a second session.
        Host.Step(3600);
        Begin();
        Assert.That(Analytics.SessionCount, Is.EqualTo(1));
    }

    [TestCase(59, 1), TestCase(61, 2)]
    public void WhoIsAwayForMoreThanAMinuteBeginsTheNextSession(double away, int session)
    {
        Begin();
        var ended = 0;
        Analytics.sessionEndedEvent += () => ended++;
        // The limit lies between 59 and 61 seconds. The next session's event carries the time away
        // as its value, and the old session is ended once.
        var heard = Hear(() => Host.Sleep(away));

        Assert.That((Analytics.SessionCount, ended), Is.EqualTo((session, session - 1)));
        Assert.That(heard.Contains($"Design Value: {away}, x_0: Session, x_1: 2"), Is.EqualTo(session == 2));
    }

    /// <summary>Within one stretch of play, over pauses, and when the game is killed before and after it. A killed game loses what came after its last save.</summary>
    [TestCase("400", 400), TestCase("250, pause, 70, pause, 900", 1220), TestCase("290, kill, 200, kill, 400", 820)]
    public void FiveMinutesOfPlayAreToldOnce(string day, double played)
    {
        var told = 0;
        Begin();
        Listen();
        // A kill throws away the play since the last full minute: of 290 seconds 240 remain, of
        // 200 there are 180, and with the last 400 that makes 820. Pauses add nothing, so 250 + 70
        // + 900 stays 1220.
        foreach (var step in day.Split(", "))
        {
            if (step == "pause")
                Host.Sleep(5);
            else if (step == "kill")
                KillAndBegin();
            else
                Play(int.Parse(step));
            // The game after a kill reports to a new Firebase, so the counter has to be attached
            // again.
            if (step == "kill")
                Listen();
        }
        Host.Pause(true);

        Assert.That(told, Is.EqualTo(1));
        Assert.That((Analytics.TotalPlayDuration, Analytics.TotalOnlineSeconds), Is.EqualTo((played, played)).Within(2));

        void Listen() => Firebase.HasReceived += one => told += one.Name == "TotalPlayTime" ? 1 : 0;
    }

    [Test]
    public void AKilledGameWasPlayedUntilItsLastSave()
    {
        Begin();
        Play(130);
        KillAndBegin(1000);

        // The absence runs from the save at about 120 seconds, not from the kill at 130, so it
        // comes to some 1010 seconds instead of 1000.
        Assert.That(Received[0], Does.Match("^Design Value: 10[0-6][0-9].*, x_0: Session, x_1: 2$"));
        Assert.That(Analytics.SessionTotalDuration, Is.EqualTo(120).Within(2), "Two saves have come by.");
    }

    [TestCase(100, "avgsession_300"), TestCase(45, "avgsession_180"), TestCase(.05, null)]
    public void TheTenthSessionTellsHowLongSomebodyUsuallyPlays(double shortest, string? told)
    {
        Begin();
        var heard = Hear(() =>
        {
            // Lengths rise evenly, so the first ten average 5.5 times the shortest: 550 seconds
            // for 100 and 247.5 for 45. The sessions after the tenth must not tell it again.
            for (var session = 1; session <= 12; session++)
                Analytics.LogMonetisationSession(session, shortest * session);
        });
        Assert.That(heard.Where(text => text.StartsWith("avgsession", StringComparison.Ordinal)), Is.EqualTo(told is null ? Array.Empty<string>() : [told + " "]));
    }

    [Test]
    public void MilestonesComeAtTheirCounts()
    {
        Begin();
        var heard = Hear(() =>
        {
            // Six rounds pass the counts 1, 2 and 5 for achievements but 1 and 5 for levels, which
            // have no milestone at 2.
            for (var i = 0; i < 6; i++)
            {
                Analytics.LogAchievementClaimed();
                Analytics.LogLevelComplete("beach");
            }
        });
        Assert.That(heard.Where(text => !text.StartsWith("Monetisation", StringComparison.Ordinal)), Is.EqualTo(new[]
        {
            "achievement_x1 ", "level_beach_x1 ", "achievement_x2 ", "achievement_x5 ", "level_beach_x5 ",
        }));
    }

    [Test]
    public void UpgradesTellTheTimeBetweenThem()
    {
        Begin();
        Play(100);
        Analytics.LogUpgradeInterval(TemplateAnalyticsManager.UpgradeType.Epic, BaseTemplateGameManager.CurrencyType.Hard);
        Play(50);
        // The value is 50, the time since the previous upgrade, and not the 150 seconds since the
        // start.
        var heard = Hear(() => Analytics.LogUpgradeInterval(TemplateAnalyticsManager.UpgradeType.Epic, BaseTemplateGameManager.CurrencyType.Hard));
        Assert.That(heard, Is.EqualTo(new[] { "Design Value: 50, x_0: UpgradeInterval, x_1: Hard" }));
    }

    private static void Play(int seconds) => Steps(seconds * 2, .5);
}
