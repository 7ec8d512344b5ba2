/*
 * Applies node values to canvases and canvas groups, and tells the node whether a tap fell on a
 * group or a set of groups. Each Setup refuses if its component or node is missing; the canvas and
 * the single group also take their defaults from the component there. Values reach the component
 * in Refresh, while taps come through node events that are subscribed in Setup and released in
 * Shutdown. The combined populator deals with taps alone.
 */
using Engine;
using TouchedObjectInfo = Halvik.Ui.StandaloneInputModuleExtended.TouchedObjectInfo;

namespace Halvik.Ui;

/// <summary>
/// Controls whether a canvas is shown and how it is sorted. Its three values are observed, and
/// Refresh writes them together.
/// </summary>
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
        // The node stores the opposite of what the canvas does, hence the negation: an enabled
        // canvas gives a default of false.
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
        // Alpha alone moves step by step, starting from what the group shows now; a new target in
        // mid-fade therefore causes no jump.
        canvasGroup!.alpha = NextAlpha(canvasGroup.alpha, alphaValue.Value, alphaChangeDurationValue.Value);
        canvasGroup.interactable = interactableValue.Value;
        canvasGroup.blocksPointers = blocksRaycastsValue.Value;
        canvasGroup.ignoreAbove = ignoreParentGroupsValue.Value;
    }

    protected override bool Setup()
    {
        if (canvasGroup == null || canvasGroupData == null)
            return false;
        alphaValue = new FloatValue(canvasGroupData.alpha, canvasGroup.alpha);
        alphaChangeDurationValue = new FloatValue(canvasGroupData.alphaChangeDuration, 0);
        interactableValue = new BooleanValue(canvasGroupData.interactable, canvasGroup.interactable);
        blocksRaycastsValue = new BooleanValue(canvasGroupData.blocksRaycasts, canvasGroup.blocksPointers);
        ignoreParentGroupsValue = new BooleanValue(canvasGroupData.ignoreParentGroups, canvasGroup.ignoreAbove);
        // Subscribed only after the checks have passed, so a refused setup leaves no listener on
        // the node.
        canvasGroupData.processValidUiTapAction += ValidTapOnElementListener;
        return true;
    }

    protected override void Shutdown()
    {
        canvasGroupData!.processValidUiTapAction -= ValidTapOnElementListener;
        base.Shutdown();
    }

    private float NextAlpha(float current, float target, float duration)
    {
        // Written as a negation so that a duration that is not a number also goes straight to the
        // target, as 0 does; neither reaches the division.
        if (!(duration > 0) || current == target)
            return target;
        // The duration is that of a full fade from 0 to 1. With 2 seconds and 0.1 passed, the step
        // is 0.05, so 0.5 becomes 0.55 on the way to 1. A step that would reach or pass the target
        // gives the target exactly.
        var step = PassedTime / duration;
        return step < Math.Abs(target - current) ? current + Math.Sign(target - current) * step : target;
    }

    private void ValidTapOnElementListener(TouchedObjectInfo info, Action<bool> answer) => answer(IsOnGroup(info.Target));

    private bool IsOnGroup(SceneObject? target)
    {
        // A tap on the group's own object counts before any group's allowTouchTraverse is looked
        // at.
        if (target == Object)
            return true;
        // Climbs from the target's parent. If a group between the target and this one forbids
        // traversal, the tap ends there: with A above B above a button, a forbidding B keeps the
        // button's taps from A.
        for (var above = target.Live?.Parent; above != null; above = above.Parent)
        {
            if (above.Get<UiCanvasGroupPopulator>() is { Live: { allowTouchTraverse: false } })
                return false;
            if (above == Object)
                return true;
        }
        // Reached for a target outside this group, and for none at all.
        return false;
    }
}

/// <summary>
/// Treats several canvas groups as one region for taps and changes nothing on them.
/// </summary>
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
        // Without groups there is no region to ask about, so it does not listen at all.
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
        var inside = false;
        // One group above the target is enough. Groups or targets that are no longer live count as
        // outside.
        foreach (var group in combinedCanvasGroup)
            inside |= group.Live is { } part && info.Target.Live is { } target && target.IsBelow(part.Object);
        // The node gets an answer for each tap, also a false one, so it can tell taps outside the
        // region.
        canvasGroupCombinedData!.OnValidUiTap(inside);
    }
}
