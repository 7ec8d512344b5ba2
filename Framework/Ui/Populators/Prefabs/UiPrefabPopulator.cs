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

    private SceneObject? prefabReference;
    private UiDataStorageNode.RectTransformChild parentReference;
    private PrefabValue prefab = null!;
    private RectTransformChildValue parent = null!;

    public override UiDataStorageNode? Node => prefabData;

    public override void Register(UiDataStorageNode node) => prefabData = (TData)node;

    public override void Refresh()
    {
        var template = prefab.Value;
        // Not !=, for which a destroyed template is none: its copy would stay.
        if (!Equals(template, prefabReference))
        {
            prefabReference = template;
            if (prefabInstance != null)
                Destroy(prefabInstance);
            if (template.Live is { } wanted)
            {
                parentReference = parent.Value;
                prefabInstance = wanted.Copy(ParentObject);
                Spawn(prefabInstance);
            }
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
        if (prefabReference.Live is { } template)
            PrefabPlace.Take(template.Transform, copy.Transform);
        if (firstSibling)
            copy.SiblingIndex = 0;
    }

    protected virtual void Destroy(SceneObject copy)
    {
        copy.Destroy();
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

internal static class PrefabPlace
{
    public static void Take(Transform from, Transform to)
    {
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
