/*
 * Draws the season's state and passes the player's presses to the SeasonalPassManager. Setup must
 * run first: it takes the manager, subscribes to its events and sets up orders and rewards;
 * DestroyHook undoes the subscriptions. From then on each opening refreshes the screen from the
 * manager, and the manager's events keep it up to date. The stars on screen are kept apart from
 * the real ones, so that a gain can count up through UpdatePoints, CountUp and ShowPoints. Tabs
 * switch through ShowTab, and leaving the rewards stops the climb along the track.
 */
using System.Collections;
using System.Globalization;
using Engine;
using Halvik.Ui;
using Template;

namespace Game;

/// <summary>The season's menu: a track of rewards to climb, and orders behind two more tabs. All rules live in the <see cref="SeasonalPassManager"/>.</summary>
public partial class SeasonalPassMenu : GameMenu
{
    public const string Id = "BattlePass";

    private const string Sheet = "idle";
    /// <summary>
    /// A star count lasts BarSeconds however large the gain is: 10 stars and 1000 both take half a
    /// second.
    /// </summary>
    private const double BarSeconds = .5, ClimbsPerSecond = 1.5, RestsAtTier = .5;

    // ---- The layout ----

    [Needed] public SceneObject? rewardsSection, dailiesSection, seasonalSection;
    [Needed] public SceneObject? tierCheckpointsParent, dailiesContentParent, seasonalsContentParent;

    /// <summary>Its height decides how far the track scrolls.</summary>
    [Needed] public Box? panelsRect;
    [Needed] public SceneObject? TierCheckPointBase, QuestCellBase;
    [Needed] public PressButton? rewardsTabButton, dailyTabButton, seasonalTabButton;
    [Needed] public TextGraphic? rewardsTabText, dailyTabText, seasonalTabText;
    [Needed] public SceneObject? RewardsBadge, DailyBadge, SeasonalBadge;
    [Needed] public TextGraphic? RewardsNotifications, DailyNotifications, SeasonalNotifications;
    [Needed] public TextGraphic? dailyDescription, seasonalDescription;
    [Needed] public TextGraphic? currentTierText, nextTierText, currencyValueText, EndOfEventTimerText, seasonPassText, premiumPassPrice;
    [Needed] public Picture? tierProgressSmall;
    [Needed] public SceneObject? premiumPassTick;
    [Needed] public PressButton? unlockButtonPremium;

    private readonly List<SeasonalPassTierCheckPoint> tierCheckPoints = [];
    private readonly List<SeasonalPassQuestCell> dailyQuests = [], seasonalQuests = [];
    private SeasonalPassManager seasonalPassManager = null!;
    /// <summary>
    /// Stop leaves these references set. TabButtonPressed relies on that to tell a climb that was
    /// broken off.
    /// </summary>
    private Routine? lerpMiddle, lerpPoints;
    private float currentFillCheckPoint;
    /// <summary>
    /// What the player sees, which trails the manager's values during a count. A new count starts
    /// from here, so a second gain in mid-count carries on from the number on screen.
    /// </summary>
    private int displayedPoints, displayedTier = 1;

    /// <summary>The chosen tab: rewards, daily orders, orders of the season.</summary>
    public int Tab { get; private set; } = -1;

    /// <summary>Another tab is shown.</summary>
    public event Action<int>? TabHasChanged;

    /// <summary>
    /// Read from the manager's real values, so it runs ahead of tierProgressSmall while stars still
    /// count up.
    /// </summary>
    private float TierProgress => SeasonalPassManager.Progress(seasonalPassManager.CurrentPointsValue, seasonalPassManager.PointBaseForThisTierValue, seasonalPassManager.PointsNeededForThisTierValue);

    // ---- Life ----

    public override void Setup(IdleTemplateGameManager gameManager)
    {
        base.Setup(gameManager);
        seasonalPassManager = gameManager.SeasonalPassManager;
        // Named methods, not lambdas, so that DestroyHook can remove the same handlers. One added
        // here needs its removal there, or the manager goes on calling a destroyed menu.
        seasonalPassManager.CurrentPointsChanged += UpdatePoints;
        seasonalPassManager.SpawnNewSeasonalQuest += SpawnNewSeasonalQuest;
        seasonalPassManager.UpdateTimeTexts += UpdateTimeTexts;
        seasonalPassManager.UpdateSeasonPassBadges += UpdateBadges;
        seasonalPassManager.PremiumPassPurchaseSuccess += CelebrateGoldPass;
        rewardsTabButton!.Clicked += () => TabButtonPressed(0);
        dailyTabButton!.Clicked += () => TabButtonPressed(1);
        seasonalTabButton!.Clicked += () => TabButtonPressed(2);
        unlockButtonPremium!.Clicked += UnlockPremiumPressed;
        SetUpQuests();
        SetUpRewards();
        // ShowTab and not TabButtonPressed, so that the first display starts no climb.
        ShowTab(0);
    }

    protected override void DestroyHook()
    {
        // Without a live manager there is nothing to detach from, and just the base teardown runs.
        if (seasonalPassManager.Live is { } manager)
        {
            manager.CurrentPointsChanged -= UpdatePoints;
            manager.SpawnNewSeasonalQuest -= SpawnNewSeasonalQuest;
            manager.UpdateTimeTexts -= UpdateTimeTexts;
            manager.UpdateSeasonPassBadges -= UpdateBadges;
            manager.PremiumPassPurchaseSuccess -= CelebrateGoldPass;
        }
        base.DestroyHook();
    }

    public override void OnMenuEnabled()
    {
        base.OnMenuEnabled();
        WriteFixedTexts();
        // False writes the real values at once. It also ends a count left over from the last
        // opening, which OnMenuDisabled does not stop.
        UpdatePoints(false);
        UpdateQuests();
        UpdateTimeTexts();
        UpdateBadges();
        PremiumPassPurchasedSuccess();
        Write(premiumPassPrice, GameManager.IapManager.LocalisedPrice(seasonalPassManager.CurrentEvent.Live?.IapString ?? ""));
        FinishClimb();
        Run(ScrollOnceMeasured());
        seenOrders.Clear();
        ScrollToWaitingOrder();
        Paint(topPanelColour);
    }

    public override void OnMenuDisabled()
    {
        base.OnMenuDisabled();
        // The climb is not resumed later: the next OnMenuEnabled calls FinishClimb instead.
        lerpMiddle?.Stop();
    }

    private void WriteFixedTexts()
    {
        Write(titleText, Localise($"season_pass_title_{seasonalPassManager.CurrentEvent.Live?.EventType}", Sheet));
        Write(seasonPassText, Localise("loc_idle_season_pass_dialog_title"));
        Write(rewardsTabText, Localise("loc_idle_season_pass_rewards_tab"));
        Write(dailyTabText, Localise("loc_idle_season_pass_daily_tab"));
        Write(seasonalTabText, Localise("loc_idle_season_pass_seasonal_tab"));
        Write(seasonalDescription, Localise("loc_idle_season_pass_seasonal_description"));
        foreach (var step in tierCheckPoints)
            Write(step.skipTierText, Format("loc_idle_season_pass_skip_tier", $"<sprite index=2>{seasonalPassManager.CostToSkipTier}"));
    }

    /// <summary>
    /// The value fills the placeholder of the localised text. A text without one raises no error,
    /// but the value is then missing from it.
    /// </summary>
    private string Format(string key, object value) => string.Format(CultureInfo.InvariantCulture, Localise(key), value);

    // ---- Tabs and badges ----

    public void TabButtonPressed(int index)
    {
        if (Tab == index)
            return;
        ShowTab(index);
        // What was earned behind the other tabs is seen now, unless its climb was broken off.
        if (index != 0)
            lerpMiddle?.Stop();
        else if (lerpMiddle is not null)
            FinishClimb();
        else
            Climb(skippedTier: false);
    }

    private void ShowTab(int index)
    {
        Tab = index;
        rewardsSection!.Active = index == 0;
        dailiesSection!.Active = index == 1;
        seasonalSection!.Active = index == 2;
        UpdateQuests();
        ScrollToWaitingOrder();
        // Raised last, so that listeners find Tab, the sections and the orders already switched.
        TabHasChanged?.Invoke(index);
    }

    public void UpdateBadges()
    {
        ShowBadge(RewardsBadge!, RewardsNotifications, seasonalPassManager.RewardsAvailableCount);
        ShowBadge(DailyBadge!, DailyNotifications, seasonalPassManager.DailiesCompleted);
        ShowBadge(SeasonalBadge!, SeasonalNotifications, seasonalPassManager.SeasonalsCompleted);
        // Midnight renews the daily orders, even while they are shown.
        UpdateQuests();

        static void ShowBadge(SceneObject badge, TextGraphic? number, int count)
        {
            badge.Active = count > 0;
            Write(number, count.ToString(CultureInfo.InvariantCulture));
        }
    }

    public void UpdateTimeTexts()
    {
        var day = seasonalPassManager.TimeLeftInDay;
        // TotalHours, because Hours wraps at a full day: exactly one day left reads 24:00:00 and
        // not 00:00:00.
        Write(dailyDescription, Format("loc_idle_season_pass_daily_description", $"{(int)day.TotalHours:00}:{day.Minutes:00}:{day.Seconds:00}"));
        Write(EndOfEventTimerText, Format("loc_idle_season_pass_ends_in", TimeUnits.Season.ThreeLargest(seasonalPassManager.TimeLeftForEvent)));
    }

    // ---- Stars ----

    public void UpdatePoints(bool lerp)
    {
        lerpPoints?.Stop();
        // On a hidden menu there is no count to watch, so the values are written at once.
        if (lerp && Object.ActiveInHierarchy)
        {
            lerpPoints = Run(CountUp(displayedPoints, seasonalPassManager.CurrentPointsValue));
            return;
        }
        // Set here just for the direct way. During a count ShowPoints raises the tier itself as
        // the stars pass each bound.
        displayedTier = seasonalPassManager.CurrentTierValue;
        ShowPoints(seasonalPassManager.CurrentPointsValue);
    }

    private IEnumerator CountUp(int from, int to)
    {
        // Unscaled time keeps the count running at any game speed. From 40 to 100 stars, a quarter
        // of a second in, it shows 40 + 60 * .25 / .5 = 70.
        for (var passed = 0.0; passed < BarSeconds; passed += Host.Clock.UnscaledDelta)
        {
            ShowPoints(from + (int)((to - from) * passed / BarSeconds));
            yield return null;
        }
        // The loop stops before the full share is reached, so the exact goal is written here.
        ShowPoints(to);
    }

    private void ShowPoints(int points)
    {
        displayedPoints = points;
        // The bounds are read twice: first to see whether the points pass the shown tier, then for
        // the tier that results. With tiers costing 0, 100 and 150, tier 1 ends at 100; at 120
        // stars the tier becomes 2 and the bar runs from 100 to 250, filled by 20/150.
        seasonalPassManager.SetTargetPointsForTier(displayedTier, out _, out var needed);
        displayedTier = seasonalPassManager.UpdateCurrentTierValue(displayedTier, needed, points);
        seasonalPassManager.SetTargetPointsForTier(displayedTier, out var from, out needed);
        Write(currentTierText, Format("loc_idle_season_pass_tier", displayedTier));
        Write(nextTierText, (displayedTier + 1).ToString(CultureInfo.InvariantCulture));
        // At the last tier the number just written would name a tier that does not exist, so its
        // parent is hidden.
        nextTierText!.Object.Parent!.Active = displayedTier < seasonalPassManager.Tiers.Length;
        Write(currencyValueText, $"{points}/{needed}");
        tierProgressSmall!.fillAmount = SeasonalPassManager.Progress(points, from, needed);
    }

    // ---- The gold pass ----

    public void UnlockPremiumPressed() => seasonalPassManager.PremiumPassUnlockPressed();

    /// <summary>
    /// Bound to the purchase itself. Opening the menu calls PremiumPassPurchasedSuccess directly,
    /// so a pass owned already raises no GoldPassIsBought.
    /// </summary>
    private void CelebrateGoldPass()
    {
        PremiumPassPurchasedSuccess();
        GoldPassIsBought?.Invoke();
    }

    /// <summary>
    /// Reads the ownership anew on each call, so it serves both an opening and a purchase. The
    /// reward cells follow because golden rewards can be claimed only with the pass.
    /// </summary>
    public void PremiumPassPurchasedSuccess()
    {
        var owned = seasonalPassManager.PremiumPassUnlocked;
        premiumPassTick!.Active = owned;
        unlockButtonPremium!.Object.Active = !owned;
        UpdateAllRewardCells();
    }
}
