using System.Numerics;

namespace Engine;

/// <summary>Three axes and a place in the world. Turning it costs a few multiplications, far less than a matrix.</summary>
internal struct Bone(Vector4 x, Vector4 y, Vector4 z, Vector4 place)
{
    public Vector4 X = x, Y = y, Z = z, Place = place;

    /// <summary>Moved along its own axes.</summary>
    public readonly Bone At(float x, float y, float z) => this with { Place = Place + X * x + Y * y + Z * z };

    /// <summary>Tips the upper end forwards.</summary>
    public void Tip(float degrees)
    {
        if (degrees == 0)
            return;
        var (sin, cos) = MathF.SinCos(degrees * Angles.ToRadians);
        var y = Y * cos + Z * sin;
        Z = Z * cos - Y * sin;
        Y = y;
    }

    /// <summary>Turns to the right, seen from above.</summary>
    public void Turn(float degrees)
    {
        if (degrees == 0)
            return;
        var (sin, cos) = MathF.SinCos(degrees * Angles.ToRadians);
        var z = Z * cos + X * sin;
        X = X * cos - Z * sin;
        Z = z;
    }

    /// <summary>Moves the lower end to the right.</summary>
    public void Spread(float degrees)
    {
        if (degrees == 0)
            return;
        var (sin, cos) = MathF.SinCos(degrees * Angles.ToRadians);
        var x = X * cos + Y * sin;
        Y = Y * cos - X * sin;
        X = x;
    }

    public readonly Matrix4x4 ToMatrix() => new(X.X, X.Y, X.Z, 0, Y.X, Y.Y, Y.Z, 0, Z.X, Z.Y, Z.Z, 0, Place.X, Place.Y, Place.Z, 1);

    /// <summary>As the shaders read it: an axis each, with a coordinate of the place at its end.</summary>
    public readonly void Write(Span<Vector4> to)
    {
        to[2] = Z with { W = Place.Z };
        to[1] = Y with { W = Place.Y };
        to[0] = X with { W = Place.X };
    }
}

/// <summary>Puts the parts of a person where its pose wants them.</summary>
internal static class Skeleton
{
    public const int Parts = 12;
    public const float Hip = .74f, ChestRoot = .05f, Shoulder = .5f, ShoulderOut = .44f, Neck = .58f, UpperArm = .30f, Forearm = .30f, HipOut = .17f, Thigh = .34f;

    public static void Arrange(in FigurePose pose, in Bone root, Span<Bone> bones)
    {
        _ = bones[Parts - 1];
        var hips = root.At(0, Hip + pose.Height, 0);
        hips.Tip(pose.Lean);
        bones[(int)FigurePart.Hips] = hips;

        var chest = hips.At(0, ChestRoot, 0);
        chest.Tip(pose.Bend);
        chest.Turn(pose.Twist);
        bones[(int)FigurePart.Chest] = chest;

        var head = chest.At(0, Neck, 0);
        head.Turn(pose.Look);
        head.Tip(pose.Nod);
        bones[(int)FigurePart.Head] = head;

        Arm(pose.LeftArm, -1, chest, out bones[(int)FigurePart.LeftUpperArm], out bones[(int)FigurePart.LeftForearm]);
        Arm(pose.RightArm, 1, chest, out bones[(int)FigurePart.RightUpperArm], out bones[(int)FigurePart.RightForearm]);
        Leg(pose.LeftLeg, -1, hips, out bones[(int)FigurePart.LeftThigh], out bones[(int)FigurePart.LeftShin]);
        Leg(pose.RightLeg, 1, hips, out bones[(int)FigurePart.RightThigh], out bones[(int)FigurePart.RightShin]);

        // A held thing points where the forearm points: its own forward axis runs on from the hand.
        var grip = bones[(int)FigurePart.RightForearm].At(0, -Forearm, 0);
        grip.Tip(90);
        bones[(int)FigurePart.Grip] = grip;
    }

    private static void Arm(in Limb limb, float side, in Bone chest, out Bone upper, out Bone lower)
    {
        upper = chest.At(side * ShoulderOut, Shoulder, 0);
        upper.Tip(-limb.Swing);
        upper.Spread(side * limb.Spread);
        lower = upper.At(0, -UpperArm, 0);
        lower.Tip(-limb.Bend);
    }

    private static void Leg(in Limb limb, float side, in Bone hips, out Bone upper, out Bone lower)
    {
        upper = hips.At(side * HipOut, 0, 0);
        upper.Tip(-limb.Swing);
        upper.Spread(side * limb.Spread);
        lower = upper.At(0, -Thigh, 0);
        lower.Tip(limb.Bend);
    }
}
