/*
 * Packs flags into bytes, eight to each, with bit 0 as the lowest bit of the first byte. The
 * indexer checks the index against maxBits and then reads or changes one bit in place, while
 * FromInt and ToInt carry the same layout through a 32-bit integer. Clone copies the bytes, so the
 * copy changes on its own.
 */
using Newtonsoft.Json;

namespace Halvik;

/// <summary>A fixed number of bits, the lowest first.</summary>
public class BitField
{
    private const int BitsInByte = 8;

    [SerialiseInclude] private readonly int maxBits;
    [SerialiseInclude] private readonly byte[] bytesArray = [];

    [JsonConstructor]
    private BitField()
    {
    }

    public BitField(int totalBitsAmount)
    {
        maxBits = totalBitsAmount;
        // Rounds up to whole bytes: 8 bits need 1, 9 bits need (9 + 7) / 8 = 2. Zero or less gives
        // an empty array, and then CheckRange refuses every index.
        bytesArray = new byte[totalBitsAmount <= 0 ? 0 : (totalBitsAmount + BitsInByte - 1) / BitsInByte];
    }

    private BitField(int bits, byte[] bytes) => (maxBits, bytesArray) = (bits, bytes);

    public bool this[int index]
    {
        get
        {
            CheckRange(index);
            // Index 10 lies in byte 10 / 8 = 1 at bit 10 % 8 = 2, so the mask is 4.
            return (bytesArray[index / BitsInByte] & (1 << (index % BitsInByte))) != 0;
        }
        set
        {
            CheckRange(index);
            var bit = (byte)(1 << (index % BitsInByte));
            if (value)
                bytesArray[index / BitsInByte] |= bit;
            else
                bytesArray[index / BitsInByte] &= (byte)~bit;
        }
    }

    public static BitField FromInt(int value) =>
        new(32, [(byte)value, (byte)(value >> 8), (byte)(value >> 16), (byte)(value >> 24)]);

    public BitField Clone() => new(maxBits, (byte[])bytesArray.Clone());

    public int ToInt()
    {
        // The limit goes by the declared size, even if the upper bits are unset. It leaves four
        // bytes at most, so no shift below exceeds 24. The top bit of the fourth byte becomes the
        // sign, and FromInt(-1) comes back as -1.
        if (maxBits > 32)
            throw new InvalidOperationException("By doing this you will lose the precision! Int is 32bit, and your bitfield mask is: " + maxBits);
        var value = 0;
        for (var i = 0; i < bytesArray.Length; i++)
            value |= bytesArray[i] << (BitsInByte * i);
        return value;
    }

    public static bool operator ==(BitField a, BitField b) => a.maxBits == b.maxBits && a.bytesArray.AsSpan().SequenceEqual(b.bytesArray);
    public static bool operator !=(BitField a, BitField b) => !(a == b);

    public override bool Equals(object? other) => other is BitField field && this == field;

    /// <summary>
    /// Follows the current bits, so a field that serves as a key in a hash table must not change
    /// while it is there.
    /// </summary>
    public override int GetHashCode()
    {
        var hash = new HashCode();
        hash.AddBytes(bytesArray);
        return hash.ToHashCode();
    }

    /// <summary>
    /// Puts the highest byte first and pads each to eight digits, so bit 0 stands at the far right.
    /// </summary>
    public override string ToString() =>
        string.Concat(bytesArray.Reverse().Select(part => Convert.ToString(part, 2).PadLeft(BitsInByte, '0')));

    private void CheckRange(int index)
    {
        if (index < 0 || index >= maxBits)
            throw new ArgumentOutOfRangeException(null, "The bit [" + index + "] is out of range. Max bit: " + maxBits);
    }
}
