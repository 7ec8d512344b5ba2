namespace Halvik.Ui;

/// <summary>A clock that animations of the interface follow.</summary>
public class UiDataStorageNodeAnimate : UiDataStorageNode
{
    private readonly List<UiDataStorageNode> affectedNodes = [];

    public void RegisterAffectedNode(UiDataStorageNode node) => affectedNodes.Add(node);
    public void UnregisterAffectedNode(UiDataStorageNode node) => affectedNodes.Remove(node);
}
