/*
 * Keeps a chosen tab for each named strip, and one shared choice in current. A strip reports
 * through RegisterInstance, which adds it if it is new, stores its tab, copies that to current if
 * trackChanges is on, and then tells the listeners. Badge counts are kept apart from the strips,
 * by tab index.
 */
using Halvik.Ui;

namespace Template;

/// <summary>Which tab is chosen, how many there are, and what waits behind each. Several strips may show the same tabs.</summary>
public class UiDataStorageNodeTabView : UiDataStorageNode
{
    /// <summary>
    /// When off, a strip's choice stays its own and current is left alone, but
    /// InstanceCurrentHasChanged is raised all the same.
    /// </summary>
    public bool trackChanges = true;
    public IntegerValue current = new();
    public IntegerValue count = new();
    public BooleanValue minimised = new();

    private readonly Dictionary<int, int> badgeCountMap = [];
    /// <summary>
    /// Ordered, because FirstInstance means the strip registered earliest among those still
    /// present; once it is removed, the next one takes its place.
    /// </summary>
    private readonly OrderedDictionary<string, Instance> instanceMap = [];

    public event Action<string>? InstanceHasRegistered;
    public event Action<string>? InstanceCurrentHasChanged;

    public Instance FirstInstance => instanceMap.Count > 0 ? instanceMap.GetAt(0).Value : throw new InvalidOperationException($"Nothing shows the tabs of '{identifier}' yet.");
    public int FirstInstanceCurrent => FirstInstance.current;

    public void RegisterInstance(string? instance, int value)
    {
        if (string.IsNullOrEmpty(instance))
            return;
        if (!instanceMap.TryGetValue(instance, out var known))
        {
            instanceMap.Add(instance, known = new Instance());
            // Raised before the value is stored, so a listener still finds -1 in the new instance.
            InstanceHasRegistered?.Invoke(instance);
        }
        // A new strip with tab 2 goes from -1 to 2 and is announced; reporting 2 again ends here,
        // which keeps repeated refreshes quiet.
        if (known.current == value)
            return;
        known.current = value;
        if (trackChanges)
            current.Value = value;
        InstanceCurrentHasChanged?.Invoke(instance);
    }

    public void UnregisterInstance(string? instance)
    {
        if (!string.IsNullOrEmpty(instance))
            instanceMap.Remove(instance);
    }

    public void SetBadgeCount(int index, int badgeCount) => badgeCountMap[index] = badgeCount;
    public int GetBadgeCount(int index) => badgeCountMap.GetValueOrDefault(index);

    public sealed class Instance
    {
        public int current = -1;
    }
}
