/*
 * Ties the element's box to the full area of its parent and takes the distances to the edges from
 * the node. Setup must come first, as it creates the inset that Refresh reads.
 */
using System.Numerics;
using Engine;

namespace Halvik.Ui;

/// <summary>Stretches its element over the parent, less the node's offsets.</summary>
public class UiTransformInsetPopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeTransformInset? transformInsetData;

    private ElementValue<RectTransformInset> inset = null!;

    public override UiDataStorageNode? Node => transformInsetData;

    public override void Register(UiDataStorageNode node) => transformInsetData = (UiDataStorageNodeTransformInset)node;

    public override void Refresh()
    {
        var box = (BoxTransform)Transform;
        box.AnchorMinimum = Vector2.Zero;
        box.AnchorMaximum = Vector2.One;
        box.Pivot = new Vector2(.5f);
        box.OffsetMinimum = inset.Value.OffsetMinimum;
        box.OffsetMaximum = inset.Value.OffsetMaximum;
    }

    protected override bool Setup()
    {
        if (transformInsetData == null)
            return false;
        // Built from the box before the first Refresh replaces its anchors, so the default is the
        // inset it was designed with.
        inset = new ElementValue<RectTransformInset>(transformInsetData.inset, new RectTransformInset((BoxTransform)Transform));
        return true;
    }
}
