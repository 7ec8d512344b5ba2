/*
 * Judges finished diaries against fixed limits and prints the result as text tables. The
 * constructor turns each rule into a row through Row, with a helper that returns a Figure: the
 * text for one player and whether it is allowed. Row puts Mark behind a forbidden figure, and
 * IsAllowed is then read from the cells. ToString adds the areas of each player, taken from the
 * diaries only when it is called, so a diary that changes later no longer fits the rows above.
 */
using System.Globalization;
using System.Text;

namespace Template;

/// <summary>How quickly different players get on, and whether that is as it should be.</summary>
public sealed class PaceTable
{
    private const double Minute = 60, Hour = 3600, DaySeconds = 86400;
    /// <summary>
    /// The last area counts as reached at exactly this number of purchases, so it has to follow the
    /// number of areas for sale.
    /// </summary>
    private const int AreaCount = 14;
    private const string Open = "-", Mark = " !";

    private readonly IReadOnlyList<PlayerDiary> diaries;
    private readonly List<string[]> rows = [];

    /// <summary>A figure and whether it is allowed. What lies beyond the days played is neither right nor wrong.</summary>
    private readonly record struct Figure(string Text, bool IsAllowed = true);

    public PaceTable(IReadOnlyList<PlayerDiary> diaries)
    {
        this.diaries = diaries;
        rows.Add(["", .. diaries.Select(diary => diary.Habits.Name), "Allowed"]);
        Row("First purchase", "5 s", diary => At(diary.Purchases, 0, 5, 1, "s"));
        Row("Purchases in 2 min", "5 or more", diary => new(diary.PurchasesWithin(2 * Minute).ToString(CultureInfo.InvariantCulture), diary.PurchasesWithin(2 * Minute) >= 5));
        Row("Purchases in 10 min", "80 or more", diary => new(diary.PurchasesWithin(10 * Minute).ToString(CultureInfo.InvariantCulture), diary.PurchasesWithin(10 * Minute) >= 80));
        Row("First area bought", "4 min", diary => Area(diary, 0, 4 * Minute));
        Row("Second area", "8 min", diary => Area(diary, 1, 8 * Minute));
        Row("Third area", "12 min", diary => Area(diary, 2, 12 * Minute));
        // A casual player has no limit here: with the largest number in its place, a late area and
        // a missing one both pass.
        Row("Fourth area", "18 min", diary => Area(diary, 3, diary.Habits == PlayerHabits.Casual ? double.MaxValue : 18 * Minute));
        // LongestWait stops at the end of the first visit, so for Casual only 12 minutes are
        // looked at, not 20.
        Row("Longest wait in 20 min", "100 s", diary => Seconds(diary.LongestWait(20 * Minute), 100));
        Row("Longest wait in the first visit", "180 s", diary => Seconds(diary.LongestWait(), 180));
        Row("Longest way to an area later", "2 days", diary => new($"{diary.LongestWay() / DaySeconds:0.0} days", diary.LongestWay() <= 2 * DaySeconds));
        Row("Last area", "day 2, 4, 9", diary => Day(diary, diary.Areas.Count == AreaCount ? diary.Areas[^1].Time : null, 0, ByPlayer(diary, 2, 4, 9)));
        // Too early is forbidden as well: for Typical, day 2.8 is marked just like day 5.1.
        Row("Next world", "day 1.5-3, 3-5, 7-11", diary => Day(diary, diary.NextWorld, ByPlayer(diary, 1.5, 3, 7), ByPlayer(diary, 3, 5, 11)));
        Row("Its third area, played", "sooner than before", NextThirdArea);
        Row("An hour away, end of a visit", "0.30 of play", diary => new($"{diary.AwayAtEndOfVisit:0.00}", diary.AwayAtEndOfVisit <= .3));
        Row("An hour away, at any time", "0.70 of play", diary => new($"{diary.MostAway:0.00}", diary.MostAway <= .7));
        Row("Gifts of the first hour", "50 % of earnings", diary => Percent(diary.ShareOfGifts(1), diary.Habits == PlayerHabits.Keen ? .5 : double.MaxValue));
        Row("Gifts of the first day", "25 %", diary => Percent(diary.ShareOfGifts(24), .25));
        Row("Gifts of all days", "25 %", diary => Percent(diary.ShareOfGifts(), .25));
        Row("Largest gift but missions", "5 min of play", diary => Most(diary.EarlyGifts.Where(static gift => gift.Kind != GiftKind.Mission), static gift => gift.MinutesOfPlay, 5, " min"));
        Row("Largest mission", "10 min of play", diary => Most(diary.EarlyGifts.Where(static gift => gift.Kind == GiftKind.Mission), static gift => gift.MinutesOfPlay, 10, " min"));
        Row("Largest gift against all before", "5 times", diary => Most(diary.EarlyGifts, static gift => gift.Coins / gift.OwnedBefore, 5, " x"));
        Row("Areas against a player without gifts", "0.65 of the time or more", AreasWithoutGifts);
        // Searches the finished cells, so it has to come after the last row, and no name or limit
        // may end with the mark.
        IsAllowed = !rows.Exists(row => Array.Exists(row, cell => cell.EndsWith(Mark, StringComparison.Ordinal)));
    }

    /// <summary>No figure is marked.</summary>
    public bool IsAllowed { get; }

    public override string ToString()
    {
        var text = new StringBuilder();
        Write(text, rows);
        text.AppendLine();
        Write(text, [["Areas bought", .. diaries.Select(diary => diary.Habits.Name)], .. Areas(diary => diary.Areas)]);
        if (diaries.Any(diary => diary.NextWorld is not null))
        {
            text.AppendLine();
            Write(text, [["In the next world", .. diaries.Select(diary => diary.Habits.Name)],
                ["Coins at its start", .. diaries.Select(diary => diary.NextWorld is null ? Open : diary.CoinsOfNextWorld.ToString("0", CultureInfo.InvariantCulture))],
                .. Areas(diary => diary.NextAreas)]);
        }
        return text.ToString();
    }

    private IEnumerable<string[]> Areas(Func<PlayerDiary, List<AreaBought>> areasOf)
    {
        // The player with the most areas names the rows. The others are matched by position, which
        // is right as long as they buy in the same order.
        var longest = diaries.Select(areasOf).MaxBy(list => list.Count)!;
        return longest.Select((area, i) => (string[])[area.Area.ToString()["Area_".Length..], .. diaries.Select(diary => areasOf(diary) is var list && i < list.Count ? When(list[i].Time) : Open)]);
    }

    private static void Write(StringBuilder text, List<string[]> table)
    {
        var widths = Enumerable.Range(0, table[0].Length).Select(column => table.Max(row => row[column].Length)).ToArray();
        foreach (var row in table)
            text.AppendLine(string.Join("   ", row.Select((cell, column) => cell.PadRight(widths[column]))).TrimEnd());
    }

    private void Row(string name, string allowed, Func<PlayerDiary, Figure> figureOf) =>
        rows.Add([name, .. diaries.Select(figureOf).Select(figure => figure.Text + (figure.IsAllowed ? "" : Mark)), allowed]);

    /// <summary>
    /// The limit is compared in seconds; the unit only shapes the text. A purchase that never came
    /// is forbidden, however short the diary is.
    /// </summary>
    private static Figure At(List<double> times, int index, double most, double unit, string name) =>
        index < times.Count ? new(times[index] < 1 ? "at once" : $"{times[index] / unit:0} {name}", times[index] <= most) : new("never", false);

    /// <summary>
    /// A missing area is allowed only if the diary ended before the limit: with a limit of 480 s, a
    /// diary of 400 s shows a plain dash and one of a whole day a marked one.
    /// </summary>
    private static Figure Area(PlayerDiary diary, int index, double most) => index < diary.Areas.Count
        ? new(When(diary.Areas[index].Time), diary.Areas[index].Time <= most)
        : new(Open, diary.End < most);

    /// <summary>
    /// Compares the exact value but shows a rounded one, so 100.4 s against a limit of 100 reads as
    /// 100 s and is still marked.
    /// </summary>
    private static Figure Seconds(double seconds, double most) => new($"{seconds:0} s", seconds <= most);

    private static Figure Day(PlayerDiary diary, double? time, double from, double to) => time is { } reached
        ? new($"day {reached / DaySeconds:0.0}", reached >= from * DaySeconds && reached <= to * DaySeconds)
        : new(Open, diary.End < to * DaySeconds);

    /// <summary>
    /// Compares seconds played in each world, so absences don't count. Each of the first three
    /// areas must come sooner than its counterpart in the first world, though only the third is
    /// shown.
    /// </summary>
    private static Figure NextThirdArea(PlayerDiary diary)
    {
        if (diary.NextAreas.Count < 3)
            return new(Open);
        return new(When(diary.NextAreas[2].Played), diary.NextAreas.Take(3).Zip(diary.Areas).All(pair => pair.First.Played < pair.Second.Played));
    }

    private static Figure Percent(double share, double most) => new($"{share * 100:0} %", share <= most);

    private static Figure Most(IEnumerable<Gift> gifts, Func<Gift, double> sizeOf, double most, string unit)
    {
        // Without gifts the list gets a single 0, which passes; Max alone would throw on an empty
        // one.
        var largest = gifts.Select(sizeOf).DefaultIfEmpty().Max();
        return new($"{largest:0.0}{unit}", largest <= most);
    }

    private static Figure AreasWithoutGifts(PlayerDiary diary)
    {
        if (diary.WithoutGifts is not { } plain)
            return new(Open);
        // Pairs areas by position and keeps those that the player without gifts bought in the
        // first hour. An area bought after 6 min instead of 8 has a share of 0.75, and the lowest
        // share decides.
        var shares = diary.Areas.Zip(plain.Areas).Where(pair => pair.Second.Time < Hour).Select(pair => pair.First.Time / pair.Second.Time).ToList();
        return new($"{shares.Min():0.00} to {shares.Max():0.00}", shares.Min() >= .65);
    }

    private static double ByPlayer(PlayerDiary diary, double keen, double typical, double casual) =>
        diary.Habits == PlayerHabits.Keen ? keen : diary.Habits == PlayerHabits.Typical ? typical : casual;

    /// <summary>
    /// Minutes below two hours, hours below a day, then days: 5400 s is 90 min, 7200 s is 2 h and
    /// 129600 s is day 1.5.
    /// </summary>
    private static string When(double seconds) => seconds < 2 * Hour ? $"{seconds / Minute:0} min" : seconds < DaySeconds ? $"{seconds / Hour:0} h" : $"day {seconds / DaySeconds:0.0}";
}
