namespace Engine;

/// <summary>What a box wishes along one axis. Negative means: not set.</summary>
public readonly record struct LayoutSizes(float Minimum, float Preferred, float Flexible = -1)
{
    public static readonly LayoutSizes Unset = new(-1, -1);

    /// <summary>
    /// The wishes of a box: each value from the enabled part of the highest priority that sets it;
    /// at equal priority the larger holds. Values that nobody sets are 0.
    /// </summary>
    public static LayoutSizes Of(BoxTransform box, int axis)
    {
        Choice minimum = default, preferred = default, flexible = default;
        var parts = box.Object.Components;
        for (var i = 0; i < parts.Count; i++)
        {
            if (parts[i] is not ILayoutSizes wishes || !parts[i].ActiveAndEnabled)
                continue;
            var sizes = wishes.SizesAlong(axis);
            var priority = wishes.LayoutPriority;
            minimum.Offer(sizes.Minimum, priority);
            preferred.Offer(sizes.Preferred, priority);
            flexible.Offer(sizes.Flexible, priority);
        }
        return new LayoutSizes(minimum.Value, Math.Max(minimum.Value, preferred.Value), flexible.Value);
    }

    private struct Choice
    {
        public float Value;
        private int priority;
        private bool taken;

        public void Offer(float value, int priority)
        {
            if (!(value >= 0) || taken && priority < this.priority)
                return;
            Value = taken && priority == this.priority ? Math.Max(Value, value) : value;
            this.priority = priority;
            taken = true;
        }
    }
}

/// <summary>A part that has wishes about the size of its box: texts, pictures, layout elements, groups.</summary>
public interface ILayoutSizes
{
    int LayoutPriority { get; }

    /// <summary>Axis 0 is asked wholly before axis 1, so heights may depend on the width of the box.</summary>
    LayoutSizes SizesAlong(int axis);
}
