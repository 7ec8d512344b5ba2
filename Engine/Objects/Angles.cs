using System.Numerics;

namespace Engine;

/// <summary>Turns in degrees. Positive yaw turns from +z towards +x, positive pitch looks down.</summary>
public static class Angles
{
    public const float ToRadians = MathF.PI / 180;
    public const float ToDegrees = 180 / MathF.PI;

    public static Quaternion Turn(float pitch, float yaw, float roll = 0) =>
        Quaternion.CreateFromYawPitchRoll(yaw * ToRadians, pitch * ToRadians, roll * ToRadians);

    public static Quaternion Turn(Vector3 degrees) => Turn(degrees.X, degrees.Y, degrees.Z);

    /// <summary>Pitch, yaw and roll in degrees, each from 0 to 360.</summary>
    public static Vector3 Of(Quaternion turn)
    {
        var forward = Vector3.Transform(Vector3.UnitZ, turn);
        var pitch = MathF.Asin(Math.Clamp(-forward.Y, -1, 1));
        float yaw, roll;
        if (MathF.Abs(forward.Y) > .99999f)
        {
            // Straight up or down: yaw and roll are the same turn, so all of it is called yaw.
            var right = Vector3.Transform(Vector3.UnitX, turn);
            yaw = MathF.Atan2(-right.Z, right.X);
            roll = 0;
        }
        else
        {
            yaw = MathF.Atan2(forward.X, forward.Z);
            var right = Vector3.Transform(Vector3.UnitX, turn);
            var up = Vector3.Transform(Vector3.UnitY, turn);
            roll = MathF.Atan2(right.Y, up.Y);
        }
        return new Vector3(Positive(pitch), Positive(yaw), Positive(roll));
    }

    /// <summary>The turn that looks along a direction.</summary>
    public static Quaternion Towards(Vector3 direction, Vector3? up = null)
    {
        if (direction.LengthSquared() < 1e-12f)
            return Quaternion.Identity;
        var forward = Vector3.Normalize(direction);
        var right = Vector3.Cross(up ?? Vector3.UnitY, forward);
        if (right.LengthSquared() < 1e-10f)
            right = Vector3.Cross(Vector3.UnitZ, forward) is var side && side.LengthSquared() > 1e-10f ? side : Vector3.UnitX;
        right = Vector3.Normalize(right);
        var over = Vector3.Cross(forward, right);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            right.X, right.Y, right.Z, 0,
            over.X, over.Y, over.Z, 0,
            forward.X, forward.Y, forward.Z, 0,
            0, 0, 0, 1));
    }

    /// <summary>The shorter way from one direction to another, −180 to 180.</summary>
    public static float Difference(float from, float to)
    {
        var way = (to - from) % 360;
        return way > 180 ? way - 360 : way < -180 ? way + 360 : way;
    }

    private static float Positive(float radians)
    {
        var degrees = radians * ToDegrees;
        if (MathF.Abs(degrees) < 1e-4f)
            return 0;
        return degrees < 0 ? degrees + 360 : degrees;
    }
}
