/*
 * Builds vertex-coloured triangle meshes from simple shapes. Most solids choose an outline and a
 * list of rings and hand them to Loft, which makes a grid of points, joins them through FlatSides
 * or SmoothSides and closes the ends with Cap; roofs, ribbons and single faces go to Quad or
 * Triangle. Each corner ends in Vertex, which applies the current place, so an At block affects
 * whatever is made until it is disposed. Shapes only append to the mesh, and Finish has to follow
 * the last of them to renew its bounds and version.
 */
using System.Numerics;

namespace Engine;

/// <summary>A ring of a lofted shape: how high it lies, how far its outline is drawn in, and, for stripes, the colour of the band below it.</summary>
public readonly record struct Ring(float Height, float Inset = 0, Colour? Colour = null);

/// <summary>
/// Makes toy-like meshes in code. One operation makes nearly everything: an outline on the ground is drawn up
/// through rings of height and inset. Colours live in the vertices, places may be nested.
/// </summary>
public sealed class Modeller
{
    /// <summary>
    /// Multiplies the colour of slanted bands, so that cut edges look as if they caught the light.
    /// </summary>
    private const float BevelLight = 1.16f;

    /// <summary>
    /// The places of the enclosing At blocks, outermost at the bottom; the current one is kept
    /// apart in the field place.
    /// </summary>
    private readonly Stack<Matrix4x4> places = new();
    /// <summary>
    /// Seeded, so the same seed and the same order of Vary calls give the same colours again.
    /// </summary>
    private readonly Random random;
    private Matrix4x4 place = Matrix4x4.Identity;

    /// <summary>Adds to a mesh that somebody already holds, or makes its own.</summary>
    public Modeller(int seed = 1, Mesh? into = null) => (random, Mesh) = (new Random(seed), into ?? new Mesh());

    public Mesh Mesh { get; }

    public Mesh Finish() => Mesh.Finish();

    /// <summary>Everything made inside the using block stands at this place.</summary>
    public Placed At(float x, float y, float z, float yaw = 0, float scale = 1) =>
        At(Matrix4x4.CreateScale(scale) * Matrix4x4.CreateRotationY(yaw * Angles.ToRadians) * Matrix4x4.CreateTranslation(x, y, z));

    /// <summary>
    /// The new place is applied first and the enclosing one after it, since vectors are rows here.
    /// Inside At(10, 0, 0) and then At(0, 2, 0), the origin lands at (10, 2, 0).
    /// </summary>
    public Placed At(in Matrix4x4 inside)
    {
        places.Push(place);
        place = inside * place;
        return new Placed(this);
    }

    /// <summary>
    /// Dispose takes back one level, whichever it is, so blocks must close in reverse order and
    /// once each. A using block sees to both.
    /// </summary>
    public readonly struct Placed(Modeller owner) : IDisposable
    {
        public void Dispose() => owner.place = owner.places.Pop();
    }

    /// <summary>A slightly different brightness for each piece, so that rows of planks or trees look alive.</summary>
    public Colour Vary(Colour colour, float amount = .06f) => colour.Times(1 + (random.NextSingle() * 2 - 1) * amount);

    // Outlines run counter-clockwise seen from above.

    public static Vector2[] Rectangle(float width, float depth)
    {
        // Centred on the origin. The second coordinate of an outline becomes z in the world, so 4
        // by 2 starts at (-2, -1).
        float x = width / 2, z = depth / 2;
        return [new(-x, -z), new(x, -z), new(x, z), new(-x, z)];
    }

    /// <summary>
    /// Gives steps + 1 points for each corner, 20 by default and 8 for Cut. Steps must be at least
    /// 1, and the corner at most half the shorter side, or the arcs cross.
    /// </summary>
    public static Vector2[] Rounded(float width, float depth, float corner, int steps = 4)
    {
        var points = new Vector2[4 * (steps + 1)];
        for (var quarter = 0; quarter < 4; quarter++)
        {
            // Arc centres in the order (-,-), (+,-), (+,+), (-,+), which keeps the outline
            // counter-clockwise.
            var centre = new Vector2((quarter is 0 or 3 ? -1 : 1) * (width / 2 - corner), (quarter < 2 ? -1 : 1) * (depth / 2 - corner));
            for (var i = 0; i <= steps; i++)
            {
                // Quarter 0 runs from 180 to 270 degrees, from the left side to the near one, and
                // each later quarter goes on where the last one ended.
                var angle = MathF.PI + (quarter + i / (float)steps) * MathF.PI / 2;
                points[quarter * (steps + 1) + i] = centre + corner * new Vector2(MathF.Cos(angle), MathF.Sin(angle));
            }
        }
        return points;
    }

    /// <summary>A rectangle with its corners cut off.</summary>
    public static Vector2[] Cut(float width, float depth, float corner) => Rounded(width, depth, corner, 1);

    /// <summary>
    /// The radius reaches the corners, not the middles of the sides: ten sides of radius 1 have
    /// their flats at about .95. With half a step of turn, four sides lie parallel to the axes.
    /// </summary>
    public static Vector2[] Polygon(int sides, float radius, float turn = .5f)
    {
        var points = new Vector2[sides];
        for (var i = 0; i < sides; i++)
        {
            var angle = (i + turn) * MathF.Tau / sides;
            points[i] = radius * new Vector2(MathF.Cos(angle), MathF.Sin(angle));
        }
        return points;
    }

    /// <summary>The basic operation. Flat faces by default; smooth ones share their normals. The lid closes the top.</summary>
    public void Loft(ReadOnlySpan<Vector2> outline, ReadOnlySpan<Ring> rings, Colour colour, bool smooth = false, bool lid = true, bool floor = false, float bevelLight = 1, Colour? top = null)
    {
        if (outline.Length < 3 || rings.Length < 1)
            throw new ArgumentException("A loft needs an outline of at least three points and at least one ring.");
        // How far each corner moves for an inset of 1, worked out once and scaled for each ring.
        var inward = Inward(outline);
        var grid = new Vector3[rings.Length, outline.Length];
        for (var r = 0; r < rings.Length; r++)
            for (var i = 0; i < outline.Length; i++)
            {
                // A negative inset widens the ring instead. On a right-angled corner an inset of
                // .1 moves the point by .1 along both axes.
                var point = outline[i] + inward[i] * rings[r].Inset;
                grid[r, i] = new Vector3(point.X, rings[r].Height, point.Y);
            }
        if (smooth)
            SmoothSides(grid, rings, colour);
        else
            FlatSides(grid, rings, colour, bevelLight);
        // The lid lies on the last ring and the floor on the first, so rings have to be listed
        // from the bottom up for the faces to look outward.
        if (lid)
            Cap(grid, rings.Length - 1, top ?? colour, up: true);
        if (floor)
            Cap(grid, 0, colour, up: false);
    }

    /// <summary>A block standing on its place. The bevel is what makes it a toy.</summary>
    public void Box(float width, float height, float depth, Colour colour, float bevel = .08f, float y = 0)
    {
        // At most 30% of the smallest measure, so that opposite bevels never meet: a board .1 high
        // that asks for .08 gets .03.
        bevel = MathF.Min(bevel, .3f * MathF.Min(width, MathF.Min(height, depth)));
        if (bevel <= 0)
            Loft(Rectangle(width, depth), [new(y), new(y + height)], colour);
        else
            Loft(Cut(width, depth, bevel), [new(y), new(y + height - bevel), new(y + height, bevel)], colour, bevelLight: BevelLight);
    }

    /// <summary>A block with all its edges cut, also the lower ones, for things that hang or turn.</summary>
    public void Block(Vector3 centre, Vector3 size, Colour colour, float bevel = .05f)
    {
        bevel = MathF.Min(bevel, .3f * MathF.Min(size.X, MathF.Min(size.Y, size.Z)));
        // Lofting starts at height 0, so the place is lowered by half the height to bring the
        // middle to the centre.
        using (At(centre.X, centre.Y - size.Y / 2, centre.Z))
            Loft(Cut(size.X, size.Z, bevel), [new(0, bevel), new(bevel), new(size.Y - bevel), new(size.Y, bevel)], colour, floor: true, bevelLight: BevelLight);
    }

    public void Cylinder(float radius, float height, Colour colour, int sides = 10, float topRadius = -1, float bevel = .05f, float y = 0)
    {
        // A negative top radius means straight walls. Otherwise the difference becomes an inset:
        // .5 below and .3 above give .2, and the walls then count as slanted and take the bevel's
        // light.
        var narrowing = topRadius < 0 ? 0 : radius - topRadius;
        bevel = MathF.Min(bevel, .3f * MathF.Min(radius, height));
        Loft(Polygon(sides, radius), [new(y), new(y + height - bevel, narrowing), new(y + height, narrowing + bevel)], colour, bevelLight: BevelLight);
    }

    public void Dome(float radius, float height, Colour colour, int sides = 10, int steps = 4, bool smooth = true, float y = 0)
    {
        var rings = new Ring[steps + 1];
        for (var i = 0; i <= steps; i++)
        {
            // Stops at 87.3 degrees, where the inset is about .95 of the radius, and leaves the
            // rest to the lid. There is no floor, so a dome is open from below.
            var angle = i / (float)steps * MathF.PI / 2 * .97f;
            rings[i] = new Ring(y + height * MathF.Sin(angle), radius * (1 - MathF.Cos(angle)));
        }
        Loft(Polygon(sides, radius), rings, colour, smooth);
    }

    public void Ball(Vector3 centre, float radius, Colour colour, int sides = 8, int steps = 5, bool smooth = true)
    {
        var rings = new Ring[steps + 1];
        for (var i = 0; i <= steps; i++)
        {
            // Runs from -84.6 to 84.6 degrees, so both ends keep a small ring, which the lid and
            // the floor close.
            var angle = (i / (float)steps - .5f) * MathF.PI * .94f;
            rings[i] = new Ring(centre.Y + radius * MathF.Sin(angle), radius * (1 - MathF.Cos(angle)));
        }
        // The ring heights already hold centre.Y; giving it here too would raise the ball twice.
        using (At(centre.X, 0, centre.Z))
            Loft(Polygon(sides, radius), rings, colour, smooth, floor: true);
    }

    /// <summary>A square or round bar between two points.</summary>
    public void Beam(Vector3 from, Vector3 to, float thickness, Colour colour, int sides = 4, float bevel = 0)
    {
        var along = to - from;
        var length = along.Length();
        // Dividing by a length near zero would give useless axes, so such a beam is left out.
        if (length < 1e-5f)
            return;
        var up = along / length;
        // For a beam within about 8 degrees of upright the cross product with the y axis gets too
        // short to rely on, so x serves as the side.
        var side = MathF.Abs(up.Y) > .99f ? Vector3.UnitX : Vector3.Normalize(Vector3.Cross(Vector3.UnitY, up));
        var front = Vector3.Cross(side, up);
        // The rows say where local x, y and z go, and the last row is the start. The axes are not
        // mirrored, so faces keep looking outward.
        var turned = new Matrix4x4(side.X, side.Y, side.Z, 0, up.X, up.Y, up.Z, 0, front.X, front.Y, front.Z, 0, from.X, from.Y, from.Z, 1);
        using (At(turned))
        {
            // Thickness is the full width of a square bar, but the diameter across the corners of
            // a round one.
            var outline = sides == 4 ? Rectangle(thickness, thickness) : Polygon(sides, thickness / 2);
            // The bevel is not limited here, so callers keep twice its size below both length and
            // thickness.
            if (bevel > 0)
                Loft(outline, [new(0, bevel), new(bevel), new(length - bevel), new(length, bevel)], colour, floor: true, bevelLight: BevelLight);
            else
                Loft(outline, [new(0), new(length)], colour, floor: true);
        }
    }

    /// <summary>A thick gable roof whose ridge runs along x.</summary>
    public void Roof(float width, float height, float depth, Colour colour, float thickness = .3f, float y = 0)
    {
        float x = width / 2, z = depth / 2;
        // The gable's profile, from the lower eave at -z up over the ridge and back along the
        // underside. Height is measured between undersides, so the ridge's top lies at y + height
        // + thickness.
        ReadOnlySpan<Vector3> left = [new(-x, y, -z), new(-x, y + thickness, -z), new(-x, y + height + thickness, 0), new(-x, y + thickness, z), new(-x, y, z), new(-x, y + height, 0)];
        Span<Vector3> right = stackalloc Vector3[6];
        for (var i = 0; i < 6; i++)
            right[i] = left[i] with { X = x };
        for (var i = 0; i < 6; i++)
        {
            var next = (i + 1) % 6;
            // Strips 1 and 2 are the upper slopes; the eaves' edges and the undersides are darker.
            Quad(left[i], left[next], right[next], right[i], i is 1 or 2 ? colour : colour.Times(.92f));
        }
        // The profile is bent like a chevron, so each gable end is made of two quads that meet at
        // the ridge.
        Quad(left[1], left[0], left[5], left[2], colour.Times(1.08f));
        Quad(left[2], left[5], left[4], left[3], colour.Times(1.08f));
        Quad(right[2], right[5], right[0], right[1], colour.Times(1.08f));
        Quad(right[3], right[4], right[5], right[2], colour.Times(1.08f));
    }

    /// <summary>A flat band along points.</summary>
    public void Ribbon(ReadOnlySpan<Vector2> points, float width, float y, Colour colour, bool closed = false)
    {
        var count = points.Length;
        if (count < 2)
            return;
        Vector3 lastLeft = default, lastRight = default;
        // A closed ribbon visits its first point again, to draw the band that joins the end to the
        // start.
        for (var i = 0; i < (closed ? count + 1 : count); i++)
        {
            var here = points[i % count];
            var before = closed || i > 0 ? points[(i + count - 1) % count] : here;
            var after = closed || i < count - 1 ? points[(i + 1) % count] : here;
            // An end of an open ribbon, or a point given twice in a row, has no direction on one
            // side and borrows the other's.
            var into = here == before ? Vector2.Normalize(after - here) : Vector2.Normalize(here - before);
            var onward = here == after ? into : Vector2.Normalize(after - here);
            var middle = Vector2.Normalize(into + onward);
            // Dividing by the cosine of half the bend keeps the band's width through corners: at
            // 90 degrees the offset grows 1.41 times. The limit of .4 stops sharp bends at 2.5
            // times.
            var side = new Vector2(-middle.Y, middle.X) * (width / 2 / MathF.Max(.4f, Vector2.Dot(middle, into)));
            var left = new Vector3(here.X + side.X, y, here.Y + side.Y);
            var right = new Vector3(here.X - side.X, y, here.Y - side.Y);
            // This order makes the band face upward.
            if (i > 0)
                Quad(lastRight, lastLeft, left, right, colour);
            (lastLeft, lastRight) = (left, right);
        }
    }

    public void Dashes(Vector2 from, Vector2 to, float length, float gap, float width, float y, Colour colour)
    {
        var distance = Vector2.Distance(from, to);
        var along = (to - from) / distance;
        // Only whole dashes are drawn. Over a distance of 10, length 2 and gap 1 start them at .5,
        // 3.5 and 6.5. Length and gap together must be above zero, or the loop never ends.
        for (var at = gap / 2; at + length <= distance; at += length + gap)
            Ribbon([from + along * at, from + along * (at + length)], width, y, colour);
    }

    /// <summary>A flat face; its corners run clockwise for who looks at it.</summary>
    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Colour colour)
    {
        var normal = Normal(a, b, c, d);
        // Corners are not shared with neighbouring faces, which keeps edges hard. The other three
        // follow directly, so their indices are first + 1 to first + 3.
        var first = Vertex(a, normal, colour);
        Vertex(b, normal, colour);
        Vertex(c, normal, colour);
        Vertex(d, normal, colour);
        Mesh.Triangle(first, first + 1, first + 2);
        Mesh.Triangle(first, first + 2, first + 3);
    }

    public void Triangle(Vector3 a, Vector3 b, Vector3 c, Colour colour)
    {
        // Passing the first corner again as the fourth gives the same direction as for a quad.
        var normal = Normal(a, b, c, a);
        var first = Vertex(a, normal, colour);
        Vertex(b, normal, colour);
        Vertex(c, normal, colour);
        Mesh.Triangle(first, first + 1, first + 2);
    }

    private static Vector3 Normal(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        // The diagonals also serve a face of which two corners have met.
        var normal = Vector3.Cross(c - a, d - b);
        // Parallel diagonals, or one without length, give no direction, so the first three corners
        // decide.
        if (normal.LengthSquared() < 1e-12f)
            normal = Vector3.Cross(b - a, c - a);
        // A face without area gets an upward normal, because normalizing zero would give NaN.
        return normal.LengthSquared() < 1e-14f ? Vector3.UnitY : Vector3.Normalize(normal);
    }

    /// <summary>
    /// Normals take the place's turn and scale but not its shift, and are brought back to length 1,
    /// which also evens out the sums from SmoothSides.
    /// </summary>
    private int Vertex(Vector3 position, Vector3 normal, Colour colour) => Mesh.Add(new MeshVertex(
        Vector3.Transform(position, place), Vector3.Normalize(Vector3.TransformNormal(normal, place)), colour.ToBytes()));

    private static Vector2[] Inward(ReadOnlySpan<Vector2> outline)
    {
        var inward = new Vector2[outline.Length];
        for (var i = 0; i < outline.Length; i++)
        {
            // Neighbouring points must differ, the last and the first included, or the direction
            // becomes NaN.
            var before = Vector2.Normalize(outline[i] - outline[(i + outline.Length - 1) % outline.Length]);
            var after = Vector2.Normalize(outline[(i + 1) % outline.Length] - outline[i]);
            // A quarter turn to the left points inside, because outlines run counter-clockwise.
            var one = new Vector2(-before.Y, before.X);
            var two = new Vector2(-after.Y, after.X);
            // Moves both adjoining edges by exactly 1: a right angle gives (one + two) / 1, a
            // straight run just one. The limit of .35 takes hold at turns beyond about 130 degrees
            // and keeps spikes from shooting across the shape.
            inward[i] = (one + two) / MathF.Max(.35f, 1 + Vector2.Dot(one, two));
        }
        return inward;
    }

    private void FlatSides(Vector3[,] grid, ReadOnlySpan<Ring> rings, Colour colour, float bevelLight)
    {
        var count = grid.GetLength(1);
        for (var r = 0; r + 1 < rings.Length; r++)
        {
            var slanted = rings[r].Inset != rings[r + 1].Inset;
            // A band takes the colour of its upper ring, so one set on the lowest ring has no
            // effect here. A colour of its own is used as it is, without the bevel's light.
            var face = rings[r + 1].Colour ?? (slanted ? colour.Times(bevelLight) : colour);
            for (var i = 0; i < count; i++)
            {
                var next = (i + 1) % count;
                Quad(grid[r, i], grid[r + 1, i], grid[r + 1, next], grid[r, next], face);
            }
        }
    }

    private void SmoothSides(Vector3[,] grid, ReadOnlySpan<Ring> rings, Colour colour)
    {
        int ringCount = grid.GetLength(0), count = grid.GetLength(1);
        var normals = new Vector3[ringCount, count];
        for (var r = 0; r + 1 < ringCount; r++)
            for (var i = 0; i < count; i++)
            {
                var next = (i + 1) % count;
                var normal = Normal(grid[r, i], grid[r + 1, i], grid[r + 1, next], grid[r, next]);
                // Each face adds a normal of length 1 to its four corners, so small and large
                // faces weigh the same.
                normals[r, i] += normal;
                normals[r + 1, i] += normal;
                normals[r, next] += normal;
                normals[r + 1, next] += normal;
            }
        // Taken before adding, since the mesh may already hold other shapes.
        var first = Mesh.Vertices.Count;
        // Row by row, so point i of ring r has the index first + r * count + i, on which the
        // triangles below rely. Colours sit on the rings themselves here and blend between them.
        for (var r = 0; r < ringCount; r++)
            for (var i = 0; i < count; i++)
                Vertex(grid[r, i], normals[r, i], rings[r].Colour ?? colour);
        for (var r = 0; r + 1 < ringCount; r++)
            for (var i = 0; i < count; i++)
            {
                var next = (i + 1) % count;
                int low = first + r * count, high = low + count;
                Mesh.Triangle(low + i, high + i, high + next);
                Mesh.Triangle(low + i, high + next, low + next);
            }
    }

    private void Cap(Vector3[,] grid, int ring, Colour colour, bool up)
    {
        var count = grid.GetLength(1);
        var normal = up ? Vector3.UnitY : -Vector3.UnitY;
        var centre = Vector3.Zero;
        // The mean of the points, from which the whole outline should be visible for the fan to
        // cover it.
        for (var i = 0; i < count; i++)
            centre += grid[ring, i] / count;
        // Outlines of four points need no centre; longer ones may be hollow, and a fan from the middle forgives that.
        if (count == 4)
        {
            // Going round backwards turns the face up, as outlines are counter-clockwise from
            // above.
            if (up)
                Quad(grid[ring, 0], grid[ring, 3], grid[ring, 2], grid[ring, 1], colour);
            else
                Quad(grid[ring, 0], grid[ring, 1], grid[ring, 2], grid[ring, 3], colour);
            return;
        }
        // The cap has vertices of its own, so even a smooth shape keeps a hard edge here. The ring
        // follows the middle directly: 20 points make 21 vertices and 20 triangles.
        var middle = Vertex(centre, normal, colour);
        for (var i = 0; i < count; i++)
            Vertex(grid[ring, i], normal, colour);
        for (var i = 0; i < count; i++)
        {
            int here = middle + 1 + i, next = middle + 1 + (i + 1) % count;
            if (up)
                Mesh.Triangle(middle, next, here);
            else
                Mesh.Triangle(middle, here, next);
        }
    }
}
