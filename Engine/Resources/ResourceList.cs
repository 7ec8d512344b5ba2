namespace Engine;

/// <summary>
/// Template objects, data assets and other content by path, without extension and without regard to letter case.
/// A resource is built on first request; the same instance is given out until it is unloaded.
/// </summary>
public sealed class ResourceList
{
    private readonly Dictionary<string, Entry> entries = new(StringComparer.OrdinalIgnoreCase);
    private readonly List<ResourceRequest> requests = [], due = [];
    private readonly HashSet<string> missed = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Registers a function that builds the resource: a dormant template object, a data asset, a clip, a picture …</summary>
    public void Register<T>(string path, Func<T> build) where T : class =>
        entries.Add(Clean(path), new Entry(Clean(path), typeof(T), _ => build()));

    /// <summary>
    /// For resources that come from files. Reading touches nothing of the running game, so an asynchronous load leaves it
    /// to a worker and the frames go on; building happens on the main thread.
    /// </summary>
    public void Register<TRead, T>(string path, Func<TRead> read, Func<TRead, T> build) where TRead : class where T : class =>
        entries.Add(Clean(path), new Entry(Clean(path), typeof(T), content => build((TRead)content!), read));

    public bool Has(string path) => entries.ContainsKey(Clean(path));

    /// <summary>
    /// The resource at that path, or null. Asked for a component type, a template object answers with the component on its root.
    /// </summary>
    public T? Get<T>(string path) where T : class
    {
        if (entries.TryGetValue(Clean(path), out var entry))
            return entry.Give<T>();
        // Every sound file is a resource by its name.
        if (typeof(T).IsAssignableFrom(typeof(SoundClip)) && Host.Audio.Has(path))
            return (T?)(object?)Host.Audio.Clip(path);
        if (Host.Development && missed.Add(path))
            Host.Log.Warning($"There is no resource '{path}'.");
        return null;
    }

    /// <summary>All resources of that kind below a folder, in the order they were registered. "" means everywhere.</summary>
    public List<T> GetAll<T>(string folder) where T : class
    {
        var start = Clean(folder);
        if (start.Length > 0)
            start += "/";
        var found = new List<T>();
        foreach (var entry in entries.Values)
        {
            if (entry.Path.StartsWith(start, StringComparison.OrdinalIgnoreCase) && entry.MayGive<T>() && entry.Give<T>() is { } resource)
                found.Add(resource);
        }
        return found;
    }

    /// <summary>Ends on a later frame.</summary>
    public ResourceRequest<T> GetAsync<T>(string path) where T : class
    {
        var request = new ResourceRequest<T>(path);
        requests.Add(request);
        return request;
    }

    /// <summary>The path of a template object or asset, which stays the same from start to start.</summary>
    public string? KeyOf(object resource)
    {
        foreach (var entry in entries.Values)
        {
            if (ReferenceEquals(entry.Instance, resource) || resource is Component part && ReferenceEquals(entry.Instance, part.Owner))
                return entry.Path.ToLowerInvariant();
        }
        return null;
    }

    /// <summary>Drops the instance; the next request builds a fresh one. Data assets hear their disable hook.</summary>
    public void Unload(object resource)
    {
        foreach (var entry in entries.Values)
        {
            if (ReferenceEquals(entry.Instance, resource))
                entry.Drop();
        }
    }

    public void Unload(string path)
    {
        if (entries.TryGetValue(Clean(path), out var entry))
            entry.Drop();
    }

    /// <summary>Lets go of what nobody holds any more; what is still held stays the same instance.</summary>
    public void UnloadUnused()
    {
        foreach (var entry in entries.Values)
            entry.Loosen();
    }

    internal void ServeRequests()
    {
        if (requests.Count == 0)
            return;
        due.AddRange(requests);
        requests.Clear();
        foreach (var request in due)
        {
            if (!request.IsCancelled && entries.TryGetValue(Clean(request.Path), out var entry) && !entry.HasBeenRead())
                requests.Add(request);
            else
                request.Serve(this);
        }
        due.Clear();
    }

    internal void End()
    {
        foreach (var entry in entries.Values)
            entry.Drop();
    }

    private static string Clean(string path) => path.Replace('\\', '/').Trim('/');

    private sealed class Entry(string path, Type type, Func<object?, object> build, Func<object>? read = null)
    {
        // A scene that is being prepared asks for resources from another thread.
        private readonly Lock gate = new();
        private Task<object>? reading;
        private object? instance;
        private WeakReference? loose;

        public string Path => path;
        public object? Instance => instance ?? loose?.Target;

        public bool MayGive<T>() => typeof(T).IsAssignableFrom(type) || type.IsAssignableFrom(typeof(T))
            || type == typeof(SceneObject) || type.IsSubclassOf(typeof(SceneObject));

        public T? Give<T>() where T : class
        {
            lock (gate)
                return GiveAlone<T>();
        }

        private T? GiveAlone<T>() where T : class
        {
            instance ??= loose?.Target;
            if (instance is EngineObject { Destroyed: true })
                instance = null;
            if (instance is null)
            {
                instance = build(Read());
                (instance as DataAsset)?.Begin();
            }
            if (instance is T resource)
                return resource;
            return (instance as SceneObject)?.Get<T>();
        }

        /// <summary>Starts reading on a worker and tells whether it is over.</summary>
        public bool HasBeenRead()
        {
            if (read is null || Instance is not (null or EngineObject { Destroyed: true }))
                return true;
            reading ??= Task.Run(read);
            return reading.IsCompleted;
        }

        private object? Read()
        {
            // Forgotten whatever comes of it, so that the next request tries a mended file.
            var begun = reading;
            reading = null;
            return begun is null ? read?.Invoke() : begun.GetAwaiter().GetResult();
        }

        public void Drop()
        {
            using var alone = gate.EnterScope();
            (Instance as DataAsset)?.End();
            instance = null;
            loose = null;
        }

        public void Loosen()
        {
            using var alone = gate.EnterScope();
            // Assets take part in updates and the like, so they leave only when told to.
            if (instance is null or DataAsset)
                return;
            loose = new WeakReference(instance);
            instance = null;
        }
    }
}

public abstract class ResourceRequest : IWait
{
    private protected ResourceRequest(string path) => Path = path;

    public string Path { get; }
    public bool IsDone { get; private protected set; }
    public bool IsCancelled { get; private set; }
    public Exception? Failure { get; private protected set; }

    bool IWait.IsOver => IsDone;

    /// <summary>Says whether there was anything left to cancel.</summary>
    public bool Cancel()
    {
        if (IsDone || IsCancelled)
            return false;
        IsCancelled = true;
        IsDone = true;
        return true;
    }

    internal abstract void Serve(ResourceList resources);
}

public sealed class ResourceRequest<T> : ResourceRequest where T : class
{
    internal ResourceRequest(string path) : base(path)
    {
    }

    public T? Result { get; private set; }

    public event Action<ResourceRequest<T>>? HasEnded;

    internal override void Serve(ResourceList resources)
    {
        if (IsCancelled)
            return;
        try
        {
            Result = resources.Get<T>(Path);
        }
        catch (Exception exception)
        {
            Failure = exception;
            Host.Log.Error($"The resource '{Path}' could not be made: {exception.Message}");
        }
        IsDone = true;
        Host.Faults.Tell(HasEnded, this, $"Resource '{Path}'", nameof(HasEnded));
    }
}
