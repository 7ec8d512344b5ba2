using System.Numerics;

namespace Content;

/// <summary>Where one soldier can do something: the place, the way to look, and the trigger that starts it.</summary>
public sealed class Station(Vector3 place, float yaw, string exercise)
{
    public Vector3 Place { get; } = place;
    public float Yaw { get; } = yaw;
    public string Exercise { get; } = exercise;
    /// <summary>A place in the square, where all move as one.</summary>
    public bool IsDrill => Exercise == "Drill";

    public bool IsTaken { get; set; }
}
