using System.Numerics;

namespace Engine;

/// <summary>
/// A long list that has rows only for what is seen. Each row is told which index it shows (method ScrollCellIndex)
/// and when it is taken away (CellCleared).
/// </summary>
public class RecyclingList : Component
{
    [Needed] public ScrollView? view;

    /// <summary>An inactive row below the content; the others are copied from it.</summary>
    [Needed] public SceneObject? row;
    public float rowHeight = 100;
    public float spacing;

    private readonly List<(SceneObject Row, int Index)> shown = [];
    private readonly Stack<SceneObject> free = new();
    private int count;
    private float? scrollTarget, scrollSpeed;

    public IReadOnlyList<(SceneObject Row, int Index)> Shown => shown;

    public int Count
    {
        get => count;
        set
        {
            if (count == value)
                return;
            count = Math.Max(value, 0);
            FitContent();
        }
    }

    private BoxTransform Content => view!.content!;
    private float Step => Math.Max(rowHeight + spacing, 1);

    /// <summary>Tells all rows again what they show.</summary>
    public void Refresh()
    {
        foreach (var (thing, index) in shown.ToArray())
            thing.Send("ScrollCellIndex", index);
    }

    public void Clear() => Count = 0;

    /// <summary>Brings a row to the top, at once or at a speed in units per second.</summary>
    public void ScrollTo(int index, float speed = 0)
    {
        var longest = Math.Max(Content.Height - view!.View.Height, 0);
        scrollTarget = Math.Clamp(index * Step, 0, longest);
        scrollSpeed = speed > 0 ? speed : null;
        view.Velocity = Vector2.Zero;
    }

    protected override void StartHook()
    {
        row!.Active = false;
        FitContent();
    }

    protected override void LateFrameHook()
    {
        Scroll();
        var above = Math.Max(Content.AnchoredPosition.Y, 0);
        var first = Math.Max((int)(above / Step), 0);
        var last = Math.Min((int)((above + view!.View.Height) / Step), count - 1);
        for (var i = shown.Count - 1; i >= 0; i--)
        {
            if (shown[i].Index >= first && shown[i].Index <= last)
                continue;
            var (thing, _) = shown[i];
            shown.RemoveAt(i);
            thing.Send("CellCleared");
            thing.Active = false;
            free.Push(thing);
        }
        for (var index = first; index <= last; index++)
        {
            if (!IsShown(index))
                Show(index);
        }
    }

    private void Scroll()
    {
        if (scrollTarget is not { } target)
            return;
        var place = Content.AnchoredPosition;
        var way = target - place.Y;
        var step = scrollSpeed is { } speed ? speed * (float)Host.Clock.UnscaledDelta : float.MaxValue;
        if (MathF.Abs(way) <= step)
            scrollTarget = null;
        Content.AnchoredPosition = place with { Y = place.Y + Math.Clamp(way, -step, step) };
    }

    private bool IsShown(int index)
    {
        foreach (var one in shown)
        {
            if (one.Index == index)
                return true;
        }
        return false;
    }

    private void Show(int index)
    {
        var thing = free.TryPop(out var used) ? used : row!.Copy(Content.Object);
        var box = (BoxTransform)thing.Transform;
        box.AnchorMinimum = new Vector2(0, 1);
        box.AnchorMaximum = Vector2.One;
        box.Pivot = new Vector2(.5f, 1);
        box.SizeDelta = new Vector2(0, rowHeight);
        box.AnchoredPosition = new Vector2(0, -index * Step);
        shown.Add((thing, index));
        thing.Active = true;
        thing.Send("ScrollCellIndex", index);
    }

    private void FitContent()
    {
        if (view.Live?.content.Live is not { } content)
            return;
        content.AnchorMinimum = new Vector2(0, 1);
        content.AnchorMaximum = Vector2.One;
        content.Pivot = new Vector2(.5f, 1);
        content.SizeDelta = content.SizeDelta with { Y = Math.Max(count * Step - spacing, 0) };
    }
}
