using Engine;
using Game;

namespace Content;

/// <summary>The chosen tab is joined to the cream panel below.</summary>
public sealed class SeasonTab : Component
{
    [Needed] public SeasonalPassMenu menu = null!;
    [Needed] public Picture plate = null!;
    [Needed] public Label words = null!;
    public int index;

    protected override void LateFrameHook()
    {
        var isChosen = menu.Tab == index;
        plate.colour = isChosen ? Colours.Cream : menu.topPanelColour.Inkier(.35f);
        words.colour = isChosen ? Colours.Ink : Colour.White;
    }
}
