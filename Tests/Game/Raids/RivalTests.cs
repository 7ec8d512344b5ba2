/*
 * Tests PVPManager by its clock, its saved state and its chances, with no popups or scenes of
 * battle. Begin starts the game, sets up a manager and calls Update once, which fills the list of
 * rivals. From then on the tests move time with PlayFor and call Update where a change has to be
 * worked out. Two tests end the game and start it again, and must call SetUpRaids anew before they
 * read what was saved.
 */
using Game;
using Tests.Game.Economy;

namespace Tests.Game.Raids;

/// <summary>Rivals and results on the game's own tables, without a world.</summary>
public class RivalTests : EconomyTest
{
    /// <summary>
    /// In seconds: 24 hours and 4 hours.
    /// </summary>
    private const int Day = 86400, ShieldSeconds = 14400;

    private PVPManager Raids => Base.PVPManager!;

    [SetUp]
    public void Begin()
    {
        StartGame();
        SetUpRaids();
        Raids.Update();
    }

    /// <summary>
    /// Makes a new manager and binds it to the running game. After a restart it has to be called
    /// again before Raids is used.
    /// </summary>
    private void SetUpRaids()
    {
        Base.PVPManager = new PVPManager();
        Raids.Setup(Base);
    }

    /// <summary>
    /// The place is returned with the rival because it still finds him after a restart, when the
    /// object itself is a different one.
    /// </summary>
    private (int Place, PVPManager.PVPPlayer Rival) First()
    {
        var (place, rival) = Raids.Players.First();
        return (place, rival);
    }

    [Test]
    public void TwelveRivalsComeWithEachDay()
    {
        // The listener calls Update from within the event. A total of 1 shows that this neither
        // loops nor reports the same change twice.
        var calls = 0;
        // The map answers each change by looking once more.
        Raids.OnStatusChanged += () =>
        {
            calls++;
            Raids.Update();
        };
        var yesterday = Raids.Players.Values.ToArray();
        Assert.That(yesterday, Has.Length.EqualTo(12));
        PlayFor(60);
        Raids.Update();
        // A minute later the very same rivals must still be there.
        Assert.That(Raids.Players.Values, Is.EqualTo(yesterday));
        PlayFor(Day);
        Raids.Update();
        // After a day there are again twelve and none of them is from yesterday, all told by a
        // single event.
        Assert.That((Raids.Players.Count, Raids.Players.Values.Intersect(yesterday).Count(), calls), Is.EqualTo((12, 0, 1)));
    }

    [Test]
    public void WhoWasBeatenGrowsBackBehindHisShield()
    {
        var (_, rival) = First();
        Raids.PVPPlayerDefeated(rival);
        // Set after the defeat, to make the growth predictable: from 0 to 9 over the length of the
        // shield.
        rival.targetPower = 9;
        Raids.Update();
        Assert.That((rival.power, Raids.GetCanAttackPlayer(rival)), Is.EqualTo((0, false)));
        PlayFor(ShieldSeconds / 2);
        Raids.Update();
        // Half of the shield gives half of 9, which is 4.5 and becomes 4.
        Assert.That(rival.power, Is.EqualTo(4), "Halves are rounded to even numbers.");
        // One second past the end, so the shield is surely over: full power, no shield time, open
        // to attack.
        PlayFor(ShieldSeconds / 2 + 1);
        Raids.Update();
        Assert.That((rival.power, rival.shieldTime, Raids.GetCanAttackPlayer(rival)), Is.EqualTo((9, 0d, true)));
    }

    [Test]
    public void ARestartOfTheMachineBeginsTheShieldAnew()
    {
        // Lets the clock run well ahead before the defeat, so that it reads less after the
        // restart, when it begins at 30.
        PlayFor(5000);
        var (place, rival) = First();
        Raids.PVPPlayerDefeated(rival);
        CloseFor(60, boot: "another", steady: 30);
        SetUpRaids();
        Raids.Update();
        // The old object belongs to the manager before the restart, so the rival is fetched again
        // by his place.
        rival = Raids.Players[place];
        // The full 14400 seconds remain. The 60 seconds for which the game was closed are not
        // taken off.
        Assert.That((rival.power, Raids.GetCanAttackPlayer(rival), Raids.TimeRemainingShielding(rival)), Is.EqualTo((0, false, ShieldSeconds)));
        PlayFor(100);
        Assert.That(Raids.TimeRemainingShielding(rival), Is.EqualTo(ShieldSeconds - 100).Within(1));
        PlayFor(ShieldSeconds);
        Assert.That(Raids.GetCanAttackPlayer(rival), Is.True);
    }

    [Test]
    public void NoTwoRivalsShareAName()
    {
        var names = Base.MetaDataStorage.GetDataStorage<MetaDataStorageIdleRaidPlayerNames>();
        // Fills the list up to its last place, where a repeated name would be most likely to show.
        while (Raids.Players.Count < PVPManager.Places)
            Raids.AddPlayer(names);
        Assert.That(Raids.Players.Values.Select(rival => rival.playerTag), Is.Unique);
    }

    [Test]
    public void WithAllPlacesTakenARaiderDrivesOutAShieldedRival()
    {
        var names = Base.MetaDataStorage.GetDataStorage<MetaDataStorageIdleRaidPlayerNames>();
        while (Raids.Players.Count < PVPManager.Places)
            Raids.AddPlayer(names);
        var (place, hidden) = First();
        Raids.PVPPlayerDefeated(hidden);
        // AddPlayer runs before Players[place] is read, so the comparison sees the new owner of
        // the place. He must be the returned raider and not the shielded rival.
        Assert.That(Raids.AddPlayer(names), Is.SameAs(Raids.Players[place]).And.Not.SameAs(hidden));
    }

    [TestCase(true)]
    [TestCase(false)]
    public void AResultThatNobodyCollectedIsSettledOnceByTheNextStart(bool won)
    {
        var (place, rival) = First();
        (Base.enemyPlayerThisBattle, Raids.PlayerPower, Base.DebugMoney) = (rival, 8, 50_000);
        var (coins, trophies) = (Base.Currency, Raids.PlayerTrophies);
        // Ends the battle with 8 or 0 survivors of 8 but collects nothing. The save that follows
        // carries the open result over the restart.
        Raids.EndBattle(8, won ? 8 : 0);
        Base.SaveGameManager.Save();
        KillAndStart();
        SetUpRaids();
        Raids.SettleOldResult();
        // The second call must change nothing, or coins and trophies would be counted twice.
        Raids.SettleOldResult();
        var expected = won ? (coins + rival.currencyWin, trophies + rival.trophyWin) : (coins - rival.currencyLoss, trophies - rival.trophyLoss);
        Assert.That((Base.Currency, Raids.PlayerTrophies), Is.EqualTo(expected));
        Assert.That((Raids.PlayerPower, Raids.GetCanAttackPlayer(Raids.Players[place])), Is.EqualTo((won ? 8 : 0, !won)));
    }

    /// <summary>
    /// The argument is a time in seconds. Without any raid nine days are not enough. After a first
    /// raid the limit lies at a day, and after one since the last attack at 14400, which itself is
    /// still too early. Without soldiers there is no attack at all.
    /// </summary>
    [Test]
    public void WhoNeverRaidedIsLeftAlone()
    {
        Raids.PlayerPower = 3;
        Assert.That(Raids.CheckPlayerCanBeAttacked(Day * 9), Is.False);
        Raids.hasPlayerStartedRaid = true;
        Assert.That((Raids.CheckPlayerCanBeAttacked(Day - 1), Raids.CheckPlayerCanBeAttacked(Day + 1)), Is.EqualTo((false, true)));
        Raids.hasPlayerStartedRaidSinceLastAttacked = true;
        Assert.That((Raids.CheckPlayerCanBeAttacked(14400), Raids.CheckPlayerCanBeAttacked(14401)), Is.EqualTo((false, true)));
        Raids.PlayerPower = 0;
        Assert.That(Raids.CheckPlayerCanBeAttacked(Day * 9), Is.False);
    }

    /// <summary>Nobody may be lured into a raid by a chance that he does not have.</summary>
    [Test]
    public void TheShownChanceIsNeverAboveTheRealOne()
    {
        const int most = 60;
        // real[own, rivals] is the chance to win from that point on. Row 0 keeps its zeros, since
        // without soldiers nothing is won, and column 0 is 1 because no rival is left.
        var real = new double[most + 1, most + 1];
        var shown = new Template.UiDataPanelIdleMainMenu.BattleMenu();
        var promised = new List<string>();
        for (var own = 1; own <= most; own++)
        {
            real[own, 0] = 1;
            for (var rivals = 1; rivals <= most; rivals++)
            {
                double rivalFalls = Raids.GetNewWeight(own, rivals);
                // One duel takes either a rival or one of ours, and both smaller cases are already
                // known. For 1 against 1 this is rivalFalls * 1 + (1 - rivalFalls) * 0, so just
                // rivalFalls.
                real[own, rivals] = rivalFalls * real[own, rivals - 1] + (1 - rivalFalls) * real[own - 1, rivals];
                // The small margin allows for rounding. Offending pairs are collected, so a
                // failure names all of them.
                if (shown.CalculateWinPercentage(own, rivals) > real[own, rivals] + 1e-4)
                    promised.Add($"{own} against {rivals}");
            }
        }
        Assert.That(promised, Is.Empty);
    }
}
