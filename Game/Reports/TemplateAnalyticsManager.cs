using Engine;
using Halvik;
using Halvik.Analytics;

namespace Template;

/// <summary>The game's words for what it reports. Every operation sends one event.</summary>
public partial class TemplateAnalyticsManager : AnalyticsManager
{
    private const string sessionCountKey = "Analytics_Session_Count";

    /// <summary>Whether a currency is earned or spent.</summary>
    public enum Flow { Sink, Source }

    /// <summary>What a currency was earned by or spent on.</summary>
    public enum ResourceItemType
    {
        Iap, Earnings, Offline, LevelUp, Upgrade, Daily, Monthly, Unlock, Event, SeasonPass,
        Customisation, Achievement, SpeedUp, MiniGame, Gift, Advert, Exchange, Bank,
    }

    public override int SessionTimeout => 60;

    /// <summary>How often the game was started, this time included.</summary>
    public int SessionCount
    {
        get => Save.GetInt(sessionCountKey);
        set => Save.SetInt(sessionCountKey, value);
    }

    public bool FirstSession => SessionCount == 1;

    private SaveGameManager Save => ((SceneInitialiser)Initialiser!).SaveGameManager!;

    protected override void OnInitialise()
    {
        base.OnInitialise();
        SessionCount++;
    }

    protected override void OnRegister()
    {
        base.OnRegister();
        Initialiser!.AcquireManager<FirebaseManager>();
    }

    protected override string GetPlayerId() => "";

    protected override void AddCommonParameters(EventData eventData) => eventData["Session_Count"] = SessionCount;

    protected override void AccumulateAdvertRevenue(AdvertType advertType, string currency, double amount)
    {
    }

    public void LogResourceEvent(Flow flow, ResourceItemType itemType, string itemId, float amount, string currency) =>
        LogCustomEvent(ResourceEventName, new EventData
        {
            [FlowTypeParameterKey] = flow.ToString(),
            [ItemTypeParameterKey] = itemType.ToString(),
            [ItemIdParameterKey] = itemId,
            [AmountParameterKey] = amount,
            [CurrencyParameterKey] = currency,
        });
}
