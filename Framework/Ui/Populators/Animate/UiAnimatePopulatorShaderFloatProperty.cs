using Engine;

namespace Halvik.Ui;

/// <summary>Drives a number in the material of a graphic, on a copy of its own.</summary>
public class UiAnimatePopulatorShaderFloatProperty : UiAnimatePopulatorCurve
{
    [Needed] public Graphic? maskableGraphic;
    public string shaderPropertyName = "";

    private OwnMaterial? material;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (maskableGraphic.Live is { } graphic)
            material = new OwnMaterial(graphic);
    }

    protected override bool Setup() => material is not null && base.Setup();

    protected override void RefreshAnimate() => material?.Set(shaderPropertyName, CurrentCurveValue);
}
