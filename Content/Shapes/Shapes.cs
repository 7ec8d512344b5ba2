using System.Diagnostics.CodeAnalysis;
using Engine;
using Halvik.Localisation;
using Halvik.Ui;

namespace Content;

/// <summary>
/// The pieces that all screens are put together from, named as on the drawing board.
/// Write <c>using static Content.Shapes;</c> and place them: <c>Button("Launch", Colours.Buy, Rect.Bottom(76), out var launch)</c>.
/// </summary>
public static partial class Shapes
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
    public static string NameOf(string text) => LocalisationHelper.IsKey(text) ? text.Replace('_', ' ') : text;

    /// <summary>A text that is a key, such as "loc_idle_collect", shows in the player's language.</summary>
    private static Box Words(string text, Rect place, Label label)
    {
        var box = new Box(NameOf(text), place) { label };
        if (LocalisationHelper.IsKey(text))
            box.Add(new Caption { label = label, key = text });
        return box;
    }

    /// <summary>Lets the words of a box run over several lines.</summary>
    public static Box Wrapped(this Box words, bool wraps = true)
    {
        words.Get<Label>()!.wraps = wraps;
        return words;
    }

    /// <summary>Shows the words as they are. For whatever players, services or links have written.</summary>
    public static Box Plain(this Box words)
    {
        words.Get<Label>()!.rich = false;
        return words;
    }

    /// <summary>Lets the words of a box shrink further than usual, where some languages need it.</summary>
    public static Box Shrinking(this Box words, float smallest = .6f)
    {
        words.Get<Label>()!.smallest = smallest;
        return words;
    }

    /// <summary>Hands the words to a field of their component, where they are made.</summary>
    public static Box Into(this Box words, [NotNull] out TextGraphic? text)
    {
        text = words.Get<Label>()!;
        return words;
    }

    /// <summary>A ground to put things on: a card, a pill, a disc, whatever was baked under that name.</summary>
    public static Picture Plate(string sprite, Colour colour) => new() { sprite = sprite, colour = colour, takesPointers = false };

    public static Box Icon(string icon, Rect place) => new("Icon " + icon, place) { new Picture { sprite = icon, takesPointers = false, keepsProportions = true } };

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

    public static Box Badge(string text, Rect place) => Badge(text, place, out _);

    public static Box Badge(string text, Rect place, out Label number) => new("Badge", place)
    {
        Plate("badge", Colours.Stop),
        new BadgePulse(),
        Text(text, Rect.Fill(), out number, 20, Colour.White, Align.Centre),
    };

    /// <summary>Its ends are round at every height.</summary>
    public static Box Bar(Rect place, Colour colour, out ProgressBarScaler fill) => new("Bar", place)
    {
        new Picture { sprite = place.SizeDelta.Y > 40 ? "pill" : "bar", borderScale = 2, colour = Colours.Dark, takesPointers = false },
        new Box("Way", Rect.Fill(4)) { new Box("Fill") { new BarFill { borderScale = 3, colour = colour }, new ProgressBarScaler().As(out fill) } },
    };

    public static Box Ring(Rect place, Colour colour, out Picture fill, params SceneObject[] inside) => Ring(place, colour, Colours.Cream, out fill, out _, inside);

    public static Box Ring(Rect place, Colour colour, Colour ground, out Picture fill, out Picture middle, params SceneObject[] inside) => new("Ring", place)
    {
        Round("Edge", 0, Colours.Ink, out _), Round("Track", .03f, Colours.Dark, out _),
        new Box("Fill", Rect.Part(.03f, .03f, .97f, .97f)) { (fill = new Picture { sprite = "circle", colour = colour, style = PictureStyle.Filled, fillDirection = FillDirection.Round, takesPointers = false }) },
        Round("Inner edge", .14f, Colours.Ink, out _), Round("Middle", .155f, ground, out middle),
        inside,
    };

    private static Box Round(string name, float inset, Colour colour, out Picture disc) =>
        new(name, Rect.Part(inset, inset, 1 - inset, 1 - inset)) { Plate("circle", colour).As(out disc) };

    /// <summary>An icon on a coloured tile.</summary>
    public static Box IconTile(Rect place, Colour colour, out Picture tile, out Picture icon) => new("Icon tile", place)
    {
        Plate("icon-tile", colour).As(out tile),
        new Box("Icon", Rect.Fill(9)) { new Picture { takesPointers = false }.As(out icon) },
    };
}
