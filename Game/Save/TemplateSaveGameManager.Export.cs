/*
 * Builds text reports about the save that can be mailed. The overloads for an exception and for
 * the running game gather a dictionary and a comment, and hand both to the one that packs them.
 * The exception overload is static and reads the stored text itself, so it works when a failed
 * start has left no manager.
 */
using Engine;
using Halvik;
using Halvik.Io;
using Halvik.Json;

namespace Template;

public partial class TemplateSaveGameManager
{
    private const string ExportHeader = "---DiagnosticStart---\n";
    private const string ExportFooter = "\n---DiagnosticEnd---\n";
    private const int ExportLineLength = 60;

    /// <summary>What a report about a failed start says of the save: all that is stored, and what went wrong.</summary>
    public static string Export(Exception exception, string marker)
    {
        var comment = "An exception was thrown\nException:\n" + exception;
        if (marker.Length > 0)
            comment += "\nMarker: " + marker;
        var stored = new LocalGame(LocalContents);
        // Unreadable text leaves Database empty, so the raw contents go into the comment, or the
        // report would lack them.
        if (stored.DeserialiseException is { } unreadable)
            comment += "\nDecode Exception:\n" + unreadable + "\nContents:\n" + LocalContents;
        return Export(stored.Database, comment);
    }

    /// <summary>Packed and scrambled lines that survive any mail program.</summary>
    public static string Export(Dictionary<string, object> dictionary, string comment)
    {
        var container = new ExportContainer
        {
            Identifier = Host.Device.Identifier,
            Version = Host.Device.Version + ApplicationInfo.BuildNumberSuffix,
            Platform = Host.Device.Platform,
            Comment = comment,
            Dictionary = dictionary,
        };
        var packed = FileManager.Obfuscate(FileManager.Compress(JsonDotNetHelper.SerialiseObject(container, includePrivateVariables: true)));
        var lines = Convert.ToBase64String(packed).Chunk(ExportLineLength).Select(line => new string(line));
        return ExportHeader + string.Join('\n', lines) + ExportFooter;
    }

    /// <summary>The game in memory beside the stored one.</summary>
    public string Export(string comment)
    {
        // Changes that are not stored yet show as a difference between the two entries.
        var both = new Dictionary<string, object>();
        if (currentGame is { } game)
            both["Debug Information"] = game.DebugInformation;
        both["Stored Contents"] = LocalContents;
        return Export(both, comment);
    }

    private sealed class ExportContainer
    {
        public string Identifier = "";
        public string Version = "";
        public string Platform = "";
        public string Comment = "";
        public Dictionary<string, object> Dictionary = [];
    }
}
