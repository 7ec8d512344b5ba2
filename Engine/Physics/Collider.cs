using System.Numerics;

namespace Engine;

/// <summary>A shape that rays hit and that enters and leaves trigger boxes. The layer is that of its object.</summary>
public abstract class Collider : Component
{
    /// <summary>In the world, as it stands now.</summary>
    public abstract Bounds Bounds { get; }

    public abstract bool Contains(Vector3 point);

    /// <summary>The first hit within the distance.</summary>
    public abstract bool Cast(in Ray ray, float within, out float distance);

    protected override void CreateHook() => Host.Physics.Add(this);

    protected override void DestroyHook() => Host.Physics.Remove(this);
}

/// <summary>The level ground, without end: dragging must not die at the edge of a picture.</summary>
public sealed class GroundCollider : Collider
{
    public override Bounds Bounds => new(Transform.Position, new Vector3(1e6f, 0, 1e6f));

    public override bool Contains(Vector3 point) => point.Y <= Transform.Position.Y;

    public override bool Cast(in Ray ray, float within, out float distance)
    {
        distance = ray.Ground(Transform.Position.Y) is { } point ? Vector3.Distance(ray.Origin, point) : float.PositiveInfinity;
        return float.IsFinite(distance) && distance <= within;
    }
}
