/*
 * Turns a batch into an entry for a board by reflection, without knowing its tables by name. Entry
 * gives the title and a summary of the lists that hold something. Lines walks the properties and
 * calls itself for nested tables, and Words makes their names readable. Lines is an iterator, so
 * nothing is read until someone asks for the lines.
 */
using System.Collections;
using System.Globalization;
using System.Text.RegularExpressions;
using Brivant.Analytics.Data;
using Game.Services;

namespace Content.Reports;

/// <summary>Puts a bag of events into words: what is in it, and each table of it line by line.</summary>
public static partial class BagContents
{
    public static BoardEntry Entry(ReceivedBag bag) => new(
        $"Bag {bag.Batch.BatchIndex}",
        string.Join(", ", Lists(bag.Batch).Select(one => $"{one.Items.Count} {Words(one.Name)}").Prepend($"{bag.Bytes:N0} bytes")),
        () => Lines(bag.Batch, 0));

    private static IEnumerable<(string Name, IList Items)> Lists(BatchT batch) => batch.GetType().GetProperties()
        .Select(property => (property.Name, Items: property.GetValue(batch) as IList)).Where(one => one.Items is { Count: > 0 }).Select(one => (one.Name, one.Items!));

    private static IEnumerable<string> Lines(object table, int depth)
    {
        var margin = new string(' ', depth * 4 + 2);
        foreach (var property in table.GetType().GetProperties())
        {
            switch (property.GetValue(table))
            {
                // A constant matches by type as well as by value, so each kind of zero is listed.
                // Standing first, this also keeps a time of 0 from being shown as 1970.
                case null or "" or false or 0 or 0L or 0UL or 0d or 0f:
                    // What a bag doesn't say isn't in it.
                    break;
                case IList items:
                    foreach (var item in items)
                    {
                        yield return margin + Words(property.Name);
                        foreach (var line in Lines(item!, depth + 1))
                            yield return line;
                    }
                    break;
                // Microseconds since 1970. A name such as SentTs loses its ending and reads "sent
                // at".
                case long moment when property.Name.EndsWith("Ts", StringComparison.Ordinal):
                    yield return $"{margin}{Words(property.Name[..^2] + "At")} {DateTime.UnixEpoch.AddMicroseconds(moment):d MMM HH:mm:ss}";
                    break;
                // A string is a class too, but has to be printed as a value and not walked as a
                // table.
                case { } value when value.GetType() is { IsClass: true } type && type != typeof(string):
                    yield return margin + Words(property.Name);
                    foreach (var line in Lines(value, depth + 1))
                        yield return line;
                    break;
                case { } value:
                    yield return $"{margin}{Words(property.Name)} {Convert.ToString(value, CultureInfo.InvariantCulture)}";
                    break;
            }
        }
    }

    /// <summary>
    /// Each capital starts a word: "BatchIndex" becomes "batch index", and "ID" becomes "i d".
    /// </summary>
    private static string Words(string name) => Capitals().Replace(name, " $1").Trim().ToLowerInvariant();

    [GeneratedRegex("([A-Z])")]
    private static partial Regex Capitals();
}
