/*
 * Drives a layout element from a node's boolean and passes the element's resize events back to
 * that node. Setup subscribes and applies the state at once, Refresh acts only on a difference,
 * and Shutdown takes the handlers off again.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>Opens and closes a layout element with its node, and tells the node how far it has come.</summary>
public class UiResizableLayoutElementPopulator : UiPopulator
{
    [Needed] public ResizableLayoutElement? layoutElement;
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeResizableLayoutElement? layoutElementData;

    private BooleanValue expanded = null!;

    public override UiDataStorageNode? Node => layoutElementData;

    public override void Register(UiDataStorageNode node) => layoutElementData = (UiDataStorageNodeResizableLayoutElement)node;

    public override void Refresh()
    {
        if (layoutElement.Live is { } element && expanded.Value != element.Expanded)
            Apply(element);
    }

    protected override bool Setup()
    {
        if (layoutElement == null || layoutElementData == null)
            return false;
        expanded = new BooleanValue(layoutElementData.expanded, layoutElement.Expanded);
        layoutElement.ElementHasResized += Resized;
        layoutElement.ElementIsResizing += Resizing;
        // Looks the node up at each call, so the element runs on the time of the node's manager;
        // without a node or manager it gets 0.
        layoutElement.SetDeltaTimeFunction(() => layoutElementData.Live?.Manager.Live?.DeltaTime ?? 0);
        Apply(layoutElement);
        return true;
    }

    protected override void Shutdown()
    {
        if (layoutElement.Live is not { } element)
            return;
        // Drops the lambda, which would otherwise keep this populator referenced by the element.
        element.SetDeltaTimeFunction(null);
        element.ElementHasResized -= Resized;
        element.ElementIsResizing -= Resizing;
    }

    private void Apply(ResizableLayoutElement element)
    {
        if (expanded.Value)
            element.Expand();
        else
            element.Contract();
    }

    /// <summary>
    /// A final size of 0 means closed: 0 reports false, 120 reports true.
    /// </summary>
    private void Resized(float size) => layoutElementData!.OnResized(size > 0);
    private void Resizing(float size) => layoutElementData!.OnResizing();
}
