using System.Numerics;
using Engine;

namespace Halvik;

/// <summary>Keeps what a camera sees from left to right, whatever the shape of the window.</summary>
public abstract class KeepsWidth : Component
{
    private Camera? targetCamera;

    /// <summary>The camera draws to so many pixels, across and up.</summary>
    protected abstract void Fit(Camera camera, Vector2 pixels);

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
        var area = camera.PixelArea;
        Fit(camera, new(area.Z, area.W));
    }
}
