/*
 * Measures the element's rectangle against the canvas and writes it to the node on each Refresh;
 * nothing flows from the node to the element.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>Tells where its element is when it starts and whenever it is switched on.</summary>
public class UiScreenRectanglePopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeScreenRectangle? screenRectangleData;
    public Canvas? canvas;

    protected override bool useObservers => true;

    public override UiDataStorageNode? Node => screenRectangleData;

    public override void Register(UiDataStorageNode node) => screenRectangleData = (UiDataStorageNodeScreenRectangle)node;

    public override void Refresh() => screenRectangleData!.screenRectangle.Value = ((BoxTransform)Transform).GetScreenRectangle(canvas);

    /// <summary>
    /// Refresh casts the transform without asking, so an element without a BoxTransform is turned
    /// down here.
    /// </summary>
    protected override bool Setup() => screenRectangleData != null && Transform.Live is BoxTransform;
}
