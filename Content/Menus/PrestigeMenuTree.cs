/*
 * Builds the menu that offers the next base and the toast that greets the player there. Register
 * supplies the pictures that the trees name only by key, so it belongs before the first showing of
 * either. Build creates the menu, button and cell components first, lets the nested tree fill
 * their label fields through out arguments, then ties the three together and hands them to
 * MenuFrame. Most places carry two rectangles, one for wide and one for tall windows, so moving a
 * part means changing both.
 */
using System.Diagnostics.CodeAnalysis;
using Engine;
using Game;
using Halvik.Helper;
using static Content.Shapes;

namespace Content;

/// <summary>The way to the next base, and the toast that welcomes there.</summary>
public static class PrestigeMenuTree
{
    /// <summary>
    /// A resource key, not a path: Register stores the texture under it and the Photo in Build asks
    /// for it, while the file itself is summit-base.jpg in the Pictures folder.
    /// </summary>
    public const string View = "Pictures/Summit base";

    private static readonly Colour theme = Colour.Hex("#35B2E6");

    /// <summary>
    /// Made once when the class is initialised and shared by each menu that Build returns, so a
    /// change to it at run time would reach them all.
    /// </summary>
    private static readonly AnimatorController offer = Offer();

    public static void Register()
    {
        // The crew's photos are registered along with the view, because Build places members 0 to
        // 3 in front of it.
        SummitCrew.Register();
        Host.Resources.Register(View, static () =>
        {
            // Path and reading sit inside the delegate, so registering touches no file; a missing
            // picture throws only when the resource is produced.
            var file = Path.Combine(AppContext.BaseDirectory, "Pictures", "summit-base.jpg");
            return PictureReader.ReadTexture(File.ReadAllBytes(file), "Summit base", 4096);
        });
    }

    public static SceneObject Build()
    {
        // These three exist before the tree because its initialiser writes labels into their
        // fields and places the button and the cell inside it.
        var menu = new PrestigeMenu();
        var button = new PressButton();
        var cell = new PrestigeCell();
        var page = new Box("Next base", Rect.Fill())
        {
            new Animator { controller = offer },
            new Seat("Second line", Rect.TopLeft(500, 80, 660, 50), Rect.TopCentre(508, 40, 146))
            {
                Title("", Rect.Fill(), 28, Colours.Gold).Shrinking().Into(out menu.descriptionText),
            },
            new Seat("View", Rect.Fill(24, 136, 96, 226), Rect.Fill(16, 194, 16, 374))
            {
                new Picture { sprite = "card", colour = theme },
                new Box("Picture", Rect.Fill(3)) { new Photo { resource = View } },
                new Box("Frame") { Plate("frame", Colours.Ink) },
                Member(0, Rect.BottomLeft(-26, -24, 224, 276), Rect.BottomLeft(-36, 6, 224, 276)),
                Member(1, Rect.BottomLeft(126, -24, 224, 276), null),
                Member(2, Rect.BottomRight(126, -24, 224, 276), null),
                Member(3, Rect.BottomRight(-26, -24, 224, 276), Rect.BottomRight(-36, 6, 224, 276)),
                Icon("crown", Rect.BottomCentre(96, 96, 106)),
                new Box("Next", Rect.BottomCentre(236, 48, 66))
                {
                    Plate("timer", Colours.Dark), Title("", Rect.Fill(10, 0, 10, 2), 26, Colours.Gold).Into(out cell.nextTitle),
                },
                new Seat("Farewell", Rect.Bottom(44, -96), Rect.BottomCentre(488, 76, -125))
                {
                    Text("loc_worlds_menu_farewell", Rect.Fill(), 24, align: Align.Centre).Wrapped().Shrinking(.6f),
                },
                new Seat("Name", Rect.BottomCentre(548, 112, -42), Rect.BottomCentre(380, 100, -42))
                {
                    Banner(Rect.Fill(), Title("", Rect.Fill(24, 8, 24, 14), 56).Shrinking(.5f).Into(out cell.baseName)),
                },
            },
            Fact("coins", Colour.Hex("#FFD561"), Rect.BottomLeft(24, 22, 360, 94), Rect.BottomCentre(302, 88, 138, -103), out cell.earnings),
            Fact("bag", Colour.Hex("#8FDC70"), Rect.BottomLeft(396, 22, 210, 94), Rect.BottomCentre(196, 88, 138, 156), out cell.startingMoney),
            new Seat("Price", Rect.BottomRight(96, 16, 400, 110), Rect.BottomCentre(508, 104, 20))
            {
                MenuRow.PriceButton(button, Colours.Buy, 46, (70, 70), out var price, out _),
            },
            cell,
        };
        (cell.buyButton, cell.buyButtonLabel, menu.prestigeCell) = (button, price, cell);
        // By now the out arguments have filled the menu's and the cell's fields, and the cell
        // knows its button, so MenuFrame receives them complete.
        return MenuFrame.Build("Prestige", theme, menu, page);
    }

    /// <summary>Tall windows have room for two of them.</summary>
    private static Seat Member(int member, Rect wide, Rect? tall)
    {
        // A member without a tall place reuses the wide one merely to give the seat a second
        // rectangle; the WideOnly added below keeps it out of tall windows.
        var seat = new Seat("Member", wide, tall ?? wide) { SummitCrew.Standing(member, Rect.Fill()) };
        if (tall is null)
            seat.Add(new WideOnly());
        return seat;
    }

    /// <summary>
    /// The text starts empty and is handed out so that the caller can keep it in a field of the
    /// cell. It begins at 90, which leaves a gap of 10 after the tile that spans 10 to 80.
    /// </summary>
    private static Seat Fact(string icon, Colour colour, Rect wide, Rect tall, [NotNull] out TextGraphic? words) => new("Fact", wide, tall)
    {
        Plate("card", Colours.Cream),
        new Box("Tile", Rect.Left(10, 70, 70, 3)) { Plate("icon-tile", colour), Icon(icon, Rect.Fill(8, 5, 8, 9)) },
        Text("", Rect.Fill(90, 6, 12, 12), 30).Shrinking().Into(out words),
    };

    public static SceneObject Toast()
    {
        var menu = new PrestigeToast { fullScreen = false };
        // Arguments are evaluated before the call, so both labels are already in the menu's fields
        // when Frame receives it.
        return MenuPopups.Frame("Posting", menu, theme, new(620, 320),
            new Seat("Name", Rect.TopCentre(440, 104, 14), Rect.TopCentre(380, 104, 14))
            {
                Banner(Rect.Fill(), Title("", Rect.Fill(24, 8, 24, 12), 44).Shrinking(.5f).Into(out menu.baseName)),
            },
            Text("", Rect.Fill(20, 140, 20, 10), 30, align: Align.Centre).Wrapped().Into(out menu.descriptionText));
    }

    private static AnimatorController Offer()
    {
        // This name is repeated in both transitions below and is what a script must set on the
        // animator; renaming one alone breaks the switch.
        var controller = new AnimatorController("Offer").Bool("Interactable");
        var locked = controller.State("Locked", new AnimationClip("Locked", 1));
        var open = controller.State("Interactable", new AnimationClip("Interactable", 1));
        // The two transitions test the same flag in opposite ways, so each value settles in one
        // state and the pair can't bounce back and forth.
        locked.To(open, 0).When("Interactable");
        open.To(locked, 0).Unless("Interactable");
        return controller;
    }
}
