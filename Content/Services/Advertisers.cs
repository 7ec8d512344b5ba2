/*
 * Describes the advertisers by a number that starts at 1. Colour and sign come from the table,
 * while title and slogan are localisation keys made from the same number. Sign picks a named icon
 * or draws a cookie from discs.
 */
using Engine;
using static Content.Shapes;

namespace Content;

/// <summary>The invented firms that advertise in the game, each with its sign and colour.</summary>
internal static class Advertisers
{
    /// <summary>
    /// A new row also needs its title and body texts under the next number.
    /// </summary>
    private static readonly (string Icon, Colour Colour)[] signs =
    [
        ("", Colour.Hex("#C8487F")), ("boot", Colour.Hex("#3FAE49")), ("parachute", Colour.Hex("#35B2E6")),
        ("goggles", Colour.Hex("#7D6BD0")), ("bell", Colour.Hex("#E2683C")), ("piggy-bank", Colour.Hex("#2E9C92")),
        ("clock", Colour.Hex("#B0548F")), ("map", Colour.Hex("#5C8F3A")), ("boat", Colour.Hex("#3D73C9")),
    ];

    public static int Count => signs.Length;

    /// <summary>
    /// Advertiser 1 reads row 0. Numbers below 1 or above Count throw here and in Sign, but Title
    /// and Slogan do not check.
    /// </summary>
    public static Colour ColourOf(int advertiser) => signs[advertiser - 1].Colour;
    public static string Title(int advertiser) => $"loc_shared_advert_{advertiser}_title";
    public static string Slogan(int advertiser) => $"loc_shared_advert_{advertiser}_body";

    /// <summary>
    /// A row with an empty icon name gets the drawn cookie.
    /// </summary>
    public static Box Sign(int advertiser, Rect place) => signs[advertiser - 1].Icon is { Length: > 0 } icon ? Icon(icon, place) : Cookie(place);

    private static Box Cookie(Rect place)
    {
        // Later discs cover earlier ones: the second leaves an ink rim of .05, and the third sits
        // off centre to leave more brown below.
        var cookie = new Box("Cookie", place) { Round(0, 0, 1, Colours.Ink), Round(.05f, .05f, .9f, Colour.Hex("#B9752F")), Round(.07f, .11f, .82f, Colour.Hex("#E0A052")) };
        foreach (var (x, y, size) in ((float, float, float)[])[(.24f, .58f, .16f), (.52f, .7f, .13f), (.66f, .46f, .17f), (.4f, .38f, .14f), (.2f, .3f, .1f), (.56f, .2f, .15f)])
            cookie.Add(Round(x, y, size, Colour.Hex("#5B3318")));
        return cookie;
    }

    /// <summary>
    /// Takes fractions of the parent box from its lower left corner: .24, .58 and .16 span .24 to
    /// .4 across and .58 to .74 up.
    /// </summary>
    private static Box Round(float left, float bottom, float size, Colour colour) =>
        new("Round", Rect.Part(left, bottom, left + size, bottom + size)) { Plate("circle", colour) };
}
