using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Everything that moves and is not a crowd, joined into large buffers in which each vertex knows its own matrix.
/// A hundred tanks, rotors and rifles then cost one draw call. Places left free are used again by the same mesh.
/// </summary>
public sealed class MovingPieces
{
    public const int VertexLimit = ushort.MaxValue, RowsPerMatrix = 4;

    /// <summary>A mesh's share of a batch.</summary>
    internal sealed class Slot
    {
        public required Batch Batch;
        public required (Mesh, int, FigureDress?, Colour) Look;
        public int FirstIndex, IndexCount, FirstMatrix, Matrices;
    }

    /// <summary>As many vertices as 16-bit indices reach.</summary>
    public sealed class Batch
    {
        internal readonly List<MeshVertex> VertexList = [];
        internal readonly List<ushort> IndexList = [];
        private ushort[] seen = new ushort[4096];

        public ReadOnlySpan<MeshVertex> Vertices => CollectionsMarshal.AsSpan(VertexList);
        /// <summary>Indices of the pieces that the camera sees this frame.</summary>
        public ReadOnlySpan<ushort> Seen => seen.AsSpan(0, SeenCount);
        public int SeenCount { get; internal set; }
        /// <summary>The first of them belong to pieces that cast shadows.</summary>
        public int ShadowCount { get; internal set; }
        public int Version { get; internal set; }
        public IDisposable? OnCard { get; set; }
        internal bool IsGone { get; private set; }

        /// <summary>Whoever holds a share of it may do so for long, and must not keep its room.</summary>
        internal void End()
        {
            IsGone = true;
            VertexList.Clear();
            IndexList.Clear();
            VertexList.Capacity = IndexList.Capacity = 0;
            seen = [];
            OnCard?.Dispose();
        }

        internal void See(Slot slot)
        {
            if (SeenCount + slot.IndexCount > seen.Length)
                Array.Resize(ref seen, Math.Max(seen.Length * 2, SeenCount + slot.IndexCount));
            CollectionsMarshal.AsSpan(IndexList).Slice(slot.FirstIndex, slot.IndexCount).CopyTo(seen.AsSpan(SeenCount));
            SeenCount += slot.IndexCount;
        }
    }

    private readonly Dictionary<(Mesh, int, FigureDress?, Colour), Stack<Slot>> free = [];
    private Vector4[] matrices = new Vector4[256 * RowsPerMatrix];
    private int matrixCount;

    public List<Batch> Batches { get; } = [];

    /// <summary>Four rows a piece: three axes with the place at their ends, then tint and the height its shadow falls on.</summary>
    public ReadOnlySpan<Vector4> Matrices => matrices.AsSpan(0, matrixCount * RowsPerMatrix);

    internal Slot Take(Mesh mesh, int parts = 1, FigureDress? dress = null, Colour skin = default)
    {
        var look = (mesh, mesh.Version, dress, skin);
        if (free.TryGetValue(look, out var left) && left.TryPop(out var known))
            return known;
        if (mesh.Vertices.Count > VertexLimit)
            throw new InvalidOperationException($"A moving mesh may have {VertexLimit} vertices, this one has {mesh.Vertices.Count}. Make it of several.");
        var batch = Batches.Find(b => b.VertexList.Count + mesh.Vertices.Count <= VertexLimit);
        if (batch is null)
            Batches.Add(batch = new Batch());
        var slot = new Slot { Batch = batch, Look = look, FirstIndex = batch.IndexList.Count, FirstMatrix = matrixCount, Matrices = parts };
        matrixCount += parts;
        if (matrices.Length < matrixCount * RowsPerMatrix)
            Array.Resize(ref matrices, Math.Max(matrices.Length * 2, matrixCount * RowsPerMatrix));
        Append(batch, slot, mesh, parts, dress, skin);
        slot.IndexCount = batch.IndexList.Count - slot.FirstIndex;
        batch.Version++;
        return slot;
    }

    internal void Free(ref Slot? slot)
    {
        if (slot is null or { Batch.IsGone: true })
        {
            slot = null;
            return;
        }
        if (!free.TryGetValue(slot.Look, out var left))
            free[slot.Look] = left = new Stack<Slot>();
        left.Push(slot);
        slot = null;
    }

    /// <summary>
    /// A scene has gone. If most of the room was for what it showed, all of it is given back, and whatever is still there
    /// takes a new place with the next picture.
    /// </summary>
    internal void GiveBack()
    {
        if (free.Values.Sum(left => left.Sum(slot => slot.IndexCount)) * 2 <= Batches.Sum(batch => batch.IndexList.Count))
            return;
        foreach (var batch in Batches)
            batch.End();
        Batches.Clear();
        free.Clear();
        matrixCount = 0;
    }

    internal static bool Fits(Slot? slot, Mesh mesh) => slot is { Batch.IsGone: false } && slot.Look.Item1 == mesh && slot.Look.Item2 == mesh.Version;

    internal void BeginFrame()
    {
        foreach (var batch in Batches)
            batch.SeenCount = batch.ShadowCount = 0;
    }

    internal void EndShadows()
    {
        foreach (var batch in Batches)
            batch.ShadowCount = batch.SeenCount;
    }

    internal void Show(Slot slot, ReadOnlySpan<Bone> bones, Colour tint, float shadowHeight)
    {
        var rows = matrices.AsSpan(slot.FirstMatrix * RowsPerMatrix, slot.Matrices * RowsPerMatrix);
        for (var i = 0; i < slot.Matrices; i++)
        {
            bones[i].Write(rows[(i * RowsPerMatrix)..]);
            rows[i * RowsPerMatrix + 3] = new Vector4(tint.R, tint.G, tint.B, shadowHeight);
        }
        slot.Batch.See(slot);
    }

    private static void Append(Batch batch, Slot slot, Mesh mesh, int parts, FigureDress? dress, Colour skin)
    {
        var first = batch.VertexList.Count;
        foreach (var vertex in mesh.Vertices)
        {
            var matrix = slot.FirstMatrix + (parts > 1 ? (int)vertex.Place.X : 0);
            batch.VertexList.Add(vertex with { Place = vertex.Place with { X = matrix }, Colour = dress is null ? vertex.Colour : Worn(vertex.Colour, dress, skin) });
        }
        for (var i = 0; i < mesh.Triangles.Count; i += 3)
        {
            // A part of the dress that is not worn has no alpha left.
            if (batch.VertexList[first + mesh.Triangles[i]].Colour >> 24 == 0)
                continue;
            batch.IndexList.Add((ushort)(first + mesh.Triangles[i]));
            batch.IndexList.Add((ushort)(first + mesh.Triangles[i + 1]));
            batch.IndexList.Add((ushort)(first + mesh.Triangles[i + 2]));
        }
    }

    private static uint Worn(uint colour, FigureDress dress, Colour skin)
    {
        var part = (int)(colour >> 24) - Paint.Dress;
        if (part is < 0 or > (int)DressPart.Skin)
            return colour;
        var worn = (DressPart)part switch
        {
            DressPart.Headgear => dress.headgear,
            DressPart.Shirt => dress.shirt,
            DressPart.Trousers => dress.trousers,
            DressPart.Pack => dress.pack,
            _ => skin,
        };
        return worn.A == 0 ? 0 : Paint.Shade(worn, (colour & 255) / 127.5f).WithAlpha(1).ToBytes();
    }
}
