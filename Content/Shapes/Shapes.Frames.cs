using Engine;

namespace Content;

public static partial class Shapes
{
    /// <summary>A card for rows and chips.</summary>
    public static Box Card(string name, Rect place, Colour? colour = null) => new(name, place) { new Picture { sprite = "card", colour = colour ?? Colours.Cream } };

    /// <summary>A white line with an icon and a name; what it is about stands at its right end.</summary>
    public static Box SettingRow(string icon, string title, Rect place, Box control, string? second = null, bool wraps = false) => new(NameOf(title), place)
    {
        Plate("round-16", Colour.Hex("#DDD6C8")),
        new Box("Inside", Rect.Fill(3)) { Plate("round-16", Colour.White) },
        Icon(icon, Rect.Left(18, 52, 52)),
        new Box("Words", Rect.Fill(84, 0, control.BoxTransform.SizeDelta.X + 28, 0))
        {
            Text(title, second is null ? Rect.Fill(0, 6, 0, 6) : Rect.Fill(0, 8, 0, 44), 28).Shrinking(.65f).Wrapped(wraps),
            (IEnumerable<SceneObject>)(second is null ? [] : [Text(second, Rect.Fill(0, 40, 0, 4), 20, Colours.Soft, weight: Weight.Medium).Wrapped()]),
        },
        control,
    };

    /// <summary>One of two places beside each other in a popup.</summary>
    public static Rect Half(int side, float down, float height, float margin = 24, float gap = 8)
    {
        var (left, right) = side == 0 ? (margin, gap / 2) : (gap / 2, margin);
        return new Rect(new(side * .5f, 1), new(side * .5f + .5f, 1), new(.5f, 1), new((left - right) / 2, -down), new(-left - right, height));
    }

    /// <summary>A coloured card with rays behind whatever is celebrated on it.</summary>
    public static Box Festive(Colour colour, float turn = 15) => new("Card")
    {
        new Picture { sprite = "card", colour = colour },
        new Box("Rays", Rect.Fill(6, 6, 6, 10)) { new Rays { turn = turn, colour = Colour.White.WithAlpha(.24f), takesPointers = false } },
        new Box("Edge") { Plate("frame", Colours.Ink) },
    };

    /// <summary>The ground of a menu in its theme colour.</summary>
    public static Box Page(Colour theme) => new("Page")
    {
        new Picture { material = ElementMaterials.Gradient(theme.Lighter(.55f), theme.Lighter(.25f)) }, new ThemePart { lighter = .55f, lighterBelow = .25f },
        new Box("Bands") { new Bands() },
        Shade("Left side", theme, Rect.LeftColumn(180), .6f, 0), Shade("Right side", theme, Rect.RightColumn(180), 0, .6f),
    };

    private static Box Shade(string name, Colour theme, Rect place, float from, float to) => new(name, place)
    {
        new Picture { colour = theme.Inkier(.1f), material = ElementMaterials.Gradient(Colour.White.WithAlpha(from), Colour.White.WithAlpha(to), across: true), takesPointers = false },
        new ThemePart { inkier = .1f },
    };

    /// <summary>The strip along the upper edge, with a notch for the coins in its middle.</summary>
    public static Box TopStrip(Colour theme, out Label coins) => new("Top strip", Rect.Top(56))
    {
        new Picture { sprite = "strip", colour = theme }, new ThemePart(),
        new Seat("Notch", Rect.TopCentre(300, 80), Rect.TopCentre(212, 80))
        {
            new Picture { sprite = "notch", colour = theme }, new ThemePart(),
            new Box("Sum", Rect.Fill(24, 10, 24, 18))
            {
                new Picture { sprite = "pill", colour = theme.Inkier(.75f) }, new ThemePart { inkier = .75f },
                new HorizontalGroup { align = Align.Centre, spacing = 4, padding = new Padding(2, 0, 8, 0), controlsWidth = true },
                new Box("Coin", Rect.Centre(50, 50)) { new LayoutElement { minimumWidth = 50, preferredWidth = 50 }, new Picture { sprite = "coin" }, new RewardGoal { kind = "coin" } },
                Title("0", Rect.Centre(100, 46), out coins, 34, Colours.Gold),
            },
        },
    };

    /// <summary>The cream frame of a popup, with its title between two rivets.</summary>
    public static Box PopupFrame(Box title, Colour theme, Rect wide, Rect tall, params SceneObject[] inside)
    {
        return new Seat("Frame", wide, tall)
        {
            new Picture { sprite = "popup", colour = Colours.Cream },
            inside,
            new Box("Header", Rect.Top(77, 5, 5)) { Plate("popup-header", theme), Rivet(Rect.Left(20, 14, 14)), Rivet(Rect.Right(20, 14, 14)) },
            new Box("Title", Rect.Top(72, down: 5, margin: 56)) { title },
        };

        Box Rivet(Rect place) => new("Rivet", place) { Plate("rivet", theme) };
    }

    /// <summary>For frames with a cross: it lies on one of the rivets, and the other would be alone.</summary>
    public static Box WithoutRivets(this Box frame)
    {
        foreach (var rivet in frame.ChildNamed("Header")!.Children)
            rivet.Active = false;
        return frame;
    }

    /// <summary>The darkened screen behind a popup. Wider than its page, which may leave room for a banner.</summary>
    public static Box Dim() => new("Dim", Rect.Fill(-200)) { new Picture { colour = Colours.Ink.WithAlpha(.62f) } };

    /// <summary>A frame in the middle of a dimmed screen. A press beside it closes it, too.</summary>
    public static Box Popup(string title, float width, float height, Colour theme, out Box inside, out PressButton close) => new("Popup " + title, active: false)
    {
        new Box("Dim") { new Picture { colour = Colours.Ink.WithAlpha(.62f) }, new PressButton().As(out var beside) },
        new Box("Frame", Rect.Centre(width, height))
        {
            new Picture { sprite = "popup", colour = Colours.Cream },
            new Box("Header", new Rect(new(0, 1), new(1, 1), new(.5f, 1), new(0, -5), new(-10, 77))) { new Picture { sprite = "popup-header", colour = theme } },
            Title(title, Rect.Top(72, down: 5, margin: 60), 38),
            new Box("Inside", Rect.Fill(28, 100, 28, 32)).As(out inside),
            Button("", Colours.Stop, Rect.TopRight(-12, -8, 64, 64), out close, "close", 22),
        }.As(out var frame),
        new PopupMotion { frame = frame }.As(out var motion), new PopupCloser { motion = motion, close = close, beside = beside }, new PressedByEscape { button = close },
    };

    /// <summary>A red ribbon whose ends are folded behind it.</summary>
    public static Box Banner(Rect place, Box words) => new("Banner", place)
    {
        Tail("Left tail", Rect.BottomLeft(-67, -9, 110, 96), isLeft: true), Tail("Right tail", Rect.BottomRight(-67, -9, 110, 96).Around(.5f, .5f), isLeft: false),
        new Box("Ribbon") { Plate("tile", Colours.Stop), words },
    };

    /// <summary>The folded end of the ribbon, with a notch cut out. Below the ribbon it ends in the fold.</summary>
    private static Box Tail(string name, Rect place, bool isLeft)
    {
        var box = new Box(name, place) { Cloth(Colours.Ink, 0), Cloth(Colours.Stop.Inkier(.3f), 5) };
        if (!isLeft)
            box.Transform.LocalScale = new(-1, 1, 1);
        return box;

        static Box Cloth(Colour colour, float inset) => new("Cloth", Rect.Fill(inset * 2.4f, inset, 0, inset))
        {
            new Box("Upper") { new Polygon { colour = colour, corners = [new(0, 0), new(1, 0), new(1, .5f), new(.36f, .5f)] } },
            new Box("Lower") { new Polygon { colour = colour, corners = [new(.36f, .5f), new(1, .5f), new(1, .9f), new(.72f, 1), new(0, 1)] } },
        };
    }
}
