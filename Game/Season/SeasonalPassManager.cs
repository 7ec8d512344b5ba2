using Engine;
using Game;
using Halvik;

namespace Template;

/// <summary>
/// The season: which one runs, how many stars the player has, what he may claim, and his orders.
/// One file beside this one for each: calendar, progress, orders and reminders.
/// </summary>
public partial class SeasonalPassManager : Manager
{
    public const int SecondsPerDay = 86400;

    private const string NoEvent = "null";

    /// <summary>Stars or tiers are other ones; true when bars may run to them.</summary>
    public event Action<bool>? CurrentPointsChanged;

    /// <summary>An order was claimed, and this is the next one of its chain.</summary>
    public event Action<ISeasonPassQuest, ISeasonPassQuest>? SpawnNewSeasonalQuest;

    /// <summary>Once a second while a season runs.</summary>
    public event Action? UpdateTimeTexts;
    public event Action? UpdateSeasonPassBadges;
    public event Action? EndEvent;
    public event Action? DisplayEventBuff;
    public event Action? EventBuffValueChanged;
    public event Action? TryBuySeasonPass;
    public event Action? PremiumPassPurchaseSuccess;
    public event Action<bool>? ToggleSeasonPassShopItem;

    /// <summary>The ticket on the main screen comes and goes with the season.</summary>
    public event Action<bool>? ToggleSeasonPassButton;

    private Routine? tracking, farewell;
    private bool loading;

    public IdleGameManager GameManager => (IdleGameManager)((IdleTemplateInitialiser)Initialiser!).GameManager;

    private SaveGameManager Save => GameManager.SaveGameManager;

    /// <summary>Where the picture of a season's theme lies.</summary>
    public static string PicturePath(SeasonPassEventType type) => $"Season/{type}";

    /// <summary>Seconds since 1970, as the sheet counts its dates.</summary>
    private static double Now => (Host.Clock.Wall - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>Within the set-up of the scene.</summary>
    public void Initialise()
    {
        completedSeasonPasses = Save.GetDictionary<string, bool>(CompletedKey) ?? [];
        StartOrAwait();
        GameManager.AdWatchedSuccessfully += AdWatched;
        GameManager.WhenNotificationManagerInitialised(InitialiseNotifications);
#if DEVELOPMENT
        GameManager.DebugManager.RegisterObject(new SeasonDebug(GameManager), "Season");
#endif
    }

    protected override void OnShutdown()
    {
        GameManager.AdWatchedSuccessfully -= AdWatched;
        tracking?.Stop();
        farewell?.Stop();
        base.OnShutdown();
    }

    private void Log(params string[] words) => GameManager.AnalyticsManager.LogDesignEvent(["SeasonPass", .. words]);
}
