/*
 * Leads a raid through its popups and sees to it that a finished battle is paid. OpenBattle shows
 * the dialog, Launch starts the battle in PVPManager, the duels come back through ShowDuel, and
 * ShowResult marks the result as due. Settle then pays through the game manager, whether the
 * player collects, closes the popup or another one has replaced it. Setup connects the buttons and
 * should run once, as a second run would subscribe the handlers again.
 */
using System.Collections;
using Engine;
using Game;
using MenuState = Template.IdleTemplateGameManager.MenuState;
using Panel = Template.IdleTemplateGameManager.MainMenuPanel;

namespace Template;

/// <summary>
/// The popups around a raid. A battle that has begun can't be left, and however its result is left, the stakes are paid, once.
/// </summary>
internal sealed class RaidPopups(Panel panel)
{
    private const double LooksForRecruits = .3;

    /// <summary>A result is still to be paid.</summary>
    private bool isDue;

    public bool IsFighting { get; private set; }

    private UiDataPanelIdleMainMenu Nodes => panel.PanelData;
    private IdleTemplateGameManager Game => panel.GameManager;
    private PVPManager Raids => Game.PVPManager!;

    public void Setup()
    {
        Nodes.battleMenu.Setup();
        Nodes.battleMenu.launchPressed += panel.LaunchPressed;
        Nodes.battleMenu.collectButtonPressed += panel.CollectPressed;
        Nodes.beginDefensiveRaidButton.pressedAction += panel.BeginDefensiveRaid;
        Nodes.recruitSpecOpsButton.pressedAction += Recruit;
    }

    public void ShowTrophies(int rival, int player)
    {
        Nodes.attackingEnemyTrophyCount.text.Value = new(Numbers.Text(rival));
        Nodes.playerTrophyCount.text.Value = new(Numbers.Text(player));
    }

    // ---- The battle ----

    public bool OpenBattle(bool canBeLeft, Action fill)
    {
        if (!panel.TryOpen(MenuState.Battle, fill))
            return false;
        CanBeLeft = canBeLeft;
        var stay = new PopupStay(panel);
        // The close button is freed when the popup goes, so that the lock doesn't outlast it.
        // Settle runs then too, but before a result is due it does nothing, so leaving without a
        // launch costs nothing.
        stay.AtEnd(() => CanBeLeft = true);
        stay.AtEnd(Settle);
        return true;
    }

    /// <summary>Cross, dimmed ground and the back key all press the same button.</summary>
    private bool CanBeLeft { set => Nodes.closeMenuButton.pressEnabled.Value = value; }

    public void Launch(int players, int enemies)
    {
        // Set before the raid starts, so that OpenBattleDialog and OpenBeingRaided refuse from
        // here until the result is in.
        IsFighting = true;
        CanBeLeft = false;
        Raids.StartRaid(players, enemies);
        // CheckPlayerCanBeAttacked reads this: after an own raid offlineAttackTime applies as
        // well, after a defence only attackGracePeriod does.
        Raids.hasPlayerStartedRaidSinceLastAttacked = Game.lastRaidWasOffensive;
        Game.SeasonalPassManager.MissionStarted();
    }

    public void ShowDuel(bool attacker, int unitsLeft, float speed, Action then)
    {
        // With the popup gone there is no picture to wait for. Reporting the end at once spares
        // the battle its wait of up to three seconds per duel.
        if (panel.CurrentMenuState == MenuState.Battle)
            Nodes.battleMenu.UnitDestroyed(attacker, unitsLeft, speed, then);
        else
            then();
    }

    public void ShowResult(bool won, int unitsLeft, int unitsBeganBattle)
    {
        (IsFighting, isDue) = (false, true);
        CanBeLeft = true;
        Nodes.battleMenu.BattleOverUi(won, unitsLeft, unitsBeganBattle);
        // Something more urgent has taken the popup's place.
        if (panel.CurrentMenuState != MenuState.Battle)
            Settle();
    }

    public void Collect()
    {
        // Pays first. If closing the popup calls Settle again, nothing is due any more.
        Settle();
        panel.CloseAll();
    }

    private void Settle()
    {
        if (!isDue)
            return;
        // Cleared before the payment, so that a call arriving during it can't pay twice.
        isDue = false;
        if (Nodes.battleMenu.wonBattle)
            Game.RaidBattleCollectPressed(Game.enemyPlayerThisBattle!);
        else
            Game.RaidBattlePlayerHasBeenDefeated(Game.enemyPlayerThisBattle!);
    }

    // ---- A rival comes ----

    public bool OpenAlarm() => panel.TryOpen(MenuState.BeingRaided, () =>
    {
        // The rival gets a place on the map, which the saved result needs to find him again. If
        // the places are all taken, he replaces another.
        var rival = panel.enemyRaidingUs = Raids.AddPlayer(Game.MetaDataStorage.GetDataStorage<MetaDataStorageIdleRaidPlayerNames>());
        Raids.SavePlayers();
        Name(rival);
        Nodes.attackingEnemyTrophyCountRed.text.Value = new(Numbers.Text(rival.trophy));
    });

    public void Defend()
    {
        panel.CloseAll();
        // The bonus fights along but isn't lost. With 12 troops and a bonus of 3, 15 fight; if 5
        // are left, EndBattle keeps 5 + 12 - 15 = 2.
        Game.OpenBattleDialog(panel.enemyRaidingUs!, Raids.PlayerPower + Raids.PlayerPowerBonus, false);
        Raids.hasPlayerStartedRaidSinceLastAttacked = false;
    }

    private void Name(PVPManager.PVPPlayer rival)
    {
        Nodes.attackingEnemyNameText.text.Value = new(rival.playerTag);
        Nodes.attackingEnemyTrophyCount.text.Value = new(Numbers.Text(rival.trophy));
    }

    // ---- A rival can't be raided, or nobody is there to do it ----

    public bool OpenShielded(PVPManager.PVPPlayer player) => panel.TryOpen(MenuState.Shielded, () =>
    {
        Name(player);
        // Turns the seconds left on the steady clock into an end time on the epoch clock. A shield
        // begun at 100 with a period of 600 has 450 seconds left at 250.
        Nodes.shieldedPlayerTimer.EndTime = Math.Floor(Game.RealEpochSeconds) + Raids.TimeRemainingShielding(player);
    });

    public bool OpenRecruiting()
    {
        // Look also fills the popup, so the button is right from the start and not only after the
        // first wait.
        if (Game.PVPManager is null || !panel.TryOpen(MenuState.RecruitSpecOps, Look))
            return false;
        var looking = Game.Run(LookAgain());
        new PopupStay(panel).AtEnd(looking.Stop);
        return true;
    }

    private void Recruit()
    {
        Game.RecruitSpecOp();
        // Updates the button at once instead of at the next look.
        Look();
    }

    private IEnumerator LookAgain()
    {
        while (true)
        {
            yield return LooksForRecruits;
            Look();
        }
    }

    private void Look() => Nodes.recruitSpecOpsButton.pressEnabled.Value = Game.CanRecruitSpecOp;
}
