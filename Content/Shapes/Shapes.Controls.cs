/*
 * Builds the controls of the screens as boxes and hands the live parts back through out
 * parameters, so callers can listen to them or change them later. The shorter Button and Field
 * overloads only pass on to the fullest one, which does the building. Inside an initialiser, As
 * captures a part while the tree is being made, so a part has to stand before the component that
 * refers to it, as the knob does before SwitchLook.
 */
using Engine;
using Halvik.Ui;

namespace Content;

public static partial class Shapes
{
    /// <summary>A chunky plate with a word, an icon, or both.</summary>
    public static Box Button(string text, Colour colour, Rect place, out PressButton button, string? icon = null, float size = 30) =>
        Button(text, colour, place, button = new PressButton(), icon, size);

    /// <summary>
    /// The caller makes the control, so any kind of Control can sit on the same plate; it must not
    /// belong to another box already.
    /// </summary>
    public static Box Button<T>(string text, Colour colour, Rect place, T control, string? icon = null, float size = 30) where T : Control =>
        Button(text, colour, place, control, out _, out _, icon, size);

    /// <summary>Hands over its words, for those that change.</summary>
    public static Box Button<T>(string text, Colour colour, Rect place, T control, out Label words, string? icon = null, float size = 30) where T : Control =>
        Button(text, colour, place, control, out words, out _, icon, size);

    /// <summary>Hands over its words and its icon. What it doesn't have is never placed.</summary>
    public static Box Button<T>(string text, Colour colour, Rect place, T control, out Label words, out Box sign, string? icon = null, float size = 30) where T : Control
    {
        var iconSize = size * 1.5f;
        // Made even without an icon, so that the out parameter is never null. The LayoutElement
        // holds the width, 45 units at size 30, because the row with the words controls the widths
        // of its children.
        sign = new Box("Icon", Rect.Centre(iconSize, iconSize))
        {
            new LayoutElement { minimumWidth = iconSize, preferredWidth = iconSize }, new Picture { sprite = icon, takesPointers = false },
        };
        // Made even for an empty text, so callers always get a label. Shrinking lets it go down to
        // .6 of its size instead of the .75 that Title sets.
        var title = Title(text, Rect.Centre(100, size * 1.4f), out words, size).Shrinking();
        // The lower margin is 11 and the upper one 4, which lifts the contents 3.5 units above the
        // middle of the plate.
        var inside = new Box("Words", Rect.Fill(12, 4, 12, 11));
        // An icon alone may be wider than the room for words.
        if (text.Length > 0)
            inside.Add(new HorizontalGroup { align = Align.Centre, spacing = 8, controlsWidth = true });
        // Added before the title, so the icon stands to the left of the words.
        if (icon is not null)
            inside.Add(sign);
        // A single space counts as text and gets its label placed, which suits words that are
        // filled in later. With an empty text the label exists but never shows.
        if (text.Length > 0)
            inside.Add(title);
        return new Box("Button " + (text.Length > 0 ? NameOf(text) : icon), place)
        {
            // Face, icon and words are all set not to take pointers, so this area stands in for
            // them over the whole button.
            new PointerArea(),
            new Box("Plate", Rect.Fill())
            {
                new Box("Face", Rect.Fill()) { Plate("button", colour).As(out var face) },
                inside,
            },
            control,
            new PlateLook { control = control, face = face, words = inside, colour = colour },
        };
    }

    /// <summary>Gives a button a sound. Those with a node or a price have one already.</summary>
    public static Box Heard(this Box button, string clip = "")
    {
        // Needs a box that carries a PressButton itself; the exclamation mark only quiets the
        // compiler and checks nothing. Each call adds one more trigger, so call it once per
        // button.
        button.Add(new ButtonSoundTrigger { button = button.Get<PressButton>()!, clip = clip });
        return button;
    }

    /// <summary>
    /// The knob is built at -2, its place when off. SwitchLook moves it to 46 on enabling if the
    /// toggle is on, so this place and the one in SwitchLook must agree.
    /// </summary>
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
        Text(text, Rect.Fill(9, 4, 9, 4), 22, align: Align.Centre),
        new Box("Chosen") { Plate("chip", colour ?? Colours.Neutral), Text(text, Rect.Fill(9, 4, 9, 4), 22, Colour.White, Align.Centre) }.As(out var mark),
        new Toggle { group = group, mark = mark, isOn = chosen }.As(out toggle),
    };

    /// <summary>A bar with a knob to drag.</summary>
    public static Box SliderBar(Rect place, Colour colour, out Slider slider, float value = .5f) => new("Slider", place)
    {
        new PointerArea(),
        new Box("Track", new Rect(new(0, .5f), new(1, .5f), new(.5f), default, new(0, 24))) { Plate("bar", Colours.Dark) },
        new Box("Way", new Rect(new(0, .5f), new(1, .5f), new(.5f), default, new(-42, 16)))
        {
            // The way is 42 units narrower than the bar, half a knob at each end, so the knob
            // never leaves the bar. The fill starts 17 units before the way, 4 inside the track,
            // and its extra width of 17 puts its right end back on the anchor. In a bar of 300 the
            // way is 258, and at .5 the fill runs from -17 to 129, under the middle of the knob.
            new Box("Fill", new Rect(default, new(.5f, 1), new(0, .5f), new(-17, 0), new(17, 0))) { Plate("bar-fill", colour) }.As(out var fill),
            new Box("Knob", Rect.Left(-21, 42, 42).Around(.5f, .5f)) { new Picture { sprite = "knob", takesPointers = false } }.As(out var knob),
        },
        new Slider { fill = fill, handle = knob, value = value }.As(out slider),
    };

    /// <summary>A field to type into.</summary>
    public static Box Field(string hint, Rect place, out TextField field, TextContent content = TextContent.Standard, int limit = 0) =>
        Field(hint, place, out field, out _, content, limit);

    /// <summary>Hands over the words that stand in it while it is empty.</summary>
    /// <param name="right">Stays free at its right end.</param>
    public static Box Field(
        string hint, Rect place, out TextField field, out Label words, TextContent content = TextContent.Standard, int limit = 0, float right = 16) => new("Field", place)
    {
        new Picture { sprite = "chip", colour = Colour.White },
        new Box("Inside", Rect.Fill(16, 4, right, 4))
        {
            new BoxMask(),
            new Box("Selection", Rect.Centre(0, 0)) { Plate("round-8", Colours.Gold) }.As(out var selection),
            Text(hint, Rect.Fill(), out words, 24, Colours.Off, weight: Weight.Medium).As(out var placeholder),
            new Box("Typed")
            {
                new Label { size = 24, align = Align.Left, colour = Colours.Ink, takesPointers = false }.As(out var label),
                new Box("Caret", Rect.Centre(3, 28)) { new Picture { colour = Colours.Neutral, takesPointers = false } }.As(out var caret),
            },
        },
        new TextField { label = label, placeholder = placeholder, caretBox = caret, selectionBox = selection, content = content, characterLimit = limit }.As(out field),
    };
}
