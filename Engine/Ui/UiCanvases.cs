namespace Engine;

/// <summary>All canvases: fits them to the screen, lays them out and prepares them for drawing.</summary>
public sealed partial class UiCanvases
{
    private readonly List<Canvas> canvases = [];
    private readonly List<Canvas> standing = [];
    private int arrivals;
    private bool sorted = true;

    /// <summary>
    /// The canvases that are drawn on their own, from the lowest to the topmost. Each draws what is below it,
    /// except other canvases that stand alone.
    /// </summary>
    public IReadOnlyList<Canvas> Canvases
    {
        get
        {
            if (!sorted)
                Sort();
            return standing;
        }
    }

    /// <summary>Screen pixels for one point of a screen with 160 dots per inch. Grows with the display's scaling.</summary>
    public float PixelsPerPoint { get; set; } = 1;

    internal LayoutPass Layout { get; } = new();

    internal void Add(Canvas canvas)
    {
        canvas.Arrival = arrivals++;
        canvases.Add(canvas);
        sorted = false;
        LookBelowHasChanged(canvas.Object);
    }

    internal void Remove(Canvas canvas)
    {
        canvases.Remove(canvas);
        sorted = false;
        LookBelowHasChanged(canvas.Object);
    }

    /// <summary>A canvas has got another order or stands elsewhere.</summary>
    internal void SortCanvases(Canvas changed)
    {
        sorted = false;
        if (changed.HasObject)
            LookBelowHasChanged(changed.Object);
    }

    /// <summary>Follows the window. Runs before pointer events, so that nobody presses where a button stood before.</summary>
    internal void FitToScreen()
    {
        for (var i = 0; i < canvases.Count; i++)
        {
            var canvas = canvases[i];
            try
            {
                canvas.Fit();
            }
            catch (Exception exception)
            {
                Host.Faults.Report(exception, canvas, "scaling");
            }
        }
    }

    internal void Arrange()
    {
        FitToScreen();
        Layout.Run();
        Pack();
    }

    /// <summary>An object was placed, moved or taken away.</summary>
    internal void TreeHasChanged(SceneObject changed) => OrderHasChanged(changed);

    internal void OrderHasChanged(SceneObject changed)
    {
        if (changed.Transform is not BoxTransform box)
            return;
        LayoutPass.ChildrenHaveChanged(box);
        LookHasChanged(changed);
    }

    internal void ActivityHasChanged(SceneObject changed) => OrderHasChanged(changed);

    /// <summary>Something that is only applied while packing has changed: alpha, a mask, an order.</summary>
    internal void LookHasChanged(SceneObject changed) => PackAgain(changed);

    /// <summary>The same for what also fades, cuts or moves the canvases below that are drawn on their own.</summary>
    internal void LookBelowHasChanged(SceneObject changed)
    {
        PackAgain(changed);
        PackBelowAgain(changed);
    }

    partial void PackAgain(SceneObject changed);
    partial void PackBelowAgain(SceneObject changed);
    partial void Pack();

    private void Sort()
    {
        sorted = true;
        standing.Clear();
        foreach (var canvas in canvases)
        {
            if (canvas.StandsAlone)
                standing.Add(canvas);
        }
        standing.Sort(static (a, b) => a.order != b.order ? a.order.CompareTo(b.order) : a.Arrival.CompareTo(b.Arrival));
    }
}
