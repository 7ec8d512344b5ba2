using Engine;
using Halvik;
using Halvik.Ui;

namespace Content.Panels;

/// <summary>The page of a sample panel. It only sets and hears the nodes; the screen follows.</summary>
public abstract class SamplePage<TNodes>(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList)
    : UiManager.Panel(scene, data, secondaryDataList) where TNodes : UiDataStorageNodePanel
{
    private TNodes? nodes;

    protected TNodes Nodes => nodes = nodes.Live ?? GetPanelData<TNodes>()!;

    /// <summary>The panel is open: fill its nodes and listen to them.</summary>
    public abstract void Begin();
}
