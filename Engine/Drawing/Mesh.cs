using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

[StructLayout(LayoutKind.Sequential)]
public struct MeshVertex(Vector3 position, Vector3 normal, uint colour, Vector2 place = default)
{
    public Vector3 Position = position;
    public Vector3 Normal = normal;
    public uint Colour = colour;
    public Vector2 Place = place;
}

/// <summary>Triangles made in code. Left-handed world: front faces turn clockwise.</summary>
public sealed class Mesh
{
    public readonly List<MeshVertex> Vertices = [];
    public readonly List<int> Triangles = [];

    public string Name { get; set; } = "";

    /// <summary>Rises with each finished change, so that whoever draws the mesh knows when to send it again.</summary>
    public int Version { get; private set; }

    /// <summary>The window's own copy; nobody else touches it.</summary>
    public IDisposable? OnCard { get; set; }

    public Vector3 Minimum { get; private set; }
    public Vector3 Maximum { get; private set; }

    public int Add(MeshVertex vertex)
    {
        Vertices.Add(vertex);
        return Vertices.Count - 1;
    }

    public void Triangle(int a, int b, int c)
    {
        Triangles.Add(a);
        Triangles.Add(b);
        Triangles.Add(c);
    }

    public void Clear()
    {
        Vertices.Clear();
        Triangles.Clear();
    }

    /// <summary>Appends another mesh, placed by a matrix.</summary>
    public void Append(Mesh other, in Matrix4x4 placement)
    {
        var first = Vertices.Count;
        foreach (var vertex in other.Vertices)
        {
            Vertices.Add(vertex with
            {
                Position = Vector3.Transform(vertex.Position, placement),
                Normal = Vector3.Normalize(Vector3.TransformNormal(vertex.Normal, placement)),
            });
        }
        foreach (var index in other.Triangles)
            Triangles.Add(first + index);
    }

    /// <summary>A copy for one owner, who may change it freely.</summary>
    public Mesh Copy()
    {
        var copy = new Mesh { Name = Name };
        copy.Vertices.AddRange(Vertices);
        copy.Triangles.AddRange(Triangles);
        return copy.Finish();
    }

    /// <summary>Cut into pieces of whole triangles that 16-bit indices reach; nearly always it is one piece itself.</summary>
    public List<Mesh> Pieces()
    {
        if (Vertices.Count <= ushort.MaxValue)
            return [this];
        var pieces = new List<Mesh>();
        var known = new Dictionary<int, int>();
        for (var i = 0; i < Triangles.Count; i++)
        {
            if (i % 3 == 0 && (pieces.Count == 0 || pieces[^1].Vertices.Count > ushort.MaxValue - 3))
            {
                pieces.Add(new Mesh());
                known.Clear();
            }
            if (!known.TryGetValue(Triangles[i], out var there))
                known[Triangles[i]] = there = pieces[^1].Add(Vertices[Triangles[i]]);
            pieces[^1].Triangles.Add(there);
        }
        return pieces;
    }

    /// <summary>Call once after building or changing: renews the bounds and tells the drawing.</summary>
    public Mesh Finish()
    {
        Minimum = Vertices.Count == 0 ? Vector3.Zero : new Vector3(float.MaxValue);
        Maximum = Vertices.Count == 0 ? Vector3.Zero : new Vector3(float.MinValue);
        foreach (ref readonly var vertex in CollectionsMarshal.AsSpan(Vertices))
        {
            Minimum = Vector3.Min(Minimum, vertex.Position);
            Maximum = Vector3.Max(Maximum, vertex.Position);
        }
        Version++;
        return this;
    }
}
