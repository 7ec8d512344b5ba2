/*
 * Turns amounts and times into the short texts of the menus. ShortValue cuts a number to three
 * digits and a suffix, while the time methods split seconds into units by division and take the
 * unit names from TimeUnits, so they follow the chosen language. Input beyond the range is
 * clamped, and a time that is no number counts as zero. FormatTimeDynamic writes into the caller's
 * builder and clears it first; the others return a string.
 */
using System.Globalization;
using System.Text;
using Engine;

namespace Halvik.Ui;

public abstract partial class UiManager
{
    private const int SecondsPerMinute = 60, SecondsPerHour = 3600, SecondsPerDay = 86400, SecondsPerWeek = 604800;

    /// <summary>
    /// Thirty entries: K, M, B, T, then AA to ZZ. A number of 16 digits is the first to get AA, as
    /// (16 - 1) / 3 - 1 is 4.
    /// </summary>
    public static readonly string[] StringSuffixes =
        ["K", "M", "B", "T", .. Enumerable.Range('A', 26).Select(letter => new string((char)letter, 2))];

    /// <summary>12345 becomes 12.3K. Up to 9999 all digits show; beyond, what doesn't fit is cut, never rounded up.</summary>
    public static string ShortValue(double value, string shortFormat = "0")
    {
        if (!double.IsFinite(value))
            return value.ToString(CultureInfo.InvariantCulture);
        var digits = Numbers.Format(value, "0");
        if (digits.Length < 5)
            return Numbers.Format(value, shortFormat);
        // For 1234567 there are 7 digits: 6 % 3 + 1 leaves one before the point, and 6 / 3 - 1
        // picks suffix 1, which gives 1.23M. With 123456 three stand before the point, so it is
        // left out: 123K.
        var beforePoint = (digits.Length - 1) % 3 + 1;
        var suffix = (digits.Length - 1) / 3 - 1;
        return (beforePoint == 3 ? digits[..3] : $"{digits[..beforePoint]}.{digits[beforePoint..3]}")
            + (suffix < StringSuffixes.Length ? StringSuffixes[suffix] : "??");
    }

    /// <summary>A short countdown: 2h 5m, 12m, 3m 20s. Seconds show up to the threshold in minutes.</summary>
    public static void FormatTimeDynamic(StringBuilder stringBuilder, float time, int minutesThreshold)
    {
        // The limits keep the hours within an int.
        time = float.IsFinite(time) ? Math.Clamp(time, -int.MaxValue, int.MaxValue) : 0;
        var hours = (int)MathF.Floor(time / SecondsPerHour);
        var rest = time - hours * (float)SecondsPerHour;
        var minutes = (int)MathF.Floor(rest / SecondsPerMinute);
        var seconds = (int)MathF.Floor(rest % SecondsPerMinute);
        var units = TimeUnits.Usual;
        stringBuilder.Clear();
        if (hours >= 1)
        {
            stringBuilder.Append(hours).Append(units.Hour);
            if (minutes >= 1)
                stringBuilder.Append(minutes).Append(units.Minute);
        }
        else if (minutes <= minutesThreshold)
        {
            // The threshold counts as inside: with 5, a time of 359 seconds still reads 5m 59s,
            // and 360 reads 6m.
            if (minutes >= 1)
                stringBuilder.Append(minutes).Append(units.Minute);
            stringBuilder.Append(seconds).Append(units.Second);
        }
        else
        {
            stringBuilder.Append(minutes).Append(units.Minute);
        }
        // A unit may bring the gap before the next number, which isn't wanted at the end. Each
        // branch above has written something, so there is a last character.
        if (stringBuilder[^1] == ' ')
            stringBuilder.Length--;
    }

    /// <summary>Weeks to seconds; a limit of 1 to 4 keeps that many units from the largest shown.</summary>
    public static string FormatTime(int remaining, int unitLimit = 0, bool isDuration = false)
    {
        remaining = Math.Max(remaining, 0);
        // Each unit takes what the larger one leaves: 90061 seconds are 0 weeks, 1 day, 1 hour, 1
        // minute and 1 second.
        Span<int> units =
        [
            remaining / SecondsPerWeek, remaining % SecondsPerWeek / SecondsPerDay, remaining % SecondsPerDay / SecondsPerHour,
            remaining % SecondsPerHour / SecondsPerMinute, remaining % SecondsPerMinute,
        ];
        // The larger unit begins only beyond its first whole one: 7d, 24h, 60m, 60s.
        if (units[0] == 1 && units[1] == 0)
            (units[0], units[1]) = (0, 7);
        else if (units[1] == 1 && units[2] == 0)
            (units[1], units[2]) = (0, 24);
        else if (units[1] == 0 && units[2] == 1 && units[3] == 0)
            (units[2], units[3]) = (0, 60);
        else if (units[1] == 0 && units[2] == 0 && units[3] == 1 && units[4] == 0)
            (units[3], units[4]) = (0, 60);

        var text = new StringBuilder();
        var shown = 0;
        for (var i = 0; i < units.Length && (unitLimit is < 1 or > 4 || shown < unitLimit); i++)
        {
            // Skips zeros only before the first unit shown, so 7205 reads 2h 0m 5s. The seconds
            // are exempt, or a time of 0 would give an empty text.
            if (shown == 0 && units[i] == 0 && i < units.Length - 1)
                continue;
            shown++;
            text.Append(units[i]).Append(TimeUnits.Usual.All[i]);
        }
        return text.ToString();
    }

    /// <summary>
    /// TimeSpan.FromSeconds throws on NaN and on spans beyond about 9.2e11 seconds, hence the
    /// replacement and the limits.
    /// </summary>
    public static string FormatTime(double seconds, string format = @"hh\:mm\:ss") =>
        TimeSpan.FromSeconds(double.IsNaN(seconds) ? 0 : Math.Clamp(seconds, -9e11, 9e11)).ToString(format, CultureInfo.InvariantCulture);
}
