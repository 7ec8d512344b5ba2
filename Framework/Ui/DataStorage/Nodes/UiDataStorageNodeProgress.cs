/*
 * Supplies a share of progress from a stored value, a default or a counting number. Readers go
 * through the virtual Progress, so a derived node can compute the share, or refresh a text, at the
 * moment of reading.
 */
using Engine;
using Halvik.Helper;

namespace Halvik.Ui;

/// <summary>How far something has come, 0 to 1: a bar, a ring.</summary>
public class UiDataStorageNodeProgress : UiDataStorageNode
{
    public float defaultValue;
    public FloatValue progressValue = new();

    public virtual float Progress
    {
        // The default serves only while nothing is assigned; an assigned 0 counts as a value.
        get => progressValue.Assigned ? progressValue.Value : defaultValue;
        set => progressValue.Value = value;
    }
}

/// <summary>Keeps a number text in step with the progress: whoever reads the one renews the other.</summary>
public class UiDataStorageNodeProgressNumber : UiDataStorageNodeProgress
{
    public UiDataStorageNodeNumberText? numberText;
    public float lowValue;
    public float highValue;

    public override float Progress
    {
        get
        {
            var progress = base.Progress;
            // Only the text is clamped, not the returned progress. With a range of 20 to 120, a
            // progress of 0.25 shows 45 and one of 1.5 shows 120.
            numberText.Live?.SetNumber(lowValue + MathfHelper.Clamp01(progress) * (highValue - lowValue));
            return progress;
        }
    }

    public void SetRange(float low, float high) => (lowValue, highValue) = (low, high);

    public override void RemapReferences(ReferenceMap referenceMap)
    {
        base.RemapReferences(referenceMap);
        referenceMap.TryRemap(ref numberText);
    }
}

/// <summary>A bar that follows a counting number.</summary>
public class UiDataStorageNodeNumberCountProgress : UiDataStorageNodeProgress
{
    public UiDataStorageNodeNumberCountText? numberCountText;
    public float minimumValue;
    public float maximumValue;

    public override float Progress
    {
        get
        {
            if (numberCountText.Live is not { } count)
                return base.Progress;
            // From 100 to 300, a count of 150 gives 0.25. Equal ends divide by zero, which in
            // floats yields NaN or an infinity and no exception.
            var share = ((float)count.RawCurrentValue - minimumValue) / (maximumValue - minimumValue);
            // Equal ends give 0 whatever the count. The negated test catches NaN as well as
            // negative shares, which share <= 0 would not.
            return minimumValue == maximumValue || !(share > 0) ? 0 : share > 1 ? 1 : share;
        }
        // The stored value shows only while there is no live counting text.
        set => base.Progress = value;
    }

    public override void RemapReferences(ReferenceMap referenceMap)
    {
        base.RemapReferences(referenceMap);
        referenceMap.TryRemap(ref numberCountText);
    }
}
