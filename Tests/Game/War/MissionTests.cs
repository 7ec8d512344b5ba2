/*
 * Checks the rules of missions through the war controller alone: what they pay, which may start,
 * and what remains after the game was closed. Each test gets a started game and a new controller
 * from Begin. Time passes through PlayFor or Reopen, and the tests call Update themselves where
 * the controller has to notice it. Reopen closes the game and sets up another controller, so
 * whatever is asserted afterwards must have come through the save.
 */
using Game;
using Template;
using Tests.Game.Economy;

namespace Tests.Game.War;

/// <summary>Missions on the game's own tables, without a world: troops are delivered by hand.</summary>
public class MissionTests : EconomyTest
{
    private const string First = "region_01", Second = "region_02", Fourth = "region_04";

    private WarController War => Base.WarController!;

    [SetUp]
    public void Begin()
    {
        StartGame();
        SetUpMissions();
    }

    private void Reopen(double secondsLater = 0)
    {
        CloseFor(secondsLater);
        SetUpMissions();
    }

    private void SetUpMissions()
    {
        Host.Device.Notifications.AddChannel("war");
        Base.WarController = new WarController();
        War.Setup(Base);
    }

    /// <summary>
    /// Delivers far more troops than a mission asks for and lets Update settle it. The reward is
    /// left waiting until Collect is called.
    /// </summary>
    private void Win(string id)
    {
        War.GetMission(id).Start(Base);
        War.AddTroops(1e9);
        War.Update();
    }

    /// <summary>
    /// Hands over the mission's own reward whatever its state, so it is up to the controller to
    /// refuse a mission that is lost or already paid.
    /// </summary>
    private void Collect(string id) => War.AcknowledgeMissionComplete(id, War.GetMission(id).RewardType, War.GetMission(id).RewardAmount, false);

    [Test]
    public void GemsOfAWonMissionWaitForTheirOwner()
    {
        const string forGems = "region_03";
        var before = Base.HardCurrency;
        Win(forGems);
        Reopen(3600);
        Assert.That(War.GetMission(forGems).CurrentState, Is.EqualTo(WarMission.State.Completed));
        Collect(forGems);
        // The second call must pay nothing: 20 gems are added in all, not 40. The third, after
        // reopening, shows that the payment itself is remembered too.
        Collect(forGems);
        Assert.That(Base.HardCurrency, Is.EqualTo(before + 20));
        Reopen();
        Collect(forGems);
        Assert.That(Base.HardCurrency, Is.EqualTo(before + 20));
    }

    [Test]
    public void ALostMissionPaysNothingAndCanBeTriedAgain()
    {
        War.GetMission(First).Start(Base);
        // No troops land, and 601 s are enough for this mission to run out, so Update must end it
        // as lost.
        PlayFor(601);
        War.Update();
        var coins = Base.Currency;
        Collect(First);
        Assert.That((War.GetMission(First).CurrentState, Base.Currency), Is.EqualTo((WarMission.State.Failed, coins)));
        War.GetMission(First).Start(Base);
        Assert.That(War.CurrentMission, Is.SameAs(War.GetMission(First)));
    }

    [Test]
    public void AWonMissionPaysWhatItWasWorthAtItsStart()
    {
        Base.DebugMoney = 1e6;
        var mission = War.GetMission(First);
        mission.Start(Base);
        // Both are read after the start, which fixes the reward, and before the upgrade, which
        // raises what a new start would promise. The last line therefore also demands that the
        // upgrade itself takes no coins.
        var (promised, before) = (mission.RewardAmount, Base.Currency);
        Base.DebugUpgrade(IdleUpgrade.Product, "Area_Excercise", 0, 0, .2f);
        Assert.That(mission.GetCurrentRewardAmount(Base), Is.GreaterThan(promised));
        War.AddTroops(1e9);
        War.Update();
        Collect(First);
        Assert.That(Base.Currency - before, Is.EqualTo(promised).Within(1e-6));
    }

    [Test]
    public void OnlyOneMissionRunsAndNobodyStartsItAnew()
    {
        War.GetMission(First).Start(Base);
        War.AddTroops(3);
        // Starting the running mission again must not set its 3 troops back to 0, and starting
        // another must not replace it.
        War.GetMission(First).Start(Base);
        War.GetMission(Second).Start(Base);
        Assert.That((War.CurrentMission!.ID, War.CurrentMission.CurrentTroops), Is.EqualTo((First, 3d)));
    }

    [Test]
    public void EachEndOpensOneMore()
    {
        bool IsOpen(string id) => War.GetAreDependenciesMet(War.GetMission(id));
        Assert.That(IsOpen(Fourth), Is.False);
        Win(First);
        Assert.That((IsOpen(Fourth), IsOpen("region_05")), Is.EqualTo((true, false)));
        War.Reset();
        Assert.That(IsOpen(Fourth), Is.False, "The next world begins afresh.");
    }

    [Test]
    public void TroopsThatLandedInTimeCountHoweverLateThePlayerLooks()
    {
        // The voyage takes 500 s and is moved on only once, after the mission has started. Its 8
        // troops land before the mission's end but are looked at only after 5000 s, so the time of
        // landing has to decide, not the time of the Update.
        var voyage = War.AddTroopsCoroutine("dboat_01", 8, 500);
        War.GetMission(First).Start(Base);
        voyage.MoveNext();
        PlayFor(5000);
        War.Update();
        Assert.That(War.GetMission(First).CurrentState, Is.EqualTo(WarMission.State.Completed));
    }

    [Test]
    public void ARunningMissionGoesOnAfterARestartAndAClockSetBack()
    {
        // The fourth region is closed until the first is won.
        Win(First);
        War.GetMission(Fourth).Start(Base);
        War.AddTroops(7);
        Reopen(60);
        Assert.That((War.CurrentMission?.ID, War.CurrentMission?.CurrentTroops), Is.EqualTo((Fourth, 7d)));
        PlayFor(-3600);
        // Lets the controller see the early clock before time runs on. Counted from the old start,
        // the clock would end 3440 s before it (60 - 3600 + 100), and far more than 1700 s would
        // remain.
        War.Update();
        PlayFor(100);
        Assert.That(War.CurrentMission!.RemainingTime, Is.EqualTo(1700).Within(1));
    }

    /// <summary>
    /// These are a text, a negative number and one too large for 64 bits, each with troops that
    /// parse as a double but make no sense as a count. Setup must take them as no running mission
    /// and 0 troops.
    /// </summary>
    [TestCase("no number", "NaN")]
    [TestCase("-5", "-5")]
    [TestCase("99999999999999999999", "Infinity")]
    public void WhatCannotBeReadCountsAsAbsent(string start, string troops)
    {
        Base.SaveGameManager.SetString(First + "_startTime", start);
        Base.SaveGameManager.SetString(First + "_currentTroops", troops);
        Reopen();
        Assert.That((War.CurrentMission, War.GetMission(First).CurrentTroops), Is.EqualTo(((WarMission?)null, 0d)));
    }
}
