/*
 * Writes the minutes, seconds and milliseconds of a span with colons between them, leaving out the
 * parts that timeMask does not name. FormatText ignores the text it is given and builds a new one
 * only when mask or span differ from last time. Setting Duration also sets an assigned text again,
 * so that its listeners hear of the change.
 */
using System.Globalization;
using System.Text;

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
            // Without an assigned text, storing the span is enough: the next FormatText sees that
            // it differs from the kept one.
            if (!text.Assigned)
                return;
            // Setting the same text again tells those who listen to it.
            var same = text.Value;
            text.Unset();
            text.Value = same;
        }
    }

    /// <summary>
    /// The mask begins with all three parts, so to show fewer, call this first and then AddMask for
    /// each part wanted.
    /// </summary>
    public void ClearMask() => timeMask = 0;
    public void AddMask(TimeMask mask) => timeMask |= (uint)mask;

    public override string FormatText(string originalText)
    {
        if (last is not { } made || made.Mask != timeMask || made.Duration != duration)
            last = made = (timeMask, duration, Describe());
        return base.FormatText(made.Text);
    }

    /// <summary>
    /// None needs its own case, since testing zero bits would succeed with whatever mask is set.
    /// </summary>
    private bool IsSet(TimeMask mask) => mask == TimeMask.None ? timeMask == 0 : (timeMask & (uint)mask) == (uint)mask;

    private string Describe()
    {
        var result = new StringBuilder();
        AddFormating(result, TimeMask.Minutes, duration.Minutes, false);
        // The colon depends on the unit just above, so seconds shown without minutes do not begin
        // with one.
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
        // Two digits are the least, not the most: 7 becomes 07, and 123 milliseconds stay 123.
        result.Append(value.ToString("00", CultureInfo.InvariantCulture));
    }
}
