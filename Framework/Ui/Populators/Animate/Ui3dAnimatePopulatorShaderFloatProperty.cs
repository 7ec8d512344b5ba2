using Engine;

namespace Halvik.Ui;

public class Ui3dAnimatePopulatorShaderFloatProperty : UiAnimatePopulatorCurve
{
    [Needed] public MeshRenderer? meshRenderer;
    public string shaderPropertyName = "";

    protected override bool Setup()
    {
        if (meshRenderer == null)
            return false;
        // Others may share the material that it came with.
        meshRenderer.material = meshRenderer.material?.Copy() ?? new Material(Object.Name);
        return base.Setup();
    }

    /// <summary>The last copy counts: several of these may drive one renderer.</summary>
    protected override void RefreshAnimate() => meshRenderer.Live?.material?.Set(shaderPropertyName, CurrentCurveValue);
}
