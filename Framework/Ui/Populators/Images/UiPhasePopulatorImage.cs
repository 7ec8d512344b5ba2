/*
 * Picks a sprite and a colour by the sibling index of a transform, for instance to give rows
 * alternating looks. Setup keeps the picture's own look and builds values for each state that has
 * data; Refresh picks the state and writes. It binds no node of its own: the states bring theirs.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>Gives a picture another look by its place among its neighbours.</summary>
public class UiPhasePopulatorImage : UiPopulator
{
    [Needed] public BoxTransform? phaseTransform;
    [NeededFor("picture")] public Picture? image;
    [NeededFor("picture")] public HalvikImage? halvikImage;
    public State[] stateList = [];

    private PictureTarget target;
    private Sprite? defaultSprite;
    private Colour defaultColour;

    public class State : IRecord
    {
        public UiDataStorageNodeImage? imageData;

        internal SpriteValue? SpriteValue;
        internal ColourValue? ColourValue;
    }

    public override UiDataStorageNode? Node => null;

    // Its look follows from its place, so a copied row binds nothing.
    public override void Register(UiDataStorageNode node)
    {
    }

    public override void Refresh()
    {
        if (target.Missing || phaseTransform.Live is not { } place)
            return;
        // The states repeat: with 3 of them, the neighbour at index 5 gets number 2, the last. An
        // empty list gives null, which saves a division by 0 and leads to the defaults.
        var state = stateList.Length == 0 ? null : stateList[place.Object.SiblingIndex % stateList.Length];
        target.Sprite = state?.SpriteValue is { } sprite ? sprite.Value : defaultSprite;
        target.Colour = state?.ColourValue is { } colour ? colour.Value : defaultColour;
    }

    protected override bool Setup()
    {
        target = new PictureTarget(halvikImage, image);
        if (phaseTransform == null || target.Missing)
            return false;
        (defaultSprite, defaultColour) = (target.Sprite, target.Colour);
        foreach (var state in stateList)
        {
            // A state without data keeps null values, and Refresh then shows the default look.
            if (state.imageData.Live is not { } data)
                continue;
            state.SpriteValue = new SpriteValue(data.sprite, defaultSprite);
            state.ColourValue = new ColourValue(data.colour, defaultColour);
        }
        return true;
    }
}
