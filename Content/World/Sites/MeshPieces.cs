/*
 * Splits one mesh into several by uniting its triangles into groups. FindParts makes each triangle
 * a part and unites those that meet at a corner, Join then unites parts by height and by their
 * boxes, and Of copies the triangles into one new mesh for each group. The groups are trees in a
 * Part array, linked by Unite and looked up by OwnerOf. Copying has to come last, since every
 * vertex is moved by the foot of its finished group.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>Takes the mesh of a whole lot apart into the things that it shows, so that they can arrive one by one.</summary>
internal static class MeshPieces
{
    /// <summary>What is no higher than this is ground and paint, and makes one piece.</summary>
    private const float Ground = .3f;

    /// <summary>Things that stand so close to each other belong together.</summary>
    private const float Gap = .04f;

    /// <summary>A piece with the place of its foot, seen from the whole mesh's.</summary>
    public readonly record struct Piece(Mesh Mesh, Vector3 Foot, bool IsGround);

    private struct Part
    {
        /// <summary>
        /// Index of the parent in the same array; a part that is its own owner is the root of its
        /// group.
        /// </summary>
        public int Owner;
        /// <summary>
        /// Covers the whole group only at the root. Unite leaves the box of the part that it links
        /// below another as it was.
        /// </summary>
        public Vector3 Low, High;
    }

    public static List<Piece> Of(Mesh whole)
    {
        var parts = FindParts(whole, out var partOf);
        Join(parts);
        var pieces = new Dictionary<int, Mesh>();
        // Keeps a vertex that several triangles of a piece use shared, instead of copying it for
        // each.
        var known = new Dictionary<(int Piece, int Vertex), int>();
        for (var i = 0; i < whole.Triangles.Count; i++)
        {
            var owner = OwnerOf(parts, partOf[i / 3]);
            if (!pieces.TryGetValue(owner, out var mesh))
                pieces.Add(owner, mesh = new Mesh());
            if (!known.TryGetValue((owner, whole.Triangles[i]), out var vertex))
            {
                var original = whole.Vertices[whole.Triangles[i]];
                // Positions become relative to the foot, so placing the mesh at Piece.Foot puts it
                // back where it was.
                known.Add((owner, whole.Triangles[i]), vertex = mesh.Add(original with { Position = original.Position - FootOf(parts[owner]) }));
            }
            mesh.Triangles.Add(vertex);
        }
        return [.. pieces.Select(piece => new Piece(piece.Value.Finish(), FootOf(parts[piece.Key]), parts[piece.Key].High.Y <= Ground))];
    }

    /// <summary>
    /// Middle of the box in X and Z, at its lowest Y: a box from (1, 0, 2) to (3, 5, 4) has its
    /// foot at (2, 0, 3).
    /// </summary>
    private static Vector3 FootOf(in Part part) => new((part.Low.X + part.High.X) / 2, part.Low.Y, (part.Low.Z + part.High.Z) / 2);

    /// <summary>Triangles that share a corner are one part.</summary>
    private static Part[] FindParts(Mesh whole, out int[] partOf)
    {
        partOf = new int[whole.Triangles.Count / 3];
        var parts = new Part[partOf.Length];
        var corners = new Dictionary<Vector3, int>();
        for (var i = 0; i < parts.Length; i++)
        {
            partOf[i] = i;
            // The box starts inside out, so the first corner sets both ends.
            parts[i] = new Part { Owner = i, Low = new(float.MaxValue), High = new(float.MinValue) };
            for (var corner = 0; corner < 3; corner++)
            {
                var place = whole.Vertices[whole.Triangles[i * 3 + corner]].Position;
                (parts[i].Low, parts[i].High) = (Vector3.Min(parts[i].Low, place), Vector3.Max(parts[i].High, place));
            }
        }
        // A second pass, because Unite merges the boxes as it finds them and they must be complete
        // by then.
        for (var i = 0; i < whole.Triangles.Count; i++)
        {
            var place = whole.Vertices[whole.Triangles[i]].Position;
            // Compares places, not indices, so that separate vertices at one spot still connect.
            // Rounding to hundredths lets 1.001 and 1.004 match, while 1.004 and 1.006 fall to 100
            // and 101 and do not.
            var corner = new Vector3(MathF.Round(place.X * 100), MathF.Round(place.Y * 100), MathF.Round(place.Z * 100));
            if (!corners.TryAdd(corner, i / 3))
                Unite(parts, i / 3, corners[corner]);
        }
        return parts;
    }

    /// <summary>Whatever stands on or in something else comes with it. All the ground is one.</summary>
    private static void Join(Part[] parts)
    {
        var owners = new List<int>();
        for (var i = 0; i < parts.Length; i++)
        {
            if (parts[i].Owner == i)
                owners.Add(i);
        }
        // Without any ground Find gives 0, which does no harm, as the loop below then unites
        // nothing.
        var ground = owners.Find(owner => parts[owner].High.Y <= Ground);
        foreach (var owner in owners)
        {
            if (parts[owner].High.Y <= Ground)
                Unite(parts, owner, ground);
        }
        for (var i = 0; i < owners.Count; i++)
        {
            for (var k = i + 1; k < owners.Count; k++)
            {
                // These are references, so while owners[i] is a root its box grows with each
                // union, and the next k is tested against the grown box.
                ref readonly var one = ref parts[owners[i]];
                ref readonly var other = ref parts[owners[k]];
                // Ground stays out, or a plate below everything would draw all that stands on it
                // into one piece.
                if (one.High.Y > Ground && other.High.Y > Ground && Overlap(one, other))
                    Unite(parts, owners[i], owners[k]);
            }
        }
    }

    /// <summary>
    /// Looks from above only, so height does not count. With one box ending at X 1, another that
    /// begins at 1.03 still touches it and one at 1.05 does not.
    /// </summary>
    private static bool Overlap(in Part one, in Part other) =>
        one.Low.X < other.High.X + Gap && other.Low.X < one.High.X + Gap && one.Low.Z < other.High.Z + Gap && other.Low.Z < one.High.Z + Gap;

    private static void Unite(Part[] parts, int one, int other)
    {
        (one, other) = (OwnerOf(parts, one), OwnerOf(parts, other));
        if (one == other)
            return;
        parts[other].Owner = one;
        (parts[one].Low, parts[one].High) = (Vector3.Min(parts[one].Low, parts[other].Low), Vector3.Max(parts[one].High, parts[other].High));
    }

    /// <summary>
    /// Shortens the chain while walking it, so a lookup also writes: in 3 to 2 to 1 to 0, part 3 is
    /// linked to 1 on the way. It ends because Unite links only roots.
    /// </summary>
    private static int OwnerOf(Part[] parts, int part)
    {
        while (parts[part].Owner != part)
            part = parts[part].Owner = parts[parts[part].Owner].Owner;
        return part;
    }
}
