using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>How the graphics card reads a vertex's texture place. Pictures, plates and letters share one draw call.</summary>
public enum VertexKind : byte
{
    /// <summary>The texture of the batch.</summary>
    Texture,
    Picture,
    /// <summary>Mixes white, the vertex's colour and ink. Its first number is the light on the face.</summary>
    Plate,
    /// <summary>The texture of the batch, too, but with its alpha multiplied in.</summary>
    LargePicture,
    /// <summary>A distance field. Its first number is how far it swells, the second how far it also drops.</summary>
    Letter,
    AsianLetter,
}

[StructLayout(LayoutKind.Sequential)]
public struct UiVertex
{
    public Vector2 Position;
    public Vector2 Place;
    public uint Colour;
    public VertexKind Kind;
    public byte First;
    public byte Second;
    public VertexLook Look;
}

public enum VertexLook : byte
{
    Ordinary,
    Grey,
    /// <summary>Adds light to what lies below.</summary>
    Additive,
    /// <summary>Only the shape counts; all of it takes the vertex's colour.</summary>
    Silhouette,
}

/// <summary>
/// Collects the triangles of an element. Positions are in its box's space; places are parts of the texture, from its upper left corner.
/// </summary>
public sealed class MeshBuilder
{
    public const int Limit = 65000;

    /// <summary>Light on the upper end of a plate's face.</summary>
    private const float FaceLight = .16f;

    private float faceLow, faceHigh;

    private UiVertex[] vertices = new UiVertex[64];
    private ushort[] triangles = new ushort[96];

    public int Count { get; private set; }
    public int TriangleCount => IndexCount / 3;
    internal int IndexCount { get; private set; }

    /// <summary>One bit for each kind of vertex in the mesh.</summary>
    internal int Kinds { get; private set; }

    /// <summary>Of the large icon in the mesh: each has a page of its own.</summary>
    internal Texture? LargePicture { get; private set; }

    /// <summary>The rectangle of the element. The faces of plates are lit from its top.</summary>
    public RectArea Area { get; set; }

    /// <summary>What following vertices are drawn as.</summary>
    public VertexKind Kind { get; set; }
    public VertexLook Look { get; set; }

    internal bool IsFinite
    {
        get
        {
            var sum = Vector2.Zero;
            foreach (ref readonly var vertex in Vertices)
                sum += vertex.Position;
            return float.IsFinite(sum.X + sum.Y);
        }
    }

    public Span<UiVertex> Vertices => vertices.AsSpan(0, Count);
    public ReadOnlySpan<ushort> Triangles => triangles.AsSpan(0, IndexCount);

    public void Clear()
    {
        Count = IndexCount = Kinds = 0;
        Kind = VertexKind.Texture;
        LargePicture = null;
        Look = VertexLook.Ordinary;
    }

    /// <summary>Following vertices take their places from this sprite's page. Call it before adding any.</summary>
    public void Use(Sprite? sprite)
    {
        Kind = sprite?.Page.Kind switch
        {
            PageKind.Shapes => sprite.Tinted ? VertexKind.Plate : VertexKind.Picture,
            PageKind.LargeIcon => VertexKind.LargePicture,
            _ => VertexKind.Texture,
        };
        if (Kind == VertexKind.LargePicture)
            LargePicture = sprite!.Page.Texture;
        (faceLow, faceHigh) = (0, 0);
        if (sprite is null || sprite.FaceTop + sprite.FaceBottom <= 0)
            return;
        var scale = PictureMesh.BorderScale(Area, sprite);
        (faceLow, faceHigh) = (Area.Y + sprite.FaceBottom * scale, Area.Y + Area.Height - sprite.FaceTop * scale);
    }

    public int Add(Vector2 position, Colour colour, Vector2 place) => Add(position, colour.ToBytes(), place);

    public int Add(Vector2 position, uint colour, Vector2 place) => Add(position, colour, place, Kind == VertexKind.Plate ? LightAt(position.Y) : (byte)0, 0);

    internal int Add(Vector2 position, uint colour, Vector2 place, byte first, byte second) => Add(new UiVertex
    {
        Position = position, Place = place, Colour = colour, Kind = Kind, First = first, Second = second, Look = Look,
    });

    public int Add(in UiVertex vertex)
    {
        if (Count >= Limit)
            throw new InvalidOperationException($"One element draws at most {Limit} vertices. Split it into several.");
        if (Count == vertices.Length)
            Array.Resize(ref vertices, Count * 2);
        vertices[Count] = vertex;
        Kinds |= 1 << (int)vertex.Kind;
        return Count++;
    }

    public void Triangle(int a, int b, int c)
    {
        if (IndexCount + 3 > triangles.Length)
            Array.Resize(ref triangles, triangles.Length * 2);
        triangles[IndexCount++] = (ushort)a;
        triangles[IndexCount++] = (ushort)b;
        triangles[IndexCount++] = (ushort)c;
    }

    /// <summary>Four corners in turn.</summary>
    public void Quad(int a, int b, int c, int d)
    {
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    /// <summary>An upright rectangle; the texture places are those of its left, lower, right and upper edge.</summary>
    public void Rectangle(Vector2 minimum, Vector2 maximum, uint colour, Vector4 place)
    {
        var corner = Add(minimum, colour, new(place.X, place.Y));
        Add(new(minimum.X, maximum.Y), colour, new(place.X, place.W));
        Add(maximum, colour, new(place.Z, place.W));
        Add(new(maximum.X, minimum.Y), colour, new(place.Z, place.Y));
        Quad(corner, corner + 1, corner + 2, corner + 3);
    }

    /// <summary>A plain coloured rectangle.</summary>
    public void Rectangle(RectArea area, Colour colour)
    {
        var white = Sprite.White;
        Use(white);
        var middle = white is null ? default : (white.OuterPlace + new Vector4(white.OuterPlace.Z, white.OuterPlace.W, white.OuterPlace.X, white.OuterPlace.Y)) / 2;
        Rectangle(area.Minimum, area.Maximum, colour.ToBytes(), middle);
    }

    /// <summary>Puts a copy of the mesh as it is now behind everything, moved and in one colour. For outlines and shadows.</summary>
    public void AddBehind(ReadOnlySpan<UiVertex> source, ReadOnlySpan<ushort> sourceTriangles, Vector2 offset, Colour colour)
    {
        var start = Count;
        var paint = colour.ToBytes();
        foreach (var vertex in source)
        {
            var copy = vertex;
            copy.Position += offset;
            copy.Colour = Faded(paint, vertex.Colour >> 24);
            Add(copy);
        }
        var before = IndexCount;
        for (var i = 0; i < sourceTriangles.Length; i += 3)
            Triangle(start + sourceTriangles[i], start + sourceTriangles[i + 1], start + sourceTriangles[i + 2]);
        // What is drawn later lies in front, so the new triangles go first.
        var all = triangles.AsSpan(0, IndexCount);
        var added = all[before..].ToArray();
        all[..before].CopyTo(all[added.Length..]);
        added.CopyTo(all);
    }

    /// <summary>Runs on a little below nothing, so that a slice that begins below the face stays even.</summary>
    private byte LightAt(float y)
    {
        var light = faceHigh <= faceLow ? 0 : FaceLight * (y - faceLow) / (faceHigh - faceLow);
        return (byte)Math.Clamp((light + .125f) * 510 + .5f, 0, 255);
    }

    internal static uint Faded(uint colour, uint alpha) => colour & 0xFFFFFF | ((colour >> 24) * alpha + 127) / 255 << 24;
}
