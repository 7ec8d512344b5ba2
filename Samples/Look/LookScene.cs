/*
 * Builds one static scene tree that shows the game's interface pieces next to each other at fixed
 * places. Build makes the root and its two pages, and each section method returns a finished box
 * of its own, put together from small helpers such as Words, Button and Bar. The sections share
 * one set of page coordinates, x to the right and y down from the top left corner, so a section is
 * moved by changing the numbers within it. Hover, pressed and off are separate boxes with their
 * own colours and sizes, not states of one button. No fields are kept between calls.
 */
using System.Numerics;
using Engine;
using static Content.Colours;

namespace Content;

/// <summary>Every plate, bar, letter size and theme colour on one page, to be judged by eye after a change to the baker or the shader.</summary>
public static class LookScene
{
    /// <summary>
    /// The tall places stack the pages around the middle of a 1280 by 1560 page: 810 and 750 high,
    /// their centres lie at 780 - 405 = 375 and 375 - 405 - 375 = -405, with y counted upwards
    /// here. The box named Rest is moved up by 810, so a theme button written at y 850 lands 40
    /// below the top of the second page. If the first page changes height, that offset, the seats
    /// and the sizes in LookScaler have to change with it.
    /// </summary>
    public static IEnumerable<SceneObject> Build()
    {
        yield return new Box("Look book")
        {
            new Canvas(),
            new LookScaler(),
            new Picture { colour = Colour.Hex("#DEE8EE") },
            new Box("First page")
            {
                new SeatForWindow { wide = Rect.Centre(1280, 810, x: -640), tall = Rect.Centre(1280, 810, y: 375) },
                Buttons(), Anatomy(), Counters(), Switches(), Type(),
            },
            new Box("Second page")
            {
                new SeatForWindow { wide = Rect.Centre(1280, 750, x: 640, y: 28), tall = Rect.Centre(1280, 750, y: -405) },
                // Its places go on counting from the top of the first.
                new Box("Rest", Rect.TopLeft(0, -810, 1280, 1560)) { Themes(), Pieces() },
            },
        };
    }

    /// <summary>Both pages side by side, or one below the other.</summary>
    private sealed class LookScaler : WindowScaler
    {
        /// <summary>
        /// The design sizes follow from the seats in Build: two pages of 1280 side by side give
        /// 2560 by the taller 810, and stacked they give 1280 by 810 + 750 = 1560.
        /// </summary>
        protected override float FactorWithScreen(Vector2 screen) =>
            FactorFor(screen, IsWide(screen) ? new Vector2(2560, 810) : new Vector2(1280, 1560), ScreenMatch.Expand, 0);
    }

    /// <summary>
    /// Takes y downwards from the parent's top edge, as the section methods write it. Setting
    /// AnchoredPosition by hand needs the opposite sign, as in Anatomy.
    /// </summary>
    private static Box Place(string name, float x, float y, float width, float height) => new(name, Rect.TopLeft(x, y, width, height));

    /// <summary>
    /// The box is 1.3 times as high as the letters, so size 24 gets 31.2. A default parameter has
    /// to be a constant, which Ink is not, so null stands for it and is replaced inside.
    /// </summary>
    private static Box Words(string text, float x, float y, float size, float width = 600, Weight weight = Weight.Bold, Colour? colour = null, Align align = Align.Left) =>
        new(text, Rect.TopLeft(x, y, width, size * 1.3f)) { new Label { text = text, size = size, weight = weight, colour = colour ?? Ink, align = align } };

    /// <summary>
    /// Measures the word first, since the places of both icon and word depend on its width. The
    /// plate goes in before them and so lies underneath.
    /// </summary>
    private static Box Button(string? icon, string text, Colour colour, float x, float y, float width = 184, float height = 72, string plate = "button", float size = 32)
    {
        // Icon and word stand in the middle together.
        var wordWidth = TextGraphic.Measure(text, new TextSettings(size, LetterSpacing: .02f)).X;
        // The icon is half as large again as the letters, with a gap of 4 after it: size 30 gives
        // 45 + 4 = 49. Without an icon the gap goes too, and the word alone is centred.
        var iconWidth = icon is null ? 0 : size * 1.5f + 4;
        // Half of what is left over goes in front. On a plate 184 wide, an icon part of 49 and a
        // word measured at 60 leave 75, so the icon starts at 37.5.
        var left = (width - wordWidth - iconWidth) / 2;
        // Centres on the face of the plate and not on the whole box, whose lower edge is the lip:
        // 7 on a raised plate, 2 on any other. A raised button of 72 and a pressed one of 67 both
        // give 32.5, so the word keeps its distance from the top of the plate when pressed.
        var middle = (height - (plate == "button" ? 7 : 2)) / 2;
        var button = Place("Button " + text, x, y, width, height);
        button.Add(new Picture { sprite = plate, colour = colour });
        if (icon is not null)
            button.Add(new Box("Icon", Rect.TopLeft(left, middle - size * .75f, size * 1.5f, size * 1.5f)) { new Picture { sprite = icon } });
        // The box is 10 wider than the measured word at either end, which leaves room for the
        // swollen outline. As the text is centred in it, the extra width does not move the word.
        button.Add(new Box("Word", Rect.TopLeft(left + iconWidth - 10, middle - size * .7f, wordWidth + 20, size * 1.4f)) { new Label { text = text, size = size, swollen = true, align = Align.Centre } });
        return button;
    }

    /// <summary>
    /// Each column is one kind of button and each row one state, so a new kind needs only an entry
    /// in the list. There is room for five.
    /// </summary>
    private static Box Buttons()
    {
        var all = new Box("Buttons") { Words("Buttons: normal, hover, pressed, off", 24, 17, 24) };
        (string? Icon, string Text, Colour Colour)[] kinds = [("coin", "8.42K", Buy), ("gem", "40", Gems), ("video", "x2", Reward), (null, "Go", Neutral), (null, "Attack", Stop)];
        for (var i = 0; i < kinds.Length; i++)
        {
            var (icon, text, colour) = kinds[i];
            // Plates of 184 with gaps of 12 make a step of 196. The fifth starts at 24 + 4 * 196 =
            // 808 and ends at 992, just short of the Anatomy section at 1016.
            var x = 24 + i * 196;
            all.Add(Button(icon, text, colour, x, 60, size: 30));
            var hover = Button(icon, text, Colour.Mix(colour, Colour.White, .1f), x, 147, size: 30);
            // The scale works on the finished box, so plate, icon and word grow by 3% together and
            // the layout inside stays as computed.
            hover.Transform.LocalScale = new(1.03f, 1.03f, 1);
            all.Add(hover);
            // Pressed is 5 less high, 67 instead of 72, and needs the other plate name, because
            // Button picks the depth of the lip by it.
            all.Add(Button(icon, text, colour.Times(.92f), x, 239, height: 67, plate: "button-down", size: 30));
            // Off replaces the button's own colour altogether, so the plates in this row look the
            // same and only icon and word tell them apart.
            all.Add(Button(icon, text, Off, x, 320, size: 30));
        }
        return all;
    }

    private static Box Anatomy()
    {
        var all = new Box("Anatomy") { Words("Anatomy (x2)", 1016, 17, 24) };
        var large = Place("Plate", 1024, 68, 108, 72);
        // Scaling leaves the pivot where it is. With the pivot in the top left corner the doubled
        // plate grows only to the right and down, from 108 by 72 to 216 by 144.
        large.BoxTransform.Pivot = new(0, 1);
        // Set after the pivot, since this is the place of the pivot itself. Its y counts upwards,
        // hence -68 for 68 below the top; the doubled plate then ends at 68 + 144 = 212, above the
        // first line of text at 236.
        large.BoxTransform.AnchoredPosition = new(1024, -68);
        large.Transform.LocalScale = new(2, 2, 1);
        large.Add(new Picture { sprite = "button", colour = Buy });
        all.Add(large);
        // Written by hand and not read from the plate, so a change to the plate's measures has to
        // be repeated here. The two lip depths, 7 and 2, are also in Button.
        string[] lines = ["Radius 20, border 4 ink", "Light edge 3 at the top", "Face: gradient, lighter on top", "Lip 7 below, 30% darker", "Shadow 4 down, ink 28%", "Pressed: 5 down, lip 2"];
        for (var i = 0; i < lines.Length; i++)
            all.Add(Words(lines[i], 1016, 236 + i * 24, 16, 260, Weight.Medium, Slate));
        return all;
    }

    /// <summary>
    /// Height and row are fixed at 40 and 464; only x and width vary. The icon is 48 high, so it
    /// stands out above and below the plate, and 6 beyond its left edge.
    /// </summary>
    private static Box Counter(string icon, string text, float x, float width, bool plus)
    {
        var counter = Place("Counter " + icon, x, 464, width, 40);
        counter.Add(new Picture { sprite = "counter", colour = Dark });
        counter.Add(new Box("Icon", Rect.Left(-6, 48, 48)) { new Picture { sprite = icon } });
        // Keeps 44 free for the icon on the left, and on the right 46 for the plus button or 14
        // without one. A width of 172 with plus leaves 82 for the number, and 128 without plus
        // leaves 70.
        counter.Add(new Box("Number", Rect.Fill(44, 0, plus ? 46 : 14, 0)) { new Label { text = text, size = 24, swollen = true, align = Align.Right } });
        if (plus)
        {
            counter.Add(new Box("Plus", Rect.Right(-1, 40, 40))
            {
                new Picture { sprite = "small-button", colour = Buy },
                new Box("Sign", Rect.Centre(28, 28, y: 2)) { new Picture { sprite = "plus" } },
            });
        }
        return counter;
    }

    /// <summary>
    /// One character gets a box of 32 by 32, more get 40 by 32: "3" is 32 wide and "12" is 40.
    /// Anything longer stays at 40.
    /// </summary>
    private static Box Badge(string text, float x, float y) => new("Badge", Rect.TopLeft(x, y, text.Length > 1 ? 40 : 32, 32))
    {
        new Picture { sprite = "badge", colour = Stop },
        new Box("Number", Rect.Fill()) { new Label { text = text, size = 20, colour = Colour.White, align = Align.Centre } },
    };

    /// <summary>
    /// The part runs from 0 for empty to 1 for full and is not clamped, so callers must keep it in
    /// that range. The fill keeps 4 from each edge: 260 by 36 at .6 gives (260 - 8) * .6 = 151.2 by
    /// 28.
    /// </summary>
    private static Box Bar(float x, float y, float width, float height, float part, Colour colour, string text = "")
    {
        var bar = Place("Bar", x, y, width, height);
        bar.Add(new Picture { sprite = "bar", colour = Dark });
        bar.Add(new Box("Fill", Rect.TopLeft(4, 4, (width - 8) * part, height - 8)) { new Picture { sprite = "bar-fill", colour = colour } });
        bar.Add(new Box("Words", Rect.Fill()) { new Label { text = text, size = 24, swollen = true, align = Align.Centre } });
        return bar;
    }

    /// <summary>
    /// Text and amount of a bar are given separately and must be kept in step by hand, as "18 / 30"
    /// is with .6. The ring lays a partly filled copy of its sprite over a dark whole one, which
    /// shows through where the copy ends.
    /// </summary>
    private static Box Counters() => new("Counters")
    {
        Words("Counters, badges, bars", 24, 417, 24),
        Counter("gem", "1,280", 24, 172, plus: true),
        Counter("trophy", "342", 212, 128, plus: false),
        Badge("!", 362, 468), Badge("3", 408, 468), Badge("12", 456, 468),
        new Box("Timer", Rect.TopLeft(502, 469, 116, 30))
        {
            new Picture { sprite = "timer", colour = Slate },
            new Box("Clock", Rect.Left(5, 24, 24)) { new Picture { sprite = "clock" } },
            new Box("Time", Rect.Fill(32, 0, 8, 0)) { new Label { text = "1:58:21", size = 20, colour = Colour.White, align = Align.Left, smallest = 1 } },
        },
        Bar(650, 466, 260, 36, .6f, Reward, "18 / 30"),
        Bar(930, 468, 160, 32, .36f, Buy),
        new Box("Ring", Rect.TopLeft(1105, 453, 62, 62))
        {
            new Picture { sprite = "ring", colour = Dark },
            new Box("Part", Rect.Fill()) { new Picture { sprite = "ring", colour = Buy, style = PictureStyle.Filled, fillDirection = FillDirection.Round, fillAmount = .7f } },
        },
        new Box("Close", Rect.TopLeft(1188, 452, 64, 64))
        {
            new Picture { sprite = "button", colour = Stop },
            new Box("Cross", Rect.Centre(40, 40, y: 3)) { new Picture { sprite = "close" } },
        },
    };

    /// <summary>
    /// A selected tab spans 566 to 632 and any other 574 to 630. The panel's ink edge lies at 626
    /// to 630, so the selected cream plate covers it and reaches 2 into the cream inside, and the
    /// two look like one piece. For this the panel has to come before the tabs in Switches.
    /// </summary>
    private static Box Tab(string text, float x, bool selected) => new("Tab " + text, Rect.TopLeft(x, selected ? 566 : 574, 118, selected ? 66 : 56))
    {
        new Picture { sprite = "tab", colour = selected ? Cream : Colour.Mix(Colour.Hex("#6B3FD0"), Ink, .35f) },
        new Box("Word", Rect.Fill()) { new Label { text = text, size = 26, swollen = !selected, align = Align.Centre } },
    };

    /// <summary>
    /// The sign takes .62 of the button, 37.2 of 60, and sits 3 above the middle to allow for the
    /// lip below. Turning mirrors only the sign by a negative x scale, so one sprite points both
    /// ways while the plate keeps its light and shadow.
    /// </summary>
    private static Box Arrow(string icon, float x, float size, bool turned = false)
    {
        var button = Place("Arrow", x, 572, size, size);
        button.Add(new Picture { sprite = "button", colour = Neutral });
        var sign = new Box("Sign", Rect.Centre(size * .62f, size * .62f, y: 3)) { new Picture { sprite = icon } };
        if (turned)
            sign.Transform.LocalScale = new(-1, 1, 1);
        button.Add(sign);
        return button;
    }

    /// <summary>
    /// The knob is as high as the plate and stands 2 beyond its end, on the right when on and on
    /// the left when off.
    /// </summary>
    private static Box Switch(float x, bool on) => new("Switch", Rect.TopLeft(x, 576, 96, 52))
    {
        new Picture { sprite = "switch", colour = on ? Buy : Off },
        new Box("Knob", on ? Rect.Right(-2, 52, 52) : Rect.Left(-2, 52, 52)) { new Picture { sprite = "knob" } },
    };

    /// <summary>
    /// The slider is a bar with a loose knob. Its fill ends at 274 + 212 * .6 = 401.2, hidden under
    /// the knob that spans 370 to 412, so a change to the part means moving the knob as well. The
    /// stepper's minus and plus each overlap its pill by 40 and therefore come after it.
    /// </summary>
    private static Box Switches() => new("Switches")
    {
        Words("Switch, slider, tabs, arrows, stepper", 24, 527, 24),
        Switch(24, on: true), Switch(144, on: false),
        Bar(270, 590, 220, 24, .6f, Neutral),
        new Box("Knob", Rect.TopLeft(370, 580, 42, 42)) { new Picture { sprite = "knob" } },
        new Box("Panel", Rect.TopLeft(520, 626, 370, 16)) { new Picture { colour = Ink }, new Box("Inside", Rect.Fill(4, 4, 4, 4)) { new Picture { colour = Cream } } },
        Tab("On", 520, selected: true), Tab("Off", 646, selected: false), Tab("Off", 772, selected: false),
        Badge("2", 608, 556), Badge("!", 860, 564),
        Arrow("arrow", 908, 60, turned: true), Arrow("arrow", 978, 60),
        new Box("Stepper", Rect.TopLeft(1078, 568, 164, 68)) { new Picture { sprite = "pill", colour = Slate }, new Box("Number", Rect.Fill()) { new Label { text = "12", size = 36, swollen = true, align = Align.Centre } } },
        Arrow("minus", 1054, 64), Arrow("plus", 1202, 64),
    };

    private static Box Type()
    {
        // In the list below, X is the middle of each sample and not its left edge: the box of 220
        // starts 110 before it, and the caption of 100 starts 50 before it.
        var all = new Box("Type") { Words("Type: Inter Bold, swollen (white on ink) and plain", 24, 649, 24) };
        (int Size, float X)[] sizes = [(84, 102), (52, 265), (40, 387), (32, 490), (26, 581), (20, 660)];
        foreach (var (size, x) in sizes)
        {
            // Sets the top of each box by its letter size, so that samples of different sizes
            // stand on one line. Size 84 starts at 765 - 81.48 = 683.52 and size 20 at 745.6.
            var baseline = 765f;
            all.Add(new Box("12K", Rect.TopLeft(x - 110, baseline - size * .97f, 220, size * 1.21f)) { new Label { text = "12K", size = size, swollen = true, colour = size == 84 ? Gold : Colour.White, align = Align.Centre } });
            all.Add(Words(size.ToString(), x - 50, 774, 16, 100, Weight.Medium, Slate, Align.Centre));
        }
        all.Add(Words("Places", 714, 731, 30, 200));
        all.Add(Words("Places", 845, 735, 24, 200));
        all.Add(Words("Places", 956, 739, 20, 200, Weight.Medium, Soft));
        // One label takes coloured, leaning, enlarged and bold text, a sprite, Japanese letters
        // and a tag with a made-up name, so a fault in any of them shows up beside the others. It
        // has to wrap, being far longer than 230.
        all.Add(new Box("Rich", Rect.TopLeft(1040, 690, 230, 110))
        {
            new Label { text = "Rich: <color=#EF4B3C>red</color>, <i>leaning</i>, <size=140%>large</size>, <sprite name=\"coin\"> 5, <b>日本語</b> <unknown>", size = 20, weight = Weight.Medium, wraps = true },
        });
        return all;
    }

    private static Box Themes()
    {
        (string Name, string Colour)[] themes =
        [
            ("HUD", "#41678C"), ("Exercise", "#3FAE49"), ("Obstacles", "#EC8A25"), ("Battlefield", "#B07A43"), ("Jungle", "#179C62"), ("Cannon", "#DB4A3A"), ("Gun range", "#5C6FDB"),
            ("Gas", "#93A81C"), ("Tanks", "#5F7F3C"), ("Snow", "#35B2E6"), ("Sand", "#E2A41F"), ("Grenade", "#C8487F"), ("Water", "#1E84DA"), ("Parachute", "#8D5CE3"), ("Jetpack", "#F2673A"),
            ("Spec ops", "#46586B"), ("Martial arts", "#D32F4C"), ("Areas", "#2D74C4"), ("Upgrades", "#7A49D8"), ("Store", "#8A4BE0"), ("Season", "#6B3FD0"), ("Raid", "#C23B30"),
        ];
        var all = new Box("Themes") { Words("Theme colours", 24, 809, 24) };
        for (var i = 0; i < themes.Length; i++)
        {
            // Eleven to a row: the remainder gives the column, and the whole-number division, done
            // before multiplying, gives the row. Entry 12 is in column 1 of row 1, at x 136.2 and
            // y 956. The 22 themes fill two rows, and a third would run into the plain colours at
            // 1076.
            float x = 24 + i % 11 * 112.2f, y = 850 + i / 11 * 106;
            // The same string is parsed for the plate and printed on it, so the code shown cannot
            // differ from the colour.
            all.Add(Button(null, themes[i].Colour, Colour.Hex(themes[i].Colour), x, y, 104, 64, size: 18));
            all.Add(Words(themes[i].Name, x, y + 70, 16, 104, Weight.Medium, Slate, Align.Centre));
        }
        (string Name, Colour Colour)[] plain =
            [("Ink", Ink), ("Slate", Slate), ("Cream", Cream), ("Soft text", Soft), ("Buy", Buy), ("Gems", Gems), ("Reward", Reward), ("Neutral", Neutral), ("Stop", Stop), ("Off", Off)];
        for (var i = 0; i < plain.Length; i++)
        {
            // Ten chips of 116 in steps of 123.8 end at 1254.2, within the page of 1280. An
            // eleventh would not fit.
            var x = 24 + i * 123.8f;
            all.Add(new Box(plain[i].Name, Rect.TopLeft(x, 1076, 116, 44)) { new Picture { sprite = "chip", colour = plain[i].Colour } });
            all.Add(Words(plain[i].Name, x, 1126, 16, 116, Weight.Medium, Slate, Align.Centre));
        }
        return all;
    }

    /// <summary>
    /// Order matters throughout, since later boxes lie over earlier ones: strip, then notch, then
    /// the coins inside it, and in the offer the rays under frame and chest. The popup's header is
    /// stretched to its parent's width less 10, so 410 of 420, and starts 5 below the top. The
    /// places go on in the coordinates of Rest, so 1161 is 351 down the second page, and the lowest
    /// piece ends at 1546 of 1560.
    /// </summary>
    private static Box Pieces() => new("Pieces")
    {
        Words("Pieces of menus", 24, 1161, 24),
        new Box("Ground", Rect.TopLeft(800, 1180, 480, 100))
        {
            new Picture { material = ElementMaterials.Gradient(Colour.Mix(Colour.Hex("#EC8A25"), Colour.White, .55f), Colour.Mix(Colour.Hex("#EC8A25"), Colour.White, .25f)) },
            new Box("Bands", Rect.Fill()) { new Bands() },
            new Box("Side", Rect.LeftColumn(180)) { new Picture { material = ElementMaterials.Gradient(Colour.Hex("#EC8A25"), Colour.Hex("#EC8A2500"), across: true) } },
        },
        new Box("Strip", Rect.TopLeft(0, 1204, 780, 56)) { new Picture { sprite = "strip", colour = Colour.Hex("#EC8A25") } },
        new Box("Notch", Rect.TopLeft(240, 1204, 324, 80)) { new Picture { sprite = "notch", colour = Colour.Hex("#EC8A25") } },
        new Box("Coins", Rect.TopLeft(268, 1216, 268, 50))
        {
            new Picture { sprite = "pill", colour = Colour.Mix(Colour.Hex("#EC8A25"), Ink, .75f) },
            new Box("Sum", Rect.Fill()) { new Label { text = "<sprite name=\"coin\"> 12.45M", size = 36, swollen = true, colour = Gold, align = Align.Centre } },
        },
        new Box("Popup", Rect.TopLeft(24, 1310, 420, 220))
        {
            new Picture { sprite = "popup", colour = Cream },
            new Box("Header", new Rect(new(0, 1), new(1, 1), new(.5f, 1), new(0, -5), new(-10, 77))) { new Picture { sprite = "popup-header", colour = Colour.Hex("#41678C") } },
            new Box("Rivet", Rect.TopLeft(28, 34, 12, 12)) { new Picture { sprite = "rivet", colour = Colour.Hex("#41678C") } },
            new Box("Title", Rect.TopLeft(40, 5, 340, 72)) { new Label { text = "Settings", size = 38, swollen = true, align = Align.Centre } },
            new Box("Body", Rect.TopLeft(28, 92, 364, 100)) { new Label { text = "Texts wrap where the box ends, and what is too long for it shrinks a little before it is cut.", size = 22, weight = Weight.Medium, colour = Soft, wraps = true, align = Align.Centre } },
            new Box("Close", Rect.TopRight(-12, -8, 64, 64)) { new Picture { sprite = "button", colour = Stop }, new Box("Cross", Rect.Centre(40, 40, y: 3)) { new Picture { sprite = "close" } } },
        },
        new Box("Offer", Rect.TopLeft(480, 1310, 186, 220))
        {
            new Picture { sprite = "card", colour = Colour.Hex("#FF8A2B") },
            new Box("Rays", Rect.Fill(6, 6, 6, 12)) { new Rays { turn = 15 } },
            new Box("Frame", Rect.Fill()) { new Picture { sprite = "frame" } },
            new Box("Chest", Rect.Centre(130, 130, y: 8)) { new Picture { sprite = "chest" } },
            new Box("Burst", Rect.TopLeft(-10, 110, 92, 92)) { new Picture { sprite = "burst", colour = Stop }, new Box("Words", Rect.Fill()) { new Label { text = "-70%", size = 24, swollen = true, align = Align.Centre } } },
            new Box("Ribbon", Rect.TopLeft(12, -14, 162, 34)) { new Picture { sprite = "tag", colour = Stop }, new MeshSkew { up = 14 }, new Box("Words", Rect.Fill()) { new Label { text = "BEST VALUE", size = 18, colour = Colour.White, align = Align.Centre }, new MeshSkew { up = 12 } } },
        },
        new Box("Pointer", Rect.TopLeft(700, 1310, 72, 76)) { new Picture { sprite = "pointer", colour = Cream } },
        new Box("Disc", Rect.TopLeft(790, 1304, 96, 96))
        {
            new Picture { sprite = "disc", colour = Cream },
            new Box("Time", Rect.Fill(4, 4, 4, 4)) { new Picture { sprite = "thin-ring", colour = Reward, style = PictureStyle.Filled, fillDirection = FillDirection.Round, fillAmount = .65f } },
            new Box("Icon", Rect.Centre(64, 64)) { new Picture { sprite = "helicopter" } },
        },
        new Box("Glow", Rect.TopLeft(900, 1296, 112, 112)) { new Picture { sprite = "glow", colour = Reward }, new Box("Star", Rect.Centre(64, 64)) { new Picture { sprite = "star" } } },
        new Box("Grey", Rect.TopLeft(1020, 1316, 72, 72)) { new Picture { sprite = "gem", material = ElementMaterials.Greyscale } },
        new Box("Faded", Rect.TopLeft(1100, 1316, 72, 72)) { new CanvasGroup { alpha = .45f }, new Picture { sprite = "gem" } },
        new Box("Tape", Rect.TopLeft(700, 1420, 400, 16)) { new Picture { sprite = "tape", colour = Reward, style = PictureStyle.Tiled } },
        new Box("Gradient", Rect.TopLeft(700, 1450, 400, 60)) { new Label { text = "CALL TO ACTION", size = 44, swollen = true, material = ElementMaterials.Gradient(Colour.White, Reward) } },
        new Box("Large", Rect.TopLeft(1110, 1396, 150, 150)) { new Picture { sprite = "trophy" } },
        new Box("Icon tile", Rect.TopLeft(1180, 1304, 84, 84)) { new Picture { sprite = "icon-tile", colour = Neutral }, new Box("Icon", Rect.Centre(62, 62)) { new Picture { sprite = "clock" } } },
    };
}
