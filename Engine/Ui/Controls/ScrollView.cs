using System.Numerics;

namespace Engine;

/// <summary>Moves a content larger than its viewport: by dragging, by the wheel, by its bars. It glides on and springs back.</summary>
public class ScrollView : Component, IPointerDown, IPointerDrag, IPointerWheel
{
    // How far a pull beyond the end is followed, and how soon it springs back.
    private const float Give = .55f, SpringSeconds = .1f;

    [Needed] public BoxTransform? content;

    /// <summary>What is seen of the content; its own box unless set.</summary>
    public BoxTransform? viewport;
    public bool horizontal = true;
    public bool vertical = true;
    public bool elastic = true;
    public bool glides = true;

    /// <summary>The part of its speed that a glide keeps after a second.</summary>
    public float glide = .135f;

    /// <summary>Units for one step of the wheel.</summary>
    public float wheelStep = 60;
    public ScrollBar? horizontalBar;
    public ScrollBar? verticalBar;

    private Vector2 pointerStart, contentStart, before, velocity;
    private bool showsBars;

    /// <summary>Told whenever the content has moved.</summary>
    public event Action<Vector2>? Scrolled;

    public bool IsDragging { get; private set; }

    /// <summary>Units per second.</summary>
    public Vector2 Velocity
    {
        get => velocity;
        set => velocity = float.IsFinite(value.X + value.Y) ? value : Vector2.Zero;
    }

    public BoxTransform View => viewport.Live ?? (BoxTransform)Transform;

    /// <summary>From 0, left and bottom, to 1, right and top; beyond while it is pulled.</summary>
    public Vector2 Position
    {
        get
        {
            var (bounds, view) = (ContentBounds, View.Area);
            return new Vector2(Along(view.X, view.Width, bounds.X, bounds.Width), Along(view.Y, view.Height, bounds.Y, bounds.Height));

            static float Along(float view, float room, float start, float length) =>
                length <= room ? view > start ? 1 : 0 : (view - start) / (length - room);
        }
        set
        {
            SetPosition(0, value.X);
            SetPosition(1, value.Y);
        }
    }

    /// <summary>The content's box in the space of the viewport.</summary>
    public RectArea ContentBounds
    {
        get
        {
            if (content.Live is not { } box)
                return default;
            Span<Vector3> corners = stackalloc Vector3[4];
            box.GetWorldCorners(corners);
            if (!Matrix4x4.Invert(View.Matrix, out var toView))
                return default;
            var (minimum, maximum) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
            foreach (var corner in corners)
            {
                var point = Vector3.Transform(corner, toView);
                minimum = Vector2.Min(minimum, new Vector2(point.X, point.Y));
                maximum = Vector2.Max(maximum, new Vector2(point.X, point.Y));
            }
            return RectArea.Between(minimum, maximum);
        }
    }

    public bool NeedsScrolling(int axis)
    {
        var (bounds, view) = (ContentBounds, View.Area);
        return axis == 0 ? bounds.Width > view.Width + .01f : bounds.Height > view.Height + .01f;
    }

    public void SetPosition(int axis, float part)
    {
        if (content.Live is not { } box || !float.IsFinite(part) || !NeedsScrolling(axis))
            return;
        var (bounds, view) = (ContentBounds, View.Area);
        var move = axis == 0
            ? new Vector2(view.X - part * (bounds.Width - view.Width) - bounds.X, 0)
            : new Vector2(0, view.Y - part * (bounds.Height - view.Height) - bounds.Y);
        if (MathF.Abs(move.X + move.Y) < .01f)
            return;
        box.AnchoredPosition += move;
        velocity = axis == 0 ? velocity with { X = 0 } : velocity with { Y = 0 };
        before = box.AnchoredPosition;
        Scrolled?.Invoke(Position);
    }

    // ---- By hand ----

    /// <summary>A finger put down stops the glide.</summary>
    public virtual void OnPointerDown(Pointer pointer) => velocity = Vector2.Zero;

    public virtual bool TakesDrag(Pointer pointer) => ActiveAndEnabled && (horizontal || vertical);

    public virtual void OnBeginDrag(Pointer pointer)
    {
        if (content.Live is not { } box || !View.TryScreenToLocal(pointer.Position, Camera, out pointerStart))
            return;
        contentStart = box.AnchoredPosition;
        velocity = Vector2.Zero;
        IsDragging = true;
    }

    public virtual void OnDrag(Pointer pointer)
    {
        if (!IsDragging || content.Live is not { } box || !View.TryScreenToLocal(pointer.Position, Camera, out var local))
            return;
        var wanted = contentStart + Axes(local - pointerStart);
        var beyond = Beyond(wanted - box.AnchoredPosition);
        wanted += beyond;
        if (elastic)
        {
            var room = View.Size;
            wanted -= new Vector2(Stretch(beyond.X, room.X), Stretch(beyond.Y, room.Y));
        }
        MoveTo(wanted);

        static float Stretch(float beyond, float room) =>
            room <= 0 ? 0 : (1 - 1 / (MathF.Abs(beyond) * Give / room + 1)) * room * MathF.Sign(beyond);
    }

    public virtual void OnEndDrag(Pointer pointer) => IsDragging = false;

    public virtual void OnWheel(Pointer pointer)
    {
        if (content.Live is not { } box)
            return;
        var steps = pointer.Wheel * wheelStep;
        var wanted = box.AnchoredPosition + (vertical ? new Vector2(0, -steps) : new Vector2(steps, 0));
        MoveTo(wanted + Beyond(wanted - box.AnchoredPosition));
        velocity = Vector2.Zero;
    }

    // ---- By itself ----

    protected override void EnableHook()
    {
        if (horizontalBar.Live is { } along)
            along.Changed += ScrollAlong;
        if (verticalBar.Live is { } up)
            up.Changed += ScrollUp;
        if (content.Live is { } box)
            before = box.AnchoredPosition;
    }

    protected override void DisableHook()
    {
        IsDragging = false;
        velocity = Vector2.Zero;
        if (horizontalBar.Live is { } along)
            along.Changed -= ScrollAlong;
        if (verticalBar.Live is { } up)
            up.Changed -= ScrollUp;
    }

    protected override void LateFrameHook()
    {
        if (content.Live is not { } box)
            return;
        var seconds = (float)Host.Clock.UnscaledDelta;
        if (seconds > 0)
        {
            if (!IsDragging)
                Glide(box, seconds);
            else if (glides)
                velocity = Vector2.Lerp(velocity, (box.AnchoredPosition - before) / seconds, Math.Min(seconds * 10, 1));
        }
        before = box.AnchoredPosition;
        ShowBars();
    }

    private Camera? Camera => Canvas.Of(Object).Live?.ViewCamera;

    private void Glide(BoxTransform box, float seconds)
    {
        var beyond = Beyond(Vector2.Zero);
        if (beyond == Vector2.Zero && velocity == Vector2.Zero)
            return;
        var place = box.AnchoredPosition;
        var (speedX, speedY) = (velocity.X, velocity.Y);
        place.X = Step(place.X, beyond.X, ref speedX, seconds);
        place.Y = Step(place.Y, beyond.Y, ref speedY, seconds);
        velocity = new Vector2(speedX, speedY);
        MoveTo(elastic ? place : place + Beyond(place - box.AnchoredPosition));
    }

    private float Step(float place, float beyond, ref float speed, float seconds)
    {
        if (beyond != 0 && elastic)
        {
            place = Numbers.Follow(place, place + beyond, ref speed, SpringSeconds, seconds);
            if (MathF.Abs(speed) < 1)
                speed = 0;
            return place;
        }
        speed = glides ? speed * MathF.Pow(glide, seconds) : 0;
        if (MathF.Abs(speed) < 1)
            speed = 0;
        return place + speed * seconds;
    }

    private void MoveTo(Vector2 place)
    {
        var box = content!;
        place = box.AnchoredPosition + Axes(place - box.AnchoredPosition);
        if (Vector2.DistanceSquared(place, box.AnchoredPosition) < 1e-6f)
            return;
        box.AnchoredPosition = place;
        Scrolled?.Invoke(Position);
    }

    private Vector2 Axes(Vector2 way) => new(horizontal ? way.X : 0, vertical ? way.Y : 0);

    /// <summary>The way back into the viewport, if the content moved by that much.</summary>
    private Vector2 Beyond(Vector2 move)
    {
        var (bounds, view) = (ContentBounds, View.Area);
        return Axes(new Vector2(
            Way(bounds.X + move.X, bounds.Width, view.X, view.Width, fromEnd: false),
            Way(bounds.Y + move.Y, bounds.Height, view.Y, view.Height, fromEnd: true)));

        // What is too short rests at its beginning: left, or on top.
        static float Way(float start, float length, float room, float roomLength, bool fromEnd)
        {
            var way = length <= roomLength
                ? fromEnd ? room + roomLength - (start + length) : room - start
                : start > room ? room - start : Math.Max(room + roomLength - (start + length), 0);
            return MathF.Abs(way) < .01f ? 0 : way;
        }
    }

    private void ScrollAlong(float part)
    {
        if (!showsBars)
            SetPosition(0, part);
    }

    private void ScrollUp(float part)
    {
        if (!showsBars)
            SetPosition(1, part);
    }

    private void ShowBars()
    {
        if (horizontalBar == null && verticalBar == null)
            return;
        showsBars = true;
        var (bounds, view, position) = (ContentBounds, View.Area, Position);
        if (horizontalBar.Live is { } along)
            (along.size, along.value) = (view.Width / Math.Max(bounds.Width, 1), position.X);
        if (verticalBar.Live is { } up)
            (up.size, up.value) = (view.Height / Math.Max(bounds.Height, 1), position.Y);
        showsBars = false;
    }
}
