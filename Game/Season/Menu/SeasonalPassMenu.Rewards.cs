/*
 * Builds the track of reward tiers, keeps its cards up to date and animates the line that climbs
 * along it. SetUpRewards makes a step with a golden and a free card for each tier, and
 * UpdateAllRewardCells then sets their state from the season manager. Claims and tier skips are
 * checked and booked with the manager before anything is redrawn. The line is drawn from
 * currentFillCheckPoint, which Climb moves towards ReachedCheckPoint in a coroutine held in
 * lerpMiddle, so that one climb runs at a time. CurrentTierValue counts reached tiers, while the
 * index of a step starts at zero.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using Engine;
using Halvik.Ui;
using Template;

namespace Game;

/// <summary>The track of tiers. The first one lies at the bottom.</summary>
public partial class SeasonalPassMenu
{
    public const float TierHeight = 104;

    /// <summary>Between the next tier and the one after it.</summary>
    public const float RoomForSkip = 60;

    private const float RoomAbove = 240;
    /// <summary>
    /// From this index on, MoveRewardsScrollRectToCheckPoint scrolls two steps further.
    /// </summary>
    private const int FirstFarTier = 11;

    /// <summary>The golden rewards are the player's from now on.</summary>
    public event Action? GoldPassIsBought;

    /// <summary>
    /// In rising order of tiers, the reverse of their order in the scene.
    /// </summary>
    public IReadOnlyList<SeasonalPassTierCheckPoint> Steps => tierCheckPoints;

    /// <summary>A reward was paid, at the place of its card.</summary>
    public event Action<SeasonalPassCell>? RewardIsPaid;

    public void SetUpRewards()
    {
        for (var i = 0; i < seasonalPassManager.Tiers.Length; i++)
        {
            var step = TierCheckPointBase!.Copy(tierCheckpointsParent).Get<SeasonalPassTierCheckPoint>()!;
            // Each new step goes in front of the earlier ones. Three tiers end up as 3, 2, 1 in
            // the scene, with the first at the bottom.
            step.Object.SiblingIndex = 0;
            Write(step.NumberText, (i + 1).ToString(CultureInfo.InvariantCulture));
            tierCheckPoints.Add(step);
            step.skipTierButton!.Clicked += SkipTierPressed;
            SetUp(step.vipReward!, i, true);
            SetUp(step.freeReward!, i, false);
            // The hidden card still has its Id, which MoveSkipTierPrompt reads.
            if (seasonalPassManager.Tiers[i].RewardTypeFree == SeasonPassRewardType.Nothing)
                step.freeReward!.Object.Active = false;
        }
        // No tier lies below the first, so the line leading up to it is hidden.
        if (tierCheckPoints is [var first, ..])
            first.Fillbar!.Object.Parent!.Active = false;
    }

    private void SetUp(SeasonalPassCell cell, int index, bool vip)
    {
        (cell.Id, cell.Vip) = (index, vip);
        cell.button!.Clicked += () => RewardButtonPressed(cell);
    }

    // ---- Cards ----

    public void UpdateAllRewardCells()
    {
        foreach (var step in tierCheckPoints)
        {
            UpdateRewardCell(step.vipReward!);
            UpdateRewardCell(step.freeReward!);
        }
        MoveSkipTierPrompt();
    }

    private void MoveSkipTierPrompt()
    {
        foreach (var step in tierCheckPoints)
        {
            // With 3 tiers reached, the step at index 3 has ahead 0 and shows the prompt, and the
            // one at index 4 has ahead 1 and grows to 104 + 60 = 164 to make room. When no skip is
            // possible, -1 fits neither case.
            var ahead = seasonalPassManager.CanSkipTier ? step.freeReward!.Id - seasonalPassManager.CurrentTierValue : -1;
            step.skip!.Active = ahead == 0;
            step.room!.preferredHeight = ahead == 1 ? TierHeight + RoomForSkip : TierHeight;
        }
    }

    /// <summary>
    /// Two conditions decide the look: the tier is reached, and the card is free or the gold pass
    /// is owned. With 3 tiers reached and no pass, the golden card at index 2 shows shadow and lock
    /// but isn't dimmed, and its button is off.
    /// </summary>
    public void UpdateRewardCell(SeasonalPassCell cell)
    {
        SetIconAndTextForReward(cell);
        var owned = !cell.Vip || seasonalPassManager.PremiumPassUnlocked;
        var reached = cell.Id < seasonalPassManager.CurrentTierValue;
        var unlocked = reached && owned;
        var claimed = seasonalPassManager.IsRewardClaimed(cell.Id, cell.Vip);
        cell.lockedShadow!.Active = !unlocked;
        cell.lockIconForVip!.Active = cell.Vip && !owned;
        cell.claimedParent!.Active = unlocked && claimed;
        cell.ReadyToClaim!.Active = unlocked && !claimed;
        cell.button!.interactable = unlocked && !claimed;
        // Not dimmed once reached, even without the gold pass.
        cell.dim!.enabled = !reached;
        cell.rewardIcon!.colour = Colour.White.WithAlpha(reached ? 1 : .55f);
    }

    public void SetIconAndTextForReward(SeasonalPassCell cell)
    {
        var (kind, amount) = seasonalPassManager.RewardOf(cell.Id, cell.Vip);
        cell.Kind = kind;
        // Rewards in percent are kept as fractions: .125 becomes 12.5.
        var percent = Math.Round(amount * 100, 1).ToString(CultureInfo.InvariantCulture);
        // A kind without a line here, such as Nothing, gets empty texts and no icon. The title of
        // a skin depends on the event, so that line needs a current one.
        var (icon, title, value) = kind switch
        {
            SeasonPassRewardType.SoftCurrency => ("coins", "+" + UiManager.ShortValue(amount), Localise("loc_idle_coins_desc")),
            SeasonPassRewardType.HardCurrency => ("gem", "+" + UiManager.ShortValue(amount), Localise("loc_idle_gems__desc")),
            SeasonPassRewardType.EventDurationBuffs => ("bolt", Format("loc_idle_season_pass_extra_income", percent), Localise("loc_idle_season_pass_event_duration_buff_desc")),
            SeasonPassRewardType.PermanentUpgrades => ("star", Format("loc_idle_season_pass_permanentupgrades_description", percent), Localise("loc_idle_season_pass_permanentupgrades_title")),
            SeasonPassRewardType.Army => ("soldier", Format("loc_idle_extra_units_desc", amount), Localise("loc_idle_extra_units_title")),
            SeasonPassRewardType.CostDiscount => ("cart", Format("loc_idle_cost_discount_desc", percent), Localise("loc_idle_cost_discount_title")),
            SeasonPassRewardType.Skin => ("paint", Localise("loc_idle_season_pass_skin_description"), Localise("season_pass_skin_title_" + seasonalPassManager.CurrentEvent!.EventId, Sheet)),
            _ => ("", "", ""),
        };
        cell.rewardIcon!.sprite = icon;
        Write(cell.rewardTitle, title);
        Write(cell.rewardValue, value);
    }

    private void RewardButtonPressed(SeasonalPassCell cell)
    {
        // Asks the manager again instead of relying on the button state, which dates from the last
        // refresh.
        if (cell.Id >= seasonalPassManager.CurrentTierValue || !seasonalPassManager.CanRewardBeClaimed(cell.Id, cell.Vip))
            return;
        seasonalPassManager.ClaimReward(cell.Id, cell.Vip);
        // Comes before the event, so its listeners find the card already redrawn.
        UpdateAllRewardCells();
        RewardIsPaid?.Invoke(cell);
    }

    public void SkipTierPressed()
    {
        if (!seasonalPassManager.CanSkipTier)
            return;
        // With too few gems the press leads to the shop, and nothing is booked.
        if (GameManager.HardCurrency < seasonalPassManager.CostToSkipTier)
        {
            GameManager.ShowIapStorePanel();
            return;
        }
        // Price and tier change within one hold, so that no write stores the one without the
        // other.
        using (SaveGameManager.HoldWrites())
        {
            GameManager.HardCurrency -= seasonalPassManager.CostToSkipTier;
            seasonalPassManager.SkipToNextTierStartPoint();
        }
        // The prompt moves at once, while the cards change when the line reaches them.
        MoveSkipTierPrompt();
        Climb(skippedTier: true);
    }

    // ---- The line between the cards ----

    private float ReachedCheckPoint => TierProgress + seasonalPassManager.CurrentTierValue - 1;

    /// <summary>
    /// Puts the line straight where it belongs. With 3 tiers reached and a quarter of the next one
    /// done, that is .25 + 3 - 1 = 2.25: past the disc at index 2, a quarter of the way to index 3.
    /// </summary>
    public void SetBarFillOnStart()
    {
        currentFillCheckPoint = ReachedCheckPoint;
        ShowLine();
    }

    private void ShowLine()
    {
        for (var i = 0; i < tierCheckPoints.Count; i++)
        {
            // Each bar leads up to its own step. At 2.25 the bar of index 2 is full (1.25 cut to
            // 1), that of index 3 has .25, and that of index 4 is empty.
            tierCheckPoints[i].Fillbar!.fillAmount = Math.Clamp(currentFillCheckPoint - i + 1, 0, 1);
            tierCheckPoints[i].disc!.colour = currentFillCheckPoint >= i ? Reached : Ahead;
        }
    }

    public static readonly Colour Reached = Colour.Hex("#FFBB14"), Ahead = Colour.Hex("#8794A1");

    /// <summary>
    /// Cuts a running climb short and shows its end state, both line and cards.
    /// </summary>
    private void FinishClimb()
    {
        lerpMiddle?.Stop();
        lerpMiddle = null;
        SetBarFillOnStart();
        UpdateAllRewardCells();
    }

    private void Climb(bool skippedTier)
    {
        lerpMiddle?.Stop();
        // Starts from where the line is drawn now, so a climb that replaces another goes on
        // without a jump. If the line is already there or beyond, none starts.
        lerpMiddle = currentFillCheckPoint < ReachedCheckPoint ? Run(LerpMiddleBar(skippedTier)) : null;
    }

    private IEnumerator LerpMiddleBar(bool skippedTier)
    {
        // The target is fixed here. Points that come in during the climb need another call of
        // Climb.
        var (start, target) = (currentFillCheckPoint, ReachedCheckPoint);
        if (!skippedTier)
            MoveRewardsScrollRectToCheckPoint((int)start);
        for (var progress = 0.0; progress < 1;)
        {
            progress = Math.Min(progress + Host.Clock.UnscaledDelta * ClimbsPerSecond, 1);
            var before = (int)currentFillCheckPoint;
            currentFillCheckPoint = start + (target - start) * (float)progress;
            ShowLine();
            // True when the whole number has grown: from 2.9 to 3.1 the line has passed the disc
            // at index 3. Beyond the last tier there is no step to light up.
            if ((int)currentFillCheckPoint > before && (int)currentFillCheckPoint < tierCheckPoints.Count)
            {
                var step = tierCheckPoints[(int)currentFillCheckPoint];
                step.Reach();
                UpdateRewardCell(step.vipReward!);
                UpdateRewardCell(step.freeReward!);
                // The climb rests at the tier in real time, with the line and both cards already
                // updated.
                yield return Wait.Real(RestsAtTier);
            }
            yield return null;
        }
        lerpMiddle = null;
        // Covers cards that the loop did not refresh, such as those of tiers passed together
        // within one frame.
        UpdateAllRewardCells();
    }

    /// <summary>
    /// A negative Y moves the track down and so brings higher tiers into view. With a track of
    /// 2000, a panel of 800 and 20 tiers, the way is 2000 - 800 + 240 = 1440: index 5 gives -360,
    /// and index 11, counted as 13 steps, gives -936.
    /// </summary>
    public void MoveRewardsScrollRectToCheckPoint(int index)
    {
        var track = (BoxTransform)tierCheckpointsParent!.Transform;
        var steps = index >= FirstFarTier ? index + 2 : index;
        track.AnchoredPosition = new Vector2(0, -(track.Size.Y - panelsRect!.BoxTransform.Height + RoomAbove) * steps / Math.Max(tierCheckPoints.Count, 1));
    }

    /// <summary>A new track has no height before its first frame is over.</summary>
    private IEnumerator ScrollOnceMeasured()
    {
        yield return Wait.EndOfFrame;
        ScrollToLatestUnclaimedReward();
    }

    public void ScrollToLatestUnclaimedReward()
    {
        // The tier value may be higher than the number of steps, so the search is cut to those
        // that exist.
        var reached = Math.Min(tierCheckPoints.Count, seasonalPassManager.CurrentTierValue);
        // Searches from the bottom, so it stops at the lowest tier with something to claim, golden
        // or free.
        for (var i = 0; i < reached; i++)
        {
            if (seasonalPassManager.CanRewardBeClaimed(i, true) || seasonalPassManager.CanRewardBeClaimed(i, false))
            {
                MoveRewardsScrollRectToCheckPoint(i);
                return;
            }
        }
        // With nothing to claim, the track shows the last reached tier, or the first one if none
        // is reached yet.
        MoveRewardsScrollRectToCheckPoint(Math.Max(seasonalPassManager.CurrentTierValue - 1, 0));
    }
}
