/*
 * Holds a version as a list of whole numbers and compares, changes and prints it. Comparison,
 * equality and the operators all go through CompareTo, which fills missing parts with zero, and
 * GetHashCode agrees with that. The methods for outer versions look at the parts as written
 * instead, so there 1.2 and 1.2.0 differ. No method changes an existing list; each change makes a
 * new value.
 */
using System.Globalization;

namespace Halvik;

/// <summary>A dotted version such as 1.12.3. Missing parts count as zero, so 1.2 equals 1.2.0.</summary>
public readonly struct VersionNumber : IComparable<VersionNumber>, IEquatable<VersionNumber>
{
    public static readonly VersionNumber Zero = new("0");

    /// <summary>
    /// Null in a default value, which no constructor has touched. Read it through ValueList, which
    /// then gives an empty list; such a version equals Zero.
    /// </summary>
    [SerialiseInclude] private readonly IReadOnlyList<int>? components;

    [SerialiseIgnore] public IReadOnlyList<int> ValueList => components ?? [];

    public VersionNumber(string stringValue)
    {
        // Each part must be a whole number: "" and "1..2" throw because of an empty part, while
        // "-1" is accepted.
        var parts = stringValue.Split('.');
        var values = new int[parts.Length];
        for (var i = 0; i < parts.Length; i++)
        {
            if (!int.TryParse(parts[i], NumberStyles.Integer, CultureInfo.InvariantCulture, out values[i]))
                throw new ArgumentException("Value: " + stringValue + ": is not a valid version number", nameof(stringValue));
        }
        components = values;
    }

    public VersionNumber(VersionNumber other) => components = [.. other.ValueList];
    /// <summary>
    /// Appends a part: 1.2 with revision 7 becomes 1.2.7.
    /// </summary>
    public VersionNumber(VersionNumber other, int revision) => components = [.. other.ValueList, revision];
    public VersionNumber(int value) => components = [value];
    /// <summary>
    /// Keeps the list without copying it, so callers must hand over one that nobody changes
    /// afterwards.
    /// </summary>
    private VersionNumber(IReadOnlyList<int> list) => components = list;

    [SerialiseIgnore] public int Length => ValueList.Count;

    public static bool TryParse(string? stringValue, out VersionNumber versionNumber)
    {
        // After a failure the caller gets version 0, not an empty one.
        versionNumber = new VersionNumber(0);
        if (stringValue == null)
            return false;
        try
        {
            versionNumber = new VersionNumber(stringValue);
            return true;
        }
        catch (ArgumentException)
        {
            return false;
        }
    }

    public int CompareTo(VersionNumber other)
    {
        // Runs to the longer length: 1.2 against 1.2.1 compares 0 with 1 in the third round and
        // comes out smaller.
        for (var i = 0; i < Math.Max(Length, other.Length); i++)
        {
            var order = PartAt(i).CompareTo(other.PartAt(i));
            if (order != 0)
                return order;
        }
        return 0;
    }

    public bool Equals(VersionNumber other) => CompareTo(other) == 0;
    public override bool Equals(object? other) => other is VersionNumber version && Equals(version);

    public override int GetHashCode()
    {
        // Trailing zeros are left out, because 1.2 and 1.2.0 are equal.
        var length = Length;
        while (length > 0 && ValueList[length - 1] == 0)
            length--;
        var hash = new HashCode();
        for (var i = 0; i < length; i++)
            hash.Add(ValueList[i]);
        return hash.ToHashCode();
    }

    public static bool operator <(VersionNumber a, VersionNumber b) => a.CompareTo(b) < 0;
    public static bool operator >(VersionNumber a, VersionNumber b) => a.CompareTo(b) > 0;
    public static bool operator <=(VersionNumber a, VersionNumber b) => a.CompareTo(b) <= 0;
    public static bool operator >=(VersionNumber a, VersionNumber b) => a.CompareTo(b) >= 0;
    public static bool operator ==(VersionNumber a, VersionNumber b) => a.CompareTo(b) == 0;
    public static bool operator !=(VersionNumber a, VersionNumber b) => a.CompareTo(b) != 0;
    /// <summary>
    /// Changes only the last part and carries nothing over: 1.9 + 1 is 1.10, and 1.0 - 1 is 1.-1.
    /// </summary>
    public static VersionNumber operator +(VersionNumber version, int amount) => version.WithLastChangedBy(amount);
    public static VersionNumber operator -(VersionNumber version, int amount) => version.WithLastChangedBy(-amount);
    public static VersionNumber operator ++(VersionNumber version) => version.WithLastChangedBy(1);
    public static VersionNumber operator --(VersionNumber version) => version.WithLastChangedBy(-1);

    /// <summary>The next version one step less exact: 1.2.3 gives 1.3.</summary>
    public VersionNumber Rounded() => Length <= 1 ? this : new VersionNumber([.. ValueList.Take(Length - 1)]).WithLastChangedBy(1);

    /// <summary>
    /// True only for a longer version that starts with all parts of the outer one: 1.2.3 lies
    /// within 1.2, but 1.2 does not lie within itself.
    /// </summary>
    public bool IsSubVersion(VersionNumber outerVersion) =>
        outerVersion.Length < Length && ValueList.Take(outerVersion.Length).SequenceEqual(outerVersion.ValueList);

    /// <summary>
    /// Swaps the leading parts and keeps the rest: 1.2.3 with 1.2 replaced by 2.0.1 gives 2.0.1.3.
    /// A version outside the given one comes back unchanged.
    /// </summary>
    public VersionNumber ReplaceOuter(VersionNumber fromOuterVersion, VersionNumber toOuterVersion) =>
        IsSubVersion(fromOuterVersion) ? new VersionNumber([.. toOuterVersion.ValueList, .. ValueList.Skip(fromOuterVersion.Length)]) : this;

    public override string ToString() => string.Join('.', ValueList);
    public string ToString(int length) => string.Join('.', ValueList.Concat(Enumerable.Repeat(0, Math.Max(0, length - Length))));

    private int PartAt(int index) => index < Length ? ValueList[index] : 0;

    private VersionNumber WithLastChangedBy(int amount)
    {
        // A copy, because copies of the struct share one list. An empty version has no last part
        // and stays empty.
        int[] values = [.. ValueList];
        if (values.Length > 0)
            values[^1] += amount;
        return new VersionNumber(values);
    }
}
