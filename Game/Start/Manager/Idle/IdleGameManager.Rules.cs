using Engine;
using Halvik;
using Halvik.Ui;
using Template;

namespace Game;

/// <summary>What this game answers where the template asks: prices, the order of building, and what counts as owned.</summary>
public partial class IdleGameManager
{
    private const string CompletePassOutKey = "IdleGameManager_CompletePassOut";
    private const string NotCompletePassOutKey = "IdleGameManager_NotCompletePassOut";
    private const string UnlockActiveDurationKey = "IdleGameManager_UnlockActiveDuration";
    private const int QuietAfterVideo = 360;
    private const string DiscountItem = "hc_upgradediscount";
    private const string WardrobeMenu = "Customization";
    private const int AreasOfACompleteTraining = 3;

    private MetaDataStorageIdleHardCurrencyItem? discount;

    /// <summary>Since when the present stretch of play counts, in seconds since 1970.</summary>
    private double unlockStartTime;

    public event Action<int>? SoldierGraduated;

    public bool PrestigeEnabled => ExperimentMode is GameIdleTemplateInitialiser.ExperimentMode.PrestigeMap1 or GameIdleTemplateInitialiser.ExperimentMode.PrestigeMap2;
    public bool RaidsEnabled => !PrestigeEnabled;
    public bool DominationEnabled => true;

    /// <summary>A product of earlier versions. Whoever owns it has no adverts and the manager.</summary>
    public string LegacyNoAdsIap => Halvik.Helper.ApplicationConfiguration.BuildIdentifier + ".iap8";

    public override bool NoAdsMode => base.NoAdsMode || IapManager.HasPurchasedNonConsumable(LegacyNoAdsIap);
    public override bool HasManager => base.HasManager || IapManager.HasPurchasedNonConsumable(LegacyNoAdsIap);

    // ---- Adverts ----

    /// <summary>Nobody is interrupted while buying.</summary>
    public override bool CanShowInterstitial(AdvertServedReason reason) => reason != AdvertServedReason.Upgrade && base.CanShowInterstitial(reason);

    /// <summary>In the group that tries segments, players of any segment are left alone, and all others for some minutes after each video.</summary>
    public override bool InterstitialApplicable
    {
        get
        {
            if (!base.InterstitialApplicable)
                return false;
            if (ExperimentMode != GameIdleTemplateInitialiser.ExperimentMode.Segment)
                return true;
            var data = TemplateInitialiser.TemplateMetaData!;
            var region = Locale.Region;
            var tier = data.GetDataStorage<MetaDataStorageTemplateSegmentTier>().Find(one => one.region == region).Live?.tier ?? "";
            var day = (int)(Math.Max(0, (Host.Clock.Local - DateTime.UnixEpoch).TotalSeconds - FirstLaunchTime) / 86400) + 1;
            var sinceVideo = (int)Math.Min(AdvertManager.TimeSinceVideoRewardComplete, int.MaxValue);
            return !data.GetDataStorage<MetaDataStorageTemplateSegment>().Exists(segment => segment.CheckRequirements(tier, day, IapManager.HasPurchases, new Dictionary<int, int>(), sinceVideo))
                && sinceVideo >= QuietAfterVideo;
        }
    }

    // ---- Soldiers and the time it took to train them, for the report at each new area ----

    public int CompletePassOutCount
    {
        get => SaveGameManager.GetInt(CompletePassOutKey);
        set => SaveGameManager.SetInt(CompletePassOutKey, value);
    }

    public int NotCompletePassOutCount
    {
        get => SaveGameManager.GetInt(NotCompletePassOutKey);
        set => SaveGameManager.SetInt(NotCompletePassOutKey, value);
    }

    /// <summary>Seconds of play since the last area was opened, up to the present stretch.</summary>
    public double UnlockActiveDuration
    {
        get => SaveGameManager.GetDouble(UnlockActiveDurationKey);
        set => SaveGameManager.SetDouble(UnlockActiveDurationKey, value);
    }

    // ---- Areas ----

    /// <summary>The site's work is done. A bought area stands at once.</summary>
    public bool GetAreaBuilt(string areaId) => IsSpecialOfferArea(areaId)
        ? HasPuchasedSpecialOfferArea(areaId)
        : areaId is nameof(AreaId.BusStop) or nameof(AreaId.Entrance) || SaveGameManager.GetBoolean(GetAreaBuiltKey(areaId, World));

    /// <summary>Where the building itself stores that it has been built.</summary>
    public static string GetAreaBuiltKey(string areaId, int world) => world == 0 ? areaId + "_built" : $"{areaId}_world{world}_built";

    /// <summary>An area's turn comes when all before it have been built, not only bought.</summary>
    public override AreaUnlockState CanUnlockArea(string areaId, bool ignoreCost = false) => CanUnlockArea(areaId, ignoreCost, GetAreaBuilt);

    public override void LogUnlockArea(string areaId)
    {
        base.LogUnlockArea(areaId);
        CountActiveTime();
        var seconds = UnlockActiveDuration;
        var completed = seconds > 0 ? (float)(CompletePassOutCount * 60 / seconds) : 0;
        var notCompleted = seconds > 0 ? (float)(NotCompletePassOutCount * 60 / seconds) : 0;
        AnalyticsManager.LogDesignEvent(completed + notCompleted, ["UnlockArea", areaId, "TroopsPerMinute"]);
        AnalyticsManager.LogDesignEvent(completed, ["UnlockArea", areaId, "TroopsPerMinuteCompleted"]);
        AnalyticsManager.LogDesignEvent(notCompleted, ["UnlockArea", areaId, "TroopsPerMinuteNotCompleted"]);
        AnalyticsManager.LogDesignEvent((float)GetOfflineReward(60), ["UnlockArea", areaId, "OfflineEarningsPerMinute"]);
        UnlockActiveDuration = 0;
        CompletePassOutCount = NotCompletePassOutCount = 0;
    }

    public override void OnGraduate(Character character)
    {
        base.OnGraduate(character);
        if (character.AreasCompleted == AreasOfACompleteTraining)
            CompletePassOutCount++;
        else
            NotCompletePassOutCount++;
        SoldierGraduated?.Invoke(1);
    }

    // ---- Prices ----

    public override double GetGameCostMuliplier(IdleUpgrade idleUpgrade, int world, int zone) =>
        idleUpgrade != IdleUpgrade.PremiumProductMultiplier && discount.Live is { } item ? GetHardCurrencyItemMultiplier(item) : 1;

    public override double GetGameCostMuliplier(IdleUpgrade idleUpgrade, string extraId, int world, int zone)
    {
        var factor = GetGameCostMuliplier(idleUpgrade, world, zone);
        return idleUpgrade == IdleUpgrade.DominationBoatCapacity1 ? factor * warBoatModifiers[extraId].costMultiplier : factor;
    }

    // ---- Offers ----

    public override bool CanShowNonConsumable(MetaDataStorageIdleNonConsumable nonConsumable, DisplayArea displayArea) => nonConsumable.id switch
    {
        // Nobody buys a wardrobe that does not exist.
        NonConsumable.Customization => GameMenuController.Live?.Knows(WardrobeMenu) == true && !IapManager.HasPurchasedNonConsumable(nonConsumable.iap),
        NonConsumable.DoubleMoney => true,
        NonConsumable.MMA => displayArea != DisplayArea.MainHUD && !HasPuchasedSpecialOfferArea(nameof(AreaId.Area_MMA)),
        _ => false,
    };

    /// <summary>Only boats at sea can be hurried.</summary>
    public override bool GetIsRewardedVideoOfferApplicable(MetaDataStorageRewardedVideo.Type powerUpType) => powerUpType == MetaDataStorageRewardedVideo.Type.DeploymentSpeedup
        ? WarController?.CurrentMission is not null && WarBoatsController.Live is { AnyBoatDeployed: true } : base.GetIsRewardedVideoOfferApplicable(powerUpType);

    protected override void OnProductPurchased(string iap)
    {
        switch (NonConsumableList.Find(product => product.iap == iap).Live)
        {
            case { id: NonConsumable.Customization }:
                mainMenuPanel?.SetCustomizationState(true);
                break;
            // In the same breath as the payment is written down, or a kill in between would cost what an area brings.
            case { id: NonConsumable.MMA }:
                ExpireSpecialOffer(AreaId.Area_MMA);
                UnlockIAPArea(nameof(AreaId.Area_MMA));
                break;
        }
        base.OnProductPurchased(iap);
    }

    // ---- Organs ----

    private void OnProductHasProcessed(int count, double value, object? source)
    {
        if ((source as Character).Live is not { } character)
            return;
        character.ProgressMeter.Live?.CollectMoney(UiManager.ShortValue(value));
        character.AddGraduationMoney(value);
        OnGraduate(character);
    }

    /// <summary>Books the time played so far and begins a new stretch.</summary>
    private void CountActiveTime()
    {
        UnlockActiveDuration += Math.Max(RealEpochSeconds - unlockStartTime, 0);
        unlockStartTime = RealEpochSeconds;
    }

    private void CountActiveTimeInPlay()
    {
        if (IsPlaying)
            CountActiveTime();
    }
}
