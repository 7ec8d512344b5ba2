using System.Numerics;

namespace Engine;

/// <summary>
/// Says where the real camera should stand. Of all enabled ones, that with the highest priority places it;
/// among equals, the one enabled last.
/// </summary>
public sealed class VirtualCamera : Component
{
    public int priority = 10;

    /// <summary>Stands at the offset from this, and turns about it when it turns.</summary>
    public Transform? follow;

    public Transform? lookAt;

    public Vector3 offset = new(0, 10, -10);

    /// <summary>Seconds in which nearly all of a lag is made up, along the followed thing's own axes. 0 follows at once.</summary>
    public Vector3 damping;

    /// <summary>Half the visible height of an orthographic camera.</summary>
    public float size = 35;

    /// <summary>Whole vertical angle of a perspective camera.</summary>
    public float fieldOfView = 40;

    public float near = .3f;
    public float far = 1000;

    private bool isPlaced;

    /// <summary>The one that places the real camera now.</summary>
    public bool IsActive => Host.Cameras.Active == this;

    protected override void EnableHook()
    {
        isPlaced = false;
        Host.Cameras.Add(this);
    }

    protected override void DisableHook() => Host.Cameras.Remove(this);

    /// <summary>Stands where it belongs at the next look, without gliding there.</summary>
    public void Jump() => isPlaced = false;

    internal void Arrange(float seconds)
    {
        if (follow.Live is { } followed)
        {
            var turn = followed.Rotation;
            var wanted = followed.Position + Vector3.Transform(offset, turn);
            if (isPlaced && damping != default)
            {
                var lag = Vector3.Transform(wanted - Transform.Position, Quaternion.Inverse(turn));
                wanted -= Vector3.Transform(lag * new Vector3(Left(damping.X, seconds), Left(damping.Y, seconds), Left(damping.Z, seconds)), turn);
            }
            Transform.Position = wanted;
            isPlaced = true;
        }
        if (lookAt.Live is { } looked)
            Transform.LookAt(looked.Position);
    }

    /// <summary>The part of a lag that is left after a time: a hundredth after the whole damping.</summary>
    internal static float Left(float damping, float seconds) => damping <= 1e-4f ? 0 : MathF.Exp(-4.6f * seconds / damping);
}

/// <summary>The enabled virtual cameras.</summary>
public sealed class VirtualCameraList
{
    private readonly List<VirtualCamera> cameras = [];

    public VirtualCamera? Active
    {
        get
        {
            VirtualCamera? best = null;
            foreach (var camera in cameras)
            {
                if (best == null || camera.priority >= best.priority)
                    best = camera;
            }
            return best;
        }
    }

    internal void Add(VirtualCamera camera) => cameras.Add(camera);

    internal void Remove(VirtualCamera camera) => cameras.Remove(camera);
}
