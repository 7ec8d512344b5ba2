/*
 * Turns the season's stars into tiers, and tiers into rewards that are paid once. Stars enter
 * through ChangeCurrentPointsValue, which saves them, raises the tier, sets the bounds of the bar,
 * tells the listeners and recounts what can be claimed. ClaimReward then pays through RewardOf and
 * Pay and marks the reward in ClaimedRewards. The calendar must have set CurrentEvent before any
 * of this, since Tiers is read from it and is empty without a season.
 */
using System.Globalization;
using Engine;
using Halvik;

namespace Template;

/// <summary>Stars, tiers and what they pay.</summary>
public partial class SeasonalPassManager
{
    /// <summary>
    /// Names in the player's save: a changed one loses what was stored under it. PermanentBuffKey
    /// is left out when ResetEventBuffsAndCompletion clears a season, so that boost outlives it.
    /// </summary>
    private const string PointsKey = "SP_CurrentPoints", ClaimedKey = "SP_ClaimedRewardsDictionary", PremiumKey = "PremiumPassUnlocked",
        EventBuffKey = "EventDurationGoldBuffsKey", PermanentBuffKey = "PermanentGoldBuffsKey";

    private const int PayForASoldier = 3600;

    /// <summary>
    /// All stars of the season, not those since the last tier.
    /// </summary>
    public int CurrentPointsValue { get; private set; }

    /// <summary>How many tiers are reached. The one with this index comes next.</summary>
    public int CurrentTierValue { get; private set; } = 1;

    /// <summary>
    /// Both bounds are sums from the start of the season, to be compared with CurrentPointsValue
    /// directly.
    /// </summary>
    public int PointBaseForThisTierValue { get; private set; }
    public int PointsNeededForThisTierValue { get; private set; }
    public Dictionary<string, bool> ClaimedRewards { get; private set; } = [];
    public int RewardsAvailableCount { get; private set; }
    public int DailiesCompleted { get; private set; }
    public int SeasonalsCompleted { get; private set; }
    public int SeasonPassNotificationsCount { get; private set; }
    public int CostToSkipTier { get; } = 100;
    public double EventDurationGoldBuffs { get; private set; } = 1;
    public double PermanentGoldBuffs => Formulas.Buff(Save, PermanentBuffKey);

    /// <summary>
    /// Lives in the save alone, so deleting PremiumKey at the end of a season takes the pass away
    /// with no field to reset.
    /// </summary>
    public bool PremiumPassUnlocked
    {
        get => Save.GetBoolean(PremiumKey);
        private set => Save.SetBoolean(PremiumKey, value);
    }

    /// <summary>
    /// Empty without a live season: loops then do nothing, but an index would throw, so callers
    /// bound theirs by the length.
    /// </summary>
    public SeasonPassRewardsBase[] Tiers => CurrentEvent.Live?.rewards ?? [];

    /// <summary>How full a bar of the current tier is.</summary>
    public static float Progress(int points, int from, int to) => to <= from ? 0 : Math.Clamp((points - from) / (float)(to - from), 0, 1);

    // ---- Stars ----

    public int UpdateCurrentTierValue(int currentTier, int pointsNeededForThisTier, int currentPoints)
    {
        // Below the bound the given tier is returned unchecked. Passing a bound of 0 forces a full
        // count, which StartEvent relies on after loading.
        if (currentPoints < pointsNeededForThisTier)
            return currentTier;
        // Pays for one tier after another; the index of the first that is too dear equals the
        // number reached. With costs of 0, 100 and 150, 120 stars leave 120, then 20, then -130,
        // so the result is 2. Exactly 100 stars also give 2, since a remainder of 0 still counts
        // as reached.
        for (var i = 0; i < Tiers.Length; i++)
        {
            currentPoints -= Tiers[i].SeasonPointsNeeded;
            if (currentPoints < 0)
                return i;
        }
        return Tiers.Length;
    }

    /// <summary>
    /// Gives the stars at which the tier's bar starts and ends. With costs of 0, 100 and 150, tier
    /// 2 runs from 100 to 250. Tier 3, the last, is held to the same range, so its bar stays full
    /// instead of spanning nothing.
    /// </summary>
    public void SetTargetPointsForTier(int tier, out int from, out int needed)
    {
        (from, needed) = (Sum(Math.Min(tier, Tiers.Length - 1)), Sum(Math.Min(tier + 1, Tiers.Length)));

        int Sum(int tiers)
        {
            var sum = 0;
            for (var i = 0; i < tiers; i++)
                sum += Tiers[i].SeasonPointsNeeded;
            return sum;
        }
    }

    /// <summary>
    /// The tier is only ever raised here. An amount of 0 derives tier and bounds from loaded stars.
    /// </summary>
    public void ChangeCurrentPointsValue(int amount, bool lerp)
    {
        CurrentPointsValue += amount;
        Save.SetInt(PointsKey, CurrentPointsValue);
        var tier = UpdateCurrentTierValue(CurrentTierValue, PointsNeededForThisTierValue, CurrentPointsValue);
        if (CurrentTierValue < tier)
        {
            // Tiers found again while loading were reached earlier and are not logged a second
            // time.
            if (!loading)
                Log("TierVsDay", $"Tier_{tier}", $"Day_{DailyLoginSeasonal}");
            CurrentTierValue = tier;
        }
        SetTargetPointsForTier(CurrentTierValue, out var from, out var needed);
        (PointBaseForThisTierValue, PointsNeededForThisTierValue) = (from, needed);
        // Raised after tier and bounds are set, because the menu reads all three in its handler.
        CurrentPointsChanged?.Invoke(lerp);
        UpdateRewardsAvailableForClaiming();
    }

    // ---- Rewards ----

    private static string ClaimKey(int index, bool vip) => index.ToString(CultureInfo.InvariantCulture) + (vip ? "vip" : "free");

    /// <summary>
    /// The presence of the key marks a claim; the stored value is not looked at.
    /// </summary>
    public bool IsRewardClaimed(int index, bool vip) => ClaimedRewards.ContainsKey(ClaimKey(index, vip));

    /// <summary>
    /// Does not ask whether the tier is reached. Callers keep the index below both CurrentTierValue
    /// and the number of tiers, as OfferUnclaimedRewards does.
    /// </summary>
    public bool CanRewardBeClaimed(int index, bool vip) => !IsRewardClaimed(index, vip)
        && (vip ? Tiers[index].RewardTypePaid != SeasonPassRewardType.Nothing && PremiumPassUnlocked : Tiers[index].RewardTypeFree != SeasonPassRewardType.Nothing);

    /// <summary>Pays the reward of a tier that has been reached, once.</summary>
    public void ClaimReward(int index, bool vip)
    {
        // A second call for the same reward ends here and pays nothing.
        if (!CanRewardBeClaimed(index, vip))
            return;
        var (kind, amount) = RewardOf(index, vip);
        // The reward and its mark reach the disk together.
        using (Save.HoldWrites())
        {
            Pay(kind, amount);
            ClaimedRewards[ClaimKey(index, vip)] = true;
            Save.SetDictionary(ClaimedKey, ClaimedRewards);
            Save.Save();
        }
        Log("RewardClaimed", $"{index + 1}{(vip ? "_vip" : "_free")}");
        UpdateRewardsAvailableForClaiming();
        HapticFeedback.ImpactVibrate(HapticFeedback.ImpactStyle.Light);
    }

    /// <summary>As the player counts it: coins, not seconds of pay. Where nobody raids, soldiers are worth an hour of it each.</summary>
    public (SeasonPassRewardType Kind, double Amount) RewardOf(int index, bool vip)
    {
        var tier = Tiers[index];
        var (kind, amount) = vip ? (tier.RewardTypePaid, tier.AmountPaid) : (tier.RewardTypeFree, tier.AmountFree);
        // Five soldiers without raids become the pay of 5 * 3600 = 18000 seconds. The kind changes
        // with the amount, so Pay meets Army only where a PVPManager exists.
        return kind switch
        {
            SeasonPassRewardType.SoftCurrency => (kind, GameManager.GetOfflineReward((int)amount)),
            SeasonPassRewardType.Army when GameManager.PVPManager is null => (SeasonPassRewardType.SoftCurrency, GameManager.GetOfflineReward((int)amount * PayForASoldier)),
            _ => (kind, amount),
        };
    }

    /// <summary>
    /// Expects an amount already converted by RewardOf. During a farewell CurrentEvent is still the
    /// ended season, so statue, manager character and skin are the ones of that season.
    /// </summary>
    private void Pay(SeasonPassRewardType kind, double amount)
    {
        switch (kind)
        {
            case SeasonPassRewardType.SoftCurrency:
                GameManager.Currency += amount;
                break;
            case SeasonPassRewardType.HardCurrency:
                GameManager.HardCurrency += amount;
                break;
            case SeasonPassRewardType.EventDurationBuffs:
                // Boosts add up and do not multiply: two of .5 lift 1 to 2.
                EventDurationGoldBuffs += amount;
                Save.SetDouble(EventBuffKey, EventDurationGoldBuffs);
                EventBuffValueChanged?.Invoke();
                DisplayEventBuff?.Invoke();
                break;
            case SeasonPassRewardType.PermanentUpgrades:
                Save.SetDouble(PermanentBuffKey, PermanentGoldBuffs + amount);
                Game.SeasonalPassStatues.UnlockStatue(GameManager, CurrentEvent!.EventType);
                GameManager.GameMenuController.Live?.SkipAdvert = true;
                break;
            case SeasonPassRewardType.Army:
                GameManager.PVPManager!.PlayerPower += (int)amount;
                break;
            case SeasonPassRewardType.CostDiscount:
                GameManager.CostDiscount -= amount;
                GameManager.EnableManagerCharacter(CurrentEvent!.managerCharacter);
                break;
            case SeasonPassRewardType.Skin:
                GameManager.CustomisationManager.UnlockSeasonPassSkin(CurrentEvent!.EventId);
                break;
        }
    }

    private void UpdateRewardsAvailableForClaiming()
    {
        // Rewards paid by a farewell come through here too, when no season runs and no badge needs
        // a count.
        if (!inEvent)
            return;
        var hasPass = PremiumPassUnlocked;
        RewardsAvailableCount = 0;
        // The tier starts at 1 even where there are no tiers, hence the smaller of the two.
        for (var i = 0; i < Math.Min(Tiers.Length, CurrentTierValue); i++)
        {
            RewardsAvailableCount += hasPass && !IsRewardClaimed(i, true) ? 1 : 0;
            RewardsAvailableCount += Tiers[i].RewardTypeFree != SeasonPassRewardType.Nothing && !IsRewardClaimed(i, false) ? 1 : 0;
        }
        CountNotifications();
    }

    private void CountNotifications()
    {
        SeasonPassNotificationsCount = RewardsAvailableCount + DailiesCompleted + SeasonalsCompleted;
        UpdateSeasonPassBadges?.Invoke();
    }

    // ---- The gold pass, and the quick way up ----

    public void PremiumPassUnlockPressed()
    {
        // Only asks for the purchase. The pass itself arrives through UnlockPremiumPass.
        if (!PremiumPassUnlocked)
            TryBuySeasonPass?.Invoke();
    }

    /// <summary>Something was bought in the store; here only the pass of a season counts.</summary>
    public void UnlockPremiumPass(string iapId)
    {
        // Ids that belong to no season's pass are ignored.
        if (!GameManager.SeasonalPassEventsList.Exists(season => season.IapString == iapId))
            return;
        if (!inEvent)
        {
            // It was paid for, so the next season begins with it.
            Save.SetBoolean(WaitingPassKey, true);
            return;
        }
        if (PremiumPassUnlocked || iapId != CurrentEvent!.IapString)
            return;
        // Set before the recounts and the event, since both the count of rewards and the menu read
        // it.
        PremiumPassUnlocked = true;
        Log("PremiumPurchased");
        UpdateCompletedQuests();
        UpdateRewardsAvailableForClaiming();
        PremiumPassPurchaseSuccess?.Invoke();
        ToggleSeasonPassShopItem?.Invoke(false);
    }

    /// <summary>False at the last tier, where nothing is left to skip.</summary>
    public bool CanSkipTier => inEvent && CurrentTierValue < Tiers.Length && PointsNeededForThisTierValue > CurrentPointsValue;

    /// <summary>
    /// Charges nothing itself; it adds just the missing stars. At 120 of 250 that is 130, and
    /// landing exactly on the bound reaches the tier.
    /// </summary>
    public void SkipToNextTierStartPoint()
    {
        if (!CanSkipTier)
            return;
        ChangeCurrentPointsValue(PointsNeededForThisTierValue - CurrentPointsValue, true);
        Log("SkippedToNextTier");
    }
}
