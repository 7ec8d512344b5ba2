/*
 * Draws a sprite as a plain, sliced, tiled or filled mesh, and answers questions about layout size
 * and pointer hits from that same sprite. Property writes go through Set or Cover, which ignore
 * equal values and otherwise store the new one and mark what must be rebuilt. BuildMesh then reads
 * the fields, picks the version of the sprite for the density and hands it to PictureMesh.
 * Covering values win over stored ones without changing them, so code that wants what is shown
 * must read ActiveSprite, colour or material rather than the fields.
 */
using System.Numerics;
using Engine;

namespace Halvik.Ui;

/// <summary>The framework's picture. Beside what the engine's does, it has an alpha of its own, all origins to fill from, and looks that cover the stored ones.</summary>
public class HalvikImage : Graphic, ILayoutSizes, IHasAlpha
{
    [Stored] private Sprite? ownSprite;
    [Stored] private float ownAlpha = 1, ownAmount = 1, ownMultiplier = 1;
    [Stored] private Type ownType;
    [Stored] private bool ownProportions, ownMiddle = true, ownClockwise = true, ownSpriteMesh;
    [Stored] private FillMethod ownMethod = FillMethod.Radial360;
    /// <summary>
    /// A plain number whose meaning hangs on ownMethod: 1 is Right for Horizontal, Top for Vertical
    /// and TopLeft for Radial90.
    /// </summary>
    [Stored] private int ownOrigin;

    /// <summary>Sliced sprites fit their corners to the size of the box.</summary>
    public bool autoPixelsPerUnit;

    /// <summary>How corners used to be scaled, turned into <see cref="pixelsPerUnitMultiplier"/> when the image is made.</summary>
    public float spritePixelScale = 1;

    /// <summary>Pointers only hit where the picture's alpha is at least this.</summary>
    public float alphaHitTestMinimumThreshold;

    /// <summary>
    /// A null cover means that the stored value shows. The drawn sprite is no cover: BuildMesh puts
    /// the version it chose there, for GetUv and GetInnerUv to read.
    /// </summary>
    private Sprite? coveringSprite, drawnSprite;
    private Colour? coveringColour;
    private Material? coveringMaterial;
    /// <summary>
    /// Needed beside coveringSprite because null there uncovers the stored sprite and so can't
    /// stand for an empty picture.
    /// </summary>
    private bool showsNoSprite;

    public enum Type
    {
        Simple = 0,
        Sliced = 1,
        Tiled = 2,
        Filled = 3,
    }

    public enum FillMethod
    {
        Horizontal = 0,
        Vertical = 1,
        Radial90 = 2,
        Radial180 = 3,
        Radial360 = 4,
    }

    public enum OriginHorizontal
    {
        Left = 0,
        Right = 1,
    }

    public enum OriginVertical
    {
        Bottom = 0,
        Top = 1,
    }

    public enum Origin90
    {
        BottomLeft = 0,
        TopLeft = 1,
        TopRight = 2,
        BottomRight = 3,
    }

    public enum Origin180
    {
        Bottom = 0,
        Left = 1,
        Top = 2,
        Right = 3,
    }

    public enum Origin360
    {
        Bottom = 0,
        Right = 1,
        Top = 2,
        Left = 3,
    }

    public Sprite? sprite
    {
        get => ownSprite;
        set
        {
            if (ReferenceEquals(ownSprite, value))
                return;
            // Pictures that swap often, as in a sequence, should not lay out their panel anew each time.
            if ((ownSprite?.Size ?? Vector2.Zero) == (value?.Size ?? Vector2.Zero))
                SkipNext(GraphicMarks.Layout);
            if (ReferenceEquals(ownSprite?.Texture, value?.Texture))
                SkipNext(GraphicMarks.Material);
            ownSprite = value;
            MarkAll();
        }
    }

    /// <summary>Multiplies the alpha of whatever colour is shown.</summary>
    public float alpha { get => ownAlpha; set => Set(ref ownAlpha, value); }
    public Type type { get => ownType; set => Set(ref ownType, value); }
    public bool preserveAspect { get => ownProportions; set => Set(ref ownProportions, value); }
    public bool fillCenter { get => ownMiddle; set => Set(ref ownMiddle, value); }
    public bool fillClockwise { get => ownClockwise; set => Set(ref ownClockwise, value); }
    /// <summary>
    /// Kept within 0 and 1, so 1.4 becomes 1; NaN and the infinities become 0.
    /// </summary>
    public float fillAmount { get => ownAmount; set => Set(ref ownAmount, float.IsFinite(value) ? Math.Clamp(value, 0, 1) : 0); }
    public bool useSpriteMesh { get => ownSpriteMesh; set => Set(ref ownSpriteMesh, value); }

    /// <summary>Another method begins at its first origin, so write the method before the origin.</summary>
    public FillMethod fillMethod
    {
        get => ownMethod;
        set
        {
            // Writing the method that is already set leaves the origin alone, since Set then
            // returns false.
            if (Set(ref ownMethod, value))
                ownOrigin = 0;
        }
    }

    /// <summary>Read through the origin enumeration of the fill method.</summary>
    public int fillOrigin { get => ownOrigin; set => Set(ref ownOrigin, value); }

    /// <summary>
    /// The floor of .01 keeps BorderScale from dividing by zero, and a value that isn't finite
    /// falls back to 1.
    /// </summary>
    public float pixelsPerUnitMultiplier { get => ownMultiplier; set => Set(ref ownMultiplier, float.IsFinite(value) ? Math.Max(value, .01f) : 1); }

    public override Colour colour
    {
        get => Faded(coveringColour ?? base.colour);
        set
        {
            // The shown colour is compared before and after the write. Under a covering colour
            // both are equal, so the new colour is stored without marking the vertices here.
            var shown = colour;
            base.colour = value;
            if (shown != colour)
                MarkVertices();
        }
    }

    /// <summary>
    /// The stored colour without the factor of alpha and without any cover; its own A may still be
    /// below 1.
    /// </summary>
    public Colour OpaqueColour => base.colour;

    public override Material? material
    {
        get => coveringMaterial ?? base.material;
        set => base.material = value;
    }

    public override Material? MaterialInUse => material;
    /// <summary>
    /// The sprite's texture counts only if its page is of the kind Own. Without a sprite, or with
    /// another kind of page, the material's main texture is used.
    /// </summary>
    public override Texture? MainTexture => ActiveSprite is { Page.Kind: PageKind.Own } own ? own.Texture : material?.Main;

    /// <summary>The opposite way round of <see cref="alphaHitTestMinimumThreshold"/>.</summary>
    public float eventAlphaThreshold { get => 1 - alphaHitTestMinimumThreshold; set => alphaHitTestMinimumThreshold = 1 - value; }

    /// <summary>The next change of sprite lays out and prepares everything anew.</summary>
    public void DisableSpriteOptimizations() => StopSkipping();

    /// <summary>The part of the page that a plain picture shows: left, lower, right and upper edge.</summary>
    public virtual Vector4 GetUv() => DrawnSprite?.OuterPlace ?? Vector4.Zero;

    /// <summary>The same without the border.</summary>
    public virtual Vector4 GetInnerUv() => DrawnSprite?.InnerPlace ?? Vector4.Zero;

    /// <summary>How much of the sprite's width shows. The less, the finer a version it needs.</summary>
    protected virtual float PartAcross => 1;

    /// <summary>Pictures come in several sizes; this is the one for the present density.</summary>
    protected Sprite? DrawnSprite => drawnSprite ?? ActiveSprite;

    // ---- Looks that cover the stored ones until they are taken away ----

    public Sprite? overrideSprite { get => ActiveSprite; set => Cover(ref coveringSprite, value); }
    public bool overrideEmptySprite { get => showsNoSprite; set => Cover(ref showsNoSprite, value); }
    /// <summary>
    /// Reading gives the shown colour with alpha already multiplied in, even when nothing covers
    /// the stored one.
    /// </summary>
    public Colour? overrideColour { get => colour; set => Cover(ref coveringColour, value); }
    public Material? overrideMaterial { get => material; set => Cover(ref coveringMaterial, value); }

    // ---- Sizes ----

    public bool hasBorder => ActiveSprite is { HasBorder: true };

    /// <summary>Pixels of the sprite to one unit.</summary>
    public float pixelsPerUnit
    {
        get
        {
            if (ActiveSprite is not { } shown)
                return 1;
            if (!autoPixelsPerUnit || Area.Width <= 0 || Area.Height <= 0)
                return shown.PixelsPerUnit;
            // Above 1 where the sprite, in its own pixels, is larger than the box. With 1 pixel
            // per unit, a height of 40 in a box of 20 gives a Y of 2, and BorderScale then halves
            // the corners.
            var scale = shown.Size * shown.PixelsPerUnit / Area.Size;
            // Borders only at the left and right follow the height, those only at the bottom and
            // top the width. With all four, the tighter direction decides, and only if the box is
            // too small in one of them. Other combinations keep the sprite's own value.
            return (shown.Border.Left != 0, shown.Border.Bottom != 0, shown.Border.Right != 0, shown.Border.Top != 0) switch
            {
                (true, false, true, false) => scale.Y,
                (false, true, false, true) => scale.X,
                (true, true, true, true) when scale.X > 1 || scale.Y > 1 => Math.Max(scale.X, scale.Y),
                _ => shown.PixelsPerUnit,
            };
        }
    }

    int ILayoutSizes.LayoutPriority => 0;

    public virtual LayoutSizes SizesAlong(int axis)
    {
        if (ActiveSprite is not { } shown)
            return new LayoutSizes(0, 0);
        // Sliced and tiled pictures can stretch or repeat their middle, so they ask only for the
        // sprite's smallest size.
        var size = ownType is Type.Sliced or Type.Tiled ? shown.SmallestSize : shown.Size;
        // The two densities cancel out unless autoPixelsPerUnit makes them differ.
        return new LayoutSizes(0, size[axis] * shown.PixelsPerUnit / pixelsPerUnit);
    }

    public override void TakeNativeSize()
    {
        if (ActiveSprite is not { } shown || Transform.Live is not BoxTransform box)
            return;
        box.SetSize(shown.Size * shown.PixelsPerUnit / pixelsPerUnit);
        MarkAll();
    }

    public override bool IsAt(Vector2 screenPoint, Camera? camera)
    {
        if (!base.IsAt(screenPoint, camera))
            return false;
        // The cheap answers come first: a threshold of 0 or less accepts the whole box and one
        // above 1 can't be reached, so neither reads the sprite's alpha.
        if (alphaHitTestMinimumThreshold <= 0)
            return true;
        if (alphaHitTestMinimumThreshold > 1)
            return false;
        if (ActiveSprite is not { } shown)
            return true;
        // Subtracting the minimum of the area measures the point from the lower left corner, as
        // PartOfSprite expects.
        return ((BoxTransform)Transform).TryScreenToLocal(screenPoint, camera, out var local)
            && shown.AlphaAt(PartOfSprite(shown, local - Area.Minimum)) >= alphaHitTestMinimumThreshold;
    }

    protected override void CreateHook()
    {
        base.CreateHook();
        // Straight methods have two origins and round ones four; a stored number outside that
        // range goes back to the first.
        if (ownOrigin < 0 || ownOrigin >= (ownMethod is FillMethod.Horizontal or FillMethod.Vertical ? 2 : 4))
            ownOrigin = 0;
        // Converts only a positive old scale, and only while the multiplier is untouched. The
        // negated comparison also turns NaN away.
        if (spritePixelScale == 1 || !(spritePixelScale > 0) || ownMultiplier != 1)
            return;
        pixelsPerUnitMultiplier = 1 / spritePixelScale;
        // A scale of 2 has become a multiplier of .5; going back to 1 keeps it from being
        // converted again.
        spritePixelScale = 1;
    }

    protected override void BuildMesh(MeshBuilder mesh)
    {
        if (ActiveSprite is not { } shown)
        {
            base.BuildMesh(mesh);
            return;
        }
        // The pattern covers both types in one test, so proportions are kept only if
        // ownProportions is set and the type is Simple or Filled.
        var keeps = ownProportions && ownType is Type.Simple or Type.Filled;
        var area = keeps ? PictureMesh.KeepProportions(Area, shown.Size, ((BoxTransform)Transform).Pivot) : Area;
        // The width drawn against the width of the sprite that shows: 200 units for a sprite of
        // 100 ask for 2 times PixelsPerUnit, and for 4 times if PartAcross is .5. A sprite without
        // width asks for 1, which avoids dividing by zero.
        var drawn = shown.ForDensity(shown.Size.X <= 0 ? 1 : area.Width / (shown.Size.X * PartAcross) * PixelsPerUnit);
        mesh.Use(drawn);
        // Has to be set before the switch, because GetUv in the plain case reads it through
        // DrawnSprite.
        drawnSprite = drawn;
        switch (ownType)
        {
            case Type.Filled:
                Fill(mesh, area, drawn);
                break;
            case Type.Tiled:
                PictureMesh.Tiled(mesh, area, drawn, colour, BorderScale(shown), ownMiddle);
                break;
            // A sliced picture whose sprite has no border drops to the default case and is drawn
            // plain.
            case Type.Sliced when drawn.HasBorder:
                PictureMesh.Sliced(mesh, area, drawn, colour, BorderScale(shown), ownMiddle);
                break;
            default:
                PictureMesh.Plain(mesh, area, drawn, colour, withOwnMesh: ownSpriteMesh, GetUv());
                break;
        }
    }

    private Sprite? ActiveSprite => showsNoSprite ? null : coveringSprite ?? ownSprite;

    private void Fill(MeshBuilder mesh, RectArea area, Sprite drawn)
    {
        switch (ownMethod)
        {
            case FillMethod.Horizontal:
                // Any origin but 1 fills from the first side.
                PictureMesh.Filled(mesh, area, drawn, colour, ownOrigin == 1 ? FillDirection.FromRight : FillDirection.FromLeft, ownAmount);
                break;
            case FillMethod.Vertical:
                PictureMesh.Filled(mesh, area, drawn, colour, ownOrigin == 1 ? FillDirection.FromTop : FillDirection.FromBottom, ownAmount);
                break;
            default:
                PictureMesh.Round(mesh, area, drawn, colour, ownMethod switch
                {
                    FillMethod.Radial90 => RoundFill.QuarterTurn(ownOrigin),
                    FillMethod.Radial180 => RoundFill.HalfTurn(ownOrigin),
                    // These origins run against the clock from the bottom, unlike the others.
                    _ => RoundFill.WholeTurn((2 - ownOrigin) * .25f),
                }, ownAmount, ownClockwise);
                break;
        }
    }

    /// <summary>
    /// Without autoPixelsPerUnit this is 1 divided by the multiplier, so a multiplier of 2 halves
    /// the borders.
    /// </summary>
    private float BorderScale(Sprite shown) => shown.PixelsPerUnit / (pixelsPerUnit * ownMultiplier);

    /// <summary>
    /// Turns a point in the box into a share of the sprite, so that the alpha tested belongs to the
    /// picture at that place. Plain and filled pictures stretch evenly; the others go through Along
    /// for each direction.
    /// </summary>
    private Vector2 PartOfSprite(Sprite shown, Vector2 point)
    {
        if (ownType is Type.Simple or Type.Filled)
            return point / Area.Size;
        var scale = PictureMesh.BorderScale(Area, shown, BorderScale(shown));
        var border = shown.Border * scale;
        return new Vector2(
            Along(point.X, Area.Width, shown.Size.X * scale, border.Left, border.Right),
            Along(point.Y, Area.Height, shown.Size.Y * scale, border.Bottom, border.Top));

        // Take a length of 100, a drawn size of 40 and borders of 10. At 5 the low border gives 5
        // / 40. At 50 a sliced middle of 80 shrinks to 20 and gives 20 / 40, while a tiled one
        // repeats every 20 and gives 10 / 40. At 95 the high border is counted from the far end
        // and gives 35 / 40.
        float Along(float at, float length, float drawn, float low, float high)
        {
            if (at > low && length - at > high)
            {
                // The span is above 0 here because the point lies past both borders; the middle
                // may not be, so tiling checks it before the remainder.
                var (span, middle) = (length - low - high, drawn - low - high);
                at = low + (ownType == Type.Sliced ? (at - low) / span * middle : middle <= 0 ? 0 : (at - low) % middle);
            }
            else if (at > low)
                at -= length - drawn;
            return drawn <= 0 ? 0 : at / drawn;
        }
    }

    private Colour Faded(Colour shown) => shown with { A = shown.A * ownAlpha };

    /// <summary>
    /// Returns whether the value changed, which fillMethod uses to reset the origin. Marks only the
    /// vertices.
    /// </summary>
    private bool Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return false;
        field = value;
        MarkVertices();
        return true;
    }

    /// <summary>
    /// Marks everything, unlike Set, since a cover can bring another size, texture or material.
    /// </summary>
    private void Cover<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        MarkAll();
    }
}
