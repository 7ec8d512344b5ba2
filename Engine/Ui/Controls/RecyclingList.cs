namespace Engine;

/// <summary>A row that is used again and again for other entries.</summary>
public interface IListRow
{
    /// <summary>You show this entry now.</summary>
    void ScrollCellIndex(int index);

    /// <summary>You are taken away.</summary>
    void CellCleared();
}

/// <summary>A long list that has rows only for what is seen. They are copies of one template, all of one size.</summary>
public class RecyclingList : ScrollView
{
    private readonly List<(int Index, SceneObject Row)> shown = [];
    private readonly Stack<SceneObject> spare = new();
    private int scrollsTo = -1;
    private float scrollSpeed, placedStep;

    /// <summary>A dormant tree, or a row that is hidden.</summary>
    [Needed] public SceneObject template = null!;

    /// <summary>From the start of one row to the start of the next.</summary>
    public float step = 100;

    public int totalCount;

    /// <summary>The rows that exist now, with the entry that each shows.</summary>
    public IReadOnlyList<(int Index, SceneObject Row)> Shown => shown;

    private int Axis => vertical ? 1 : 0;

    /// <summary>Tells all visible rows their entry again.</summary>
    public void RefreshRows()
    {
        Renew();
        for (var i = 0; i < shown.Count; i++)
            Tell(shown[i].Row, shown[i].Index);
    }

    public void Clear()
    {
        totalCount = 0;
        Renew();
    }

    /// <summary>Rolls until the entry is the first one seen, at units for each second; at speed 0 it is there at once.</summary>
    public void ScrollTo(int index, float speed = 0)
    {
        StopMoving();
        scrollsTo = Math.Clamp(index, 0, Math.Max(totalCount - 1, 0));
        scrollSpeed = speed;
        if (speed <= 0)
            Roll(float.PositiveInfinity);
    }

    public override void OnBeginDrag(Pointer pointer)
    {
        scrollsTo = -1;
        base.OnBeginDrag(pointer);
    }

    public override void OnWheel(Pointer pointer)
    {
        scrollsTo = -1;
        base.OnWheel(pointer);
    }

    protected override void LateFrameHook()
    {
        if (scrollsTo >= 0)
            Roll(scrollSpeed * (float)Host.Clock.UnscaledDelta);
        base.LateFrameHook();
        Renew();
    }

    private void Roll(float way)
    {
        Renew();
        var place = content.BoxTransform.AnchoredPosition;
        var most = Math.Max(content.BoxTransform.Size[Axis] - View.Size[Axis], 0);
        var goal = Math.Min(scrollsTo * step, most) * (vertical ? 1 : -1);
        var left = goal - place[Axis];
        place[Axis] += Math.Clamp(left, -way, way);
        content.BoxTransform.AnchoredPosition = place;
        if (Math.Abs(left) <= way)
            scrollsTo = -1;
    }

    private void Renew()
    {
        if (content == null || template == null || !(step > 0))
            return;
        if (placedStep != step)
            PlaceAnew();
        content.BoxTransform.SetSize(Axis, totalCount * step);
        var passed = content.BoxTransform.AnchoredPosition[Axis] * (vertical ? 1 : -1);
        var first = Math.Max((int)MathF.Floor(passed / step), 0);
        var end = Math.Min((int)MathF.Ceiling((passed + View.Size[Axis]) / step), totalCount);
        for (var i = shown.Count - 1; i >= 0; i--)
        {
            if (shown[i].Index >= first && shown[i].Index < end && !shown[i].Row.Destroyed)
                continue;
            Release(shown[i].Row);
            shown.RemoveAt(i);
        }
        for (var index = first; index < end; index++)
        {
            if (!IsShown(index))
                Show(index);
        }
    }

    /// <summary>Rows have got another size. What was seen first stays first.</summary>
    private void PlaceAnew()
    {
        if (placedStep > 0)
        {
            var place = content.BoxTransform.AnchoredPosition;
            place[Axis] *= step / placedStep;
            content.BoxTransform.AnchoredPosition = place;
        }
        placedStep = step;
        foreach (var (index, row) in shown)
        {
            if (!row.Destroyed)
                Place(row, index);
        }
    }

    private void Place(SceneObject row, int index)
    {
        var box = (BoxTransform)row.Transform;
        box.SetFromEdge(vertical ? Edge.Top : Edge.Left, index * step, box.Size[Axis]);
    }

    private bool IsShown(int index)
    {
        foreach (var row in shown)
        {
            if (row.Index == index)
                return true;
        }
        return false;
    }

    private void Show(int index)
    {
        if (!spare.TryPop(out var row) || row.Destroyed)
        {
            row = template.CopyDormant();
            row.Active = true;
            content.Add(row);
        }
        Place(row, index);
        row.Active = true;
        shown.Add((index, row));
        Tell(row, index);
    }

    private void Release(SceneObject row)
    {
        if (row.Destroyed)
            return;
        Tell(row, null);
        row.Active = false;
        spare.Push(row);
    }

    /// <summary>Without an entry, the row is taken away. One that throws doesn't keep the others from showing.</summary>
    private static void Tell(SceneObject row, int? index)
    {
        for (var i = 0; i < row.Components.Count; i++)
        {
            var part = row.Components[i];
            if (part.Live is not IListRow listener)
                continue;
            try
            {
                if (index is { } entry)
                    listener.ScrollCellIndex(entry);
                else
                    listener.CellCleared();
            }
            catch (Exception exception)
            {
                Host.Faults.Report(exception, part, index is null ? nameof(listener.CellCleared) : nameof(listener.ScrollCellIndex));
            }
        }
    }
}
