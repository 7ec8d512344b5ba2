/*
 * Keeps a copy of a template in the scene while a data node asks for one. Setup wraps the node's
 * fields as values, with what the component already has as the fallback, and Refresh compares them
 * with what it saw last. For a new template the steps run in the order Destroy, copy, Spawn,
 * Attach; subclasses hook into them to bind the copy to the node or to collect its particles. The
 * selector variant follows the same path by state, without that base class. Refresh needs a Setup
 * that returned true, since the values are null before.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>Makes a copy of the node's template, and another when the template changes.</summary>
public abstract class UiPrefabPopulator<TData> : UiPopulator where TData : UiDataStorageNodePrefab
{
    [NullPrefabSerialisation, Needed] public TData? prefabData;

    /// <summary>Told to the node whenever the copy was replaced; may stay empty.</summary>
    public string id = "";

    /// <summary>The copy comes before all its siblings.</summary>
    public bool firstSibling;

    /// <summary>The copy that shows now. One that was there from the start is the template while the node names none.</summary>
    public SceneObject? prefabInstance;

    /// <summary>
    /// The template that the present copy was made from, not the copy itself; Refresh compares
    /// against it, and Attach reads the place from it.
    /// </summary>
    private SceneObject? prefabReference;
    private UiDataStorageNode.RectTransformChild parentReference;
    private PrefabValue prefab = null!;
    private RectTransformChildValue parent = null!;

    public override UiDataStorageNode? Node => prefabData;

    public override void Register(UiDataStorageNode node) => prefabData = (TData)node;

    public override void Refresh()
    {
        var template = prefab.Value;
        if (template != prefabReference)
        {
            prefabReference = template;
            if (prefabInstance != null)
                Destroy(prefabInstance);
            if (template.Live is { } wanted)
            {
                // Stored before the copy is made, because ParentObject reads parentReference. It
                // also lets the comparison further down find no change, so a fresh copy is not
                // attached twice.
                parentReference = parent.Value;
                prefabInstance = wanted.Copy(ParentObject);
                Spawn(prefabInstance);
            }
            // Reached as well when the new template is null: the old copy is gone then, and the
            // node hears of it though no new one exists.
            if (!string.IsNullOrEmpty(id))
                prefabData!.OnPrefabChanged(id);
        }
        var place = parent.Value;
        if (place == parentReference)
            return;
        parentReference = place;
        if (prefabInstance.Live is { } copy)
            Attach(copy);
    }

    protected override bool Setup()
    {
        if (prefabData == null)
            return false;
        Initialise(prefabData);
        return true;
    }

    protected virtual void Initialise(TData data)
    {
        prefab = new PrefabValue(data.prefab, prefabInstance);
        parent = new RectTransformChildValue(data.parent, Transform.Live as BoxTransform);
    }

    /// <summary>A fresh copy has come alive.</summary>
    protected virtual void Spawn(SceneObject copy) => Attach(copy);

    /// <summary>Puts the copy below its parent, in the template's place there.</summary>
    protected virtual void Attach(SceneObject copy)
    {
        copy.MoveTo(ParentObject, keepWorld: false);
        // The place is read from the template, not from the copy, so attaching again after a
        // change of parent starts from the designed values. With the template gone, nothing is
        // written over the copy's own.
        if (prefabReference.Live is { } template)
            PrefabPlace.Take(template.Transform, copy.Transform);
        if (firstSibling)
            copy.SiblingIndex = 0;
    }

    protected virtual void Destroy(SceneObject copy)
    {
        copy.Destroy();
        // Cleared here, since Refresh sets the field again only when there is a new template to
        // copy.
        prefabInstance = null;
    }

    private SceneObject ParentObject => parentReference.RectTransform.Live?.Object.Live ?? Object;
}

/// <summary>Binds each copy to the node by the names of its parts.</summary>
public class UiPrefabPopulator : UiPrefabPopulator<UiDataStorageNodePrefab>
{
    public UiPrefabController.Progress? progress;

    private UiPrefabController controller = null!;

    public override void Refresh()
    {
        base.Refresh();
        controller.Refresh();
    }

    protected override void Initialise(UiDataStorageNodePrefab data)
    {
        base.Initialise(data);
        // Created here because Setup runs this before Refresh can spawn a copy; the events go
        // straight to the node's own handlers.
        controller = new UiPrefabController();
        controller.OnAnimationEvent += data.OnAnimationEvent;
        controller.OnEvent += data.OnEvent;
    }

    protected override void Spawn(SceneObject copy)
    {
        base.Spawn(copy);
        controller.SetupInstance(prefabData!, copy, progress);
    }

    protected override void Destroy(SceneObject copy)
    {
        controller.ShutdownInstance(prefabData!);
        base.Destroy(copy);
    }
}

/// <summary>Plays the particles of its copy whenever the node is triggered.</summary>
public class UiParticlePrefabPopulator : UiPrefabPopulator<UiDataStorageNodeParticlePrefab>
{
    /// <summary>The copy is placed by its parent but lives here, so that it is drawn over others and outlives them.</summary>
    public Transform? reattachTransform;

    private readonly List<IParticles> particleSystemList = [];
    private BooleanValue activeValue = null!;
    /// <summary>
    /// True from the start of play until the value turns false, the object is disabled, or none of
    /// the particles play any more.
    /// </summary>
    private bool isActive;

    public override void Refresh()
    {
        base.Refresh();
        var wanted = activeValue.Value;
        if (!isActive && wanted)
        {
            // Placed anew before each start: below reattachTransform the copy does not follow its
            // designed parent, which may have moved since.
            if (prefabInstance.Live is { } copy)
                Attach(copy);
            foreach (var particles in particleSystemList)
                particles.Live?.Play();
            isActive = true;
        }
        else if (isActive && !wanted)
        {
            StopEmitting();
        }
        else if (isActive && !IsPlaying)
        {
            // All have run out while the value is still true, so the next Refresh starts them
            // again. A copy swapped in during play comes this way too: if its particles are idle,
            // they start one refresh later.
            isActive = false;
        }
    }

    protected override void Initialise(UiDataStorageNodeParticlePrefab data)
    {
        base.Initialise(data);
        activeValue = new BooleanValue(data.active, false);
    }

    protected override void Spawn(SceneObject copy)
    {
        base.Spawn(copy);
        particleSystemList.Clear();
        copy.GetAllBelow(particleSystemList);
    }

    protected override void Attach(SceneObject copy)
    {
        // The order matters: the base call takes the place below the designed parent, and only
        // then does the copy move to its home.
        base.Attach(copy);
        if (reattachTransform.Live is { } home)
            copy.MoveTo(home.Object);
    }

    protected override void OnDisabled()
    {
        // Also resets isActive, so a value that is still true starts the particles afresh once
        // refreshes resume.
        StopEmitting();
        base.OnDisabled();
    }

    protected override void Shutdown()
    {
        // A copy below reattachTransform is not among this object's children, so it is destroyed
        // by hand.
        if (reattachTransform != null && prefabInstance.Live is { } copy)
            Destroy(copy);
        base.Shutdown();
    }

    private bool IsPlaying
    {
        get
        {
            foreach (var particles in particleSystemList)
            {
                if (particles.Live is { IsPlaying: true })
                    return true;
            }
            return false;
        }
    }

    private void StopEmitting()
    {
        foreach (var particles in particleSystemList)
            particles.Live?.StopEmitting();
        isActive = false;
    }
}

/// <summary>Paints the pieces of a burst.</summary>
public class UiParticlesPopulator : UiPopulator
{
    [Needed] public SpriteBurst? particles;
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeParticles? particlesData;

    private ColourValue colourValue = null!;

    public override UiDataStorageNode? Node => particlesData;

    public override void Register(UiDataStorageNode node) => particlesData = (UiDataStorageNodeParticles)node;

    public override void Refresh() => particles!.colour = colourValue.Value;

    protected override bool Setup()
    {
        if (particles == null || particlesData == null)
            return false;
        colourValue = new ColourValue(particlesData.colour, particles.colour);
        return true;
    }
}

/// <summary>A template for each state of a selector.</summary>
public class UiSelectorPopulatorPrefab : UiSelectorPopulator
{
    public State[] stateList = [];

    private readonly UiPrefabController prefabController = new();
    private SceneObject? prefabReference, prefabInstance;

    public class State : StateEntry
    {
        public UiDataStorageNodePrefab? prefabData;
        public UiPrefabController.Progress? progress;
    }

    public override void Refresh()
    {
        var state = Find(stateList, selectorData!.CurrentStateString);
        var node = state?.prefabData.Live;
        // Only a node with an assigned prefab gives a template. An unknown state and a node
        // without a prefab both end in null, which removes the present copy and makes none.
        var template = node.Live is { prefab.Assigned: true } named ? named.prefab.Value : null;
        // States that share a template share the copy, too.
        if (template != prefabReference)
        {
            prefabReference = template;
            Remove(tells: node != null);
            if (template.Live is { } wanted)
            {
                var parent = node!.parent.Assigned ? node.parent.Value.RectTransform.Live : null;
                prefabInstance = wanted.Copy(parent.Live?.Object.Live ?? Object);
                prefabController.SetupInstance(node, prefabInstance, state!.progress);
            }
        }
        prefabController.Refresh();
    }

    /// <summary>Nodes hear of a copy that makes room for another, not of a state that shows nothing.</summary>
    private void Remove(bool tells)
    {
        if (prefabInstance.Live is not { } copy)
            return;
        // Data is the node that the controller was set up with, which need not be the node of the
        // state now shown.
        if (tells)
            prefabController.ShutdownInstance(prefabController.Data!);
        else
            prefabController.Forget();
        copy.Destroy();
        prefabInstance = null;
    }
}

internal static class PrefabPlace
{
    public static void Take(Transform from, Transform to)
    {
        // Anchored position and depth are taken over only between two box transforms; a mixed pair
        // uses the plain local position instead.
        if (from.Live is BoxTransform designed && to.Live is BoxTransform box)
        {
            box.AnchoredPosition = designed.AnchoredPosition;
            box.Depth = designed.Depth;
        }
        else
        {
            to.LocalPosition = from.LocalPosition;
        }
        to.LocalRotation = from.LocalRotation;
        to.LocalScale = from.LocalScale;
    }
}
