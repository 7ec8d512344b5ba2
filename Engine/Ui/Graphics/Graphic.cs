using System.Numerics;

namespace Engine;

[Flags]
public enum GraphicMarks
{
    None = 0,
    Vertices = 1,
    Layout = 2,
    Material = 4,
    All = Vertices | Layout | Material,
}

/// <summary>
/// Everything that is drawn on a canvas. By itself it is one coloured rectangle; subclasses override <see cref="BuildMesh"/>.
/// The mesh stays until a setter marks it; moving, fading and clipping don't touch it.
/// </summary>
public class Graphic : Component, IPointerTarget
{
    private static readonly MeshBuilder builder = new();

    [Stored] private Colour? ownColour;
    [Stored] private Material? ownMaterial;

    /// <summary>Whether pointers hit it or pass through to what lies below.</summary>
    public bool takesPointers = true;

    private GraphicMarks skipped;
    private bool stale = true, materialIsStale = true;

    internal UiVertex[] Mesh = [];
    internal ushort[] Triangles = [];
    internal int VertexCount, IndexCount, Kinds;
    internal Texture? LargePicture;
    internal UiSheet? Sheet;

    public virtual Colour colour
    {
        get => ownColour ?? DefaultColour;
        set
        {
            if (ownColour == value)
                return;
            if (!float.IsFinite(value.R + value.G + value.B + value.A))
            {
                Host.Log.Once($"A colour that is not finite was written to '{Path}' and ignored.");
                return;
            }
            var shown = colour;
            ownColour = value;
            if (shown != value)
                MarkVertices();
        }
    }

    /// <summary>None means the ordinary look. Shared by all that use it; copy it to change it for one.</summary>
    public virtual Material? material
    {
        get => ownMaterial;
        set
        {
            if (ReferenceEquals(ownMaterial, value))
                return;
            ownMaterial = value;
            MarkMaterial();
        }
    }

    /// <summary>Multiplies the alpha of all that it draws. Its colour stays, for others may write that.</summary>
    [field: Stored]
    public float fade
    {
        get;
        set
        {
            if (field == value || !float.IsFinite(value))
                return;
            field = value;
            Sheet?.Mark();
        }
    } = 1;

    protected virtual Colour DefaultColour => Colour.White;

    /// <summary>What is really drawn with. Override it to change the look without touching what is stored.</summary>
    public virtual Material? MaterialInUse => ownMaterial;

    public virtual Texture? MainTexture => ownMaterial?.Main;

    bool IPointerTarget.TakesPointers => takesPointers;

    /// <summary>The rectangle of its box, seen from the pivot.</summary>
    public RectArea Area => Transform is BoxTransform box ? box.Area : default;

    /// <summary>Screen pixels for one unit; 1 in the world, where it changes with every zoom.</summary>
    protected float PixelsPerUnit => Sheet?.ScaleFactor ?? 1;

    /// <summary>Whether whole pixels mean anything to it.</summary>
    protected bool StandsOnPixels => Sheet is { InWorld: false };

    // ---- Marks ----

    /// <summary>The mesh is built again before the next picture.</summary>
    public void MarkVertices()
    {
        if (Skips(GraphicMarks.Vertices))
            return;
        stale = true;
        Sheet?.Mark();
    }

    /// <summary>The wish for a size may have changed.</summary>
    public virtual void MarkLayout()
    {
        if (Skips(GraphicMarks.Layout))
            return;
        if (HasObject && ActiveAndEnabled && Transform is BoxTransform box)
            box.MarkLayout();
    }

    public void MarkMaterial()
    {
        if (Skips(GraphicMarks.Material))
            return;
        stale = materialIsStale = true;
        Sheet?.Mark();
    }

    public void MarkAll()
    {
        MarkLayout();
        MarkVertices();
        MarkMaterial();
    }

    /// <summary>The next mark of each of these kinds does nothing.</summary>
    public void SkipNext(GraphicMarks marks) => skipped |= marks;

    protected void StopSkipping() => skipped = GraphicMarks.None;

    private bool Skips(GraphicMarks mark)
    {
        var skips = (skipped & mark) != 0;
        skipped &= ~mark;
        return skips;
    }

    // ---- For subclasses ----

    /// <summary>Builds the triangles anew, in the space of the own box.</summary>
    protected virtual void BuildMesh(MeshBuilder mesh)
    {
        if (MainTexture is null)
            mesh.Rectangle(Area, colour);
        else
            mesh.Rectangle(Area.Minimum, Area.Maximum, colour.ToBytes(), new Vector4(0, 1, 1, 0));
    }

    /// <summary>Called before drawing when the material was marked: the moment to write its values.</summary>
    protected virtual void PrepareMaterial()
    {
    }

    /// <summary>Whether a screen point lies on it. Overlapping masks and groups are asked separately.</summary>
    public virtual bool IsAt(Vector2 screenPoint, Camera? camera) => Transform is BoxTransform box && box.Contains(screenPoint, camera);

    /// <summary>Takes the size at which nothing is stretched.</summary>
    public virtual void TakeNativeSize()
    {
        if (MainTexture is { } texture && Transform is BoxTransform box)
            box.SetSize(texture.Size);
    }

    protected override void EnableHook()
    {
        stale = true;
        Host.Ui.LookHasChanged(Object);
        MarkLayout();
    }

    protected override void DisableHook()
    {
        Sheet = null;
        Host.Ui.LookHasChanged(Object);
        (Transform as BoxTransform)?.MarkLayout();
    }

    protected override void BoxHook() => MarkVertices();
    protected override void AnimatedHook() => MarkAll();

    // ---- For the sheet ----

    /// <summary>Builds the mesh if it has been marked.</summary>
    internal void Renew()
    {
        if (!stale)
            return;
        stale = false;
        builder.Clear();
        builder.Area = Area;
        Material? used = null;
        try
        {
            if (materialIsStale)
            {
                materialIsStale = false;
                PrepareMaterial();
            }
            used = MaterialInUse;
            builder.Look = ElementMaterials.LookOf(used);
            BuildMesh(builder);
            var parts = Object.Components;
            for (var i = 0; i < parts.Count; i++)
            {
                if (parts[i] is MeshEffect { ActiveAndEnabled: true } effect)
                    effect.Change(builder, this);
            }
            if (!builder.IsFinite)
            {
                builder.Clear();
                Host.Log.Once($"'{Path}' is not drawn: one of its values is not finite.");
            }
        }
        catch (Exception exception)
        {
            builder.Clear();
            Host.Faults.Report(exception, this, nameof(BuildMesh));
        }
        ElementMaterials.Paint(used, builder, Area);
        (VertexCount, IndexCount, Kinds, LargePicture) = (builder.Count, builder.IndexCount, builder.Kinds, builder.LargePicture);
        if (Mesh.Length < VertexCount)
            Mesh = new UiVertex[RoomFor(VertexCount)];
        if (Triangles.Length < IndexCount)
            Triangles = new ushort[RoomFor(IndexCount)];
        builder.Vertices.CopyTo(Mesh);
        builder.Triangles.CopyTo(Triangles);

        // Texts that change all the time should not need new memory for one more letter.
        int RoomFor(int count) => Mesh.Length == 0 ? count : count + count / 2;
    }

    internal void MarkStale() => stale = true;

    /// <summary>Whole pixels and scale are a matter of the sheet.</summary>
    internal void MoveTo(UiSheet sheet)
    {
        stale |= !ReferenceEquals(Sheet, sheet);
        Sheet = sheet;
    }
}
