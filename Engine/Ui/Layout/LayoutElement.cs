namespace Engine;

/// <summary>Sizes set by hand. They win over what texts and pictures on the same box wish.</summary>
public class LayoutElement : Component, ILayoutSizes
{
    [field: Stored] public virtual float minimumWidth { get; set => Set(ref field, value); } = -1;
    [field: Stored] public virtual float minimumHeight { get; set => Set(ref field, value); } = -1;
    [field: Stored] public virtual float preferredWidth { get; set => Set(ref field, value); } = -1;
    [field: Stored] public virtual float preferredHeight { get; set => Set(ref field, value); } = -1;
    [field: Stored] public virtual float flexibleWidth { get; set => Set(ref field, value); } = -1;
    [field: Stored] public virtual float flexibleHeight { get; set => Set(ref field, value); } = -1;
    [field: Stored] public virtual int priority { get; set => Set(ref field, value); } = 1;

    /// <summary>The group above leaves this box alone.</summary>
    [field: Stored] public virtual bool ignoresLayout { get; set => Set(ref field, value); }

    int ILayoutSizes.LayoutPriority => priority;

    public virtual LayoutSizes SizesAlong(int axis) => axis == 0
        ? new LayoutSizes(minimumWidth, preferredWidth, flexibleWidth)
        : new LayoutSizes(minimumHeight, preferredHeight, flexibleHeight);

    /// <summary>For subclasses whose sizes depend on something else that has changed.</summary>
    protected void MarkLayout()
    {
        if (ActiveAndEnabled && Transform is BoxTransform box)
            box.MarkLayout();
    }

    protected override void EnableHook() => MarkLayout();
    protected override void DisableHook() => (Transform as BoxTransform)?.MarkLayout();
    protected override void AnimatedHook() => MarkLayout();

    private void Set<T>(ref T field, T value) where T : IEquatable<T>
    {
        if (field.Equals(value))
            return;
        field = value;
        if (HasObject)
            MarkLayout();
    }
}
