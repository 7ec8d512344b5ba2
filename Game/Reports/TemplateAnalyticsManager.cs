using System.Globalization;
using Game.Services;
using Halvik;
using Halvik.Analytics;
using Halvik.Iap;

namespace Template;

/// <summary>The game's words for what it reports. Every operation sends one event.</summary>
public partial class TemplateAnalyticsManager : AnalyticsManager
{
    private const string SessionCountKey = "Analytics_Session_Count";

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
        get => Save.GetInt(SessionCountKey);
        set => Save.SetInt(SessionCountKey, value);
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
        FirebaseManager.Firebase = Outside.Here.Firebase;
    }

    protected override string GetPlayerId() => "";

    protected override void AddCommonParameters(EventData eventData) => eventData["Session_Count"] = SessionCount;

    protected override void AccumulateAdvertRevenue(AdvertType advertType, string currency, double amount)
    {
        // Nobody asks for the sums yet.
    }

    // ---- What the player does in the game ----

    /// <summary>The first text is the event's name, the others its values. Empty ones are left out.</summary>
    public void LogDesignEvent(params string?[] parameters) => LogDesignEvent([], parameters);

    public void LogDesignEvent(float value, params string?[] parameters) => LogDesignEvent(new EventData { [ValueParameterKey] = value }, parameters);

    public void LogDesignEvent(EventData eventData, params string?[] parameters)
    {
        var next = 0;
        foreach (var parameter in parameters)
        {
            if (!string.IsNullOrEmpty(parameter))
                eventData[Text(next++)] = parameter;
        }
        LogCustomEvent(DesignEventName, eventData, false);
    }

    public void LogIdleUpgrade(string type, string upgradeName, int level, double cost) => LogDesignEvent((float)cost, type, upgradeName, Text(level + 1));
    public void LogIdleSelectWorld(int world) => LogDesignEvent("SelectWorld", Text(world + 1));

    /// <summary>An achievement's reward was taken.</summary>
    public void LogAchievementClaimed() => LogMonetisationEvent("achievement_claimed");

    public void LogExperiment(string experimentName, string experimentValue) => LogCustomEvent(experimentName + "_" + experimentValue);

    public void LogGameEvent(string eventKey, EventData? eventData = null) => LogCustomEvent(eventKey, eventData);

    public void LogDebugEvent(string message) => LogCustomEvent(DebugEventName, new EventData { [ValueParameterKey] = message });

    // ---- Money ----

    public void LogMonetisationEvent(string eventName) => LogCustomEvent(MonetisationEventName, new EventData { [FirstParameterKey] = eventName });

    public void LogResourceEvent(Flow flow, ResourceItemType itemType, string itemId, float amount, string currency) =>
        LogCustomEvent(ResourceEventName, new EventData
        {
            [FlowTypeParameterKey] = flow.ToString(),
            [ItemTypeParameterKey] = itemType.ToString(),
            [ItemIdParameterKey] = itemId,
            [AmountParameterKey] = amount,
            [CurrencyParameterKey] = currency,
        });

    public void LogTransaction(IapManager.Receipt receipt, string marker) => LogTransaction(receipt.Product, marker, receipt.Payload, receipt.Restored);

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
