using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>
/// The house on a site grows with its time: floor, then walls, then the scaffold and the roof, part by part. Three builders
/// come with the site.
/// </summary>
public sealed class GrowingSite : Component
{
    private const float Drop = 1.6f, DropSeconds = .35f;

    private static readonly string[] work = [PersonAnimator.Hammer, PersonAnimator.Saw, PersonAnimator.Guide];

    /// <summary>In the order in which they are built.</summary>
    [Needed] public SceneObject[] parts = [];

    /// <summary>Where the builders stand.</summary>
    [Needed] public SceneObject[] places = [];

    private Building? building;
    private Vector3[] homes = [];
    private int built;
    private float dropping = float.MaxValue;
    private bool hasBuilders, isNew;

    protected override void CreateHook() => homes = [.. parts.Select(part => part.Transform.LocalPosition)];

    protected override void EnableHook()
    {
        building = Object.GetAbove<Building>();
        // Whoever comes back to a half-finished site finds it half-finished.
        isNew = true;
        if (!hasBuilders && building.Live is { Initialised: true })
            Hire();
    }

    private void Hire()
    {
        hasBuilders = true;
        for (var i = 0; i < places.Length; i++)
        {
            var builder = Host.Resources.Get<SceneObject>($"People/Builder {i + 1}")!.Copy(places[i]);
            builder.Get<Figure>()!.lift = .12f;
            builder.Add(new BuilderSounds());
            var animator = builder.Get<Animator>()!;
            animator.keepsState = true;
            animator.SetTrigger(work[i]);
        }
    }

    protected override void FrameHook()
    {
        if (building.Live is not { Initialised: true, TotalBuildTime: > 0 } site)
            return;
        // All of it stands a little before the end, to be looked at.
        var due = Math.Clamp((int)(site.currentBuildTime / site.TotalBuildTime * 1.08 * parts.Length), 0, parts.Length);
        if (isNew)
        {
            isNew = false;
            built = due;
            for (var i = 0; i < parts.Length; i++)
                Place(i, i < built, 0);
        }
        if (dropping < DropSeconds)
        {
            dropping += Host.Clock.DeltaF;
            var part = Math.Clamp(dropping / DropSeconds, 0, 1);
            Place(built - 1, true, Drop * (1 - part * part));
        }
        else if (built < due)
        {
            // A site that is built quickly must not lag behind its time.
            while (built < due - 1)
                Place(built++, true, 0);
            built++;
            dropping = 0;
            Place(built - 1, true, Drop);
        }
    }

    private void Place(int part, bool isThere, float above)
    {
        parts[part].Active = isThere;
        parts[part].Transform.LocalPosition = homes[part] + new Vector3(0, above, 0);
    }

    /// <summary>What is heard of a builder, a blow at a time.</summary>
    private sealed class BuilderSounds : Component
    {
        private const int EachBlow = 3, EachCut = 9;

        private int blows, cuts;

        // Called by clips.
        private void OnHammer()
        {
            if (blows++ % EachBlow == 0)
                Host.Audio.PlayOneOf("hammer", SoundGroups.Effects, .35, Transform.Position);
        }

        private void OnSaw()
        {
            if (cuts++ % EachCut == 0)
                Host.Audio.Play("saw", SoundGroups.Effects, .25, position: Transform.Position);
        }
    }
}
