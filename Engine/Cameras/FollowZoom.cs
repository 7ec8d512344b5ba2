using System.Numerics;

namespace Engine;

/// <summary>
/// Keeps a visible width around what a virtual camera looks at, whatever the distance, by changing its angle.
/// An orthographic camera has no angle; whoever drives it reads width, damping and limits here.
/// </summary>
public sealed class FollowZoom : Component
{
    public float width = 35;
    public float damping = 1;
    public float minimumFieldOfView = 4;
    public float maximumFieldOfView = 60;

    internal void Arrange(VirtualCamera camera, float seconds)
    {
        if (camera.lookAt.Live is not { } looked)
            return;
        var distance = MathF.Max(.01f, Vector3.Distance(camera.Transform.Position, looked.Position));
        var wanted = Math.Clamp(2 * MathF.Atan(width / 2 / distance) * Angles.ToDegrees, minimumFieldOfView, maximumFieldOfView);
        if (float.IsFinite(wanted))
            camera.fieldOfView = wanted + (camera.fieldOfView - wanted) * VirtualCamera.Left(damping, seconds);
    }
}
