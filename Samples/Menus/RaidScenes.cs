/*
 * Puts a running game into the moments around a raid, straight through its managers. Attack and
 * MeetShielded get their rival from First, which updates the PVP manager and takes the first entry
 * of its players. Fight runs Attack and leaves the press on the launch button to CallLater.
 */
using Game;
using Panel = Template.IdleTemplateGameManager.MainMenuPanel;

namespace Content;

/// <summary>What happens in the scenes about raids.</summary>
internal static class RaidScenes
{
    private const int Rivals = 6, AtHome = 2;

    public static void OpenHouse(IdleGameManager game)
    {
        game.PVPManager!.PlayerPower = AtHome;
        game.SpecOpsRecruitmentBuilding!.CheckPower(AtHome);
        game.OpenPanel("SpecOps");
    }

    public static void Attack(IdleGameManager game, int troops)
    {
        game.PVPManager!.PlayerPower = troops;
        var rival = First(game);
        rival.power = Rivals;
        game.OpenBattleDialog(rival, troops, true);
    }

    /// <summary>The attack begins once the popup has come in.</summary>
    public static void Fight(IdleGameManager game, Panel hud, int troops, bool? won)
    {
        Attack(game, troops);
        // Null leaves DebugWinNextBattle as it stands.
        if (won is { } decided)
            game.DebugWinNextBattle = decided;
        game.CallLater(() => hud.PanelData.battleMenu.launchMission.OnPressed(null), 1);
    }

    public static void MeetShielded(IdleGameManager game)
    {
        var rival = First(game);
        game.PVPManager!.PVPPlayerDefeated(rival);
        game.OpenShieldedMenu(rival);
    }

    private static PVPManager.PVPPlayer First(IdleGameManager game)
    {
        // First() throws on an empty table, so the update has its turn before the read.
        game.PVPManager!.Update();
        return game.PVPManager.Players.Values.First();
    }
}
