using System.Numerics;

namespace Engine;

/// <summary>A straight look into the world. The direction has length 1.</summary>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 At(float distance) => Origin + Direction * distance;

    /// <summary>Where the ray meets the level ground of that height; none when it runs beside it.</summary>
    public Vector3? Ground(float height = 0)
    {
        if (MathF.Abs(Direction.Y) < 1e-6f)
            return null;
        var distance = (height - Origin.Y) / Direction.Y;
        return distance < 0 ? null : At(distance) with { Y = height };
    }
}

public readonly record struct RayHit(Collider Collider, Vector3 Point, float Distance)
{
    public SceneObject Object => Collider.Object;
}
