using System.Numerics;
using Engine;

namespace Content;

/// <summary>
/// A place to build at. <see cref="At"/> gives another spot relative to this one, so that a lamp, a house
/// or a whole lot is written once and put down anywhere. The view always looks down: undersides are left out.
/// </summary>
public readonly struct Spot(Modeller kit, Matrix4x4 place)
{
    public Spot(Modeller kit) : this(kit, Matrix4x4.Identity) { }

    public Spot At(float x, float y, float z, float yaw = 0, float scale = 1) => new(kit,
        Matrix4x4.CreateScale(scale) * Matrix4x4.CreateRotationY(yaw * Angles.ToRadians) * Matrix4x4.CreateTranslation(x, y, z) * place);

    public Spot At(float x, float z) => At(x, 0, z);

    public Spot Turned(float yaw) => At(0, 0, 0, yaw);

    /// <summary>Leans towards +z and towards +x, in degrees.</summary>
    public Spot Leaning(float forwards, float sideways = 0) => new(kit,
        Matrix4x4.CreateRotationX(forwards * Angles.ToRadians) * Matrix4x4.CreateRotationZ(-sideways * Angles.ToRadians) * place);

    public Colour Vary(Colour colour, float amount = .05f) => kit.Vary(colour, amount);

    public void Loft(ReadOnlySpan<Vector2> outline, ReadOnlySpan<Ring> rings, Colour colour, Colour? top = null, bool smooth = false, bool lid = true, float bevelLight = 1)
    {
        using (kit.At(place))
            kit.Loft(outline, rings, colour, smooth, lid, bevelLight: bevelLight, top: top);
    }

    /// <summary>A box standing here, edges broken by a lighter bevel.</summary>
    public void Box(float width, float height, float depth, Colour colour, float bevel = .08f)
    {
        using (kit.At(place))
            kit.Box(width, height, depth, colour, bevel);
    }

    /// <summary>A box with sharp edges: for small and thin things.</summary>
    public void Block(float width, float height, float depth, Colour colour) => Box(width, height, depth, colour, 0);

    public void Cylinder(float radius, float height, Colour colour, int sides = 10, float topRadius = -1, float bevel = .05f)
    {
        using (kit.At(place))
            kit.Cylinder(radius, height, colour, sides, topRadius, bevel);
    }

    public void Dome(float radius, float height, Colour colour, int sides = 12, int steps = 4)
    {
        using (kit.At(place))
            kit.Dome(radius, height, colour, sides, steps);
    }

    public void Ball(float radius, Colour colour, int sides = 8, int steps = 4)
    {
        using (kit.At(place))
            kit.Ball(Vector3.Zero, radius, colour, sides, steps);
    }

    public void Beam(Vector3 from, Vector3 to, float thickness, Colour colour, int sides = 4)
    {
        using (kit.At(place))
            kit.Beam(from, to, thickness, colour, sides);
    }

    /// <summary>A thick saddle roof; its ridge runs along x.</summary>
    public void Roof(float width, float height, float depth, Colour colour, float thickness = .3f)
    {
        using (kit.At(place))
            kit.Roof(width, height, depth, colour, thickness);
    }

    /// <summary>Flat paint. Give each layer its own height, .01 to .02 above the one below.</summary>
    public void Paint(ReadOnlySpan<Vector2> outline, float height, Colour colour) => Loft(outline, [new(height)], colour);

    public void Ring(float radius, float width, float height, Colour colour, int sides = 24)
    {
        using (kit.At(place))
            kit.Ribbon(Outline.Circle(radius - width / 2, sides), width, height, colour, closed: true);
    }

    public void Ribbon(ReadOnlySpan<Vector2> points, float width, float height, Colour colour, bool closed = false)
    {
        using (kit.At(place))
            kit.Ribbon(points, width, height, colour, closed);
    }

    public void Dashes(Vector2 from, Vector2 to, float length, float gap, float width, float height, Colour colour)
    {
        using (kit.At(place))
            kit.Dashes(from, to, length, gap, width, height, colour);
    }

    /// <summary>A flat face; its corners run clockwise for who looks at it.</summary>
    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Colour colour)
    {
        using (kit.At(place))
            kit.Quad(a, b, c, d, colour);
    }

    public void Triangle(Vector3 a, Vector3 b, Vector3 c, Colour colour)
    {
        using (kit.At(place))
            kit.Triangle(a, b, c, colour);
    }
}
