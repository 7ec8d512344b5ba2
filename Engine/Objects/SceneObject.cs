using System.Collections;

namespace Engine;

/// <summary>
/// An object of a scene: a name, a place, components and children. A tree made with <c>new</c> is dormant;
/// it comes alive when it is placed in a scene or added to a living object.
/// </summary>
public class SceneObject : EngineObject, IEnumerable
{
    // Shared by all who have no children; never written to.
    private static readonly List<SceneObject> noChildren = [];

    internal List<SceneObject> ChildList = noChildren;
    internal readonly List<Component> ComponentList = [];
    private bool active;
    private bool isEnding;            // being destroyed: nothing brings it back

    public SceneObject(string name = "", At? at = null, bool active = true) : this(name, new Transform(), active)
    {
        if (at is { } place)
            Transform.Place(place);
    }

    /// <summary>For kinds of objects with a transform of their own.</summary>
    protected SceneObject(string name, Transform transform, bool active)
    {
        Name = name;
        this.active = active;
        Transform = transform;
        transform.Owner = this;
        ComponentList.Add(transform);
    }

    public string Name { get; set; }
    public string Tag { get; set; } = "";
    public int Layer { get; set; }
    public Transform Transform { get; }
    public SceneObject? Parent { get; private set; }

    /// <summary>The scene it lives in; null while dormant.</summary>
    public Scene? Scene { get; private set; }

    public bool ActiveInHierarchy { get; private set; }

    /// <summary>How often it was switched off, by itself or with its parents. Who holds on to an object sees by it that it was gone.</summary>
    internal int TimesSwitchedOff { get; private set; }

    public IReadOnlyList<SceneObject> Children => ChildList;
    public IReadOnlyList<Component> Components => ComponentList;

    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";

    public bool Active
    {
        get => active;
        set
        {
            if (active == value || isEnding)
                return;
            active = value;
            RenewActivity();
        }
    }

    /// <summary>The place among its siblings, which is the drawing order in the interface.</summary>
    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Siblings is not { } siblings)
                return;
            var place = Math.Clamp(value, 0, siblings.Count - 1);
            if (siblings[place] == this)
                return;
            siblings.Remove(this);
            siblings.Insert(place, this);
            Host.Ui.OrderHasChanged(this);
        }
    }

    private List<SceneObject>? Siblings => Parent?.ChildList ?? Scene?.RootList;

    private List<SceneObject> OwnChildList => ReferenceEquals(ChildList, noChildren) ? ChildList = [] : ChildList;

    // ---- Building ----

    public void Add(Component part)
    {
        ArgumentNullException.ThrowIfNull(part);
        if (part.Owner is not null)
            throw new InvalidOperationException($"{part.GetType().Name} already belongs to '{part.Owner.Path}'. A part has one object.");
        if (part is Transform)
            throw new InvalidOperationException($"'{Path}' already has a transform.");
        part.Owner = this;
        ComponentList.Add(part);
        if (!ActiveInHierarchy)
            return;
        part.Create();
        part.WakeUp();
    }

    /// <summary>Adds a fresh component and returns it.</summary>
    public T Add<T>() where T : Component, new()
    {
        var part = new T();
        Add(part);
        return part;
    }

    public void Add(SceneObject child)
    {
        ArgumentNullException.ThrowIfNull(child);
        if (child.Parent is not null || child.Scene is not null)
            throw new InvalidOperationException($"'{child.Path}' already stands in a tree. Use MoveTo to move it.");
        if (Destroyed)
            throw new InvalidOperationException($"'{Path}' was destroyed, so '{child.Name}' cannot be added to it.");
        Attach(child, this, Scene);
    }

    public void Add(IEnumerable<SceneObject> children)
    {
        foreach (var child in children)
            Add(child);
    }

    // ---- Searching: depth first, itself included, in authored order ----

    /// <summary>The first part of that kind on this object; an interface will do as well.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var part in ComponentList)
        {
            if (part is T found)
                return found;
        }
        return null;
    }

    public void GetAll<T>(List<T> found) where T : class
    {
        foreach (var part in ComponentList)
        {
            if (part is T match)
                found.Add(match);
        }
    }

    /// <summary>The first part of that kind here or on any descendant.</summary>
    public T? GetBelow<T>(bool inactive = false) where T : class
    {
        if (!inactive && !active)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in ChildList)
        {
            if (child.GetBelow<T>(inactive) is { } found)
                return found;
        }
        return null;
    }

    public List<T> GetAllBelow<T>(bool inactive = false) where T : class
    {
        var found = new List<T>();
        GetAllBelow(found, inactive);
        return found;
    }

    public void GetAllBelow<T>(List<T> found, bool inactive = false) where T : class
    {
        if (!inactive && !active)
            return;
        GetAll(found);
        foreach (var child in ChildList)
            child.GetAllBelow(found, inactive);
    }

    /// <summary>The part of that kind here or on the nearest ancestor.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var at = this; at is not null; at = at.Parent)
        {
            if (at.Get<T>() is { } found)
                return found;
        }
        return null;
    }

    /// <summary>A child by name, or a descendant by a path of names: "Built/Queue".</summary>
    public SceneObject? ChildNamed(string path)
    {
        var at = this;
        foreach (var part in path.Split('/'))
        {
            at = at.ChildList.Find(child => child.Name == part);
            if (at is null)
                return null;
        }
        return at;
    }

    /// <summary>The first descendant of that name, itself included.</summary>
    public SceneObject? FindNamed(string name)
    {
        if (Name == name)
            return this;
        foreach (var child in ChildList)
        {
            if (child.FindNamed(name) is { } found)
                return found;
        }
        return null;
    }

    public bool IsBelow(SceneObject other)
    {
        for (var at = this; at is not null; at = at.Parent)
        {
            if (ReferenceEquals(at, other))
                return true;
        }
        return false;
    }

    /// <summary>Calls a method by name on all parts that have it; who has none swallows it.</summary>
    public void Send(string method, object? value = null)
    {
        foreach (var part in ComponentList.ToArray())
            Messages.Send(part, method, value);
    }

    // ---- Moving, copying, destroying ----

    /// <summary>Moves below another object, or to the root of its scene. The place in the world is kept, or the local one.</summary>
    public void MoveTo(SceneObject? parent, bool keepWorld = true)
    {
        parent = parent.Live;
        if (ReferenceEquals(parent, Parent) || isEnding)
            return;
        if (parent is not null && parent.IsBelow(this))
            throw new InvalidOperationException($"'{Path}' cannot move below itself, to '{parent.Path}'.");
        Move(parent, parent is null ? Scene : parent.Scene, keepWorld);
    }

    /// <summary>Moves to the root of another scene.</summary>
    public void MoveToScene(Scene scene, bool keepWorld = true)
    {
        if (isEnding || Parent is null && ReferenceEquals(scene, Scene))
            return;
        if (!scene.IsLoaded)
            throw new InvalidOperationException($"Scene '{scene.Name}' is not loaded any more, so '{Path}' cannot move there.");
        Move(null, scene, keepWorld);
    }

    /// <summary>
    /// A copy of this object with all below it, under a parent with its local placement kept, or at the root of the active scene.
    /// References inside the tree lead to the copies, references outside are kept.
    /// </summary>
    public SceneObject Copy(SceneObject? parent = null)
    {
        var twin = CopyDormant();
        if (parent == null)
            Host.Scenes.Active.Place(twin);
        else
            parent.Add(twin);
        return twin;
    }

    /// <summary>A copy at a place and turn in the world.</summary>
    public SceneObject Copy(At at, SceneObject? parent = null)
    {
        var twin = CopyDormant();
        twin.Transform.Place(at with { Scale = Transform.LocalScale });
        if (parent == null)
        {
            Host.Scenes.Active.Place(twin);
        }
        else
        {
            twin.Transform.Position = parent.Transform.ToLocal(at.Position);
            twin.Transform.Rotation = System.Numerics.Quaternion.Inverse(parent.Transform.Rotation) * at.Rotation;
            parent.Add(twin);
        }
        return twin;
    }

    /// <summary>A copy that is placed nowhere yet.</summary>
    public SceneObject CopyDormant()
    {
        if (Destroyed)
            throw new InvalidOperationException($"'{Name}' was destroyed and cannot be copied.");
        return new Copies().Tree(this);
    }

    /// <summary>An empty object of the same kind, for copying. Kinds with a transform of their own override it.</summary>
    protected internal virtual SceneObject MakeTwin() => new(Name, active: active);

    /// <summary>Destroys at the end of the frame; until then it is present and keeps its place.</summary>
    public void Destroy()
    {
        if (!Destroyed)
            Host.Destruction.Later(this);
    }

    public void DestroyNow()
    {
        if (isEnding)
            return;
        active = false;
        isEnding = true;
        RenewActivity();
        EndLife();
        Detach();
    }

    IEnumerator IEnumerable.GetEnumerator() => ChildList.GetEnumerator();

    public override string ToString() => $"{GetType().Name} '{Name}'";

    // ---- Within the engine ----

    internal void Remove(Component part) => ComponentList.Remove(part);

    internal void PlaceIn(Scene scene)
    {
        if (Parent is not null || Scene is not null)
            throw new InvalidOperationException($"'{Path}' already stands in a tree.");
        Attach(this, null, scene);
    }

    private static void Attach(SceneObject child, SceneObject? parent, Scene? scene)
    {
        child.Parent = parent;
        child.Transform.Above = parent?.Transform;
        (parent?.OwnChildList ?? scene!.RootList).Add(child);
        child.Transform.MarkMoved();
        child.Transform.ParentWasSet();
        if (scene is null)
            return;
        child.EnterScene(scene);
        child.RenewActivity();
        Host.Ui.TreeHasChanged(child);
    }

    private void Move(SceneObject? parent, Scene? scene, bool keepWorld)
    {
        var position = Transform.Position;
        var rotation = Transform.Rotation;
        var scale = Transform.Scale;
        Siblings?.Remove(this);
        Host.Ui.TreeHasChanged(this);
        Parent = parent;
        Transform.Above = parent?.Transform;
        Transform.MarkMoved();
        Transform.ParentWasSet();
        if (keepWorld)
        {
            Transform.Position = position;
            Transform.Rotation = rotation;
            var above = parent?.Transform.Scale ?? System.Numerics.Vector3.One;
            Transform.LocalScale = new(Share(scale.X, above.X), Share(scale.Y, above.Y), Share(scale.Z, above.Z));
        }
        if (!ReferenceEquals(scene, Scene) && scene is not null)
            EnterScene(scene);
        (Parent?.OwnChildList ?? Scene?.RootList)?.Add(this);
        RenewActivity();
        CallBelow(Hook.Parent);
        Host.Ui.TreeHasChanged(this);

        static float Share(float whole, float part) => part == 0 ? whole : whole / part;
    }

    private void EnterScene(Scene scene)
    {
        Scene = scene;
        foreach (var child in ChildList)
            child.EnterScene(scene);
    }

    private void Detach()
    {
        Siblings?.Remove(this);
        Host.Ui.TreeHasChanged(this);
    }

    private void EndLife()
    {
        isEnding = true;
        // By index: last hooks may still add, move or destroy others.
        for (var i = 0; i < ComponentList.Count;)
        {
            var part = ComponentList[i];
            part.EndLife();
            if (i < ComponentList.Count && ReferenceEquals(ComponentList[i], part))
                i++;
        }
        for (var i = 0; i < ChildList.Count;)
        {
            var child = ChildList[i];
            if (!child.isEnding)
                child.EndLife();
            if (i < ChildList.Count && ReferenceEquals(ChildList[i], child))
                i++;
        }
        Destroyed = true;
    }

    /// <summary>Calls a hook on the parts of this object only.</summary>
    internal void CallHere(Hook hook)
    {
        // By index, since a hook may add parts or remove itself.
        for (var i = 0; i < ComponentList.Count; i++)
        {
            if (ComponentList[i] is { Created: true, Destroyed: false } part)
                part.Call(hook);
        }
    }

    internal void CallBelow(Hook hook, bool value = false)
    {
        foreach (var part in ComponentList.ToArray())
        {
            if (part.Created && !part.Destroyed)
                part.Call(hook, value);
        }
        foreach (var child in ChildList.ToArray())
            child.CallBelow(hook, value);
    }

    /// <summary>After a change of its own or its parent's activity: all creation hooks below, then all enable hooks; or all disable hooks.</summary>
    private void RenewActivity()
    {
        var alive = Scene is not null && active && (Parent is null || Parent.ActiveInHierarchy);
        if (alive == ActiveInHierarchy)
            return;
        var parts = Activity.Borrow();
        SetActivity(alive, parts);
        if (alive)
        {
            for (var i = 0; i < parts.Count; i++)
            {
                if (parts[i].Owner!.ActiveInHierarchy)
                    parts[i].Create();
            }
            for (var i = 0; i < parts.Count; i++)
                parts[i].WakeUp();
        }
        else
        {
            for (var i = 0; i < parts.Count; i++)
            {
                // A hook may have switched the object on again.
                if (parts[i].Owner!.ActiveInHierarchy)
                    continue;
                parts[i].Sleep();
                parts[i].StopRoutines();
            }
        }
        Activity.Return(parts);
        Host.Ui.ActivityHasChanged(this);
    }

    private void SetActivity(bool alive, List<Component> parts)
    {
        ActiveInHierarchy = alive;
        if (!alive)
            TimesSwitchedOff++;
        parts.AddRange(ComponentList);
        foreach (var child in ChildList)
        {
            if (child.active && child.ActiveInHierarchy != alive)
                child.SetActivity(alive, parts);
        }
    }

    /// <summary>Reused lists, one for each nested change.</summary>
    private static class Activity
    {
        private static readonly Stack<List<Component>> free = new();

        public static List<Component> Borrow() => free.TryPop(out var list) ? list : [];

        public static void Return(List<Component> list)
        {
            list.Clear();
            free.Push(list);
        }
    }
}
