using Engine;

namespace Halvik.Ui;

/// <summary>Shows the clock through a curve, which also gives its length.</summary>
public abstract class UiAnimatePopulatorCurve : UiAnimatePopulator
{
    [Needed] public Curve? curve;

    public float CurrentCurveValue => curve!.At(NormalizedPlaybackTime * TotalAnimationTime);

    protected override float TotalAnimationTime => curve!.Length;

    protected override bool Setup() => curve is { Keys.Count: > 0 } && base.Setup();
}
