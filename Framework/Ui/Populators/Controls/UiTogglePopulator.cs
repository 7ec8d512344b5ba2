/*
 * Joins a toggle node and a toggle in both directions and shows an extra object while ticked.
 * Refresh writes the node's value to the toggle; each change the toggle reports goes through
 * OnChanged, which switches the extra object and tells the node. Shutdown stops the listening.
 */
using Engine;

namespace Halvik.Ui;

public class UiTogglePopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeToggle? toggleData;
    [Needed] public Toggle? toggle;

    /// <summary>Shown while ticked.</summary>
    public SceneObject? toggleOnGameObject;

    private BooleanValue ticked = null!;

    public override UiDataStorageNode? Node => toggleData;
    public Toggle? ToggleComponent => toggle;

    public override void Register(UiDataStorageNode node) => toggleData = (UiDataStorageNodeToggle)node;

    public override void Refresh() => toggle!.isOn = ticked.Value;

    protected override bool Setup()
    {
        if (toggle == null || toggleData == null)
            return false;
        toggle.Changed += OnChanged;
        ticked = new BooleanValue(toggleData.ticked, toggle.isOn);
        // Shown at once, since Refresh sets just the toggle and a change may never be reported.
        ShowTick(ticked.Value);
        return true;
    }

    protected override void Shutdown()
    {
        if (toggle.Live is { } widget)
            widget.Changed -= OnChanged;
        base.Shutdown();
    }

    private void OnChanged(bool value)
    {
        ShowTick(value);
        toggleData!.OnTickedChanged(value);
    }

    private void ShowTick(bool on)
    {
        if (toggleOnGameObject.Live is { } tick)
            tick.Active = on;
    }
}
