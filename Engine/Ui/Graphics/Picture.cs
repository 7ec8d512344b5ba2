/*
 * Draws a sprite or a texture as the mesh of an element and tells the layout how large it would
 * like to be. The setters compare, store and mark the vertices; BuildMesh turns the stored values
 * into geometry through PictureMesh. A sprite takes precedence for size and mesh, while a texture
 * set beside it wins in MainTexture. Without a sprite, the mesh and the native size come from the
 * base class.
 */
using System.Numerics;

namespace Engine;

public enum PictureStyle
{
    /// <summary>With kept corners if the sprite has a border, else plain.</summary>
    Natural,
    Plain,
    Sliced,
    Tiled,
    Filled,
}

/// <summary>Shows a sprite, or a texture: <c>new Picture { sprite = "button", colour = Colours.Buy }</c>.</summary>
public class Picture : Graphic, ILayoutSizes
{
    [Stored] private Sprite? ownSprite;
    [Stored] private Texture? ownTexture;
    [Stored] private PictureStyle ownStyle;
    [Stored] private float ownAmount = 1, ownBorderScale = 1;
    [Stored] private FillDirection ownDirection;
    [Stored] private bool ownClockwise = true, ownProportions;

    /// <summary>Pointers only hit where the picture's alpha is at least this. Above 0 it reads the page's pixels.</summary>
    public float pointerAlpha;

    public Sprite? sprite
    {
        get => ownSprite;
        set
        {
            if (ReferenceEquals(ownSprite, value))
                return;
            // Must be read before the field is overwritten. If just one side is null the sizes
            // differ, so a sprite that appears or vanishes also marks the layout.
            var sizeChanges = ownSprite?.Size != value?.Size;
            ownSprite = value;
            MarkVertices();
            if (sizeChanges)
                MarkLayout();
        }
    }

    /// <summary>A texture of its own in place of a sprite, as a building's portrait.</summary>
    public Texture? texture { get => ownTexture; set => Set(ref ownTexture, value); }
    public PictureStyle style { get => ownStyle; set => Set(ref ownStyle, value); }
    /// <summary>
    /// Math.Clamp would let NaN through, so what is not finite becomes 0 first: 1.7 gives 1, but
    /// positive infinity gives 0.
    /// </summary>
    public float fillAmount { get => ownAmount; set => Set(ref ownAmount, float.IsFinite(value) ? Math.Clamp(value, 0, 1) : 0); }
    public FillDirection fillDirection { get => ownDirection; set => Set(ref ownDirection, value); }
    public bool clockwise { get => ownClockwise; set => Set(ref ownClockwise, value); }

    /// <summary>Size of the corners that are kept, 1 as drawn.</summary>
    public float borderScale { get => ownBorderScale; set => Set(ref ownBorderScale, value); }
    public bool keepsProportions { get => ownProportions; set => Set(ref ownProportions, value); }

    public override Texture? MainTexture => ownTexture ?? (ownSprite is { Page.Kind: PageKind.Own } own ? own.Texture : base.MainTexture);

    int ILayoutSizes.LayoutPriority => 0;

    public virtual LayoutSizes SizesAlong(int axis)
    {
        if (ownSprite is null)
            return new LayoutSizes(-1, ownTexture is null ? -1 : ownTexture.Size[axis]);
        // The middle of a bordered sprite can stretch, so it asks just for its two borders: 8 and
        // 8 give 16, even if it is 64 wide.
        return new LayoutSizes(-1, ownSprite.HasBorder ? ownSprite.SmallestSize[axis] : ownSprite.Size[axis]);
    }

    public override void TakeNativeSize()
    {
        if (ownSprite is null)
            base.TakeNativeSize();
        else if (Transform is BoxTransform box)
            box.SetSize(ownSprite.Size);
    }

    public override bool IsAt(Vector2 screenPoint, Camera? camera)
    {
        if (!base.IsAt(screenPoint, camera))
            return false;
        // The conversion stands last because it fills local, which the alpha test needs. Where
        // that test can't apply, the hit on the element stands.
        if (pointerAlpha <= 0 || ownSprite is null || Transform is not BoxTransform box || !box.TryScreenToLocal(screenPoint, camera, out var local))
            return true;
        return ownSprite.AlphaAt((local - Area.Minimum) / Area.Size) >= pointerAlpha;
    }

    protected override void BuildMesh(MeshBuilder mesh)
    {
        if (ownSprite is null)
        {
            base.BuildMesh(mesh);
            return;
        }
        var area = ownProportions ? PictureMesh.KeepProportions(Area, ownSprite.Size) : Area;
        // A sprite 64 units wide on an area of 128, at 1.5 pixels per unit, asks for a density of
        // 3. The check for zero width avoids a division by zero.
        var drawn = ownSprite.ForDensity(ownSprite.Size.X <= 0 ? 1 : area.Width / ownSprite.Size.X * PixelsPerUnit);
        mesh.Use(drawn);
        switch (ownStyle)
        {
            case PictureStyle.Filled:
                PictureMesh.Filled(mesh, area, drawn, colour, ownDirection, ownAmount, ownClockwise);
                break;
            case PictureStyle.Tiled:
                PictureMesh.Tiled(mesh, area, drawn, colour, ownBorderScale);
                break;
            case PictureStyle.Plain:
            // The condition belongs to Natural alone; with a border it falls through to the sliced
            // default.
            case PictureStyle.Natural when !drawn.HasBorder:
                PictureMesh.Plain(mesh, area, drawn, colour);
                break;
            default:
                PictureMesh.Sliced(mesh, area, drawn, colour, ownBorderScale);
                break;
        }
    }

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        MarkVertices();
    }
}
