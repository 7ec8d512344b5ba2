using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Arranges the boxes directly below it. Subclasses measure and place along one axis at a time:
/// across (0) wholly before upright (1).
/// </summary>
public abstract class LayoutGroup : Component, ILayoutSizes
{
    private readonly List<BoxTransform> arranged = [];
    private readonly LayoutSizes[] sizes = [LayoutSizes.Unset, LayoutSizes.Unset];

    [field: Stored] public Padding padding { get; set => Set(ref field, value); }
    [field: Stored] public Align align { get; set => Set(ref field, value); } = Align.TopLeft;

    public virtual int LayoutPriority => 0;

    public virtual LayoutSizes SizesAlong(int axis) => sizes[axis];

    /// <summary>The children that take part, in order. Valid from collecting to placing.</summary>
    protected internal ReadOnlySpan<BoxTransform> Arranged => CollectionsMarshal.AsSpan(arranged);

    /// <summary>The group reads the sizes that its children have instead of setting them.</summary>
    internal virtual bool KeepsChildSizes => false;

    /// <summary>Finds the children that take part: active boxes that don't opt out.</summary>
    protected virtual void CollectChildren(List<BoxTransform> into)
    {
        var children = Object.Children;
        for (var i = 0; i < children.Count; i++)
        {
            if (children[i].Active && children[i].Transform is BoxTransform box && Arranges(box))
                into.Add(box);
        }
    }

    /// <summary>Says by <see cref="SetSizes"/> what the group as a whole wishes.</summary>
    protected abstract void MeasureAlong(int axis);

    protected abstract void PlaceAlong(int axis);

    protected void SetSizes(int axis, LayoutSizes wishes) => sizes[axis] = wishes;

    /// <summary>For whoever has moved the children about: in the next layout, which is still in this frame, they return to their places.</summary>
    public void PlaceAnew() => MarkLayout();

    /// <summary>Marks the group for the next layout, which is still in this frame.</summary>
    protected void MarkLayout()
    {
        if (HasObject && ActiveAndEnabled)
            (Transform as BoxTransform)?.Layout?.Mark();
    }

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        MarkLayout();
    }

    protected override void EnableHook() => LayoutNode.Join(this);
    protected override void DisableHook() => LayoutNode.Leave(this);
    protected override void AnimatedHook() => MarkLayout();

    internal bool Arranges(BoxTransform child) =>
        child.Object.Get<LayoutElement>() is not { ignoresLayout: true, ActiveAndEnabled: true };

    internal void Collect()
    {
        arranged.Clear();
        Guarded(0, 0);
    }

    internal void CallMeasure(int axis) => Guarded(1, axis);
    internal void CallPlace(int axis) => Guarded(2, axis);

    private void Guarded(int step, int axis)
    {
        try
        {
            if (step == 0)
                CollectChildren(arranged);
            else if (step == 1)
                MeasureAlong(axis);
            else
                PlaceAlong(axis);
        }
        catch (Exception exception)
        {
            Host.Faults.Report(exception, this, "layout");
        }
    }
}
