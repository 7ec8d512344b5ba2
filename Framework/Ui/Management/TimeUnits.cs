using Engine;

namespace Halvik.Ui;

/// <summary>What stands behind the numbers of a time, in the player's language: 17d 23h, 17 T 23 Std, 17日23時間.</summary>
public sealed class TimeUnits
{
    private static readonly TimeUnits small = new("1w 2d 3h 4m 5s"), large = new("1W 2D 3H 4M 5S");

    /// <summary>Those of all menus, and those of the season, which English writes in capitals.</summary>
    private sealed class Chosen
    {
        public TimeUnits Usual = small, Season = large;
    }

    private TimeUnits(string example) =>
        // A number and its unit stay on one line.
        All = [.. example.Split(['1', '2', '3', '4', '5'])[1..].Select(unit => unit[0] == ' ' ? '\u00A0' + unit[1..] : unit)];

    public static TimeUnits Usual => Host.Own<Chosen>().Usual;
    public static TimeUnits Season => Host.Own<Chosen>().Season;

    /// <summary>From the weeks down to the seconds, each with the gap before the next number.</summary>
    public string[] All { get; }

    public string Day => All[1];
    public string Hour => All[2];
    public string Minute => All[3];
    public string Second => All[4];

    /// <summary>English has a letter for each unit, and takes the least room.</summary>
    public bool AreLetters => Minute == "m ";

    /// <summary>Each example writes a time of all five units: "1 Wo 2 T 3 Std 4 Min 5 s".</summary>
    public static void Choose(string usual, string season)
    {
        var chosen = Host.Own<Chosen>();
        (chosen.Usual, chosen.Season) = (new TimeUnits(usual), new TimeUnits(season));
    }

    /// <summary>Days with hours and minutes, or hours with minutes and seconds.</summary>
    public string ThreeLargest(TimeSpan left) =>
        (left.Days > 0 ? $"{left.Days}{Day}{left.Hours}{Hour}{left.Minutes}{Minute}" : $"{left.Hours}{Hour}{left.Minutes}{Minute}{left.Seconds}{Second}").TrimEnd();

    /// <summary>The two largest units of days, hours, minutes and seconds.</summary>
    public string TwoLargest(TimeSpan left) => (left.Days > 0 ? $"{left.Days}{Day}{left.Hours}{Hour}"
        : left.Hours > 0 ? $"{left.Hours}{Hour}{left.Minutes}{Minute}" : $"{left.Minutes}{Minute}{left.Seconds}{Second}").TrimEnd();
}
