using System.Globalization;
using Engine;
using Halvik;

namespace Template;

/// <summary>The orders: what is counted, what is done, and which come next.</summary>
public partial class SeasonalPassManager
{
    private const string RewardedQuestsKey = "RewardedSeasonalQuestsDictionary", ChainsKey = "seasonalQuestsGroupingCompletedCount", TotalKey = "SP_TotalQuestsCompleted",
        GoldTargetKey = "SP_DailyGoldSpendTarget", DayKey = "SP_CurrentDay", DateKey = "SP_CurrentDate", LoggedInKey = "SP_AlreadyLoggedInToday";

    private const int SpendTargetSeconds = 7200;

    /// <summary>Sheets and saves know a kind by its place here, the first one as 1, so a new one stands last.</summary>
    internal static readonly OrderKind[] OrderKinds =
    [
        new("gold_purchase", "chevrons", "SP_SoftCurrencyDailyPurchases", "SP_SoftCurrencySeasonalPurchases"),
        new("gem_purchase", "gem", "SP_HardCurrencyDailyPurchases", "SP_HardCurrencySeasonalPurchases"),
        new("spend_gold", "coins", "SP_SoftCurrencySpentDaily", "SP_SoftCurrencySpentSeasonal", IsSum: true),
        new("battle", "target", "SP_BattleDaily", "SP_BattleSeasonal"),
        new("watch_ads", "video", "SP_AdsWatchedDaily", "SP_AdsWatchedSeasonal"),
        new("daily_login", "calendar", "SP_DailyLoginDaily", "SP_DailyLoginSeasonal"),
    ];

    private readonly SeasonActivity[] activities = Array.ConvertAll(OrderKinds, static kind => new SeasonActivity(kind));

    private int totalQuestsCompleted;
    private DateTime day;

    /// <summary>What players can be asked to do.</summary>
    /// <param name="Name">Stands in the keys of its words.</param>
    /// <param name="IsSum">It counts an amount, not how often.</param>
    internal sealed record OrderKind(string Name, string Icon, string DailyKey, string SeasonKey, bool IsSum = false)
    {
        public string TitleKey => $"loc_idle_season_pass_{Name}_title";

        public string TextKey(double amount) => $"loc_idle_season_pass_{Name}_desc{(IsSum ? "" : amount <= 1 ? "_single" : "_multi")}";
    }

    internal static OrderKind? KindOf(ISeasonPassQuest quest) => quest.Grouping >= 1 && quest.Grouping <= OrderKinds.Length ? OrderKinds[quest.Grouping - 1] : null;

    public List<ISeasonPassQuest> DailyQuests { get; } = [];
    public List<ISeasonPassQuest> SeasonalQuests { get; } = [];
    public Dictionary<string, bool> RewardedQuests { get; private set; } = [];
    public Dictionary<int, int> SeasonalQuestsGroupingCompletedCount { get; private set; } = [];

    /// <summary>What the daily order to spend coins asks for: two hours of the base's pay, as it was when the day began.</summary>
    public double DailyGoldSpendTarget { get; private set; }

    /// <summary>The local midnight at which the stored day began, as a file time.</summary>
    public long CurrentDay { get; private set; } = -1;

    public TimeSpan TimeLeftInDay { get; private set; }

    public int DailyLoginSeasonal => (int)ActivityOf("daily_login").Season;

    // ---- What the player does ----

    /// <summary>The amounts are what a balance changed by, so they are below 0.</summary>
    public void SoftCurrencyPurchaseMade(double amount) => Count("gold_purchase", amount < 0 ? 1 : 0);
    public void SoftCurrencySpent(double amount) => Count("spend_gold", Math.Max(-amount, 0));
    public void HardCurrencyPurchaseMade(double amount) => Count("gem_purchase", 1);
    public void MissionStarted() => Count("battle", 1);
    public void AdWatched() => Count("watch_ads", 1);

    private SeasonActivity ActivityOf(string kind) => activities.Single(one => one.Kind.Name == kind);

    private void Count(string kind, double amount)
    {
        if (!inEvent || claimingEndOfEventRewards || amount <= 0)
            return;
        ActivityOf(kind).Add(Save, amount);
        UpdateCompletedQuests();
    }

    public void DailyLogin()
    {
        if (Save.GetBoolean(LoggedInKey) || !inEvent || claimingEndOfEventRewards)
            return;
        Count("daily_login", 1);
        Save.SetBoolean(LoggedInKey, true);
    }

    // ---- The orders ----

    public void InitialiseQuests()
    {
        DailyQuests.Clear();
        SeasonalQuests.Clear();
        foreach (var quest in GameManager.SeasonalPassQuests)
        {
            if (KindOf(quest) is { Name: "battle" } && !GameManager.RaidsEnabled)
                continue;
            if (quest.QuestType == SeasonPassQuestType.DailyQuests)
                DailyQuests.Add(quest);
            else if (CheckIfSeasonalQuestShouldBeShown(quest))
                SeasonalQuests.Add(quest);
        }
    }

    /// <summary>Of each chain, what has been claimed and the one after it.</summary>
    public bool CheckIfSeasonalQuestShouldBeShown(ISeasonPassQuest quest) => quest.GroupingIndex <= SeasonalQuestsGroupingCompletedCount.GetValueOrDefault(quest.Grouping);

    public void CheckQuestCompletionStatus(ISeasonPassQuest quest, out double current, out double max)
    {
        (current, max) = (0, 1);
        if (KindOf(quest) is not { } kind)
            return;
        var isDaily = quest.QuestType == SeasonPassQuestType.DailyQuests;
        var activity = activities[quest.Grouping - 1];
        current = isDaily ? activity.Today : activity.Season;
        max = quest.Amount;
        if (!isDaily || kind.Name != "spend_gold")
            return;
        // A base that earns nothing yet has no target; nobody fulfils it by doing nothing.
        if (DailyGoldSpendTarget <= 0)
            SetDailyGoldSpendTarget();
        max = DailyGoldSpendTarget > 0 ? DailyGoldSpendTarget : Math.Max(current, 1) * 2;
    }

    /// <summary>Done, and not paid yet.</summary>
    internal bool IsWaiting(ISeasonPassQuest quest)
    {
        if (RewardedQuests.ContainsKey(quest.UniqueId))
            return false;
        CheckQuestCompletionStatus(quest, out var current, out var max);
        return max <= current;
    }

    public void UpdateCompletedQuests()
    {
        if (!inEvent)
            return;
        (DailiesCompleted, SeasonalsCompleted) = (0, 0);
        foreach (var quest in DailyQuests)
            DailiesCompleted += IsWaiting(quest) ? 1 : 0;
        foreach (var quest in SeasonalQuests)
            SeasonalsCompleted += IsWaiting(quest) ? 1 : 0;
        CountNotifications();
    }

    public void QuestClaimed(ISeasonPassQuest quest)
    {
        if (!inEvent || RewardedQuests.ContainsKey(quest.UniqueId))
            return;
        using (Save.HoldWrites())
        {
            ChangeCurrentPointsValue(quest.PointsGiven, true);
            if (quest.QuestType == SeasonPassQuestType.SeasonalQuests)
            {
                SeasonalQuestsGroupingCompletedCount[quest.Grouping] = quest.GroupingIndex + 1;
                Save.SetDictionary(ChainsKey, SeasonalQuestsGroupingCompletedCount);
                TryShowNextQuestInGroup(quest, GameManager.SeasonalPassQuests.IndexOf(quest));
            }
            RewardedQuests[quest.UniqueId] = true;
            Save.SetDictionary(RewardedQuestsKey, RewardedQuests);
            Save.SetInt(TotalKey, ++totalQuestsCompleted);
            Save.Save();
        }
        Log("QuestClaimed", quest.UniqueId);
        Log("TotalQuestsCompleted", $"{totalQuestsCompleted}");
        UpdateCompletedQuests();
        HapticFeedback.ImpactVibrate(HapticFeedback.ImpactStyle.Light);
    }

    private void TryShowNextQuestInGroup(ISeasonPassQuest previous, int index)
    {
        if (index + 1 >= GameManager.SeasonalPassQuests.Count || GameManager.SeasonalPassQuests[index + 1].Live is not { QuestType: SeasonPassQuestType.SeasonalQuests } next || next.Grouping != previous.Grouping)
            return;
        SeasonalQuests.Add(next);
        SpawnNewSeasonalQuest?.Invoke(previous, next);
        UpdateCompletedQuests();
    }

    // ---- Days ----

    private string DateText => day.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    private static long FileTime(DateTime localMidnight) =>
        // By the offset, since some places have no midnight when their clocks change.
        DateTime.SpecifyKind(localMidnight - Host.Clock.Zone.GetUtcOffset(localMidnight), DateTimeKind.Utc).ToFileTimeUtc();

    private void TrackDay()
    {
        TimeLeftInDay = day.AddDays(1) - Host.Clock.Local;
        // A date that was put right counts as well, or nothing would be renewed until the wrong one comes again.
        if (TimeLeftInDay < TimeSpan.Zero || Host.Clock.Local < day)
            Load();
    }

    /// <summary>At the start of a season and of each day in it.</summary>
    public void Load()
    {
        day = Host.Clock.Local.Date;
        var today = FileTime(day);
        CurrentPointsValue = Save.GetInt(PointsKey);
        CurrentDay = Save.GetLong(DayKey, today);
        // The orders belong to the date: whoever starts the game in another time zone keeps them. Older saves hold only the moment.
        if (Save.HasKey(DateKey) ? Save.GetString(DateKey) != DateText : CurrentDay != today)
            ClearDailiesProgress();
        EventDurationGoldBuffs = Formulas.Buff(Save, EventBuffKey);
        totalQuestsCompleted = Save.GetInt(TotalKey);
        foreach (var activity in activities)
            activity.Load(Save);
        DailyGoldSpendTarget = Save.GetDouble(GoldTargetKey);
        if (DailyGoldSpendTarget <= 0)
            SetDailyGoldSpendTarget();
        DailyLogin();
        UpdateCurrentDay(today);
        UpdateCompletedQuests();
    }

    private void UpdateCurrentDay(long today)
    {
        CurrentDay = today;
        Save.SetLong(DayKey, today);
        Save.SetString(DateKey, DateText);
        TimeLeftInDay = day.AddDays(1) - Host.Clock.Local;
    }

    private void SetDailyGoldSpendTarget()
    {
        DailyGoldSpendTarget = GameManager.GetOfflineReward(SpendTargetSeconds);
        if (DailyGoldSpendTarget > 0)
            Save.SetDouble(GoldTargetKey, DailyGoldSpendTarget);
    }

    public void ClearDailiesProgress()
    {
        Save.DeleteKey(GoldTargetKey);
        foreach (var activity in activities)
            activity.ClearDay(Save);
        Save.SetBoolean(LoggedInKey, false);
        foreach (var quest in GameManager.SeasonalPassQuests)
        {
            if (quest.QuestType == SeasonPassQuestType.DailyQuests)
                RewardedQuests.Remove(quest.UniqueId);
        }
        Save.SetDictionary(RewardedQuestsKey, RewardedQuests);
    }
}
