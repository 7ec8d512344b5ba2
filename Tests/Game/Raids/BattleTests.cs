using Game;
using Tests.Game.Base;
using MenuState = Template.IdleTemplateGameManager.MenuState;
using Panel = Template.IdleTemplateGameManager.MainMenuPanel;

namespace Tests.Game.Raids;

/// <summary>Raids and recruits in the real base, with the popups in which they are shown.</summary>
public class BattleTests : LineTest
{
    private Panel Screen => Base.UiManager.GetManagedObjects<Panel>().Single();
    private PVPManager Raids => Base.PVPManager!;

    [SetUp]
    public void OpenTheGame() => StartGame();

    [TestCase(true)]
    [TestCase(false)]
    public void ABattleCannotBeLeftAndItsResultIsSettledByTheCross(bool won)
    {
        Raids.Update();
        var rival = Raids.Players.Values.First();
        (rival.power, Raids.PlayerPower, Base.DebugMoney) = (4, 5, 50_000);
        var trophies = Raids.PlayerTrophies;
        Base.DebugWinNextBattle = won;
        Assert.That(Base.OpenBattleDialog(rival, 5, true));
        Steps(30);

        Screen.PanelData.battleMenu.launchMission.OnPressed(null);
        Steps(30);
        Assert.That((Screen.IsFighting, Screen.PanelData.closeMenuButton.pressEnabled.Value), Is.EqualTo((true, false)));

        PlayFor(6);
        Assert.That((Screen.IsFighting, Raids.PlayerPower, Raids.PlayerTrophies), Is.EqualTo((false, won ? 5 : 0, trophies)));

        Screen.PanelData.closeMenuButton.OnPressed(null);
        Steps(5);
        Assert.That((Screen.CurrentMenuState, Raids.PlayerTrophies), Is.EqualTo((MenuState.None, trophies + (won ? rival.trophyWin : -rival.trophyLoss))));
        Assert.That(Raids.GetCanAttackPlayer(rival), Is.EqualTo(!won));
    }

    [Test]
    public void ARecruitCountsAtOnceAndStrollsWhenHeHasMovedIn()
    {
        var house = Base.SpecOpsRecruitmentBuilding!;
        Assert.That((Base.RecruitSpecOp(), house.CanRecruit), Is.EqualTo((false, false)));
        var soldier = Host.Resources.Get<SceneObject>("People/Soldier 1")!;
        var recruit = CharacterSpawner.Spawn(soldier, house.entrance!.Position + new System.Numerics.Vector3(6, 0, 0), default, Base.BuildingsController!, WorldExitController.FindAll(), null);
        recruit.JoinWorldExit();
        Assert.That((Base.RecruitSpecOp(), Raids.PlayerPower), Is.EqualTo((true, 1)));

        PlayFor(12);
        Assert.That(house.levels!.Object.Children.Count(stroller => stroller.Active), Is.EqualTo(1));
        Assert.That(Host.Scenes.FindAll<SpecOp>(), Is.Empty);
    }
}
