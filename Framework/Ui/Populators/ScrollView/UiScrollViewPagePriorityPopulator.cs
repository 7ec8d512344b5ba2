/*
 * Sets a page's priority to the sum of two node values, a base and a modifier. Setup wraps both,
 * and the observer methods register and unregister the same two, so a further value in the sum
 * needs a line in each of them.
 */
using Engine;

namespace Halvik.Ui;

public class UiScrollViewPagePriorityPopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeScrollViewPagePriority? scrollViewPagePagePriorityData;
    [Needed] public ScrollViewPagePriority? scrollViewPagePriority;

    private IntegerValue priority = null!, modifier = null!;

    protected override bool useObservers => true;

    public override UiDataStorageNode? Node => scrollViewPagePagePriorityData;

    public override void Register(UiDataStorageNode node) => scrollViewPagePagePriorityData = (UiDataStorageNodeScrollViewPagePriority)node;

    public override void Refresh() => scrollViewPagePriority!.priority = priority.Value + modifier.Value;

    protected override bool Setup()
    {
        if (scrollViewPagePagePriorityData == null || scrollViewPagePriority == null)
            return false;
        priority = new IntegerValue(scrollViewPagePagePriorityData.priority, scrollViewPagePriority.priority);
        // The default of 0 leaves the priority as it is. With priority 5, a modifier of -2 makes
        // Refresh write 3.
        modifier = new IntegerValue(scrollViewPagePagePriorityData.modifier, 0);
        return true;
    }

    protected override void RegisterObservers()
    {
        RegisterForObservation(priority);
        RegisterForObservation(modifier);
    }

    protected override void UnregisterObservers()
    {
        UnregisterForObservation(modifier);
        UnregisterForObservation(priority);
    }
}
