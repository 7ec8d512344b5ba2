using System.Globalization;
using Brivant.Analytics.Data;
using Engine;

namespace Game.Services;

/// <summary>
/// Plays the service that takes the publisher's bags of events. As shipped it accepts and forgets them. "cancel" refuses a bag for good,
/// and "fail" is trouble of its own; both may name another status, such as "fail 503".
/// </summary>
public sealed class EventService : StandIn
{
    public const string HostName = "events.inside";

    private const string EventPath = "/v1/event";
    private const int MostRemembered = 200;

    private readonly Lock gate = new();
    private readonly BagReader reader = new();
    private readonly List<ReceivedBag> received = [];

    public EventService() : base("events")
    {
        Upload = Operation("upload");
        WebDoor.OpenInside(HostName, Receive);
    }

    public event Action<ReceivedBag>? HasReceived;

    public ServiceControl Upload { get; }

    /// <summary>Keeps what arrives, for somebody who wants to look into it.</summary>
    public bool Remembers { get; set; }

    /// <summary>The newest last. A bag that was sent again since its answer got lost is here once.</summary>
    public IReadOnlyList<ReceivedBag> Received
    {
        get
        {
            lock (gate)
                return [.. received];
        }
    }

    /// <summary>Also for a server that puts it behind real http.</summary>
    public DoorAnswer Receive(DoorRequest request)
    {
        if (request.Method != "POST" || request.Address.AbsolutePath != EventPath)
            return new DoorAnswer(404, []);
        var answer = Upload.Decide(request.Address.PathAndQuery);
        if (answer.Outcome == Outcome.Never)
            return DoorAnswer.Silence;
        if (!answer.Succeeds)
        {
            var usual = answer.Outcome == Outcome.Fail ? 500 : 403;
            return new DoorAnswer(int.TryParse(answer.Detail, NumberStyles.None, CultureInfo.InvariantCulture, out var status) ? status : usual, []);
        }
        try
        {
            var content = reader.Unpack(request.Body);
            if (Remembers)
                Remember(new ReceivedBag(BagReader.Read(content), request.Headers, request.Address.Query, request.Body.Length));
            return new DoorAnswer(200, []);
        }
        catch (InvalidDataException)
        {
            return new DoorAnswer(400, []);
        }
    }

    private void Remember(ReceivedBag bag)
    {
        lock (gate)
        {
            if (received.Exists(one => one.IsSameAs(bag)))
                return;
            if (received.Count == MostRemembered)
                received.RemoveRange(0, MostRemembered / 2);
            received.Add(bag);
        }
        HasReceived?.Invoke(bag);
    }
}

/// <summary>A bag as it reached the other side.</summary>
public sealed record ReceivedBag(BatchT Batch, IReadOnlyDictionary<string, string> Headers, string Query, int Bytes)
{
    /// <summary>Numbers begin anew when a record is lost, so the moment at which it was begun counts, too.</summary>
    public bool IsSameAs(ReceivedBag other) => (Batch.DevicePseudoId, Batch.BatchIndex, Batch.CreationTs)
        == (other.Batch.DevicePseudoId, other.Batch.BatchIndex, other.Batch.CreationTs);
}
