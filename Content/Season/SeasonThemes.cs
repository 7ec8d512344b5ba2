using Engine;
using Game;
using Template;

namespace Content;

/// <summary>The face of each season: its colour and the sign that stands for it.</summary>
public static class SeasonThemes
{
    public static (Colour Colour, string Icon) Of(SeasonPassEventType type) => type switch
    {
        SeasonPassEventType.OldMovies => (Colour.Hex("#5B5F7A"), "video"),
        SeasonPassEventType.MightyJungle => (Colour.Hex("#179C62"), "jungle"),
        SeasonPassEventType.Pajama => (Colour.Hex("#6B7FE0"), "bed"),
        SeasonPassEventType.Ghost => (Colour.Hex("#6B3FD0"), "mask"),
        SeasonPassEventType.Arctic => (Colour.Hex("#35B2E6"), "snowflake"),
        SeasonPassEventType.JollyGood => (Colour.Hex("#B0394B"), "crown"),
        SeasonPassEventType.Resolution => (Colour.Hex("#F2673A"), "clock"),
        SeasonPassEventType.Dry => (Colour.Hex("#D99A1C"), "cactus"),
        SeasonPassEventType.DeadlySafari => (Colour.Hex("#A8743C"), "goggles"),
        SeasonPassEventType.CherryBlossom => (Colour.Hex("#E0709A"), "flame"),
        SeasonPassEventType.Monsoon => (Colour.Hex("#2F86C8"), "cloud"),
        _ => (Colour.Hex("#6B3FD0"), "ticket"),
    };
}

/// <summary>Dresses the season's menu in the colour and picture of the one that runs.</summary>
public sealed class SeasonDress : Component
{
    [Needed] public SeasonalPassMenu menu = null!;
    [Needed] public Picture sign = null!;

    protected override void EnableHook()
    {
        if (menu.GameManager.Live is not { } game || game.SeasonalPassManager.CurrentEvent.Live is not { } season)
            return;
        var (colour, icon) = SeasonThemes.Of(season.EventType);
        (menu.topPanelColour, sign.sprite) = (colour, icon);
    }
}
