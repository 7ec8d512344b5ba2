/*
 * Keeps one shelf per template, a queue of instances waiting for reuse. GetObject takes one from
 * the shelf or copies the template, then activates it and calls Reuse. Recycle finds the shelf
 * again through the PrefabKey that was stamped on the instance when it was made, calls the
 * instance's own Recycle and queues it. The shelves belong to the host, and their objects hang
 * below one root in the persistent scene.
 */
using System.Numerics;
using Engine;

namespace Template;

/// <summary>Hands out copies of template objects, and takes them back for the next who asks. What waits survives changes of scene.</summary>
public static class Pool
{
    private static Shelves Own => Host.Own<Shelves>();

    public static T GetObject<T>(SceneObject template, Transform? parent) where T : class, IPooledObject =>
        GetObject<T>(template, parent, Vector3.Zero, Quaternion.Identity);

    public static T GetObject<T>(SceneObject template, Transform? parent, Vector3 position) where T : class, IPooledObject =>
        GetObject<T>(template, parent, position, Quaternion.Identity);

    public static T GetObject<T>(SceneObject template, Transform? parent, Vector3 position, Quaternion rotation) where T : class, IPooledObject
    {
        var shelf = Own.For(template);
        T instance;
        // A waiting instance has to be moved and placed by hand; a fresh copy gets parent and
        // place while it is made.
        if (shelf.Take().Live is T waiting)
        {
            instance = waiting;
            var transform = instance.GetTransform();
            if (parent.Live is { } home)
                transform.Object.MoveTo(home.Object);
            else
                transform.Object.MoveToScene(Host.Scenes.Active);
            (transform.Position, transform.Rotation) = (position, rotation);
        }
        else
        {
            instance = shelf.Make<T>(template.Copy(new At(position, rotation, Vector3.One), parent.Live?.Object));
        }
        instance.GetTransform().Object.Active = true;
        // Comes last, so that the instance is already placed and active when its Reuse runs.
        instance.Reuse(template);
        return instance;
    }

    /// <summary>Makes some in advance, unless enough of them wait already.</summary>
    public static void Precache<T>(SceneObject template, int number) where T : class, IPooledObject
    {
        var shelf = Own.For(template);
        // All or nothing: with 3 waiting and 5 asked for, five more are made and 8 wait; with 5
        // waiting, none is made.
        for (var left = shelf.Count >= number ? 0 : number; left > 0; left--)
        {
            var made = template.CopyDormant();
            made.Active = false;
            shelf.Put(shelf.Make<T>(made));
        }
    }

    public static void Recycle(IPooledObject instance)
    {
        // Given back twice, it would be handed out to two owners at once.
        if (Own.Of(instance.PrefabKey) is not { } shelf || shelf.Holds(instance))
            return;
        instance.Recycle();
        shelf.Put(instance);
    }

    private sealed class Shelves
    {
        /// <summary>
        /// Holds each template's key, which is its shelf's index plus one.
        /// </summary>
        private readonly Dictionary<SceneObject, int> keys = [];
        private readonly List<Shelf> shelves = [];
        private SceneObject? root;

        /// <summary>
        /// The unsigned comparison covers both ends: key 0 turns into a huge number and gives null,
        /// so an instance that was never stamped is ignored by Recycle.
        /// </summary>
        public Shelf? Of(int key) => (uint)(key - 1) < (uint)shelves.Count ? shelves[key - 1] : null;

        public Shelf For(SceneObject template)
        {
            if (keys.TryGetValue(template, out var key))
                return shelves[key - 1];
            var home = root.Live ?? (root = Host.Scenes.Persistent.Place(new SceneObject("ObjectPool")));
            var place = new SceneObject(template.Name);
            home.Add(place);
            // The key is taken before the shelf is added, so both lines see the same count: the
            // first template gets key 1 and index 0.
            keys.Add(template, shelves.Count + 1);
            shelves.Add(new Shelf(shelves.Count + 1, place));
            return shelves[^1];
        }
    }

    private sealed class Shelf(int key, SceneObject place)
    {
        private readonly Queue<IPooledObject> waiting = [];

        public int Count => waiting.Count;

        public bool Holds(IPooledObject instance) => waiting.Contains(instance);

        /// <summary>The one that has waited longest.</summary>
        public IPooledObject? Take()
        {
            // Instances that are no longer live are dropped on the way until a live one turns up
            // or the queue is empty.
            while (waiting.TryDequeue(out var instance))
            {
                if (instance.Live is not null)
                    return instance;
            }
            return null;
        }

        public T Make<T>(SceneObject made) where T : class, IPooledObject
        {
            var instance = made.Get<T>().Live ?? throw new InvalidOperationException($"'{made.Name}' has no {typeof(T).Name}, so it cannot be pooled as one.");
            // Without this key Recycle could not find the way back to this shelf.
            instance.PrefabKey = key;
            return instance;
        }

        public void Put(IPooledObject instance)
        {
            waiting.Enqueue(instance);
            var thing = instance.GetTransform().Object;
            // A thing with neither parent nor scene is added directly; one that already stands
            // somewhere is moved.
            if (thing.Parent == null && thing.Scene is null)
                place.Add(thing);
            else
                thing.MoveTo(place);
        }
    }
}
