/*
 * Builds and refreshes the lists of daily and seasonal orders, and handles their claims.
 * SetUpQuests makes one cell per order, and UpdateQuests writes progress and texts from the season
 * manager into the cells that are visible. A claim goes from the cell's event to QuestClaimed,
 * which books it with the manager, redraws the cell and then raises StarsArePaid. When a chain
 * goes on, SpawnNewSeasonalQuest puts the next order behind the previous one.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using Engine;
using Halvik.Ui;
using Template;

namespace Game;

/// <summary>The orders behind the second and third tab.</summary>
public partial class SeasonalPassMenu
{
    /// <summary>The tabs whose orders were shown since the menu opened.</summary>
    private readonly HashSet<int> seenOrders = [];

    /// <summary>Stars fly from this order.</summary>
    public event Action<SeasonalPassQuestCell>? StarsArePaid;

    /// <summary>The next order of a chain stands behind the claimed one.</summary>
    public event Action<SeasonalPassQuestCell>? OrderHasArrived;

    /// <summary>
    /// Appends to both lists without clearing them, so a second call would add another cell for
    /// each order.
    /// </summary>
    public void SetUpQuests()
    {
        foreach (var quest in seasonalPassManager.DailyQuests)
            dailyQuests.Add(Make(quest, dailiesContentParent!));
        foreach (var quest in seasonalPassManager.SeasonalQuests)
            seasonalQuests.Add(Make(quest, seasonalsContentParent!));
    }

    private SeasonalPassQuestCell Make(ISeasonPassQuest quest, SceneObject parent)
    {
        var cell = QuestCellBase!.Copy(parent).Get<SeasonalPassQuestCell>()!;
        cell.OnInstantiate(quest);
        cell.questClaimed += QuestClaimed;
        return cell;
    }

    public void UpdateQuests()
    {
        foreach (var cell in dailyQuests)
            UpdateQuestCell(cell);
        foreach (var cell in seasonalQuests)
            UpdateQuestCell(cell);
    }

    public void UpdateQuestCell(SeasonalPassQuestCell cell)
    {
        // A cell on a hidden tab keeps its old contents, so UpdateQuests has to run again once its
        // tab is shown.
        if (!cell.Object.ActiveInHierarchy)
            return;
        var quest = cell.questData;
        seasonalPassManager.CheckQuestCompletionStatus(quest, out var current, out var max);
        var isComplete = max <= current;
        // Progress beyond the goal is cut off: 130 of 100 is shown as 100/100.
        current = Math.Min(current, max);
        if (SeasonalPassManager.KindOf(quest) is { } kind)
        {
            cell.icon!.sprite = kind.Icon;
            Write(cell.titleText, Localise(kind.TitleKey));
            Write(cell.descriptionText, Format(kind.TextKey(max), UiManager.ShortValue(max)));
        }
        Write(cell.costText, quest.PointsGiven.ToString(CultureInfo.InvariantCulture));
        Write(cell.progressText, $"{UiManager.ShortValue(current)}/{UiManager.ShortValue(max)}");
        Write(cell.claimText, Localise("loc_idle_claim"));
        // A goal of zero gives an empty bar instead of a division by zero.
        cell.progressSliderImage!.fillAmount = max > 0 ? (float)(current / max) : 0;
        cell.Show(isComplete, seasonalPassManager.RewardedQuests.ContainsKey(quest.UniqueId));
    }

    /// <summary>A list opens at the first order to claim, or else to fulfil. After that it stays where the player leaves it.</summary>
    private void ScrollToWaitingOrder()
    {
        // Add returns false for a tab that is already in the set, so this scrolls once per tab.
        if (Tab == 0 || !seenOrders.Add(Tab))
            return;
        var (orders, parent) = Tab == 1 ? (dailyQuests, dailiesContentParent!) : (seasonalQuests, seasonalsContentParent!);
        var first = orders.FindIndex(cell => seasonalPassManager.IsWaiting(cell.questData));
        // If every order is claimed, first stays -1 and the list opens at its top.
        if (first < 0)
            first = orders.FindIndex(cell => !seasonalPassManager.RewardedQuests.ContainsKey(cell.questData.UniqueId));
        var list = (BoxTransform)parent.Transform;
        // A list that was never shown has no height yet.
        list.LayoutNow();
        // Distance from the top edge of the list to that of the order, with Y pointing up: 600 -
        // 250 - 50 = 300.
        var above = first > 0 ? list.Area.Maximum.Y - orders[first].Transform.LocalPosition.Y - ((BoxTransform)orders[first].Transform).Area.Maximum.Y : 0;
        // Never scrolls past the end: a list 1000 high in a parent of 800 moves by 200 at most,
        // and one that fits stays at 0.
        list.AnchoredPosition = new Vector2(0, Math.Min(above, Math.Max(list.Height - list.ParentBox!.Height, 0)));
    }

    private void QuestClaimed(SeasonalPassQuestCell cell)
    {
        seasonalPassManager.CheckQuestCompletionStatus(cell.questData, out var current, out var max);
        // Checked afresh at the press, so an unfinished or already claimed order pays nothing.
        if (max > current || seasonalPassManager.RewardedQuests.ContainsKey(cell.questData.UniqueId))
            return;
        // Has to come before the redraw, which asks the manager whether the order is claimed.
        seasonalPassManager.QuestClaimed(cell.questData);
        UpdateQuestCell(cell);
        StarsArePaid?.Invoke(cell);
    }

    public void SpawnNewSeasonalQuest(ISeasonPassQuest previous, ISeasonPassQuest next) => Run(Insert(previous, next));

    private IEnumerator Insert(ISeasonPassQuest previous, ISeasonPassQuest next)
    {
        // An unknown previous order gives -1 + 1 = 0, so the new one goes to the front.
        var place = seasonalQuests.FindIndex(cell => cell.questData.UniqueId == previous.UniqueId) + 1;
        yield return Wait.Real(.1);
        var added = Make(next, seasonalsContentParent!);
        // The same index serves the scene and the list, so both keep one order.
        added.Object.SiblingIndex = place;
        seasonalQuests.Insert(place, added);
        UpdateQuests();
        OrderHasArrived?.Invoke(added);
    }
}
