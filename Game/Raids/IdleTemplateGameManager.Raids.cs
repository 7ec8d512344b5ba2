/*
 * Connects the raids with the main menu panel and applies what a battle has brought. Opening a
 * popup returns false when there is no panel or it refuses, while the two battle calls take the
 * panel for granted. OpenBattleDialog stores the rival and the direction of the raid, which the
 * battle and the later payment read. Both outcomes go through Settle, which pays, forgets the
 * remembered result and saves.
 */
using Game;

namespace Template;

/// <summary>Raids as the main screen shows them, and what their results pay.</summary>
public abstract partial class IdleTemplateGameManager
{
    /// <summary>Absent in groups of players without raids.</summary>
    public PVPManager? PVPManager { get; set; }

    /// <summary>
    /// Must be the very object that PVPManager.Players holds: the result is remembered by the place
    /// where this reference is found. A copy would give place -1 and store 0, which counts as no
    /// result.
    /// </summary>
    public PVPManager.PVPPlayer? enemyPlayerThisBattle { get; set; }

    /// <summary>The player went to the rival, and not the other way round.</summary>
    public bool lastRaidWasOffensive { get; set; }

    // ---- Popups ----

    public bool OpenBattleDialog(PVPManager.PVPPlayer enemyPlayer, int numberOfPlayerTroops, bool offseniveRaid)
    {
        // Refused during a fight, since the two fields below would otherwise change under a
        // running battle.
        if (mainMenuPanel is not { IsFighting: false } panel)
            return false;
        (enemyPlayerThisBattle, lastRaidWasOffensive) = (enemyPlayer, offseniveRaid);
        panel.ShowTrophies(enemyPlayer.trophy, PVPManager!.PlayerTrophies);
        return panel.OpenBattleDialog(enemyPlayer.power, numberOfPlayerTroops, enemyPlayer.playerTag, LootOf(enemyPlayer), enemyPlayer.trophyWin,
            enemyPlayer.currencyLoss, enemyPlayer.trophyLoss, offseniveRaid);
    }

    public bool OpenBeingRaided() => mainMenuPanel is { IsFighting: false } panel && panel.OpenBeingRaided();
    public bool OpenRecruitSpecOps() => mainMenuPanel is { } panel && panel.OpenRecruitSpecOps();
    public bool OpenShieldedMenu(PVPManager.PVPPlayer player) => mainMenuPanel is { } panel && panel.OpenShieldedMenu(player);

    // ---- The battle ----

    public void UnitDestroyed(bool attacker, int unitsLeft, float speedValue, Action completionAction) =>
        mainMenuPanel!.UnitDestroyed(attacker, unitsLeft, speedValue, completionAction);

    public void BattleOverUi(bool won, int unitsLeft, int unitsBeganBattle) => mainMenuPanel!.BattleOverUi(won, unitsLeft, unitsBeganBattle);

    // ---- Its result ----

    public void RaidBattleCollectPressed(PVPManager.PVPPlayer enemyDefeated) => Settle(false, raids =>
    {
        raids.PVPPlayerDefeated(enemyDefeated);
        // The stakes are read after the rival was shielded, which is fine because
        // PVPPlayerDefeated leaves trophyWin and currencyWin alone.
        raids.PlayerTrophies += enemyDefeated.trophyWin;
        Currency += LootOf(enemyDefeated);
    });

    public void RaidBattlePlayerHasBeenDefeated(PVPManager.PVPPlayer enemyThatDefeatedUs) => Settle(true, raids =>
    {
        raids.PlayerDefeated();
        raids.PlayerTrophies = Math.Max(0, raids.PlayerTrophies - enemyThatDefeatedUs.trophyLoss);
        // Never goes below zero: with 30 in hand and a loss of 50, 0 remains.
        Currency = Math.Max(0, Currency - enemyThatDefeatedUs.currencyLoss);
    });

    private void Settle(bool isLost, Action<PVPManager> pay)
    {
        var raids = PVPManager!;
        // The payment and the forgetting belong in one save. If only one of them were written,
        // SettleOldResult would pay again after a restart, or the player would get nothing.
        using (SaveGameManager.HoldWrites())
        {
            pay(raids);
            raids.ForgetResult();
            SaveGameManager.Autosave();
        }
        mainMenuPanel?.UpdateTrophies(raids.PlayerTrophies);
        SetRaidDamage(isLost);
    }

    /// <summary>
    /// Serves both the offer in the dialog and the payment, so the two agree as long as the
    /// multiplier stays the same.
    /// </summary>
    private double LootOf(PVPManager.PVPPlayer rival) => rival.currencyWin * GetDailyRewardMultiplier("raidproduct");

    /// <summary>What the raid has left at home.</summary>
    public virtual void SetRaidDamage(bool bigDamage)
    {
    }

    /// <summary>Sends a soldier to the special troops. False if nobody can go.</summary>
    public virtual bool RecruitSpecOp() => false;

    public virtual bool CanRecruitSpecOp => false;
}
