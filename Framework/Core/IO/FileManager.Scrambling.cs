using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Halvik.Io;

/// <summary>
/// Scrambling keeps curious eyes and accidental edits away from a file. It protects nothing:
/// the table stands here for everyone to read, so no secret may rely on it.
/// </summary>
public partial class FileManager
{
    /// <summary>
    /// Writer and reader both start from this number, so files already scrambled can be read only
    /// while it stays the same.
    /// </summary>
    private const int SaltLength = 2;

    // Players' files depend on these numbers. Never change them.
    private static readonly byte[] obfuscationTable =
    [
        0x62, 0x09, 0xF2, 0xD5, 0x35, 0x72, 0x1C, 0x76, 0x4F, 0xF0, 0x59, 0x61, 0xC1, 0x2E, 0xCC, 0x90,
        0xC4, 0x38, 0x33, 0x94, 0xAC, 0xCB, 0x66, 0x87, 0x37, 0x55, 0x5F, 0x69, 0xC6, 0xA1, 0xB0, 0x89,
        0xCF, 0x7A, 0x42, 0x95, 0xE3, 0xD3, 0x7C, 0x24, 0x6F, 0xAA, 0x85, 0x31, 0x0E, 0x6A, 0x22, 0x44,
        0x5D, 0xE0, 0x49, 0x5C, 0x9D, 0x96, 0xB4, 0x5E, 0x1B, 0x43, 0x06, 0x3E, 0xB3, 0xC3, 0x3D, 0x8F,
        0xE1, 0xDC, 0x17, 0xD1, 0xC7, 0x9E, 0x47, 0xCA, 0xFA, 0x12, 0x14, 0x78, 0x1D, 0xE5, 0xB1, 0xEA,
        0x0C, 0xF5, 0xE2, 0x32, 0x2F, 0x74, 0x52, 0xE9, 0x34, 0x80, 0x2C, 0x30, 0x98, 0xC5, 0xC2, 0x8B,
        0xB8, 0x54, 0x64, 0x25, 0x8C, 0xA7, 0xEC, 0x60, 0xD7, 0x5A, 0x11, 0xFC, 0x99, 0xBA, 0x9F, 0x39,
        0xD9, 0xCD, 0xAD, 0x04, 0xCE, 0x51, 0x15, 0x45, 0xBD, 0x26, 0x58, 0x21, 0x50, 0x56, 0xEE, 0x1F,
        0x73, 0x03, 0x3A, 0xFF, 0x81, 0x68, 0x29, 0x8A, 0x9A, 0x28, 0x7F, 0x6D, 0xE8, 0xA8, 0x01, 0xB2,
        0x91, 0xA3, 0xED, 0xC8, 0x3F, 0xAB, 0xD2, 0xDE, 0xB7, 0xE4, 0x10, 0x27, 0x71, 0x0D, 0x3B, 0xF6,
        0xA9, 0x02, 0xF7, 0x53, 0x6E, 0xF8, 0xA4, 0x7B, 0x9C, 0xDB, 0x48, 0x2B, 0x67, 0xDA, 0x63, 0x3C,
        0xFE, 0x79, 0x65, 0x70, 0xAF, 0x20, 0x9B, 0xB9, 0xF9, 0x92, 0x86, 0x16, 0x4D, 0xE7, 0x97, 0xD6,
        0x0F, 0xBC, 0xFB, 0x41, 0xD0, 0xBF, 0x4B, 0x6B, 0xD4, 0x5B, 0x93, 0x36, 0x75, 0xF3, 0x00, 0x77,
        0xA0, 0xDF, 0x7E, 0xBE, 0xEF, 0x18, 0x05, 0xE6, 0x4E, 0x6C, 0xAE, 0x40, 0x2D, 0xFD, 0xB6, 0xEB,
        0xC0, 0xF1, 0x4A, 0xA2, 0x08, 0x88, 0xF4, 0xDD, 0x84, 0x7D, 0xD8, 0x13, 0x0A, 0x82, 0x4C, 0xA5,
        0x0B, 0x57, 0xB5, 0x07, 0x83, 0x46, 0xA6, 0x8D, 0x2A, 0x1E, 0x19, 0x1A, 0xC9, 0xBB, 0x8E, 0x23,
    ];

    private static readonly byte[] deobfuscationTable = Reverse(obfuscationTable);

    /// <summary>Two random bytes, up to three more whose number follows from those two, then the data; all as a running sum.</summary>
    public static byte[] Obfuscate(byte[] byteArray)
    {
        var salt = new byte[SaltLength + 3];
        RandomNumberGenerator.Fill(salt);
        var header = HeaderLength(salt[0], salt[1]);
        var scrambled = new byte[header + byteArray.Length];
        byte total = 0;
        for (var i = 0; i < scrambled.Length; i++)
        {
            var plain = i < header ? salt[i] : byteArray[i - header];
            // The sum wraps at 256: table values 200 and then 100 are stored as 200 and 44, and
            // PlainAt gets 44 - 200 = -156, which as a byte is 100 again.
            total += obfuscationTable[plain];
            scrambled[i] = total;
        }
        return scrambled;
    }

    public static byte[] Deobfuscate(byte[] byteArray)
    {
        // The length is tested first because PlainAt reads positions 0 and 1. Data exactly as long
        // as its header passes and gives an empty array.
        if (byteArray.Length < SaltLength || byteArray.Length < HeaderLength(PlainAt(byteArray, 0), PlainAt(byteArray, 1)))
            throw new ArgumentException("These " + byteArray.Length + " bytes are too short to be scrambled data.", nameof(byteArray));
        var header = HeaderLength(PlainAt(byteArray, 0), PlainAt(byteArray, 1));
        var plain = new byte[byteArray.Length - header];
        for (var i = 0; i < plain.Length; i++)
            plain[i] = PlainAt(byteArray, i + header);
        return plain;
    }

    /// <summary>Reads files from before the header and the running sum.</summary>
    public static byte[] LegacyDeobfuscate(byte[] byteArray) => Array.ConvertAll(byteArray, scrambled => deobfuscationTable[scrambled]);

    /// <summary>Packs a text of characters up to 255, one byte each. JSON texts always qualify, since they are written with escapes.</summary>
    public static byte[] Compress(string content)
    {
        // Checked up front, because Latin1 would put another character in place of one it lacks.
        var tooLarge = content.AsSpan().IndexOfAnyExceptInRange('\0', '\u00FF');
        if (tooLarge >= 0)
            throw new ArgumentException("Only characters up to 255 can be compressed; character " + tooLarge + " is '" + content[tooLarge] + "'.", nameof(content));
        using var packed = new MemoryStream();
        // The packer is closed before ToArray, since gzip writes its last bytes only then.
        using (var packer = new GZipStream(packed, CompressionMode.Compress))
            packer.Write(Encoding.Latin1.GetBytes(content));
        return packed.ToArray();
    }

    public static string Decompress(byte[] byteArray)
    {
        using var unpacker = new GZipStream(new MemoryStream(byteArray), CompressionMode.Decompress);
        using var reader = new MemoryStream();
        unpacker.CopyTo(reader);
        return Encoding.Latin1.GetString(reader.GetBuffer(), 0, (int)reader.Length);
    }

    /// <summary>
    /// Only the top two bits of the XOR remain, 0 to 3, so a header has 2 to 5 bytes. For 0x40 and
    /// 0xC0 the XOR is 0x80, which shifts to 2 and gives 4.
    /// </summary>
    private static int HeaderLength(byte first, byte second) => SaltLength + ((first ^ second) >> 6);

    private static byte PlainAt(byte[] scrambled, int index) =>
        deobfuscationTable[(byte)(scrambled[index] - (index == 0 ? 0 : scrambled[index - 1]))];

    private static byte[] Reverse(byte[] table)
    {
        var reverse = new byte[table.Length];
        // Needs a table that holds each value from 0 up to its length exactly once; a 9 at
        // position 5 puts a 5 at position 9.
        for (var i = 0; i < table.Length; i++)
            reverse[table[i]] = (byte)i;
        return reverse;
    }
}
