using System.Numerics;
using Engine;
using Halvik.Ui;

namespace Content;

/// <summary>Leaves room for a strip of adverts at the lower edge.</summary>
public class RoomForBanner : UiSelectorPopulator
{
    public float height = BannersPlace.Height;

    public override void Refresh()
    {
        var lower = selectorData!.CurrentStateString == nameof(UiDataStorageNodeSelectorToggle.State.On) ? height : 0;
        var box = (BoxTransform)Transform;
        if (box.OffsetMinimum.Y != lower)
            box.OffsetMinimum = new Vector2(0, lower);
    }
}
