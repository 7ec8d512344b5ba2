using Engine;
using Halvik.Ui;

namespace Template;

/// <summary>The badge of a sale, a different one for each kind.</summary>
public class UiDataPanelIdleMainMenuSale : UiDataStorageNodePanel
{
    public Event[] eventList = [];
    public UiDataStorageNodePrefab badgePrefab = new();
    public UiDataStorageNodeAnimator badgeAnimator = new();

    public class Event : IRecord
    {
        public string key = "";
        public SceneObject? badgePrefab;
    }
}
