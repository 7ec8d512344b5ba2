/*
 * Swaps the children of its object for a copy of a template, normally when the component is
 * created. InstantiateVirtualChild clears the old children, copies the template and hands the copy
 * to SetObjectAsChild, which attaches and remembers it.
 */
using System.Numerics;
using Engine;

namespace Halvik.VirtualPrefabManagement;

/// <summary>Puts a fresh copy of a template object in place of its children.</summary>
public class VirtualPrefabChild : HostBehaviour
{
    private const string NamePrefix = "Virtual_";

    [Stored] private SceneObject? childPrefab;

    public SceneObject? ChildPrefab => childPrefab;
    public SceneObject? InstantiatedObject { get; private set; }
    public bool HasReferenceToInstantiate => childPrefab != null;
    public bool HasInstantiatedObject => InstantiatedObject != null;

    /// <summary>
    /// Just stores the template; the copy appears with the next InstantiateVirtualChild.
    /// </summary>
    public void SetChildPrefab(SceneObject virtualChildPrefab) => childPrefab = virtualChildPrefab;

    public void InstantiateVirtualChild()
    {
        // The array is a snapshot, so destroying children cannot disturb the loop.
        foreach (var child in Object.Children.ToArray())
            child.Destroy();
        if (childPrefab.Live is not { } template)
        {
            Object.Name = NamePrefix + "NoChildAssigned";
            return;
        }
        var instance = template.Copy();
        instance.Name = template.Name;
        // A template called Crate turns this object into Virtual_Crate.
        Object.Name = NamePrefix + instance.Name;
        SetObjectAsChild(instance);
        instance.Add(new SceneNestedObject());
    }

    public void SetObjectAsChild(SceneObject go)
    {
        // The parent comes first, since the local values set below are relative to it.
        go.MoveTo(Object, keepWorld: false);
        go.Transform.LocalPosition = Vector3.Zero;
        go.Transform.LocalRotation = Quaternion.Identity;
        for (var above = Object; above != null; above = above.Parent)
            go.Transform.LocalScale *= above.Transform.LocalScale;
        InstantiatedObject = go;
    }

    /// <summary>
    /// Safe to repeat: without a living copy it just clears the reference.
    /// </summary>
    public void DestroyInstantiatedObject()
    {
        InstantiatedObject.Live?.DestroyNow();
        InstantiatedObject = null;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // An object attached earlier through SetObjectAsChild is kept; instantiating would destroy
        // it along with the other children.
        if (!HasInstantiatedObject)
            InstantiateVirtualChild();
    }
}
