/*
 * Moves pages between their designed place and one shifted by offset. Setup hides the pages and
 * files them by state. Refresh then works as a small state machine: while currentState and
 * previousState are the same it is at rest and takes up the selector's state; while they differ it
 * moves both pages on by the passed time. At the end the old page is hidden, the two fields are
 * made equal and the end is reported.
 */
using System.Numerics;
using Engine;

namespace Halvik.Ui;

/// <summary>Slides one page out and the next one in. What is chosen meanwhile waits for the end of the slide.</summary>
public class UiSelectorPopulatorSlide : UiSelectorPopulator, IReportsTransitions
{
    public State[] stateList = [];

    /// <summary>Where the next page comes from, seen from its own place.</summary>
    public Vector3 offset;
    public float duration = 1;

    /// <summary>The old page leaves towards where the new one comes from.</summary>
    public bool reverse;

    private readonly Dictionary<string, State> stateMap = [];
    /// <summary>
    /// The page that leaves or rests, and the page that comes in. Null stands for no page.
    /// </summary>
    private State? previousState, currentState;
    private float timer;

    public class State : StateEntry
    {
        [Needed] public BoxTransform? transform;

        private Vector3 origin;

        internal bool Active
        {
            get => transform.Live is { } box && box.Object.Active;
            set
            {
                // Refresh sets Active to true all through a slide. Without this return the shifted
                // place would be taken for the origin.
                if (transform.Live is not { } box || box.Object.Active == value)
                    return;
                if (value)
                    origin = box.LocalPosition;
                else
                    box.LocalPosition = origin;
                box.Object.Active = value;
            }
        }

        /// <summary>Where the page was designed, it belongs.</summary>
        internal void Begin()
        {
            // Has to come before the switch: hiding a page puts it back to origin, which would
            // otherwise still be the zero vector.
            origin = transform!.LocalPosition;
            Active = false;
        }

        internal void Offset(Vector3 offset, float share)
        {
            if (transform.Live is { } box)
                box.LocalPosition = origin + offset * Math.Clamp(share, 0, 1);
        }

        /// <summary>
        /// Entries that share a state name or a box count as one page, so no slide runs between
        /// them.
        /// </summary>
        internal static bool Same(State? one, State? other) =>
            ReferenceEquals(one, other) || one is not null && other is not null && (one.state == other.state || one.transform == other.transform);
    }

    protected override bool Setup()
    {
        if (!base.Setup())
            return false;
        foreach (var entry in stateList)
        {
            if (entry.state.Length == 0 || entry.transform == null)
                continue;
            stateMap[entry.state] = entry;
            entry.Begin();
        }
        return true;
    }

    public override void Refresh()
    {
        if (State.Same(currentState, previousState))
        {
            var state = selectorData!.CurrentStateString ?? "";
            currentState = stateMap.GetValueOrDefault(state);
            timer = 0;
            if (State.Same(currentState, previousState))
                return;
            selectorData.OnStateStarted(state);
            selectorData.OnStateChangeStarted(state);
        }
        if (currentState is not null)
            currentState.Active = true;
        timer += PassedTime;
        if (timer < duration)
        {
            var share = timer / duration;
            // With a duration of 1 and an offset of 100 to the right, at 0.25 the old page stands
            // 25 to the left of its place and the new one 75 to the right. With reverse the old
            // one stands 25 to the right.
            previousState?.Offset(reverse ? offset : -offset, share);
            currentState?.Offset(offset, 1 - share);
            return;
        }
        currentState?.Offset(offset, 0);
        if (previousState is not null)
            previousState.Active = false;
        // From here on both fields agree, so the next Refresh looks at the selector's state again.
        previousState = currentState;
        var reached = selectorData!.CurrentStateString ?? "";
        selectorData.OnStateComplete(reached);
        selectorData.OnStateChangeEnded(reached);
    }
}
