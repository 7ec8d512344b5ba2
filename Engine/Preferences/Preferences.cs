using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Engine;

/// <summary>
/// Small values that survive a restart: whole numbers, floats and texts under one set of keys. Reading another kind than
/// was written gives the default. Setting changes memory at once; the disk is written at <see cref="Flush"/>.
/// </summary>
public sealed class Preferences(string folder = "")
{
    private const int ChecksumLength = 8;

    // Two locks, so that nobody who reads or sets a value waits for the disk.
    private readonly Lock gate = new(), disk = new();
    private readonly string path = folder.Length == 0 ? "" : Path.Combine(folder, "preferences.json");
    private Dictionary<string, object>? loaded;
    private bool areLost;

    // How many changes there have been, and how many of them lie on the disk.
    private long changes, written;

    // The checksum comes first, so that a file cut short can't pass for one of the old versions, which had none.
    private static ReadOnlySpan<byte> Opening => "{\n  \"checksum\": \""u8;

    private Dictionary<string, object> Values => loaded ??= Load();

    /// <summary>There were some, and no copy of them can be read. They are kept under other names, so the next start finds none.</summary>
    public bool AreLost
    {
        get
        {
            lock (gate)
            {
                loaded ??= Load();
                return areLost;
            }
        }
    }

    public int GetInt(string key, int missing = 0) => Get(key, missing);
    public float GetFloat(string key, float missing = 0) => Get(key, missing);

    public string GetText(string key, string missing = "") => Get<object>(key, missing) switch
    {
        string text => text,
        Lazy<string> late => late.Value,
        _ => missing,
    };

    public void SetInt(string key, int value) => Set(key, value);
    public void SetFloat(string key, float value) => Set(key, value);
    public void SetText(string key, string value) => Set(key, value ?? "");

    /// <summary>A long text that is put together only when somebody reads it or the disk is written, perhaps on a worker.</summary>
    public void SetText(string key, Lazy<string> value) => Set(key, value);

    public bool Has(string key)
    {
        lock (gate)
            return Values.ContainsKey(key);
    }

    public void Delete(string key)
    {
        lock (gate)
            changes += Values.Remove(key) ? 1 : 0;
    }

    public void DeleteAll()
    {
        lock (gate)
        {
            changes += Values.Count > 0 ? 1 : 0;
            Values.Clear();
        }
    }

    /// <summary>
    /// For whoever cannot read the text of that key: takes all values as they were at the write before, if he can read the text there.
    /// Otherwise everything stays as it is.
    /// </summary>
    public bool GoBack(string key, Func<string, bool> canRead)
    {
        lock (gate)
        {
            var older = path.Length == 0 ? null : AtomicFile.GoBack(path, content =>
                Parse(content) is var values && values.GetValueOrDefault(key) is string text && canRead(text) ? values : throw new InvalidDataException("It makes no sense either."));
            loaded = older ?? loaded;
            return older is not null;
        }
    }

    /// <summary>Writes what has changed. False when the disk refuses; the next flush tries again.</summary>
    public bool Flush() => Write(Copy());

    /// <summary>Writes the values of this moment on a worker, while the game goes on and may change them.</summary>
    public Task<bool> FlushInBackground()
    {
        var copy = Copy();
        return Task.Run(() => Write(copy));
    }

    private Dictionary<string, object> Load()
    {
        if (path.Length == 0)
            return [];
        var wereSaved = File.Exists(path) || File.Exists(AtomicFile.BackupOf(path));
        var stored = AtomicFile.Read(path, Parse, IsWhole);
        areLost = wereSaved && stored is null;
        return stored ?? [];
    }

    private (Dictionary<string, object>? Values, long Changes) Copy()
    {
        lock (gate)
            return changes == Volatile.Read(ref written) || path.Length == 0 ? default : (new(Values), changes);
    }

    private bool Write((Dictionary<string, object>? Values, long Changes) copy)
    {
        lock (disk)
        {
            // Another flush may have been quicker with newer values.
            if (copy.Values is null || copy.Changes <= written)
                return true;
            try
            {
                AtomicFile.Write(path, Format(copy.Values));
                Volatile.Write(ref written, copy.Changes);
                return true;
            }
            catch (Exception exception)
            {
                // Not the log: players switch that off, and this loses what they have.
                Host.Faults.Report(exception, path, "saving");
                return false;
            }
        }
    }

    private T Get<T>(string key, T missing)
    {
        lock (gate)
            return Values.TryGetValue(key, out var value) && value is T fitting ? fitting : missing;
    }

    private void Set<T>(string key, T value) where T : notnull
    {
        lock (gate)
        {
            if (Values.TryGetValue(key, out var old) && old is T same && EqualityComparer<T>.Default.Equals(same, value))
                return;
            Values[key] = value;
            changes++;
        }
    }

    // Each kind has its own part of the file: a float without a fraction must not come back as a whole number.
    private static byte[] Format(Dictionary<string, object> values)
    {
        using var memory = new MemoryStream();
        using (var writer = new Utf8JsonWriter(memory, new JsonWriterOptions { Indented = true, NewLine = "\n", Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping }))
        {
            writer.WriteStartObject();
            writer.WriteString("checksum", new string('0', ChecksumLength));
            WritePart<int>("numbers", (key, value) => writer.WriteNumber(key, value));
            // As text, since JSON knows neither infinity nor "not a number".
            WritePart<float>("floats", (key, value) => writer.WriteString(key, value.ToString("R", CultureInfo.InvariantCulture)));
            WritePart<string>("texts", (key, value) => writer.WriteString(key, value));
            writer.WriteEndObject();

            void WritePart<T>(string name, Action<string, T> write)
            {
                writer.WriteStartObject(name);
                foreach (var (key, value) in values)
                {
                    if ((value is Lazy<string> late ? late.Value : value) is T fitting)
                        write(key, fitting);
                }
                writer.WriteEndObject();
            }
        }
        var content = memory.ToArray();
        ChecksumOf(content).CopyTo(content, Opening.Length);
        return content;
    }

    private static bool IsWhole(byte[] content) => !content.AsSpan().StartsWith(Opening)
        || content.Length > Opening.Length + ChecksumLength && content.AsSpan(Opening.Length, ChecksumLength).SequenceEqual(ChecksumOf(content));

    private static byte[] ChecksumOf(byte[] content) => Encoding.ASCII.GetBytes(Checksum.Of(content.AsSpan(Opening.Length + ChecksumLength)).ToString("x8", CultureInfo.InvariantCulture));

    private static Dictionary<string, object> Parse(byte[] content)
    {
        var values = new Dictionary<string, object>();
        using var document = JsonDocument.Parse(content);
        foreach (var one in document.RootElement.GetProperty("numbers").EnumerateObject())
            values[one.Name] = one.Value.GetInt32();
        foreach (var one in document.RootElement.GetProperty("floats").EnumerateObject())
            values[one.Name] = float.Parse(one.Value.GetString()!, CultureInfo.InvariantCulture);
        foreach (var one in document.RootElement.GetProperty("texts").EnumerateObject())
            values[one.Name] = one.Value.GetString()!;
        return values;
    }
}
