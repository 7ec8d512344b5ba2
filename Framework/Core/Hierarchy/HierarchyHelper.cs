/*
 * Creates scene objects, with or without a component, and looks up the framework's services. The
 * overloads build on one another: those with a component call the matching CreateGameObject and
 * add the component to its result. Services go below the persistent root, which is made on demand,
 * and plain named objects below a shared parent in the active scene.
 */
using System.Numerics;
using Engine;

namespace Halvik;

/// <summary>Finds the persistent root and makes objects where the framework keeps them.</summary>
public static class HierarchyHelper
{
    /// <summary>
    /// The shared parent is found by this name, so a scene that brings its own root object of that
    /// name has it used.
    /// </summary>
    public const string gameObjectsName = "Game Objects";

    /// <summary>The persistent root, made when it is first needed.</summary>
    public static HalvikRoot Root
    {
        // The living instance is looked up on each call, so a destroyed root is replaced by a new
        // one.
        get
        {
            if (HalvikRoot.Instance.Live is { } living)
                return living;
            Host.Scenes.Persistent.Place(new SceneObject("Halvik") { new HalvikRoot().As(out var root) });
            return root;
        }
    }

    /// <summary>The service of that kind below the persistent root, made when it is first needed.</summary>
    public static TComponent GetChildOfHalvikRoot<TComponent>() where TComponent : Component, new()
    {
        // Reading Root may itself create the root. A service that was destroyed is made anew, on
        // an object named after its type.
        var root = Root.Object;
        return root.GetBelow<TComponent>().Live ?? CreateGameObject(typeof(TComponent).Name, root).Add<TComponent>();
    }

    /// <summary>
    /// Goes below the shared parent of the active scene, which is made if no living one is found.
    /// </summary>
    public static SceneObject CreateGameObject(string name)
    {
        var scene = Host.Scenes.Active;
        var parent = scene.Roots.FirstOrDefault(root => root.Name == gameObjectsName).Live ?? scene.Place(new SceneObject(gameObjectsName));
        return CreateGameObject(name, parent);
    }

    /// <summary>
    /// The parent decides where the object lives; the active scene plays no part.
    /// </summary>
    public static SceneObject CreateGameObject(string name, SceneObject parent)
    {
        var child = new SceneObject(name);
        parent.Add(child);
        return child;
    }

    /// <summary>
    /// Unlike the overload with just a name, this one places the object at the top of the active
    /// scene and not below the shared parent.
    /// </summary>
    public static SceneObject CreateGameObject(string name, Vector3 position, Quaternion rotation) =>
        Host.Scenes.Active.Place(new SceneObject(name, new At(position, rotation, Vector3.One)));

    /// <summary>
    /// The object is first placed in the active scene and then moved, so it exists there for a
    /// moment without its parent.
    /// </summary>
    public static SceneObject CreateGameObject(string name, Vector3 position, Quaternion rotation, SceneObject parent)
    {
        var child = CreateGameObject(name, position, rotation);
        child.MoveTo(parent);
        return child;
    }

    public static TComponent CreateGameObjectWithComponent<TComponent>(string name) where TComponent : Component, new() =>
        CreateGameObject(name).Add<TComponent>();

    public static TComponent CreateGameObjectWithComponent<TComponent>(string name, SceneObject parent) where TComponent : Component, new() =>
        CreateGameObject(name, parent).Add<TComponent>();

    /// <summary>
    /// Ends up at the top of the active scene, like the overload it calls.
    /// </summary>
    public static TComponent CreateGameObjectWithComponent<TComponent>(string name, Vector3 position, Quaternion rotation)
        where TComponent : Component, new() => CreateGameObject(name, position, rotation).Add<TComponent>();

    public static TComponent CreateGameObjectWithComponent<TComponent>(string name, Vector3 position, Quaternion rotation, SceneObject parent)
        where TComponent : Component, new() => CreateGameObject(name, position, rotation, parent).Add<TComponent>();

    /// <summary>
    /// Does nothing for an object that is missing or already destroyed, so callers need not check
    /// first.
    /// </summary>
    public static void Destroy(SceneObject? thing) => thing.Live?.Destroy();

    public static void Destroy(Component? part) => part.Live?.Destroy();
}
