using System.Numerics;
using Engine;

namespace Halvik.Ui;

/// <summary>Moves a thing of the world to a place on the screen of its camera.</summary>
public class Ui3dTransformPopulator : UiBaseTransformPopulator
{
    [Needed] public Camera? ui3dCamera;

    protected override Vector3 CurrentScreenPosition
    {
        get => ui3dCamera!.ToScreen(Transform.Position);
        set => Transform.Position = ui3dCamera!.ToWorld(value);
    }

    protected override RectArea CurrentScreenRectangle
    {
        get => default;
        set { }
    }

    protected override void RefreshTransform() => RefreshTransform(true);

    protected override bool Setup() => ui3dCamera != null && base.Setup();
}
