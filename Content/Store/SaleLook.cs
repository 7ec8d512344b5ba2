/*
 * Makes the ribbons and clocks of the sales for two places, the store and the main menu, out of
 * one table. ForStore and ForHud turn each row into an event whose key is the row's code, and fill
 * it with boxes from Ribbon and Clock. Both build new boxes at every call, so callers share none
 * of them.
 */
using Engine;
using Template;
using static Content.Shapes;

namespace Content.Store;

/// <summary>Every sale wears the same ribbons in a colour and with an icon of its own.</summary>
public static class SaleLook
{
    /// <summary>
    /// A row added here reaches the store and the main menu at once, since both lists are made from
    /// the whole table.
    /// </summary>
    private static readonly (string Code, string Icon, Colour Colour)[] sales =
    [
        ("weekend", "whistle", Colour.Hex("#EF4B3C")), ("midweek", "clock", Colour.Hex("#2E9BF2")), ("spring", "jungle", Colour.Hex("#35A853")),
        ("summer", "wave", Colour.Hex("#F08A1D")), ("autumn", "flame", Colour.Hex("#B8552B")), ("winter", "snowflake", Colour.Hex("#2F86C8")),
    ];

    public static UiDataPanelIdleIapSale.Event[] ForStore() => [.. sales.Select(static sale => new UiDataPanelIdleIapSale.Event
    {
        key = sale.Code, timerPrefab = Clock(sale.Colour),
        // As wide as what they hang on.
        bannerPrefab = Ribbon(sale.Icon, sale.Colour, Rect.Fill(), 18), upgradePrefab = Ribbon(sale.Icon, sale.Colour, Rect.Fill(), 24),
        smallPrefab = Ribbon(sale.Icon, sale.Colour, Rect.Centre(116, 30), 18), bigPrefab = Ribbon(sale.Icon, sale.Colour, Rect.Centre(140, 34), 20),
    })];

    public static UiDataPanelIdleMainMenuSale.Event[] ForHud() =>
        [.. sales.Select(static sale => new UiDataPanelIdleMainMenuSale.Event { key = sale.Code, badgePrefab = Ribbon(sale.Icon, sale.Colour, Rect.Centre(116, 32), 18) })];

    /// <summary>
    /// The size of the letters sets the rest. With 20 the icon is 26 wide and ends at 8 + 26 = 34,
    /// and the words start at 26 + 12 = 38, so a gap of 4 remains at any size.
    /// </summary>
    private static Box Ribbon(string icon, Colour colour, Rect place, float size) => new("Sale", place)
    {
        Plate("tag", colour), Icon(icon, Rect.Left(8, size * 1.3f, size * 1.3f)), Text("loc_iap_sale", Rect.Fill(size * 1.3f + 12, 2, 10, 4), size, Colour.White, Align.Centre).Shrinking(.5f),
    };

    /// <summary>Hours, minutes and seconds below what they are for.</summary>
    private static Box Clock(Colour colour)
    {
        // Counted from the right: digits[0] is the last figure of the seconds and digits[5] the
        // first of the hours. The timer's six fields take them in the same order, beginning with
        // timerNumberText1.
        var digits = new Label[6];
        var row = new Box("Time", Rect.Bottom(27, 2)) { new HorizontalGroup { align = Align.Centre } };
        // The group sets its children side by side in the order they are added, so the loop runs
        // backwards to begin with the leftmost figure.
        for (var i = digits.Length - 1; i >= 0; i--)
        {
            row.Add(Text("0", Rect.Centre(15, 27), out digits[i], 23, Colour.White, Align.Centre));
            // A colon follows figures 4 and 2, which gives 5 4 : 3 2 : 1 0.
            if (i is 4 or 2)
                row.Add(Text(":", Rect.Centre(9, 27), 23, Colour.White, Align.Centre));
        }
        return new Box("Sale clock", Rect.Fill())
        {
            Plate("timer", Colours.Slate), Text("loc_iap_sale_ends_in", Rect.Top(19, 3, 10), 15, colour.Lighter(.55f), Align.Centre).Shrinking(.5f), row,
            new UiPrefabSaleTimer
            {
                timerNumberText1 = digits[0], timerNumberText2 = digits[1], timerNumberText3 = digits[2], timerNumberText4 = digits[3], timerNumberText5 = digits[4], timerNumberText6 = digits[5],
            },
        };
    }
}
