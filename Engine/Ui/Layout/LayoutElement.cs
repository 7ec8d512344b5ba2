namespace Engine;

/// <summary>Sizes set by hand. They win over what texts and pictures on the same box wish.</summary>
public class LayoutElement : Component, ILayoutSizes
{
    [Stored] private LayoutSizes across = LayoutSizes.Unset, upright = LayoutSizes.Unset;

    public virtual float minimumWidth { get => across.Minimum; set => Set(ref across, across with { Minimum = value }); }
    public virtual float minimumHeight { get => upright.Minimum; set => Set(ref upright, upright with { Minimum = value }); }
    public virtual float preferredWidth { get => across.Preferred; set => Set(ref across, across with { Preferred = value }); }
    public virtual float preferredHeight { get => upright.Preferred; set => Set(ref upright, upright with { Preferred = value }); }
    public virtual float flexibleWidth { get => across.Flexible; set => Set(ref across, across with { Flexible = value }); }
    public virtual float flexibleHeight { get => upright.Flexible; set => Set(ref upright, upright with { Flexible = value }); }
    [field: Stored] public virtual int priority { get; set => Set(ref field, value); } = 1;

    /// <summary>The group above leaves this box alone.</summary>
    [field: Stored] public virtual bool ignoresLayout { get; set => Set(ref field, value); }

    /// <summary>The sizes as they were set, whatever a subclass makes of them.</summary>
    public LayoutSizes StoredAlong(int axis) => axis == 0 ? across : upright;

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
