/*
 * Keeps a canvas group in step with its node and answers the node's question whether a tap belongs
 * to this group. Refresh writes the flags at once but moves alpha gradually when a duration is
 * given. Taps come by event, and the answer is found by walking up from the touched object.
 */
using Engine;
using TouchedObjectInfo = Halvik.Ui.StandaloneInputModuleExtended.TouchedObjectInfo;

namespace Halvik.Ui;

public class UiCanvasGroupPopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeCanvasGroup? canvasGroupData;
    [Needed] public CanvasGroup? canvasGroup;

    /// <summary>Taps on what is below this group also count for the groups above it.</summary>
    public bool allowTouchTraverse = true;

    private FloatValue alphaValue = null!, alphaChangeDurationValue = null!;
    private BooleanValue interactableValue = null!, blocksRaycastsValue = null!, ignoreParentGroupsValue = null!;

    public override UiDataStorageNode? Node => canvasGroupData;

    public override void Register(UiDataStorageNode node) => canvasGroupData = (UiDataStorageNodeCanvasGroup)node;

    public override void Refresh()
    {
        canvasGroup!.alpha = NextAlpha(canvasGroup.alpha, alphaValue.Value, alphaChangeDurationValue.Value);
        canvasGroup.interactable = interactableValue.Value;
        canvasGroup.blocksPointers = blocksRaycastsValue.Value;
        canvasGroup.ignoreAbove = ignoreParentGroupsValue.Value;
    }

    protected override bool Setup()
    {
        if (canvasGroup == null || canvasGroupData == null)
            return false;
        // The group's own settings serve as fallbacks, so a value the node leaves unset keeps its
        // designed look.
        alphaValue = new FloatValue(canvasGroupData.alpha, canvasGroup.alpha);
        alphaChangeDurationValue = new FloatValue(canvasGroupData.alphaChangeDuration, 0);
        interactableValue = new BooleanValue(canvasGroupData.interactable, canvasGroup.interactable);
        blocksRaycastsValue = new BooleanValue(canvasGroupData.blocksRaycasts, canvasGroup.blocksPointers);
        ignoreParentGroupsValue = new BooleanValue(canvasGroupData.ignoreParentGroups, canvasGroup.ignoreAbove);
        canvasGroupData.processValidUiTapAction += ValidTapOnElementListener;
        return true;
    }

    protected override void Shutdown()
    {
        canvasGroupData!.processValidUiTapAction -= ValidTapOnElementListener;
        base.Shutdown();
    }

    /// <summary>
    /// The duration is for a full change of 1, so shorter fades end sooner. With duration 0.5 and
    /// 0.1 seconds passed, the step is 0.2: alpha 0.3 heading for 1 becomes 0.5, while 0.9 lands
    /// exactly on 1 instead of overshooting. Without a positive duration it jumps to the target.
    /// </summary>
    private float NextAlpha(float current, float target, float duration)
    {
        if (!(duration > 0) || current == target)
            return target;
        var step = PassedTime / duration;
        return step < Math.Abs(target - current) ? current + Math.Sign(target - current) * step : target;
    }

    private void ValidTapOnElementListener(TouchedObjectInfo info, Action<bool> answer) => answer(IsOnGroup(info.Target));

    private bool IsOnGroup(SceneObject? target)
    {
        if (target == Object)
            return true;
        // Starts at the parent, so a populator on the target itself does not block the tap. A
        // missing target skips the loop and belongs to no group.
        for (var above = target.Live?.Parent; above != null; above = above.Parent)
        {
            // Tested before the match below, so a group with the flag off refuses taps on its own
            // children as well as hiding them from the groups above. Only a tap directly on its
            // object still counts for it.
            if (above.Get<UiCanvasGroupPopulator>() is { Live: { allowTouchTraverse: false } })
                return false;
            if (above == Object)
                return true;
        }
        return false;
    }
}
