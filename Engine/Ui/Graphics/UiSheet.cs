using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>What is drawn in one call: triangles that share a clip, a texture and a material.</summary>
/// <param name="Clip">In screen pixels from the lower left corner; none is the whole screen.</param>
/// <param name="Material">Only one with a shader of its own, or one of <see cref="ElementMaterials"/> for large faces; all others need no call of their own.</param>
/// <param name="FirstVertex">Indices count from this vertex, since they have 16 bits.</param>
public readonly record struct UiBatch(RectArea? Clip, Texture? Texture, Material? Material, int FirstVertex, int FirstIndex, int IndexCount);

/// <summary>
/// All that is drawn on one canvas, in screen pixels and ready for the graphics card. World canvases share a single sheet.
/// After any change the whole sheet is packed anew, which is cheaper than looking for what could stay.
/// </summary>
public sealed class UiSheet
{
    private struct Entry
    {
        public Graphic Graphic;
        public float Alpha;
        public int Clip;
        public int Moves;
    }

    private struct Clip
    {
        public BoxTransform Box;
        public int Above;
        public int Moves;
        public RectArea Area;
    }

    private struct Root
    {
        public Canvas Canvas;
        public int First, Count;
        public float Depth;
        public bool Seen;
    }

    /// <summary>In pixels. For smaller faces, a draw call of their own costs more than it saves.</summary>
    private const float LargeFace = 60_000;

    private readonly List<Entry> entries = [];
    private readonly List<Clip> clips = [];
    private readonly List<Root> roots = [];
    private readonly List<UiBatch> batches = [];
    private bool orderChanged = true, packAgain = true;
    private Matrix4x4 worldToScreen;

    private UiVertex[] vertices = new UiVertex[256];
    private ushort[] indices = new ushort[384];
    private float[] depths = [];
    private int vertexCount, indexCount, kinds;

    // The batch that is being filled.
    private int batchClip, batchVertex, batchIndex;
    private Texture? batchTexture;
    private Material? batchMaterial;

    public ReadOnlySpan<UiVertex> Vertices => vertices.AsSpan(0, vertexCount);

    /// <summary>For canvases in the world: how deep each vertex lies, from -1 right before the camera to 1. Empty for those over the screen.</summary>
    public ReadOnlySpan<float> Depths => InWorld ? depths.AsSpan(0, vertexCount) : default;

    public ReadOnlySpan<ushort> Indices => indices.AsSpan(0, indexCount);
    public ReadOnlySpan<UiBatch> Batches => CollectionsMarshal.AsSpan(batches);

    /// <summary>Some pages are only loaded when a sheet first needs them.</summary>
    public bool Has(VertexKind kind) => (kinds >> (int)kind & 1) != 0;

    /// <summary>Rises with each packing, so that the window knows when to send it again.</summary>
    public int Version { get; private set; }

    /// <summary>The window's buffers; nobody else touches them.</summary>
    public IDisposable? OnCard { get; set; }

    /// <summary>Hides whatever is drawn before it.</summary>
    public bool IsCover { get; internal set; }

    internal float ScaleFactor { get; private set; } = 1;
    internal bool InWorld { get; init; }
    internal bool InUse { get; set; }

    /// <summary>Its graphics belong to another sheet, which they tell of their changes.</summary>
    internal bool IsBorrowed { get; init; }

    /// <summary>Sees all of its canvases, in place of their own cameras.</summary>
    internal Camera? Eye { get; set; }
    internal void Mark() => packAgain = true;
    internal void MarkOrder() => orderChanged = true;

    /// <summary>A canvas over the screen.</summary>
    internal void Arrange(Canvas canvas)
    {
        if (ScaleFactor != canvas.ScaleFactor)
        {
            // Letters stand on whole pixels and icons come in several sizes.
            ScaleFactor = canvas.ScaleFactor;
            foreach (ref var entry in CollectionsMarshal.AsSpan(entries))
                entry.Graphic.MarkStale();
            packAgain = true;
        }
        if (orderChanged)
        {
            Clear();
            Collect(canvas);
        }
        if (!Renew())
            return;
        Begin();
        PlaceClips(null);
        Pack(0, entries.Count, null);
        End();
    }

    /// <summary>All canvases that stand in the world, seen by their cameras; far ones first.</summary>
    internal void Arrange(List<Canvas> canvases)
    {
        if (orderChanged)
        {
            Clear();
            foreach (var canvas in canvases)
                Collect(canvas);
        }
        Camera? camera = null;
        foreach (ref var root in CollectionsMarshal.AsSpan(roots))
        {
            var own = CameraOf(root.Canvas);
            var seen = (own is { ActiveAndEnabled: true } || own is not null && ReferenceEquals(own, Eye)) && own.Sees(root.Canvas.Object);
            if (seen != root.Seen)
                (root.Seen, packAgain) = (seen, true);
            if (!seen || ReferenceEquals(own, camera))
                continue;
            camera = own;
            var matrix = ToScreen(own!);
            if (matrix != worldToScreen)
                (worldToScreen, packAgain) = (matrix, true);
        }
        if (!Renew())
            return;
        foreach (ref var root in CollectionsMarshal.AsSpan(roots))
            root.Depth = CameraOf(root.Canvas) is { } seenBy ? Vector3.Dot(root.Canvas.Transform.Position - seenBy.Transform.Position, seenBy.Transform.Forward) : 0;
        roots.Sort(static (a, b) => a.Canvas.order != b.Canvas.order ? a.Canvas.order.CompareTo(b.Canvas.order) : b.Depth.CompareTo(a.Depth));
        Begin();
        camera = null;
        foreach (ref var root in CollectionsMarshal.AsSpan(roots))
        {
            if (!root.Seen || CameraOf(root.Canvas) is not { } seenBy)
                continue;
            if (!ReferenceEquals(seenBy, camera))
            {
                CloseBatch();
                (camera, worldToScreen) = (seenBy, ToScreen(seenBy));
                PlaceClips(camera);
            }
            Pack(root.First, root.Count, camera, root.Canvas.canBeHidden);
        }
        End();
    }

    // ---- What belongs to it, in drawing order ----

    private void Clear()
    {
        orderChanged = false;
        packAgain = true;
        entries.Clear();
        clips.Clear();
        roots.Clear();
    }

    private void Collect(Canvas canvas)
    {
        var first = entries.Count;
        Collect(canvas.Object, CanvasGroup.AlphaOf(canvas.Object), ClipAbove(canvas.Object.Parent), canvas);
        roots.Add(new Root { Canvas = canvas, First = first, Count = entries.Count - first });
    }

    private int ClipAbove(SceneObject? above)
    {
        if (above is null)
            return -1;
        var clip = ClipAbove(above.Parent);
        return above.Get<BoxMask>() is { ActiveAndEnabled: true } ? AddClip(above, clip) : clip;
    }

    private int AddClip(SceneObject thing, int above)
    {
        if (thing.Transform is not BoxTransform box)
            return above;
        clips.Add(new Clip { Box = box, Above = above, Moves = -1 });
        return clips.Count - 1;
    }

    private void Collect(SceneObject thing, float alpha, int clip, Canvas root)
    {
        var masks = false;
        var first = entries.Count;
        var isRoot = ReferenceEquals(thing, root.Object);
        foreach (var part in thing.ComponentList)
        {
            switch (part)
            {
                case Transform:
                    break;
                case Graphic graphic when graphic.enabled:
                    entries.Add(new Entry { Graphic = graphic, Alpha = alpha, Clip = clip, Moves = -1 });
                    break;
                case BoxMask { enabled: true }:
                    masks = true;
                    break;
                case CanvasGroup { enabled: true } group when !isRoot:
                    var before = alpha;
                    alpha = group.ignoreAbove ? group.alpha : alpha * group.alpha;
                    // The group may stand behind the graphics it fades.
                    foreach (ref var entry in CollectionsMarshal.AsSpan(entries)[first..])
                        entry.Alpha = alpha;
                    break;
                case Canvas canvas when !isRoot && (!canvas.enabled || canvas.StandsAlone):
                    entries.RemoveRange(first, entries.Count - first);
                    return;
            }
        }
        if (!IsBorrowed)
        {
            foreach (ref var entry in CollectionsMarshal.AsSpan(entries)[first..])
                entry.Graphic.MoveTo(this);
        }
        if (masks)
            clip = AddClip(thing, clip);
        foreach (var child in thing.ChildList)
        {
            if (child.ActiveInHierarchy)
                Collect(child, alpha, clip, root);
        }
    }

    // ---- Packing ----

    /// <summary>Builds what was marked and says whether anything has changed since the last packing.</summary>
    private bool Renew()
    {
        foreach (ref var clip in CollectionsMarshal.AsSpan(clips))
        {
            _ = clip.Box.Matrix;
            if (clip.Moves == clip.Box.Moves)
                continue;
            clip.Moves = clip.Box.Moves;
            packAgain = true;
        }
        foreach (ref var entry in CollectionsMarshal.AsSpan(entries))
        {
            var moves = entry.Graphic.Owner!.Transform.Moves;
            if (entry.Moves == moves)
                continue;
            entry.Moves = moves;
            packAgain = true;
        }
        if (!packAgain)
            return false;
        packAgain = false;
        for (var i = 0; i < entries.Count; i++)
            entries[i].Graphic.Renew();
        return true;
    }

    private void Begin()
    {
        vertexCount = indexCount = kinds = 0;
        batches.Clear();
        (batchClip, batchVertex, batchIndex, batchTexture, batchMaterial) = (-1, 0, 0, null, null);
    }

    private void End()
    {
        CloseBatch();
        Version++;
    }

    private void CloseBatch()
    {
        if (indexCount > batchIndex)
            batches.Add(new UiBatch(batchClip < 0 ? null : clips[batchClip].Area, batchTexture, batchMaterial, batchVertex, batchIndex, indexCount - batchIndex));
        (batchVertex, batchIndex, batchTexture, batchMaterial) = (vertexCount, indexCount, null, null);
    }

    private void PlaceClips(Camera? camera)
    {
        foreach (ref var clip in CollectionsMarshal.AsSpan(clips))
            clip.Area = ScreenArea(clip.Box, camera, clip.Above < 0 ? null : clips[clip.Above].Area);
    }

    private void Pack(int first, int count, Camera? camera, bool canBeHidden = false)
    {
        foreach (ref var entry in CollectionsMarshal.AsSpan(entries).Slice(first, count))
        {
            var graphic = entry.Graphic;
            var alpha = entry.Alpha * graphic.fade;
            if (graphic.IndexCount == 0 || alpha <= 0)
                continue;
            if (!TryPlace(graphic, camera, out var x, out var y, out var origin))
                continue;
            if (entry.Clip >= 0 && !CanBeSeen(graphic, clips[entry.Clip].Area, x, y, origin))
                continue;

            var material = graphic.MaterialInUse is { Shader: not null } own ? own : InWorld ? null : ProgramFor(graphic, x, y);
            var texture = (graphic.Kinds & 1 << (int)VertexKind.Texture) != 0 ? graphic.MainTexture : graphic.LargePicture;
            if (entry.Clip != batchClip || !ReferenceEquals(material, batchMaterial) || vertexCount - batchVertex + graphic.VertexCount > ushort.MaxValue
                || texture is not null && batchTexture is not null && !ReferenceEquals(texture, batchTexture))
            {
                CloseBatch();
                (batchClip, batchMaterial) = (entry.Clip, material);
            }
            batchTexture ??= texture;
            Write(graphic, alpha, x, y, origin);
            if (InWorld)
                WriteDepths(graphic, canBeHidden);
        }
    }

    /// <summary>Large faces need neither letters nor icons, and those of plain colours no picture at all.</summary>
    private static Material? ProgramFor(Graphic graphic, Vector2 x, Vector2 y)
    {
        const int mostCorners = 400, faces = 1 << (int)VertexKind.Picture | 1 << (int)VertexKind.Plate;
        if ((graphic.Kinds & ~faces) != 0 || graphic.VertexCount > mostCorners || Sprite.White is not { OuterPlace: var white })
            return null;
        var isPlain = graphic.Kinds == 1 << (int)VertexKind.Picture;
        Vector2 minimum = new(float.MaxValue), maximum = new(float.MinValue);
        foreach (ref readonly var vertex in graphic.Mesh.AsSpan(0, graphic.VertexCount))
        {
            isPlain &= vertex.Look == VertexLook.Ordinary && vertex.Place.X >= white.X && vertex.Place.Y >= white.Y && vertex.Place.X <= white.Z && vertex.Place.Y <= white.W;
            minimum = Vector2.Min(minimum, vertex.Position);
            maximum = Vector2.Max(maximum, vertex.Position);
        }
        var size = maximum - minimum;
        return size.X * size.Y * MathF.Abs(x.X * y.Y - x.Y * y.X) < LargeFace ? null : isPlain ? ElementMaterials.Plain : ElementMaterials.Faces;
    }

    private void Write(Graphic graphic, float alpha, Vector2 x, Vector2 y, Vector2 origin)
    {
        var source = graphic.Mesh.AsSpan(0, graphic.VertexCount);
        if (vertices.Length < vertexCount + source.Length)
            Array.Resize(ref vertices, (vertexCount + source.Length) * 3 / 2);
        var target = vertices.AsSpan(vertexCount, source.Length);
        for (var i = 0; i < target.Length; i++)
        {
            target[i] = source[i];
            var at = source[i].Position;
            target[i].Position = x * at.X + y * at.Y + origin;
        }
        if (alpha < 1)
        {
            var share = (uint)(alpha * 255 + .5f);
            foreach (ref var vertex in target)
                vertex.Colour = MeshBuilder.Faded(vertex.Colour, share);
        }

        var order = graphic.Triangles.AsSpan(0, graphic.IndexCount);
        if (indices.Length < indexCount + order.Length)
            Array.Resize(ref indices, (indexCount + order.Length) * 3 / 2);
        var into = indices.AsSpan(indexCount, order.Length);
        var start = vertexCount - batchVertex;
        for (var i = 0; i < into.Length; i++)
            into[i] = (ushort)(order[i] + start);
        kinds |= graphic.Kinds;
        vertexCount += source.Length;
        indexCount += order.Length;
    }

    private void WriteDepths(Graphic graphic, bool canBeHidden)
    {
        if (depths.Length < vertices.Length)
            Array.Resize(ref depths, vertices.Length);
        var source = graphic.Mesh.AsSpan(0, graphic.VertexCount);
        var target = depths.AsSpan(vertexCount - source.Length, source.Length);
        target.Fill(-1);
        if (!canBeHidden)
            return;
        var all = graphic.Owner!.Transform.Matrix * worldToScreen;
        for (var i = 0; i < target.Length; i++)
        {
            var at = Vector4.Transform(source[i].Position, all);
            target[i] = at.Z / at.W;
        }
    }

    /// <summary>The box's axes and pivot in screen pixels.</summary>
    private bool TryPlace(Graphic graphic, Camera? camera, out Vector2 x, out Vector2 y, out Vector2 origin)
    {
        var transform = graphic.Owner!.Transform;
        ref readonly var matrix = ref transform.Matrix;
        if (camera is not null)
            return TryProject(matrix, out x, out y, out origin);
        x = new Vector2(matrix.M11, matrix.M12);
        y = new Vector2(matrix.M21, matrix.M22);
        origin = new Vector2(matrix.M41, matrix.M42);
        // What stands upright in its ordinary size stands on whole pixels, and its letters and edges are crisp.
        if (x.Y == 0 && y.X == 0 && Math.Abs(x.X - ScaleFactor) < 1e-4f && transform is BoxTransform box)
        {
            var corner = box.Area.Minimum * x.X + origin;
            origin += new Vector2(MathF.Round(corner.X), MathF.Round(corner.Y)) - corner;
        }
        return true;
    }

    private bool TryProject(in Matrix4x4 matrix, out Vector2 x, out Vector2 y, out Vector2 origin)
    {
        var all = matrix * worldToScreen;
        (x, y, origin) = (default, default, default);
        if (all.M44 <= 0)
            return false;
        // Meters are small: within one, the perspective makes no difference.
        origin = new Vector2(all.M41, all.M42) / all.M44;
        x = (new Vector2(all.M11, all.M12) - origin * all.M14) / all.M44;
        y = (new Vector2(all.M21, all.M22) - origin * all.M24) / all.M44;
        var screen = Host.Drawing.ScreenSize;
        const float margin = 300;
        return origin.X > -margin && origin.Y > -margin && origin.X < screen.X + margin && origin.Y < screen.Y + margin;
    }

    private static bool CanBeSeen(Graphic graphic, RectArea clip, Vector2 x, Vector2 y, Vector2 origin)
    {
        if (clip.Width <= 0 || clip.Height <= 0)
            return false;
        // The mesh itself, since shadows and texts reach beyond their boxes.
        Vector2 minimum = new(float.MaxValue), maximum = new(float.MinValue);
        foreach (ref readonly var vertex in graphic.Mesh.AsSpan(0, graphic.VertexCount))
        {
            minimum = Vector2.Min(minimum, vertex.Position);
            maximum = Vector2.Max(maximum, vertex.Position);
        }
        Vector2 a = x * minimum.X, b = x * maximum.X, c = y * minimum.Y, d = y * maximum.Y;
        var low = Vector2.Min(a, b) + Vector2.Min(c, d) + origin;
        var high = Vector2.Max(a, b) + Vector2.Max(c, d) + origin;
        return high.X > clip.X && high.Y > clip.Y && low.X < clip.X + clip.Width && low.Y < clip.Y + clip.Height;
    }

    private RectArea ScreenArea(BoxTransform box, Camera? camera, RectArea? above)
    {
        ref readonly var matrix = ref box.Matrix;
        Vector2 x = new(matrix.M11, matrix.M12), y = new(matrix.M21, matrix.M22), origin = new(matrix.M41, matrix.M42);
        if (camera is not null && !TryProject(matrix, out x, out y, out origin))
            return default;
        var area = box.Area;
        Vector2 a = x * area.X, b = x * (area.X + area.Width), c = y * area.Y, d = y * (area.Y + area.Height);
        var low = Vector2.Min(a, b) + Vector2.Min(c, d) + origin;
        var high = Vector2.Max(a, b) + Vector2.Max(c, d) + origin;
        low = new Vector2(MathF.Round(low.X), MathF.Round(low.Y));
        high = new Vector2(MathF.Round(high.X), MathF.Round(high.Y));
        var own = RectArea.Between(low, high);
        return above is { } outer ? own.Common(outer) : own;
    }

    private Camera? CameraOf(Canvas canvas) => Eye.Live ?? canvas.ViewCamera.Live ?? Host.Drawing.Main;

    /// <summary>From points of the world to pixels, still to be divided by the last number.</summary>
    private static Matrix4x4 ToScreen(Camera camera)
    {
        var pixels = camera.PixelArea;
        var toPixels = new Matrix4x4(
            pixels.Z / 2, 0, 0, 0,
            0, pixels.W / 2, 0, 0,
            0, 0, 1, 0,
            pixels.X + pixels.Z / 2, pixels.Y + pixels.W / 2, 0, 1);
        return camera.View * camera.Projection * toPixels;
    }
}
