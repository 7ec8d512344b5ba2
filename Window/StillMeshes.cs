/*
 * Joins the meshes of the chosen renderers into buffers that can be drawn in a few calls. Renew
 * filters and measures the renderers, sorts them by height, has Divide group them into parts small
 * enough for 16-bit indices, lets Join fill the parts on several threads, and then makes the
 * buffers on the calling thread. Draw shows the result until the next Renew, and Version tells
 * StillLayer that a picture made from the old buffers is out of date.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Engine;

namespace Window;

/// <summary>Everything that stands still, joined into few large buffers.</summary>
internal sealed class StillMeshes : IDisposable
{
    private sealed class Part(int vertexCount, int triangleCount)
    {
        public readonly List<(Mesh Mesh, Matrix4x4 Place, Colour Tint)> Meshes = [];
        public readonly MeshVertex[] Vertices = new MeshVertex[vertexCount];
        public readonly ushort[] Indices = new ushort[triangleCount * 3];
    }

    private readonly List<MeshBuffer> buffers = [];

    /// <summary>Smallest and largest corner of all that rises from the ground.</summary>
    public Vector3 Minimum { get; private set; }
    public Vector3 Maximum { get; private set; }
    public int Triangles { get; private set; }

    /// <summary>Rises with each renewal.</summary>
    public int Version { get; private set; }

    public void Renew(IReadOnlyList<MeshRenderer> renderers, uint layers)
    {
        Dispose();
        Version++;
        var meshes = new List<(Mesh Mesh, Matrix4x4 Place, Colour Tint, float Top)>(renderers.Count);
        (Minimum, Maximum, Triangles) = (new Vector3(1e9f), new Vector3(-1e9f), 0);
        foreach (var renderer in renderers)
        {
            // The mask has one bit for each layer: with a mask of 5, layers 0 and 2 are taken and
            // layer 1 is left out.
            if (renderer.mesh is not { Triangles.Count: > 0 } mesh || (layers >> renderer.Object.Layer & 1) == 0)
                continue;
            var (low, high) = renderer.Bounds;
            meshes.Add((mesh, renderer.Transform.Matrix, renderer.tint, high.Y));
            Triangles += mesh.Triangles.Count / 3;
            // Flat things are drawn as well, but do not widen the two corners.
            if (high.Y < .5f)
                continue;
            Minimum = Vector3.Min(Minimum, low);
            Maximum = Vector3.Max(Maximum, high);
        }
        // Nothing rose from the ground, so the corners still hold their starting values, 1e9 and
        // -1e9, which enclose nothing.
        if (Minimum.X > Maximum.X)
            (Minimum, Maximum) = (new Vector3(-20, 0, -20), new Vector3(20, 5, 20));
        // High things first: what they hide need not be coloured.
        meshes.Sort((a, b) => b.Top.CompareTo(a.Top));

        var parts = Divide(meshes);
        Parallel.ForEach(parts, Join);
        foreach (var part in parts)
            buffers.Add(new MeshBuffer(part.Vertices, part.Indices));
    }

    public void Draw()
    {
        foreach (var buffer in buffers)
            buffer.Draw();
    }

    public void Dispose()
    {
        foreach (var buffer in buffers)
            buffer.Dispose();
        buffers.Clear();
    }

    private static List<Part> Divide(List<(Mesh Mesh, Matrix4x4 Place, Colour Tint, float Top)> meshes)
    {
        var parts = new List<Part>();
        for (var first = 0; first < meshes.Count;)
        {
            int vertices = 0, triangles = 0, next = first;
            // Meshes of 40000, 20000 and 10000 vertices make a part of 60000 and a second one of
            // 10000, since 70000 would be beyond what a ushort index can reach.
            for (; next < meshes.Count && vertices + meshes[next].Mesh.Vertices.Count <= ushort.MaxValue; next++)
            {
                vertices += meshes[next].Mesh.Vertices.Count;
                triangles += meshes[next].Mesh.Triangles.Count / 3;
            }
            // Not even one mesh fitted, so it has more than 65535 vertices by itself and is cut
            // up. Without the step to the next mesh the loop would not end.
            if (next == first)
            {
                SplitLarge(meshes[first].Mesh, meshes[first].Place, meshes[first].Tint, parts);
                first++;
                continue;
            }
            var part = new Part(vertices, triangles);
            for (; first < next; first++)
                part.Meshes.Add((meshes[first].Mesh, meshes[first].Place, meshes[first].Tint));
            parts.Add(part);
        }
        return parts;
    }

    private static void SplitLarge(Mesh mesh, Matrix4x4 place, Colour tint, List<Part> parts)
    {
        foreach (var piece in mesh.Pieces())
        {
            var part = new Part(piece.Vertices.Count, piece.Triangles.Count / 3);
            part.Meshes.Add((piece, place, tint));
            parts.Add(part);
        }
    }

    private static void Join(Part part)
    {
        int vertexCount = 0, triangleCount = 0;
        var heights = new float[part.Indices.Length / 3];
        var order = new int[heights.Length];
        var sorted = new ushort[part.Indices.Length];
        foreach (var (mesh, place, tint) in part.Meshes)
        {
            // Indices count from the start of their own mesh: after a mesh of 100 vertices, index
            // 3 of the next becomes 103.
            var first = vertexCount;
            var plain = tint == Colour.White;
            foreach (ref readonly var vertex in CollectionsMarshal.AsSpan(mesh.Vertices))
            {
                part.Vertices[vertexCount++] = vertex with
                {
                    Position = Vector3.Transform(vertex.Position, place),
                    Normal = Vector3.Normalize(Vector3.TransformNormal(vertex.Normal, place)),
                    Colour = plain ? vertex.Colour : Tinted(vertex.Colour, tint),
                };
            }
            var triangles = CollectionsMarshal.AsSpan(mesh.Triangles);
            for (var i = 0; i < triangles.Length; i += 3)
            {
                int a = first + triangles[i], b = first + triangles[i + 1], c = first + triangles[i + 2];
                sorted[triangleCount * 3] = (ushort)a;
                sorted[triangleCount * 3 + 1] = (ushort)b;
                sorted[triangleCount * 3 + 2] = (ushort)c;
                // Negated, so that the ascending sort puts the highest triangle first: corners at
                // 1, 2 and 3 give -6 and come before -3. The sum orders them just as the average
                // would.
                heights[triangleCount] = -(part.Vertices[a].Position.Y + part.Vertices[b].Position.Y + part.Vertices[c].Position.Y);
                order[triangleCount] = triangleCount++;
            }
        }
        // Moves the triangle numbers along with their heights. With order[0] at 5, the indices 15
        // to 17 are then copied to places 0 to 2.
        Array.Sort(heights, order);
        for (var i = 0; i < order.Length; i++)
            sorted.AsSpan(order[i] * 3, 3).CopyTo(part.Indices.AsSpan(i * 3));
    }

    private static uint Tinted(uint colour, Colour tint)
    {
        var from = new Colour((colour & 255) / 255f, (colour >> 8 & 255) / 255f, (colour >> 16 & 255) / 255f, (colour >> 24) / 255f);
        // The tint's alpha counts as one, so the vertex keeps its own.
        return (from * tint.WithAlpha(1)).ToBytes();
    }
}
