/*
 * Describes a batch for the board, as a summary and line by line. Events finds the lists of events
 * by the type of their items, and both Summary and Lines build on it. Lines then adds the player,
 * the device and the bag, using Fields for plain tables and Property for the player's values. Text
 * decides how a value is written, and an empty text makes Fields drop the line. Much is read by
 * reflection, so the names of properties and their endings steer the result.
 */
using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;
using Brivant.Analytics.Data;
using Brivant.Analytics.Data.Events;
using Brivant.Analytics.Data.UserProperties;
using Game.Services;

namespace Content.Reports;

/// <summary>Puts a bag of events into words: what is in it, and each table of it line by line.</summary>
public static partial class BagContents
{
    private const string Margin = "  ";

    /// <summary>
    /// Only a bag that has arrived has a known size, so that line is put in front here and not in
    /// Lines. The lines are made when the entry asks for them.
    /// </summary>
    public static BoardEntry Entry(ReceivedBag bag) => new($"Bag {bag.Batch.BatchIndex}", Summary(bag.Batch), () => Lines(bag.Batch).Prepend($"{Margin}{bag.Bytes:N0} bytes"));

    /// <summary>What it tells of. Who plays on which device stands in every bag, so it is left to those who open it.</summary>
    public static string Summary(BatchT batch) => string.Join(", ", Events(batch).Select(one => $"{one.Items.Count} {NameOf(one.Name, one.Items.Count)}"));

    /// <summary>Events first, then the player and the device, at last the bag itself.</summary>
    public static IEnumerable<string> Lines(BatchT batch)
    {
        foreach (var (name, items) in Events(batch))
        {
            foreach (var item in items)
            {
                // One heading for each item, hence the singular, whatever the length of the list.
                yield return Margin + Capital(NameOf(name, 1)) + At(item!);
                foreach (var line in Fields(item!, 2))
                    yield return line;
            }
        }
        yield return Margin + "Player";
        foreach (var property in batch.UserProperties)
            yield return Property(property);
        foreach (var change in batch.UserPropertyChanged)
            yield return Property(change.UserProperty) + ", changed" + At(change);
        yield return Margin + "Device";
        foreach (var line in Fields(batch.DeviceInfo, 2).Concat(Fields(batch.DeviceStatus, 2)))
            yield return line;
        yield return Margin + "Bag";
        // The lists shown above don't come up again, because Text answers a list with nothing.
        foreach (var line in Fields(batch, 2))
            yield return line;
    }

    /// <summary>
    /// Goes by the namespace of the item type, so a new list of events in the batch appears without
    /// a change here. Each such list must exist, if only empty, as its Count is read.
    /// </summary>
    private static IEnumerable<(string Name, IList Items)> Events(BatchT batch) => typeof(BatchT).GetProperties()
        .Where(property => property.PropertyType.IsGenericType && property.PropertyType.GetGenericArguments()[0].Namespace == typeof(EventParameterT).Namespace)
        .Select(property => (property.Name, Items: (IList)property.GetValue(batch)!)).Where(one => one.Items.Count > 0);

    /// <summary>What a bag doesn't say isn't in it.</summary>
    private static IEnumerable<string> Fields(object table, int depth)
    {
        // The exact name "Ts" is left out because At already puts that time behind the heading.
        // Longer names that end in it still get a line.
        foreach (var property in table.GetType().GetProperties().Where(property => property.Name != "Ts"))
        {
            // The parameters are laid out as if they were fields of the event, each under its own
            // name.
            if (property.GetValue(table) is List<EventParameterT> parameters)
            {
                foreach (var parameter in parameters)
                    yield return $"{Indent(depth)}{Words(parameter.Name)}: {ValueOf(parameter)}";
            }
            else if (Text(property, table) is { Length: > 0 } text)
            {
                yield return $"{Indent(depth)}{Words(property.Name)}: {text}";
            }
        }
    }

    /// <summary>
    /// The first case that fits wins, so the endings of names come before the general ones. Micros
    /// are millionths: 1,500,000 reads "1.5". Bytes are shifted to whole gigabytes, rounded down:
    /// 4,294,967,296 reads "4 GB". Lists and nested tables give an empty text, as does null, which
    /// therefore never reaches GetType.
    /// </summary>
    private static string Text(PropertyInfo property, object table) => property.GetValue(table) switch
    {
        long moment when property.Name.EndsWith("Ts", StringComparison.Ordinal) => Moment(moment),
        long micros when property.Name.EndsWith("Micros", StringComparison.Ordinal) => (micros / 1e6m).ToString(CultureInfo.InvariantCulture),
        ulong bytes when property.Name.EndsWith("Bytes", StringComparison.Ordinal) => $"{bytes >> 30} GB",
        true => "yes",
        null or "" or false or 0 or 0L or 0UL or 0d or 0f or IList => "",
        var value when value is string || value.GetType().IsValueType => Convert.ToString(value, CultureInfo.InvariantCulture)!,
        _ => "",
    };

    /// <summary>Its kind, and the one value that belongs to it.</summary>
    private static string Property(UserPropertyT property)
    {
        // Takes the first property that holds an object of a class, whatever its type, and reads
        // that object's Value by name. If none is set, only the kind and the colon remain.
        var held = typeof(UserPropertyT).GetProperties().Select(field => field.GetValue(property)).FirstOrDefault(value => value is { } && value.GetType().IsClass);
        return $"{Indent(2)}{Words($"{property.Type}")}: {held?.GetType().GetProperty("Value")?.GetValue(held)}";
    }

    /// <summary>
    /// The type says which of the value properties counts; types not named here fall back to the
    /// string. The double is turned into text at once, so that its decimal point doesn't depend on
    /// the culture.
    /// </summary>
    private static object? ValueOf(EventParameterT parameter) => parameter.Type switch
    {
        Brivant.Analytics.Data.ValueType.DoubleType => parameter.ValueDouble.ToString(CultureInfo.InvariantCulture),
        Brivant.Analytics.Data.ValueType.LongType => parameter.ValueLong,
        Brivant.Analytics.Data.ValueType.ByteValue => parameter.ValueByte,
        _ => parameter.ValueString,
    };

    /// <summary>
    /// Works on any item: one without a Ts, or with a Ts that isn't a long, simply gets no time.
    /// </summary>
    private static string At(object item) => item.GetType().GetProperty("Ts")?.GetValue(item) is long moment ? $" at {Moment(moment)}" : "";

    /// <summary>
    /// Counted from 1970 in UTC, with the day left out: 3,600,000,000 reads "01:00:00".
    /// </summary>
    private static string Moment(long microseconds) => $"{DateTime.UnixEpoch.AddMicroseconds(microseconds):HH:mm:ss}";

    /// <summary>What the game itself tells has plain names; everything else is called as in the schema.</summary>
    private static string NameOf(string list, int count) => (list, count) switch
    {
        (nameof(BatchT.UserActivities), 1) => "sign of the player",
        (nameof(BatchT.UserActivities), _) => "signs of the player",
        (nameof(BatchT.AdvertisementDisplays), 1) => "advert",
        (nameof(BatchT.AdvertisementDisplays), _) => "adverts",
        (nameof(BatchT.AdvertisementRevenues), 1) => "advert's pay",
        (nameof(BatchT.AdvertisementRevenues), _) => "adverts' pay",
        (nameof(BatchT.InApps), 1) => "purchase",
        (nameof(BatchT.InApps), _) => "purchases",
        _ => Words(list),
    };

    /// <summary>
    /// Depth 2 gives four spaces, one step further in than the headings.
    /// </summary>
    private static string Indent(int depth) => string.Concat(Enumerable.Repeat(Margin, depth));

    /// <summary>
    /// Needs at least one letter, as it reads the first without a check.
    /// </summary>
    private static string Capital(string words) => char.ToUpperInvariant(words[0]) + words[1..];

    /// <summary>
    /// Only the first of several capitals in a row starts a word, so "AppID" becomes "app id";
    /// underscores turn into spaces.
    /// </summary>
    private static string Words(string name) => Capitals().Replace(name, " $1").Replace('_', ' ').Trim().ToLowerInvariant();

    [GeneratedRegex("((?<![A-Z])[A-Z])")]
    private static partial Regex Capitals();
}
