using Engine;

namespace Halvik.Ui;

/// <summary>Stands on the root object of a panel's scene and names its parts.</summary>
public class UiPanel : HostBehaviour
{
    [Needed] public UiDataStorage? dataStorage;

    /// <summary>Goes when the panel is opened: one event system serves all panels.</summary>
    [Needed] public EventSystem? eventSystem;
    public UiDataStorage[]? secondaryDataStorageList = [];
    public Occluder[] occluders = [];
    public Canvas[] canvases = [];
    public RayCaster[] legacyRaycasters = [];

    private readonly List<GraphicRaycaster> raycasters = [];

    public UiDataStorage? PrimaryDataStorage => dataStorage;
    public UiDataStorage[]? SecondaryDataStorage => secondaryDataStorageList;
    public EventSystem? RemovableEventSystem => eventSystem;
    public Occluder[] OccluderList => occluders;
    public IReadOnlyList<GraphicRaycaster> RaycasterList => raycasters;
    public RayCaster[] LegacyRaycasterList => legacyRaycasters;
    public Canvas[] CanvasList => canvases;

    public void OnRaycasterAdded(GraphicRaycaster raycaster) => raycasters.Add(raycaster);
    public void OnRaycasterRemoved(GraphicRaycaster raycaster) => raycasters.Remove(raycaster);
}
