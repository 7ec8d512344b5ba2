/*
 * Reuse schedules Disable for the end of the longest effect, and Disable returns the object
 * through Pool, which calls Recycle to switch it off.
 */
using Engine;

namespace Template;

/// <summary>An effect that gives itself back when its last particle is gone.</summary>
public class PooledParticleSystem : Component, IPooledObject
{
    private float totalDuration;
    private SceneObject? template;

    public int PrefabKey { get; set; }

    public Transform GetTransform() => Transform;

    public void Reuse(SceneObject template)
    {
        this.template = template;
        CallLater(Disable, totalDuration);
    }

    public void Disable()
    {
        if (template.Live is null)
            return;
        // Cleared first, so that another Disable before the next Reuse does nothing.
        template = null;
        Pool.Recycle(this);
    }

    public void Recycle() => Object.Active = false;

    protected override void CreateHook()
    {
        // Inactive systems count too; durations of 1.5 and 3 give 3.
        foreach (var particles in Object.GetAllBelow<ParticleSystem>(inactive: true))
            totalDuration = MathF.Max(totalDuration, particles.WholeDuration);
    }
}
