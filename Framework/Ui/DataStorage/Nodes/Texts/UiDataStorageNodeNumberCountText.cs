/*
 * Derives a number from the playback position of an animation instead of running a timer of its
 * own. SetCountValues stores both ends and gives the animation its length; FormatText then reads
 * the position, rounds the value and hands it to the base class as number. A small node beside it
 * holds a plain count with a default.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>A number that follows a clock from a start to a target. Set both, then play the clock.</summary>
public class UiDataStorageNodeNumberCountText : UiDataStorageNodeNumberText
{
    public UiDataStorageNodeAnimate? animateCountDataStorage;

    /// <summary>Seconds of a count, or seconds for each unit of difference when perInterval is on.</summary>
    public float linearDuration = 1;
    public bool perInterval;

    public double StartValue { get; private set; }
    public double TargetValue { get; private set; }

    /// <summary>
    /// Without a live animation the position counts as 1, so the target shows at once.
    /// </summary>
    public double RawCurrentValue => Lerp(StartValue, TargetValue, animateCountDataStorage.Live?.NormalizedPlaybackTime ?? 1);

    /// <summary>
    /// Only Floor and Ceiling act here; the other options leave the raw value, and FormatText
    /// applies them through Round.
    /// </summary>
    public double CurrentValue => valueRoundingOption switch
    {
        ValueRoundingOption.Floor => Math.Floor(RawCurrentValue),
        ValueRoundingOption.Ceiling => Math.Ceiling(RawCurrentValue),
        _ => RawCurrentValue,
    };

    public void SetCountValues(double startValue, double targetValue)
    {
        StartValue = startValue;
        TargetValue = targetValue;
        // The distance has no sign, so counting down takes as long as counting up: from 10 to 30
        // at 0.5 per unit lasts 10 seconds.
        animateCountDataStorage.Live?.SetAnimationTimeValues(perInterval ? (float)Math.Abs(targetValue - startValue) * linearDuration : linearDuration);
    }

    public override string FormatText(string originalText)
    {
        // Overwrites number on each call, so a value given to SetNumber does not outlast the next
        // formatting.
        number = Round(CurrentValue);
        return base.FormatText(originalText);
    }

    public override void RemapReferences(ReferenceMap referenceMap)
    {
        base.RemapReferences(referenceMap);
        referenceMap.TryRemap(ref animateCountDataStorage);
    }

    /// <summary>
    /// An endless difference would give NaN at alpha 0, so the target is returned instead.
    /// </summary>
    public static double Lerp(double start, double target, double alpha) => double.IsFinite(target - start) ? start + (target - start) * alpha : target;
}

public class UiDataStorageNodeCount : UiDataStorageNode
{
    public int defaultValue;
    public IntegerValue countValue = new();

    public virtual int Count
    {
        // The default serves only until a count is assigned; setting Count leaves defaultValue as
        // it is.
        get => countValue.Assigned ? countValue.Value : defaultValue;
        set => countValue.Value = value;
    }
}
