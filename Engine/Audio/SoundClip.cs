using System.Buffers.Binary;

namespace Engine;

/// <summary>A sound file. Its length is known without a sound device, so sources always know when they end.</summary>
public sealed class SoundClip : EngineObject
{
    /// <summary>Longer clips are unpacked while they play, instead of once and for all.</summary>
    public const double LongestInMemory = 6;

    private SoundClip(string name, byte[] content, double length)
    {
        Name = name;
        Content = content;
        Length = length;
    }

    public string Name { get; }

    /// <summary>What lies in the file. It stays at its place in memory, since the device plays from there.</summary>
    public byte[] Content { get; }

    /// <summary>Seconds at normal pitch.</summary>
    public double Length { get; }

    internal double LastStart { get; set; } = double.NegativeInfinity;
    internal int Playing { get; set; }

    /// <summary>A sound of an Ogg Vorbis file in memory; what is none is refused.</summary>
    public static SoundClip From(string name, ReadOnlySpan<byte> ogg)
    {
        var length = LengthOf(ogg);
        var content = GC.AllocateUninitializedArray<byte>(ogg.Length, pinned: true);
        ogg.CopyTo(content);
        return new SoundClip(name, content, length);
    }

    /// <summary>Reads an Ogg Vorbis file; null, with a log line, when it is missing or damaged.</summary>
    internal static SoundClip? Load(string name, string file)
    {
        try
        {
            return From(name, File.ReadAllBytes(file));
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Host.Log.Warning($"The sound '{name}' stays silent: {exception.Message}");
            return null;
        }
    }

    private static double LengthOf(ReadOnlySpan<byte> ogg)
    {
        var start = ogg.IndexOf("\u0001vorbis"u8);
        var lastPage = ogg.LastIndexOf("OggS"u8);
        if (start < 0 || lastPage < 0 || ogg.Length < start + 16 || ogg.Length < lastPage + 14)
            throw new InvalidDataException("it is no Ogg Vorbis file.");
        var rate = BinaryPrimitives.ReadUInt32LittleEndian(ogg[(start + 12)..]);
        var samples = BinaryPrimitives.ReadInt64LittleEndian(ogg[(lastPage + 6)..]);
        return rate == 0 || samples < 0 ? throw new InvalidDataException("its header is damaged.") : samples / (double)rate;
    }
}
