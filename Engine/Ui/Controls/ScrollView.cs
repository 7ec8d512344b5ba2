/*
 * Moves a content box behind a view by dragging, wheel, gliding, scroll bars or code. Measure puts
 * the content's rectangle, in the space of the view, into bounds; Excess, Position and SetPosition
 * reckon with it, so it has to be measured again once the content has moved. Pointer handlers move
 * the content at once. LateFrameHook then lets it glide or spring back, or learns its speed from a
 * drag, and Tell brings the bars up to date and raises Scrolled.
 */
using System.Numerics;

namespace Engine;

/// <summary>Shows a part of a larger box, which is dragged, thrown and turned by the wheel.</summary>
public class ScrollView : Component, IPointerDrag, IPointerWheel
{
    private const float Rubber = .55f;

    /// <summary>
    /// gripped is in the space of the view, contentAtGrip is where the content stood at that
    /// moment, and before is where it stood at the end of the last late frame.
    /// </summary>
    private Vector2 gripped, contentAtGrip, before, velocity;
    /// <summary>
    /// NaN equals nothing, so the first Tell raises Scrolled wherever the content stands.
    /// </summary>
    private Vector2 toldPosition = new(float.NaN);
    private RectArea bounds;
    /// <summary>
    /// Id of the pointer that drags, -1 for none. Ids have to be 0 or more, or IsDragged would miss
    /// the drag.
    /// </summary>
    private int draggedBy = -1;

    [Needed] public Box content = null!;

    /// <summary>What the content is seen through; the own box if there is none.</summary>
    public Box? viewport;

    /// <summary>
    /// MoveContent holds the content still in a direction that is off; SetPosition doesn't ask
    /// these flags.
    /// </summary>
    public bool horizontal;
    public bool vertical = true;

    /// <summary>The ends give way and spring back. Otherwise they are hard.</summary>
    public bool elastic = true;
    public float elasticSeconds = .1f;
    public bool glides = true;

    /// <summary>The part of its speed that is left after a second of gliding.</summary>
    public float glideLeft = .135f;
    public float unitsPerWheelStep = 80;

    public ScrollBar? horizontalBar, verticalBar;

    /// <summary>Tells the normalised position whenever it has changed.</summary>
    public event Action<Vector2>? Scrolled;

    public bool IsDragged => draggedBy >= 0;

    /// <summary>Units of the view for each second.</summary>
    public Vector2 Velocity { get => velocity; set => velocity = float.IsFinite(value.X + value.Y) ? value : Vector2.Zero; }

    public BoxTransform View => viewport != null ? viewport.BoxTransform : (BoxTransform)Transform;

    /// <summary>The content's rectangle in the space of the view.</summary>
    public RectArea ContentBounds
    {
        get
        {
            Measure();
            return bounds;
        }
    }

    public bool NeedsHorizontal => ContentBounds.Width > View.Width + .01f;
    public bool NeedsVertical => ContentBounds.Height > View.Height + .01f;

    /// <summary>(0, 0) shows the lower left end, (1, 1) the upper right one. Beyond that while the ends are pulled.</summary>
    public Vector2 NormalisedPosition
    {
        get
        {
            Measure();
            return new Vector2(Position(0), Position(1));
        }
        set
        {
            for (var axis = 0; axis < 2; axis++)
                SetPosition(axis, value[axis]);
        }
    }

    public float HorizontalPosition { get => NormalisedPosition.X; set => SetPosition(0, value); }
    public float VerticalPosition { get => NormalisedPosition.Y; set => SetPosition(1, value); }

    public void StopMoving() => velocity = Vector2.Zero;

    public virtual bool TakesDrag(Pointer pointer) => true;

    public virtual void OnBeginDrag(Pointer pointer)
    {
        // Locate comes last because it writes gripped: a second finger must not get that far while
        // the first one drags.
        if (IsDragged || pointer.Button != 0 || content == null || !Locate(pointer, out gripped))
            return;
        draggedBy = pointer.Id;
        contentAtGrip = content.BoxTransform.AnchoredPosition;
        velocity = Vector2.Zero;
    }

    public virtual void OnDrag(Pointer pointer)
    {
        if (pointer.Id != draggedBy || content == null || !Locate(pointer, out var place))
            return;
        Measure();
        // Counted from the grip, not from the last event, so content pulled past an end comes back
        // in step with the finger.
        var position = contentAtGrip + place - gripped;
        // Excess wants a move from where bounds was measured, hence the difference. Adding the
        // excess puts the content right at its end; Give then hands back a part of the pull.
        var excess = Excess(position - content.BoxTransform.AnchoredPosition);
        position += excess;
        if (elastic)
            position -= new Vector2(Give(excess.X, View.Width), Give(excess.Y, View.Height));
        MoveContent(position);
    }

    public virtual void OnEndDrag(Pointer pointer)
    {
        if (pointer.Id == draggedBy)
            draggedBy = -1;
    }

    public virtual void OnWheel(Pointer pointer)
    {
        if (content == null)
            return;
        Measure();
        var step = pointer.Wheel * unitsPerWheelStep;
        // A list that only goes sideways is turned by the same wheel.
        var move = vertical ? new Vector2(0, -step) : new Vector2(step, 0);
        velocity = Vector2.Zero;
        // The excess is added whole, so the wheel stops at the ends even when they are elastic.
        MoveContent(content.BoxTransform.AnchoredPosition + move + Excess(move));
    }

    /// <summary>
    /// DisableHook reads the bars again to unsubscribe, so they have to stay the same ones while
    /// this is enabled.
    /// </summary>
    protected override void EnableHook()
    {
        if (horizontalBar != null)
            horizontalBar.Changed += ScrollAcross;
        if (verticalBar != null)
            verticalBar.Changed += ScrollUpright;
    }

    protected override void DisableHook()
    {
        draggedBy = -1;
        velocity = Vector2.Zero;
        if (horizontalBar != null)
            horizontalBar.Changed -= ScrollAcross;
        if (verticalBar != null)
            verticalBar.Changed -= ScrollUpright;
    }

    protected override void LateFrameHook()
    {
        if (content == null)
            return;
        Measure();
        var seconds = (float)Host.Clock.UnscaledDelta;
        var position = content.BoxTransform.AnchoredPosition;
        // During a drag the speed only follows what the content did since the last frame, by a
        // tenth of the way for each .01 seconds. Letting go then throws it with a smoothed speed
        // and not with the last jerk.
        if (!IsDragged)
            position = Glide(position, seconds);
        else if (glides && seconds > 0)
            velocity = Vector2.Lerp(velocity, (position - before) / seconds, Math.Min(seconds * 10, 1));
        MoveContent(position);
        before = content.BoxTransform.AnchoredPosition;
        Tell();
    }

    /// <summary>Ends a drag while the finger is still down.</summary>
    protected void LetGo() => draggedBy = -1;

    protected void MoveContent(Vector2 position)
    {
        var old = content.BoxTransform.AnchoredPosition;
        content.BoxTransform.AnchoredPosition = new Vector2(horizontal ? position.X : old.X, vertical ? position.Y : old.Y);
    }

    private Vector2 Glide(Vector2 position, float seconds)
    {
        var excess = Excess(Vector2.Zero);
        for (var axis = 0; axis < 2; axis++)
        {
            // Past an end the spring takes over from the glide and inherits its speed.
            if (excess[axis] != 0 && elastic && elasticSeconds > 0)
            {
                var speed = velocity[axis];
                position[axis] = Spring(position[axis], position[axis] + excess[axis], ref speed, elasticSeconds, seconds);
                velocity[axis] = Math.Abs(speed) < 1 ? 0 : speed;
            }
            else if (glides && velocity[axis] != 0)
            {
                // The power makes the loss independent of the frame rate: of 1000, a glideLeft of
                // .135 leaves 367 after half a second and 135 after a whole one.
                velocity[axis] *= MathF.Pow(Math.Clamp(glideLeft, 0, 1), seconds);
                if (Math.Abs(velocity[axis]) < 1)
                    velocity[axis] = 0;
                position[axis] += velocity[axis] * seconds;
            }
            else
            {
                velocity[axis] = 0;
            }
        }
        return elastic ? position : position + Excess(position - content.BoxTransform.AnchoredPosition);
    }

    /// <summary>Pulls a value to its goal without swinging over it.</summary>
    private static float Spring(float value, float goal, ref float speed, float soonSeconds, float seconds)
    {
        if (seconds <= 0)
            return value;
        // A critically damped spring, solved for the whole time span at once, so a long frame
        // doesn't upset it. Example: 100 from the goal, at rest, .1 to settle, .05 passed:
        // strength 20, fade .368, pull 100, and 73.6 are left.
        var strength = 2 / soonSeconds;
        var fade = MathF.Exp(-strength * seconds);
        var away = value - goal;
        var pull = (speed + strength * away) * seconds;
        speed = (speed - strength * pull) * fade;
        var next = goal + (away + pull) * fade;
        if (Math.Abs(next - goal) >= .05f)
            return next;
        speed = 0;
        return goal;
    }

    /// <summary>How far the ends would have to move back if the content moved like that.</summary>
    private Vector2 Excess(Vector2 move)
    {
        // Example: the view reaches from 0 to 400, the content from -10 to 990. A move of 30 would
        // bring its low end to 20, so the excess is -20. One end for each direction is enough, as
        // bounds is at least as large as the view.
        var view = View.Area;
        Vector2 excess = default, low = bounds.Minimum + move, high = bounds.Maximum + move;
        for (var axis = 0; axis < 2; axis++)
        {
            if (!(axis == 0 ? horizontal : vertical))
                continue;
            if (low[axis] - view.Minimum[axis] > .001f)
                excess[axis] = view.Minimum[axis] - low[axis];
            else if (view.Maximum[axis] - high[axis] > .001f)
                excess[axis] = view.Maximum[axis] - high[axis];
        }
        return excess;
    }

    /// <summary>
    /// Gives way less and less, and not beyond the length of the view: in a view of 500, a pull of
    /// 100 moves the end by 49.5.
    /// </summary>
    private static float Give(float excess, float length) =>
        length <= 0 ? 0 : (1 - 1 / (Math.Abs(excess) * Rubber / length + 1)) * length * Math.Sign(excess);

    private void Measure()
    {
        if (content == null)
            return;
        var box = content.BoxTransform;
        var view = View;
        var area = box.Area;
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        for (var corner = 0; corner < 4; corner++)
        {
            // All four corners are needed, since a turned box can have its extremes at any of
            // them. If the view is the direct parent, the box's own scale, rotation and place
            // suffice; otherwise the way leads through world space.
            var point = new Vector3(corner % 2 == 0 ? area.X : area.X + area.Width, corner < 2 ? area.Y : area.Y + area.Height, 0);
            var seen = ReferenceEquals((object?)box.ParentBox, view)
                ? Vector3.Transform(point * box.LocalScale, box.LocalRotation) + box.LocalPosition
                : view.ToLocal(box.ToWorld(point));
            low = Vector2.Min(low, new Vector2(seen.X, seen.Y));
            high = Vector2.Max(high, new Vector2(seen.X, seen.Y));
        }
        // A content smaller than the view rests where its pivot holds it.
        var spare = Vector2.Max(view.Size - (high - low), Vector2.Zero);
        // Example: 100 wide in a view of 400 leaves 300 spare. Pivot 0 puts all of it on the high
        // side, .5 puts 150 on each.
        low -= spare * box.Pivot;
        bounds = RectArea.Between(low, high + spare * (Vector2.One - box.Pivot));
    }

    private float Position(int axis)
    {
        // Example: 600 hidden and the content starting 150 before the view give .25. With nothing
        // hidden the axis number itself is the answer: 0 is left, 1 is top.
        var hidden = bounds.Size[axis] - View.Size[axis];
        return hidden <= .01f ? axis : (View.Area.Minimum[axis] - bounds.Minimum[axis]) / hidden;
    }

    private void SetPosition(int axis, float value)
    {
        if (content == null || !float.IsFinite(value))
            return;
        Measure();
        var hidden = bounds.Size[axis] - View.Size[axis];
        if (hidden <= .01f)
            return;
        var place = content.BoxTransform.AnchoredPosition;
        // The reverse of Position: from .25 to .5 with 600 hidden, 0 - 300 + 150 moves the content
        // by -150. Values outside 0 to 1 are not clamped and put it past its end.
        var move = View.Area.Minimum[axis] - hidden * value - bounds.Minimum[axis];
        if (Math.Abs(move) < .01f)
            return;
        place[axis] += move;
        velocity[axis] = 0;
        content.BoxTransform.AnchoredPosition = place;
    }

    private void Tell()
    {
        // This measures anew, so Show finds the bounds as they are after this frame's move.
        var position = NormalisedPosition;
        Show(horizontalBar, 0, position.X);
        Show(verticalBar, 1, position.Y);
        if (position == toldPosition)
            return;
        toldPosition = position;
        Scrolled?.Invoke(position);
    }

    private void Show(ScrollBar? bar, int axis, float position)
    {
        // A pressed bar leads and the view follows; writing back would pull the handle from under
        // the finger.
        if (bar == null || bar.IsPressed)
            return;
        bar.size = bounds.Size[axis] > 0 ? View.Size[axis] / bounds.Size[axis] : 1;
        bar.value = position;
    }

    private bool Locate(Pointer pointer, out Vector2 place) =>
        View.TryScreenToLocal(pointer.Position, Canvas.Of(Object).Live?.ViewCamera, out place);

    private void ScrollAcross(float value)
    {
        // Show writes the bar's value too. Without this check, bar and view could drive each
        // other.
        if (horizontalBar != null && horizontalBar.IsPressed)
            HorizontalPosition = value;
    }

    private void ScrollUpright(float value)
    {
        if (verticalBar != null && verticalBar.IsPressed)
            VerticalPosition = value;
    }
}
