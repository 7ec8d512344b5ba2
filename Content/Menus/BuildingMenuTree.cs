/*
 * Builds the menu of a single building and hands its parts to a BuildingMenu, which fills them
 * later. Build creates that component first, because the pieces made afterwards are written
 * straight into its fields through out parameters. MenuFrame joins the side, with picture, arrows,
 * milestone and figures, to the list of rows, and a BuildingView then ties the picture to the
 * menu's events. Seats take two places, the first for wide windows and the second for tall ones.
 * The looks in Upgrades, the map room and the small card of Chip can be used by other menus too.
 */
using System.Diagnostics.CodeAnalysis;
using Engine;
using Game;
using Template;
using static Content.Shapes;

namespace Content;

/// <summary>One building: its real lot and what it earns on the left, its upgrades on the right.</summary>
public static class BuildingMenuTree
{
    private static readonly AnimatorController panel = Panel();

    /// <summary>The looks of everything that a building may sell.</summary>
    public static readonly BuildingMenu.UpgradeTheme[] Upgrades =
    [
        Theme(IdleUpgrade.Product, "coins", "#FFC637"), Theme(IdleUpgrade.ProcessingRate, "clock", "#3C9BF0"),
        Theme(IdleUpgrade.ProcessingCapacity1, "dumb-bell", "#58C02E"), Theme(IdleUpgrade.ProcessingCapacity2, "crowd", "#F2673A"),
        Theme(IdleUpgrade.PremiumProductMultiplier, "gem", "#A355F2"),
        Theme(IdleUpgrade.InputRate, "clock", "#3C9BF0"), Theme(IdleUpgrade.InputCapacity1, "bus", "#FFC637"),
        Theme(IdleUpgrade.CharacterClassValue, "coins", "#FFC637"), Theme(IdleUpgrade.CharacterClassRate, "clock", "#3C9BF0"),
    ];

    private static BuildingMenu.UpgradeTheme Theme(IdleUpgrade upgrade, string icon, string colour) =>
        new() { upgrade = upgrade, icon = icon, background = Colour.Hex(colour) };

    /// <summary>Leads to the harbour; shown once, after the yard's menu.</summary>
    public static Box MapRoom() => new("Map room")
    {
        Festive(Colour.Hex("#159BB0"), 10),
        new Box("Signs", Rect.Fill(0, 0, 0, 56))
        {
            Icon("boat", Rect.Centre(92, 92, -150, -8)), Icon("target", Rect.Centre(92, 92, 150, -8)), Icon("map", Rect.Centre(150, 150, y: 4)),
        },
        Title("loc_domination_map_room", Rect.Bottom(44, 18, 20), 26).Shrinking(),
    };

    public static SceneObject Build()
    {
        // The cells given here are patterns, built once for this menu; the rows and cards
        // themselves go into `cellsParent` and `infoTextsParent`, which are set further down.
        var menu = new BuildingMenu
        {
            upgradeThemes = Upgrades, prefabUpgradeCell = MenuRow.Build(new UpgradeCell(), Colours.Buy), prefabStatCell = Chip(), popupPrefab = MapRoom(),
        };
        var info = new Box("Info")
        {
            new Animator { controller = panel }.As(out menu.infoPanelAnimator),
            MenuFrame.View(LiveView.Framed(out var live), out menu.infoPanelIcon, out var plate),
        };
        menu.infoPanelIconBacking = plate;
        var arrows = new Seat("Arrows", Rect.Top(252, 60), Rect.Top(138, 68))
        {
            new Seat("Back", Rect.Left(-14, 64, 64), Rect.Left(2, 60, 60)) { Arrow(out menu.leftButton, -1) },
            new Seat("On", Rect.Right(-14, 64, 64), Rect.Right(2, 60, 60)) { Arrow(out menu.rightButton, 1) },
            // Below its arrow, beside the emblem.
            new Seat("Caption", Rect.BottomRight(12, 14, 142, 30), Rect.BottomRight(12, 9, 170, 26))
            {
                Plate("timer", Colours.Ink), Title("", Rect.Fill(10, 0, 10, 0), 18).Shrinking().Into(out menu.changeActivityText),
            },
        };
        menu.arrowContainer = arrows;
        // The order of the arguments matters: Milestone has to come before the chips, because
        // ChipsPlace takes the box that it leaves in `milestones`.
        var tree = MenuFrame.Build("Building", Colours.Hud, menu,
            MenuFrame.Side(info, arrows, Milestone(menu).As(out var milestones), new Box("Chips")
            {
                new ChipsPlace { milestones = milestones },
                new GridGroup { spacing = new(8, 12) }.As(out var grid),
                new GridForWindow { grid = grid, wide = new(196, 76), tall = new(121, 52), wideColumns = 2, tallColumns = 4 },
            }.As(out menu.infoTextsParent)),
            MenuFrame.Rows(out var rows));
        // Known only now, as MenuFrame.Rows makes the box while the frame is being built.
        menu.cellsParent = rows;
        tree.Add(new BuildingView { menu = menu, live = live });
        return tree;
    }

    /// <summary>
    /// One arrow serves both directions: -1 mirrors it, 1 leaves it as drawn. The button is created
    /// within the call, so it is set when the method returns.
    /// </summary>
    private static Box Arrow([NotNull] out PressButton? button, float side)
    {
        var box = Button("", Colours.Neutral, Rect.Fill(), button = new PressButton(), out _, out var sign, "arrow", 26).Heard("ui-next");
        // Only the sign is mirrored, so the box around it keeps its scale.
        sign.Transform.LocalScale = new(side, 1, 1);
        return box;
    }

    /// <summary>The way to the next level that multiplies everything.</summary>
    private static Box Milestone(BuildingMenu menu)
    {
        // Besides building the card, this sets the menu's texts and slider. The fill begins with
        // both anchors at the left edge, thus without width, and the slider gets it to stretch.
        var box = new Seat("Milestone", Rect.Top(92, 344), Rect.Top(80, 286))
        {
            new Picture { sprite = "card", takesPointers = false }, new ThemePart { inkier = .55f },
            new Seat("Levels", Rect.Top(34, 7, 16), Rect.Top(34, 2, 16))
            {
                Title("", Rect.LeftColumn(130), 22, align: Align.Left).Into(out menu.previousMilestone),
                Title("", Rect.Fill(), 30, Colours.Gold).Into(out menu.multiplierText),
                Title("", Rect.RightColumn(130), 22, align: Align.Right).Into(out menu.productMilestone),
            },
            new Box("Bar", Rect.Bottom(32, 14, 12))
            {
                Plate("bar", Colours.Dark), new CanvasGroup { blocksPointers = false },
                new Box("Way", Rect.Fill(4))
                {
                    new Box("Fill", new Rect(default, new(0, 1), new(0, .5f), default, default))
                    {
                        // The variable holds the fill itself and not a colour; it goes to the menu
                        // as `productSliderFill` below.
                        new BarFill { colour = Colours.Reward }.As(out var colour),
                    }.As(out var fill),
                },
                new Slider { fill = fill }.As(out menu.productSlider),
                new Box("Star", Rect.Right(-4, 44, 44).Around(.5f, .5f))
                {
                    new Box("Shine", Rect.Fill(-34))
                    {
                        // Wholly transparent at first; MilestoneStar gets the rays to work with.
                        new Rays { count = 8, isRound = true, colour = Colours.Gold.WithAlpha(0), takesPointers = false }.As(out var rays),
                    },
                    Icon("star", Rect.Fill()), new MilestoneStar { rays = rays }.As(out var star),
                },
            },
            new MilestoneLook { menu = menu, star = star },
        };
        menu.productSliderFill = colour;
        // ChipsPlace watches this outer box, so it is the one to turn off where there are no
        // milestones. In wide windows the card begins at 344 and is 92 high, and the chips stand
        // at 452, 16 below its end; without it they move up to 344.
        return new Box("Milestones") { box };
    }

    /// <summary>A figure of the building on a small card.</summary>
    internal static SceneObject Chip() => new Box("Chip", Rect.TopLeft(0, 0, 196, 76))
    {
        Plate("chip", Colours.Cream),
        new Seat("Tile", Rect.LeftColumn(62, 7, 7, 7), Rect.LeftColumn(36, 6, 6, 6))
        {
            Plate("round-8", Colours.Neutral).As(out var tile),
            new Box("Icon", Rect.Fill(4)) { new Picture { takesPointers = false, keepsProportions = true }.As(out var icon) },
        },
        new Seat("Words", Rect.Fill(76, 0, 8, 0), Rect.Fill(44, 0, 7, 0)) { Text("", Rect.Fill(), out var words).Shrinking(.5f) },
        new StatCell { icon = icon, backgroundImage = tile, infoText = words },
    };

    /// <summary>
    /// Has a single state with an empty clip and no ways out of it. It declares the trigger and the
    /// bool, but setting them moves nothing.
    /// </summary>
    private static AnimatorController Panel()
    {
        var controller = new AnimatorController("Info panel").Trigger("Milestone").Bool("Upgrade_Product");
        controller.State("Panel", new AnimationClip("Panel", 1));
        return controller;
    }
}
