using System.Collections;
using System.Globalization;
using System.Numerics;
using Engine;
using Halvik.Ui;
using Template;

namespace Game;

/// <summary>The three goals that run now. A claimed one makes room for the next.</summary>
public class AchievementsMenu : GameMenu
{
    private const string Sheet = "achievements";

    [Needed] public TextGraphic? achievementsCompleteText;
    [Needed] public SceneObject? achievementsCompleteTransform;
    public float achievementSpawnRate = .5f;

    private readonly List<AchievementsCell> cells = [], upgradeCellsToDestroy = [];
    private AchievementsManager achievementsManager = null!;

    public override void OnMenuEnabled()
    {
        base.OnMenuEnabled();
        // Another world has goals of its own.
        achievementsManager = ((IdleGameManager)GameManager).GarrowenAchievementsManager!;
        Write(titleText, Localise("loc_achievements_title"));
        Write(descriptionText, Localise("loc_achievements_subtitle"));
        Write(achievementsCompleteText, Localise("loc_achievements_all_claimed"));
        Paint(topPanelColour);
        Arrange();
        UpdateCells();
    }

    public override void UpdateCells()
    {
        foreach (var cell in cells)
            UpdateCell(cell, Array.FindIndex(achievementsManager.CurrentAchievements, slot => slot.id == cell.achievementID));
        achievementsCompleteTransform!.Active = cells.Count == 0 && upgradeCellsToDestroy.Count == 0;
    }

    /// <summary>The manager's goals move up when one is claimed. Rows do so only when the menu opens.</summary>
    private void Arrange()
    {
        foreach (var cell in cells)
            cell.Object.Destroy();
        cells.Clear();
        foreach (var slot in achievementsManager.CurrentAchievements)
        {
            if (slot.id.Length > 0)
                Add(slot.id);
        }
    }

    private AchievementsCell Add(string goal)
    {
        var cell = prefabUpgradeCell!.Copy(cellsParent).Get<AchievementsCell>()!;
        cell.SetUp(this);
        cell.achievementID = goal;
        cells.Add(cell);
        return cell;
    }

    public override void UpdateCell(UpgradeCell uCell, int index)
    {
        var cell = (AchievementsCell)uCell;
        var slot = achievementsManager.CurrentAchievements[index];
        var goal = achievementsManager.GetAchievement(slot.id)!;
        var shown = Math.Clamp(slot.progress, Math.Min(slot.startingProgress, goal.amount), goal.amount);
        var (done, all) = (shown - slot.startingProgress, goal.amount - slot.startingProgress);
        cell.achievementID = slot.id;
        Write(cell.titleText, Localise(slot.id + "_title", Sheet));
        Write(cell.desciptionText, string.Format(CultureInfo.InvariantCulture, Localise(slot.id + "_description", Sheet), goal.amount, slot.startingProgress));
        Write(cell.progressText, $"{UiManager.ShortValue(done)}/{UiManager.ShortValue(all)}");
        cell.progressSliderImage!.fillAmount = all > 0 ? (float)done / all : 0;
        cell.buyButton!.interactable = achievementsManager.IsComplete(slot);
        var (coins, gems) = (achievementsManager.SoftReward(goal), goal.rewardHardCurrency);
        Write(cell.costText, (coins > 0 ? currencyPrefix + UiManager.ShortValue(coins) : "") + (coins > 0 && gems > 0 ? "  " : "")
            + (gems > 0 ? hardCurrencyPrefix + UiManager.ShortValue(gems) : ""));
        Write(cell.claimText, Localise("loc_achievements_claim"));
    }

    public override bool BuyPressed(UpgradeCell? cell, Vector2 pos, IdleUpgrade idleUpgrade)
    {
        var claimed = (AchievementsCell)cell!;
        // It went in this very frame, when the rows were arranged anew.
        if (!cells.Contains(claimed))
            return false;
        achievementsManager.ClaimAchievementReward(claimed.achievementID, claimed.buyButton!.Transform.Position);
        claimed.buyButton.interactable = false;
        cells.Remove(claimed);
        upgradeCellsToDestroy.Add(claimed);
        UpdateCells();
        Run(Replace(claimed));
        return base.BuyPressed(cell, pos, idleUpgrade);
    }

    /// <summary>The next goal comes where this one was, so that no other row moves away from a finger.</summary>
    private IEnumerator Replace(AchievementsCell claimed)
    {
        yield return Wait.Real(achievementSpawnRate);
        var goals = achievementsManager.CurrentAchievements.Select(static slot => slot.id);
        if (goals.FirstOrDefault(id => id.Length > 0 && !cells.Exists(cell => cell.achievementID == id)) is { } next)
            Add(next).Object.SiblingIndex = claimed.Object.SiblingIndex;
        upgradeCellsToDestroy.Remove(claimed);
        claimed.Object.Destroy();
        UpdateCells();
    }

    /// <summary>Rows that were on their way out go with the menu, however it was closed.</summary>
    public override void OnMenuDisabled()
    {
        base.OnMenuDisabled();
        foreach (var cell in upgradeCellsToDestroy)
            cell.Object.Destroy();
        upgradeCellsToDestroy.Clear();
    }
}
