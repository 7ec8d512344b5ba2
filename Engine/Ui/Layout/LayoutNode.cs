namespace Engine;

/// <summary>
/// What the layout remembers of a box that arranges itself or its children: which wishes it told last, and what is
/// still to be measured or placed. A change stops here unless the box's own wishes have changed with it.
/// </summary>
internal sealed class LayoutNode(BoxTransform box)
{
    private readonly List<SizeFitter> fitters = [];
    private readonly bool[] measure = [true, true], place = [true, true];
    private readonly LayoutSizes[] told = [LayoutSizes.Unset, LayoutSizes.Unset];
    private bool placing;

    public LayoutGroup? Group { get; private set; }
    public BoxTransform Box => box;
    public bool Queued;
    public int Run, Rounds;

    private bool IsEmpty => Group is null && fitters.Count == 0;

    public static void Join(Component part)
    {
        if (part.Transform is not BoxTransform box)
            return;
        var node = box.Layout ??= new LayoutNode(box);
        if (part is SizeFitter fitter)
            node.fitters.Add(fitter);
        else
            node.Group = (LayoutGroup)part;
        node.Mark();
        box.ParentBox?.Layout?.Mark();
    }

    public static void Leave(Component part)
    {
        if (part.Transform is not BoxTransform { Layout: { } node } box)
            return;
        if (part is SizeFitter fitter)
            node.fitters.Remove(fitter);
        else if (ReferenceEquals(node.Group, part))
            node.Group = null;
        if (node.IsEmpty)
            box.Layout = null;
        box.ParentBox?.Layout?.Mark();
    }

    /// <summary>Something inside wishes another size, or the children are others.</summary>
    public void Mark()
    {
        measure[0] = measure[1] = place[0] = place[1] = true;
        Host.Ui.Layout.Enqueue(this);
    }

    /// <summary>The box itself has got another size.</summary>
    public void BoxHasChanged()
    {
        // Heights may depend on the new width.
        measure[1] = place[0] = place[1] = true;
        if (!placing)
            Host.Ui.Layout.Enqueue(this);
    }

    public void ChildHasResized()
    {
        if (placing)
            measure[1] = true;
        else if (Group is { KeepsChildSizes: true })
            Mark();
    }

    public void Update()
    {
        if (IsEmpty || !box.HasObject || !box.Object.ActiveInHierarchy)
            return;
        for (var axis = 0; axis < 2; axis++)
        {
            if (Measure(axis) && TellParent())
                return;
            Place(axis);
        }
    }

    private bool TellParent()
    {
        if (box.ParentBox?.Layout is not { Group: { } group } parent || !group.Arranges(box))
            return false;
        parent.Mark();
        return true;
    }

    /// <summary>True if the box now wishes something else than before.</summary>
    private bool Measure(int axis)
    {
        if (!measure[axis])
            return false;
        measure[axis] = false;
        if (Group is { } group)
        {
            if (axis == 0)
                group.Collect();
            foreach (var child in group.Arranged)
                child.Layout?.Measure(axis);
            group.CallMeasure(axis);
        }
        var wishes = LayoutSizes.Of(box, axis);
        if (wishes == told[axis])
            return false;
        told[axis] = wishes;
        return true;
    }

    private void Place(int axis)
    {
        if (!place[axis])
            return;
        placing = true;
        foreach (var fitter in fitters)
            fitter.Fit(box, axis);
        Group?.CallPlace(axis);
        placing = false;
        place[axis] = false;
        if (Group is not { } group)
            return;
        foreach (var child in group.Arranged)
            child.Layout?.Place(axis);
    }
}
