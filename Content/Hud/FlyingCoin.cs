/*
 * Makes the coin as a mesh built in code, with a shader that turns, colours and lights it. HudTree
 * registers Build under Template and later fetches the object from there for the currency effect.
 * Shape stacks three discs on both sides and closes the rim between them; Disc and At supply the
 * points. Mesh and shader share a convention: the first texture coordinate is the kind of surface,
 * and red of the vertex colour is the start of the turn.
 */
using System.Numerics;
using Engine;
using Template;

namespace Content;

/// <summary>The coin that flies from the world to the counter. Its material turns it, each from another start.</summary>
public static class FlyingCoin
{
    public const string Template = "Hud/Flying coin";

    private const int Corners = 20;
    /// <summary>
    /// Rim is a share of Radius, so the bright face reaches to .64 and leaves a darker ring of .16
    /// around it.
    /// </summary>
    private const float Radius = .8f, HalfThickness = .13f, Rim = .8f;

    // Texture coordinates choose the colour, since the vertex colours hold the turn.
    private static readonly Vector2 edge = new(0, 0), face = new(1, 0), star = new(2, 0);

    /// <summary>
    /// The turn is 5 radians per unit of time plus 30 times red, so coins with different red values
    /// are out of step. The normal turns along with the position, which makes the light change
    /// during the spin. It ranges from .82 to 1.08, and the result is capped at 1. The kind is
    /// passed flat and compared at .5 and 1.5, halfway between the values 0, 1 and 2.
    /// </summary>
    private static readonly Shader shader = new("flying coin", """
        #version 330
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec2 paint;
        layout(location = 2) in vec3 normal;
        layout(location = 3) in vec4 colour;
        uniform mat4 view;
        uniform mat4 place;
        uniform float time;
        out vec3 facing;
        flat out float kind;
        void main()
        {
            float turn = time * 5.0 + colour.r * 30.0;
            mat3 around = mat3(cos(turn), 0.0, -sin(turn), 0.0, 1.0, 0.0, sin(turn), 0.0, cos(turn));
            facing = around * normal;
            kind = paint.x;
            gl_Position = view * (place * vec4(around * position, 1.0));
        }
        """, """
        #version 330
        in vec3 facing;
        flat in float kind;
        out vec4 shown;
        void main()
        {
            vec3 gold = kind < .5 ? vec3(.76, .45, .05) : kind < 1.5 ? vec3(1.0, .74, .10) : vec3(1.0, .91, .52);
            float light = .82 + .26 * max(dot(normalize(facing), normalize(vec3(-.4, .6, -.7))), 0.0);
            shown = vec4(min(gold * light, vec3(1.0)), 1.0);
        }
        """);

    public static SceneObject Build() => new SceneObject("Flying coin")
    {
        new MeshRenderer { mesh = Shape(), material = new Material("Flying coin", shader) { Blend = Blend.Opaque }, casts = false }, new EarnEffect(),
    }.On(Layers.FlyingCoins);

    private static Mesh Shape()
    {
        var mesh = new Mesh();
        for (var side = -1; side <= 1; side += 2)
        {
            var out3d = new Vector3(0, 0, side);
            Disc(mesh, out3d, side * HalfThickness, Radius, edge, Corners);
            // Face and star lie .01 and .02 further out than the disc beneath. At equal depth the
            // layers would flicker through each other.
            Disc(mesh, out3d, side * (HalfThickness + .01f), Radius * Rim, face, Corners);
            // Ten corners with every other one drawn in to .45 give a star of five points,
            // reaching out to .4 and in to .18.
            Disc(mesh, out3d, side * (HalfThickness + .02f), Radius * .5f, star, 10, inner: .45f);
        }
        for (var i = 0; i < Corners; i++)
        {
            Vector3 from = At(i, Corners, Radius), to = At(i + 1, Corners, Radius), up = new(0, 0, HalfThickness);
            // The corner's position serves as its normal, pointing straight out from the axis. Its
            // length is .8 and not 1, which the shader evens out by normalising.
            int a = mesh.Add(new(from - up, from, 0, edge)), b = mesh.Add(new(from + up, from, 0, edge)), c = mesh.Add(new(to + up, to, 0, edge)), d = mesh.Add(new(to - up, to, 0, edge));
            mesh.Triangle(a, b, c);
            mesh.Triangle(a, c, d);
        }
        return mesh.Finish();
    }

    /// <param name="inner">How deep every other corner is drawn in, which makes a star.</param>
    private static void Disc(Mesh mesh, Vector3 normal, float depth, float radius, Vector2 paint, int corners, float inner = 1)
    {
        var middle = mesh.Add(new(new Vector3(0, 0, depth), normal, 0, paint));
        // The last step repeats the first corner at a full turn to close the disc. Triangles use
        // point - 1, so no other vertex may be added in between.
        for (var i = 0; i <= corners; i++)
        {
            var point = mesh.Add(new(At(i, corners, i % 2 == 1 ? radius * inner : radius) with { Z = depth }, normal, 0, paint));
            if (i == 0)
                continue;
            // Corners run clockwise seen from positive Z. The order is swapped by side so that
            // both faces wind counterclockwise when seen from outside, as the rim does.
            if (normal.Z > 0)
                mesh.Triangle(middle, point, point - 1);
            else
                mesh.Triangle(middle, point - 1, point);
        }
    }

    /// <summary>
    /// Sine goes to X and cosine to Y, so corner 0 is at the top and the star stands on two points.
    /// </summary>
    private static Vector3 At(int corner, int corners, float radius)
    {
        var (x, y) = MathF.SinCos(corner * MathF.Tau / corners);
        return new Vector3(x, y, 0) * radius;
    }
}
