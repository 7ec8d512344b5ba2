/*
 * Shows a span of time in days, hours, minutes and seconds, either counting down to a moment or
 * standing still. The setters EndTime, Duration and TimeRemaining each choose a mode, and only the
 * countdown registers for updates. OnUpdate then raises OnChanged when the whole seconds differ,
 * and at the end switches to a resting zero and raises OnEndTimeReached. FormatText asks
 * TimerText, which calls Describe again only if something it depends on has changed.
 */
using System.Text;
using Engine;

namespace Halvik.Ui;

/// <summary>A countdown to a moment, or a span of time.</summary>
public class UiDataStorageNodeTimer : UiDataStorageNodeRawText
{
    private const int SecondsPerMinute = 60, SecondsPerHour = 3600, SecondsPerDay = 86400;

    /// <summary>1 to 3 show that many units; others show all.</summary>
    public int unitLimit;

    /// <summary>With nothing left, the text of the component shows instead.</summary>
    public bool disableAtZero;

    private Mode mode;
    /// <summary>
    /// A moment since 1970 in Epoch mode, but a plain number of seconds in Duration and Relative
    /// mode; it must be set together with the mode.
    /// </summary>
    private double endTime;
    private int previousTimeRemaining;
    private (int Seconds, Mode Mode, int Limit, TimeUnits Units, string Text)? last;

    public event Action? OnEndTimeReached;
    public event Action? OnChanged;

    public enum Mode
    {
        None = 0,
        Epoch = 1,
        Duration = 2,
        Relative = 3,
    }

    /// <summary>Counts down to this moment, in seconds since 1970.</summary>
    public double EndTime
    {
        set => (endTime, TimerMode) = (value, Mode.Epoch);
    }

    /// <summary>Shows a fixed span: 2m rather than 2m 0s.</summary>
    public int Duration
    {
        set => (endTime, TimerMode) = (value, Mode.Duration);
    }

    /// <summary>
    /// A countdown rounds up and stops at 0: with 0.2 seconds left it gives 1, so 0 appears only
    /// once the moment is reached. Setting a value stops a countdown and holds that number still.
    /// </summary>
    public int TimeRemaining
    {
        get => mode switch
        {
            Mode.None => 0,
            Mode.Epoch => Math.Max(Numbers.Clamped(Math.Ceiling(endTime - CurrentTime)), 0),
            Mode.Duration or Mode.Relative => Numbers.Clamped(endTime),
            _ => throw new InvalidOperationException("Unsupported mode: " + mode),
        };
        set => (endTime, TimerMode) = (value, Mode.Relative);
    }

    public override bool Assigned => true;
    public override string AssignedText => FormatText("");

    private double CurrentTime => Manager!.RealEpochSeconds;

    private Mode TimerMode
    {
        set
        {
            // Leaving early keeps a countdown that gets a new end from registering twice.
            if (mode == value)
                return;
            if (mode == Mode.Epoch)
                UnregisterForUpdate(UpdateType.Update);
            mode = value;
            if (mode == Mode.Epoch)
                RegisterForUpdate(UpdateType.Update);
        }
    }

    private string TimerText
    {
        get
        {
            var (remaining, units) = (TimeRemaining, TimeUnits.Usual);
            // Mode and limit belong to the key because the same seconds read differently under
            // them, and the units because their names are part of the text.
            if (last is not { } made || made.Seconds != remaining || made.Mode != mode || made.Limit != unitLimit || made.Units != units)
                last = made = (remaining, mode, unitLimit, units, Describe(remaining, units));
            return made.Text;
        }
    }

    public void ClearEndTime() => (endTime, TimerMode) = (0, Mode.Relative);

    public override string FormatText(string originalText) =>
        base.FormatText(!disableAtZero || TimeRemaining != 0 ? TimerText : originalText);

    protected override UpdateState OnUpdate()
    {
        // Written as a negation so that NaN stops here as well as zero and negative times.
        if (!(endTime > 0))
            return UpdateState.Updating;
        if (TimeRemaining != previousTimeRemaining)
        {
            OnChanged?.Invoke();
            previousTimeRemaining = TimeRemaining;
        }
        // The mode is tested again because a listener of OnChanged may have ended the countdown
        // just now.
        if (CurrentTime >= endTime && mode == Mode.Epoch)
        {
            // Clearing comes before the event: a listener may set a new EndTime, which clearing
            // afterwards would wipe out. Leaving Epoch mode also keeps the event from being raised
            // again for the same end.
            ClearEndTime();
            OnEndTimeReached?.Invoke();
        }
        return UpdateState.Updating;
    }

    public override void OnShutdown()
    {
        base.OnShutdown();
        // Only a countdown is registered, so the other modes have nothing to take back.
        if (IsRegisteredForUpdate(UpdateType.Update))
            UnregisterForUpdate(UpdateType.Update);
    }

    private string Describe(int time, TimeUnits units)
    {
        // Each remainder drops the larger units: 90061 seconds are 1 day, 1 hour, 1 minute and 1
        // second. The step below then folds a single larger unit into the next one when that is
        // zero, so 86460 becomes 24 hours and 1 minute.
        var days = time / SecondsPerDay;
        var hours = time % SecondsPerDay / SecondsPerHour;
        var minutes = time % SecondsPerHour / SecondsPerMinute;
        var seconds = time % SecondsPerMinute;

        // The larger unit begins only beyond its first whole one: 24h, 60m, 60s.
        if (days == 1 && hours == 0)
            (days, hours) = (0, 24);
        else if (days == 0 && hours == 1 && minutes == 0)
            (hours, minutes) = (0, 60);
        else if (days == 0 && hours == 0 && minutes == 1 && seconds == 0)
            (minutes, seconds) = (0, 60);

        // A time of zero still shows its seconds, or the text would be empty.
        var hasSeconds = seconds > 0 || time == 0;
        bool showDays = days > 0, showHours, showMinutes, showSeconds;
        if (mode == Mode.Duration)
        {
            // A fixed span leaves out zeros at its end but fills gaps: 2 days and 5 minutes show 0
            // hours between them and no seconds.
            showHours = hours > 0 || showDays && (minutes > 0 || hasSeconds);
            showMinutes = minutes > 0 || hasSeconds && (days > 0 || hours > 0);
            showSeconds = hasSeconds;
        }
        else
        {
            // Here each unit below the largest one shown appears too, so 120 seconds read as 2
            // minutes and 0 seconds.
            showHours = showDays || hours > 0;
            showMinutes = showHours || minutes > 0;
            showSeconds = showMinutes || hasSeconds;
        }

        // From the largest unit shown, so many are kept.
        showMinutes &= !(unitLimit is 1 or 2 && showDays || unitLimit == 1 && showHours);
        // Smaller units are cut off, not rounded: 7325 seconds with a limit of 2 keep 2 hours and
        // 2 minutes, and 119 seconds with a limit of 1 show 1 minute.
        showSeconds &= !(unitLimit is 1 or 2 or 3 && showDays || unitLimit is 1 or 2 && showHours || unitLimit == 1 && minutes > 0);
        showHours &= !(unitLimit == 1 && showDays);

        var text = new StringBuilder();
        if (showDays)
            text.Append(days).Append(units.Day);
        if (showHours)
            text.Append(hours).Append(units.Hour);
        if (showMinutes)
            text.Append(minutes).Append(units.Minute);
        if (showSeconds)
            text.Append(seconds).Append(units.Second);
        return text.ToString();
    }
}
