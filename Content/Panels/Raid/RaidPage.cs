/*
 * Runs one raid from choosing troops to its outcome. The stepper goes through Step, which limits
 * the number and calls Show to refresh the squad, the chance and the buttons. Attack draws the
 * result once, pays or charges the player and closes the page after a pause.
 */
using Engine;
using Halvik;
using Halvik.Ui;

namespace Content.Panels;

/// <summary>More troops win more often. The stepper also counts on while it is held.</summary>
public class RaidPage(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList) : PopupPage<RaidNodes>(scene, data, secondaryDataList)
{
    /// <summary>
    /// The panel repeats three of these as literals: 9 enemies in the squad, +12 and -8 trophies.
    /// Change them in both places.
    /// </summary>
    private const int Enemies = 9, WonTrophies = 12, LostTrophies = 8;
    private const double Loot = 840_000, Loss = 120_000;

    private int troops = RaidPanel.MostTroops;
    private bool isOver;

    /// <summary>
    /// Equal exponents weigh both squads, and .48 favours the player: 12 troops give about 53.3 /
    /// (53.3 + 16.1), or 77%, and 1 gives about 6%.
    /// </summary>
    private float Chance => MathF.Pow(troops, 1.6f) / (MathF.Pow(troops, 1.6f) + MathF.Pow(Enemies, 1.6f) * .48f);

    public override void Begin()
    {
        base.Begin();
        Nodes.isOver.enabledSelf.Value = false;
        Nodes.enemies.Count = Enemies;
        Nodes.enemyNumber.SetNumber(Enemies);
        Nodes.trophies.SetNumber(Tour.Purse.Trophies);
        Nodes.enemyTrophies.SetNumber(365);
        Nodes.loot.SetNumber(Loot);
        Nodes.loss.SetNumber(Loss);
        StepWith(Nodes.fewer, -1);
        StepWith(Nodes.more, 1);
        Nodes.attack.pressedAction += Attack;
        Show();
    }

    private void StepWith(UiDataStorageNodeButton node, int step)
    {
        var button = BoxOf(node).Get<HalvikButton>()!;
        // An invalid press becomes a step of 0, which Step ignores.
        button.PressHasStarted += valid => Step(valid ? step : 0);
        button.PressHasRepeated += valid => Step(valid ? step : 0);
    }

    private void Step(int step)
    {
        var wanted = Math.Clamp(troops + step, 1, RaidPanel.MostTroops);
        // At either limit nothing changes, so there is no tap sound either.
        if (wanted == troops)
            return;
        troops = wanted;
        Host.Audio.Play("ui-tap");
        Show();
    }

    private void Show()
    {
        Nodes.own.Count = troops;
        Nodes.ownNumber.SetNumber(troops);
        Nodes.chance.Progress = Chance;
        Nodes.percent.text.Value = $"{Chance * 100:0}";
        Nodes.fewer.pressEnabled.Value = troops > 1;
        Nodes.more.pressEnabled.Value = troops < RaidPanel.MostTroops;
    }

    private void Attack()
    {
        if (isOver)
            return;
        isOver = true;
        // Engine is spelled out because plain Chance means the property of this class.
        var hasWon = Engine.Chance.Range(0f, 1) < Chance;
        Nodes.result.text.Value = hasWon ? "loc_idle_battle_won" : "loc_idle_battle_lost";
        Nodes.isOver.enabledSelf.Value = true;
        Nodes.attack.pressEnabled.Value = false;
        Nodes.own.Count = hasWon ? troops : 0;
        Nodes.enemies.Count = hasWon ? 0 : Enemies;
        Host.Audio.Play(hasWon ? "ui-win" : "ui-lose");
        if (hasWon)
        {
            Tour.Rewards.Send("coin", BoxOf(Nodes.attack), Loot, coins => Tour.Earn("coin", coins));
            Tour.Rewards.Send("trophy", BoxOf(Nodes.attack), WonTrophies, trophies => Tour.Earn("trophy", trophies), pieces: 3);
        }
        else
        {
            // Losses are booked at once, while winnings fly to the counters and are credited
            // through the callbacks.
            Tour.Earn("coin", -Loss);
            Tour.Earn("trophy", -LostTrophies);
        }
        DelayedAction(2.2f, () => Tour.Close(this));
    }
}
