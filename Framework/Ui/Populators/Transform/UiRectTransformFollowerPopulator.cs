/*
 * Passes the node's rectangle to a follower component, which runs only while the node has a
 * rectangle.
 */
using Engine;

namespace Halvik.Ui;

public class UiRectTransformFollowerPopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeRectTransformFollower? followerData;
    [Needed] public RectTransformFollower? follower;

    public override UiDataStorageNode? Node => followerData;

    public override void Register(UiDataStorageNode node) => followerData = (UiDataStorageNodeRectTransformFollower)node;

    public override void Refresh()
    {
        follower!.enabled = followerData!.HasRectangle;
        // Read only when there is one; a follower that is switched off keeps the rectangle it had
        // last.
        if (follower.enabled)
            follower.rectangle = followerData.Rectangle;
    }

    protected override bool Setup() => followerData != null && follower != null;
}
