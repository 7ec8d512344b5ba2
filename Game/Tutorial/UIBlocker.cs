using System.Numerics;
using Engine;
using Halvik.Ui;

namespace Game;

/// <summary>
/// Four strips that take all fingers, but for a hole around one element, and a hand or an arrow that points there. It covers
/// the whole screen, and counts in the units of its canvas from the lower left corner.
/// </summary>
public class UIBlocker : Component
{
    /// <summary>Below, above, left and right of the hole.</summary>
    [Needed] public Box[] blockers = [];

    [Needed] public Box? hand, arrow;

    /// <summary>Keeps everything shut for a moment, whatever the hole says.</summary>
    [Needed] public SceneObject? closed;

    /// <summary>The hole and the pointers have found their places.</summary>
    public event Action? HasChanged;

    /// <summary>None while everything is blocked, or nothing.</summary>
    public RectArea? Hole { get; private set; }

    public bool IsClosed
    {
        get => closed!.Active;
        set
        {
            if (closed!.Active != value)
                closed.Active = value;
        }
    }

    private Vector2 Size => ((BoxTransform)Transform).Size;

    public void Show(Canvas parent, RectArea screenRect, Vector2 handPosition, float handRotation, bool showArrow)
    {
        if (Object.Active && Hole == screenRect && hand!.BoxTransform.AnchoredPosition == handPosition && arrow!.Active == showArrow)
            return;
        BlockScreenRect(screenRect);
        SetHandPositionAndRotation(handPosition, handRotation);
        Begin(showArrow);
    }

    public void Show(Canvas canvas, bool showArrow)
    {
        Hole = null;
        Put(0, Vector2.Zero, Size);
        for (var i = 1; i < blockers.Length; i++)
            Put(i, Vector2.Zero, Vector2.Zero);
        Begin(showArrow);
    }

    public void Show(BoxTransform rect, bool showArrow)
    {
        var canvas = Canvas.Of(rect.Object)!;
        var pixels = rect.GetScreenRectangle(canvas);
        BlockScreenRect(new(pixels.Minimum / canvas.Root.ScaleFactor, pixels.Size / canvas.Root.ScaleFactor));
        Begin(showArrow);
    }

    private void Begin(bool showArrow)
    {
        hand!.Active = !showArrow;
        arrow!.Active = showArrow;
        Object.Active = true;
        HasChanged?.Invoke();
    }

    private void BlockScreenRect(RectArea hole)
    {
        Hole = hole;
        var (size, low, high) = (Size, hole.Minimum, hole.Maximum);
        Put(0, Vector2.Zero, new(size.X, low.Y));
        Put(1, new(0, high.Y), new(size.X, size.Y - high.Y));
        Put(2, new(0, low.Y), new(low.X, hole.Height));
        Put(3, new(high.X, low.Y), new(size.X - high.X, hole.Height));
    }

    private void Put(int strip, Vector2 corner, Vector2 size)
    {
        var box = blockers[strip].BoxTransform;
        box.AnchoredPosition = corner;
        box.SetSize(Vector2.Max(size, Vector2.Zero));
    }

    public void SetHandPositionAndRotation(Vector2 handPosition, float handRotation)
    {
        foreach (var pointer in (ReadOnlySpan<Box?>)[hand, arrow])
            pointer!.BoxTransform.AnchoredPosition = handPosition;
        ChangeHandRotation(handRotation);
    }

    public void ChangeHandRotation(float rotation)
    {
        foreach (var pointer in (ReadOnlySpan<Box?>)[hand, arrow])
            pointer!.Transform.LocalRotation = Angles.Turn(0, 0, rotation);
        HasChanged?.Invoke();
    }

    /// <summary>A new size of the window finds everything blocked as before.</summary>
    protected override void BoxHook()
    {
        if (Hole is null && blockers.Length > 0)
            Put(0, Vector2.Zero, Size);
    }

    public void Hide()
    {
        Hole = null;
        Object.Active = false;
    }
}
