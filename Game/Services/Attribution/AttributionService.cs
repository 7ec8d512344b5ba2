using Engine;

namespace Game.Services;

/// <summary>
/// Plays the service that finds out which advert brought a player. It takes what the game tells while it may follow the player, and
/// keeps it in memory. "deferred link" brings the address that led to the game before it was installed, as in
/// "attribution deferred link: succeed bootcampbay://gift"; usually there was none.
/// </summary>
public sealed class AttributionService : StandIn
{
    private const int Remembered = 1000;

    // Adverts report what they earn from their own threads.
    private readonly Lock gate = new();
    private readonly List<AttributionReport> received = [];

    public AttributionService() : base("attribution") => (DeferredLink, ResolvedLink) = (Operation("deferred link", () => Outcome.Cancel), Operation("resolved link"));

    /// <summary>May come from any thread.</summary>
    public event Action<AttributionReport>? HasReceived;

    public ServiceControl DeferredLink { get; }
    public ServiceControl ResolvedLink { get; }

    public bool IsInitialised { get; private set; }

    /// <summary>The player lets it listen.</summary>
    public bool Follows { get; internal set; }

    public string UserId { get; internal set; } = "";
    public Action<string>? DeferredLinkHandler { get; internal set; }
    public Action<SingularLinkParams>? LinkHandler { get; internal set; }

    /// <summary>The newest last.</summary>
    public IReadOnlyList<AttributionReport> Received
    {
        get
        {
            lock (gate)
                return [.. received];
        }
    }

    /// <summary>The player has pressed one of the service's links, which leads into the game.</summary>
    public void Push(string link, string passthrough = "") =>
        ResolvedLink.Ask(link, answer =>
        {
            if (answer.Succeeds)
                LinkHandler?.Invoke(new SingularLinkParams(answer.Detail.Length > 0 ? answer.Detail : link, passthrough));
        });

    internal void Begin()
    {
        IsInitialised = true;
        DeferredLink.Ask("deferred link", answer =>
        {
            if (answer.Succeeds)
                DeferredLinkHandler?.Invoke(answer.Detail);
        });
    }

    internal void Receive(string name, params (string Name, string Value)[] details)
    {
        if (!IsInitialised || !Follows)
            return;
        var report = new AttributionReport(Host.Clock.Wall, name, details);
        lock (gate)
        {
            if (received.Count == Remembered)
                received.RemoveRange(0, Remembered / 2);
            received.Add(report);
        }
        HasReceived?.Invoke(report);
    }
}

/// <summary>Something that the service was told.</summary>
public sealed record AttributionReport(DateTime Time, string Name, IReadOnlyList<(string Name, string Value)> Details)
{
    public override string ToString() => string.Join(" ", Details.Select(one => $"{one.Name}: {one.Value}").Prepend(Name));
}
