using Engine;
using Halvik.DataManagement;
using Halvik.Localisation;

namespace Halvik.Ui;

/// <summary>
/// The state of one piece of interface: a text, a picture, a button, a list. The game writes values into nodes and
/// listens to them; populators show them. A node is in use between its storage's Initialise and Shutdown.
/// </summary>
public abstract partial class UiDataStorageNode : DataStorageNode, ExtendedSerialisationBehaviour.ISerialisationControl
{
    /// <summary>Raised once when the node is shut down, then forgotten.</summary>
    public event Action? shutdownEvent;

    [DataStorageNodeIdentifier] public string identifier = "";

    /// <summary>The clocks whose playback affects this node.</summary>
    public UiDataStorageNodeAnimate[] animatorList = [];

    /// <summary>Tells copies of one template apart, such as the rows of a list.</summary>
    [NotStored] public string? customIdentifier;

    // A copy joins the template's clocks and is re-pointed later: it must leave the very ones it joined.
    private readonly List<UiDataStorageNodeAnimate> joinedAnimators = [];

    public enum ActionState
    {
        Continue = 0,
        Stop = 1,
    }

    /// <summary>How many running animations affect the node right now.</summary>
    public int AnimatorReferenceCount { get; private set; }

    public UiDataStorageAsset? DataStorageAsset => (UiDataStorageAsset?)asset;
    public UiManager? Manager => DataStorageAsset.Live?.Manager;

    public ILocalisationConverter LocalisationConverter => Manager.Live is { } manager
        ? manager.LocalisationConverter
        : throw new NullReferenceException($"'{identifier}' has no UI manager: nodes translate only while their panel is open.");

    public bool AllowPrefabReferences => DataStorageAsset.Live?.AllowPrefabReferences ?? false;

    public override string StorageIdentifier => identifier;

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) =>
        string.IsNullOrEmpty(customIdentifier) ? StorageIdentifier : $"{StorageIdentifier}[{customIdentifier}]";

    /// <summary>A copy matches its template, since it keeps the identifier.</summary>
    public bool Matches(UiDataStorageNode other) => identifier == other.identifier;

    public void StartAnimator() => AnimatorReferenceCount++;
    public void StopAnimator() => AnimatorReferenceCount--;

    /// <summary>Begins the node's use. For a copy, original is its template.</summary>
    public virtual void OnInitialise(UiDataStorageNode? original)
    {
        foreach (var animator in animatorList)
        {
            animator.RegisterAffectedNode(this);
            joinedAnimators.Add(animator);
        }
    }

    public virtual void OnShutdown()
    {
        foreach (var animator in joinedAnimators)
            animator.UnregisterAffectedNode(this);
        joinedAnimators.Clear();
        if (shutdownEvent is null)
            return;
        shutdownEvent();
        shutdownEvent = null;
    }

    /// <summary>Called on a fresh copy once it is filed; containers copy what they own here.</summary>
    public virtual void OnAddNode(ref ReferenceMap referenceMap)
    {
    }

    /// <summary>Called on a copy before it is shut down; containers remove what they own here.</summary>
    public virtual void OnRemoveNode()
    {
    }

    /// <summary>Re-points references to other nodes, once all copies of one run exist.</summary>
    public virtual void RemapReferences(ReferenceMap referenceMap)
    {
        for (var i = 0; i < animatorList.Length; i++)
            animatorList[i] = referenceMap.Remap(animatorList[i])!;
    }
}

/// <summary>The base of each panel's own data: its fields are the panel's nodes. A panel has one of each kind.</summary>
public abstract class UiDataStorageNodePanel : UiDataStorageNode;
