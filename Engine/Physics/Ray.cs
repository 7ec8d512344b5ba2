using System.Numerics;

namespace Engine;

/// <summary>A straight look into the world. The direction has length 1.</summary>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 At(float distance) => Origin + Direction * distance;

    /// <summary>Where the ray meets the level ground.</summary>
    public bool MeetsGround(out Vector3 point, float height = 0)
    {
        var distance = Direction.Y == 0 ? -1 : (height - Origin.Y) / Direction.Y;
        point = At(distance) with { Y = height };
        return distance >= 0;
    }
}

public readonly record struct RayHit(Collider Collider, Vector3 Point, float Distance)
{
    public SceneObject Object => Collider.Object;
}
