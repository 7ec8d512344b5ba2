/*
 * Moves a canvas group's alpha towards the value for the selector's state. Refresh starts a fade
 * when the target differs from targetAlpha, then advances it by the passed time until it arrives.
 * A new target in mid-fade starts from the alpha reached so far and takes the full duration again.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>Fades a canvas group, and reports when each fade begins and ends.</summary>
public class UiSelectorPopulatorAlpha : UiSelectorPopulator, IReportsTransitions
{
    [Needed] public CanvasGroup? canvasGroup;

    /// <summary>Seconds of each fade, however far it goes.</summary>
    public float duration;
    public bool disableRaycastAtZero;
    public State[] stateList = [];

    private float defaultAlpha, targetAlpha, rate;

    public class State : StateEntry
    {
        public UiDataStorageNode.FloatValue? alphaData;

        internal FloatValue? AlphaValue;
    }

    protected override bool Setup()
    {
        if (!base.Setup() || canvasGroup == null)
            return false;
        defaultAlpha = targetAlpha = canvasGroup.alpha;
        foreach (var entry in stateList)
            entry.AlphaValue = entry.alphaData is null ? null : new FloatValue(entry.alphaData, defaultAlpha);
        return true;
    }

    public override void Refresh()
    {
        if (canvasGroup.Live is not { } group)
            return;
        var state = selectorData!.CurrentStateString;
        // A state without an entry, or an entry without alphaData, fades to the alpha the group
        // had at Setup.
        var target = Find(stateList, state)?.AlphaValue?.Value ?? defaultAlpha;
        if (target != targetAlpha)
        {
            targetAlpha = target;
            selectorData.OnStateChangeStarted(state ?? "");
            // Signed change per second: from 0.2 to 1 in 0.4 seconds is 2. A duration of 0 gives
            // no usable rate, which is caught below.
            rate = (target - group.alpha) / duration;
            // Already there, so no step below would report the end.
            if (group.alpha == target)
                selectorData.OnStateChangeEnded(state ?? "");
        }
        if (group.alpha == targetAlpha)
            return;
        var next = group.alpha + rate * PassedTime;
        // Jumps to the target without a positive duration or with a step that isn't finite, and
        // cuts off overshoot: 0.9 plus 2 times 0.1 is 1.1, so alpha becomes exactly 1. That exact
        // value is what ends the fade.
        var arrives = !(duration > 0) || !float.IsFinite(next) || (rate > 0 ? next >= targetAlpha : next <= targetAlpha);
        group.alpha = arrives ? targetAlpha : next;
        if (disableRaycastAtZero)
            group.blocksPointers = group.alpha > 0;
        if (arrives)
            selectorData.OnStateChangeEnded(state ?? "");
    }
}
