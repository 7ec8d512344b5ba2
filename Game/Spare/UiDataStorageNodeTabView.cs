using Engine;
using Halvik.Ui;

namespace Template;

/// <summary>Which tab is chosen, how many there are, and what waits behind each. Several strips may show the same tabs.</summary>
public class UiDataStorageNodeTabView : UiDataStorageNode
{
    public bool trackChanges = true;
    public IntegerValue current = new();
    public IntegerValue count = new();
    public BooleanValue minimised = new();

    private readonly Dictionary<int, int> badgeCountMap = [];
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
            InstanceHasRegistered?.Invoke(instance);
        }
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

public class UiTabViewPopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeTabView? tabViewData;
    [Needed] public TabView? tabView;
    public string id = "";

    private IntegerValue current = null!, count = null!;
    private BooleanValue minimised = null!;
    private int currentValue = -1, countValue = -1;

    public override UiDataStorageNode? Node => tabViewData;

    public override void Register(UiDataStorageNode node) => tabViewData = (UiDataStorageNodeTabView)node;

    public override void Refresh()
    {
        if (tabView!.Count == 0)
            return;
        if (current.Value != currentValue)
            tabView.Current = currentValue = current.Value;
        if (count.Value != countValue)
            tabView.EnabledCount = countValue = count.Value;
        tabView.Minimised = minimised.Value;
        tabViewData!.RegisterInstance(id, currentValue);
        for (var i = 0; i < tabView.Count; i++)
            tabView.SetBadgeCount(i, tabViewData.GetBadgeCount(i));
    }

    protected override bool Setup()
    {
        if (tabViewData == null || tabView == null)
            return false;
        current = new IntegerValue(tabViewData.current, tabView.Current);
        count = new IntegerValue(tabViewData.count, tabView.EnabledCount);
        minimised = new BooleanValue(tabViewData.minimised, tabView.Minimised);
        tabView.CurrentHasChanged += Report;
        return true;
    }

    protected override void Shutdown()
    {
        if (tabView.Live is { } view)
            view.CurrentHasChanged -= Report;
        base.Shutdown();
    }

    private void Report(int index) => tabViewData!.RegisterInstance(id, index);
}
