/*
 * Writes a node's alignment into a layout group on every refresh. Setup must have returned true
 * first, since Refresh uses the group and the wrapped value unchecked.
 */
using Engine;

namespace Halvik.Ui;

public class UiLayoutGroupPopulator : UiPopulator
{
    [Needed] public LayoutGroup? layoutGroup;
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeLayoutGroup? layoutGroupData;

    private EnumerationValue<Align> childAlignment = null!;

    public override UiDataStorageNode? Node => layoutGroupData;

    public override void Register(UiDataStorageNode node) => layoutGroupData = (UiDataStorageNodeLayoutGroup)node;

    public override void Refresh() => layoutGroup!.align = childAlignment.Value;

    protected override bool Setup()
    {
        if (layoutGroup == null || layoutGroupData == null)
            return false;
        // The group's own alignment goes in as the default, read before any Refresh overwrites it.
        childAlignment = new EnumerationValue<Align>(layoutGroupData.childAlignment, layoutGroup.align);
        return true;
    }
}
