/*
 * Runs raids, defences and recruiting in a started game, through the same buttons that the player
 * presses. A raid goes through fixed stages: open the dialog with a rival, press launch, let
 * frames pass until IsFighting ends, then close or collect. Soldiers are already gone when the
 * fight ends, while trophies change only when the result is settled. Several tests therefore read
 * the state at both moments. Begin and FightToTheEnd hold the stages that tests share.
 */
using Game;
using Tests.Game.Base;
using MenuState = Template.IdleTemplateGameManager.MenuState;
using Panel = Template.IdleTemplateGameManager.MainMenuPanel;

namespace Tests.Game.Raids;

/// <summary>Raids and recruits in the real base, with the popups in which they are shown.</summary>
public class BattleTests : LineTest
{
    /// <summary>
    /// Single also checks that there is exactly one main panel among the managed objects.
    /// </summary>
    private Panel Screen => Base.UiManager.GetManagedObjects<Panel>().Single();
    private PVPManager Raids => Base.PVPManager!;

    [SetUp]
    public void OpenTheGame() => StartGame();

    /// <summary>
    /// Forces the outcome and follows one battle through launch, end and settlement.
    /// </summary>
    [TestCase(true)]
    [TestCase(false)]
    public void ABattleCannotBeLeftAndItsResultIsSettledByTheCross(bool won)
    {
        // Update comes before Players is read, because First throws on an empty collection.
        Raids.Update();
        var rival = Raids.Players.Values.First();
        (rival.power, Raids.PlayerPower, Base.DebugMoney) = (4, 5, 50_000);
        var trophies = Raids.PlayerTrophies;
        Base.DebugWinNextBattle = won;
        Assert.That(Base.OpenBattleDialog(rival, 5, true));
        Steps(30);

        Screen.PanelData.battleMenu.launchMission.OnPressed(null);
        Steps(30);
        // While the fight runs, the cross must not accept a press.
        Assert.That((Screen.IsFighting, Screen.PanelData.closeMenuButton.pressEnabled.Value), Is.EqualTo((true, false)));

        PlayFor(6);
        // Six seconds later the fight is over and the losses are booked: all 5 soldiers stay after
        // a win, none after a defeat. The trophies have not moved yet.
        Assert.That((Screen.IsFighting, Raids.PlayerPower, Raids.PlayerTrophies), Is.EqualTo((false, won ? 5 : 0, trophies)));

        Screen.PanelData.closeMenuButton.OnPressed(null);
        Steps(5);
        Assert.That((Screen.CurrentMenuState, Raids.PlayerTrophies), Is.EqualTo((MenuState.None, trophies + (won ? rival.trophyWin : -rival.trophyLoss))));
        // A beaten rival cannot be attacked again at once, while one who won can.
        Assert.That(Raids.GetCanAttackPlayer(rival), Is.EqualTo(!won));
    }

    [TestCase(true, "loc_idle_battle_defended")]
    [TestCase(false, "loc_idle_battle_raided_by")]
    public void TheResultOfADefenceSaysWhoWasStoppedOrWhoWasNot(bool won, string words)
    {
        var dialog = Screen.PanelData.battleMenu;
        // Opened directly as a defence, with no battle played, since only the choice of the text's
        // key is tested.
        dialog.OpenBattleDialog(4, 5, "Waffle Puffin", 0, 0, 0, 0, offensive: false);
        dialog.BattleOverUi(won, 1, 5);

        Assert.That(dialog.raidedDefendedText.text.Value.Key, Is.EqualTo(words));
    }

    [Test]
    public void ARecruitCountsAtOnceAndStrollsWhenHeHasMovedIn()
    {
        var house = Base.SpecOpsRecruitmentBuilding!;
        // With nobody waiting, recruiting must fail and the house must say so.
        Assert.That((Base.RecruitSpecOp(), house.CanRecruit), Is.EqualTo((false, false)));
        var soldier = Host.Resources.Get<SceneObject>("People/Soldier 1")!;
        // Placed six units from the entrance, so that he still has to walk after he has been
        // recruited.
        var recruit = CharacterSpawner.Spawn(soldier, house.entrance!.Position + new System.Numerics.Vector3(6, 0, 0), default, Base.BuildingsController!, WorldExitController.FindAll(), null);
        recruit.JoinWorldExit();
        // The power rises in the same frame, long before he reaches the house.
        Assert.That((Base.RecruitSpecOp(), Raids.PlayerPower), Is.EqualTo((true, 1)));

        PlayFor(12);
        // Once he has moved in, one stroller is shown at the house and no SpecOp is left in the
        // scenes, so the same man is not seen twice.
        Assert.That(house.levels!.Object.Children.Count(stroller => stroller.Active), Is.EqualTo(1));
        Assert.That(Host.Scenes.FindAll<SpecOp>(), Is.Empty);
    }

    /// <summary>
    /// The outcome is left to chance here, so the checks compare the results with each other and
    /// expect no particular winner.
    /// </summary>
    [TestCase(1, 1)]
    [TestCase(3, 8)]
    [TestCase(24, 21)]
    [TestCase(35, 42)]
    public void WhoWasSentFellOrCameBack(int own, int rivals)
    {
        var rival = Begin(own, rivals);
        Screen.PanelData.battleMenu.launchMission.OnPressed(null);
        FightToTheEnd();

        var left = Raids.PlayerPower;
        var won = Screen.PanelData.battleMenu.wonBattle;
        Assert.That(Screen.PanelData.battleMenu.unitsSurviedText.AssignedText, Is.EqualTo($"{left}/{own}"));
        // Survivors and victory go together: a won battle leaves at least one soldier and a lost
        // one leaves none.
        Assert.That(left > 0, Is.EqualTo(won));
        Screen.PanelData.battleMenu.collectRewardButton.OnPressed(null);
        Steps(5);
        // Collecting the reward must not take or return soldiers a second time.
        Assert.That((Raids.PlayerPower, Raids.GetCanAttackPlayer(rival)), Is.EqualTo((left, !won)));
    }

    /// <summary>
    /// Opens the battle dialog against the first rival with the given strengths and stops before
    /// launch. The returned rival holds the amounts that can be won or lost.
    /// </summary>
    private PVPManager.PVPPlayer Begin(int own, int rivals)
    {
        Raids.Update();
        var rival = Raids.Players.Values.First();
        (rival.power, Raids.PlayerPower, Base.DebugMoney) = (rivals, own, 50_000);
        Assert.That(Base.OpenBattleDialog(rival, own, true));
        Steps(20);
        return rival;
    }

    private void FightToTheEnd()
    {
        // The limit of frames makes a battle that never ends fail the test instead of hanging it.
        for (var frame = 0; Screen.IsFighting && frame < 3000; frame++)
            Steps(1);
        Assert.That(Screen.IsFighting, Is.False, "It should end in less than a hundred seconds.");
    }

    /// <summary>Other popups may push the battle aside, and the player may press everything that closes.</summary>
    [TestCase(0)]
    [TestCase(10)]
    [TestCase(45)]
    [TestCase(80)]
    [TestCase(400)]
    public void WhoeverLeavesIsSettledOnce(int framesAfterLaunch)
    {
        // The numbers of frames make the first CloseAll strike at different moments, from the very
        // frame of the launch to long after it.
        var rival = Begin(5, 4);
        var (trophies, coins) = (Raids.PlayerTrophies, Base.Currency);
        Screen.PanelData.battleMenu.launchMission.OnPressed(null);
        Steps(framesAfterLaunch);
        Screen.CloseAll();
        FightToTheEnd();
        Steps(10);
        // By now the battle may already be settled. Closing once more and then pressing collect
        // must add nothing.
        Screen.CloseAll();
        Screen.PanelData.battleMenu.collectRewardButton.OnPressed(null);
        Steps(5);

        // The winner is not forced, so he is told by whether any soldier is left.
        var won = Raids.PlayerPower > 0;
        // One reward or one loss exactly: settling twice would double the difference, and not
        // settling would leave it at zero.
        Assert.That((Raids.PlayerTrophies, Base.Currency), Is.EqualTo((trophies + (won ? rival.trophyWin : -rival.trophyLoss), coins + (won ? rival.currencyWin : -rival.currencyLoss))));
        Assert.That((Screen.CurrentMenuState, Base.UiManager.InputBlocked), Is.EqualTo((MenuState.None, false)));
    }
}
