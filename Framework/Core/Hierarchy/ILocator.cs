/*
 * Describes where something is, how it is turned and how large it is, apart from any scene object.
 * The interfaces build up from reading through writing to hosting children and components, and
 * DummyLocator holds plain values for callers that have no object.
 */
using System.Numerics;
using Engine;
using Halvik.Maths;

namespace Halvik;

/// <summary>A placement that needs no object of the scene.</summary>
public interface ILocator
{
    Vector3 position { get; }
    Quaternion rotation { get; }
    Vector3 scale { get; }
    Normal forward { get; }
}

/// <summary>
/// The properties are declared anew because an inherited getter cannot gain a setter. One property
/// with both in a class fulfils both interfaces.
/// </summary>
public interface IMutableLocator : ILocator
{
    new Vector3 position { get; set; }
    new Quaternion rotation { get; set; }
    new Vector3 scale { get; set; }
}

public interface IComponentLocator : IMutableLocator
{
    SceneObject InstantiateChild(SceneObject template);
    SceneObject InstantiateChild(SceneObject template, Vector3 position, Quaternion rotation);
    TComponent AcquireComponent<TComponent>() where TComponent : Component, new();
    void LinkChild(Transform childTransform);
}

/// <summary>A placement by itself.</summary>
public class DummyLocator(Vector3 position, Quaternion rotation, Vector3 scale) : IMutableLocator
{
    public DummyLocator(Vector3 position) : this(position, Quaternion.Identity)
    {
    }

    /// <summary>
    /// The shorter constructors fill in no rotation and a scale of one.
    /// </summary>
    public DummyLocator(Vector3 position, Quaternion rotation) : this(position, rotation, Vector3.One)
    {
    }

    public Vector3 position { get; set; } = position;
    public Quaternion rotation { get; set; } = rotation;
    public Vector3 scale { get; set; } = scale;
    /// <summary>
    /// Worked out from the rotation on each read, so it follows a change of rotation.
    /// </summary>
    public Normal forward => rotation * Normal.forward;
}
