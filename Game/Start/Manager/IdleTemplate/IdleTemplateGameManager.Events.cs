using System.Numerics;
using Halvik.Extensions;

namespace Template;

/// <summary>What the economy announces. Raised on the spot; a listener that fails stops whoever brought the news.</summary>
public abstract partial class IdleTemplateGameManager
{
    /// <summary>Seconds that are paid, the reward, seconds away, and the most that is ever paid. Who hears it releases the reward.</summary>
    public event Action<int, DeferredCurrencyChange, int, int>? OfflineHasEnded;
    public event Action<bool>? UiHasCoveredScreen;
    public event Action<bool>? OfflineEarningsAvailabilityHasChanged;
    public event Action<bool>? CampaignAvailabilityHasChanged;
    public event Action<bool>? SpinAvailabilityHasChanged;
    public event Action<bool>? SpinMultiplierAvailabilityHasChanged;
    public event Action? LanguageHasChanged;
    /// <summary>The player has answered the survey. Who hears it releases the reward.</summary>
    public event Action<DeferredHardCurrencyChange>? SurveyRewardHasCompleted;
    public event Action? ManagerCharacterHasBeenEnabled;

    public event Action? ManagerHasBeenPurchased;
    public event Action<MetaDataStorageIdleSpecialOffer>? SpecialOfferHasBeenPurchased;

    /// <summary>Anything that was paid for, under its usual name, also when it was bought in a sale. Ownership is up to date by then.</summary>
    public event Action<string>? ProductHasBeenPurchased;
    public event Action? NoAdvertsHasBeenPurchased;
    public event Action? DoubleMoneyHasBeenPurchased;
    public event Action<double, double>? CurrencyHasChanged;
    public event Action<double, double>? HardCurrencyHasChanged;
    public event Action<IdleUpgrade, int>? UpgradeHasChangedLevel;
    public event Action<MetaDataStorageIdleHardCurrencyItem, int>? HardCurrencyItemHasChangedLevel;
    /// <summary>The upgrade, the area or class, and the new level.</summary>
    public event Action<IdleUpgrade, string, int>? AreaUpgradeHasChangedLevel;
    public event Action<int, int>? WorldHasChanged;
    public event Action<int>? ZoneHasUnlocked;
    public event Action<string>? AreaHasUnlocked;
    public event Action<int, int>? ZoneHasChanged;
    public event Action? GameModifierHasChanged;
    /// <summary>How many soldiers, what each paid, and who brought the money.</summary>
    public event Action<int, double, object?>? ProductHasProcessed;
    public event Action<MetaDataStorageIdleSpecialOffer>? SpecialOfferHasStarted;
    public event Action<MetaDataStorageIdleSpecialOffer>? SpecialOfferHasEnded;
    /// <summary>Nothing changes a running offer yet.</summary>
    public event Action<MetaDataStorageIdleSpecialOffer> SpecialOfferExperimentHasChanged { add { } remove { } }
    public event Action<int, Vector3>? ShowSoftCurrencyUIEarnEffect;
    public event Action<int, Vector3>? ShowHardCurrencyUIEarnEffect;
    public event Action? DailyBuffHasChanged;

    public void InvokeBuffChanged() => DailyBuffHasChanged?.Invoke();

    internal void RaiseUpgradeHasChangedLevel(IdleUpgrade upgrade, int level) => UpgradeHasChangedLevel?.Invoke(upgrade, level);
    internal void RaiseAreaUpgradeHasChangedLevel(IdleUpgrade upgrade, string extraId, int level) => AreaUpgradeHasChangedLevel?.Invoke(upgrade, extraId, level);
    internal void RaiseHardCurrencyItemHasChangedLevel(MetaDataStorageIdleHardCurrencyItem item, int level) => HardCurrencyItemHasChangedLevel?.Invoke(item, level);
    internal void RaiseAreaHasUnlocked(string areaId) => AreaHasUnlocked?.Invoke(areaId);
    internal void RaiseZoneHasUnlocked(int zone) => ZoneHasUnlocked?.Invoke(zone);

    // What was paid for reaches the player even if somebody who hears of it fails.
    internal void RaiseSpecialOfferHasStarted(MetaDataStorageIdleSpecialOffer offer) => SpecialOfferHasStarted.SafeInvoke(offer);
    internal void RaiseSpecialOfferHasEnded(MetaDataStorageIdleSpecialOffer offer) => SpecialOfferHasEnded.SafeInvoke(offer);
    internal void RaiseSpecialOfferHasBeenPurchased(MetaDataStorageIdleSpecialOffer offer) => SpecialOfferHasBeenPurchased.SafeInvoke(offer);
    internal void RaiseSurveyRewardHasCompleted(DeferredHardCurrencyChange reward) => SurveyRewardHasCompleted?.Invoke(reward);
}
