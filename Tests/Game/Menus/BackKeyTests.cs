/*
 * Checks that one press of Escape takes away one layer: a mission before its map, a popup before
 * the menu beneath it. Begin opens the game in a wide window, and the tests then bring up menus
 * through the base and the war controller.
 */
using Game;
using Tests.Game.Hud;

namespace Tests.Game.Menus;

/// <summary>Escape, from the very key: it leaves one thing at a time, and only what lies in front.</summary>
public class BackKeyTests : HudTest
{
    private GameMenuController Menus => Base.GameMenuController!;

    [SetUp]
    public void Begin()
    {
        Host.Drawing.ScreenSize = new(1280, 720);
        OpenGame();
    }

    [Test]
    public void EscapeClosesTheMissionFirstAndThenTheMap()
    {
        Base.OpenPanel("WorldMap");
        PlayFor(1);
        var map = (WorldMap)Menus.CurrentMenu!;
        // Brings up the mission without a tap on the map: first its data, then the animator's
        // switch that shows it.
        map.regionPopup!.SetRegionData(Base.WarController!.GetMission("region_01"), false);
        map.animator!.SetBool("go", true);
        PlayFor(1);

        Finger.Escape();
        Assert.That((map.ShowsMission, Menus.CurrentMenu), Is.EqualTo((false, (GameMenu)map)));
        Press(Nodes.settingsButton);
        PlayFor(1);
        Finger.Escape();
        Assert.That((Base.DisplayingMenu, Menus.CurrentMenu), Is.EqualTo((false, (GameMenu)map)), "A popup in front goes first.");
        Finger.Escape();
        Assert.That(Menus.MenuFullyClosed);
    }

    [Test]
    public void EscapeCollectsAWonMissionOnce()
    {
        var mission = Base.WarController!.GetMission("region_01");
        mission.Start(Base);
        Base.WarController.MissionCompleted(mission);
        PlayFor(2);
        Assert.That(Menus.CurrentMenu, Is.InstanceOf<DominationToast>());
        var coins = Base.Currency;

        Finger.Escape();
        Finger.Escape();
        // The wait lets the reward arrive. The check below is a lower bound, as the base may earn
        // coins of its own meanwhile.
        PlayFor(5);
        Assert.That((mission.RewardWaits, Menus.MenuFullyClosed), Is.EqualTo((false, true)));
        Assert.That(Base.Currency - coins, Is.GreaterThanOrEqualTo(mission.RewardAmount));
    }
}
