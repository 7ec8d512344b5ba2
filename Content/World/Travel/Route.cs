using System.Numerics;
using Engine;

namespace Content;

/// <summary>Where a vehicle is at a moment of its journey, in the measures of the object that stays behind. Turn is in degrees.</summary>
public readonly record struct JourneyPoint(float Time, Vector3 Place, Vector3 Turn = default)
{
    /// <summary>Level, as on water or road.</summary>
    public JourneyPoint(float time, float x, float z, float yaw = 0) : this(time, new(x, 0, z), new(0, yaw, 0))
    {
    }
}

public static class Route
{
    /// <summary>Leads a part smoothly past all waypoints; it rests at both ends.</summary>
    public static AnimationClip Along(this AnimationClip clip, string path, params ReadOnlySpan<JourneyPoint> way)
    {
        var places = new (float, Vector3)[way.Length];
        var turns = new (float, Vector3)[way.Length];
        for (var i = 0; i < way.Length; i++)
            (places[i], turns[i]) = ((way[i].Time, way[i].Place), (way[i].Time, way[i].Turn));
        return clip.Move(path, places).Turn(path, turns);
    }

    /// <summary>Stays there for as long as the clip is played.</summary>
    public static AnimationClip Keep(this AnimationClip clip, string path, Vector3 place, Vector3 turn = default) => clip.Along(path, new JourneyPoint(0, place, turn));

    /// <summary>Turns at an even speed, as rotors do.</summary>
    public static AnimationClip Spin(this AnimationClip clip, string path, Vector3 axis, float turnsASecond) =>
        clip.Drive(path, Animated.Rotation, Joint.Straight, (0, default), (clip.Length, axis * (360 * MathF.Round(turnsASecond * clip.Length))));
}
