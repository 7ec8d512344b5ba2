/*
 * Builds the menu that sells lasting upgrades: one row as the pattern for the list, a set of
 * colour themes, and a table that gives each item its icon. Build prepares the row and the themes
 * first, because the menu component and the list at the end of the tree take them as they are. The
 * sergeant's picture shows in both window shapes, his speech bubble only in wide ones.
 */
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

    /// <summary>
    /// Item is the id under which the menu receives the sprite named by Icon. An upgrade missing
    /// here gets no sprite reference from Build.
    /// </summary>
    internal static readonly (string Item, string Icon)[] icons =
    [
        ("earnings", "coins"), ("training", "clock"), ("bus", "bus"), ("seats", "crowd"), ("gates", "gate"), ("hc_upgradediscount", "cart"),
        ("walkspeed", "boot"), ("passoutbonus", "medal"), ("rv_cratesoft", "crate"), ("rv_vipbonus", "crown"), ("rv_boatcapacity", "boat"),
    ];

    public static SceneObject Build()
    {
        var cell = new IapUpgradeCell();
        var row = MenuRow.Build(cell, Colours.Gems);
        // Reads iconBacking from the cell, so it has to stay after MenuRow.Build, which is given
        // the cell to furnish.
        cell.themedImages = [new() { image = cell.iconBacking, colourEnum = IAPThemeData.ColourEnum.Primary }];
        var themes = DataAsset.Make<IAPThemeData>();
        // Each colour string serves twice, as the theme's id and as the colour from which Look
        // derives the shades.
        themes.themes = [.. tiles.Select(tile => Look(tile, Colour.Hex(tile)))];
        var menu = new IAPUpgradesMenu
        {
            iAPThemeData = themes, spriteList = [.. icons.Select(icon => new IAPUpgradesMenu.SpriteReference { id = icon.Item, sprite = icon.Icon })],
        };
        return MenuFrame.Build("Upgrades", theme, menu,
            new Seat("Picture", Rect.TopLeft(24, 132, 400, 404), Rect.TopCentre(508, 160, 148))
            {
                Festive(theme),
                new Box("Inside", Rect.Fill(4, 4, 4, 9))
                {
                    new BoxMask(),
                    new Seat("Sergeant's place", Rect.BottomCentre(400, 400, -60, -70), Rect.TopLeft(60, 4, 230, 230))
                    {
                        Sergeant.Standing(TutorialCharacter.Pose.pose_02, Rect.Fill()),
                    },
                    new Seat("Chevrons", Rect.TopRight(50, 14, 120, 120), Rect.Centre(110, 110, 72)) { Icon("chevrons", Rect.Fill()) },
                },
                new Box("Edge") { Plate("frame", Colours.Ink) },
            },
            new Box("Bubble", Rect.TopLeft(24, 568, 400, 112))
            {
                new WideOnly(), Plate("card", Colours.Cream), BubbleMouth.Up(120),
                Text("", Rect.Fill(24, 8, 24, 14), 26, align: Align.Centre).Wrapped().Shrinking().Into(out menu.descriptionText),
            },
            MenuFrame.LongList(row));
    }

    /// <summary>
    /// One colour yields all three: itself, a darker one and a lighter one. The row built here asks
    /// only for the primary.
    /// </summary>
    private static IAPThemeData.Theme Look(string id, Colour colour) =>
        new() { id = id, primaryColour = colour, secondaryColour = colour.Inkier(.2f), tertiaryColour = colour.Lighter(.4f) };
}
