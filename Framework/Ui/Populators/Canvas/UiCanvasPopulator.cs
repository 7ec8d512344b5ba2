/*
 * Carries three values from a canvas node to a canvas: whether it is shown, whether it has an
 * order of its own, and which. Setup pairs each node value with what the canvas had, and Refresh
 * writes the results. Setup must have succeeded before Refresh or the observer methods run,
 * because the value fields are null until then.
 */
using Engine;

namespace Halvik.Ui;

public class UiCanvasPopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeCanvas? canvasData;
    [Needed] public Canvas? canvas;

    private BooleanValue disabled = null!, overrideSorting = null!;
    private IntegerValue sortOrder = null!;

    protected override bool useObservers => true;

    public override UiDataStorageNode? Node => canvasData;

    public override void Register(UiDataStorageNode node) => canvasData = (UiDataStorageNodeCanvas)node;

    /// <summary>The default looks at the canvas itself, but the whole object is switched.</summary>
    public override void Refresh()
    {
        canvas!.Object.Active = !disabled.Value;
        canvas.ownOrder = overrideSorting.Value;
        canvas.order = sortOrder.Value;
    }

    protected override bool Setup()
    {
        if (canvas == null || canvasData == null)
            return false;
        // Turned round, since the node says disabled: an enabled canvas gives false here, which
        // Refresh turns back into true.
        disabled = new BooleanValue(canvasData.disabled, !canvas.enabled);
        overrideSorting = new BooleanValue(canvasData.enableSorting, canvas.ownOrder);
        sortOrder = new IntegerValue(canvasData.sortOrder, canvas.order);
        return true;
    }

    protected override void RegisterObservers()
    {
        RegisterForObservation(disabled);
        RegisterForObservation(overrideSorting);
        RegisterForObservation(sortOrder);
    }

    protected override void UnregisterObservers()
    {
        UnregisterForObservation(disabled);
        UnregisterForObservation(overrideSorting);
        UnregisterForObservation(sortOrder);
    }
}
