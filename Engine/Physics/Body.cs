using System.Numerics;

namespace Engine;

/// <summary>Something thrown: it flies, spins, bounces on the ground and comes to rest.</summary>
public sealed class Body : Component
{
    public float mass = 1;
    public bool usesGravity = true;

    /// <summary>Distance from its middle to the ground when it lies.</summary>
    public float radius = .15f;

    /// <summary>Part of the speed that a bounce keeps.</summary>
    public float bounce = .4f;

    /// <summary>Height of the ground below it.</summary>
    public float ground;

    private Vector3 velocity, spin;

    public Vector3 Velocity
    {
        get => velocity;
        set
        {
            if (!float.IsFinite(value.X + value.Y + value.Z))
                return;
            velocity = value;
            IsAsleep = false;
        }
    }

    /// <summary>Degrees a second about each axis of the world.</summary>
    public Vector3 Spin
    {
        get => spin;
        set
        {
            if (!float.IsFinite(value.X + value.Y + value.Z))
                return;
            spin = value;
            IsAsleep = false;
        }
    }

    public bool IsAsleep { get; private set; }

    /// <summary>Changes the speed at once, by the impulse over the mass.</summary>
    public void Push(Vector3 impulse) => Velocity += impulse / MathF.Max(mass, 1e-4f);

    protected override void CreateHook() => Host.Physics.Add(this);

    protected override void DestroyHook() => Host.Physics.Remove(this);

    internal void Advance(float seconds)
    {
        if (IsAsleep)
            return;
        if (usesGravity)
            velocity += PhysicsWorld.Gravity * seconds;
        var place = Transform.Position + velocity * seconds;
        var floor = ground + radius;
        if (place.Y < floor && velocity.Y < 0)
        {
            place.Y = floor;
            velocity = new Vector3(velocity.X * .7f, -velocity.Y * bounce, velocity.Z * .7f);
            spin *= .6f;
            if (velocity.LengthSquared() < .25f)
            {
                velocity = spin = default;
                IsAsleep = true;
            }
        }
        Transform.Position = place;
        var turn = spin.Length();
        if (turn > 0)
            Transform.Rotation = Quaternion.Normalize(Quaternion.CreateFromAxisAngle(spin / turn, turn * seconds * Angles.ToRadians) * Transform.Rotation);
    }
}
