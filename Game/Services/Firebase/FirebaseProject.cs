/*
 * Takes the game's analytics, crash and settings calls in one object, which hands itself out for
 * each of those roles. Events pass LogEvent into a bounded list and a JSON file, while faults and
 * log messages go through Log to a text file. Both are off until the game enables them. Write
 * queues the lines for a worker, and the first dependency check places the object that waits for
 * that queue at the end.
 */
using System.Text.Json;
using Engine;
using Halvik;

namespace Game.Services;

/// <summary>
/// Plays Firebase: writes down what the game reports, in memory and as lines of JSON, but only while it may. "check" succeeds,
/// or fails with the name of a <see cref="FirebaseDependencyStatus"/>; "cancel" throws.
/// </summary>
public sealed class FirebaseProject : StandIn, IFirebase, IFirebaseAnalytics, IFirebaseCrashlytics, IFirebaseRemoteConfig
{
    private const int Remembered = 1000;
    private const long LongestFile = 2_000_000;
    private const string EventFile = "events.jsonl", CrashFile = "crashes.txt";

    private readonly Lock gate = new();
    private readonly List<ReportedEvent> events = [];
    private readonly Dictionary<string, string> userProperties = [];
    /// <summary>
    /// Tail of the queue: each new line continues from it, so lines are appended one at a time and
    /// in order.
    /// </summary>
    private Task writing = Task.CompletedTask;
    private bool collectsCrashes, isAwaited;

    public FirebaseProject() : base("firebase") => (Check, Fetch) = (Operation("check"), Operation("fetch"));

    public event Action<ReportedEvent>? HasReceived;
    public event Action<string?>? OnConfigUpdateListener;

    public ServiceControl Check { get; }
    public ServiceControl Fetch { get; }

    /// <summary>The player allows it to count events.</summary>
    public bool Collects { get; private set; }

    public string UserId { get; private set; } = "";
    public IReadOnlyDictionary<string, string> UserProperties => userProperties;

    /// <summary>The newest last.</summary>
    public IReadOnlyList<ReportedEvent> Events => events;

    public bool LastFetchSucceeded { get; private set; }

    public IFirebaseAnalytics DefaultApp => this;
    public IFirebaseCrashlytics Crashlytics => this;
    public IFirebaseRemoteConfig RemoteConfig => this;

    public Task<FirebaseDependencyStatus> CheckAndFixDependenciesAsync()
    {
        // Only the first call places the waiting object. Its lambda reads the writing field when
        // the object is destroyed, not now, so it waits for the line queued last by then.
        if (!isAwaited)
            Host.Scenes.Persistent.Place(new SceneObject("Reports on their way") { new LastLines { write = () => writing.Wait() } });
        isAwaited = true;
        var answer = new TaskCompletionSource<FirebaseDependencyStatus>(TaskCreationOptions.RunContinuationsAsynchronously);
        Check.Ask("dependencies", by =>
        {
            // Cancel faults the task with the detail as its message. Otherwise a failure's detail
            // is parsed as a status name, in its exact case, and anything that does not parse
            // becomes UnavailableOther.
            if (by.Outcome == Outcome.Cancel)
                answer.SetException(new InvalidOperationException(by.Detail));
            else if (by.Succeeds)
                answer.SetResult(FirebaseDependencyStatus.Available);
            else
                answer.SetResult(Enum.TryParse<FirebaseDependencyStatus>(by.Detail, out var status) ? status : FirebaseDependencyStatus.UnavailableOther);
        });
        return answer.Task;
    }

    // ---- Events ----

    public void SetAnalyticsCollectionEnabled(bool enabled) => Collects = enabled;
    public void SetUserId(string id) => UserId = id;
    public void SetUserProperty(string name, string value) => userProperties[name] = value;

    public void LogEvent(string name, IReadOnlyList<FirebaseParameter> parameters)
    {
        // Checked before Collects, so a missing name throws even while collection is off.
        if (name.Length == 0 || parameters.Any(parameter => parameter.Name.Length == 0))
            throw new ArgumentException($"The event '{name}' has a name that is missing.");
        if (!Collects)
            return;
        var received = new ReportedEvent(Host.Clock.Wall, name, parameters);
        // At 1000 events the oldest 500 go and the new one makes 501, so the list is not shifted
        // for every event after that.
        if (events.Count == Remembered)
            events.RemoveRange(0, Remembered / 2);
        events.Add(received);
        Write(EventFile, received.ToJson());
        // Raised last, so a handler already finds the event in Events.
        HasReceived?.Invoke(received);
    }

    // ---- Crash reports ----

    public bool IsCrashlyticsCollectionEnabled
    {
        get => collectsCrashes;
        set
        {
            // Setting true twice would otherwise subscribe Collect twice and write each fault
            // twice, and a single false would remove only one of the two.
            if (value == collectsCrashes)
                return;
            collectsCrashes = value;
            if (value)
                Host.Faults.HasReported += Collect;
            else
                Host.Faults.HasReported -= Collect;
        }
    }

    public void Log(string message)
    {
        if (collectsCrashes)
            Write(CrashFile, $"{Host.Clock.Wall:u} {message}");
    }

    private void Collect(Fault fault) => Log(fault.ToString());

    // ---- Settings ----

    /// <summary>Somebody has changed the settings while games are running.</summary>
    public void Push(string? error = null) => Fetch.Later(0, () => OnConfigUpdateListener?.Invoke(error));

    public Task FetchAsync(TimeSpan cacheExpiration)
    {
        var answer = new TaskCompletionSource();
        Fetch.Ask("settings", by =>
        {
            // The task completes normally even when the fetch failed, so callers have to look at
            // this flag; it is set first so that they find the new value.
            LastFetchSucceeded = by.Succeeds;
            answer.SetResult();
        });
        return answer.Task;
    }

    public Task ActivateAsync() => Task.CompletedTask;

    /// <summary>Line after line on a worker, so that no frame waits for the disk.</summary>
    private void Write(string file, string line)
    {
        // Without a data folder events live only in memory, and crash messages are dropped.
        if (Host.DataFolder.Length == 0)
            return;
        // Resolved now rather than on the worker, so a queued line keeps the folder that was
        // current when it was reported.
        var path = Outside.PathOf(file);
        // Faults come from any thread.
        lock (gate)
            writing = writing.ContinueWith(_ => Append(path, line), TaskScheduler.Default);
    }

    private static void Append(string path, string line)
    {
        try
        {
            // AppendAllText creates a missing file but not a missing folder.
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            // The size is checked before appending, so a file can pass the limit by its last line.
            // The next line then moves it to ".old", replacing the previous one, which leaves at
            // most two of them.
            if (new FileInfo(path) is { Exists: true, Length: > LongestFile })
                File.Move(path, path + ".old", overwrite: true);
            File.AppendAllText(path, line + "\n");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // A warning and not a fault, since a reported fault would come back through Collect
            // and queue another write. The line that failed is not tried again.
            Host.Log.Warning($"A report was not written to {path}: {exception.Message}");
            PutAside(path);
        }
    }

    /// <summary>The next line begins a new file.</summary>
    private static void PutAside(string path)
    {
        try
        {
            // Path.Exists and Directory.Move both take files as well as folders, so a folder lying
            // in the file's place is moved, too. If ".damaged" already exists, the move throws and
            // everything stays where it is.
            if (Path.Exists(path))
                Directory.Move(path, path + ".damaged");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // Whatever lies there stays, and reports are only kept in memory.
        }
    }
}

/// <summary>An event as it reached the other side.</summary>
public sealed record ReportedEvent(DateTime Time, string Name, IReadOnlyList<FirebaseParameter> Parameters)
{
    /// <summary>
    /// The serializer does not indent by default and escapes line breaks inside texts, so an event
    /// fills exactly one line of the file.
    /// </summary>
    public string ToJson() => JsonSerializer.Serialize(new { time = Time, name = Name, parameters = Parameters.Select(one => new { name = one.Name, value = one.Value }) });

    public override string ToString() => $"{Name} {string.Join(", ", Parameters.Select(one => $"{one.Name}: {one.Value}"))}";
}
