using Engine;
using Game;

namespace Content;

/// <summary>Dresses the season's menu in the colour and picture of the one that runs.</summary>
public sealed class SeasonDress : Component
{
    [Needed] public SeasonalPassMenu menu = null!;
    [Needed] public Picture sign = null!;

    protected override void EnableHook()
    {
        if (menu.GameManager.Live is not { } game || game.SeasonalPassManager.CurrentEvent.Live is not { } season)
            return;
        (menu.topPanelColour, sign.sprite) = (SeasonThemes.ColourOf(season.EventType), SeasonThemes.PictureOf(season.EventType));
    }
}
