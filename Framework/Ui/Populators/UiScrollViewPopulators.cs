/*
 * Keeps scroll views in step with their data nodes, and tells the nodes what the user does with
 * them. Setup wraps node fields as values, with the view's present settings as fallback, and
 * subscribes to events; Shutdown takes the subscriptions off again. Events from the view are only
 * noted in fields and passed to the node at the next Refresh, while a new position or page from
 * the node is applied to the view at once. The page priority is a plain sum whose values are
 * registered for observation, and the selector variant scrolls to an element by name.
 */
using System.Numerics;
using Engine;

namespace Halvik.Ui;

public class UiScrollViewPopulator : UiPopulator
{
    [Needed] public ScrollRect? scrollRect;
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeScrollView? scrollViewData;

    /// <summary>Rows that came in the same frame are laid out only now: the end of the list is elsewhere by then.</summary>
    private const int FramesUntilLaidOut = 3;

    private bool hasStartedScrolling;
    /// <summary>
    /// Refreshes that still have to repeat the node's position; at 0 the view is left to the user.
    /// </summary>
    private int framesToScroll;
    private BooleanValue interactable = null!, horizontal = null!, vertical = null!;
    private FloatValue normalizedVerticalPosition = null!;

    public override UiDataStorageNode? Node => scrollViewData;

    public override void Register(UiDataStorageNode node) => scrollViewData = (UiDataStorageNodeScrollView)node;

    public override void Refresh()
    {
        scrollRect!.Interactable = interactable.Value;
        // An adaptive view decides these for itself, unless the node does.
        if (scrollRect.adaptiveMode == ScrollRect.AdaptiveMode.None || horizontal.DataAssigned)
            scrollRect.horizontal = horizontal.Value;
        if (scrollRect.adaptiveMode == ScrollRect.AdaptiveMode.None || vertical.DataAssigned)
            scrollRect.vertical = vertical.Value;
        // Comes before the repeated scrolling: once the user has taken hold, the remaining frames
        // are dropped, or the view would be pulled back under the finger.
        if (hasStartedScrolling)
        {
            hasStartedScrolling = false;
            framesToScroll = 0;
            scrollViewData!.OnStartedScrolling();
        }
        if (framesToScroll > 0)
        {
            framesToScroll--;
            scrollRect.VerticalPosition = normalizedVerticalPosition.Value;
        }
        // Comes last, so it wins over the position set above, on each refresh for as long as the
        // node keeps the flag.
        if (scrollViewData!.resetNormalizedPosition)
            scrollRect.NormalisedPosition = Vector2.Zero;
    }

    protected override bool Setup()
    {
        if (scrollRect == null || scrollViewData == null)
            return false;
        scrollRect.startedScrolling += OnStartedScrolling;
        interactable = new BooleanValue(scrollViewData.interactable, scrollRect.Interactable);
        horizontal = new BooleanValue(scrollViewData.horizontal, scrollRect.horizontal);
        vertical = new BooleanValue(scrollViewData.vertical, scrollRect.vertical);
        normalizedVerticalPosition = new FloatValue(scrollViewData.normalizedVerticalPosition, scrollRect.VerticalPosition);
        normalizedVerticalPosition.onDataValueChanged += OnPositionChanged;
        // A first 0 changes nothing, and must scroll all the same.
        normalizedVerticalPosition.onDataValueSet += ScrollTo;
        // A position assigned before this Setup raised no event here, so the repeats are started
        // by hand.
        framesToScroll = normalizedVerticalPosition.DataAssigned ? FramesUntilLaidOut : 0;
        return true;
    }

    protected override void Shutdown()
    {
        normalizedVerticalPosition.onDataValueChanged -= OnPositionChanged;
        normalizedVerticalPosition.onDataValueSet -= ScrollTo;
        if (scrollRect.Live is { } view)
            view.startedScrolling -= OnStartedScrolling;
        base.Shutdown();
    }

    private void OnStartedScrolling() => hasStartedScrolling = true;
    private void OnPositionChanged(float old, float position) => ScrollTo(position);

    private void ScrollTo(float position)
    {
        // Applied now and repeated on the next three refreshes; a further call starts the count at
        // 3 again.
        scrollRect!.VerticalPosition = position;
        framesToScroll = FramesUntilLaidOut;
    }
}

public class UiScrollViewPageSnapPopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeScrollViewPageSnap? scrollViewPageSnapData;
    [Needed] public ScrollViewPageSnap? scrollViewPageSnap;

    /// <summary>Under which the node knows this view.</summary>
    public string id = "";

    /// <summary>Slower flicks against an end are not reported.</summary>
    public Vector2 scrollLimitVelocity = Vector2.One;

    private BooleanValue interactable = null!;
    private IntegerValue targetPage = null!;
    /// <summary>
    /// Remembers that the first target page was applied, which waits until the view has pages;
    /// later targets come through OnTargetAssigned.
    /// </summary>
    private bool activePageSet;
    /// <summary>
    /// The last drag that counted, kept until Refresh has passed it on; null when there is none.
    /// </summary>
    private DragLimit? draggedOverLimit;

    public override UiDataStorageNode? Node => scrollViewPageSnapData;

    public override void Register(UiDataStorageNode node) => scrollViewPageSnapData = (UiDataStorageNodeScrollViewPageSnap)node;

    public override void Refresh()
    {
        scrollViewPageSnap!.Interactable = interactable.Value;
        if (scrollViewPageSnap.PageCount > 0)
        {
            if (!activePageSet)
            {
                activePageSet = true;
                scrollViewPageSnap.ActivePage = targetPage.Value;
            }
            // Told anew on each refresh, so the node follows pages that are added, removed or
            // turned by the user.
            scrollViewPageSnapData!.RegisterInstance(id, scrollViewPageSnap.ActivePage, scrollViewPageSnap.PageCount, scrollViewPageSnap.PriorityPage);
        }
        if (draggedOverLimit is not { } limit)
            return;
        draggedOverLimit = null;
        scrollViewPageSnapData!.DraggedOverLimit(id, limit.Limit, limit.Held);
    }

    protected override bool Setup()
    {
        if (scrollViewPageSnapData == null || scrollViewPageSnap == null)
            return false;
        interactable = new BooleanValue(scrollViewPageSnapData.interactable, scrollViewPageSnap.Interactable);
        targetPage = new IntegerValue(scrollViewPageSnapData.targetPage, scrollViewPageSnap.ActivePage);
        targetPage.onDataValueAssigned += OnTargetAssigned;
        scrollViewPageSnap.draggingOverLimit += OnDraggingOverLimit;
        return true;
    }

    protected override void Shutdown()
    {
        targetPage.onDataValueAssigned -= OnTargetAssigned;
        if (scrollViewPageSnap.Live is { } view)
            view.draggingOverLimit -= OnDraggingOverLimit;
        base.Shutdown();
    }

    private void OnTargetAssigned(int old, int page) => scrollViewPageSnap!.ActivePage = page;

    /// <summary>Only what moves against the end that it is beyond.</summary>
    private void OnDraggingOverLimit(Vector2 limit, Vector2 velocity, bool held)
    {
        var against = IsAgainst(velocity.X, limit.X, scrollLimitVelocity.X) || IsAgainst(velocity.Y, limit.Y, scrollLimitVelocity.Y);
        // A later drag event that does not count also clears one still waiting: only the last
        // event before Refresh matters.
        draggedOverLimit = against ? new DragLimit(limit, held) : null;

        // Size and sign both decide, and each >= is evaluated before the !=. With least 1 and
        // limit 1, velocity -3 counts, since 3 > 1 and the signs differ; 3 has the same sign and
        // does not; -1 does not either, as the comparison is strict.
        static bool IsAgainst(float velocity, float limit, float least) => Math.Abs(velocity) > least && velocity >= 0 != limit >= 0;
    }

    private readonly record struct DragLimit(Vector2 Limit, bool Held);
}

public class UiScrollViewPagePriorityPopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeScrollViewPagePriority? scrollViewPagePagePriorityData;
    [Needed] public ScrollViewPagePriority? scrollViewPagePriority;

    private IntegerValue priority = null!, modifier = null!;

    protected override bool useObservers => true;

    public override UiDataStorageNode? Node => scrollViewPagePagePriorityData;

    public override void Register(UiDataStorageNode node) => scrollViewPagePagePriorityData = (UiDataStorageNodeScrollViewPagePriority)node;

    public override void Refresh() => scrollViewPagePriority!.priority = priority.Value + modifier.Value;

    protected override bool Setup()
    {
        if (scrollViewPagePagePriorityData == null || scrollViewPagePriority == null)
            return false;
        // The fallback is the number read here once, so the sum does not grow: an own priority of
        // 5 with modifier 2 gives 7 on each refresh, not 7 and then 9.
        priority = new IntegerValue(scrollViewPagePagePriorityData.priority, scrollViewPagePriority.priority);
        modifier = new IntegerValue(scrollViewPagePagePriorityData.modifier, 0);
        return true;
    }

    protected override void RegisterObservers()
    {
        // What Refresh reads is registered here and taken off again in UnregisterObservers; the
        // two lists have to match.
        RegisterForObservation(priority);
        RegisterForObservation(modifier);
    }

    protected override void UnregisterObservers()
    {
        UnregisterForObservation(modifier);
        UnregisterForObservation(priority);
    }
}

/// <summary>Scrolls to the element that is named like the selector's state.</summary>
public class UiSelectorPopulatorScrollView : UiSelectorPopulator
{
    [Needed] public ScrollViewSelector? scrollViewSelector;

    private string? previousState;

    public override void Refresh()
    {
        var state = selectorData!.CurrentStateString;
        // Remembered only when Select returned true; otherwise the next Refresh tries the same
        // state again, as when its element comes later than the state.
        if (state is not null && state != previousState && scrollViewSelector!.Select(state))
            previousState = state;
    }

    protected override bool Setup()
    {
        if (!base.Setup() || scrollViewSelector == null)
            return false;
        // Comes after base.Setup, which makes sure that selectorData is there.
        selectorData!.stateSetAction += OnStateSet;
        return true;
    }

    protected override void Shutdown()
    {
        selectorData!.stateSetAction -= OnStateSet;
        base.Shutdown();
    }

    /// <summary>The same state again scrolls back to its element.</summary>
    private void OnStateSet() => previousState = null;
}
