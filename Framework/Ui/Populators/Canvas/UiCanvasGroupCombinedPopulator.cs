/*
 * Answers, for a region made of several canvas groups, whether a tap landed in it. The node raises
 * an event with the touched object, and the listener hands the result back through OnValidUiTap.
 * Setup subscribes and Shutdown unsubscribes; nothing is done per refresh.
 */
using Engine;
using TouchedObjectInfo = Halvik.Ui.StandaloneInputModuleExtended.TouchedObjectInfo;

namespace Halvik.Ui;

public class UiCanvasGroupCombinedPopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeCombinedCanvasGroup? canvasGroupCombinedData;

    /// <summary>Together they are the region.</summary>
    public CanvasGroup[] combinedCanvasGroup = [];

    public override UiDataStorageNode? Node => canvasGroupCombinedData;

    public override void Register(UiDataStorageNode node) => canvasGroupCombinedData = (UiDataStorageNodeCombinedCanvasGroup)node;

    public override void Refresh()
    {
    }

    protected override bool Setup()
    {
        // A region without groups could never contain a tap, so setup is refused.
        if (combinedCanvasGroup.Length == 0 || canvasGroupCombinedData == null)
            return false;
        canvasGroupCombinedData.validTapOnUiObjectEventForPopulator += ValidTapOnElementListener;
        return true;
    }

    protected override void Shutdown()
    {
        canvasGroupCombinedData!.validTapOnUiObjectEventForPopulator -= ValidTapOnElementListener;
        base.Shutdown();
    }

    private void ValidTapOnElementListener(TouchedObjectInfo info)
    {
        // One group that holds the target is enough. Destroyed groups and a missing target count
        // as outside, and the node is told of a miss too.
        var inside = false;
        foreach (var group in combinedCanvasGroup)
            inside |= group.Live is { } part && info.Target.Live is { } target && target.IsBelow(part.Object);
        canvasGroupCombinedData!.OnValidUiTap(inside);
    }
}
