/*
 * Builds the drill office screen, the popup and the pointer log as a tree of objects, and joins
 * the controls to a DrillDesk that holds the numbers. Build first makes the popup, since the
 * desk's gem button opens it. Desk then lays out the card and hands the DrillDesk out, and List
 * needs that desk for its rows. The desk component goes on the screen itself, not on its card. The
 * counter labels reach it last, once the whole screen has been made.
 */
using Engine;
using Halvik.Ui;
using static Content.Shapes;

namespace Content;

/// <summary>Every control at work: a drill office that trains recruits by hand and buys equipment from a long list.</summary>
public static class ControlsScene
{
    /// <summary>
    /// Shared by the page, the top strip and, made darker, the track of the scroll bar.
    /// </summary>
    private static readonly Colour theme = Colour.Hex("#EC8A25");

    /// <summary>
    /// An iterator: nothing here runs until the caller enumerates it, and each part runs only when
    /// the next object is asked for.
    /// </summary>
    public static IEnumerable<SceneObject> Build()
    {
        yield return new("Pointer events") { new EventSystem() };
        var popup = Popup("Day off", 500, 400, Colours.Hud, out var inside, out var close);
        inside.Add(Icon("boat", Rect.TopCentre(110, 110)));
        inside.Add(new Box("Words", Rect.Top(70, down: 112)) { new Label { text = "The boat leaves at noon. Everybody who trained today may come along.", size = 22, weight = Weight.Medium, colour = Colours.Soft, wraps = true, align = Align.Centre } });
        inside.Add(Button("Cast off", Colours.Buy, Rect.BottomCentre(260, 76), out var castOff, "anchor"));
        // Closing goes through the popup's own motion, whereas opening just sets Active in Desk.
        castOff.pressed = Press.To(popup, box => box.Get<PopupMotion>()!.Leave());

        // The order inside this initialiser matters: Desk assigns the desk variable that List uses
        // right after it, and TopStrip and the counters assign the labels that are handed over
        // below.
        yield return new Box("Screen")
        {
            new Canvas(), new WindowScaler(), new CanvasRayCaster(),
            Page(theme),
            Desk(popup, out var desk),
            List(desk),
            TopStrip(theme, out var coins),
            new Box("Counters", Rect.Top(56))
            {
                Counter("gem", Rect.Left(22, 128, 40, y: 1), out var gems, "1,280"),
                Counter("crowd", Rect.Right(16, 122, 40, y: 1), out var recruits, "128"),
            },
            popup,
            PointerLog.Build(),
            desk,
        };
        // Runs only when the caller asks for another object after the screen, so the sequence must
        // be enumerated to its end. If it stopped earlier, these three labels would still be null
        // when DrillDesk writes the coins in its first frame.
        desk.coins = coins;
        desk.gems = gems;
        desk.recruits = recruits;
    }

    /// <summary>
    /// Returns the card with the controls. The DrillDesk comes out separately and is not yet on any
    /// object; the caller has to add it, or its hooks have nothing to run on.
    /// </summary>
    private static Box Desk(Box popup, out DrillDesk desk)
    {
        // Made before the card, because the button actions further down capture it. The train
        // button is likewise made here and passed in, as the desk needs the HalvikButton type for
        // its events of starting and repeating presses.
        desk = new DrillDesk();
        var train = new HalvikButton();
        var box = Card("Desk", Rect.Fill());
        // One seat beside the list and one above it. They have to agree with the seats in List: in
        // the wide one the card ends at 24 + 408 = 432 and the list begins at 448; in the tall one
        // it ends at 92 + 600 = 692 and the list begins at 704.
        box.Add(new SeatForWindow { wide = Rect.TopLeft(24, 92, 408, 604), tall = Rect.TopCentre(508, 600, 92) });
        box.Add(new Box("Lines", Rect.Fill(18, 14, 18, 18))
        {
            new VerticalGroup { spacing = 10 },
            new Box("Head", Rect.Top(40)) { Text("Drill office", Rect.Fill(4, 0, 0, 0), 30), Badge("3", Rect.Right(2, 32, 32)) },
            new Box("Train", Rect.Top(76))
            {
                Button("Train", Colours.Buy, Rect.Part(0, 0, .62f, 1), train, "whistle", 34),
                Button("40", Colours.Gems, Rect.Part(.65f, 0, 1, 1), out var dayOff, "gem"),
            },
            new Box("More", Rect.Top(64))
            {
                Button("Say", Colours.Neutral, Rect.Part(0, 0, .3f, 1), out var say, size: 28),
                Button("x2", Colours.Reward, Rect.Part(.33f, 0, .65f, 1), out var twice, "video", 28),
                Button("Off", Colours.Stop, Rect.Part(.68f, 0, 1, 1), out var off, size: 28),
            },
            new Box("Music", Rect.Top(56)) { Icon("speaker", Rect.Left(4, 44, 44)), Text("Marching music", Rect.Fill(60, 0, 110, 0)), Switch(Rect.Right(4, 96, 52), out var music) },
            new Box("Pace", Rect.Top(48)) { Icon("speed", Rect.Left(4, 44, 44)), SliderBar(Rect.Fill(60, 0, 92, 0), Colours.Neutral, out var pace, .4f), Text("40 %", Rect.Right(2, 74, 40), out var paceWords, 22, align: Align.Right) },
            new Box("Weather", Rect.Top(50))
            {
                new ToggleGroup().As(out var weather),
                Choice("Sun", Rect.Part(0, 0, .32f, 1), weather, out _, Colours.Reward, chosen: true),
                Choice("Rain", Rect.Part(.34f, 0, .66f, 1), weather, out _),
                Choice("Snow", Rect.Part(.68f, 0, 1, 1), weather, out _, Colour.Hex("#35B2E6")),
            },
            new Box("Squad", Rect.Top(52))
            {
                Field("Squad name", Rect.Part(0, 0, .66f, 1), out var name, TextContent.Name, limit: 14),
                Field("No.", Rect.Part(.69f, 0, 1, 1), out var number, TextContent.WholeNumber, limit: 3),
            },
            new Box("Orders", Rect.Top(34)) { Text("<b>Today:</b> <color=#3FAE49>3</color> <sprite name=\"boat\"> and <color=#EF4B3C>12</color> <sprite name=\"target\">", Rect.Fill(4, 0, 0, 0), out var orders, 22, weight: Weight.Medium) },
            new Box("Parade", Rect.Top(62))
            {
                new Box("Cut", Rect.Part(0, 0, .62f, 1)) { new Picture { sprite = "round-16", colour = Colours.Slate }, new Box("Window", Rect.Fill(6)) { new BoxMask(), Marching(out var band) } },
                new Box("Faded", Rect.Part(.65f, 0, 1, 1)) { new CanvasGroup().As(out var faded), Icon("medal", Rect.Left(0, 56, 56)), Icon("trophy", Rect.Right(0, 56, 56)) },
            },
        });
        // Stays disabled for good, to show how a button looks in that state; it has no action
        // either.
        off.interactable = false;
        twice.pressed = Press.To(desk, d => d.Double());
        say.pressed = Press.To(desk, d => d.AskForOrder());
        (name.next, number.next) = (number, name);
        // The popup is built beforehand and only made active here, so the same one serves again
        // after it has left.
        dayOff.pressed = Press.To(popup, p => p.Active = true);
        (desk.train, desk.music, desk.pace, desk.paceWords, desk.name, desk.orders, desk.band, desk.faded) = (train, music, pace, paceWords, name, orders, band, faded);
        return box;
    }

    /// <summary>
    /// Builds the strip that DrillDesk.FrameHook moves to the left behind the mask of the parade
    /// window.
    /// </summary>
    private static Box Marching(out Box band)
    {
        // The row repeats after seven icons: the last five are the first five again. DrillDesk
        // jumps back by 7 * 60 = 420, which goes unseen only while that repeat holds. Change the
        // number or the spacing of the icons and the 420 there must change too.
        string[] icons = ["soldier", "helmet", "boot", "rifle", "bus", "flag", "tank", "soldier", "helmet", "boot", "rifle", "bus"];
        band = new Box("Band", Rect.Left(0, icons.Length * 60, 50));
        // Slots of 60 with an icon of 50 in the middle: the third one (i = 2) starts at 125.
        for (var i = 0; i < icons.Length; i++)
            band.Add(Icon(icons[i], Rect.Left(i * 60 + 5, 50, 50)));
        return band;
    }

    /// <summary>
    /// A few row objects stand in for 200 entries: RecyclingList builds them from the template and
    /// gives them new indices as it scrolls. The count must not exceed the length of
    /// DrillDesk.levels, and the step of 112 is the row's height of 104 plus a gap of 8.
    /// </summary>
    private static Box List(DrillDesk desk)
    {
        var content = new Box("Rows", Rect.Top(100));
        // The 30 left free on the right make room for the scroll bar, which is 20 wide.
        var view = new Box("View", Rect.Fill(0, 0, 30, 0)) { new BoxMask(), new PointerArea(), content };
        return new Box("Equipment")
        {
            new SeatForWindow { wide = Rect.Fill(448, 92, 16, 24), tall = Rect.Fill(16, 704, 10, 14) },
            view,
            new Box("Bar", Rect.RightColumn(20, x: 2))
            {
                new Picture { sprite = "round-8", colour = theme.Inkier(.45f) },
                new Box("Way", Rect.Fill(4)) { new Box("Handle") { new Picture { sprite = "round-8", colour = Colours.Cream } }.As(out var handle) },
                new ScrollBar { handle = handle }.As(out var bar),
            },
            new RecyclingList { template = EquipmentRow.Build(desk), content = content, viewport = view, totalCount = 200, step = 112, verticalBar = bar },
        };
    }
}
