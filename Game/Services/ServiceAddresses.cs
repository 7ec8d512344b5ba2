using System.Text.Json;
using Engine;

namespace Game.Services;

/// <summary>
/// Services outside this machine, from "services.json" in the data folder, read once. It is the only place for their addresses
/// and keys, and the game never writes it. Without the file, everything is answered inside the game:
/// <code>
/// { "events": "https://…", "eventsInDevelopment": "http://127.0.0.1:8080", "eventsKey": "…", "accounts": "https://…", "advertsKey": "…" }
/// </code>
/// </summary>
public sealed class ServiceAddresses
{
    public const string FileName = "services.json";

    private readonly HashSet<string> hosts = new(StringComparer.OrdinalIgnoreCase);

    public ServiceAddresses()
    {
        var path = Path.Combine(Host.DataFolder, FileName);
        if (Host.DataFolder.Length == 0 || !File.Exists(path))
            return;
        try
        {
            Read(File.ReadAllBytes(path));
        }
        catch (Exception exception) when (exception is FormatException or JsonException or IOException or UnauthorizedAccessException)
        {
            // One wrong field, and nothing leaves: half of the settings might send reports to the wrong place.
            (Events, EventsInDevelopment, EventsKey, Accounts, AdvertsKey) = (null, null, null, null, null);
            Host.Log.Warning($"{FileName}: {(exception is JsonException ? "it is no JSON object" : exception.Message)}. The game plays on without outside services.");
            return;
        }
        if (hosts.Count == 0)
            return;
        WebDoor.AllowedHosts.UnionWith(hosts);
        Host.Log.Info($"{FileName} allows contact with {string.Join(", ", hosts)}.");
    }

    public static ServiceAddresses Here => Host.Own<ServiceAddresses>();

    /// <summary>Where reports go; null if they stay inside the game.</summary>
    public string? Events { get; private set; }

    /// <summary>The same for a logger that is made to try things out. The game's own never is.</summary>
    public string? EventsInDevelopment { get; private set; }

    public string? EventsKey { get; private set; }

    public string? Accounts { get; private set; }

    /// <summary>The account at the mediation of adverts. The one inside the game asks for none.</summary>
    public string? AdvertsKey { get; private set; }

    private void Read(byte[] content)
    {
        using var file = JsonDocument.Parse(content);
        if (file.RootElement.ValueKind != JsonValueKind.Object)
            throw new JsonException();
        var named = new HashSet<string>();
        foreach (var field in file.RootElement.EnumerateObject())
        {
            // Nobody knows which of the two is meant.
            if (!named.Add(field.Name))
                throw Wrong(field.Name, "stands there twice");
            var text = field.Value.ValueKind == JsonValueKind.String ? field.Value.GetString()! : throw Wrong(field.Name, "is no text");
            switch (field.Name)
            {
                case "events":
                    Events = AddressIn(field.Name, text);
                    break;
                case "eventsInDevelopment":
                    EventsInDevelopment = AddressIn(field.Name, text);
                    break;
                case "accounts":
                    Accounts = AddressIn(field.Name, text);
                    break;
                case "eventsKey":
                    EventsKey = KeyIn(field.Name, text);
                    break;
                case "advertsKey":
                    AdvertsKey = KeyIn(field.Name, text);
                    break;
                default:
                    throw Wrong(field.Name, "is unknown; there are events, eventsInDevelopment, eventsKey, accounts and advertsKey");
            }
        }
    }

    /// <summary>Keys travel in headers, where a line break would begin another one.</summary>
    private static string KeyIn(string field, string text) =>
        text.Length > 0 && text.All(static letter => letter is > ' ' and < '\u007f') ? text : throw Wrong(field, "may hold only plain letters, digits and signs");

    private string AddressIn(string field, string text)
    {
        if (!Uri.TryCreate(text, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
            throw Wrong(field, "is no web address");
        if (address.Scheme == "http" && !address.IsLoopback)
            throw Wrong(field, "must begin with https, since it leads to another machine");
        if (text.AsSpan().IndexOfAny("@?#") >= 0)
            throw Wrong(field, "may hold no user name, query or fragment");
        hosts.Add(address.Host);
        return address.AbsoluteUri.TrimEnd('/');
    }

    private static FormatException Wrong(string field, string reason) => new($"'{field}' {reason}");
}
