namespace Engine;

/// <summary>Boxes in a ring, side by side. It comes to rest with one in the centre, and can jump to one.</summary>
public class Carousel : Component, IPointerDrag
{
    private float place, speed;
    private int draggedBy = -1;
    private int told = -1;
    private float? turningTo;

    /// <summary>From the centre of one box to the next.</summary>
    public float step = 200;
    public float settlePerSecond = 10;

    public event Action<int>? CentreHasChanged;

    public int Count => Object.Children.Count;

    /// <summary>Which box stands in the centre, or is on its way there.</summary>
    public int Centre => Count == 0 ? -1 : Wrapped((int)MathF.Round(turningTo ?? place));

    /// <summary>So many boxes further, or back below 0.</summary>
    public void Turn(int boxes) => turningTo = MathF.Round(turningTo ?? place) + boxes;

    /// <summary>The shorter way round the ring.</summary>
    public void TurnTo(int index)
    {
        if (Count == 0)
            return;
        var away = Wrapped(index - Centre);
        Turn(away > Count / 2 ? away - Count : away);
    }

    public void JumpTo(int index)
    {
        turningTo = null;
        place = index;
        speed = 0;
        Arrange();
    }

    public void OnBeginDrag(Pointer pointer)
    {
        if (draggedBy >= 0)
            return;
        draggedBy = pointer.Id;
        turningTo = null;
    }

    public void OnDrag(Pointer pointer)
    {
        if (pointer.Id != draggedBy || !(step > 0))
            return;
        var units = pointer.Movement.X / Math.Max(Canvas.Of(Object).Live?.ScaleFactor ?? 1, .001f);
        place -= units / step;
        speed = Host.Clock.UnscaledDelta > 0 ? -units / step / (float)Host.Clock.UnscaledDelta : 0;
    }

    public void OnEndDrag(Pointer pointer)
    {
        if (pointer.Id != draggedBy)
            return;
        draggedBy = -1;
        // A flick goes one further.
        place += Math.Clamp(speed * .12f, -.6f, .6f);
    }

    protected override void DisableHook() => draggedBy = -1;

    protected override void LateFrameHook()
    {
        if (draggedBy < 0)
        {
            var goal = turningTo ?? MathF.Round(place);
            place = Math.Abs(goal - place) < .001f ? goal : place + (goal - place) * (1 - MathF.Exp(-settlePerSecond * (float)Host.Clock.UnscaledDelta));
            if (place == goal)
                turningTo = null;
        }
        else
        {
            // A finger that rests before it lets go doesn't flick.
            speed *= MathF.Exp(-12 * (float)Host.Clock.UnscaledDelta);
        }
        Arrange();
    }

    private void Arrange()
    {
        var count = Count;
        for (var i = 0; i < count; i++)
        {
            if (Object.Children[i].Transform.Live is not BoxTransform box)
                continue;
            // The shorter way round the ring.
            var away = (i - place) % count;
            if (away > count / 2f)
                away -= count;
            else if (away < -count / 2f)
                away += count;
            box.AnchoredPosition = box.AnchoredPosition with { X = away * step };
        }
        if (Centre == told)
            return;
        told = Centre;
        CentreHasChanged?.Invoke(told);
    }

    private int Wrapped(int index) => (index % Count + Count) % Count;
}
