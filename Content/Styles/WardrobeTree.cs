/*
 * Builds the wardrobe's tree and wires it to one CustomizationMenu, whose fields are filled while
 * the boxes are made. Build places the words, the name's board and two panels. Each panel comes
 * from Turning, which puts a single card from Style into a carousel and adds arrows and a heading.
 * Lock is shared by the board and the cards. Much is passed on through out variables within the
 * initialisers, so the order of the children matters there.
 */
using Engine;
using Game;
using static Content.Shapes;
using Section = Game.CustomisationLocked.Section;

namespace Content;

/// <summary>The wardrobe: the base's name on its board, and below it a carousel of uniforms and one of flags.</summary>
public static class WardrobeTree
{
    /// <summary>
    /// A middle card reaches 232 / 2 = 116 to the side and its neighbour, at StyleCard's small
    /// scale of .68, about 79. Together that is 195, so a Step of 196 just keeps them apart.
    /// </summary>
    private const float BoxWidth = 232, BoxHeight = 376, Step = 196, Disc = 64;

    public static SceneObject Build()
    {
        var menu = new CustomizationMenu();
        // Each Seat has two places: one for wide windows, where the two panels share the width,
        // and one for narrow windows, where they share the height.
        var tree = MenuFrame.Build("Wardrobe", Colours.Hud, menu,
            new Seat("Words", Rect.TopLeft(44, 121, 360, 56), Rect.TopCentre(508, 26, 143))
            {
                Text("", Rect.Fill(), 22, align: Align.Centre).Wrapped().Shrinking().Into(out menu.descriptionText),
            },
            new Seat("Board", Rect.TopCentre(440, 76, 100), Rect.TopCentre(440, 76, 204)) { Board(menu) },
            new Seat("Clothes", Rect.Fill(16, 198, 16, 28), Rect.Fill(8, 308, 8, 10))
            {
                new Seat("Uniforms", Rect.Part(0, 0, .5f, 1, 9), Rect.Part(0, .5f, 1, 1, 8))
                {
                    // The new box goes to the menu and, as the same object, into the ring's first
                    // card, so that the menu holds the very card that is shown.
                    Turning("helmet", menu, Section.Uniform, menu.soldierListBox = new(), out menu.uniformEditText, out menu.soldierListPositionCtrl),
                },
                new Seat("Flags", Rect.Part(.5f, 0, 1, 1, 9), Rect.Part(0, 0, 1, .5f, 8))
                {
                    Turning("flag", menu, Section.Flag, menu.flaglistBox = new(), out menu.flagEditText, out menu.flagListPositionCtrl),
                },
            });

        tree.Add(new WardrobeMoments { menu = menu });
        return tree;
    }

    /// <summary>Like the boards in the base: cream between blue edges, on two posts.</summary>
    private static Box Board(CustomizationMenu menu)
    {
        // The field ends 72 inside the face, which itself lies 10 inside the sign. These 82 leave
        // room for the lock's disc, which takes up 14 + 62 = 76 at the right.
        var field = Field("loc_idle_customization_base_name_enter", Rect.Fill(), out menu.inputField, out var name, right: 72);
        // Field has to run first, as it sets menu.inputField, whose label is read here.
        foreach (var label in (ReadOnlySpan<Label>)[name, menu.inputField.label!])
            (label.align, label.size, label.smallest) = (Align.Centre, 25, .5f);
        return new("Sign")
        {
            Post(.07f), Post(.93f),
            new Box("Edge") { Plate("card", Colours.Neutral) },
            new Box("Face", Rect.Fill(10, 9, 10, 14)) { field },
            new Box("Heading", Rect.TopCentre(200, 30, -17))
            {
                Plate("round-8", Colours.Neutral), Title("", Rect.Fill(8, 0, 8, 0), 20).Shrinking().Into(out menu.baseNameEditText),
            },
            // Nobody types a name that he can't keep.
            Lock(Rect.Fill(), Rect.Right(14, 62, 62), Section.Name, menu, null),
        };

        static Box Post(float at) => new("Post", new Rect(new(at, 0), new(at, 1), new(.5f), new(0, 0), new(26, 38)))
        {
            Plate("round-8", Colours.Ink), new Box("Inside", Rect.Fill(4)) { Plate("round-8", Colours.Cream) },
            new Box("Ball", Rect.TopCentre(34, 34, -12)) { Plate("disc", Colours.Reward) },
        };
    }

    private static Box Turning(string icon, CustomizationMenu menu, Section section, CustomizationBox first, out TextGraphic? title, out Carousel? carousel)
    {
        // Made ahead of the tree because the card, the arrows and the caller all need this same
        // carousel.
        var ring = new Carousel { step = Step };
        carousel = ring;
        // Initialisers run from top to bottom: the window must come before RingForWindow, which
        // needs boxes, and both arrows before TurnsCarousel. Only the ring's box is scaled in
        // narrow windows, so heading and arrows keep their size.
        return new("Panel")
        {
            Plate("card", Colours.Hud.Inkier(.45f)),
            new Box("Window", Rect.Fill(4, 4, 4, 9))
            {
                new BoxMask(), new PointerArea(),
                // Only cards may lie in it: a card's place in their row is what gets chosen.
                new Box("Ring", Rect.Centre(Step, BoxHeight, 0, -8)) { Style(section, menu, ring, first), ring }.As(out var boxes),
            },
            new Box("Heading", Rect.TopCentre(236, 58, -16))
            {
                Plate("tile", Colours.Hud.Lighter(.12f)), Sign(icon, 40, Title("", Rect.Centre(160, 40), 28).Shrinking().Into(out title)),
            },
            Arrow(Rect.BottomLeft(14, 18, 64, 62), out var back, toLeft: true), Arrow(Rect.BottomRight(14, 18, 64, 62), out var on),
            new TurnsCarousel { carousel = ring, back = back, on = on },
            new RingForWindow { ring = boxes },
        };
    }

    private static Box Arrow(Rect place, out PressButton press, bool toLeft = false)
    {
        var arrow = Button("", Colours.Neutral, place, press = new PressButton(), out _, out var sign, "arrow", 24);
        // Mirrors just the sign, so one sprite serves both directions and the button keeps its
        // place.
        if (toLeft)
            sign.Transform.LocalScale = new(-1, 1, 1);
        return arrow;
    }

    /// <summary>
    /// The outer box must be a direct child of the ring, since StyleCard reads its position and its
    /// place among its siblings. What StyleCard scales, shifts and hides is "Inner", so the outer
    /// area for presses keeps its full size.
    /// </summary>
    private static Box Style(Section section, CustomizationMenu menu, Carousel ring, CustomizationBox style) => new("Style", Rect.Centre(BoxWidth, BoxHeight))
    {
        new PointerArea(),
        new Box("Inner")
        {
            new Picture { sprite = "card", takesPointers = false }.As(out var card),
            new Box("Rays", Rect.Fill(6, 6, 6, 11)) { new Rays { colour = Colour.Hex("#FFE9A8"), takesPointers = false } }.As(out var rays),
            new Box("Frame", Rect.Fill(-3))
            {
                new Box("Edge", Rect.Fill(0)) { new RoundLine { width = 13, radius = 24, colour = Colours.Ink } },
                new Box("Line", Rect.Fill(3)) { new RoundLine { width = 6, radius = 21, colour = Colours.Reward } },
            }.As(out var frame),
            new Box("Photo", Rect.Fill(8, 14, 8, 18)) { new Picture { takesPointers = false, keepsProportions = true }.As(out style.picture) },
            new Box("Chosen", Rect.TopRight(-14, 0, Disc - 6, Disc - 6)) { Plate("disc", Colours.Buy), Icon("check", Rect.Fill(12)) }.As(out var worn),
            Lock(Rect.BottomCentre(Disc + 8, Disc + 8, -22), Rect.Fill(), section, menu, style),
        }.As(out var inner),
        style,
        new StyleCard { carousel = ring, menu = menu, section = section, box = style, inner = inner, card = card, rays = rays, frame = frame, worn = worn },
    };

    /// <summary>
    /// Presses are taken on the whole of covered, while disc just places the sign in it. On the
    /// board that is the entire sign, with covers null as no card belongs to it. On a card it is a
    /// spot 72 wide at the bottom, and the rest stays free for StyleCard.
    /// </summary>
    private static Box Lock(Rect covered, Rect disc, Section section, CustomizationMenu menu, CustomizationBox? covers) => new("Lock", covered)
    {
        new PointerArea(), new PressButton().As(out var press),
        new Box("Disc", disc) { new Picture { sprite = "disc", colour = Colours.Dark }.As(out var face), Icon("lock", Rect.Fill(13, 11, 13, 15)) },
        new CustomisationLocked { menu = menu, section = section, @object = covers, button = press, icon = face },
    };
}
