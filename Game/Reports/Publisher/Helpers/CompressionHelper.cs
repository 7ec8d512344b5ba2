/*
 * Packs bytes into gzip form in memory and recognises such data by its first two bytes.
 */
using System.IO.Compression;

namespace Brivant.Analytics.Helpers;

public static class CompressionHelper
{
    public static byte[] Compress(byte[] data)
    {
        using var packed = new MemoryStream();
        // Closed before ToArray, because gzip writes its last block and trailer only on disposal.
        using (var gzip = new GZipStream(packed, CompressionMode.Compress))
            gzip.Write(data);
        return packed.ToArray();
    }

    /// <summary>It begins like a gzip file.</summary>
    public static bool Check(byte[] bytes) => bytes is [0x1F, 0x8B, ..];
}
