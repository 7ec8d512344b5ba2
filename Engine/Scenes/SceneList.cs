namespace Engine;

/// <summary>All scenes that can be loaded, by name, and those that are.</summary>
public sealed class SceneList
{
    private readonly Dictionary<string, SceneEntry> known = new(StringComparer.Ordinal);
    private readonly Dictionary<string, Task<List<SceneObject>>> prepared = new(StringComparer.Ordinal);
    private readonly List<Scene> loaded = [];
    private readonly List<SceneRequest> requests = [], due = [];
    private Scene? active;

    public event Action<Scene>? SceneHasLoaded;
    public event Action<Scene>? SceneHasUnloaded;
    public event Action<Scene>? ActiveHasChanged;

    /// <summary>Outlives all other scenes and is not listed among them.</summary>
    public Scene Persistent { get; } = new("Persistent");

    /// <summary>In the order of loading.</summary>
    public IReadOnlyList<Scene> Loaded => loaded;

    public IReadOnlyCollection<SceneEntry> Known => known.Values;

    /// <summary>New objects go here unless told otherwise.</summary>
    public Scene Active
    {
        get
        {
            // While the active one is being unloaded, newcomers go to the next.
            if (active is { IsLoaded: false } && loaded.Count > 0)
                return loaded[0];
            return active ??= loaded.Count > 0 ? loaded[0] : Create("Scene");
        }
        set
        {
            if (!value.IsLoaded)
                throw new InvalidOperationException($"Scene '{value.Name}' is not loaded, so it cannot become the active one.");
            if (ReferenceEquals(active, value))
                return;
            active = value;
            Host.Faults.Tell(ActiveHasChanged, value, value.ToString(), nameof(ActiveHasChanged));
        }
    }

    /// <summary>A scene is a function that builds its root objects anew at each load.</summary>
    public void Register(string name, string description, Func<IEnumerable<SceneObject>> build, SceneData data = default) =>
        known.Add(name, new SceneEntry(name, description, build, data));

    public void Register(string name, string description, Func<SceneObject> build, SceneData data = default) =>
        known.Add(name, new SceneEntry(name, description, () => [build()], data));

    public bool Has(string name) => known.ContainsKey(name);

    /// <summary>
    /// Begins to build a scene on another thread, for its next <see cref="Load"/>. Frames go on, and <see cref="LoadAsync"/>
    /// waits for it without holding them up. What the function reads of the running game must stay as it is meanwhile.
    /// </summary>
    /// <param name="after">What comes first, so that a scene that is needed later doesn't slow it down.</param>
    public Task Prepare(string name, Task? after = null)
    {
        if (!known.TryGetValue(name, out var entry))
            return Task.CompletedTask;
        return prepared[name] = (after ?? Task.CompletedTask).ContinueWith(_ => entry.Build().ToList(), TaskScheduler.Default);
    }

    /// <summary>Loads a scene beside the others, at once. An unknown name or a failing function throws, and nothing stays behind.</summary>
    public Scene Load(string name)
    {
        if (!known.TryGetValue(name, out var entry))
            throw new ArgumentException($"There is no scene '{name}'. Register it, or load one of: {string.Join(", ", known.Keys.Order())}.");
        List<SceneObject> roots;
        try
        {
            roots = prepared.Remove(name, out var early) ? early.GetAwaiter().GetResult() : [.. entry.Build()];
        }
        catch (Exception exception)
        {
            throw new InvalidOperationException($"Scene '{name}' could not be built: {exception.Message}", exception);
        }
        var scene = Create(name);
        // All creation hooks run before any start hook: those wait for the next start pass.
        try
        {
            foreach (var root in roots)
                scene.Place(root);
        }
        catch
        {
            Unload(scene);
            throw;
        }
        Host.Faults.Tell(SceneHasLoaded, scene, scene.ToString(), nameof(SceneHasLoaded));
        return scene;
    }

    /// <summary>Loads on a later frame, right before the routines go on: who waits for it acts before the scene's start hooks.</summary>
    public SceneRequest LoadAsync(string name)
    {
        var request = new SceneRequest(name, null);
        requests.Add(request);
        return request;
    }

    public Scene Create(string name)
    {
        var scene = new Scene(name);
        loaded.Add(scene);
        return scene;
    }

    /// <summary>Destroys all that lives in the scene, at once.</summary>
    public void Unload(Scene scene)
    {
        if (!scene.IsLoaded || ReferenceEquals(scene, Persistent))
            return;
        scene.IsLoaded = false;
        loaded.Remove(scene);
        scene.Empty();
        Host.Drawing.Pieces.GiveBack();
        if (ReferenceEquals(active, scene))
        {
            active = null;
            if (loaded.Count > 0)
                Active = loaded[0];
        }
        Host.Faults.Tell(SceneHasUnloaded, scene, scene.ToString(), nameof(SceneHasUnloaded));
    }

    public SceneRequest UnloadAsync(Scene scene)
    {
        var request = new SceneRequest(scene.Name, scene);
        requests.Add(request);
        return request;
    }

    // ---- Searching in all loaded scenes, the persistent one last ----

    public T? Find<T>(bool inactive = false) where T : class
    {
        foreach (var scene in loaded)
        {
            if (scene.Find<T>(inactive) is { } found)
                return found;
        }
        return Persistent.Find<T>(inactive);
    }

    public List<T> FindAll<T>(bool inactive = false) where T : class
    {
        var found = new List<T>();
        foreach (var scene in loaded)
        {
            foreach (var root in scene.RootList)
                root.GetAllBelow(found, inactive);
        }
        foreach (var root in Persistent.RootList)
            root.GetAllBelow(found, inactive);
        return found;
    }

    public SceneObject? FindNamed(string name) => FindObject(thing => thing.Name == name);

    public SceneObject? FindTagged(string tag) => FindObject(thing => thing.Tag == tag);

    /// <summary>Calls a method by name on an object found by name. A missing object or method swallows it.</summary>
    public void Send(string objectName, string method, string? text = null) => FindNamed(objectName)?.Send(method, text);

    private SceneObject? FindObject(Predicate<SceneObject> fits)
    {
        foreach (var scene in loaded)
        {
            if (Below(scene.RootList) is { } found)
                return found;
        }
        return Below(Persistent.RootList);

        SceneObject? Below(List<SceneObject> objects)
        {
            foreach (var thing in objects)
            {
                if (!thing.ActiveInHierarchy)
                    continue;
                if (fits(thing))
                    return thing;
                if (Below(thing.ChildList) is { } found)
                    return found;
            }
            return null;
        }
    }

    // ---- Driven by the frame ----

    internal void ServeRequests()
    {
        if (requests.Count == 0)
            return;
        due.AddRange(requests);
        requests.Clear();
        foreach (var request in due)
        {
            if (request.Loads && prepared.TryGetValue(request.Name, out var early) && !early.IsCompleted)
                requests.Add(request);
            else
                request.Serve(this);
        }
        due.Clear();
    }

    internal void UnloadAll()
    {
        foreach (var scene in loaded.ToArray())
        {
            scene.Empty();
            scene.IsLoaded = false;
        }
        loaded.Clear();
        Persistent.Empty();
    }
}

/// <summary>
/// Whose saves a scene plays with when it is opened by name: fresh ones that are thrown away, which is the default,
/// the player's, or a folder of its own that is kept below the player's.
/// </summary>
public readonly record struct SceneData(string? Folder)
{
    public static readonly SceneData Fresh = default, OfPlayer = new("");

    public static SceneData In(string folder) => new(folder);
}

public sealed record SceneEntry(string Name, string Description, Func<IEnumerable<SceneObject>> Build, SceneData Data = default)
{
    /// <summary>A scene without a description is a part of others and shows little by itself.</summary>
    public bool StandsAlone => Description.Length > 0;
}

/// <summary>A scene being loaded or unloaded. Routines can wait for it.</summary>
public sealed class SceneRequest : IWait
{
    private readonly Scene? unload;

    internal SceneRequest(string name, Scene? unload)
    {
        Name = name;
        this.unload = unload;
    }

    public string Name { get; }
    internal bool Loads => unload is null;
    public bool IsDone { get; private set; }
    public Scene? Scene { get; private set; }
    public Exception? Failure { get; private set; }

    /// <summary>Raised when done, before routines go on.</summary>
    public event Action<SceneRequest>? HasEnded;

    bool IWait.IsOver => IsDone;

    internal void Serve(SceneList scenes)
    {
        try
        {
            if (unload is null)
                Scene = scenes.Load(Name);
            else
                scenes.Unload(unload);
        }
        catch (Exception exception)
        {
            Failure = exception;
            Host.Log.Error(exception.Message);
        }
        IsDone = true;
        Host.Faults.Tell(HasEnded, this, $"Scene '{Name}'", nameof(HasEnded));
    }
}
