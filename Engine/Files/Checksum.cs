using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>The CRC-32 that pictures and packed files carry. It finds accidents, no forgeries.</summary>
public static class Checksum
{
    private static readonly uint[] checks = [.. Enumerable.Range(0, 256).Select(value =>
    {
        var check = (uint)value;
        for (var bit = 0; bit < 8; bit++)
            check = (check & 1) == 0 ? check >> 1 : 0xEDB88320 ^ check >> 1;
        return check;
    })];

    /// <summary>Of both parts, one after the other.</summary>
    public static uint Of(ReadOnlySpan<byte> content, ReadOnlySpan<byte> more = default) => ~Check(Check(uint.MaxValue, content), more);

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static uint Check(uint check, ReadOnlySpan<byte> content)
    {
        foreach (var value in content)
            check = checks[(byte)(check ^ value)] ^ check >> 8;
        return check;
    }
}
