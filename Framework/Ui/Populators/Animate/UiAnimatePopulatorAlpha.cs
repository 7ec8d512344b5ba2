/*
 * Writes the curve's value at the clock's present time into a graphic's fade, a canvas group's
 * alpha or both, skipping whichever is not there.
 */
using Engine;

namespace Halvik.Ui;

public class UiAnimatePopulatorAlpha : UiAnimatePopulatorCurve
{
    /// <summary>Fades one graphic alone.</summary>
    public Graphic? graphic;
    public CanvasGroup? canvasGroup;

    protected override void RefreshAnimate()
    {
        var alpha = CurrentCurveValue;
        if (graphic.Live is { } faded)
            faded.fade = alpha;
        if (canvasGroup.Live is { } group)
            group.alpha = alpha;
    }
}
