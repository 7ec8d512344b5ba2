using System.Numerics;
using Engine;

namespace Game;

/// <summary>A camera that goes along with somebody while it is wanted.</summary>
public class FollowCamera : Component
{
    [Needed] public Follower? followTarget;
    [Needed] public SceneObject? followCam;
    public Vector3 followOffset;

    public void EnableFollow(bool enabled, Transform? target)
    {
        if (enabled && target.Live is { } followed)
            followTarget!.Transform.Position = followed.Position + followOffset;
        followTarget!.SetTarget(enabled ? target : null);
        followCam!.Active = enabled;
    }
}
