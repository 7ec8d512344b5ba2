using System.Collections;
using Engine;

namespace Game;

/// <summary>A raid is a chain of duels, and one soldier falls in each. The player's side always counts as the attackers.</summary>
public partial class PVPManager
{
    private const double SecondsBeforeTheFirst = 1, LongestDuelSeconds = 3;
    private const float FastestDuels = 2.5f;

    private int attackersInRaid, defendersInRaid;

    /// <summary>Fights after the launch; the result is shown when one side is gone.</summary>
    public void StartRaid(int attackers, int defenders)
    {
        gameManager.Run(Battle(attackers, defenders));
        hasPlayerStartedRaid = true;
        ShieldTime = 0;
    }

    public IEnumerator Battle(int numberOfAttackers, int numberOfDefenders)
    {
        var (attackers, defenders, destroyed) = (numberOfAttackers, numberOfDefenders, 0);
        (attackersInRaid, defendersInRaid) = (attackers, defenders);
        yield return SecondsBeforeTheFirst;
        while (attackers > 0 && defenders > 0)
        {
            // Long battles speed up, but not the last duels.
            var speed = attackers > 2 && defenders > 2 ? MathF.Min(1 + destroyed / 10f, FastestDuels) : 1;
            var attackerFalls = ForcedDuels(attackers, defenders) ?? Chance.Range(0f, 1) > GetNewWeight(attackers, defenders);
            var left = attackerFalls ? --attackers : --defenders;
            destroyed++;
            if (left > 0)
                yield return Duel(attackerFalls, left, speed);
        }
        BattleOver(attackers, defenders);
    }

    private IEnumerator Duel(bool attackerFalls, int left, float speed)
    {
        var isOver = false;
        gameManager.UnitDestroyed(attackerFalls, left, speed, () => isOver = true);
        var latest = Host.Clock.Time + LongestDuelSeconds;
        while (!isOver && Host.Clock.Time < latest)
            yield return null;
        if (!isOver)
            Host.Log.Warning("The picture of a duel did not report its end. The battle goes on without it.");
    }

    /// <summary>The chance that a defender falls. Whoever outnumbers the other side wins more duels, and whoever is outnumbered loses no more of them.</summary>
    public float GetNewWeight(int numberOfAttackers, int numberOfDefenders)
    {
        var advantage = (float)(numberOfAttackers - numberOfDefenders) / (numberOfAttackers + numberOfDefenders);
        var even = .5f + pvpSettings.raidMatchedOddsBonus;
        return advantage < 0 ? even : MathF.Min(even + .5f * MathF.Pow(advantage, pvpSettings.raidScalingOddsExpont), pvpSettings.raidScalingOddsCap);
    }

    public void BattleOver(int attackersLeft, int defendersLeft)
    {
        var won = attackersLeft > 0;
        EndBattle(attackersInRaid, attackersLeft);
        gameManager.Run(HandleBattleComplete(won, attackersLeft, attackersInRaid, () => gameManager.AnalyticsManager.LogDesignEvent((won, gameManager.lastRaidWasOffensive) switch
        {
            (true, true) => "Raid_Won",
            (true, false) => "Raid_Defended_Success",
            (false, true) => "Raid_Lost",
            (false, false) => "Raid_Defended_Unsuccessful",
        })));
    }

    public IEnumerator HandleBattleComplete(bool wonBattle, int unitsLeft, int unitsBeganBattle, Action completionAction)
    {
        gameManager.BattleOverUi(wonBattle, unitsLeft, unitsBeganBattle);
        yield return null;
        completionAction();
    }

    // ---- A result that waits for the player ----

    /// <summary>Until the stakes are paid, the save knows who won against which rival: the game may end at any moment.</summary>
    internal void EndBattle(int sent, int left)
    {
        using var hold = Save.HoldWrites();
        PlayerPower = Math.Max(left + PlayerPower - sent, 0);
        RememberResult(left > 0);
    }

    private void RememberResult(bool won)
    {
        var place = Players.FirstOrDefault(rival => rival.Value == gameManager.enemyPlayerThisBattle, new(-1, null!)).Key;
        Save.SetInt(ResultKey, won ? place + 1 : -place - 1);
    }

    internal void ForgetResult() => Save.SetInt(ResultKey, 0);

    /// <summary>Pays what an earlier run of the game still owes.</summary>
    internal void SettleOldResult()
    {
        // Held within its range, so that it has a positive counterpart whatever a save says.
        var result = Math.Max(Save.GetInt(ResultKey), -int.MaxValue);
        if (result == 0)
            return;
        // So that no damage is shown for a raid long over.
        gameManager.lastRaidWasOffensive = true;
        if (!Players.TryGetValue(Math.Abs(result) - 1, out var rival))
            ForgetResult();
        else if (result > 0)
            gameManager.RaidBattleCollectPressed(rival);
        else
            gameManager.RaidBattlePlayerHasBeenDefeated(rival);
    }

    // ---- For whoever tests ----

    /// <summary>Decides every duel of the next battle.</summary>
    internal bool? NextBattleIsWon { get; set; }

    private bool? ForcedDuels(int attackers, int defenders)
    {
        if (NextBattleIsWon is not { } won)
            return null;
        if ((won ? defenders : attackers) == 1)
            NextBattleIsWon = null;
        return !won;
    }
}
