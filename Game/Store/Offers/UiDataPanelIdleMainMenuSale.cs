using Engine;
using Halvik.Ui;

namespace Template;

/// <summary>The badge of a sale, a different one for each kind.</summary>
public class UiDataPanelIdleMainMenuSale : UiDataStorageNodePanel
{
    public Event[] eventList = [];
    public UiDataStorageNodePrefab badgePrefab = new();
    public UiDataStorageNodeAnimator badgeAnimator = new();

    /// <summary>By the sale's code.</summary>
    public IReadOnlyDictionary<string, Event> EventMap => field ??= eventList.ToDictionary(one => one.key);

    public class Event : IRecord
    {
        public string key = "";
        public SceneObject? badgePrefab;
    }
}
