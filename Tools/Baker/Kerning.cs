/*
 * Answers how much a pair of glyphs is moved together or apart, straight from the bytes of the
 * font's GPOS table. The constructor walks once from the features tagged kern to their lookups and
 * keeps the offsets of the pair tables. Between then asks TryTable about these, which finds the
 * left glyph with Covered and the right one by search or through ClassOf. A font without the table
 * gives 0 for every pair.
 */
using System.Buffers.Binary;
using SkiaSharp;

namespace Baker;

/// <summary>Reads from a font how much closer certain letters stand together. The drawing library only knows an older table.</summary>
public sealed class Kerning
{
    private readonly byte[] data;
    /// <summary>
    /// One inner list for each lookup; the grouping matters because Between takes at most one hit
    /// from each.
    /// </summary>
    private readonly List<List<int>> lookups = [];

    public Kerning(SKTypeface typeface)
    {
        data = typeface.GetTableData(0x47504F53) ?? []; // "GPOS"
        if (data.Length == 0)
            return;
        int features = Number(6), list = Number(8);
        // Several kern features may name the same lookup; the set keeps its change from counting
        // twice and sorts by index.
        var wanted = new SortedSet<int>();
        for (var i = 0; i < Number(features); i++)
        {
            var record = features + 2 + i * 6;
            if (BinaryPrimitives.ReadUInt32BigEndian(data.AsSpan(record)) != 0x6B65726E) // "kern"
                continue;
            var feature = features + Number(record + 4);
            for (var k = 0; k < Number(feature + 2); k++)
                wanted.Add(Number(feature + 4 + k * 2));
        }
        foreach (var index in wanted)
        {
            var lookup = list + Number(list + 2 + index * 2);
            var tables = new List<int>();
            for (var i = 0; i < Number(lookup + 4); i++)
            {
                var table = lookup + Number(lookup + 6 + i * 2);
                var type = Number(lookup);
                // Type 9 only wraps another type. Its 32-bit offset counts from the wrapper, so
                // the real type must be read before table moves on.
                if (type == 9)
                {
                    type = Number(table + 2);
                    table += (int)BinaryPrimitives.ReadUInt32BigEndian(data.AsSpan(table + 4));
                }
                if (type == 2)
                    tables.Add(table);
            }
            lookups.Add(tables);
        }
    }

    /// <summary>The change between two glyphs, in units of the font's design.</summary>
    public int Between(ushort left, ushort right)
    {
        var sum = 0;
        foreach (var tables in lookups)
        {
            foreach (var table in tables)
            {
                // The first table that knows the pair ends its lookup, even with a change of 0.
                // Lookups add up: -40 and 10 give -30.
                if (TryTable(table, left, right, out var change))
                {
                    sum += change;
                    break;
                }
            }
        }
        return sum;
    }

    private bool TryTable(int table, ushort left, ushort right, out int change)
    {
        change = 0;
        var covered = Covered(table + Number(table + 2), left);
        if (covered < 0)
            return false;
        int first = Number(table + 4), second = Number(table + 6);
        // Each set bit of a format is one 2-byte field. Format 5 (bits 1 and 4) takes 4 bytes, and
        // its advance lies 2 bytes in, behind the placement.
        int firstSize = 2 * int.PopCount(first), size = firstSize + 2 * int.PopCount(second);
        var advance = 2 * int.PopCount(first & 3);
        if (Number(table) == 1)
        {
            var set = table + Number(table + 10 + covered * 2);
            int low = 0, high = Number(set) - 1;
            while (low <= high)
            {
                var middle = (low + high) / 2;
                var record = set + 2 + middle * (2 + size);
                var glyph = Number(record);
                if (glyph == right)
                {
                    change = (first & 4) != 0 ? Signed(record + 2 + advance) : 0;
                    return true;
                }
                if (glyph < right) low = middle + 1;
                else high = middle - 1;
            }
            return false;
        }
        var leftClass = ClassOf(table + Number(table + 8), left);
        var rightClass = ClassOf(table + Number(table + 10), right);
        // A grid with a row for each left class: with 5 right classes and size 2, classes 2 and 3
        // meet at (2 * 5 + 3) * 2 = 26 bytes.
        var place = table + 16 + (leftClass * Number(table + 14) + rightClass) * size;
        change = (first & 4) != 0 ? Signed(place + advance) : 0;
        return true;
    }

    /// <summary>
    /// Gives the glyph's index in the coverage, or -1. A range 10 to 20 that starts at index 5
    /// gives 7 for glyph 12.
    /// </summary>
    private int Covered(int table, int glyph)
    {
        var byRange = Number(table) == 2;
        int low = 0, high = Number(table + 2) - 1;
        while (low <= high)
        {
            var middle = (low + high) / 2;
            var record = table + 4 + middle * (byRange ? 6 : 2);
            int from = Number(record), to = byRange ? Number(record + 2) : from;
            if (glyph < from) high = middle - 1;
            else if (glyph > to) low = middle + 1;
            else return byRange ? Number(record + 4) + glyph - from : middle;
        }
        return -1;
    }

    /// <summary>
    /// Unlisted glyphs belong to class 0, which has its own row or column in the grid.
    /// </summary>
    private int ClassOf(int table, int glyph)
    {
        if (Number(table) == 1)
        {
            var index = glyph - Number(table + 2);
            return index >= 0 && index < Number(table + 4) ? Number(table + 6 + index * 2) : 0;
        }
        int low = 0, high = Number(table + 2) - 1;
        while (low <= high)
        {
            var middle = (low + high) / 2;
            var record = table + 4 + middle * 6;
            if (glyph < Number(record)) high = middle - 1;
            else if (glyph > Number(record + 2)) low = middle + 1;
            else return Number(record + 4);
        }
        return 0;
    }

    /// <summary>
    /// Fonts store numbers with the high byte first; an offset past the end throws.
    /// </summary>
    private int Number(int at) => BinaryPrimitives.ReadUInt16BigEndian(data.AsSpan(at));
    private int Signed(int at) => BinaryPrimitives.ReadInt16BigEndian(data.AsSpan(at));
}
