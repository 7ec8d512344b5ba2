/*
 * Shows one picture of an array at a time. Refresh asks IndexOf for the picture's number: here it
 * follows from the clock, and the derived class takes it from the node instead. No position is
 * kept between calls, so a missed Refresh skips pictures but never slows the loop.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>Plays a row of pictures in a loop. All sequences of one speed and length show the same one, also while the game stands still.</summary>
public class UiImageSequencePopulator : UiPopulator
{
    private const float PicturesPerSecond = 24;

    [NeededFor("picture")] public Picture? image;
    [NeededFor("picture")] public HalvikImage? halvikImage;
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeImageSequence? imageSequenceData;

    private PictureTarget target;
    private Sprite? designed;
    private SpriteArrayValue spriteArray = null!;
    private ColourValue colour = null!;
    private BooleanValue disabled = null!;
    private FloatValue speed = null!;

    public override UiDataStorageNode? Node => imageSequenceData;

    public override void Register(UiDataStorageNode node) => imageSequenceData = (UiDataStorageNodeImageSequence)node;

    public override void Refresh()
    {
        if (target.Missing)
            return;
        var sprites = spriteArray.Value;
        // The designed sprite stands in for an empty array, and IndexOf is spared a count of 0,
        // which it can't divide by.
        target.Sprite = sprites.Length == 0 ? designed : sprites[IndexOf(sprites.Length)];
        target.Colour = colour.Value;
        target.Graphic.enabled = !disabled.Value;
    }

    protected override bool Setup()
    {
        target = new PictureTarget(halvikImage, image);
        if (imageSequenceData == null || target.Missing)
            return false;
        designed = target.Sprite;
        spriteArray = new SpriteArrayValue(imageSequenceData.spriteArray, []);
        colour = new ColourValue(imageSequenceData.colour, target.Colour);
        disabled = new BooleanValue(imageSequenceData.disabled, !target.Graphic.enabled);
        speed = new FloatValue(imageSequenceData.speed, PicturesPerSecond);
        return true;
    }

    /// <summary>A negative speed runs backwards.</summary>
    protected virtual int IndexOf(int count)
    {
        // At 10.5 s and 24 a second the product is 252; of 5 pictures that is number 2. Backwards
        // it is -252, the remainder -2, and adding 5 gives 3.
        var index = (int)((long)(Host.Clock.Real * speed.Value) % count);
        return index < 0 ? index + count : index;
    }
}

/// <summary>The same pictures, chosen by the game.</summary>
public class UiManualImageSequencePopulator : UiImageSequencePopulator
{
    private IntegerValue index = null!;

    protected override bool Setup()
    {
        if (!base.Setup())
            return false;
        index = new IntegerValue(imageSequenceData!.index, 0);
        return true;
    }

    /// <summary>
    /// Out of range stops at the ends: of 5 pictures, 7 gives 4 and -1 gives 0.
    /// </summary>
    protected override int IndexOf(int count) => Math.Clamp(index.Value, 0, count - 1);
}
