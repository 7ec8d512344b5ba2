/*
 * Turns what happens in the game into event names with keys and values. Most methods build an
 * EventData and give it to LogCustomEvent, while design events, links, experiments and lists of
 * pairs go through writer, which the constructor makes. Text, Single and FourDigits first bring
 * numbers into a form that does not depend on the device's language or overflow a float.
 * LogStartMinigame also changes state, as it raises the count of games in sessions.
 */
using System.Globalization;
using Halvik;
using Halvik.Analytics;
using Halvik.Iap;

namespace Template;

/// <summary>The events that this game and others like it know. Nobody calls some of them here; they are part of the vocabulary.</summary>
public partial class TemplateAnalyticsManager
{
    /// <summary>Whether a currency is earned or spent.</summary>
    public enum Flow { Sink, Source }

    /// <summary>What a currency was earned by or spent on.</summary>
    public enum ResourceItemType
    {
        /// <summary>
        /// LogResourceEvent sends the member's name, not its number. Members can be reordered
        /// freely, but a renamed one shows up in the reports as a new item type.
        /// </summary>
        Iap, Earnings, Offline, LevelUp, Upgrade, Daily, Monthly, Unlock, Event, SeasonPass,
        Customisation, Achievement, SpeedUp, MiniGame, Gift, Advert, Exchange, Bank,
    }

    /// <summary>
    /// These names are also part of the save keys in GetUpgradeSeconds and SetUpgradeSeconds, so
    /// renaming a member loses sight of the seconds stored for it.
    /// </summary>
    public enum UpgradeType { Upgrade, Unlock, Epic }
    public enum ContinueState { Offered, Claimed }
    public enum ContinueReason { Interval, Score, IntervalAndScore }
    public enum PromotionState { Served, Clicked }

    /// <summary>Empty at each reading, to be filled by whoever reports.</summary>
    public EventData EventData => [];
    /// <summary>
    /// Makes a new object at each reading too. Keep it in a variable while filling it, since a
    /// second reading does not hold what was added to the first.
    /// </summary>
    public EventData VerboseEventData => new() { [VerboseParameterKey] = true };

    // ---- What the player does in the game. These events don't tell the session ----

    /// <summary>The first text is the event's name, the others its values. Empty ones are left out.</summary>
    public void LogDesignEvent(params string?[] parameters) => LogDesignEvent([], parameters);

    /// <summary>
    /// A float in first place selects this overload and travels under its own key, apart from the
    /// texts.
    /// </summary>
    public void LogDesignEvent(float value, params string?[] parameters) => LogDesignEvent(new EventData { [ValueParameterKey] = value }, parameters);
    /// <summary>
    /// The other two overloads end here, one with empty data and one with only the value in it.
    /// </summary>
    public void LogDesignEvent(EventData eventData, params string?[] parameters) => writer.LogDesign(eventData, parameters);

    /// <summary>
    /// Level 4 is reported as "5". The cost goes through Single, so one beyond the range of a float
    /// is sent as the largest float.
    /// </summary>
    public void LogIdleUpgrade(string type, string upgradeName, int level, double cost) => LogDesignEvent(Single(cost), type, upgradeName, Text(level + 1));

    public void LogIdleLevelUp(int level, double reward, double softCurrency, double hardCurrency)
    {
        // An event has a single value, so the three amounts go out as three events, tied together
        // by the same level text.
        LogDesignEvent(Single(reward), "LevelUp", Text(level + 1));
        LogDesignEvent(Single(softCurrency), "LevelUpSoft", Text(level + 1));
        LogDesignEvent(Single(hardCurrency), "LevelUpHard", Text(level + 1));
    }

    /// <summary>
    /// World 0 is reported as "1", here and in LogIdleSelectWorld, so the two events can be
    /// compared.
    /// </summary>
    public void LogIdleWorldAvailable(int world) => LogDesignEvent("World", Text(world + 1));
    public void LogIdleSelectWorld(int world) => LogDesignEvent("SelectWorld", Text(world + 1));

    /// <summary>
    /// Only the member's name is sent, not its enumeration. Members of the same name from two
    /// enumerations look alike in the reports.
    /// </summary>
    public void LogRequest(Enum type) => LogDesignEvent("Request", type.ToString());
    public void LogRequestIgnored(Enum type) => LogDesignEvent("RequestIgnored", type.ToString());
    public void LogRequestDenied(Enum type) => LogDesignEvent("RequestDenied", type.ToString());
    /// <summary>
    /// Empty texts are left out of design events, so a missing answer is spelled "unknown" to keep
    /// its place. Otherwise the text is "True" or "False".
    /// </summary>
    public void LogRequestAccepted(Enum type, bool? enabled = null) => LogDesignEvent("RequestAccepted", type.ToString(), enabled?.ToString() ?? "unknown");
    public void LogRequestDisabled(Enum type) => LogDesignEvent("RequestDisabled", type.ToString());

    // ---- Money ----

    public void LogMonetisationEvent(string eventName) => LogCustomEvent(MonetisationEventName, new EventData { [FirstParameterKey] = eventName });

    public void LogMonetisationEvent(string eventName, string eventValue) =>
        LogCustomEvent(MonetisationEventName, new EventData { [FirstParameterKey] = eventName, [SecondParameterKey] = eventValue });

    public void LogMonetisationEvent(double value, string eventName, string currency) => LogCustomEvent(MonetisationEventName, new EventData
    {
        [ValueParameterKey] = Single(value), [FirstParameterKey] = eventName, [CurrencyParameterKey] = currency,
    });

    /// <summary>
    /// With three strings in a row, swapped arguments still compile. The order is name, value,
    /// currency.
    /// </summary>
    public void LogMonetisationEvent(double value, string eventName, string eventValue, string currency) => LogCustomEvent(MonetisationEventName, new EventData
    {
        [ValueParameterKey] = Single(value), [FirstParameterKey] = eventName, [SecondParameterKey] = eventValue, [CurrencyParameterKey] = currency,
    });

    /// <summary>
    /// The amount keeps the sign it came with; whether it was earned or spent is told by flow
    /// alone, as "Source" or "Sink".
    /// </summary>
    public void LogResourceEvent(Flow flow, ResourceItemType itemType, string itemId, double amount, string currency) => LogCustomEvent(ResourceEventName, new EventData
    {
        [FlowTypeParameterKey] = flow.ToString(),
        [ItemTypeParameterKey] = itemType.ToString(),
        [ItemIdParameterKey] = itemId,
        [AmountParameterKey] = Single(amount),
        [CurrencyParameterKey] = currency,
    });

    /// <summary>
    /// Restored receipts are not held back here: the flag goes along to the overload that takes the
    /// parts one by one.
    /// </summary>
    public void LogTransaction(IapManager.Receipt receipt, string marker) => LogTransaction(receipt.Product, marker, receipt.Payload, receipt.Restored);

    /// <summary>Something was bought for the currency of the template's own shop.</summary>
    public void LogPurchase(TemplateStoreManager.Product product, int currencyRemaining, IReadOnlyDictionary<TemplateStoreManager.ProductClass, int> remainingProductCountMap)
    {
        var data = new EventData { ["Product"] = product.Id, ["Product_Class"] = product.Class.ToString(), ["Coins"] = currencyRemaining };
        // Each class in the map gets a key of its own, so a class named Hat with 2 left would give
        // Hat_Products_Left = 2. A class that is not in the map leaves no key, which differs from
        // a count of 0.
        foreach (var (kind, count) in remainingProductCountMap)
            data[kind + "_Products_Left"] = count;
        LogCustomEvent("Purchase", data);
    }

    public void LogStoreOpened(TemplateStoreManager.ProductClass productClass) => LogCustomEvent("Store_Opened", new EventData { ["Product_Class"] = productClass.ToString() });

    // ---- Progress through levels ----

    public void LogProgressionStartGame(int level) => LogCustomEvent(ProgressionEventName, new EventData
    {
        [StatusParameterKey] = "Start", [FirstParameterKey] = "game", [LevelParameterKey] = FourDigits(level),
    }, false);

    public void LogProgressionStopGame(bool completed, int level, int score, string? levelName = null)
    {
        // The level is not raised by one as in the idle events: 7 is sent as "0007", the same text
        // that LogProgressionStartGame sends for it.
        var data = new EventData { [StatusParameterKey] = completed ? "Complete" : "Fail", [FirstParameterKey] = "game", [LevelParameterKey] = FourDigits(level) };
        if (!string.IsNullOrEmpty(levelName))
            data[SecondParameterKey] = levelName;
        // Set without a check, so a score of 0 is reported too, unlike an empty level name.
        data[ScoreParameterKey] = score;
        LogCustomEvent(ProgressionEventName, data, false);
    }

    // ---- Where players come from, and what they are shown ----

    public void LogInstallReferrer(InstallReferrer.Result result) => writer.LogInstallReferrer(result);

    /// <summary>An address that leads into the game was opened.</summary>
    public void LogDeepLink(Uri uri, bool first) => writer.LogDeepLink(uri, first);

    public void LogExperiment(string experimentName, string experimentValue) => writer.LogExperiment(experimentName, experimentValue);
    /// <summary>
    /// Puts name and value into the event's name and sends no data: "Shop" and "B" give
    /// Shop_Experiment_B. Each pair thus becomes a separate event.
    /// </summary>
    public void LogExperimentLegacy(string experimentName, string experimentValue) => LogCustomEvent(experimentName + "_Experiment_" + experimentValue);
    /// <summary>
    /// Works on the object it is given and returns nothing, so call it before that object is
    /// logged.
    /// </summary>
    public void AddSafeExperiementData(EventData eventData) => writer.AddSafeExperiments(eventData);

    /// <summary>
    /// A state without an arm throws before anything is sent, so a new member of PromotionState
    /// needs its event name here.
    /// </summary>
    public void LogPromotion(PromotionState state, string name, string assetId) => LogCustomEvent(state switch
    {
        PromotionState.Served => "Promotion_Served",
        PromotionState.Clicked => "Promotion_Clicked",
        _ => throw new NotImplementedException(state.ToString()),
    }, new EventData { ["Promotion_Game"] = name, ["Asset_Id"] = assetId });

    public void LogStreaksPage(int promotionCount, int gameCount, int streakDays) =>
        LogCustomEvent("Streaks_Page", new EventData { ["Promo_Games"] = promotionCount, ["Played_Games"] = gameCount, ["Streak_Days"] = streakDays });

    public void LogBonusOffered(string bonusDescription) => LogCustomEvent("Bonus_Offered", new EventData { ["Bonus_Description"] = bonusDescription });
    public void LogBonusAccepted(string bonusDescription) => LogCustomEvent("Bonus_Accepted", new EventData { ["Bonus_Description"] = bonusDescription });
    public void LogOpportunityOffer(string placement) => LogCustomEvent("OpportunityOffered", new EventData { ["Placement"] = placement });
    public void LogOpportunityAccepted(string placement, int time) => LogCustomEvent("OpportunityAccepted", new EventData { ["Placement"] = placement, ["TimeTaken"] = time });

    // ---- Small games within the game ----

    public void LogStartMinigame(float timeInMenu, string? environment)
    {
        var data = new EventData { ["Time_In_Menu"] = timeInMenu };
        if (!string.IsNullOrEmpty(environment))
            data["Env_Level"] = environment;
        // Has to come before the event is sent, or the event would leave without the experiments.
        AddSafeExperiementData(data);
        LogCustomEvent("Start_MiniGame", data);
        // Every call counts as one more game, so call this once for each start.
        sessions.Games++;
    }

    /// <summary>
    /// As with promotions, a new ContinueState needs an arm here or the call throws. The reason
    /// needs none, because its member name is sent.
    /// </summary>
    public void LogContinue(ContinueState state, ContinueReason reason) => LogCustomEvent(state switch
    {
        ContinueState.Offered => "Continue_Offered",
        ContinueState.Claimed => "Continue_Claimed",
        _ => throw new NotImplementedException(state.ToString()),
    }, new EventData { ["Continue_Reason"] = reason.ToString() });

    /// <summary>
    /// Without a time the event carries no data of its own, so an unknown time cannot be mistaken
    /// for 0, which is sent as a real one.
    /// </summary>
    public void LogPaused(float? timeInMenu = null) => LogCustomEvent("Game_Background", timeInMenu is { } time ? new EventData { ["Time_In_Menu"] = time } : null);

    // ---- Whatever else there is to say ----

    public void LogDebugEvent(string message) => LogCustomEvent(DebugEventName, new EventData { [ValueParameterKey] = message });
    public void LogGameEvent(string eventKey, EventData? eventData = null) => LogCustomEvent(eventKey, eventData);

    public void LogParameterEvent(string eventName, float value) => LogCustomEvent(eventName, new EventData { [SingleValueKey] = value }, false);
    /// <summary>
    /// Keeps a whole number an int; without this overload it would be converted to float, which
    /// cannot hold every int above 16,777,216 exactly.
    /// </summary>
    public void LogParameterEvent(string eventName, int value) => LogCustomEvent(eventName, new EventData { [SingleValueKey] = value }, false);
    public void LogParameterEvent(string eventName, string value) => LogCustomEvent(eventName, new EventData { [SingleValueKey] = value }, false);

    /// <summary>The texts are key, value, key, value …</summary>
    public void LogParameterEvent(string eventName, IReadOnlyList<string> parameters) => writer.LogPairs(eventName, parameters);

    // ---- Short words for long things ----

    public static string? LimitValueLength(string? value) => EventWriter.Limit(value);

    /// <summary>Seconds as "5minutes" or "-2hours".</summary>
    public static string GetDurationId(double duration) => EventWriter.DurationWords(duration);

    /// <summary>A number as "4da" or "5k".</summary>
    public static string GetNumericId(double value) => EventWriter.NumberWords(value);

    internal static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>Prices outgrow single precision late in the game. An endless number would be refused, and its event lost.</summary>
    internal static float Single(double value) => (float)Math.Clamp(value, float.MinValue, float.MaxValue);

    /// <summary>
    /// Pads to four digits but cuts nothing: 12 becomes "0012" and 12345 stays "12345". From 0 to
    /// 9999, sorting by text therefore matches sorting by number.
    /// </summary>
    private static string FourDigits(int level) => level.ToString("D4", CultureInfo.InvariantCulture);
}
