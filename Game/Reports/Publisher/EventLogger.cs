using System.Security.Cryptography;
using Brivant.Analytics.Data.Events;
using Brivant.Analytics.Data.UserProperties;
using Brivant.Analytics.Helpers;

namespace Brivant.Analytics;

/// <summary>
/// Puts adverts, purchases and signs of the player into bags, keeps the bags on the disk, and sends them to the publisher
/// once the player has allowed it. No report ever stops its caller.
/// </summary>
public partial class EventLogger : IEventLogger
{
    private const uint Schema = 20200;
    private const float SecondsBetweenActivity = 20;

    private readonly BatchManager.BatchManager batchManager;
    private readonly AnalyticsBehaviour analyticsBehaviour = AnalyticsBehaviour.GetInstance();
    private readonly string apiKey;
    private readonly bool isProductionMode;
    private readonly int hash = RandomNumberGenerator.GetInt32(int.MaxValue);
    private readonly FileTurn files = new();
    private CancellationTokenSource? livingTokenSource;

    public EventLogger(string apiKey, bool isProductionMode, string? uid, string? adid)
    {
        (this.apiKey, this.isProductionMode) = (apiKey, isProductionMode);
        LogHelper.Attach(analyticsBehaviour);
        ConfigureHostHooks();
        FileHelper.Init();
        FileHelper.EnsureFolderForVersion(Schema);
        batchManager = new BatchManager.BatchManager(Schema, KnownVersions, GetProperties(uid, adid));
        Enable();
    }

    /// <summary>Of the schema of bags; each lies in a folder of its own.</summary>
    public static uint[] KnownVersions => [10000, 20000, 20100, Schema];

    /// <summary>The number of the bag that takes what is reported now.</summary>
    public ulong OpenBag => batchManager.Preferences.CurrentBatchIndex;

    /// <summary>A worker reads or writes files just now.</summary>
    internal bool IsAtFiles => files.IsTaken;

    /// <summary>A bag is on its way, or about to be.</summary>
    internal bool IsSending => isSending;

    public static List<UserPropertyT>? GetProperties(string? uid, string? adid)
    {
        List<UserPropertyT> properties = [];
        if (!string.IsNullOrEmpty(uid))
            properties.Add(new UserPropertyT { Type = UserPropertyType.UserId, UserIdUserProperty = new UserIdPropertyT { Value = uid } });
        if (!string.IsNullOrEmpty(adid))
            properties.Add(new UserPropertyT { Type = UserPropertyType.AdId, AdidUserProperty = new AdidPropertyT { Value = adid } });
        return properties.Count > 0 ? properties : null;
    }

    // ---- Its life: it rests while the game does ----

    private void ConfigureHostHooks()
    {
        analyticsBehaviour.userActivityMinDuration = SecondsBetweenActivity;
        analyticsBehaviour.OnUserActivityReport += UserActivity;
        analyticsBehaviour.OnDisabled += Disable;
        analyticsBehaviour.OnApplicationPaused += paused =>
        {
            if (paused)
                Disable();
            else
                Enable();
        };
    }

    public void Enable()
    {
        analyticsBehaviour.OnEnabled -= Enable;
        StopLoops();
        var living = livingTokenSource = new CancellationTokenSource();
        TaskHelper.RunLoopTask(500, living, SaveBatchLoopAction);
        TaskHelper.RunLoopTask(10, living, SavePreferencesLoopAction);
        TaskHelper.RunLoopTask(3000, 500, 5000, 30000, living, SendBatchLoopAction);
    }

    /// <summary>The game may never come back from a pause, so everything goes to the disk before this returns.</summary>
    public void Disable()
    {
        analyticsBehaviour.OnEnabled -= Enable;
        analyticsBehaviour.OnEnabled += Enable;
        if (livingTokenSource is null)
            return;
        StopLoops();
        SaveNow();
        if (!batchManager.Preferences.Write())
            batchManager.DiskErrorReported = true;
    }

    private void StopLoops()
    {
        livingTokenSource?.Cancel();
        livingTokenSource?.Dispose();
        livingTokenSource = null;
    }

    private void SavePreferencesLoopAction(int loopCount)
    {
        if (!batchManager.Preferences.WriteBeside())
            batchManager.DiskErrorReported = true;
    }

    // ---- What is reported ----

    public virtual void InterstitialDisplay(string postScreen, List<NameValue>? parameters) => Display(AdType.interstitial, postScreen, parameters);

    public virtual void RewardedDisplay(string videoType, List<NameValue>? parameters) => Display(AdType.rewardedvideo, videoType, parameters);

    private void Display(AdType type, string location, List<NameValue>? parameters) => batchManager.AddEvent(new AdvertisementDisplayEventT
    {
        AdType = type,
        Location = location,
        Parameters = ConversionHelper.ConvertEventParameters(parameters),
        Ts = TimeHelper.GetTs(),
    });

    public virtual void AdvertisementRevenueEvent(
        string adUnit, string adFormat, double publisherRevenue, string precision, string placement, string networkName, string networkPlacement,
        string creativeID, List<NameValue>? parameters) => batchManager.AddEvent(new AdvertisementRevenueEventT
        {
            AdunitId = adUnit,
            AdunitFormat = adFormat,
            CreativeId = creativeID,
            NetworkName = networkName,
            NetworkPlacement = networkPlacement,
            Placement = placement,
            PublisherRevenue = publisherRevenue,
            Precision = precision,
            Parameters = ConversionHelper.ConvertEventParameters(parameters),
            Ts = TimeHelper.GetTs(),
        });

    public virtual void InAppPurchase(
        bool isProdEnv, decimal localizedPriceAmountMicros, string isoCurrencyCode, ushort quantity, string productId, string transactionId, bool validated)
    {
        long micros;
        try
        {
            micros = decimal.ToInt64(decimal.Round(localizedPriceAmountMicros * 1_000_000, MidpointRounding.ToEven));
        }
        catch (OverflowException exception)
        {
            // Logged, not thrown: the caller is just handing out what was bought.
            LogHelper.LogException(exception, $"[Torvex] - The price of {productId} cannot be reported");
            return;
        }
        InAppPurchase(isProdEnv, micros, isoCurrencyCode, quantity, productId, transactionId, validated);
    }

    public virtual void InAppPurchase(
        bool isProdEnv, long localizedPriceAmountMicros, string isoCurrencyCode, ushort quantity, string productId, string transactionId, bool validated)
    {
        if (!isProdEnv)
            return;
        batchManager.AddEvent(new InAppEventT
        {
            LocalizedPriceAmountMicros = localizedPriceAmountMicros,
            IsoCurrencyCode = isoCurrencyCode,
            Quantity = quantity,
            ProductId = productId,
            Validated = validated,
            TransactionId = transactionId,
            Ts = TimeHelper.GetTs(),
        });
    }

    public void UserActivity()
    {
        batchManager.AddEvent(new UserActivityEventT { Ts = TimeHelper.GetTs() });
        ReportUserActivity();
    }

    /// <summary>The player was active in a way that is known already: the next sign has time.</summary>
    public void ReportUserActivity() => analyticsBehaviour.ReportUserActivity();

    public virtual void ReportDiskFull() => batchManager.DiskErrorReported = true;
}
