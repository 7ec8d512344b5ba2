using Engine;

namespace Halvik.Ui;

public class Ui3dAnimatePopulatorShaderFloatProperty : UiAnimatePopulatorCurve
{
    [Needed] public MeshRenderer? meshRenderer;
    public string shaderPropertyName = "";

    private Material? material;

    protected override bool Setup() => meshRenderer != null && base.Setup();

    protected override void RefreshAnimate()
    {
        if (meshRenderer.Live is not { } renderer)
            return;
        renderer.material = material ??= renderer.material?.Copy() ?? new Material(Object.Name);
        material.Set(shaderPropertyName, CurrentCurveValue);
    }
}
