/*
 * Runs the lucky wheel's popup, from the press on the menu button to the payment of the prize.
 * Setup builds a segment for each record and hooks the buttons, so it has to come before anything
 * else. Spin decides whether a turn is free or needs a video, Begin draws the prize and writes it
 * to the save, and Turn only animates a result that is already fixed. The prize then waits in one
 * field until Pay takes it, after Collect, on leaving the popup or before the next draw. The flags
 * for a running turn and a running video hold back presses and payments in between.
 */
using System.Collections;
using Engine;
using Halvik.Localisation;
using Halvik.Ui;
using MenuState = Template.IdleTemplateGameManager.MenuState;
using Panel = Template.IdleTemplateGameManager.MainMenuPanel;
using ResourceItemType = Template.TemplateAnalyticsManager.ResourceItemType;
using SpinType = Template.MetaDataStorageIdleSpin.Type;

namespace Template;

/// <summary>
/// The lucky wheel. The prize is drawn and put aside before the wheel begins to turn; whichever way the player leaves the popup,
/// it is paid once.
/// </summary>
internal sealed class LuckyWheel(Panel panel)
{
    private const float TurnSeconds = 4, WinnerSeconds = 1;
    private const int Loops = 3, SecondsPerDay = 86400;

    /// <summary>How much of its segment the pointer may end on: never on a line.</summary>
    private const float Spread = .9f;

    private const string Complete = "Complete";

    /// <summary>
    /// In the same order as Records, so one index finds both the record and its segment.
    /// </summary>
    private readonly List<UiDataStorageNodeCell> segments = [];
    /// <summary>
    /// Null when nothing is due. Begin fills it, Pay and Shutdown empty it.
    /// </summary>
    private Prize? prize;
    private Routine? turning;
    private int countAtOpening;
    /// <summary>
    /// Spinning lasts from the first step of Turn until the winner has been shown, isAsking from
    /// the request for a video until its answer. The third keeps RememberCount from hooking its
    /// listener twice.
    /// </summary>
    private bool spinning, isAsking, listensToLeaving;

    private UiDataPanelIdleMainMenuSpin Nodes => panel.SpinData;
    private IdleTemplateGameManager Game => panel.GameManager;
    private List<MetaDataStorageIdleSpin> Records => Game.SpinList;
    private bool IsOpen => panel.CurrentMenuState is MenuState.Spin1 or MenuState.Spin2 or MenuState.Spin3;

    public void Setup()
    {
        Nodes.enabled.enabledSelf.Value = Records.Count > 0;
        Nodes.menuButton.pressedAction += Open;
        Nodes.menuButton.pressedAction += RememberCount;
        foreach (var record in Records)
            segments.Add(MakeSegment(record));
        RefreshButtons();
        Game.VideoRewardAvailabilityHasChanged += OnVideoAvailability;
        Game.NoAdvertsHasBeenPurchased += RefreshButtons;
        Game.DayHasChanged += RefreshButtons;
        Nodes.rewardedMultiplier.SetNumber(Game.Globals.spinRewardMultiplier);
        Nodes.button.pressedAction += Spin;
        Nodes.collectButton.pressedAction += Collect;
        Nodes.rewardedButton.pressedAction += Multiply;
    }

    /// <summary>The prize of a game that ended before it was collected.</summary>
    public void PayLeftover()
    {
        // A leftover may be free spins, so the buttons and the badge are written again afterwards.
        Game.PayDeferredSpin();
        RefreshButtons();
    }

    /// <summary>What is not paid yet lies in the save. The next game pays it: a boost would end with this one.</summary>
    public void Shutdown()
    {
        // Stopped before the prize is dropped, because the coroutine ends in ShowPrize or Pay and
        // both work with that prize.
        turning?.Stop();
        prize = null;
        Game.VideoRewardAvailabilityHasChanged -= OnVideoAvailability;
        Game.NoAdvertsHasBeenPurchased -= RefreshButtons;
        Game.DayHasChanged -= RefreshButtons;
    }

    // ---- The popup ----

    private void Open()
    {
        // Worth is asked again at each opening, as an offline reward need not be the same as when
        // the segments were made. The mark of the last winner is taken off, too.
        for (var i = 0; i < segments.Count; i++)
        {
            segments[i].FindNode(Nodes.reward)!.SetNumber(Worth(Records[i]));
            segments[i].FindNode(Nodes.segmentAnimator)!.stringBoolValue.Value = new(Complete, false);
        }
        panel.CurrentMenuState = MenuState.Spin1;
        RefreshButtons();
        Nodes.transform.rotation.Value = 0;
    }

    /// <summary>
    /// Runs on the menu button only. Collect returns to the wheel through Open alone, so the count
    /// stays that of the player's arrival, however many spins follow.
    /// </summary>
    private void RememberCount()
    {
        countAtOpening = Game.DailySpinCount;
        if (listensToLeaving)
            return;
        listensToLeaving = true;
        panel.MenuStateHasChanged += Look;

        // Ends one visit to the popup. During a turn it leaves the payment to Turn, which finds
        // the popup gone and pays at its end. Otherwise it pays before it looks at the reminder,
        // because a prize of free spins raises the count and makes the reminder needless.
        void Look()
        {
            // Told twice when the popup that comes next is replaced at once.
            if (IsOpen || !listensToLeaving)
                return;
            panel.MenuStateHasChanged -= Look;
            listensToLeaving = false;
            panel.PanelData.closeMenuButton.pressEnabled.Value = true;
            if (!spinning)
                Pay();
            RemindOfTomorrow();
        }
    }

    /// <summary>Whoever has used up the day's spins hears of the next ones.</summary>
    private void RemindOfTomorrow()
    {
        // Someone who came with 2 spins and leaves with 0 is reminded. Someone who came with 0 has
        // used up none on this visit and is not.
        if (countAtOpening <= 0 || Game.DailySpinCount != 0)
            return;
        // In a game that runs through the night, a day after its launch is too early.
        var delay = Math.Max(Game.DailyLaunchTime + SecondsPerDay - Game.RealEpochSeconds, Game.SecondsUntilTomorrow);
        // The later of two times counts. If the launch was at 22:00 and it is now 01:00, a day
        // after launch is 21 hours away but the next midnight 23, so the delay is 82800 seconds.
        Game.ScheduleNotification(true, IdleTemplateGameManager.SpinNotificationChannel, 0, delay, "spin_title", "spin_body", "spin_small", "spin_large");
        Game.RequestEnableNotifications("spin_suggestion_title", "spin_suggestion_body", "enable_button");
    }

    private void OnVideoAvailability(bool available) => RefreshButtons();

    /// <summary>
    /// Works everything out from the present state, so it can be called after any change and as
    /// often as needed.
    /// </summary>
    private void RefreshButtons()
    {
        var (count, noAdverts) = (Game.DailySpinCount, Game.NoAdsMode);
        var needsVideo = count <= 0 && !noAdverts;
        Nodes.count.SetNumber(count);
        Nodes.infoText.text.Value = new LocalisationString("loc_idle_spin_info_" + (noAdverts ? "noads" : count switch { >= 2 => "multiple", 1 => "single", _ => "zero" }));
        Nodes.badgeEnabled.enabledSelf.Value = count > 0;
        Nodes.buttonSelector.CurrentBooleanState = !needsVideo;
        Nodes.nextSpinsEnable.enabledSelf.Value = needsVideo;
        Nodes.nextSpins.EndTime = Game.RealEpochSeconds + Game.SecondsUntilTomorrow;
        var isFree = !spinning && !isAsking;
        // A free spin, or a player without adverts, does not depend on a video being available.
        // Only a spin that has to be paid with one does.
        Nodes.button.pressEnabled.Value = isFree && (!needsVideo || Game.SpinAdvertAvailable);
        Nodes.rewardedButton.pressEnabled.Value = !isAsking && Game.SpinMultiplierAdvertAvailable;
        // All popups share the cross, and some must not be left now.
        if (IsOpen)
            panel.PanelData.closeMenuButton.pressEnabled.Value = !spinning;
        if (needsVideo)
            Game.RegisterSpinAdvertButton();
    }

    // ---- Turning ----

    private void Spin()
    {
        if (spinning || isAsking)
            return;
        // Has to be asked first: in this mode DailySpinCount answers 0, and the player would be
        // sent to a video.
        if (Game.NoAdsMode)
        {
            Begin(isFree: false);
        }
        else if (Game.DailySpinCount > 0)
        {
            Begin(isFree: true);
        }
        else
        {
            Ask(multiplier: false, () => Begin(isFree: false), null);
        }
    }

    /// <summary>One video at a time: a second press would pay twice.</summary>
    private void Ask(bool multiplier, Action then, Action? otherwise)
    {
        // Set before the request, because SpinAdvert calls the failure action at once when no
        // video can be shown. Set afterwards, the flag would stay on and lock the wheel.
        isAsking = true;
        RefreshButtons();
        Game.SpinAdvert(() => End(then), () => End(otherwise), multiplier);

        // The flag falls before the follow-up runs, since both Begin and ShowFinal may call Pay,
        // which does nothing while a video is being asked for.
        void End(Action? follow)
        {
            isAsking = false;
            follow?.Invoke();
            RefreshButtons();
        }
    }

    /// <summary>The spin and its prize change hands together, also on the disk.</summary>
    private void Begin(bool isFree)
    {
        // Drawn before anything is spent, so a wheel without a result costs no free spin.
        var index = Draw(Records);
        if (index < 0)
            return;
        // The last prize, if its page was left for a video.
        Pay();
        using (Game.SaveGameManager.HoldWrites())
        {
            if (isFree)
                Game.DailySpinCount--;
            // The worth is fixed here, before the turn. Creating the prize also writes it to the
            // save, where free spins, recruits and boosts share a single slot; an older prize of
            // that kind would be overwritten if it had not been paid above.
            prize = new Prize(Game, Records[index], Worth(Records[index]));
            Game.SaveGameManager.Autosave();
        }
        turning = panel.Manager!.Run(Turn(index));
    }

    /// <summary>By weight; a wheel without any answers -1.</summary>
    internal static int Draw(List<MetaDataStorageIdleSpin> records)
    {
        // With weights 5, 3 and 2 and a drawn 6, the first does not exceed 6 and leaves 1, then 3
        // exceeds 1 and index 1 wins. A weight of 0 cannot exceed the rest and so is not drawn.
        var rest = Chance.Range(0, records.Sum(static record => record.probability));
        for (var i = 0; i < records.Count; i++)
        {
            if (records[i].probability > rest)
                return i;
            rest -= records[i].probability;
        }
        return -1;
    }

    private IEnumerator Turn(int index)
    {
        spinning = true;
        RefreshButtons();
        var part = 1f / Records.Count;
        // With 8 segments, index 2 and no random shift, this is (3 - 2 * 0.125) * 360 = 990
        // degrees: three loops less two segments. The shift reaches at most 20.25 degrees to
        // either side, while the line lies at 22.5.
        var target = (Chance.Look(-part / 2, part / 2) * Spread + Loops - index * part) * 360;
        var curve = Nodes.curveList[Chance.Look(0, Nodes.curveList.Length)];
        // Time is added before the angle is written, so the last pass asks the curve for 1 or
        // slightly more and the wheel does not stop short of its target.
        for (var time = 0f; time < TurnSeconds;)
        {
            time += panel.Manager!.DeltaTime;
            Nodes.transform.rotation.Value = -target * curve.At(time / TurnSeconds);
            yield return null;
        }
        segments[index].FindNode(Nodes.segmentAnimator)!.stringBoolValue.Value = new(Complete, true);
        yield return Wait.Real(WinnerSeconds);
        // From here on a popup that closes pays through its own listener again, and the refresh
        // below frees the buttons.
        spinning = false;
        // Something more urgent has taken the wheel's place.
        if (panel.CurrentMenuState == MenuState.Spin1)
            ShowPrize();
        else
            Pay();
        RefreshButtons();
    }

    // ---- The prize ----

    private void ShowPrize()
    {
        var record = prize!.Record;
        Nodes.rewardPrefab.prefab.Value = record.rewardPrefab;
        // The plain value and the worth are separate numbers: for an offline reward the first is
        // what the record says, the second what it comes to.
        Write(record.value, prize.Worth);
        panel.CurrentMenuState = MenuState.Spin2;
        Game.RegisterSpinAdvertButton();
    }

    private void Multiply()
    {
        // The prize is held in a local, so the answer to the video multiplies the very prize that
        // was on show when the button was pressed.
        if (isAsking || prize is not { } won)
            return;
        Ask(multiplier: true, () =>
        {
            // Has to come before the texts, which read the new Multiplier. A value of 30 and a
            // factor of 2 then show 60. If the video fails, none of this runs and the final page
            // follows with the single prize.
            won.Multiply(Game.Globals.spinRewardMultiplier);
            Nodes.rewardPrefab.prefab.Value = won.Record.rewardMultipliedPrefab;
            Write(won.Record.value * won.Multiplier, won.Worth * won.Multiplier);
            ShowFinal();
        }, ShowFinal);
    }

    /// <summary>The player may have been led elsewhere behind the video.</summary>
    private void ShowFinal()
    {
        if (IsOpen)
            panel.CurrentMenuState = MenuState.Spin3;
        else
            Pay();
    }

    private void Collect()
    {
        if (isAsking || prize is null)
            return;
        // Paid before the effect, so leaving while it plays loses nothing. The wheel is set up
        // anew only if the popup is still open when the effect is over.
        Pay();
        panel.DisplayEffect(Nodes.collectEffect, Nodes.collectEffectDelay, () =>
        {
            if (IsOpen)
                Open();
        });
    }

    /// <summary>A prize whose video still runs is paid at its end.</summary>
    private void Pay()
    {
        if (isAsking)
            return;
        // The field is emptied before the payment, so a call that comes in meanwhile, or a later
        // one on leaving, finds nothing more to pay.
        var due = prize;
        prize = null;
        due?.Pay();
        RefreshButtons();
    }

    private void Write(int value, double reward)
    {
        Nodes.duration.Duration = value;
        Nodes.value.SetNumber(value);
        Nodes.reward.SetNumber(reward);
    }

    private UiDataStorageNodeCell MakeSegment(MetaDataStorageIdleSpin record)
    {
        var cell = panel.Manager!.CloneListElement<UiDataStorageNodeCell>(panel, Nodes.list);
        // A record of an unknown type fails here, during Setup, and not first when a player wins
        // it.
        cell.FindNode(Nodes.text)!.text.Value = new LocalisationString(record.type switch
        {
            SpinType.FreeSpin => "loc_idle_spin_free",
            SpinType.Reward => "loc_idle_spin_reward",
            SpinType.HardCurrency => "loc_idle_spin_hardcurrency",
            SpinType.RecruitsCargo => "loc_idle_spin_addition",
            SpinType.ActivitySpeedup or SpinType.ExpressCheckIn or SpinType.DeploymentSpeedup => "loc_idle_spin_duration",
            _ => throw new NotImplementedException($"The wheel has no words for '{record.type}'."),
        });
        cell.FindNode(Nodes.duration)!.Duration = record.value;
        cell.FindNode(Nodes.value)!.SetNumber(record.value);
        cell.FindNode(Nodes.reward)!.SetNumber(Worth(record));
        cell.FindNode(Nodes.typeSelector)!.CurrentState = record.type;
        // An icon is optional. Without one its node is switched off and the sprite is left alone.
        cell.FindNode(Nodes.iconEnable)!.enabledSelf.Value = record.icon is not null;
        if (record.icon is { } icon)
            cell.FindNode(Nodes.icon)!.sprite.Value = icon;
        cell.FindNode(Nodes.background)!.colour.Value = record.backgroundColour;
        return cell;
    }

    /// <summary>
    /// Free spins and timed boosts have no worth of their own and show 0; their size is in the
    /// record's value. Recruits have a worth for display only, as Prize defers them by the record's
    /// value.
    /// </summary>
    private double Worth(MetaDataStorageIdleSpin record) => record.type switch
    {
        SpinType.Reward => Game.GetOfflineReward(record.value),
        SpinType.HardCurrency or SpinType.RecruitsCargo => record.value,
        _ => 0,
    };

    /// <summary>It lies in the save from the draw on.</summary>
    private sealed class Prize
    {
        private readonly IdleTemplateGameManager game;
        /// <summary>
        /// Holds coins or gems that are still to be released. It stays null for the other types,
        /// which wait in the game's deferred spin instead.
        /// </summary>
        private IdleTemplateGameManager.DeferredChange? change;

        public Prize(IdleTemplateGameManager game, MetaDataStorageIdleSpin record, double worth)
        {
            (this.game, Record, Worth) = (game, record, worth);
            if (record.type == SpinType.Reward)
                change = new IdleTemplateGameManager.DeferredCurrencyChange(game, worth);
            else if (record.type == SpinType.HardCurrency)
                change = new IdleTemplateGameManager.DeferredHardCurrencyChange(game, worth);
            else
                game.DeferSpin(record.type, record.value);
        }

        public MetaDataStorageIdleSpin Record { get; }
        public double Worth { get; }
        /// <summary>
        /// Remains 1 unless a video has multiplied the prize, so texts and analytics can use it in
        /// either case.
        /// </summary>
        public int Multiplier { get; private set; } = 1;

        /// <summary>
        /// Coins and gems only add the difference to what is already put aside: a worth of 100 and
        /// a factor of 3 add 200. A deferred spin is overwritten, so it needs the whole product, 5
        /// * 3 = 15.
        /// </summary>
        public void Multiply(int factor)
        {
            Multiplier = factor;
            var more = Worth * (factor - 1);
            if (change is IdleTemplateGameManager.DeferredCurrencyChange)
                change = new IdleTemplateGameManager.DeferredCurrencyChange(change, more);
            else if (change is not null)
                change = new IdleTemplateGameManager.DeferredHardCurrencyChange(change, more);
            else
                game.DeferSpin(Record.type, Record.value * factor);
            game.SaveGameManager.Autosave();
        }

        public void Pay()
        {
            if (Record.type == SpinType.Reward)
                game.LogCurrencySource(ResourceItemType.Daily, "spin", Worth * Multiplier);
            else if (Record.type == SpinType.HardCurrency)
                game.LogHardCurrencySource(ResourceItemType.Daily, "spin", Worth * Multiplier);
            change?.Release();
            // Runs for coins and gems as well. If no spin is deferred the amount is 0 and the call
            // returns at once.
            game.PayDeferredSpin();
        }
    }
}
