/*
 * Setup reads the designed sprite and colour and joins them, as defaults, to the values of each
 * entry's data node. Refresh finds the entry for the selector's state and writes its sprite and
 * colour, or the designed ones if there is no entry.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>Gives a picture another sprite and colour for each state.</summary>
public class UiSelectorPopulatorImage : UiSelectorPopulator
{
    [NeededFor("picture")] public Picture? image;
    [NeededFor("picture")] public HalvikImage? halvikImage;
    public State[] stateList = [];

    private PictureTarget target;
    private Sprite? defaultSprite;
    private Colour defaultColour;

    public class State : StateEntry
    {
        [Needed] public UiDataStorageNodeImage? imageData;

        internal SpriteValue? SpriteValue;
        internal ColourValue? ColourValue;
    }

    public string[] StateNameList => [.. stateList.Select(entry => entry.state)];

    protected override bool Setup()
    {
        target = new PictureTarget(halvikImage, image);
        // The designed look has to be read here, before the first Refresh writes over it.
        if (!base.Setup() || target.Missing)
            return false;
        (defaultSprite, defaultColour) = (target.Sprite, target.Colour);
        foreach (var entry in stateList)
        {
            // Without data both values stay null, and Refresh shows the designed look.
            if (entry.imageData.Live is not { } data)
                continue;
            entry.SpriteValue = new SpriteValue(data.sprite, defaultSprite);
            entry.ColourValue = new ColourValue(data.colour, defaultColour);
        }
        return true;
    }

    public override void Refresh()
    {
        if (target.Missing)
            return;
        // There is no check for an unchanged state: the values are read and written at each
        // refresh.
        var entry = Find(stateList, selectorData!.CurrentStateString);
        target.Sprite = entry?.SpriteValue is { } sprite ? sprite.Value : defaultSprite;
        target.Colour = entry?.ColourValue is { } colour ? colour.Value : defaultColour;
    }
}
