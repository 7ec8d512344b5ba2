/*
 * Carries tab state both ways between a TabView and its node. Setup wraps the node's values and
 * subscribes to the view; Refresh then writes changed values into the view, and Report sends the
 * view's own changes to the node under id. Setup must have succeeded before Refresh runs, since
 * the wrapped values are null until then.
 */
using Engine;
using Halvik.Ui;

namespace Template;

public class UiTabViewPopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeTabView? tabViewData;
    [Needed] public TabView? tabView;
    public string id = "";

    private IntegerValue current = null!, count = null!;
    private BooleanValue minimised = null!;
    /// <summary>
    /// What Refresh last wrote to the view. At -1, a first value of 0 already counts as a change
    /// and is written.
    /// </summary>
    private int currentValue = -1, countValue = -1;

    public override UiDataStorageNode? Node => tabViewData;

    public override void Register(UiDataStorageNode node) => tabViewData = (UiDataStorageNodeTabView)node;

    public override void Refresh()
    {
        // Without tabs nothing is written or remembered, so a later refresh still finds the values
        // changed.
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
        // Subscribed only after both null checks, because Report uses the node without checking
        // it.
        tabView.CurrentHasChanged += Report;
        return true;
    }

    protected override void Shutdown()
    {
        // The view may be gone before its populator, so it is unsubscribed only while it lives.
        if (tabView.Live is { } view)
            view.CurrentHasChanged -= Report;
        base.Shutdown();
    }

    private void Report(int index) => tabViewData!.RegisterInstance(id, index);
}
