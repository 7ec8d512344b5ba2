using System.Numerics;
using Engine;

namespace Halvik.Ui;

/// <summary>Also looks at how large the screen is to the eye: a small phone gets larger buttons than a tablet.</summary>
public abstract class OrvelCanvasScaler : CanvasScaler
{
    public bool adjustScaleFromPhysicalScreenSize = true;
    public bool setupWithDefaultValuesOnAwake = true;

    /// <summary>From the screen's diagonal in inches to a factor.</summary>
    public Curve scaleScreenSizeCurve = Curve.Constant(1);

    /// <summary>Diagonals in inches, and the factors at the ends; at the reference size the factor is 1.</summary>
    public record ScaleValues(
        float minScreenSize, float scaleMultiplierForMinScreenSize, float maxScreenSize, float scaleMultiplierForMaxScreenSize, float referenceScreenSize);

    public float PhysicalScreenSizeInInches => Host.Drawing.ScreenSize.Length() / Math.Max(Dpi, 1);

    protected abstract ScaleValues DefaultScaleValues { get; }
    protected abstract Vector2 DefaultReferenceResolution { get; }

    public void SetDefaultScaleValues()
    {
        scaling = CanvasScaling.WithScreen;
        scaleScreenSizeCurve = GetScaleCurveFromDefaultValues();
        referenceSize = DefaultReferenceResolution;
    }

    public Curve GetScaleCurveFromDefaultValues()
    {
        var values = DefaultScaleValues;
        return new Curve(
            new CurveKey(values.minScreenSize, values.scaleMultiplierForMinScreenSize),
            new CurveKey(values.referenceScreenSize, 1),
            new CurveKey(values.maxScreenSize, values.scaleMultiplierForMaxScreenSize));
    }

    protected override void CreateHook()
    {
        base.CreateHook();
        if (setupWithDefaultValuesOnAwake)
            SetDefaultScaleValues();
    }

    protected override float FactorWithScreen(Vector2 screen) =>
        base.FactorWithScreen(screen) * (adjustScaleFromPhysicalScreenSize ? scaleScreenSizeCurve.At(PhysicalScreenSizeInInches) : 1);
}
