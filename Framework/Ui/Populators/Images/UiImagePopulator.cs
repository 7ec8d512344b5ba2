/*
 * Shows the sprite, colour, visibility, material and fill of an image node on one picture. Setup
 * picks the picture through PictureTarget and pairs each node value with the picture's own, and
 * Refresh writes them. PictureTarget hides which of two picture classes is behind it, so the code
 * here, as in the other populators that use it, needs no case for each.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>Shows an image node on a picture.</summary>
public class UiImagePopulator : UiPopulator
{
    [NeededFor("picture")] public Picture? image;

    /// <summary>Comes first when both are given.</summary>
    [NeededFor("picture")] public HalvikImage? halvikImage;
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeImage? imageData;

    private PictureTarget target;
    private SpriteValue sprite = null!;
    private ColourValue colour = null!;
    private BooleanValue disabled = null!;
    private MaterialValue material = null!;
    private FloatValue fillAmount = null!;
    private Material? shownMaterial;

    protected override bool useObservers => true;

    public override UiDataStorageNode? Node => imageData;

    public override void Register(UiDataStorageNode node) => imageData = (UiDataStorageNodeImage)node;

    public override void Refresh()
    {
        // A picture can be gone before its populator, and the target's members may be used just
        // while one is there.
        if (target.Missing)
            return;
        target.Sprite = sprite.Value;
        target.Colour = colour.Value;
        target.Graphic.enabled = !disabled.Value;
        // Until it changes, others may have given the picture a copy of their own.
        if (material.Value != shownMaterial)
            target.Graphic.material = shownMaterial = material.Value;
        target.FillAmount = fillAmount.Value;
    }

    protected override bool Setup()
    {
        target = new PictureTarget(halvikImage, image);
        if (imageData == null || target.Missing)
            return false;
        sprite = new SpriteValue(imageData.sprite, target.Sprite);
        colour = new ColourValue(imageData.colour, target.Colour);
        disabled = new BooleanValue(imageData.disabled, !target.Graphic.enabled);
        // Noted as already shown, so the first Refresh leaves the picture's material alone unless
        // the node brings another.
        shownMaterial = target.Graphic.material;
        material = new MaterialValue(imageData.material, shownMaterial);
        fillAmount = new FloatValue(imageData.fillAmount, target.FillAmount);
        return true;
    }

    protected override void RegisterObservers()
    {
        base.RegisterObservers();
        RegisterForObservation(sprite);
        RegisterForObservation(colour);
        RegisterForObservation(disabled);
        RegisterForObservation(material);
        RegisterForObservation(fillAmount);
    }

    protected override void UnregisterObservers()
    {
        UnregisterForObservation(sprite);
        UnregisterForObservation(colour);
        UnregisterForObservation(disabled);
        UnregisterForObservation(material);
        UnregisterForObservation(fillAmount);
        // The base comes last here and first when registering, so its observers span those added
        // above.
        base.UnregisterObservers();
    }
}

/// <summary>Either kind of picture, seen alike.</summary>
internal readonly struct PictureTarget(HalvikImage? halvikImage, Picture? image)
{
    private readonly HalvikImage? own = halvikImage.Live;
    /// <summary>
    /// The choice is made once: given a HalvikImage, plain stays null, even if that image goes
    /// later.
    /// </summary>
    private readonly Picture? plain = halvikImage == null ? image.Live : null;

    /// <summary>
    /// Also true of a default target, so a Refresh before Setup does nothing.
    /// </summary>
    public bool Missing => own == null && plain == null;
    /// <summary>
    /// Ask Missing first: with no picture left this gives null, and the members below fail on
    /// plain.
    /// </summary>
    public Graphic Graphic => own.Live ?? (Graphic)plain!;

    public Sprite? Sprite
    {
        get => own.Live is { } image ? image.sprite : plain!.sprite;
        set
        {
            if (own.Live is { } image)
                image.sprite = value;
            else
                plain!.sprite = value;
        }
    }

    /// <summary>Read without the picture's own alpha, or writing it back would fade twice.</summary>
    public Colour Colour
    {
        get => own.Live is { } image ? image.OpaqueColour : plain!.colour;
        // Goes through Graphic, as both kinds take their colour in the same way.
        set => Graphic.colour = value;
    }

    public float FillAmount
    {
        get => own.Live is { } image ? image.fillAmount : plain!.fillAmount;
        set
        {
            if (own.Live is { } image)
                image.fillAmount = value;
            else
                plain!.fillAmount = value;
        }
    }
}
