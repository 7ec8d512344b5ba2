/*
 * Copies a node's sorting order into a sorting group on each refresh. Setup wraps the node's value
 * with the group's own order as default and refuses when either of the two is missing.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>Says which of several things in the world is drawn over the others.</summary>
public class UiSortingGroupPopulator : UiPopulator
{
    [Needed] public SortingGroup? sortingGroup;
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeSortingGroup? sortingGroupData;

    private IntegerValue sortingOrder = null!;

    public override UiDataStorageNode? Node => sortingGroupData;

    public override void Register(UiDataStorageNode node) => sortingGroupData = (UiDataStorageNodeSortingGroup)node;

    /// <summary>
    /// When Live gives null the assignment is skipped, and the value is not read either.
    /// </summary>
    public override void Refresh() => sortingGroup.Live?.order = sortingOrder.Value;

    protected override bool Setup()
    {
        if (sortingGroup == null || sortingGroupData == null)
            return false;
        sortingOrder = new IntegerValue(sortingGroupData.sortingOrder, sortingGroup.order);
        return true;
    }
}
