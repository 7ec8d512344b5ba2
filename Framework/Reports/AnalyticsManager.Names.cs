/*
 * Fixes the event names, parameter keys and enumerations from which the manager's other parts and
 * the controllers build and read reports, so changing a text here changes what the back ends
 * receive.
 */
namespace Halvik.Analytics;

public abstract partial class AnalyticsManager
{
    public const string MonetisationEventName = "Monetisation";
    public const string ProgressionEventName = "Progression";
    public const string ResourceEventName = "Resource";
    public const string DesignEventName = "Design";
    public const string DebugEventName = "Debug";
    public const string TotalPlayTimeEventName = "TotalPlayTime";
    public const string TutorialCompleteEventName = "TutorialComplete";

    public const string FirstParameterKey = "First";
    public const string SecondParameterKey = "Second";
    public const string ThirdParameterKey = "Third";
    public const string ScoreParameterKey = "Score";
    public const string LevelParameterKey = "Level";
    public const string StatusParameterKey = "Status";
    public const string ValueParameterKey = "Value";
    public const string FlowTypeParameterKey = "FlowType";
    public const string ItemTypeParameterKey = "ItemType";
    public const string ItemIdParameterKey = "ItemID";
    public const string AmountParameterKey = "Amount";
    public const string CurrencyParameterKey = "Currency";
    public const string VerboseParameterKey = "Verbose";
    /// <summary>
    /// ConvertName puts an "x" before a leading line, so this key reaches Firebase as "x_".
    /// </summary>
    public const string SingleValueKey = "_";

    /// <summary>Numbered differently from the adverts' own kinds: convert by name.</summary>
    public enum AdvertType { Banner, Interstitial, VideoReward, OfferWall }

    public enum AdvertMode { Requested, Loaded, Started, Shown, Failure, Clicked, Reward }
}

/// <summary>Milestones of time spent playing, in seconds.</summary>
public enum TotalPlayTime
{
    /// <summary>
    /// LogTotalPlayTime passes the enumeration value itself. It matches no number case in
    /// ConvertEventDataToFirebaseParameters, so Firebase gets the text "FiveMinutes" and not 300;
    /// renaming the member changes the report.
    /// </summary>
    FiveMinutes = 300,
}
