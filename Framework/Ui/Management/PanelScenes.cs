using Engine;

namespace Halvik.Ui;

/// <summary>
/// Panels written as code. A data class names the panel's nodes in its fields; a function builds the boxes and binds them.
/// Each load makes both anew.
/// </summary>
public static class PanelScenes
{
    /// <summary>Registers a panel as a scene of that name. Shared storages are named by their resource paths.</summary>
    public static void Register<TData>(string name, string description, Func<TData, SceneObject> build, params string[] sharedStorages)
        where TData : UiDataStorageNodePanel, new() =>
        Host.Scenes.Register(name, description, () => Make(name, new TData(), build, sharedStorages));

    private static SceneObject Make<TData>(string name, TData data, Func<TData, SceneObject> build, string[] sharedStorages) where TData : UiDataStorageNodePanel
    {
        var storage = Storage(data);
        var content = build(data);
        var panel = new UiPanel
        {
            dataStorage = new UiDataStorage { asset = storage },
            eventSystem = new EventSystem(),
            secondaryDataStorageList = [.. sharedStorages.Select(path => new UiDataStorage { asset = Shared(path, name) })],
            canvases = [.. content.GetAllBelow<Canvas>(inactive: true)],
            occluders = [.. content.GetAllBelow<Occluder>(inactive: true)],
        };
        foreach (var caster in content.GetAllBelow<GraphicRaycaster>(inactive: true))
            caster.uiPanel = panel;

        var root = new SceneObject(name)
        {
            panel,
            panel.dataStorage,
            new SceneObject("Event system", active: false) { panel.eventSystem },
            content,
        };
        foreach (var shared in panel.secondaryDataStorageList)
            root.Add(shared);
        return root;
    }

    /// <summary>Files all nodes that a data class names, also in its rows, records and arrays. A node without an identifier takes the name of its field.</summary>
    public static UiDataStorageAsset Storage(params UiDataStorageNode[] owners)
    {
        var nodes = new List<UiDataStorageNode>();
        foreach (var owner in owners)
            Collect(owner, owner.GetType().Name, nodes);
        var asset = DataAsset.Make<UiDataStorageAsset>();
        // Clocks first: nodes join them when they are initialised.
        foreach (var node in nodes.OrderBy(node => node.GetType() != typeof(UiDataStorageNodeAnimate)))
        {
            node.Begin();
            asset.File(node);
        }
        return asset;
    }

    private static void Collect(UiDataStorageNode node, string name, List<UiDataStorageNode> nodes)
    {
        if (nodes.Contains(node))
            return;
        nodes.Add(node);
        if (node.identifier.Length == 0)
            node.identifier = name;
        var own = new List<UiDataStorageNode>();
        foreach (var (partName, part) in NodeFields.PartsOf(node))
        {
            own.Add(part);
            Collect(part, partName, nodes);
        }
        if (node.Live is UiDataStorageNodeCell { components.Length: 0 } cell)
            cell.components = [.. own];
        if (node.Live is UiDataStorageNodeList list)
        {
            if (list.element.Live is { } element)
                Collect(element, name + " row", nodes);
            if (list.order.Live is { } order)
                Collect(order, name + " order", nodes);
        }
    }

    private static UiDataStorageAsset Shared(string path, string panel) => Host.Resources.Get<UiDataStorageAsset>(path).Live
        ?? throw new InvalidOperationException($"Panel '{panel}' shares the storage '{path}', which is not registered.");
}
