/*
 * Animates one boat's hull when the game reports that this boat was bought. Drop sets the time to
 * 0, then FrameHook carries it to 1 over 1.1 seconds and Put turns it into the hull's local
 * height. A time of 1 means rest, so nothing moves before a purchase.
 */
using Engine;
using Game;

namespace Content;

/// <summary>A boat that was just bought drops into the water at its jetty.</summary>
public sealed class BoatArrival : Component
{
    private const float Seconds = 1.1f, Height = 16;

    [Needed] public WarBoat boat = null!;
    [Needed] public SceneObject hull = null!;

    private float time = 1;
    private bool hasSplashed;

    protected override void EnableHook()
    {
        if (boat.GameManager.Live is { } game)
            game.BoatHasBeenBought += Drop;
    }

    protected override void DisableHook()
    {
        if (boat.GameManager.Live is { } game)
            game.BoatHasBeenBought -= Drop;
        Put(1);
    }

    private void Drop(string id)
    {
        if (id != boat.id)
            return;
        (time, hasSplashed) = (0, false);
        Host.Audio.Play("ui-promotion", SoundGroups.Interface);
    }

    protected override void FrameHook()
    {
        if (time >= 1)
            return;
        time = MathF.Min(time + Host.Clock.DeltaF / Seconds, 1);
        Put(time);
        if (hasSplashed || time < .5f)
            return;
        hasSplashed = true;
        Host.Audio.Play($"splash-{Chance.Range(1, 3)}", SoundGroups.Effects, position: hull.Transform.Position);
    }

    /// <summary>Falls for the first half, dips in, and bobs until it lies still.</summary>
    private void Put(float part)
    {
        // Both halves meet at 0: part .25 gives 16 * .75 = 12, and .5 gives 0. At .625 the sine is
        // 1 and the hull lies .41 under; the factor 1 - part ends the bobbing at 0.
        var height = part < .5f ? Height * (1 - 4 * part * part) : -1.1f * MathF.Sin((part - .5f) * 4 * MathF.PI) * (1 - part);
        hull.Transform.LocalPosition = hull.Transform.LocalPosition with { Y = height };
    }
}
