/*
 * Turns dates into text for raw text nodes and keeps the result, so that formatting in each frame
 * does not build it again. One node shows a short date set by code; the other works out its moment
 * from assigned seconds, counted from 1970 or from the local time now. Both use Epoch to turn
 * seconds since 1970 into a date within the range of DateTime.
 */
using System.Globalization;
using Engine;

namespace Halvik.Ui;

public class UiDataStorageNodeShortDate : UiDataStorageNodeRawText
{
    private DateTime dateTime;
    /// <summary>
    /// SetDate puts null here, which makes the next read format the new date.
    /// </summary>
    private string? dateText;

    public override bool Assigned => true;
    public override string AssignedText => FormatText("");
    public string DateText => dateText ??= dateTime.ToString("d", CultureInfo.CurrentCulture);

    public void SetDate(double epochSeconds) => SetDate(Epoch.Date(epochSeconds));

    public void SetDate(DateTime date) => (dateTime, dateText) = (date, null);

    public override string FormatText(string originalText) => base.FormatText(DateText);
}

/// <summary>A moment given in seconds since 1970, or from now.</summary>
public class UiDataStorageNodeDateTime : UiDataStorageNodeRawText
{
    public IntegerValue time = new();
    public BooleanValue relativeLocalTime = new();
    public string? format;

    /// <summary>
    /// Holds the date and format the text was made from; a difference in either makes a new text.
    /// </summary>
    private (DateTime Date, string? Format, string Text)? last;

    public override string FormatText(string originalText) =>
        base.FormatText(TryGetDateTimeText(out var dateTimeText) ? dateTimeText : originalText);

    private bool TryGetDateTimeText(out string dateTimeText)
    {
        dateTimeText = "";
        var relative = relativeLocalTime.Assigned && relativeLocalTime.Value;
        // With neither a time nor the relative mode there is nothing to show, and the caller falls
        // back to the original text. Relative without a time means now.
        if (!time.Assigned && !relative)
            return false;
        var seconds = time.Assigned ? time.Value : 0;
        var now = Host.Clock.Local;
        // The present is cut to whole seconds so that the kept text lasts for a second instead of
        // one frame: 12:00:05.7 and 60 seconds give 12:01:05.
        var date = relative ? new DateTime(now.Ticks / TimeSpan.TicksPerSecond * TimeSpan.TicksPerSecond).AddSeconds(seconds) : Epoch.Date(seconds);
        if (last is not { } made || made.Date != date || made.Format != format)
            last = made = (date, format, string.IsNullOrEmpty(format) ? date.ToString(Locale.CultureInfo) : date.ToString(format, Locale.CultureInfo));
        dateTimeText = made.Text;
        return true;
    }
}

internal static class Epoch
{
    /// <summary>
    /// Ends the year 9999. AddSeconds would throw beyond it, so larger values are held here, while
    /// NaN counts as 0 and gives the start of 1970.
    /// </summary>
    private const double LastSecond = 253402300799;

    /// <summary>The date so many seconds after 1970 began, held within what a calendar knows.</summary>
    public static DateTime Date(double seconds) =>
        DateTime.UnixEpoch.AddSeconds(double.IsNaN(seconds) ? 0 : Math.Clamp(seconds, -62135596800, LastSecond));
}
