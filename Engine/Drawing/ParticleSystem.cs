using System.Numerics;

namespace Engine;

/// <summary>
/// Dust, smoke, sparks, splashes, coins' glitter. Particles live in a pool made once; a running system allocates nothing.
/// </summary>
public sealed class ParticleSystem : Component, IEffect, IParticles
{
    private struct Particle
    {
        public Vector3 Place, Speed;
        public float Age, Life, Size, Shade;
    }

    /// <summary>Particles at the same time. More are not born until others have ended.</summary>
    public int limit = 60;
    /// <summary>Born each second while emitting.</summary>
    public float rate;
    /// <summary>Born at once at the start, and again at each loop.</summary>
    public int burst;
    /// <summary>Seconds of emitting.</summary>
    public float duration = 1;
    public bool loops;
    public bool playsAtOnce = true;

    public float shortestLife = .6f, longestLife = 1.1f;
    public float slowest = 1, fastest = 2;
    /// <summary>Half the angle of the cone around the object's upward axis; 180 goes everywhere.</summary>
    public float spreadDegrees = 30;
    /// <summary>Particles are born anywhere in this box.</summary>
    public Vector3 box;
    public float startSize = .25f, endSize = .6f;
    public Colour startColour = Colour.White, endColour = Colour.White.WithAlpha(0);
    /// <summary>1 for light and fire, 0 for dust and smoke.</summary>
    public float glow;
    /// <summary>Fall in units per second squared; below 0 it rises.</summary>
    public float gravity;
    /// <summary>Part of its speed that a particle loses each second.</summary>
    public float drag;

    /// <summary>Pulls the particles here; each one ends on arrival and is reported.</summary>
    public Transform? target;
    public float pull = 30;
    public float arrivalDistance = .3f;

    private Particle[] particles = [];
    private List<ParticleSystem>? played;
    private int count;
    private float age, owed;
    private bool emitting;

    /// <summary>A particle has reached the target.</summary>
    public event Action? ParticleHasArrived;

    public bool IsPlaying => emitting || count > 0;
    public int Count => count;

    /// <summary>Until the last particle of this system and of those below it has ended.</summary>
    public float WholeDuration
    {
        get
        {
            var longest = 0f;
            foreach (var system in Object.GetAllBelow<ParticleSystem>())
                longest = MathF.Max(longest, system.duration + system.longestLife);
            return longest;
        }
    }

    /// <summary>Starts this system and those below it.</summary>
    public void Play()
    {
        // Guns flash many times a second.
        played ??= [];
        played.Clear();
        Object.GetAllBelow(played);
        for (var i = 0; i < played.Count; i++)
            played[i].Begin();
    }

    /// <summary>What is in the air goes on; nothing new is born.</summary>
    public void StopEmitting()
    {
        foreach (var system in Object.GetAllBelow<ParticleSystem>())
            system.emitting = false;
    }

    void IParticles.Play() => Begin();
    void IParticles.StopEmitting() => emitting = false;

    public void Clear()
    {
        foreach (var system in Object.GetAllBelow<ParticleSystem>())
            (system.emitting, system.count) = (false, 0);
    }

    /// <summary>Some particles at once, whether playing or not.</summary>
    public void Emit(int number)
    {
        for (var i = 0; i < number; i++)
            Bear();
    }

    protected override void EnableHook()
    {
        Host.Drawing.Effects.Add(this);
        if (playsAtOnce)
            Begin();
    }

    protected override void DisableHook()
    {
        Host.Drawing.Effects.Remove(this);
        (emitting, count) = (false, 0);
    }

    protected override void LateFrameHook()
    {
        if (!IsPlaying)
            return;
        var seconds = Host.Clock.DeltaF;
        if (seconds <= 0)
            return;
        if (emitting)
            GoOnEmitting(seconds);
        for (var i = count - 1; i >= 0; i--)
        {
            // Whoever hears of an arrival may clear or end this very system.
            if (i >= count || Move(ref particles[i], seconds) || i >= count)
                continue;
            particles[i] = particles[--count];
        }
    }

    private void Begin()
    {
        if (!ActiveAndEnabled)
            return;
        (age, owed, emitting) = (0, 0, true);
        Emit(burst);
    }

    private void GoOnEmitting(float seconds)
    {
        age += seconds;
        // After a long frame no more than a pool's worth is owed.
        if (rate > 0)
            owed = MathF.Min(owed + rate * seconds, limit);
        for (; owed >= 1; owed--)
            Bear();
        if (age < duration)
            return;
        if (loops)
        {
            age = duration > 0 ? age % duration : 0;
            Emit(burst);
        }
        else
            emitting = false;
    }

    private void Bear()
    {
        if (particles.Length < limit)
            Array.Resize(ref particles, limit);
        if (count >= limit)
            return;
        var turn = Chance.Look(0, MathF.Tau);
        // Even over the cone's cap, not crowded at its middle.
        var height = 1 - Chance.Look(0f, 1) * (1 - MathF.Cos(spreadDegrees * Angles.ToRadians));
        var (sin, cos) = MathF.SinCos(turn);
        var flat = MathF.Sqrt(MathF.Max(0, 1 - height * height));
        var start = new Vector3(Chance.Look(-.5f, .5f), Chance.Look(-.5f, .5f), Chance.Look(-.5f, .5f)) * box;
        particles[count++] = new Particle
        {
            Place = Transform.ToWorld(start),
            Speed = Transform.DirectionToWorld(new Vector3(flat * cos, height, flat * sin)) * Chance.Look(slowest, fastest),
            Life = MathF.Max(.01f, Chance.Look(shortestLife, longestLife)),
            Size = Chance.Look(.75f, 1.25f),
            Shade = Chance.Look(.92f, 1.06f),
        };
    }

    private bool Move(ref Particle particle, float seconds)
    {
        particle.Age += seconds;
        if (particle.Age >= particle.Life)
            return false;
        particle.Speed.Y -= gravity * seconds;
        particle.Speed *= MathF.Max(0, 1 - drag * seconds);
        if (target.Live is { } goal)
        {
            var way = goal.Position - particle.Place;
            var distance = way.Length();
            particle.Speed += way / MathF.Max(distance, .01f) * (pull * seconds);
            if (distance <= MathF.Max(arrivalDistance, particle.Speed.Length() * seconds))
            {
                ParticleHasArrived?.Invoke();
                return false;
            }
        }
        particle.Place += particle.Speed * seconds;
        return true;
    }

    void IEffect.Write(Effects into, Camera camera, in Sight sight)
    {
        if (count == 0 || !camera.Sees(Object) || !sight.Sees(Transform.Position, 12))
            return;
        for (var i = 0; i < count; i++)
        {
            ref readonly var particle = ref particles[i];
            var part = particle.Age / particle.Life;
            var size = (startSize + (endSize - startSize) * part) * particle.Size;
            into.Puff(particle.Place, size, Colour.Mix(startColour, endColour, part).Times(particle.Shade), glow);
        }
    }
}

/// <summary>Something that throws particles, in the world or on a canvas. Each is played on its own.</summary>
public interface IParticles
{
    bool IsPlaying { get; }
    void Play();

    /// <summary>What is in the air goes on.</summary>
    void StopEmitting();
}
