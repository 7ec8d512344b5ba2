using System.Numerics;
using Engine;
using Template;

namespace Game;

/// <summary>One lies in the hand; thrown ones come from a pool, fly in an arc and burst after a while.</summary>
public class Grenade : Weapon, IPooledObject
{
    private const float ShortestFuseSeconds = 2, LongestFuseSeconds = 3.1f;

    public float velocityMultiplier = 1;
    public Trail? trail;
    [Needed] public ParticleSystem? explosion;
    [Needed] public Body? rBody;
    public RandomizedAudio? randomizedGrenadeAudio;

    private Vector3 lastPosition;
    private float time, randomTime;

    public virtual int PrefabKey { get; set; }
    public virtual Transform GetTransform() => Transform;

    /// <summary>Where the last throw left the hand.</summary>
    public Vector3 LastPosition => lastPosition;

    public override void Fire()
    {
        if (Object.GetAbove<Character>().Live is not { } thrower || parentPrefab.Live is not { } template)
            return;
        var thrown = Pool.GetObject<Grenade>(template, Character.charactersRoot, Transform.Position, Transform.Rotation);
        thrown.SetParentPrefab(template);
        if (thrown.trail.Live is { } line)
            line.enabled = true;
        Object.Active = false;
        lastPosition = Transform.Position;
        // Up and away, a little to the left of where he looks.
        var ahead = Turn(thrower.Transform.Forward, thrower.Transform.Right, Chance.Range(-45f, -35f));
        ahead = Turn(ahead, thrower.Transform.Up, -3);
        thrown.rBody!.enabled = true;
        thrown.rBody.Velocity = ahead * Chance.Range(.8f * velocityMultiplier, 1.2f * velocityMultiplier);
    }

    private static Vector3 Turn(Vector3 direction, Vector3 axis, float degrees) => Vector3.Transform(direction, Quaternion.CreateFromAxisAngle(axis, degrees * MathF.PI / 180));

    public virtual void Reuse(SceneObject template)
    {
        enabled = true;
        time = 0;
        randomTime = Chance.Range(ShortestFuseSeconds, LongestFuseSeconds);
    }

    public virtual void Recycle()
    {
        if (trail.Live is { } line)
            line.enabled = false;
        rBody!.Velocity = rBody.Spin = default;
        rBody.enabled = false;
        time = 0;
        Object.Active = false;
        enabled = false;
    }

    protected override void FrameHook()
    {
        // Only thrown ones fly; the one in the hand rests.
        if (!rBody!.enabled)
            return;
        time += Host.Clock.DeltaF;
        if (time < randomTime)
            return;
        randomizedGrenadeAudio.Live?.PlayRandomSound();
        var place = Transform.Position;
        Pool.Recycle(this);
        // To the pool's place: below the characters it would be destroyed with their base.
        explosion!.Object.MoveTo(Object.Parent!);
        (explosion.Transform.Position, explosion.Transform.Rotation) = (place, Quaternion.Identity);
        explosion.Object.Active = true;
        foreach (var burst in explosion.Object.GetAllBelow<ParticleSystem>())
            burst.Play();
    }

    protected override void DestroyHook() => explosion.Live?.Object.Destroy();
}
