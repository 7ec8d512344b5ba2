/*
 * Keeps vertices and indices on the card and draws them. Of makes fixed buffers for a mesh, hangs
 * them on its OnCard and replaces them when its version differs; the constructor that takes only
 * room makes empty ones, to be filled through SendVertices and SendIndices. A mesh in several
 * pieces becomes a chain through others, whose first link draws and frees the rest.
 */
using System.Runtime.CompilerServices;
using Engine;
using Raylib_cs;

namespace Window;

/// <summary>Vertices and 16-bit indices on the card. Attributes: 0 position, 1 place, 2 normal, 3 colour.</summary>
internal sealed unsafe class MeshBuffer : CardResource
{
    private const int Float = 0x1406, Byte = 0x1401;
    private readonly uint array, vertices, indices;
    private readonly int vertexRoom, indexRoom;
    private int meshVersion;

    /// <summary>The further pieces of a very large mesh.</summary>
    private MeshBuffer? others;

    /// <summary>
    /// Weak, so that the buffer does not keep its mesh alive. Only Of sets it, and in a chain only
    /// on the first link.
    /// </summary>
    private WeakReference<Engine.Mesh>? owner;

    public MeshBuffer(ReadOnlySpan<MeshVertex> from, ReadOnlySpan<ushort> order)
        : this(from.Length, order.Length, changes: false, from, order)
    {
        Count = order.Length;
    }

    public MeshBuffer(int vertexRoom, int indexRoom) : this(vertexRoom, indexRoom, changes: true, [], [])
    {
    }

    private MeshBuffer(int vertexRoom, int indexRoom, bool changes, ReadOnlySpan<MeshVertex> from, ReadOnlySpan<ushort> order)
    {
        (this.vertexRoom, this.indexRoom) = (vertexRoom, indexRoom);
        var size = Unsafe.SizeOf<MeshVertex>();
        // The vertex array is bound first, as it records the attributes and the index buffer. Each
        // attribute refers to the vertex buffer bound at that moment, so that one is loaded before
        // them.
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        fixed (MeshVertex* first = from)
            vertices = Rlgl.LoadVertexBuffer(first, Math.Max(1, vertexRoom) * size, changes);
        // The offsets follow the fields of MeshVertex and must change with them: position at 0,
        // normal at 12, four colour bytes at 24, scaled to between 0 and 1, and place at 28.
        Attribute(0, 3, Float, false, 0);
        Attribute(2, 3, Float, false, 12);
        Attribute(3, 4, Byte, true, 24);
        Attribute(1, 2, Float, false, 28);
        fixed (ushort* first = order)
            indices = Rlgl.LoadVertexBufferElement(first, Math.Max(1, indexRoom) * sizeof(ushort), changes);
        Rlgl.DisableVertexArray();
        HasBeenSent();

        void Attribute(uint place, int parts, int type, bool even, int offset)
        {
            Rlgl.SetVertexAttribute(place, parts, type, even, size, offset);
            Rlgl.EnableVertexAttribute(place);
        }
    }

    public int Count { get; private set; }

    /// <summary>
    /// The Send methods do not check the room, so this has to be asked first.
    /// </summary>
    public bool Holds(int vertexCount, int indexCount) => vertexCount <= vertexRoom && indexCount <= indexRoom;

    public void SendVertices(ReadOnlySpan<MeshVertex> from)
    {
        fixed (MeshVertex* first = from)
            Rlgl.UpdateVertexBuffer(vertices, first, from.Length * Unsafe.SizeOf<MeshVertex>(), 0);
    }

    public void SendIndices(ReadOnlySpan<ushort> order)
    {
        Count = order.Length;
        if (Count == 0)
            return;
        // The element buffer belongs to the array's state and must be bound through it.
        Rlgl.EnableVertexArray(array);
        fixed (ushort* first = order)
            Rlgl.UpdateVertexBufferElements(indices, first, order.Length * sizeof(ushort), 0);
        Rlgl.DisableVertexArray();
    }

    /// <summary>
    /// Below 0 draws everything, further pieces included. A given count takes only the first
    /// indices of this piece: 300 draws 100 triangles.
    /// </summary>
    public void Draw(int count = -1)
    {
        if (count < 0)
            others?.Draw();
        count = count < 0 ? Count : count;
        if (count == 0)
            return;
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArrayElements(0, count, null);
        Rlgl.DisableVertexArray();
        Pipeline.DrawCalls++;
    }

    /// <summary>
    /// Leaves out further pieces, so the mesh must fit in one.
    /// </summary>
    public void Draw(int count, int instances)
    {
        if (count == 0 || instances == 0)
            return;
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArrayElementsInstanced(0, count, null, instances);
        Rlgl.DisableVertexArray();
        Pipeline.DrawCalls++;
    }

    /// <summary>
    /// Without an owner this compares null with false, which gives false: such a buffer never
    /// counts as forgotten.
    /// </summary>
    protected override bool IsForgotten => owner?.TryGetTarget(out _) == false;

    protected override void Unload()
    {
        others?.Dispose();
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(vertices);
        Rlgl.UnloadVertexBuffer(indices);
    }

    /// <summary>The card's copy of a single mesh, made at first use and renewed when the mesh has changed.</summary>
    public static MeshBuffer Of(Engine.Mesh mesh)
    {
        if (mesh.OnCard is MeshBuffer { IsThere: true } known)
        {
            if (known.meshVersion == mesh.Version)
                return known;
            known.Dispose();
        }
        // Worlds come and go, and nobody tells a mesh that it was the last to show it.
        EndForgotten();
        MeshBuffer? fresh = null;
        // Each new piece takes the former one as others: of three, the third becomes the first
        // link. There must be at least one piece, and its indices must fit in 16 bits.
        foreach (var piece in mesh.Pieces())
        {
            var order = new ushort[piece.Triangles.Count];
            for (var i = 0; i < order.Length; i++)
                order[i] = (ushort)piece.Triangles[i];
            fresh = new MeshBuffer(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(piece.Vertices), order) { meshVersion = mesh.Version, others = fresh };
        }
        fresh!.owner = new(mesh);
        mesh.OnCard = fresh;
        return fresh;
    }
}
