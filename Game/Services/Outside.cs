using System.Text.Json;
using Engine;
using Halvik;

namespace Game.Services;

/// <summary>
/// The world outside the game: store, adverts, consent and all the others, played by stand-ins. They lie below the game's own
/// classes, so that its real paths run without any network. What they know is kept apart from the save, as it would be out there.
/// </summary>
public sealed class Outside
{
    private readonly List<Overlay> overlays = [];

    public static Outside Here => Host.Own<Outside>();

    public AppMarket Store { get; } = new();
    public CloudShelf SavedGames { get; } = new();
    public FirebaseProject Firebase { get; } = new();
    public InstallOrigin Referrer { get; } = new();
    public AdvertNetwork Adverts { get; } = new();
    public ConsentRelay Consent { get; } = new();
    public FacebookStandIn Facebook { get; } = new();
    public WebPages WebPages { get; } = new();
    public PhoneIdentity Identity { get; } = new();
    public AttributionService Attribution { get; } = new();
    public EventService Events { get; } = new();
    public AccountServer Accounts { get; } = new();

    public IReadOnlyList<StandIn> All => [Store, SavedGames, Firebase, Referrer, Adverts, Consent, Facebook, WebPages, Identity, Attribution, Events, Accounts];

    public IEnumerable<ServiceControl> Operations => All.SelectMany(service => service.Operations);

    /// <summary>Draws what the services show. Without one, their defaults decide.</summary>
    public IOverlayLook? Look { get; set; }

    /// <summary>The open ones, the uppermost last.</summary>
    public IReadOnlyList<Overlay> Overlays => overlays;

    /// <summary>A phone pauses the game behind a service's own screen. On a desktop the game lives on unless this is on.</summary>
    public bool PausesGame { get; set; }

    /// <summary>Makes the services, before the game first asks the phone for anything.</summary>
    public static void Begin()
    {
        Host.Own<Outside>();
        Locale.AsksEverybody = (ServiceAddresses.Here.Events ?? ServiceAddresses.Here.EventsInDevelopment) is not null;
    }

    /// <summary>The first JSON that a program reads takes it some thirty milliseconds. A worker has them while the window opens.</summary>
    public static void WarmUp() => Task.Run(static () => JsonSerializer.Deserialize<Dictionary<string, string>>(JsonSerializer.SerializeToUtf8Bytes(new Dictionary<string, string> { ["a"] = "b" })));

    public void Open(Overlay overlay)
    {
        overlays.Add(overlay);
        overlay.Show(Look?.Build(overlay));
    }

    /// <summary>The player goes to another program and comes back, which some services rely on to notice what has changed.</summary>
    public void LeaveAndReturn() => Host.MainThread.Post(() =>
    {
        Host.Pause(true);
        Host.Pause(false);
    });

    internal void HasClosed(Overlay overlay)
    {
        overlays.Remove(overlay);
        if (PausesGame && overlay.CoversGame)
            LeaveAndReturn();
    }

    // ---- What a service remembers ----

    /// <summary>What was kept under that name; null if nothing was. Damaged files are put aside, and the game starts without them.</summary>
    public static T? Recall<T>(string name) where T : class =>
        Host.DataFolder.Length == 0 ? null : AtomicFile.Read(PathOf(name), content => JsonSerializer.Deserialize<T>(content) ?? throw new JsonException("It is empty."));

    public static void Keep<T>(string name, T value) where T : class
    {
        if (Host.DataFolder.Length == 0)
            return;
        try
        {
            AtomicFile.Write(PathOf(name), JsonSerializer.SerializeToUtf8Bytes(value));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Host.Faults.Report(exception, PathOf(name), "keeping what an outside service knows");
        }
    }

    /// <summary>A file of a service that writes in its own way.</summary>
    public static string PathOf(string name) => DataFolder.File(Path.Combine(Host.DataFolder, "services"), name);
}
