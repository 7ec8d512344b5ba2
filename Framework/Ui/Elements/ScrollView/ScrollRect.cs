using System.Numerics;
using Engine;

namespace Halvik.Ui;

/// <summary>A scroll view that tells of its drags, can be held still, and scrolls only where its content is larger than the view.</summary>
public class ScrollRect : ScrollView
{
    public AdaptiveMode adaptiveMode;

    private List<SceneObject> contentSet = [], previousContentSet = [];
    private Vector2? draggedOverLimit;
    private Vector3 currentContentSize;
    private bool originalHorizontal, originalVertical, interactionDisabled;

    /// <summary>If set, it handles the wheel, or the view would rest between two pages.</summary>
    internal ScrollViewPageSnap? Pages { get; set; }

    public event Action? startedScrolling;

    /// <summary>The content has another size, or other children.</summary>
    public event Action<Vector3>? ContentSizeHasChanged;
    public event Action<bool>? draggingChanged;

    /// <summary>How far beyond an end, in parts of the way; the speed; and whether the finger is still down.</summary>
    public event Action<Vector2, Vector2, bool>? draggingOverLimit;

    /// <summary>Where the content stands along the axes that scroll; along the others it is centred.</summary>
    public enum AdaptiveMode
    {
        None = 0,
        TopLeft = 1,
        TopCentre = 2,
        TopRight = 3,
        MiddleLeft = 4,
        MiddleRight = 5,
        BottomLeft = 6,
        BottomCentre = 7,
        BottomRight = 8,
    }

    public bool Dragging
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            draggingChanged?.Invoke(value);
        }
    }

    /// <summary>Off while a button of the list is held, so that the list stands still under the finger.</summary>
    public bool Interactable
    {
        get => !interactionDisabled;
        set
        {
            interactionDisabled = !value;
            if (value || !IsDragged)
                return;
            LetGo();
            StopMoving();
            draggedOverLimit = null;
            Dragging = false;
        }
    }

    /// <summary>Views for each second.</summary>
    public Vector2 ScaledVelocity => View.Size is { X: > 0, Y: > 0 } size ? Velocity / size : Vector2.Zero;

    public bool HorizontalScrollingNeeded => NeedsHorizontal;
    public bool VerticalScrollingNeeded => NeedsVertical;

    /// <summary>A box of the content, seen from the view.</summary>
    public RectArea GetContentRectangle(BoxTransform part)
    {
        var area = part.Area;
        var from = View.ToLocal(part.ToWorld(new Vector3(area.Minimum, 0)));
        var to = View.ToLocal(part.ToWorld(new Vector3(area.Maximum, 0)));
        return RectArea.Between(new Vector2(from.X, from.Y), new Vector2(to.X, to.Y));
    }

    /// <summary>Whether the content's children are others than at the last call.</summary>
    public bool ContentChanged()
    {
        contentSet.Clear();
        var children = content.Children;
        for (var i = 0; i < children.Count; i++)
            contentSet.Add(children[i]);
        var changed = contentSet.Count != previousContentSet.Count;
        for (var i = 0; i < contentSet.Count && !changed; i++)
            changed = contentSet[i] != previousContentSet[i];
        (contentSet, previousContentSet) = (previousContentSet, contentSet);
        return changed;
    }

    /// <summary>
    /// Goes a part of the way to a normalised position, and tells whether it is as good as there. An axis along which
    /// nothing is hidden has no way to go.
    /// </summary>
    public bool EaseTo(Vector2 target, float smoothing, float epsilon)
    {
        var position = NormalisedPosition;
        if (!NeedsHorizontal)
            target.X = position.X;
        if (!NeedsVertical)
            target.Y = position.Y;
        var next = Vector2.Lerp(position, target, Smoothing.Share(smoothing));
        StopMoving();
        NormalisedPosition = next;
        var unit = 1 / Math.Max(content.BoxTransform.Height, 1);
        return Vector2.DistanceSquared(next, target) < Math.Max(unit * unit, epsilon);
    }

    public override bool TakesDrag(Pointer pointer) => Interactable;

    public override void OnBeginDrag(Pointer pointer)
    {
        if (!Interactable)
            return;
        base.OnBeginDrag(pointer);
        startedScrolling?.Invoke();
        if (IsDragged)
            Dragging = true;
    }

    public override void OnDrag(Pointer pointer)
    {
        if (!Interactable || !IsDragged)
            return;
        var position = NormalisedPosition;
        var excess = Vector2.Min(position, Vector2.Zero) + Vector2.Max(position - Vector2.One, Vector2.Zero);
        draggedOverLimit = excess.LengthSquared() > 1e-12f ? excess : null;
        if (draggedOverLimit is not null)
            draggingOverLimit?.Invoke(excess, Velocity, true);
        base.OnDrag(pointer);
    }

    public override void OnEndDrag(Pointer pointer)
    {
        if (!Interactable || !IsDragged)
            return;
        base.OnEndDrag(pointer);
        // Another finger than the one that drags.
        if (IsDragged)
            return;
        if (draggedOverLimit is { } excess)
        {
            draggedOverLimit = null;
            draggingOverLimit?.Invoke(excess, Velocity, false);
        }
        Dragging = false;
    }

    public override void OnWheel(Pointer pointer)
    {
        if (!Interactable)
            return;
        if (Pages.Live is { ActiveAndEnabled: true } pages)
            pages.TurnByWheel(pointer.Wheel);
        else
            base.OnWheel(pointer);
    }

    protected override void CreateHook()
    {
        (originalHorizontal, originalVertical) = (horizontal, vertical);
        base.CreateHook();
    }

    protected override void DisableHook()
    {
        base.DisableHook();
        draggedOverLimit = null;
        Dragging = false;
    }

    protected override void LateFrameHook()
    {
        base.LateFrameHook();
        if (content == null)
            return;
        var size = new Vector3(ContentBounds.Size, 0);
        if (Vector3.DistanceSquared(size, currentContentSize) > .0001f || ContentChanged())
        {
            currentContentSize = size;
            ContentSizeHasChanged?.Invoke(size);
        }
        if (adaptiveMode != AdaptiveMode.None)
            Adapt();
    }

    private void Adapt()
    {
        horizontal = originalHorizontal && NeedsHorizontal;
        vertical = originalVertical && NeedsVertical;
        var (x, y) = adaptiveMode switch
        {
            AdaptiveMode.TopLeft => (0f, 1f),
            AdaptiveMode.TopCentre => (.5f, 1f),
            AdaptiveMode.TopRight => (1f, 1f),
            AdaptiveMode.MiddleLeft => (0f, .5f),
            AdaptiveMode.MiddleRight => (1f, .5f),
            AdaptiveMode.BottomLeft => (0f, 0f),
            AdaptiveMode.BottomCentre => (.5f, 0f),
            _ => (1f, 0f),
        };
        content.BoxTransform.Pivot = new Vector2(horizontal ? x : .5f, vertical ? y : .5f);
        var away = View.Area.Centre - GetContentRectangle(content.BoxTransform).Centre;
        var place = content.BoxTransform.AnchoredPosition;
        if (!NeedsHorizontal)
            place.X += away.X;
        if (!NeedsVertical)
            place.Y += away.Y;
        content.BoxTransform.AnchoredPosition = place;
    }
}

/// <summary>The engine's plain scroll view.</summary>
public class HalvikScrollRect : ScrollView;
