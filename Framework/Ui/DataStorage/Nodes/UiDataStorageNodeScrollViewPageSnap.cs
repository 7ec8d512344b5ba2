/*
 * Carries a target page to paged views and mirrors what each view reports back, keyed by its
 * identifier. RegisterInstance serves both as registration and as the regular report: it creates
 * the entry on first sight, then compares each value with the stored one and raises events for the
 * differences. Drag reports pass straight through without touching the stored state.
 */
using System.Numerics;

namespace Halvik.Ui;

/// <summary>Sends paged views to a page, and knows for each of them where it is.</summary>
public class UiDataStorageNodeScrollViewPageSnap : UiDataStorageNode
{
    public BooleanValue interactable = new();

    /// <summary>Every assignment moves the view, also to the same page again.</summary>
    public IntegerValue targetPage = new();

    /// <summary>
    /// Keeps the order of registration, which decides who is the first instance. When that one is
    /// removed, the next oldest takes its place.
    /// </summary>
    private readonly OrderedDictionary<string, Instance> instanceMap = [];

    public event Action<string>? instanceRegistered;
    public event Action<string>? InstanceHasRegistered;
    public event Action<string>? instancePageChanged;
    public event Action<string, Instance>? InstancePageHasChanged;
    public event Action<string, Instance>? InstancePageCountHasChanged;
    public event Action<string, Instance>? InstancePriorityPageHasChanged;

    /// <summary>How far beyond an end, in parts of the way, and whether the finger is still down.</summary>
    public event Action<string, Vector2, bool>? instanceDraggedOverLimit;
    public event Action<string, Vector2, bool>? InstanceHasDraggedOverLimit;

    public sealed class Instance
    {
        public int page;
        public int pageCount;
        public int priorityPage;
    }

    public int InstanceCount => instanceMap.Count;
    public Instance? FirstInstance => instanceMap.Count > 0 ? instanceMap.GetAt(0).Value : null;
    /// <summary>
    /// This and the two below throw while no view is registered, so check InstanceCount or
    /// FirstInstance first.
    /// </summary>
    public int FirstInstancePage => FirstInstance!.page;
    public int FirstInstancePageCount => FirstInstance!.pageCount;
    public int FirstInstancePriorityPage => FirstInstance!.priorityPage;

    /// <summary>Each view tells its state in every frame; only news are passed on.</summary>
    public void RegisterInstance(string identifier, int page, int pageCount, int priorityPage)
    {
        if (string.IsNullOrEmpty(identifier))
            return;
        if (!instanceMap.TryGetValue(identifier, out var instance))
        {
            // Starts with zeros, and the first report is compared with those. A first report of
            // page 0 of 3 with priority page 0 therefore raises only the page count event, besides
            // the registration ones.
            instance = new Instance();
            instanceMap.Add(identifier, instance);
            // Listeners find the entry in the map, but its values are still zero.
            instanceRegistered?.Invoke(identifier);
            InstanceHasRegistered?.Invoke(identifier);
        }
        if (instance.page != page)
        {
            // The values are stored one at a time, each just before its own event. A listener to
            // the page change still sees the earlier pageCount and priorityPage.
            instance.page = page;
            instancePageChanged?.Invoke(identifier);
            InstancePageHasChanged?.Invoke(identifier, instance);
        }
        if (instance.pageCount != pageCount)
        {
            instance.pageCount = pageCount;
            InstancePageCountHasChanged?.Invoke(identifier, instance);
        }
        if (instance.priorityPage != priorityPage)
        {
            instance.priorityPage = priorityPage;
            InstancePriorityPageHasChanged?.Invoke(identifier, instance);
        }
    }

    /// <summary>
    /// Raises no event. A view that reports again afterwards counts as new and goes to the end of
    /// the order.
    /// </summary>
    public void UnregisterInstance(string identifier)
    {
        if (!string.IsNullOrEmpty(identifier))
            instanceMap.Remove(identifier);
    }

    public void DraggedOverLimit(string identifier, Vector2 draggedOverLimit, bool held)
    {
        // Nothing is looked up here, so the identifier need not be registered.
        instanceDraggedOverLimit?.Invoke(identifier, draggedOverLimit, held);
        InstanceHasDraggedOverLimit?.Invoke(identifier, draggedOverLimit, held);
    }
}
