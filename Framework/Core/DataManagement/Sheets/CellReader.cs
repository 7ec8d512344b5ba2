/*
 * Picks a reader for the type of a field and uses it to turn cell text into a boxed value. For
 * chooses between NameReader for enums and ValueReader, which wraps a typed parsing function.
 * Callers ask TryRead and, when it answers false, quote Expected in their report. Numbers are read
 * with the invariant culture, so a sheet means the same on every machine.
 */
using System.Globalization;
using Engine;

namespace Halvik.DataManagement;

/// <summary>Turns the text of a cell into the value of a field.</summary>
internal abstract class CellReader
{
    /// <summary>
    /// Func cannot have an out parameter; with this shape bool.TryParse and the generic Whole fit
    /// directly.
    /// </summary>
    public delegate bool Reading<TValue>(string text, out TValue value);

    /// <summary>What a mistaken author is told.</summary>
    public abstract string Expected { get; }

    /// <summary>
    /// The value counts only when the answer is true.
    /// </summary>
    public abstract bool TryRead(string text, out object? value);

    /// <summary>The reader for a type, or null when no cell can hold such a thing.</summary>
    public static CellReader? For(Type type)
    {
        // An int? is read like an int; an empty cell never gets here from RecordShape, so null
        // needs no text of its own.
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type.IsEnum)
            return new NameReader(type);
        if (type == typeof(string))
            return new ValueReader<string>("a text", (string text, out string value) => (value = text) != null);
        if (type == typeof(bool))
            return new ValueReader<bool>("true or false", bool.TryParse);
        if (type == typeof(float))
            return new ValueReader<float>("a number", TryFloat);
        if (type == typeof(double))
            return new ValueReader<double>("a number", TryDouble);
        if (type == typeof(int))
            return new ValueReader<int>("a whole number", Whole<int>);
        if (type == typeof(long))
            return new ValueReader<long>("a whole number", Whole<long>);
        if (type == typeof(uint))
            return new ValueReader<uint>("a whole number from 0", Whole<uint>);
        if (type == typeof(short))
            return new ValueReader<short>("a whole number from -32768 to 32767", Whole<short>);
        if (type == typeof(byte))
            return new ValueReader<byte>("a whole number from 0 to 255", Whole<byte>);
        if (type == typeof(Colour))
            return new ValueReader<Colour>("a colour as #RRGGBBAA", TryColour);
        return null;
    }

    /// <summary>
    /// Surrounding spaces and a leading sign are accepted, thousands separators are not. A number
    /// outside the range of TNumber fails instead of wrapping: "300" is no byte.
    /// </summary>
    private static bool Whole<TNumber>(string text, out TNumber value) where TNumber : struct, System.Numerics.IBinaryInteger<TNumber> =>
        TNumber.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);

    /// <summary>
    /// IsFinite turns away "NaN" and "Infinity", which the parser itself accepts. "1.5" and "2e3"
    /// are read, "1,5" is not.
    /// </summary>
    private static bool TryDouble(string text, out double value) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out value) && double.IsFinite(value);

    private static bool TryFloat(string text, out float value) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out value) && float.IsFinite(value);

    private static bool TryColour(string text, out Colour value)
    {
        // The conditions below may stop before TryHex runs, and the out parameter must be set by
        // then.
        value = default;
        // Nine characters are the # and eight digits, so "#FF0000" with its seven is refused: the
        // alpha part must be written out.
        return text.Length == 9 && text[0] == '#' && Colour.TryHex(text, out value);
    }

    private sealed class ValueReader<TValue>(string expected, Reading<TValue> read) : CellReader
    {
        public override string Expected => expected;

        public override bool TryRead(string text, out object? value)
        {
            var readable = read(text, out var found);
            value = found;
            return readable;
        }
    }

    /// <summary>Names in any case, or the number of a value that has a name. Never a list of names.</summary>
    private sealed class NameReader : CellReader
    {
        private readonly Dictionary<string, object> values = new(StringComparer.OrdinalIgnoreCase);

        public NameReader(Type type)
        {
            // Numbers go in first. For None = 0 and Low = 1 the keys become "0", "1", "None" and
            // "Low"; a second name for the same value just writes the same number again.
            foreach (var value in Enum.GetValues(type))
                values[Convert.ToInt64(value, CultureInfo.InvariantCulture).ToString(CultureInfo.InvariantCulture)] = value;
            // TryAdd keeps the first of two names that differ only in case.
            foreach (var name in Enum.GetNames(type))
                values.TryAdd(name, Enum.Parse(type, name));
            Expected = $"a name of {type.Name} ({string.Join(", ", Enum.GetNames(type).Take(6))}{(Enum.GetNames(type).Length > 6 ? " …" : "")})";
        }

        public override string Expected { get; }
        public override bool TryRead(string text, out object? value) => values.TryGetValue(text, out value);
    }
}
