using System.Numerics;
using Engine;
using Halvik.Ui;

namespace Content.Store;

/// <summary>Slides down from the upper edge of the screen with its clock, and back.</summary>
public class SlidesIn : UiAnimatePopulatorCurve
{
    /// <summary>How far it comes.</summary>
    public float way = 170;

    private Vector2 place;

    protected override void Initialise()
    {
        base.Initialise();
        place = ((BoxTransform)Transform).AnchoredPosition;
    }

    protected override void RefreshAnimate()
    {
        var box = (BoxTransform)Transform;
        var left = 1 - CurrentCurveValue;
        box.AnchoredPosition = place + new Vector2(0, left * left * way);
    }
}
