/*
 * Describes a placement in three steps: readable, changeable, and able to hold components and
 * children.
 */
using System.Numerics;
using Engine;

namespace Halvik;

/// <summary>A placement that needs no object of the scene.</summary>
public interface ILocator
{
    Vector3 position { get; }
    Quaternion rotation { get; }
    Vector3 scale { get; }
}

public interface IMutableLocator : ILocator
{
    /// <summary>
    /// Hides the read-only property of ILocator; one public property with both accessors satisfies
    /// both interfaces.
    /// </summary>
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
