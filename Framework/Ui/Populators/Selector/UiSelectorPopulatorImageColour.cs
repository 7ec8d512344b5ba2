/*
 * Setup reads the designed colour and makes it the default of each entry's own colour. Refresh
 * then writes the colour of the entry that fits the selector's state, or the designed one.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>Gives a picture another colour for each state.</summary>
public class UiSelectorPopulatorImageColour : UiSelectorPopulator
{
    /// <summary>Comes first here when both are given.</summary>
    [NeededFor("picture")] public Picture? image;
    [NeededFor("picture")] public HalvikImage? halvikImage;
    public State[] stateList = [];

    private PictureTarget target;
    private Colour defaultColour;

    public class State : StateEntry
    {
        public UiDataStorageNode.ColourValue? colourData;

        internal ColourValue? ColourValue;
    }

    protected override bool Setup()
    {
        // PictureTarget gets halvikImage only if there is no image, so that just one of the two is
        // ever handed over.
        target = new PictureTarget(image == null ? halvikImage : null, image);
        if (!base.Setup() || target.Missing)
            return false;
        defaultColour = target.Colour;
        // An entry without colourData gets null, which Refresh answers with the designed colour.
        foreach (var entry in stateList)
            entry.ColourValue = entry.colourData is null ? null : new ColourValue(entry.colourData, defaultColour);
        return true;
    }

    public override void Refresh()
    {
        if (!target.Missing)
            target.Colour = Find(stateList, selectorData!.CurrentStateString)?.ColourValue is { } colour ? colour.Value : defaultColour;
    }
}
