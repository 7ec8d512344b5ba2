namespace Engine;

/// <summary>One loaded scene. Two scenes of one name may be loaded at once; each is its own instance.</summary>
public sealed class Scene
{
    internal readonly List<SceneObject> RootList = [];

    internal Scene(string name) => Name = name;

    public string Name { get; }
    public bool IsLoaded { get; internal set; } = true;

    /// <summary>The root objects in authored order.</summary>
    public IReadOnlyList<SceneObject> Roots => RootList;

    /// <summary>Brings a dormant tree alive here.</summary>
    public SceneObject Place(SceneObject tree)
    {
        if (!IsLoaded)
            throw new InvalidOperationException($"Scene '{Name}' is not loaded any more, so '{tree.Name}' cannot be placed in it.");
        if (Host.Development)
            TreeCheck.Run(tree);
        tree.PlaceIn(this);
        return tree;
    }

    /// <summary>The first part of that kind on a root object; children are not searched.</summary>
    public T? FindOnRoots<T>() where T : class
    {
        foreach (var root in RootList)
        {
            if (root.Get<T>() is { } found)
                return found;
        }
        return null;
    }

    /// <summary>The first part of that kind anywhere in the scene.</summary>
    public T? Find<T>(bool inactive = false) where T : class
    {
        foreach (var root in RootList)
        {
            if (root.GetBelow<T>(inactive) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>Destroys all that lives here, also what last hooks still bring.</summary>
    internal void Empty()
    {
        for (var i = 0; i < RootList.Count;)
        {
            var root = RootList[i];
            root.DestroyNow();
            // One whose own hook led here leaves by itself.
            if (i < RootList.Count && ReferenceEquals(RootList[i], root))
                i++;
        }
    }

    public override string ToString() => $"Scene '{Name}'";
}
