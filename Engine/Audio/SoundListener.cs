using System.Numerics;

namespace Engine;

/// <summary>The ears of the scene. The first enabled one hears. It stands at the camera's focus on the ground.</summary>
public class SoundListener : Component
{
    // Nothing sits wholly in one ear.
    private const float WidestPan = .6f;

    /// <summary>How far it hears, in units of the world.</summary>
    public float reach = 45;

    /// <summary>How loud the world is; a far view hears less of it.</summary>
    public float volume = 1;

    protected override void EnableHook() => Host.Audio.Listeners.Add(this);
    protected override void DisableHook() => Host.Audio.Listeners.Remove(this);

    internal (double Volume, float Pan) Hear(Vector3 place, double spatial)
    {
        var way = place - Transform.Position;
        var near = Math.Clamp(1 - way.Length() / Math.Max(reach, .01f), 0, 1);
        var pan = Math.Clamp(Vector3.Dot(way, Transform.Right) / Math.Max(reach, .01f), -1, 1) * WidestPan;
        return (1 + (near * near * volume - 1) * spatial, pan * (float)spatial);
    }
}
