/*
 * Text nodes that show a span, a short date or a moment by overriding FormatText: where they have
 * a text of their own, it takes the place of the given one before the base formats it. The made
 * text is kept and used again until the values it was made from change. Epoch turns seconds since
 * 1970 into dates for the two date nodes.
 */
using System.Globalization;
using System.Text;
using Engine;

namespace Halvik.Ui;

/// <summary>Minutes, seconds and milliseconds of a span: 05:07:123.</summary>
public class UiDataStorageNodeTimeSpanText : UiDataStorageNodeRawText
{
    public uint timeMask = (uint)TimeMask.All;

    private TimeSpan duration;
    private (uint Mask, TimeSpan Duration, string Text)? last;

    [Flags]
    public enum TimeMask : uint
    {
        None = 0,
        Milliseconds = 1,
        Seconds = 2,
        Minutes = 4,
        All = 7,
    }

    public TimeSpan Duration
    {
        get => duration;
        set
        {
            duration = value;
            // An unassigned text stays unassigned; the new duration is then only stored, and
            // counts when FormatText is next called.
            if (!text.Assigned)
                return;
            // Setting the same text again tells those who listen to it.
            var same = text.Value;
            text.Unset();
            text.Value = same;
        }
    }

    public void ClearMask() => timeMask = 0;
    public void AddMask(TimeMask mask) => timeMask |= (uint)mask;

    public override string FormatText(string originalText)
    {
        // Described anew only for another mask or duration. The original text does not enter the
        // result.
        if (last is not { } made || made.Mask != timeMask || made.Duration != duration)
            last = made = (timeMask, duration, Describe());
        return base.FormatText(made.Text);
    }

    /// <summary>
    /// None needs a case of its own: the general test would hold for any timeMask, since x &amp; 0
    /// is 0.
    /// </summary>
    private bool IsSet(TimeMask mask) => mask == TimeMask.None ? timeMask == 0 : (timeMask & (uint)mask) == (uint)mask;

    private string Describe()
    {
        var result = new StringBuilder();
        AddFormating(result, TimeMask.Minutes, duration.Minutes, false);
        // The colon goes in front of a part when the part before it is in the mask: Seconds alone
        // gives 07, Minutes and Seconds give 05:07.
        AddFormating(result, TimeMask.Seconds, duration.Seconds, IsSet(TimeMask.Minutes));
        AddFormating(result, TimeMask.Milliseconds, duration.Milliseconds, IsSet(TimeMask.Seconds));
        return result.ToString();
    }

    private void AddFormating(StringBuilder result, TimeMask mask, int value, bool addFormatSymbol)
    {
        if (!IsSet(mask))
            return;
        if (addFormatSymbol)
            result.Append(':');
        // Pads to at least two digits: 7 becomes 07, while 123 stays 123.
        result.Append(value.ToString("00", CultureInfo.InvariantCulture));
    }
}

public class UiDataStorageNodeShortDate : UiDataStorageNodeRawText
{
    private DateTime dateTime;
    private string? dateText;

    /// <summary>
    /// The date supplies the text, so the node counts as assigned even when no text was set.
    /// </summary>
    public override bool Assigned => true;
    public override string AssignedText => FormatText("");
    public string DateText => dateText ??= dateTime.ToString("d", CultureInfo.CurrentCulture);

    public void SetDate(double epochSeconds) => SetDate(Epoch.Date(epochSeconds));

    /// <summary>
    /// Clearing dateText makes DateText format the new date at its next use.
    /// </summary>
    public void SetDate(DateTime date) => (dateTime, dateText) = (date, null);

    public override string FormatText(string originalText) => base.FormatText(DateText);
}

/// <summary>A moment given in seconds since 1970, or from now.</summary>
public class UiDataStorageNodeDateTime : UiDataStorageNodeRawText
{
    public IntegerValue time = new();
    public BooleanValue relativeLocalTime = new();
    public string? format;

    private (DateTime Date, string? Format, string Text)? last;

    public override string FormatText(string originalText) =>
        base.FormatText(TryGetDateTimeText(out var dateTimeText) ? dateTimeText : originalText);

    private bool TryGetDateTimeText(out string dateTimeText)
    {
        dateTimeText = "";
        var relative = relativeLocalTime.Assigned && relativeLocalTime.Value;
        // Relative without a time means now. Without either there is no date, and FormatText keeps
        // the original text.
        if (!time.Assigned && !relative)
            return false;
        var seconds = time.Assigned ? time.Value : 0;
        var now = Host.Clock.Local;
        // The clock is cut to whole seconds, so that the date stays equal within a second and the
        // kept text can be used again. At 12:00:00.7 with a time of 90 the result is 12:01:30.
        var date = relative ? new DateTime(now.Ticks / TimeSpan.TicksPerSecond * TimeSpan.TicksPerSecond).AddSeconds(seconds) : Epoch.Date(seconds);
        if (last is not { } made || made.Date != date || made.Format != format)
            last = made = (date, format, string.IsNullOrEmpty(format) ? date.ToString(Locale.CultureInfo) : date.ToString(format, Locale.CultureInfo));
        dateTimeText = made.Text;
        return true;
    }
}

/// <summary>
/// AddSeconds throws on NaN and on results outside the range of DateTime, so Date counts NaN as 0,
/// the start of 1970, and clamps everything else. 86400 gives 2 January 1970.
/// </summary>
internal static class Epoch
{
    private const double LastSecond = 253402300799;

    /// <summary>The date so many seconds after 1970 began, held within what a calendar knows.</summary>
    public static DateTime Date(double seconds) =>
        DateTime.UnixEpoch.AddSeconds(double.IsNaN(seconds) ? 0 : Math.Clamp(seconds, -62135596800, LastSecond));
}
