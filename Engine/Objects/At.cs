using System.Numerics;

namespace Engine;

/// <summary>Where an object stands below its parent, said in the constructor: <c>new SceneObject("Lamp", At.Ground(3, 5))</c>.</summary>
public readonly record struct At(Vector3 Position, Quaternion Rotation, Vector3 Scale)
{
    public static readonly At Origin = new(Vector3.Zero, Quaternion.Identity, Vector3.One);

    /// <summary>On the ground, turned by yaw degrees: 0 looks along +z, 90 along +x.</summary>
    public static At Ground(float x, float z, float yaw = 0) => Point(x, 0, z, yaw);

    public static At Point(float x, float y, float z, float yaw = 0, float scale = 1) =>
        new(new Vector3(x, y, z), Angles.Turn(0, yaw), new Vector3(scale));

    public static At Point(Vector3 position, float yaw = 0, float scale = 1) => Point(position.X, position.Y, position.Z, yaw, scale);
}
