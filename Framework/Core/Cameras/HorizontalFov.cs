using Engine;

namespace Halvik;

/// <summary>Keeps what a camera sees from left to right, whatever the shape of the window.</summary>
public class HorizontalFov : Component
{
    private const float RadiansPerDegree = .017453292f, DegreesPerRadian = 57.29578f;

    /// <summary>Degrees, from 1 to 179.</summary>
    public float fieldOfView = 45;

    private Camera? targetCamera;

    protected override void CreateHook() => targetCamera = Object.Get<Camera>();
    protected override void EnableHook() => Refresh();
    protected override void FrameHook() => Refresh();

    private void Refresh()
    {
        if (targetCamera.Live is not { } camera)
        {
            enabled = false;
            return;
        }
        var pixels = camera.PixelArea;
        camera.fieldOfView = 2 * MathF.Atan(pixels.W / (pixels.Z / MathF.Tan(fieldOfView * .5f * RadiansPerDegree))) * DegreesPerRadian;
    }
}
