using Engine;

namespace Halvik.Ui;

public class UiAnimatePopulatorAlpha : UiAnimatePopulatorCurve
{
    /// <summary>Fades one graphic alone.</summary>
    public Graphic? graphic;
    public CanvasGroup? canvasGroup;

    private float designedAlpha;

    protected override void Initialise()
    {
        base.Initialise();
        designedAlpha = Opaque.A;
    }

    protected override void RefreshAnimate()
    {
        var alpha = CurrentCurveValue;
        if (graphic.Live is { } faded)
            faded.colour = Opaque.WithAlpha(designedAlpha * alpha);
        if (canvasGroup.Live is { } group)
            group.alpha = alpha;
    }

    private Colour Opaque => graphic.Live is IHasAlpha own ? own.OpaqueColour : graphic.Live?.colour ?? Colour.White;
}
