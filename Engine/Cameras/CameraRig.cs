using System.Numerics;

namespace Engine;

/// <summary>Sits beside the real camera and places it where the active virtual camera wants it.</summary>
public sealed class CameraRig : Component
{
    /// <summary>Seconds of the glide from one virtual camera to the next.</summary>
    public float blendSeconds = 1;

    private Camera? camera;
    private VirtualCamera? active;
    private float blended;
    private Vector3 fromPosition;
    private Quaternion fromRotation;
    private float fromSize, fromAngle;

    /// <summary>The real camera stands in its place for this frame. Whatever faces the camera turns now.</summary>
    public event Action? HasPlaced;

    public VirtualCamera? Active => active.Live;

    protected override void EnableHook() => camera = Object.Get<Camera>();

    protected override void LateFrameHook()
    {
        var seconds = (float)Host.Clock.UnscaledDelta;
        var wanted = Host.Cameras.Active;
        if (camera == null || wanted == null)
            return;
        if (active != wanted)
        {
            // The first one of all is simply there.
            blended = active == null ? blendSeconds : 0;
            (fromPosition, fromRotation, fromSize, fromAngle) = (Transform.Position, Transform.Rotation, camera.size, camera.fieldOfView);
            active = wanted;
        }
        active.Arrange(seconds);
        if (!camera.orthographic)
            active.Object.Get<FollowZoom>().Live?.Arrange(active, seconds);

        blended += seconds;
        var t = blendSeconds <= 0 ? 1 : Math.Clamp(blended / blendSeconds, 0, 1);
        t = t * t * (3 - 2 * t);
        Transform.Position = t >= 1 ? active.Transform.Position : Vector3.Lerp(fromPosition, active.Transform.Position, t);
        Transform.Rotation = t >= 1 ? active.Transform.Rotation : Quaternion.Slerp(fromRotation, active.Transform.Rotation, t);
        camera.size = fromSize + (active.size - fromSize) * t;
        camera.fieldOfView = fromAngle + (active.fieldOfView - fromAngle) * t;
        camera.near = active.near;
        camera.far = active.far;
        HasPlaced?.Invoke();
    }
}
