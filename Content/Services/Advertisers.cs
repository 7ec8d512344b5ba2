using Engine;
using static Content.Shapes;

namespace Content;

/// <summary>The three invented firms that advertise in the game, each with its sign and colour.</summary>
internal static class Advertisers
{
    private static readonly Colour[] colours = [Colour.Hex("#C8487F"), Colour.Hex("#3FAE49"), Colour.Hex("#35B2E6")];

    public static Colour ColourOf(int advertiser) => colours[advertiser - 1];
    public static string Title(int advertiser) => $"loc_shared_advert_{advertiser}_title";
    public static string Slogan(int advertiser) => $"loc_shared_advert_{advertiser}_body";

    public static Box Sign(int advertiser, Rect place) => advertiser switch
    {
        1 => Cookie(place),
        2 => Icon("boot", place),
        _ => Icon("parachute", place),
    };

    private static Box Cookie(Rect place)
    {
        var cookie = new Box("Cookie", place) { Round(0, 0, 1, Colours.Ink), Round(.05f, .05f, .9f, Colour.Hex("#B9752F")), Round(.07f, .11f, .82f, Colour.Hex("#E0A052")) };
        foreach (var (x, y, size) in ((float, float, float)[])[(.24f, .58f, .16f), (.52f, .7f, .13f), (.66f, .46f, .17f), (.4f, .38f, .14f), (.2f, .3f, .1f), (.56f, .2f, .15f)])
            cookie.Add(Round(x, y, size, Colour.Hex("#5B3318")));
        return cookie;
    }

    private static Box Round(float left, float bottom, float size, Colour colour) =>
        new("Round", Rect.Part(left, bottom, left + size, bottom + size)) { Plate("circle", colour) };
}
