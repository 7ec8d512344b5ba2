using Engine;

namespace Halvik.Ui;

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
        var template = node.Live is { prefab.Assigned: true } named ? named.prefab.Value : null;
        // States that share a template share the copy, too. Not !=, for which a destroyed one is none: its copy would stay.
        if (!Equals(template, prefabReference))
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
        if (tells)
            prefabController.ShutdownInstance(prefabController.Data!);
        else
            prefabController.Forget();
        copy.Destroy();
        prefabInstance = null;
    }
}
