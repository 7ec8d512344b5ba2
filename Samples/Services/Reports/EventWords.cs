/*
 * Turns the raw name and values of a report into a title and a summary that anybody can read.
 * Entry is the way in: it asks Words for both texts and keeps the raw data for the lines shown on
 * a press. Words treats resources and monetisation apart and builds other events from their
 * values, with Title matching known names and Small loosening the rest into plain lower case.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Content.Reports;

/// <summary>Says what a report tells in words for everybody. The name and the values that are really sent show when its line is pressed.</summary>
internal static partial class EventWords
{
    // The first that fits.
    private static readonly (Regex Name, string Words)[] known =
    [
        (new("^(hv_)?ad_impression$|^advert revenue$"), "An advert pays"), (new("^hv_full_screen_ad_served$"), "An advert filled the screen"),
        (new("^hv_ad_rewarded_(.+)"), "Video $1"), (new("^hv_ad_[a-z]+_(.+)"), "Advert $1"),
        (new("^RV$"), "Video watched"), (new("^RV_24$"), "Video on the first day"), (new("^RV_x(.+)"), "Videos watched: $1"), (new("^RV_(.+)"), "Video $1"),
        (new("^FS$"), "Advert watched"), (new("^FS_24$"), "Advert on the first day"), (new("^FS_x(.+)"), "Adverts watched: $1"), (new("^FS_(.+)"), "Advert $1"),
        (new("^LT_5_USD$"), "Paid less than 5 dollars"), (new("^GTE_5_USD$"), "Paid 5 dollars or more"), (new("^open_iap$"), "Store opened"),
        (new("^unlock_(.+)"), "New area: $1"), (new("^achievement_x(.+)"), "Achievements: $1"), (new("^avgsession_(.+)"), "Usual visit: more than $1 s"),
        (new("^Monetisation$"), "Worth money"), (new("^Session$"), "Visit"),
    ];

    /// <summary>
    /// Order in the table decides: "RV_x5" gives "Videos watched: 5" only because its pattern
    /// stands before the wider "^RV_(.+)". When nothing fits, the default tuple has a null Name,
    /// the pattern fails, and the name itself goes to Plain.
    /// </summary>
    public static string Title(string name) =>
        Plain(known.FirstOrDefault(one => one.Name.IsMatch(name)) is { Name: { } pattern, Words: var words } ? pattern.Replace(name, words) : name);

    /// <summary>"productMultiplier_2" becomes "Product multiplier 2".</summary>
    public static string Plain(string name) => name.Length == 0 ? name : char.ToUpperInvariant(name[0]) + Small(name)[1..];

    public static BoardEntry Entry(string name, DateTime time, IReadOnlyList<(string Name, string Value)> values)
    {
        // The words are made now, the lines only when the entry is opened. Those begin with the
        // raw name and time and leave out empty values.
        var (title, summary) = Words(name, values);
        return new BoardEntry(title, summary, () => values.Where(one => one.Value.Length > 0).Select(one => $"  {one.Name}: {one.Value}").Prepend($"  {name}, {time:HH:mm:ss}"));
    }

    private static (string Title, string Summary) Words(string name, IReadOnlyList<(string Name, string Value)> values)
    {
        // A missing field gives the default tuple, whose Value is null, and so becomes empty text.
        string Of(string field) => values.FirstOrDefault(one => one.Name == field).Value ?? "";
        if (name == "Resource")
            return ($"{(Of("FlowType") == "Sink" ? "Spent" : "Earned")} {Of("Amount")} {Small(Of("Currency"))}", $"{Small(Of("ItemType"))}, {Small(Of("ItemID"))}");
        // The first value can itself be a known name: "RV_x5" reads "Videos watched: 5" in the
        // summary.
        if (name == "Monetisation")
            return (Title(name), Title(Of("First")));
        // The events of the game's own design have numbers instead of names, and the first value says what happened.
        var said = values.Where(one => one.Name.StartsWith("x_", StringComparison.Ordinal)).Select(one => one.Value).ToList();
        // With x_ values "Building" and "Upgraded" and a time_taken of 350, the title is
        // "Building" and the summary "upgraded, 350 ms". Without x_ values the event's name
        // becomes the title.
        var named = values.Where(one => !one.Name.StartsWith("x_", StringComparison.Ordinal) && one.Name is not ("Verbose" or "Session_Count") && one.Value.Length > 0)
            .Select(one => one.Name == "time_taken" ? one.Value + " ms" : one.Value);
        return (Title(said.FirstOrDefault() ?? name), string.Join(", ", said.Skip(1).Select(Small).Concat(named)));
    }

    private static string Small(string name) => name switch
    {
        "SoftCurrency" => "coins",
        "HardCurrency" => "gems",
        _ => Joints().Replace(name, " ").Replace('_', ' ').ToLower(CultureInfo.InvariantCulture),
    };

    [GeneratedRegex("(?<=[a-z])(?=[A-Z0-9])")]
    private static partial Regex Joints();
}
