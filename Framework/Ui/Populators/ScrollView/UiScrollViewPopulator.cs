/*
 * Applies a node's scroll settings to a scroll rect and tells the node when scrolling has started.
 * A new vertical position is written at once by ScrollTo and again in the following refreshes,
 * counted down in framesToScroll. The start of scrolling is only flagged by its handler; Refresh
 * then drops the remaining writes and informs the node.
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
    private int framesToScroll;
    private BooleanValue interactable = null!, horizontal = null!, vertical = null!;
    private FloatValue normalizedVerticalPosition = null!;

    public override UiDataStorageNode? Node => scrollViewData;

    public override void Register(UiDataStorageNode node) => scrollViewData = (UiDataStorageNodeScrollView)node;

    public override void Refresh()
    {
        // The direction switches below have a condition, but this one is written on every Refresh.
        scrollRect!.Interactable = interactable.Value;
        // An adaptive view decides these for itself, unless the node does.
        if (scrollRect.adaptiveMode == ScrollRect.AdaptiveMode.None || horizontal.DataAssigned)
            scrollRect.horizontal = horizontal.Value;
        if (scrollRect.adaptiveMode == ScrollRect.AdaptiveMode.None || vertical.DataAssigned)
            scrollRect.vertical = vertical.Value;
        if (hasStartedScrolling)
        {
            hasStartedScrolling = false;
            // Must come before the countdown below, or the pending writes would pull the view away
            // from where it is being scrolled.
            framesToScroll = 0;
            scrollViewData!.OnStartedScrolling();
        }
        if (framesToScroll > 0)
        {
            // ScrollTo sets 3, so the position is written in three refreshes, at 3, 2 and 1, and
            // then the view is left alone.
            framesToScroll--;
            scrollRect.VerticalPosition = normalizedVerticalPosition.Value;
        }
        // Stands last, so while the flag is set it overrides the vertical position written above.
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
        // A position assigned before the handlers were attached raised no event here, so its
        // countdown is started by hand. Without one, the view keeps the position it has.
        framesToScroll = normalizedVerticalPosition.DataAssigned ? FramesUntilLaidOut : 0;
        return true;
    }

    protected override void Shutdown()
    {
        normalizedVerticalPosition.onDataValueChanged -= OnPositionChanged;
        normalizedVerticalPosition.onDataValueSet -= ScrollTo;
        // The view may already be gone by now, while the value's handlers above can be removed
        // regardless.
        if (scrollRect.Live is { } view)
            view.startedScrolling -= OnStartedScrolling;
        base.Shutdown();
    }

    private void OnStartedScrolling() => hasStartedScrolling = true;
    private void OnPositionChanged(float old, float position) => ScrollTo(position);

    private void ScrollTo(float position)
    {
        // Written here as well as in Refresh, so the view moves without waiting for the next one.
        scrollRect!.VerticalPosition = position;
        framesToScroll = FramesUntilLaidOut;
    }
}
