using Engine;
using Game;

namespace Content;

/// <summary>The chosen tab is joined to the cream panel below. The others stand behind it, on its edge.</summary>
public sealed class SeasonTab : Component
{
    [Needed] public SeasonalPassMenu menu = null!;
    [Needed] public Picture plate = null!;
    [Needed] public Label words = null!;
    public int index;

    private bool? wasChosen;

    protected override void LateFrameHook()
    {
        var isChosen = menu.Tab == index;
        plate.colour = isChosen ? Colours.Cream : menu.topPanelColour.Inkier(.35f);
        words.colour = isChosen ? Colours.Ink : Colour.White;
        if (wasChosen == isChosen)
            return;
        wasChosen = isChosen;
        ((BoxTransform)plate.Transform).Place(isChosen ? Rect.Fill() : Rect.Fill(0, 8, 0, 4));
    }
}
