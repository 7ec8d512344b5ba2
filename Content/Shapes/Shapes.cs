using Engine;
using Halvik.Ui;

namespace Content;

/// <summary>
/// The pieces that all screens are put together from, named as on the drawing board.
/// Write <c>using static Content.Shapes;</c> and place them: <c>Button("Launch", Colours.Buy, Rect.Bottom(76), out var launch)</c>.
/// </summary>
public static class Shapes
{
    /// <summary>Plain words, ink on a light ground.</summary>
    public static Box Text(string text, Rect place, float size = 24, Colour? colour = null, Align align = Align.Left, Weight weight = Weight.Bold) =>
        Text(text, place, out _, size, colour, align, weight);

    public static Box Text(string text, Rect place, out Label label, float size = 24, Colour? colour = null, Align align = Align.Left, Weight weight = Weight.Bold) =>
        Words(text, place, label = new Label { text = text, size = size, colour = colour ?? Colours.Ink, align = align, weight = weight, smallest = .75f, cutsEnd = true, takesPointers = false });

    /// <summary>Swollen words with a thick outline: titles, costs, counters.</summary>
    public static Box Title(string text, Rect place, float size = 36, Colour? colour = null, Align align = Align.Centre) =>
        Title(text, place, out _, size, colour, align);

    public static Box Title(string text, Rect place, out Label label, float size = 36, Colour? colour = null, Align align = Align.Centre) =>
        Words(text, place, label = new Label { text = text, size = size, swollen = true, colour = colour ?? Colour.White, align = align, smallest = .75f, takesPointers = false });

    /// <summary>Buttons switch everything below them whose name ends in "_on" or "_off", so keys don't become names as they are.</summary>
    public static string NameOf(string text) => Caption.IsKey(text) ? text.Replace('_', ' ') : text;

    /// <summary>A text that is a key, such as "loc_idle_collect", shows in the player's language.</summary>
    private static Box Words(string text, Rect place, Label label)
    {
        var box = new Box(NameOf(text), place) { label };
        if (Caption.IsKey(text))
            box.Add(new Caption { label = label, key = text });
        return box;
    }

    /// <summary>Lets the words of a box run over several lines.</summary>
    public static Box Wrapped(this Box words)
    {
        words.Get<Label>()!.wraps = true;
        return words;
    }

    /// <summary>Lets the words of a box shrink further than usual, where some languages need it.</summary>
    public static Box Shrinking(this Box words, float smallest = .6f)
    {
        words.Get<Label>()!.smallest = smallest;
        return words;
    }

    /// <summary>A ground to put things on: a card, a pill, a disc, whatever was baked under that name.</summary>
    public static Picture Plate(string sprite, Colour colour) => new() { sprite = sprite, colour = colour, takesPointers = false };

    public static Box Icon(string icon, Rect place) => new("Icon " + icon, place) { new Picture { sprite = icon, takesPointers = false, keepsProportions = true } };

    /// <summary>A chunky plate with a word, an icon, or both.</summary>
    public static Box Button(string text, Colour colour, Rect place, out PressButton button, string? icon = null, float size = 30) =>
        Button(text, colour, place, button = new PressButton(), icon, size);

    public static Box Button<T>(string text, Colour colour, Rect place, T control, string? icon = null, float size = 30) where T : Control
    {
        var words = new Box("Words", Rect.Fill(12, 4, 12, 11)) { new HorizontalGroup { align = Align.Centre, spacing = text.Length > 0 ? 8 : 0, controlsWidth = true } };
        var iconSize = size * 1.5f;
        if (icon is not null)
            words.Add(new Box("Icon", Rect.Centre(iconSize, iconSize)) { new LayoutElement { minimumWidth = iconSize, preferredWidth = iconSize }, new Picture { sprite = icon, takesPointers = false } });
        if (text.Length > 0)
            words.Add(Title(text, Rect.Centre(100, size * 1.4f), size).Shrinking());
        return new Box("Button " + (text.Length > 0 ? NameOf(text) : icon), place)
        {
            new PointerArea(),
            new Box("Plate", Rect.Fill())
            {
                new Box("Face", Rect.Fill()) { Plate("button", colour).As(out var face) },
                words,
            },
            control,
            new PlateLook { control = control, face = face, words = words, colour = colour },
        };
    }

    /// <summary>An icon and words side by side in the middle of their place, where a button might stand.</summary>
    public static Box Sign(string icon, float iconSize, params Box[] words) => new("Sign")
    {
        new HorizontalGroup { align = Align.Centre, spacing = 8, controlsWidth = true },
        new Box("Icon", Rect.Centre(iconSize, iconSize)) { new LayoutElement { minimumWidth = iconSize, preferredWidth = iconSize }, new Picture { sprite = icon, takesPointers = false } },
        words,
    };

    /// <summary>A red ribbon, a little askew, over the upper edge of what it praises.</summary>
    public static Box Ribbon(Rect place, Box words) => new("Ribbon", place)
    {
        new Tilt { degrees = 5 }, Plate("tag", Colours.Stop), words,
    };

    /// <summary>Dark pill with an icon over its left end and a number.</summary>
    public static Box Counter(string icon, Rect place, out Label number, string text = "0") => new("Counter " + icon, place)
    {
        new Picture { sprite = "counter", colour = Colours.Dark },
        new Box("Icon", Rect.Left(-6, 48, 48).Around(.5f, .5f)) { new Picture { sprite = icon, takesPointers = false, keepsProportions = true }, new RewardGoal { kind = icon } },
        Title(text, Rect.Fill(44, 0, 14, 0), out number, 24, align: Align.Right),
    };

    public static Box Badge(string text, Rect place) => new("Badge", place)
    {
        Plate("badge", Colours.Stop),
        new BadgePulse(),
        Text(text, Rect.Fill(), 20, Colour.White, Align.Centre),
    };

    /// <summary>Its ends are round at every height.</summary>
    public static Box Bar(Rect place, Colour colour, out ProgressBarScaler fill) => new("Bar", place)
    {
        new Picture { sprite = place.SizeDelta.Y > 40 ? "pill" : "bar", borderScale = 2, colour = Colours.Dark, takesPointers = false },
        new Box("Way", Rect.Fill(4)) { new Box("Fill") { new BarFill { borderScale = 3, colour = colour }, new ProgressBarScaler().As(out fill) } },
    };

    public static Box Ring(Rect place, Colour colour, out Picture fill, params SceneObject[] inside) => new("Ring", place)
    {
        Round("Edge", 0, Colours.Ink), Round("Track", .03f, Colours.Dark),
        new Box("Fill", Rect.Part(.03f, .03f, .97f, .97f)) { (fill = new Picture { sprite = "circle", colour = colour, style = PictureStyle.Filled, fillDirection = FillDirection.Round, takesPointers = false }) },
        Round("Inner edge", .14f, Colours.Ink), Round("Middle", .155f, Colours.Cream),
        inside,
    };

    private static Box Round(string name, float inset, Colour colour) =>
        new(name, Rect.Part(inset, inset, 1 - inset, 1 - inset)) { Plate("circle", colour) };

    public static Box Switch(Rect place, out Toggle toggle, bool on = true) => new("Switch", place)
    {
        new Picture { sprite = "switch" }.As(out var track),
        new Box("Knob", Rect.Left(-2, 52, 52)) { new Picture { sprite = "knob", takesPointers = false } }.As(out var knob),
        new Toggle { isOn = on }.As(out toggle),
        new SwitchLook { toggle = toggle, track = track, knob = knob },
    };

    /// <summary>One of several to choose from.</summary>
    public static Box Choice(string text, Rect place, ToggleGroup group, out Toggle toggle, Colour? colour = null, bool chosen = false) => new("Choice " + text, place)
    {
        new Picture { sprite = "chip", colour = Colour.White },
        Text(text, Rect.Fill(4), 22, align: Align.Centre),
        new Box("Chosen") { Plate("chip", colour ?? Colours.Neutral), Text(text, Rect.Fill(4), 22, Colour.White, Align.Centre) }.As(out var mark),
        new Toggle { group = group, mark = mark, isOn = chosen }.As(out toggle),
    };

    /// <summary>A bar with a knob to drag.</summary>
    public static Box SliderBar(Rect place, Colour colour, out Slider slider, float value = .5f) => new("Slider", place)
    {
        new PointerArea(),
        new Box("Track", new Rect(new(0, .5f), new(1, .5f), new(.5f), default, new(0, 24))) { Plate("bar", Colours.Dark) },
        new Box("Way", new Rect(new(0, .5f), new(1, .5f), new(.5f), default, new(-42, 16)))
        {
            new Box("Fill", new Rect(default, new(.5f, 1), new(0, .5f), new(-17, 0), new(17, 0))) { Plate("bar-fill", colour) }.As(out var fill),
            new Box("Knob", Rect.Left(-21, 42, 42).Around(.5f, .5f)) { new Picture { sprite = "knob", takesPointers = false } }.As(out var knob),
        },
        new Slider { fill = fill, handle = knob, value = value }.As(out slider),
    };

    /// <summary>A card for rows and chips.</summary>
    public static Box Card(string name, Rect place, Colour? colour = null) => new(name, place) { new Picture { sprite = "card", colour = colour ?? Colours.Cream } };

    /// <summary>A white line with an icon and a name; what it is about stands at its right end.</summary>
    public static Box SettingRow(string icon, string title, Rect place, Box control, string? second = null) => new(NameOf(title), place)
    {
        Plate("round-16", Colour.Hex("#DDD6C8")),
        new Box("Inside", Rect.Fill(3)) { Plate("round-16", Colour.White) },
        Icon(icon, Rect.Left(18, 52, 52)),
        new Box("Words", Rect.Fill(84, 0, control.BoxTransform.SizeDelta.X + 28, 0))
        {
            Text(title, second is null ? Rect.Fill() : Rect.Fill(0, 8, 0, 44), 28).Shrinking(.65f),
            (IEnumerable<SceneObject>)(second is null ? [] : [Text(second, Rect.Fill(0, 40, 0, 4), 20, Colours.Soft, weight: Weight.Medium).Wrapped()]),
        },
        control,
    };

    /// <summary>A coloured card with rays behind whatever is celebrated on it.</summary>
    public static Box Festive(Colour colour, float turn = 15) => new("Card")
    {
        new Picture { sprite = "card", colour = colour },
        new Box("Rays", Rect.Fill(6, 6, 6, 10)) { new Rays { turn = turn, colour = Colour.White.WithAlpha(.24f), takesPointers = false } },
        new Box("Edge") { Plate("frame", Colours.Ink) },
    };

    /// <summary>An icon on a coloured tile.</summary>
    public static Box IconTile(Rect place, Colour colour, out Picture tile, out Picture icon) => new("Icon tile", place)
    {
        Plate("icon-tile", colour).As(out tile),
        new Box("Icon", Rect.Fill(9)) { new Picture { takesPointers = false }.As(out icon) },
    };

    /// <summary>A field to type into.</summary>
    public static Box Field(string hint, Rect place, out TextField field, TextContent content = TextContent.Standard, int limit = 0) => new("Field", place)
    {
        new Picture { sprite = "chip", colour = Colour.White },
        new Box("Inside", Rect.Fill(16, 4, 16, 4))
        {
            new BoxMask(),
            new Box("Selection", Rect.Centre(0, 0)) { Plate("round-8", Colours.Gold) }.As(out var selection),
            Text(hint, Rect.Fill(), 24, Colours.Off, weight: Weight.Medium).As(out var placeholder),
            new Box("Typed")
            {
                new Label { size = 24, align = Align.Left, colour = Colours.Ink, takesPointers = false }.As(out var label),
                new Box("Caret", Rect.Centre(3, 28)) { new Picture { colour = Colours.Neutral, takesPointers = false } }.As(out var caret),
            },
        },
        new TextField { label = label, placeholder = placeholder, caretBox = caret, selectionBox = selection, content = content, characterLimit = limit }.As(out field),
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

    /// <summary>A frame in the middle of a dimmed screen. A press beside it closes it, too.</summary>
    public static Box Popup(string title, float width, float height, Colour theme, out Box inside, out PressButton close) => new("Popup " + title, active: false)
    {
        new CanvasGroup(),
        new Box("Dim") { new Picture { colour = Colours.Ink.WithAlpha(.62f) }, new PressButton().As(out var beside) },
        new Box("Frame", Rect.Centre(width, height))
        {
            new Picture { sprite = "popup", colour = Colours.Cream },
            new Box("Header", new Rect(new(0, 1), new(1, 1), new(.5f, 1), new(0, -5), new(-10, 77))) { new Picture { sprite = "popup-header", colour = theme } },
            Title(title, Rect.Top(72, down: 5, margin: 60), 38),
            new Box("Inside", Rect.Fill(28, 100, 28, 32)).As(out inside),
            Button("", Colours.Stop, Rect.TopRight(-12, -8, 64, 64), out close, "close", 22),
        },
        new PopupMotion { close = close, beside = beside },
    };
}

/// <summary>Opens a popup with a bounce and closes it again.</summary>
public class PopupMotion : Component
{
    [Needed] public PressButton close = null!;
    [Needed] public PressButton beside = null!;

    private CanvasGroup group = null!;
    private Transform frame = null!;

    protected override void CreateHook()
    {
        group = Object.Get<CanvasGroup>()!;
        frame = Object.ChildNamed("Frame")!.Transform;
        close.Clicked += Close;
        beside.Clicked += Close;
    }

    protected override void EnableHook()
    {
        group.alpha = 0;
        frame.LocalScale = new(.8f, .8f, 1);
        Tween.Alpha(group, 1, .15).InRealTime();
        Tween.Scale(frame, 1, .25).With(Ease.BackOut).InRealTime();
    }

    protected override void FrameHook()
    {
        if (Host.Input.BackDown && Host.Input.TypingIn is null)
            Close();
    }

    public void Close() => Tween.Alpha(group, 0, .12).InRealTime().Then(() => Object.Active = false);
}
