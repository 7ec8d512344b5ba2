/*
 * SetTarget records where the target stands, and each frame adds the target's step since then to
 * this transform.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Moves as its target moves, and keeps the distance to it.</summary>
public class Follower : Component
{
    private Transform? target;
    private Vector3 priorPosition;

    public void SetTarget(Transform? target)
    {
        this.target = target;
        // Without this start value, the first frame would add the whole way from the former
        // position as one jump.
        if (target.Live is { } followed)
            priorPosition = followed.Position;
    }

    protected override void FrameHook()
    {
        if (target.Live is not { } followed)
            return;
        Transform.Position += followed.Position - priorPosition;
        priorPosition = followed.Position;
    }
}
