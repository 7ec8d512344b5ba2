/*
 * Shows the day's rewards as a row of steps and pays one for each video watched. Setup makes sure
 * that the set is today's, builds the cells and listens for a change of world or day. WatchVideo
 * then asks for a video, and its callbacks move currProgress on, release the reward and refresh
 * the cells. The game manager keeps the rewards and the saved count; this menu keeps a copy of the
 * count and the isAsking lock, which is held together with the manager's HoldsDay.
 */
using Engine;
using Halvik;
using Halvik.Ui;
using Template;

namespace Game;

/// <summary>The daily ladder: ten videos in a row, each with its reward, and a crate in the middle and at the end.</summary>
public class DailyRVMenu : GameMenu
{
    private const string Placement = "daily_reward", ChestPlacement = "daily_reward_chest", Texts = "idle";
    private const string Complete = "Complete", Popup = "Popup";

    [Needed] public TextGraphic timeLeft = null!, resetText = null!, popUpReward = null!, continueText = null!;
    [Needed] public SceneObject cellParent = null!;

    /// <summary>One for each kind of step.</summary>
    public List<DailyRVObject> cellPrefabs = [];

    /// <summary>The big crate, always in sight.</summary>
    [Needed] public DailyRVObject endCell = null!;
    [Needed] public ScrollBar scrollbar = null!;
    public Graphic? fadeImage;
    [Needed] public Animator anim = null!;
    [Needed] public SceneObject Chest5 = null!, Chest10 = null!;

    private readonly List<DailyRVObject> dailyCells = [];
    /// <summary>
    /// currProgress is both the number of steps done and the index of the next one. A shownMinutes
    /// of -1 matches no real time, so the next frame writes the text.
    /// </summary>
    private int currProgress, shownMinutes = -1;
    private bool isAsking;

    public int Progress => currProgress;
    public IReadOnlyList<DailyRVObject> Steps => dailyCells;

    /// <summary>The next step, or none when all are done.</summary>
    public DailyRVObject? NextStep => currProgress < dailyCells.Count ? dailyCells[currProgress] : null;

    /// <summary>The steps were made anew, or the player has climbed one.</summary>
    public event Action? LadderHasChanged;

    /// <summary>A crate bursts open.</summary>
    public event Action<bool>? CrateHasOpened;

    public override void Setup(IdleTemplateGameManager gameManager)
    {
        if (!gameManager.HasDailyRewardValuesBeenSetUp())
            gameManager.SetupDailyRewardValues();
        base.Setup(gameManager);
        // Comes before Build, which would otherwise lay out the cells of a day that is over.
        CheckReset();
        Build();
        scrollbar.Changed += OnScrollChanged;
        gameManager.WorldHasChanged += GameManager_WorldHasChanged;
        gameManager.DayHasChanged += Renew;
    }

    protected override void DestroyHook()
    {
        // The manager may already be gone when the menu is destroyed. If it is not, its events
        // must let go of this menu.
        if (GameManager.Live is { } manager)
        {
            manager.WorldHasChanged -= GameManager_WorldHasChanged;
            manager.DayHasChanged -= Renew;
            manager.VideoRewardAvailabilityHasChanged -= GameManager_VideoRewardAvailabilityHasChanged;
        }
        base.DestroyHook();
    }

    /// <summary>Coming back after midnight, the player finds a new ladder.</summary>
    public void CheckReset()
    {
        // While a video runs, HoldsDay puts the reset off, so that the step being paid is not
        // replaced under it.
        if (GameManager.GetDailyDaySaved() != Host.Clock.Local.DayOfYear && !GameManager.HoldsDay)
            GameManager.ResetDailyRewards();
    }

    private void Build()
    {
        currProgress = GameManager.GetDailyVideosWatched();
        foreach (var cell in dailyCells)
        {
            // endCell belongs to the menu and is used again as the last step of each build, so it
            // must survive.
            if (cell != endCell)
                cell.Object.Destroy();
        }
        dailyCells.Clear();
        var count = GameManager.GetDailyRewardCount();
        for (var i = 0; i < count; i++)
        {
            var reward = GameManager.GetDailyRewardAtIndex(i);
            var cell = endCell;
            // With ten rewards, indices 0 to 8 are copies of templates and index 9 is endCell.
            // Each kind among the copied steps needs a template in cellPrefabs, or the Copy fails.
            if (i < count - 1)
            {
                cell = cellPrefabs.Find(template => template.type == reward.type)!.Copy(cellParent);
                cell.Object.Active = true;
            }
            dailyCells.Add(cell);
            cell.Setup(this, i, reward);
        }
        UpdateDailyCells();
    }

    private void Renew()
    {
        Build();
        Refresh();
    }

    public override void OnMenuEnabled()
    {
        base.OnMenuEnabled();
        Paint(topPanelColour);
        Write(resetText, Localise("loc_idle_resets_in"));
        Write(titleText, Localise("loc_idle_daily_title"));
        Write(descriptionText, Localise("loc_idle_daily_desc"));
        Write(continueText, Localise("loc_idle_collect"));
        // The player may have come to another world without this menu.
        RefreshValues();
        shownMinutes = -1;
        Refresh();
        // Removing the handler first keeps it from being attached twice; removing one that is not
        // attached does nothing.
        GameManager.VideoRewardAvailabilityHasChanged -= GameManager_VideoRewardAvailabilityHasChanged;
        GameManager.VideoRewardAvailabilityHasChanged += GameManager_VideoRewardAvailabilityHasChanged;
    }

    public override void OnMenuDisabled()
    {
        base.OnMenuDisabled();
        GameManager.VideoRewardAvailabilityHasChanged -= GameManager_VideoRewardAvailabilityHasChanged;
    }

    public override void Close()
    {
        base.Close();
        GameManager.CheckDailyNotify();
    }

    // ---- Climbing ----

    public void WatchVideo(int index)
    {
        // One video at a time: a second press would pay a step twice.
        if (index != currProgress || isAsking)
            return;
        isAsking = GameManager.HoldsDay = true;
        Refresh();
        // Kept in a local, because NextStep already points to the following step once
        // IncreaseReward has run.
        var step = dailyCells[index];
        // If no video starts, the result is false and End lifts the lock here; otherwise a
        // callback does. End only clears flags and refreshes, so running it twice does no harm.
        if (!GameManager.ShowVideoReward(BaseTemplateGameManager.AdvertServedReason.Bonus, OnWatched, End, _ => End(), step.type == DailyCellType.Chest ? ChestPlacement : Placement))
            End();

        void OnWatched()
        {
            // The step and what it pays go to the disk together.
            using (GameManager.SaveGameManager.HoldWrites())
            {
                IncreaseReward();
                step.ReleaseReward();
                GameManager.SaveGameManager.Autosave();
            }
            UpdateDailyCells();
            End();
        }

        void End()
        {
            isAsking = GameManager.HoldsDay = false;
            // The menu may have been destroyed during the video. The flags are cleared before this
            // test, so the manager does not go on holding the day.
            if (this.Live is not null)
                Refresh();
        }
    }

    public void IncreaseReward()
    {
        currProgress++;
        GameManager.SetDailyVideosWatched(currProgress);
        GameManager.LogDesignAnalytics("DailyRV", "Video", Text(currProgress));
    }

    public void UpdateDailyCells()
    {
        foreach (var cell in dailyCells)
            cell.SetClaimed(currProgress);
        anim.SetBool(Complete, NextStep.Live is null);
        // Raised on each refresh too, for instance when video availability changes, so listeners
        // must bear calls without a new step.
        LadderHasChanged?.Invoke();
    }

    private void Refresh()
    {
        UpdateDailyCells();
        NextStep.Live?.SetInteractability(!isAsking && GameManager.CanShowVideoReward(Placement));
    }

    // ---- What was in the crate ----

    public void ShowPopup(string reward)
    {
        popUpReward.text = reward;
        anim.SetBool(Popup, true);
        // Listeners are told whether Chest10 is the crate in sight, so SetUltraChest has to be
        // called before this.
        CrateHasOpened?.Invoke(Chest10.Active);
    }

    public void HidePopup()
    {
        anim.SetBool(Popup, false);
        HapticFeedback.ImpactVibrate(HapticFeedback.ImpactStyle.Heavy);
    }

    public void SetUltraChest(bool active) => (Chest10.Active, Chest5.Active) = (active, !active);

    // ---- Time ----

    protected override void FrameHook()
    {
        var minutes = GetSecondsLeftTillMidnight() / 60;
        // The text is rebuilt only when the minute changes. With 3725 seconds left, minutes is 62,
        // and the 3720 seconds passed on read as 1 hour and 2 minutes.
        if (minutes == shownMinutes)
            return;
        shownMinutes = minutes;
        timeLeft.text = ConvertToTime(minutes * 60);
    }

    public static int GetSecondsLeftTillMidnight() => (int)(Host.Clock.Local.Date.AddDays(1) - Host.Clock.Local).TotalSeconds;

    public static string ConvertToTime(int seconds) => $"{seconds / 3600}{TimeUnits.Usual.Hour}{seconds / 60 % 60}{TimeUnits.Usual.Minute}".TrimEnd();

    /// <summary>The steps fade out where more of them follow.</summary>
    public void OnScrollChanged(float value)
    {
        // Opacity grows with the scroll value up to .4 and is full from there on: .1 gives a
        // quarter.
        if (fadeImage.Live is { } fade)
            fade.colour = fade.colour.WithAlpha(Math.Clamp(value / .4f, 0, 1));
    }

    private void GameManager_WorldHasChanged(int before, int now) => RefreshValues();

    private void RefreshValues()
    {
        // The manager's values are refreshed first, since the cells read theirs again right after.
        GameManager.RefreshDailyRewardValues();
        foreach (var cell in dailyCells)
            cell.RefreshValue();
    }

    private void GameManager_VideoRewardAvailabilityHasChanged(bool available) => Refresh();
}
