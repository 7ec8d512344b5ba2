using Engine;

namespace Halvik;

/// <summary>The same for a camera without perspective, such as one that draws a map.</summary>
public class HorizontalSize : Component
{
    /// <summary>Half of what is seen from left to right, in units of the world.</summary>
    public float size = 5;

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
        camera.size = size * (pixels.W / pixels.Z);
    }
}
