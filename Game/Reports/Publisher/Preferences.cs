using System.Buffers.Binary;
using Brivant.Analytics.Helpers;
using Engine;

namespace Brivant.Analytics;

/// <summary>
/// How the bags are numbered, from one start of the game to the next, and who this installation is. Used on the main thread only.
/// </summary>
public class Preferences
{
    private const ushort Version = 2;
    private const int Length = 38, FirstLength = 34;
    private const uint FirstSchema = 10000;
    private const double SecondsToNextTry = 5;

    private readonly string filePath = FileHelper.GetPreferencesFilePath();
    private bool dirty;
    private Task<bool>? writing;
    private double nextTry;
    private ulong currentBatchIndex, oldestBatchIndex;
    private uint lastSchemaKnown;

    private Preferences()
    {
    }

    public Guid Guid { get; set; }

    /// <summary>Of the open bag.</summary>
    public ulong CurrentBatchIndex
    {
        get => currentBatchIndex;
        set => Set(ref currentBatchIndex, value);
    }

    /// <summary>Below it, nothing waits to be sent.</summary>
    public ulong OldestBatchIndex
    {
        get => oldestBatchIndex;
        set => Set(ref oldestBatchIndex, value);
    }

    /// <summary>Bags of older versions than this one have all been sent.</summary>
    public uint LastSchemaKnown
    {
        get => lastSchemaKnown;
        set => Set(ref lastSchemaKnown, value);
    }

    public static Preferences Build(uint actualSchema, uint[] knownVersions)
    {
        var preferences = new Preferences();
        preferences.Read(actualSchema, knownVersions);
        return preferences;
    }

    private void Read(uint actualSchema, uint[] knownVersions)
    {
        CreateDefault(actualSchema);
        if (FileHelper.RootPath.Length == 0)
            return;
        // Remembered apart: of a damaged record, the identity is still worth keeping.
        var identity = Guid.Empty;
        var record = AtomicFile.Read(filePath, content =>
        {
            if (content.Length >= 2 && BinaryPrimitives.ReadUInt16LittleEndian(content) is var version and not (1 or Version))
                throw new InvalidDataException($"[Torvex] - Preferences - Cannot read preferences version {version}");
            if (identity == Guid.Empty && content.Length >= 18)
                identity = new Guid(content.AsSpan(2, 16));
            if (content.Length < FirstLength || content[0] == Version && content.Length < Length)
                throw new InvalidDataException("[Torvex] - Preferences - Read prefs failed");
            return content;
        });
        if (identity != Guid.Empty)
            Guid = identity;
        if (record is not null)
        {
            CurrentBatchIndex = BinaryPrimitives.ReadUInt64LittleEndian(record.AsSpan(18));
            OldestBatchIndex = BinaryPrimitives.ReadUInt64LittleEndian(record.AsSpan(26));
            lastSchemaKnown = record[0] == Version ? BinaryPrimitives.ReadUInt32LittleEndian(record.AsSpan(34)) : FirstSchema;
            dirty = false;
        }
        if (!knownVersions.Contains(lastSchemaKnown))
            LastSchemaKnown = FirstSchema;
        try
        {
            if (record is null || OldestBatchIndex > CurrentBatchIndex || CurrentBatchIndex > long.MaxValue)
                TakeRangeFromFiles(knownVersions);
            FixLateCurrentBatchIndex(knownVersions);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Host.Faults.Report(exception, filePath, "looking for bags that wait");
        }
    }

    private void CreateDefault(uint schema)
    {
        Guid = Guid.NewGuid();
        CurrentBatchIndex = 1;
        OldestBatchIndex = 0;
        lastSchemaKnown = schema;
    }

    /// <summary>The record says nothing sound, but what waits to be sent still lies on the disk.</summary>
    private void TakeRangeFromFiles(uint[] knownVersions)
    {
        var range = FileHelper.RangeOf(knownVersions);
        OldestBatchIndex = range?.Lowest ?? 0;
        CurrentBatchIndex = range?.Highest + 1 ?? 1;
        if (range is not null)
            LastSchemaKnown = FirstSchema;
    }

    /// <summary>A game that was killed may have begun more bags than its record says. None of them is overwritten.</summary>
    private bool FixLateCurrentBatchIndex(uint[] knownVersions)
    {
        var before = currentBatchIndex;
        foreach (var schema in knownVersions)
        {
            while (FileHelper.Exists(FileHelper.GetBinaryFilePath(currentBatchIndex, schema)))
                currentBatchIndex++;
        }
        return currentBatchIndex != before;
    }

    // ---- Writing ----

    /// <summary>Writes what has changed before it returns. False if the disk refuses; it stays to be written then.</summary>
    public bool Write()
    {
        dirty |= writing is { Result: false };
        writing = null;
        if (!dirty)
            return true;
        dirty = !Write(filePath, ToBytes());
        return !dirty;
    }

    /// <summary>The same, but no frame waits for the disk: it tells of a failure when asked again.</summary>
    public bool WriteBeside()
    {
        if (writing is { IsCompleted: true })
        {
            var isWritten = writing.Result;
            writing = null;
            if (!isWritten)
            {
                (dirty, nextTry) = (true, Host.Clock.UnscaledTime + SecondsToNextTry);
                return false;
            }
        }
        if (!dirty || writing is not null || Host.Clock.UnscaledTime < nextTry)
            return true;
        dirty = false;
        Begin(ToBytes());
        return true;

        // Apart, so that frames without a change make no closure.
        void Begin(byte[] content)
        {
            var path = filePath;
            writing = Task.Run(() => Write(path, content));
        }
    }

    private static bool Write(string path, byte[] content)
    {
        if (FileHelper.RootPath.Length == 0)
            return true;
        try
        {
            AtomicFile.Write(path, content);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            LogHelper.LogException(exception, "[Torvex] - Preferences - Write failed");
            return false;
        }
    }

    private byte[] ToBytes()
    {
        var content = new byte[Length];
        BinaryPrimitives.WriteUInt16LittleEndian(content, Version);
        Guid.TryWriteBytes(content.AsSpan(2));
        BinaryPrimitives.WriteUInt64LittleEndian(content.AsSpan(18), currentBatchIndex);
        BinaryPrimitives.WriteUInt64LittleEndian(content.AsSpan(26), oldestBatchIndex);
        BinaryPrimitives.WriteUInt32LittleEndian(content.AsSpan(34), lastSchemaKnown);
        return content;
    }

    private void Set<T>(ref T held, T value) where T : IEquatable<T>
    {
        if (held.Equals(value))
            return;
        held = value;
        dirty = true;
    }
}
