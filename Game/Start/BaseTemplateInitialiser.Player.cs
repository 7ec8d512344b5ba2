using Engine;
using Halvik;
using Halvik.Helper;

namespace Template;

/// <summary>Who plays, since when, and what is shown to such players.</summary>
public abstract partial class BaseTemplateInitialiser
{
    private const string FirstLaunchTimeKey = "BaseTemplateInitialiser_FirstLaunchTime";
    private const string PlayerIdKey = "BaseTemplateInitialiser_PlayerID";
    private const string DebugOffsetDaysKey = "BaseTemplateInitialiser_DebugOffsetDays";
    private const string DebugLimitedNoAdsKey = "BaseTemplateInitialiser_DebugLimitedNoAds";
    private const double SecondsPerDay = 86400;

    /// <summary>When the game was launched first, by the local calendar, in seconds since 1970.</summary>
    public double FirstLaunchTime
    {
        get => TemplateSaveGameManager.GetDouble(FirstLaunchTimeKey, LocalSeconds(Host.Clock.Local));
        set => TemplateSaveGameManager.SetDouble(FirstLaunchTimeKey, value);
    }

    /// <summary>The beginning of today, by the local calendar, in seconds since 1970.</summary>
    public double LocalDayEpochSeconds => LocalSeconds(Host.Clock.Local.Date) + DebugOffsetDays * SecondsPerDay;

    public string PlayerId => TemplateSaveGameManager.GetOrSetString(PlayerIdKey, DeviceHelper.DeviceId);

    /// <summary>The first segment whose conditions the player meets. Asked anew each time, since playing changes it.</summary>
    public virtual string Segment
    {
        get
        {
            if (templateMetaData.Live is not { } data)
                return MetaDataStorageTemplateSegment.Default;
            var region = Locale.Region;
            var tier = data.GetDataStorage<MetaDataStorageTemplateSegmentTier>().Find(one => one.region == region).Live?.tier ?? "";
            var day = (int)Math.Floor(Math.Max(0, LocalSeconds(Host.Clock.Local) - FirstLaunchTime) / SecondsPerDay) + 1;
            var adverts = AdvertManager.DailyVideoRewardCount;
            var secondsSinceAdvert = (int)Math.Min(AdvertManager.TimeSinceVideoRewardComplete, int.MaxValue);
            return data.GetDataStorage<MetaDataStorageTemplateSegment>()
                .Find(one => one.CheckRequirements(tier, day, IapManager.HasPurchases, adverts, secondsSinceAdvert))
                .Live?.id ?? MetaDataStorageTemplateSegment.Default;
        }
    }

    public bool PrivacyPolicyUrlValid => RuntimeConfiguration.Live is { privacyPolicyUrl.Length: > 0 };

    /// <summary>Opens the policy inside the game. False when there is none.</summary>
    public bool ShowPrivacyPolicy(string title, string closeButtonText)
    {
        if (RuntimeConfiguration.Live is not { privacyPolicyUrl: { Length: > 0 } url })
            return false;
        WebView.OpenWebView(url, title, closeButtonText);
        return true;
    }

    // ---- For the debug menu ----

    public int DebugOffsetDays
    {
        get => TemplateSaveGameManager.GetInt(DebugOffsetDaysKey);
        set => TemplateSaveGameManager.SetInt(DebugOffsetDaysKey, value);
    }

    public bool DebugLimitedNoAds
    {
        get => TemplateSaveGameManager.GetBoolean(DebugLimitedNoAdsKey);
        set => TemplateSaveGameManager.SetBoolean(DebugLimitedNoAdsKey, value);
    }

    public bool DebugPurchaseNoAds
    {
        set => IapManager.PurchaseNoAds(null, null, null, null, "");
    }

    public bool DebugRestart
    {
        set => Restart();
    }

    private static double LocalSeconds(DateTime local) => (local - DateTime.UnixEpoch).TotalSeconds;
}
