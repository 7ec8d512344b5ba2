/*
 * Eases a scroll view so that one active child of its content, a page, comes to rest in view. The
 * end of a drag, a wheel turn, a set ActivePage and changed content all end in Move, which
 * registers the update; OnUpdate then steps through ScrollRect.EaseTo until the page is reached,
 * and a new drag breaks it off. The page list is rebuilt only inside OnUpdate, so PageCount and
 * the indices stay old between RefreshPages and that update. The dots poll PageCount and
 * ActivePage every frame.
 */
using System.Numerics;
using Engine;

namespace Halvik.Ui;

/// <summary>Makes pages of the active children of a scroll view's content: after each drag one of them comes to rest in the view.</summary>
public class ScrollViewPageSnap : HostBehaviour
{
    private const float PositionDifferenceEpsilon = 1e-6f;

    /// <summary>One turn of a wheel comes in many small steps.</summary>
    private const double SecondsBetweenTurns = .25;

    [Needed] public ScrollRect scrollRect = null!;
    [Needed] public BoxTransform content = null!;

    /// <summary>The part of the way that is left after a second.</summary>
    public float smoothing = .01f;

    /// <summary>A flick faster than that, in views for each second, goes one page further.</summary>
    public float jogVelocityThreshold = .5f;

    private readonly List<Page> pageList = [];
    /// <summary>
    /// Stored as given, even out of range. ActivePage clamps when it is read, so a page chosen
    /// before the list is filled still counts once it is.
    /// </summary>
    private int targetPage;
    private bool refreshPages;
    private double turnedAt = double.NegativeInfinity;

    public event Action<Vector2, Vector2, bool>? draggingOverLimit;

    /// <summary>A drag has interrupted the way to a page.</summary>
    public bool Cancelled { get; private set; }
    public bool Finished { get; private set; }

    public int PageCount => pageList.Count;

    public int ActivePage
    {
        get => Math.Clamp(targetPage, 0, Math.Max(PageCount - 1, 0));
        set
        {
            // While the finger is down the value is dropped; the end of the drag picks the page
            // itself.
            if (scrollRect.Dragging)
                return;
            targetPage = value;
            Move();
        }
    }

    public bool Interactable
    {
        get => scrollRect.Interactable;
        set => scrollRect.Interactable = value;
    }

    /// <summary>The first page of the highest priority above 0.</summary>
    public int PriorityPage
    {
        // A priority must beat the best so far, or 0 while none is above it. Priorities 0, 2, 2
        // give page 1, since the third does not exceed the second. With none above 0, or no pages,
        // the result is 0.
        get
        {
            var best = 0;
            for (var i = 0; i < pageList.Count; i++)
            {
                if (pageList[i].Priority > (pageList[best].Priority is > 0 and var high ? high : 0))
                    best = i;
            }
            return best;
        }
    }

    /// <summary>Where the view comes to rest if it is let go now.</summary>
    public int TargetPage
    {
        get
        {
            var velocity = scrollRect.ScaledVelocity;
            if (velocity.LengthSquared() <= jogVelocityThreshold * jogVelocityThreshold)
                return ClosestPage;
            // The faster axis decides. Content that moves left or up brings the next page: from
            // page 2 of 5, a velocity of (-.8, .1) passes the threshold of .5 and gives page 3.
            // The clamp keeps a flick at either end on the last or first page.
            var forwards = Math.Abs(velocity.X) > Math.Abs(velocity.Y) ? -velocity.X > 0 : velocity.Y > 0;
            return Math.Clamp(ClosestPage + (forwards ? 1 : -1), 0, Math.Max(PageCount - 1, 0));
        }
    }

    /// <summary>The page that is seen most.</summary>
    public int ClosestPage
    {
        get
        {
            // Compares the squared diagonal of the part of each page inside the view. Of equal
            // pages the earlier one stays, and if none is visible the answer is page 0.
            var (closest, most) = (0, 0f);
            for (var i = 0; i < pageList.Count; i++)
            {
                var seen = scrollRect.GetContentRectangle(pageList[i].Transform).Common(scrollRect.View.Area);
                if (seen is not { Width: > 0, Height: > 0 } || seen.Size.LengthSquared() <= most)
                    continue;
                (closest, most) = (i, seen.Size.LengthSquared());
            }
            return closest;
        }
    }

    public void RefreshPages()
    {
        // Only a mark, because the children are read in the next update. It stays set while this
        // is disabled, when Move registers nothing, and OnEnabled asks again.
        refreshPages = true;
        Move();
    }

    internal void TurnByWheel(float steps)
    {
        // Only the sign of the steps counts, so a wheel value of -3 on page 0 goes to page 1, not
        // 3. Unscaled time keeps the pause between turns independent of the time scale.
        if (steps == 0 || Host.Clock.UnscaledTime - turnedAt < SecondsBetweenTurns)
            return;
        turnedAt = Host.Clock.UnscaledTime;
        ActivePage = Math.Clamp(ActivePage - Math.Sign(steps), 0, Math.Max(PageCount - 1, 0));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Lets ScrollRect.OnWheel turn pages here instead of scrolling freely.
        scrollRect.Pages = this;
        scrollRect.ContentSizeHasChanged += OnContentSizeChanged;
        scrollRect.draggingChanged += OnDraggingChanged;
        scrollRect.draggingOverLimit += OnDraggingOverLimit;
    }

    protected override void OnDestroyed()
    {
        scrollRect.ContentSizeHasChanged -= OnContentSizeChanged;
        scrollRect.draggingChanged -= OnDraggingChanged;
        scrollRect.draggingOverLimit -= OnDraggingOverLimit;
        base.OnDestroyed();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        RefreshPages();
    }

    protected override UpdateState OnUpdate()
    {
        // Must come before the target is looked up, or ActivePage could point into an outdated
        // list.
        UpdatePageList();
        if (scrollRect.Dragging)
        {
            // The update ends here; OnDraggingChanged registers it again when the finger is
            // lifted.
            Cancelled = true;
            return UpdateState.Finished;
        }
        if (PageCount <= 1)
            return UpdateState.Finished;
        var target = PositionOf(pageList[ActivePage].Transform);
        if (!scrollRect.EaseTo(target, smoothing, PositionDifferenceEpsilon))
            return UpdateState.Updating;
        // EaseTo already says yes within its tolerance, so the small rest of the way is set
        // exactly.
        scrollRect.NormalisedPosition = target;
        Finished = true;
        return UpdateState.Finished;
    }

    /// <summary>The normalised position that shows a page: its left edge at the view's left, its top edge at the view's top.</summary>
    private Vector2 PositionOf(BoxTransform page)
    {
        // Example for the width: content 300 wide from 0, view 100, page with its left edge at
        // 100. Then 200 are hidden and the result is 100 / 200 = .5. For the height, 1 is the top,
        // so the difference between page and view height is added to align the top edges.
        var place = new Vector2(page.LocalPosition.X, page.LocalPosition.Y) - page.Pivot * page.Size;
        var view = scrollRect.View.Size;
        var hidden = content.Size - view;
        var position = place - content.Area.Minimum;
        position.Y += page.Height - view.Y;
        return new Vector2(Part(position.X, hidden.X), Part(position.Y, hidden.Y));

        static float Part(float way, float hidden) => hidden > 0 ? Math.Clamp(way / hidden, 0, 1) : 0;
    }

    /// <summary>
    /// The first count entries are already in the new order, and known pages are searched only
    /// behind them. From A, B, C with children C, A: C moves to the front, A follows, and B is left
    /// over and cut off. Kept records need no new look-up of their priority.
    /// </summary>
    private void UpdatePageList()
    {
        if (!refreshPages)
            return;
        refreshPages = false;
        var count = 0;
        foreach (var child in scrollRect.content.Children)
        {
            if (!child.ActiveInHierarchy || child.Transform.Live is not BoxTransform box)
                continue;
            var known = pageList.FindIndex(count, page => page.Transform == box);
            var record = known < 0 ? new Page(box) : pageList[known];
            if (known >= 0)
                pageList.RemoveAt(known);
            pageList.Insert(count++, record);
        }
        pageList.RemoveRange(count, pageList.Count - count);
    }

    private void OnContentSizeChanged(Vector3 size) => RefreshPages();

    /// <summary>
    /// The velocity at the moment of letting go is read here, before any easing stops the movement.
    /// </summary>
    private void OnDraggingChanged(bool dragging)
    {
        if (dragging)
            return;
        targetPage = TargetPage;
        Move();
    }

    private void OnDraggingOverLimit(Vector2 excess, Vector2 velocity, bool held) => draggingOverLimit?.Invoke(excess, velocity, held);

    private void Move()
    {
        if (ActiveAndEnabled && !IsRegisteredForUpdate(UpdateType.Update))
            RegisterForUpdate(UpdateType.Update);
    }

    private sealed class Page(BoxTransform transform)
    {
        /// <summary>
        /// Looked up once for each record, while the number in it is read anew on every access.
        /// </summary>
        private readonly ScrollViewPagePriority? pagePriority = transform.Object.Get<ScrollViewPagePriority>();

        public BoxTransform Transform => transform;
        public int Priority => pagePriority.Live?.priority ?? 0;
    }
}

/// <summary>
/// Sits on the same object as a page's box; a page without it counts as priority 0.
/// </summary>
public class ScrollViewPagePriority : HostBehaviour
{
    public int priority;
}

/// <summary>A dot for each page; the one of the page in view has its own colour.</summary>
public class ScrollViewPageDots : HostBehaviour
{
    [Needed] public ScrollViewPageSnap scrollView = null!;

    /// <summary>All dots are copies of this one.</summary>
    [Needed] public Graphic dot = null!;
    public Colour activeColour = Colour.White;
    public Colour inactiveColour = Colour.White.WithAlpha(.5f);

    private readonly List<Graphic> dotList = [];

    protected override void OnCreated()
    {
        base.OnCreated();
        dot.Object.Active = false;
    }

    protected override void FrameHook()
    {
        // Copies are only added or removed by the difference. The template is inactive, so each
        // copy has to be switched on.
        while (dotList.Count < scrollView.PageCount)
        {
            var copy = dot.Copy(dot.Object.Parent);
            copy.Object.Active = true;
            dotList.Add(copy);
        }
        while (dotList.Count > scrollView.PageCount)
        {
            dotList[^1].Object.Destroy();
            dotList.RemoveAt(dotList.Count - 1);
        }
        for (var i = 0; i < dotList.Count; i++)
            dotList[i].colour = i == scrollView.ActivePage ? activeColour : inactiveColour;
    }
}
