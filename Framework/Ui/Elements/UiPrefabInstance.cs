using Engine;

namespace Halvik.Ui;

/// <summary>On the root of a template, for copies that do more than show their node: derive from it.</summary>
public class UiPrefabInstance : Component
{
    [NotStored] public UiDataStorageNodePrefab? data;

    public UiManager? Manager => data.Live?.Manager;
    public double RealEpochSeconds => Manager!.RealEpochSeconds;

    public void Initialise(UiDataStorageNodePrefab prefabData)
    {
        data = prefabData;
        OnInitialise();
    }

    public string? Format(string originalText) => data!.Format(originalText);

    protected virtual void OnInitialise()
    {
    }
}

/// <summary>Passes on what animations of the copy call by the name Trigger.</summary>
public class UiPrefabEventHandler : Component
{
    public event Action<Event>? OnEvent;
    public event Action<string?>? OnAnimationEvent;

    public enum Event
    {
        Onscreen = 0,
        Offscreen = 1,
    }

    public void Trigger(string? text)
    {
        // Names only: the parser would take numbers and lists as well.
        foreach (var known in Enum.GetValues<Event>())
        {
            if (string.Equals(known.ToString(), text, StringComparison.OrdinalIgnoreCase))
                OnEvent?.Invoke(known);
        }
        OnAnimationEvent?.Invoke(text);
    }
}

/// <summary>Takes listed parts out of an object when it is made, and out of the lists of those who would still write to them.</summary>
public class PrefabTrimmer : Component
{
    public EngineObject[] destroyObjectList = [];
    public UiCellPopulator[] cellDereferenceList = [];
    public UiSelectorPopulator[] selectorDereferenceList = [];

    protected override void CreateHook()
    {
        var objects = new HashSet<SceneObject>();
        var components = new List<Component>();
        foreach (var entry in destroyObjectList)
        {
            if (entry.Live is SceneObject thing)
                Gather(thing, objects, components);
        }
        var populators = components.OfType<UiPopulator>().ToHashSet();
        foreach (var cell in cellDereferenceList)
            cell.Dereference(populators);
        foreach (var selector in selectorDereferenceList)
            selector.Dereference(objects, components);
        foreach (var entry in destroyObjectList)
        {
            HierarchyHelper.Destroy(entry as SceneObject);
            HierarchyHelper.Destroy(entry as Component);
        }
    }

    private static void Gather(SceneObject thing, HashSet<SceneObject> objects, List<Component> components)
    {
        if (!objects.Add(thing))
            return;
        components.AddRange(thing.Components);
        foreach (var child in thing.Children)
            Gather(child, objects, components);
    }
}
