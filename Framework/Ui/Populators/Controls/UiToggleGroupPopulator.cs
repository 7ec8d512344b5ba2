/*
 * Carries one setting from a node to a toggle group: whether all its toggles may be off at once.
 */
using Engine;

namespace Halvik.Ui;

public class UiToggleGroupPopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeToggleGroup? toggleGroupData;
    [Needed] public ToggleGroup? toggleGroup;

    private BooleanValue allowSwitchOff = null!;

    public override UiDataStorageNode? Node => toggleGroupData;
    public ToggleGroup? ToggleGroupComponent => toggleGroup;

    public override void Register(UiDataStorageNode node) => toggleGroupData = (UiDataStorageNodeToggleGroup)node;

    public override void Refresh() => toggleGroup!.allowsNone = allowSwitchOff.Value;

    protected override bool Setup()
    {
        if (toggleGroup == null || toggleGroupData == null)
            return false;
        // Refresh relies on this value, so it must not run unless Setup gave true.
        allowSwitchOff = new BooleanValue(toggleGroupData.allowSwitchOff, toggleGroup.allowsNone);
        return true;
    }
}
