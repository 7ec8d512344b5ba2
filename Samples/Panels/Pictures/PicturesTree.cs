/*
 * Builds the object tree of the pictures page: a title strip over a scrolling grid of six cards,
 * each filled by its own method. Controls and populators are bound to the nodes that Build
 * receives, and PicturesPage writes to them. Components such as Parade and FilmScreen get their
 * pictures directly as objects. Those are caught with As(out var ...) while an initialiser runs
 * from top to bottom, so an object must stand above the first line that uses it.
 */
using System.Numerics;
using Engine;
using Halvik.Ui;
using Halvik.Ui.UiAdjust;
using static Content.Bound;
using static Content.Shapes;

namespace Content.Panels;

/// <summary>Pictures that move and change, a card for each kind.</summary>
public static class PicturesTree
{
    /// <summary>
    /// At least one is needed, as FlagRow takes the last child of the row. Seven flags share three
    /// colours, so the colours have to repeat.
    /// </summary>
    private const int Flags = 7;

    private static readonly Colour grass = Colour.Hex("#7AB445"), wood = Colour.Hex("#B07A43");

    public static SceneObject Build(PicturesNodes pictures)
    {
        // The columns fit the two widths of the seat below: three cards of 404, two gaps of 12 and
        // 4 at either side make 1244, and one card of 508 with its padding makes 516. A change to
        // card width, gap or padding has to be made in the seat too.
        var cards = new Box("Cards", Rect.Top(1000))
        {
            new GridGroup { spacing = new(12), padding = new Padding(4, 4), align = Align.Top }.As(out var grid),
            new GridForWindow { grid = grid, wide = new(404, 304), tall = new(508, 304), wideColumns = 3, tallColumns = 1 },
            new SizeFitter { height = FitSize.Preferred },
            Card("loc_pictures_effects", Colour.Hex("#3FAE49"), Effects()),
            Card("loc_pictures_sequences", Colour.Hex("#DB4A3A"), Sequences(pictures)),
            Card("loc_pictures_parcel", Colour.Hex("#B07A43"), Parcel(pictures)),
            Card("loc_pictures_film", Colour.Hex("#6B3FD0"), Film(pictures)),
            Card("loc_pictures_tank", Colour.Hex("#EC8A25"), Tank(pictures)),
            Card("loc_pictures_phone", Colour.Hex("#1E84DA"), Phone(pictures)),
        };
        // The seat uses cards twice: as its child, cut off by the mask, and as the content that
        // the scroll view moves. It starts at 72, which is 8 below the strip of 64.
        return new Box("Screen")
        {
            new Canvas(), new WindowScaler(), new GraphicRaycaster(), new Theme { colour = Colours.Hud },
            Page(Colours.Hud),
            new Box("Strip", Rect.Top(64))
            {
                new Picture { sprite = "strip", colour = Colours.Hud, takesPointers = false }, Title("loc_pictures_title", Rect.Fill(), 36),
            },
            new Seat("Page of pictures", Rect.MiddleColumn(1244, 72, 8), Rect.MiddleColumn(516, 72, 8))
            {
                new BoxMask(), new PointerArea(), cards, new ScrollView { content = cards },
            },
        };
    }

    /// <summary>
    /// The header ends at 3.5 + 46 = 49.5 and the inside starts at 58, so contents need not allow
    /// for the title. The insets leave them 376 by 228 in a card of 404 by 304, and 480 by 228 in
    /// one of 508.
    /// </summary>
    private static Box Card(string title, Colour theme, params SceneObject[] inside) => new(NameOf(title))
    {
        new Picture { sprite = "popup", borderScale = .7f, colour = Colours.Cream, takesPointers = false },
        new Box("Header", Rect.Top(46, 3.5f, 3.5f))
        {
            new Picture { sprite = "popup-header", borderScale = .7f, colour = theme, takesPointers = false }, Title(title, Rect.Fill(12, 0, 12, 4), 28),
        },
        new Box("Inside", Rect.Fill(14, 58, 14, 18)) { inside },
    };

    // ---- Effects ----

    private static SceneObject[] Effects()
    {
        // ToArray fixes the nine soldiers. They are used twice, in their boxes and in the array
        // that Parade moves; a lazy sequence would make new ones at each pass, and Parade would
        // move soldiers nobody sees.
        var soldiers = Enumerable.Range(0, 9).Select(static _ => Soldier()).ToArray();
        var plates = new[] { Colours.Buy, Colours.Reward, Colours.Stop }.Select(static colour => Skewed(colour)).ToArray();
        return
        [
            new Box("Parade", Rect.Fill(0, 0, 0, 96))
            {
                // The sky reaches down to 24 and the grass up to 42, so the grass hides the sky's
                // lower corners. Meadow has no sprite and covers the grass from 22 to 42, which
                // squares its round upper corners.
                new Box("Sky", Rect.Fill(2, 2, 2, 24)) { new GradientImage { sprite = "round-16", takesPointers = false }.As(out var sky) },
                new Box("Grass", Rect.Bottom(40, 2, 2)) { Plate("round-16", grass) },
                new Box("Meadow", Rect.Bottom(20, 22, 2)) { new Picture { colour = grass, takesPointers = false } },
                new Box("Way", Rect.Fill(3, 0, 3, 0))
                {
                    new BoxMask(), soldiers.Select(static soldier => new Box("Soldier", Rect.BottomLeft(0, 4, 72, 99)) { soldier }),
                },
                new Box("Edge") { Plate("frame", Colours.Ink) },
            },
            new Box("Below", Rect.Bottom(88))
            {
                new Box("Plates", Rect.Part(0, 0, .25f, 1)) { plates.Select((plate, i) => new Box("Plate", Rect.Centre(52, 22, 0, 26 - i * 26)) { plate }) },
                new Box("Gears", Rect.Part(.25f, 0, .5f, 1)) { Gear(Rect.Centre(62, 62, -14, 8), 40), Gear(Rect.Centre(40, 40, 26, -20), -62) },
                new Box("Medals", Rect.Part(.5f, 0, .75f, 1))
                {
                    new Box("Grey", Rect.Centre(52, 52, -22, 8)) { new GreyscaleImage { sprite = "medal", takesPointers = false } },
                    Icon("medal", Rect.Centre(52, 52, 20, -8)),
                },
                new Box("Panel", Rect.Part(.75f, 0, 1, 1))
                {
                    new Box("Frame", Rect.Centre(84, 76))
                    {
                        // Parade resizes the box around this picture in every frame, between 30 by
                        // 26 and 84 by 76, so the size given above is only a start.
                        new AutoAdjustImage { sprite = "popup", colour = Colours.Neutral, autoPixelsPerUnit = true, takesPointers = false },
                    }.As(out var panel),
                },
            },
            new("March") { new Parade { soldiers = soldiers, sky = sky, plates = plates, panel = panel.BoxTransform } },
        ];

        // Sprite and frame rate are missing because Parade sets them when it is created. The grid
        // has to match the sheet, which comes as one sprite with all 4 by 2 frames on it.
        static HalvikImageSheet Soldier() => new() { gridWidth = PictureFiles.Columns, gridHeight = PictureFiles.Rows, takesPointers = false };

        static SkewImage Skewed(Colour colour) =>
            new() { sprite = "chip", colour = colour, uniformSide = SkewImage.UniformSide.SideTwo, takesPointers = false };
    }

    /// <summary>
    /// The sign of speed sets the direction. The gears of 62 and 40 turn at 40 and -62: opposite
    /// ways, and with equally fast rims, since 62 * 40 equals 40 * 62. Keep size times speed equal
    /// when changing either.
    /// </summary>
    private static Box Gear(Rect place, float speed) => new("Gear", place)
    {
        new Picture { sprite = "gear", takesPointers = false }, new UiSpinner { speed = speed },
    };

    // ---- Sequences ----

    private static SceneObject[] Sequences(PicturesNodes pictures) =>
    [
        new Box("Drummer", Rect.Part(0, 0, .5f, 1))
        {
            // 92 by 126.5 is 8 to 11, like the 68 by 93.5 of the picture turned by hand and the 72
            // by 99 of the soldiers. Keep that ratio when resizing.
            new Box("Picture", Rect.TopCentre(92, 126.5f, -8))
            {
                // Empty at first: the populator fills it from the drummer node, whose frames and
                // speed the page writes.
                new Picture { takesPointers = false }.As(out var drummer),
                new UiImageSequencePopulator { image = drummer, imageSequenceData = pictures.drummer },
            },
            Slider(pictures.tempo, Rect.TopCentre(160, 36, 120), Colours.Stop),
        },
        new Box("By hand", Rect.Part(.5f, 0, 1, 1))
        {
            new Box("Picture", Rect.TopCentre(68, 93.5f, 14))
            {
                // Here the page writes no speed. It moves the node's index by one for each press
                // on an arrow.
                new Picture { takesPointers = false }.As(out var byHand),
                new UiManualImageSequencePopulator { image = byHand, imageSequenceData = pictures.byHand },
            },
            Arrow(pictures.previous, Rect.TopCentre(52, 56, 40, -64), toLeft: true), Arrow(pictures.next, Rect.TopCentre(52, 56, 40, 64)),
        },
        new Box("Parade ground", Rect.Bottom(58))
        {
            new Box("Grass", Rect.Fill(0, 32, 64, 0)) { Plate("round-8", grass) },
            new Box("Flags", Rect.Fill(8, 0, 72, 6))
            {
                new HorizontalGroup { align = Align.Centre, spacing = 4, controlsWidth = true, expandsWidth = true },
                new FlagRow { toFront = pictures.toFront },
                Enumerable.Range(0, Flags).Select(_ => Flag(pictures)),
            },
            Button(pictures.toFront, "", Colours.Neutral, Rect.Right(0, 56, 56), "flag", 24),
        },
    ];

    /// <summary>
    /// The populator gets the flag's own transform, so the colour can depend on the place in the
    /// row. Flags must stay the only child objects there, or FlagRow may move something else.
    /// </summary>
    private static Box Flag(PicturesNodes pictures)
    {
        var flag = new Box("Flag", Rect.Centre(40, 52))
        {
            new Box("Pole", Rect.LeftColumn(5, 4)) { Plate("round-8", wood) },
            new Box("Cloth", Rect.TopLeft(7, 2, 30, 22)) { new Picture { sprite = "tag", takesPointers = false }.As(out var cloth) },
        };
        // Added after the box is made, since flag cannot be named inside its own initialiser.
        flag.Add(new UiPhasePopulatorImage
        {
            phaseTransform = flag.BoxTransform, image = cloth,
            stateList = [new() { imageData = pictures.red }, new() { imageData = pictures.gold }, new() { imageData = pictures.blue }],
        });
        return flag;
    }

    // ---- Texts by state ----

    private static SceneObject[] Parcel(PicturesNodes pictures) =>
    [
        new Box("Way", Rect.Top(74, 0, 40))
        {
            // The bar stretches from anchor 0 to 1 and the stops sit at 0, .5 and 1 on the same
            // line, so a progress of state / 2 ends right at the stop of that state. The bar comes
            // first so that the stops lie over it.
            Bar(pictures.way, Colours.Buy, new Rect(new(0, .5f), new(1, .5f), new(.5f), default, new(0, 20))),
            Stop(pictures, ParcelState.Packed, "crate", 0), Stop(pictures, ParcelState.Sent, "bus", .5f), Stop(pictures, ParcelState.Here, "gift", 1),
        },
        new Box("State", Rect.Top(44, 78))
        {
            new Label { size = 34, align = Align.Centre }.As(out var word),
            new UiSelectorPopulatorTextMeshPro
            {
                selectorData = pictures.parcel, text = word, mode = UiSelectorPopulatorTextMeshPro.DisplayMode.UpperCase,
                stateList =
                [
                    new() { state = nameof(ParcelState.Packed), textData = pictures.packed },
                    new() { state = nameof(ParcelState.Sent), textData = pictures.sent },
                    new() { state = nameof(ParcelState.Here), textData = pictures.here },
                ],
            },
        },
        new Box("Note", Rect.Top(30, 120))
        {
            new PlainLabel { size = 22, align = Align.Centre, weight = Weight.Medium, colour = Colours.Soft }.As(out var note),
            new UiSelectorPopulatorText
            {
                selectorData = pictures.parcel, text = note,
                stateList =
                [
                    new() { state = nameof(ParcelState.Packed), textData = pictures.packedNote },
                    new() { state = nameof(ParcelState.Sent), textData = pictures.sentNote },
                    new() { state = nameof(ParcelState.Here), textData = pictures.hereNote },
                ],
            },
        },
        Button(pictures.sendOn, "loc_pictures_parcel_next", Colours.Buy, Rect.BottomCentre(200, 60), size: 28),
    ];

    /// <summary>
    /// Both anchors are one point, so the stop stays 74 by 74 and centres on along. At either end
    /// 37 hang out of the way's box, which is inset by 40 to make room. The state is matched by
    /// name, so ToString must give the same word as nameof in the lists above.
    /// </summary>
    private static Box Stop(PicturesNodes pictures, ParcelState state, string icon, float along) =>
        new("Stop " + icon, new Rect(new(along, .5f), new(along, .5f), new(.5f), default, new(74)))
        {
            // Stacked in child order: an ink disc of 66, a dull plate of 58, a lit plate of the
            // same 58 that covers it in the stop's own state, and an icon of 40. The 4 of ink left
            // around is the rim.
            new Box("Ground", Rect.Fill(4)) { Plate("circle", Colours.Ink) },
            new Box("Plate", Rect.Fill(8)) { Plate("circle", Colours.Off.Lighter(.4f)) },
            new Box("Lit", Rect.Fill(8)) { Plate("circle", Colours.Prize), new Breath() }.As(out var lit),
            Icon(icon, Rect.Fill(17)),
            new UiSelectorPopulatorEnable { selectorData = pictures.parcel, stateList = [new() { state = state.ToString(), enableList = [lit] }] },
        };

    // ---- Film ----

    private static SceneObject[] Film(PicturesNodes pictures) =>
    [
        new Box("Screen")
        {
            // Nothing plays until the page puts a clip into the film node. FilmScreen copies the
            // player's texture into photo. It sits on Screen and not in Problem, which starts
            // inactive and which it has to switch on.
            new Photo { radius = 16 }.As(out var photo), new VideoPlayer { playsAtStart = false }.As(out var player),
            new UiVideoPlayerPopulator { videoPlayer = player, videoPlayerData = pictures.film },
            new Box("Edge") { Plate("frame", Colours.Ink) },
            new Box("Problem", Rect.Top(72, 10, 12), active: false)
            {
                Plate("round-16", Colours.Ink.WithAlpha(.85f)),
                Text("loc_pictures_film_missing", Rect.Fill(12, 4, 12, 4), 22, Colour.White, Align.Centre).Wrapped(),
            }.As(out var problem),
            new FilmScreen { player = player, photo = photo, problem = problem, waits = pictures.waits },
        },
        Shown(pictures.waits, Rect.BottomCentre(250, 60, 10), Button(pictures.play, pictures.playWord, Colours.Buy, Rect.Fill(), "video", 26)),
    ];

    // ---- Turntable ----

    private static SceneObject[] Tank(PicturesNodes pictures) =>
    [
        new Box("Turntable", Rect.Fill(0, 0, 68, 38))
        {
            // The tank's picture below keeps taking pointers, unlike its neighbours, because
            // DragTurns needs the drags. It shares the turn node with the slider, so both move one
            // value; a drag across the full 251 changes it by .6.
            new Picture { sprite = "round-16", material = ElementMaterials.Gradient(Colour.Hex("#BFE6FF"), Colour.Hex("#FFF1CC")), takesPointers = false },
            new Box("Picture", Rect.Centre(251, 184))
            {
                new Picture().As(out var tank), new UiRawImagePopulator { rawImage = tank, imageData = pictures.tank }, new DragTurns { turn = pictures.turn },
            },
            new Box("Medal", Rect.TopLeft(4, 4, 64, 64))
            {
                new Picture { takesPointers = false }.As(out var medal), new UiRawImagePopulator { rawImage = medal, imageData = pictures.medal },
            },
            new Box("Edge") { Plate("frame", Colours.Ink) },
        },
        new Box("Turn", Rect.Fill(0, 0, 68, 0)) { Slider(pictures.turn, Rect.Bottom(36, -4, 24), Colours.Reward) },
        new Box("Buttons", Rect.RightColumn(60))
        {
            Button(pictures.repaint, "", Colours.Gems, Rect.TopCentre(60, 64), "paint", 26),
            Button(pictures.renumber, "", Colours.Buy, Rect.Centre(60, 64), "plus", 26),
            Button(pictures.swap, "", Colours.Reward, Rect.BottomCentre(60, 64), "flag", 26),
        },
    ];

    // ---- Notch ----

    private static SceneObject[] Phone(PicturesNodes pictures) =>
    [
        new Box("Table", Rect.Fill(0, -2, 140, -8))
        {
            new Box("Phone", Rect.Centre(ToyPhone.Short, ToyPhone.Long))
            {
                // The notch is the last child of the glass, so it lies over the screen and hides
                // what does not step aside.
                new Picture { sprite = "round-16", colour = Colours.Ink, takesPointers = false },
                new Box("Glass", Rect.Fill(6)) { PhoneScreen(), new Box("Notch") { Plate("round-8", Colours.Ink) }.As(out var notch) },
                new UiAdjustSceneController().As(out var controller),
                new ToyPhone { notch = pictures.notch, turn = pictures.turnPhone, notchBox = notch, controller = controller },
            },
        },
        new Box("Controls", Rect.RightColumn(132))
        {
            Text("loc_pictures_phone_notch", Rect.Top(32, 8), align: Align.Centre), Switch(pictures.notch, Rect.TopCentre(96, 52, 44)),
            Button(pictures.turnPhone, "loc_pictures_phone_turn", Colours.Neutral, Rect.Bottom(64, 8), size: 26),
        },
    ];

    /// <summary>Title, bar, picture and buttons, each stepping aside in its own way.</summary>
    private static SceneObject[] PhoneScreen()
    {
        // The shifts below all come from this one depth, so they stay in step with the notch. It
        // is at the top when upright, and left, at the bottom or right in the others; parts at an
        // edge list only the orientations that matter to them.
        const float room = ToyPhone.NotchDepth;
        const ScreenOrientation upright = ScreenOrientation.Portrait, upsideDown = ScreenOrientation.PortraitUpsideDown;
        const ScreenOrientation left = ScreenOrientation.LandscapeLeft, right = ScreenOrientation.LandscapeRight;
        // Upright, the strip grows to 28 + room and the title drops by room, into the lowest 28 of
        // the strip. The soldier moves by half of room, as the middle of the free space does: 5
        // for a notch of 10. Upside down, the buttons get room twice, so the row rises and keeps
        // its height.
        return
        [
            new Box("Ground")
            {
                // No adjusting here: the ground fills the glass behind the notch too.
                new Picture { sprite = "round-8", material = ElementMaterials.Gradient(Colour.Hex("#A9D8F8"), Colour.Hex("#E9F6D5")), takesPointers = false },
            },
            new Box("Strip", Rect.Top(28))
            {
                Plate("round-8", Colours.Gems), new UiAdjustRectHeight { adjustInfos = [new() { screenOrientation = upright, adjustDelta = room }] },
            },
            new Box("Title", Rect.Top(28))
            {
                Title("loc_buildings_entrance", Rect.Fill(22, 0, 22, 0), 16).Shrinking(.4f),
                new UiAdjustAnchoredPosition { adjustInfos = [new() { screenOrientation = upright, adjustDelta = new(0, -room, 0) }] },
            },
            new Box("Place", Rect.Centre(52, 52, 0, 2))
            {
                new Picture { sprite = "soldier", takesPointers = false },
                new UiAdjustLocalPosition
                {
                    adjustInfos =
                    [
                        new() { screenOrientation = upright, adjustDelta = new(0, -room / 2, 0) },
                        new() { screenOrientation = left, adjustDelta = new(room / 2, 0, 0) },
                        new() { screenOrientation = upsideDown, adjustDelta = new(0, room / 2, 0) },
                        new() { screenOrientation = right, adjustDelta = new(-room / 2, 0, 0) },
                    ],
                },
            },
            new Box("Buttons", Rect.Bottom(26, 6, 6))
            {
                new Box("Left", Rect.Part(0, 0, .5f, 1, 2)) { Plate("round-8", Colours.Buy), Icon("check", Rect.Centre(20, 20)) },
                new Box("Right", Rect.Part(.5f, 0, 1, 1, 2)) { Plate("round-8", Colours.Stop), Icon("close", Rect.Centre(16, 16)) },
                new UiAdjustUiAnchor
                {
                    adjustInfos =
                    [
                        new() { screenOrientation = left, adjustDelta = new(room, 0, 0, 0) },
                        new() { screenOrientation = upsideDown, adjustDelta = new(0, 0, room, room) },
                        new() { screenOrientation = right, adjustDelta = new(0, -room, 0, 0) },
                    ],
                },
            },
        ];
    }
}
