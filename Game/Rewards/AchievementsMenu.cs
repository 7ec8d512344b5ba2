/*
 * Shows the manager's current goals as rows and lets the player claim finished ones. OnMenuEnabled
 * fetches the manager, rebuilds the rows and fills them. A press ends in BuyPressed, which claims
 * the reward, takes the row off upgradeCells and starts coroutines that destroy it and bring in
 * the next goal. Rows find their slots by position alone, so upgradeCells must keep the order of
 * CurrentAchievements; rows on their way out wait in upgradeCellsToDestroy.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using Engine;
using Halvik.Ui;
using Template;

namespace Game;

/// <summary>The three goals that run now, each row one slot of the manager. A claimed one leaves, and the next goal comes last.</summary>
public class AchievementsMenu : GameMenu
{
    private const string Sheet = "achievements";
    private const double LeavesAfterSeconds = 1.2;

    [Needed] public TextGraphic? achievementsCompleteText;
    [Needed] public SceneObject? achievementsCompleteTransform;
    public float achievementSpawnRate = .5f;

    private readonly List<AchievementsCell> upgradeCellsToDestroy = [];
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

    private void Arrange()
    {
        foreach (var cell in upgradeCells)
            cell.Object.Destroy();
        upgradeCells.Clear();
        foreach (var slot in achievementsManager.CurrentAchievements)
        {
            // An empty id gets no row. Since row n later reads slot n, this relies on empty slots
            // standing behind the filled ones.
            if (slot.id.Length > 0)
                Add();
        }
    }

    private void Add()
    {
        var cell = prefabUpgradeCell!.Copy(cellsParent).Get<AchievementsCell>()!;
        cell.SetUp(this);
        upgradeCells.Add(cell);
    }

    public override void UpdateCells()
    {
        foreach (var (slot, cell) in upgradeCells.Index())
            UpdateCell(cell, slot);
        achievementsCompleteTransform!.Active = upgradeCells.Count == 0;
    }

    public override void UpdateCell(UpgradeCell uCell, int index)
    {
        var cell = (AchievementsCell)uCell;
        var slot = achievementsManager.CurrentAchievements[index];
        var goal = achievementsManager.GetAchievement(slot.id)!;
        // Progress counts from where the goal began: start 20, goal 50 and progress 35 give 15 of
        // 30, half a bar. Anything beyond 50 is cut to 50. The inner Min keeps the lower bound
        // from passing the upper one, on which Math.Clamp throws.
        var shown = Math.Clamp(slot.progress, Math.Min(slot.startingProgress, goal.amount), goal.amount);
        var (done, all) = (shown - slot.startingProgress, goal.amount - slot.startingProgress);
        cell.achievementID = slot.id;
        Write(cell.titleText, Localise(slot.id + "_title", Sheet));
        Write(cell.desciptionText, string.Format(CultureInfo.InvariantCulture, Localise(slot.id + "_description", Sheet), goal.amount, slot.startingProgress));
        Write(cell.progressText, $"{UiManager.ShortValue(done)}/{UiManager.ShortValue(all)}");
        cell.progressSliderImage!.fillAmount = all > 0 ? (float)done / all : 0;
        cell.buyButton!.interactable = achievementsManager.IsComplete(slot);
        var coins = achievementsManager.SoftReward(goal);
        // A row names one currency: coins if SoftReward gives more than zero, otherwise hard
        // currency.
        var (words, reward) = coins > 0 ? ("reward_sc", coins) : ("reward_hc", goal.rewardHardCurrency);
        Write(cell.costText, string.Format(CultureInfo.InvariantCulture, Localise(words, Sheet), UiManager.ShortValue(reward, "0.##")));
        Write(cell.claimText, Localise("loc_achievements_claim"));
    }

    public override bool BuyPressed(UpgradeCell? cell, Vector2 pos, IdleUpgrade idleUpgrade)
    {
        var claimed = (AchievementsCell)cell!;
        achievementsManager.ClaimAchievementReward(claimed.achievementID, claimed.buyButton!.Transform.Position);
        // The row stays in sight for another 1.2 seconds, so its button is shut off at once. It
        // must leave upgradeCells before UpdateCells, so that the rows behind it move up one
        // index.
        claimed.buyButton.interactable = false;
        upgradeCells.Remove(claimed);
        upgradeCellsToDestroy.Add(claimed);
        UpdateCells();
        Run(Remove(claimed));
        if (achievementsManager.CurrentAchievements[^1].id.Length > 0)
            Run(AddNext());
        return base.BuyPressed(cell, pos, idleUpgrade);
    }

    private IEnumerator Remove(AchievementsCell claimed)
    {
        yield return Wait.Real(LeavesAfterSeconds);
        upgradeCellsToDestroy.Remove(claimed);
        claimed.Object.Destroy();
    }

    private IEnumerator AddNext()
    {
        yield return Wait.Real(achievementSpawnRate);
        // The menu may have been rebuilt during the wait, with the new goal's row already in it;
        // one row too many would have no slot to read.
        if (upgradeCells.Count >= AchievementsManager.Slots)
            yield break;
        Add();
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
