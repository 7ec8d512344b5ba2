using Engine;
using Game;
using static Content.Shapes;

namespace Content;

/// <summary>Lasting upgrades for gems.</summary>
public static class UpgradesMenuTree
{
    private static readonly Colour theme = Colour.Hex("#7A49D8");

    /// <summary>Repeated down the list.</summary>
    private static readonly string[] tiles = ["#A355F2", "#3C9BF0", "#F2673A", "#17A08C"];

    private static readonly (string Item, string Icon)[] icons =
    [
        ("earnings", "coins"), ("training", "clock"), ("bus", "bus"), ("seats", "crowd"), ("gates", "gate"), ("hc_upgradediscount", "cart"),
        ("walkspeed", "boot"), ("passoutbonus", "medal"), ("rv_cratesoft", "crate"), ("rv_vipbonus", "crown"), ("rv_boatcapacity", "boat"),
    ];

    public static SceneObject Build()
    {
        var cell = new IapUpgradeCell();
        var row = MenuRow.Build(cell, Colours.Gems);
        cell.themedImages = [new() { image = cell.iconBacking, colourEnum = IAPThemeData.ColourEnum.Primary }];
        var themes = DataAsset.Make<IAPThemeData>();
        themes.themes = [.. tiles.Select(tile => Look(tile, Colour.Hex(tile)))];
        var menu = new IAPUpgradesMenu
        {
            iAPThemeData = themes, spriteList = [.. icons.Select(icon => new IAPUpgradesMenu.SpriteReference { id = icon.Item, sprite = icon.Icon })],
        };
        var tree = MenuFrame.Build("Upgrades", theme, menu,
            new Seat("Side", Rect.TopLeft(24, 72, 400, 640), Rect.TopCentre(508, 168, 80))
            {
                MenuFrame.View(Treasure(), out var sign, out _),
                new Box("Line", Rect.Top(90, 350))
                {
                    new WideOnly(), Plate("card", Colours.Cream),
                    Text("", Rect.Fill(20, 6, 16, 12), align: Align.Centre).Wrapped().Into(out menu.descriptionText),
                },
            },
            MenuFrame.LongList(row));
        sign.sprite = "chevrons";
        return tree;
    }

    private static IAPThemeData.Theme Look(string id, Colour colour) =>
        new() { id = id, primaryColour = colour, secondaryColour = colour.Inkier(.2f), tertiaryColour = colour.Lighter(.4f) };

    private static Box Treasure()
    {
        var ground = Festive(theme);
        ground.Add(new Seat("Gems", Rect.Centre(170, 170, y: 12), Rect.Centre(96, 96, y: 6)) { Icon("gems", Rect.Fill()) });
        return ground;
    }
}
