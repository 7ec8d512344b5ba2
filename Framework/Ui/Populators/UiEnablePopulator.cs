/*
 * Sets an object's active state from its node, or leaves the state found at setup while the node
 * has assigned none. It relies on observers, which stay registered while the populator is
 * disabled, so a change can switch the object back on even if the populator sits on it.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>Switches an object on and off with its node.</summary>
public class UiEnablePopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeEnable? enableData;
    [Needed] public SceneObject? enableGameObject;

    private BooleanValue enabledSelf = null!;

    protected override bool useObservers => true;

    public override UiDataStorageNode? Node => enableData;

    public override void Register(UiDataStorageNode node)
    {
        enableData = (UiDataStorageNodeEnable)node;
        // Its start hook has to run, even if the template was stored switched off.
        Object.Active = true;
    }

    public override void Refresh()
    {
        if (enableGameObject.Live is { } shown)
            shown.Active = enabledSelf.Value;
    }

    protected override bool Setup()
    {
        if (enableData == null || enableGameObject == null)
            return false;
        // If the shown object is the populator's own, this fallback reads true, since the start
        // hook needs it active.
        enabledSelf = new BooleanValue(enableData.enabledSelf, enableGameObject.Active);
        return true;
    }

    protected override void RegisterObservers()
    {
        base.RegisterObservers();
        RegisterForObservation(enabledSelf);
    }

    protected override void UnregisterObservers()
    {
        base.UnregisterObservers();
        UnregisterForObservation(enabledSelf);
    }
}
