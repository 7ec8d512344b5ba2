using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>All people of the world. Each frame those that a camera sees are posed into one table, kind by kind.</summary>
public sealed class FigureList
{
    /// <summary>Vectors for each figure: three rows a part, then five colours and a foot point.</summary>
    public const int RowLength = Skeleton.Parts * 3 + 6;

    /// <summary>Figures of one kind that are drawn together.</summary>
    public sealed class Crowd(FigureKind kind)
    {
        internal readonly List<Figure> Seen = [];
        public FigureKind Kind { get; } = kind;
        public int First { get; internal set; }
        public int Count { get; internal set; }
    }

    private readonly List<Figure> all = [];
    private Vector4[] table = new Vector4[64 * RowLength];

    public IReadOnlyList<Figure> All => all;
    public List<Crowd> Crowds { get; } = [];
    public int SeenCount { get; private set; }
    public ReadOnlySpan<Vector4> Table => table.AsSpan(0, SeenCount * RowLength);

    internal void Add(Figure figure) => all.Join(figure);

    internal void Remove(Figure figure)
    {
        if (!all.Leave(figure))
            return;
        Host.Drawing.Pieces.Free(ref figure.Body);
        Host.Drawing.Pieces.Free(ref figure.Thing);
        Host.Drawing.Pieces.Free(ref figure.Garment);
    }

    /// <summary>Poses whoever the camera sees.</summary>
    internal void Arrange(Camera camera, in Sight sight, MovingPieces pieces, bool close)
    {
        foreach (var crowd in Crowds)
            crowd.Seen.Clear();
        SeenCount = 0;
        foreach (var figure in CollectionsMarshal.AsSpan(all))
        {
            if (!figure.Shows(camera, sight))
                continue;
            if (figure.kind.Crowd)
            {
                CrowdOf(figure.kind).Seen.Add(figure);
                SeenCount++;
            }
            else
                ShowAlone(figure, pieces, close);
        }
        if (table.Length < SeenCount * RowLength)
            table = new Vector4[Math.Max(table.Length * 2, SeenCount * RowLength)];
        var row = 0;
        foreach (var crowd in Crowds)
        {
            crowd.First = row;
            crowd.Count = crowd.Seen.Count;
            foreach (var figure in crowd.Seen)
                Write(figure, table.AsSpan(row++ * RowLength, RowLength), pieces);
        }
    }

    private static void Write(Figure figure, Span<Vector4> row, MovingPieces pieces)
    {
        Span<Bone> bones = stackalloc Bone[Skeleton.Parts];
        var root = figure.Root();
        Skeleton.Arrange(figure.Pose(), root, bones);
        for (var i = 0; i < Skeleton.Parts; i++)
            bones[i].Write(row[(i * 3)..]);
        var dress = figure.dress;
        row[36] = dress.headgear.ToVector();
        row[37] = dress.shirt.ToVector();
        row[38] = dress.trousers.ToVector();
        row[39] = dress.pack.ToVector();
        row[40] = figure.skin.ToVector();
        row[41] = root.Place - new Vector4(0, figure.lift, 0, 0);
        ShowThings(figure, bones, pieces);
    }

    private static void ShowAlone(Figure figure, MovingPieces pieces, bool close)
    {
        Span<Bone> bones = stackalloc Bone[Skeleton.Parts];
        var root = figure.Root();
        Skeleton.Arrange(figure.Pose(), root, bones);
        var mesh = close ? figure.kind.Near : figure.kind.Far;
        if (!MovingPieces.Fits(figure.Body, mesh))
        {
            pieces.Free(ref figure.Body);
            figure.Body = pieces.Take(mesh, Skeleton.Parts, figure.dress, figure.skin);
        }
        pieces.Show(figure.Body!, bones, Colour.White, root.Place.Y - figure.lift);
        ShowThings(figure, bones, pieces);
    }

    private static void ShowThings(Figure figure, ReadOnlySpan<Bone> bones, MovingPieces pieces)
    {
        ShowThing(figure.held, ref figure.Thing, bones[(int)FigurePart.Grip..], pieces);
        ShowThing(figure.worn, ref figure.Garment, bones[(int)figure.wornAt..], pieces);
    }

    private static void ShowThing(Mesh? thing, ref MovingPieces.Slot? slot, ReadOnlySpan<Bone> bones, MovingPieces pieces)
    {
        if (thing is null)
            return;
        if (!MovingPieces.Fits(slot, thing))
        {
            pieces.Free(ref slot);
            slot = pieces.Take(thing);
        }
        pieces.Show(slot!, bones, Colour.White, 0);
    }

    private Crowd CrowdOf(FigureKind kind)
    {
        foreach (var crowd in Crowds)
        {
            if (crowd.Kind == kind)
                return crowd;
        }
        var fresh = new Crowd(kind);
        Crowds.Add(fresh);
        return fresh;
    }
}
