using System.Collections;
using Engine;
using Game;

namespace Template;

/// <summary>Which season runs, and what becomes of one that is over.</summary>
public partial class SeasonalPassManager
{
    private const string CompletedKey = "CompletedSeasonPasses", CurrentEventSaveKey = "CurrentEventKey", WaitingPassKey = "SP_PremiumPassWaiting";

    private Dictionary<string, bool> completedSeasonPasses = [];
    private readonly List<(int Tier, bool Vip)> unclaimedRewards = [];
    private string currentEventKey = NoEvent;
    private DateTime endOfEvent;

    /// <summary>The running season; during a farewell the one that has ended.</summary>
    public MetaDataStorageIdleSeasonalPassEvents? CurrentEvent { get; private set; }

    public bool inEvent { get; private set; }
    public TimeSpan TimeLeftForEvent { get; private set; }

    /// <summary>The season is new to a player who has known the game before. Whoever shows that resets it.</summary>
    public bool HasJustBegun { get; set; }

    /// <summary>The one whose stars and pass the save holds.</summary>
    private MetaDataStorageIdleSeasonalPassEvents? SavedSeason =>
        Save.GetString(CurrentEventSaveKey) is { Length: > 0 } saved ? GameManager.SeasonalPassEventsList.FindLast(season => season.EventId == saved) : null;

    /// <summary>A farewell is open or about to be. No order counts until it has been accepted.</summary>
    public bool claimingEndOfEventRewards { get; private set; }

    /// <summary>Chooses the season of today and settles the save. True when it is to be started.</summary>
    public bool CheckStartDatesAndEventValidity()
    {
        var seasons = GameManager.SeasonalPassEventsList;
        CurrentEvent = seasons.Find(season => season.StartDate <= Now && Now <= season.EndDate);
        currentEventKey = CurrentEvent.Live?.EventId ?? NoEvent;
        inEvent = CurrentEvent.Live is not null && !completedSeasonPasses.ContainsKey(currentEventKey);
        var saved = Save.GetString(CurrentEventSaveKey);
        if (saved.Length > 0 && saved != currentEventKey)
        {
            if (SavedSeason.Live is { } kept)
            {
                inEvent = false;
                TellVisibility();
                if (kept.StartDate <= Now)
                    OfferUnclaimedRewards();
                else
                    // It is not over: the clock stands wrong, and what was reached waits until it is put right.
                    CurrentEvent = null;
                return false;
            }
            Host.Log.Warning($"The season '{saved}' of this save no longer exists; its progress goes.");
        }
        if (inEvent)
        {
            endOfEvent = DateTime.UnixEpoch.AddSeconds(CurrentEvent!.EndDate);
            TimeLeftForEvent = endOfEvent - Host.Clock.Wall;
            if (saved != currentEventKey)
                BeginAnew();
            Save.SetString(CurrentEventSaveKey, currentEventKey);
        }
        else if (CurrentEvent.Live is null)
        {
            Save.DeleteKey(CurrentEventSaveKey);
            ResetEventBuffsAndCompletion();
        }
        TellVisibility();
        return inEvent;
    }

    /// <summary>A pass that was paid while no season ran belongs to this one.</summary>
    private void BeginAnew()
    {
        ResetEventBuffsAndCompletion();
        HasJustBegun = GameManager.DaysPlayed > 0;
        if (!Save.GetBoolean(WaitingPassKey))
            return;
        PremiumPassUnlocked = true;
        Save.DeleteKey(WaitingPassKey);
    }

    /// <summary>Starts the season of today, or the next one on its day.</summary>
    private void StartOrAwait()
    {
        tracking?.Stop();
        if (CheckStartDatesAndEventValidity())
            StartEvent();
        else if (!claimingEndOfEventRewards)
            tracking = Run(AwaitSeason());
    }

    /// <summary>Many leave the game open for days.</summary>
    private IEnumerator AwaitSeason()
    {
        do
            yield return 1f;
        while (!SeasonIsDue());
        StartOrAwait();
    }

    private bool SeasonIsDue()
    {
        var now = Now;
        if (SavedSeason.Live is { } kept)
            return kept.StartDate <= now;
        foreach (var season in GameManager.SeasonalPassEventsList)
        {
            if (season.StartDate <= now && now <= season.EndDate)
                return !completedSeasonPasses.ContainsKey(season.EventId);
        }
        return false;
    }

    private void TellVisibility()
    {
        ToggleSeasonPassShopItem?.Invoke(inEvent && !PremiumPassUnlocked);
        ToggleSeasonPassButton?.Invoke(inEvent);
    }

    public void StartEvent()
    {
        RewardedQuests = Save.GetDictionary<string, bool>(RewardedQuestsKey) ?? [];
        SeasonalQuestsGroupingCompletedCount = Save.GetDictionary<int, int>(ChainsKey) ?? [];
        ClaimedRewards = Save.GetDictionary<string, bool>(ClaimedKey) ?? [];
        loading = true;
        (CurrentTierValue, PointBaseForThisTierValue, PointsNeededForThisTierValue) = (1, 0, 0);
        Load();
        InitialiseQuests();
        ChangeCurrentPointsValue(0, false);
        UpdateCompletedQuests();
        tracking?.Stop();
        tracking = Run(TrackEventTimes());
        if (EventDurationGoldBuffs > 1)
            DisplayEventBuff?.Invoke();
        loading = false;
        CurrentPointsChanged?.Invoke(false);
    }

    public IEnumerator TrackEventTimes()
    {
        while (true)
        {
            yield return 1f;
            TimeLeftForEvent = endOfEvent - Host.Clock.Wall;
            if (TimeLeftForEvent < TimeSpan.Zero)
            {
                inEvent = false;
                ToggleSeasonPassShopItem?.Invoke(false);
                EndEvent?.Invoke();
                OfferUnclaimedRewards();
                yield break;
            }
            // Last, since a day that dawned after the end belongs to the next season.
            TrackDay();
            UpdateTimeTexts?.Invoke();
        }
    }

    // ---- The end ----

    /// <summary>Gathers what was reached but never claimed, and offers it as soon as the screen is free.</summary>
    public void OfferUnclaimedRewards()
    {
        claimingEndOfEventRewards = true;
        CurrentPointsValue = Save.GetInt(PointsKey);
        unclaimedRewards.Clear();
        var ended = Save.GetString(CurrentEventSaveKey);
        CurrentEvent = GameManager.SeasonalPassEventsList.FindLast(season => season.EventId == ended);
        CurrentTierValue = UpdateCurrentTierValue(CurrentTierValue, PointsNeededForThisTierValue, CurrentPointsValue);
        ClaimedRewards = Save.GetDictionary<string, bool>(ClaimedKey) ?? [];
        var claimed = ClaimedRewards.Count;
        for (var i = 0; i < Math.Min(Tiers.Length, CurrentTierValue); i++)
        {
            if (CanRewardBeClaimed(i, true))
                unclaimedRewards.Add((i, true));
            if (CanRewardBeClaimed(i, false))
                unclaimedRewards.Add((i, false));
        }
        (CurrentPointsValue, CurrentTierValue, PointBaseForThisTierValue, PointsNeededForThisTierValue) = (0, 1, 0, 0);
        farewell?.Stop();
        farewell = Run(SayFarewell(claimed));
    }

    /// <summary>What the farewell pays, each kind as one sum. The season's own boosts end with it.</summary>
    public IReadOnlyList<(SeasonPassRewardType Kind, double Amount)> WaitingRewards =>
    [
        .. unclaimedRewards.Select(one => RewardOf(one.Tier, one.Vip))
            .Where(static one => one.Kind != SeasonPassRewardType.EventDurationBuffs)
            .GroupBy(static one => one.Kind, static one => one.Amount).OrderBy(static kind => kind.Key).Select(static kind => (kind.Key, kind.Sum())),
    ];

    private IEnumerator SayFarewell(int claimed)
    {
        yield return null;
        // Menus are a part of the world; without one there is nobody to ask.
        while (GameManager.GameMenuController.Live is { } menus)
        {
            if (menus.CurrentMenu.Live is SeasonalPassMenu pass && menus.MenuFullyOpened)
            {
                pass.Close();
            }
            else if (ScreenIsFree.For(GameManager))
            {
                menus.DestroyMenu(SeasonalPassMenu.Id);
                if (menus.OpenMenu(SeasonPassEventEndMenu.Id).Live is SeasonPassEventEndMenu menu)
                {
                    menu.Initialise(unclaimedRewards.Count, claimed, CurrentEvent.Live?.EventType ?? SeasonPassEventType.None);
                    // If another menu takes its place it comes back: only it settles the season.
                    while (menus.Live?.CurrentMenu.Live == menu)
                        yield return null;
                    if (!claimingEndOfEventRewards)
                        yield break;
                }
            }
            yield return null;
        }
    }

    /// <summary>The farewell was accepted: everything is paid, and the next season may begin.</summary>
    public void UnclaimedRewardsClaimed()
    {
        if (!claimingEndOfEventRewards)
            return;
        var number = unclaimedRewards.Count;
        using (Save.HoldWrites())
        {
            foreach (var (tier, vip) in unclaimedRewards)
                ClaimReward(tier, vip);
            EndEvent?.Invoke();
            if (Save.GetString(CurrentEventSaveKey, NoEvent) is var ended and not NoEvent)
            {
                completedSeasonPasses[ended] = true;
                Save.SetDictionary(CompletedKey, completedSeasonPasses);
            }
            Save.DeleteKey(CurrentEventSaveKey);
            unclaimedRewards.Clear();
            // Reset first, so that today counts for the new season.
            claimingEndOfEventRewards = false;
            StartOrAwait();
            Save.Save();
        }
        Log("RewardsClaimedAfterEventEnd", $"{number}");
    }

    public void ResetEventBuffsAndCompletion()
    {
        EventDurationGoldBuffs = 1;
        Save.SetDouble(EventBuffKey, 1);
        foreach (var key in (string[])[RewardedQuestsKey, ChainsKey, ClaimedKey, PremiumKey])
            Save.DeleteKey(key);
        ClearSeasonalProgress();
        (CurrentPointsValue, ClaimedRewards) = (0, []);
    }

    public void ClearSeasonalProgress()
    {
        foreach (var activity in activities)
            activity.ClearSeason(Save);
        Save.DeleteKey(PointsKey);
        totalQuestsCompleted = 0;
        Save.DeleteKey(TotalKey);
    }
}
