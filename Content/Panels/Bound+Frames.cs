using Content.Panels;
using Engine;
using Halvik.Ui;

namespace Content;

public static partial class Bound
{
    /// <summary>A panel's canvas. Its content is one box, so that it can slide in as a whole.</summary>
    public static SceneObject Screen(string name, params SceneObject[] content) => new Box(name)
    {
        new CanvasGroup { alpha = 0 }.As(out var group), new Curtain { group = group },
        new Canvas(), new WindowScaler(), new GraphicRaycaster(),
        new Box("Content") { content },
    };

    /// <summary>A full menu: its ground and strip in the theme colour, and the cross that every menu has at the same place.</summary>
    public static SceneObject Menu(string name, MenuNodes nodes, Colour theme, params SceneObject[] content)
    {
        var strip = Strip(nodes, theme);
        // Narrow menus need the room below the strip for themselves.
        foreach (var part in (string[])["Troops", "Settings"])
            strip.FindNamed(part)!.Add(new WideOnly());
        var screen = Screen(name, [Shapes.Page(theme), .. content, CloseButton(nodes.close), strip]);
        screen.Add(new Theme { colour = theme });
        screen.ChildNamed("Content")!.Add(new SlideMotion());
        return screen;
    }

    /// <summary>The title of a menu, above the picture on the left; in narrow windows it begins at the edge.</summary>
    public static Box MenuTitle(UiDataStorageNodeTextCommon title) => MenuTitle(Title(title, Rect.Fill()));

    public static Box MenuTitle(string title) => MenuTitle(Shapes.Title(title, Rect.Fill()));

    private static Box MenuTitle(Box words)
    {
        words.Add(new TitleForWindow { label = words.Get<Label>()! });
        return new Seat("Title", Rect.TopLeft(24, 70, 400, 56), Rect.TopCentre(440, 56, 86, -34)) { words };
    }

    /// <summary>A small plate with the menu's sign on the lower edge of its picture.</summary>
    public static Box Emblem(Box sign) => new Seat("Emblem", Rect.BottomCentre(76, 78, -20), Rect.BottomCentre(64, 66, -16))
    {
        new Picture { sprite = "button", takesPointers = false }, new ThemePart(),
        new Box("Sign", Rect.Fill(11, 9, 11, 14)) { sign },
    };

    public static Box CloseButton(UiDataStorageNodeButton node) => new Seat("Close", Rect.TopRight(16, 72, 64, 64), Rect.TopRight(14, 84, 60, 60))
    {
        Cross(node, Rect.Fill()),
    };

    public static Box Cross(UiDataStorageNodeButton node, Rect place) => Button(node, "", Colours.Stop, place, "close", 22);

    /// <summary>What the player owns, along the upper edge.</summary>
    public static Box Strip(StripNodes nodes, Colour theme)
    {
        var strip = Shapes.TopStrip(theme, out var coins);
        coins.Object.Add(For(nodes.coins, coins));
        SceneObject[] parts =
        [
            new Seat("Gems", Rect.Left(22, 132, 40), Rect.Left(18, 112, 40)) { Counter("gem", nodes.gems, Rect.Fill()) },
            new Seat("Buy gems", Rect.Left(146, 42, 42), Rect.Left(120, 42, 42)) { Press(nodes.buyGems, Shapes.PlusButton(Rect.Fill(), out var plus), plus) },
            new Seat("Trophies", Rect.Left(212, 128, 40), Rect.Right(12, 120, 40)) { Counter("trophy", nodes.trophies, Rect.Fill()) },
            new Seat("Troops", Rect.Right(86, 136, 40), Rect.TopCentre(136, 36, 84)) { Counter("crowd", nodes.troops, Rect.Fill()) },
            new Seat("Settings", Rect.Right(16, 52, 48), Rect.TopRight(12, 64, 64, 60)) { Button(nodes.settings, "", Colours.Off, Rect.Fill(), "gear", 24) },
        ];
        foreach (var part in parts)
            strip.Add(part);
        return strip;
    }

    /// <summary>A frame in the middle of the dimmed screen. One that must be answered has no cross.</summary>
    public static SceneObject Popup(PopupNodes nodes, string title, Colour theme, Rect wide, Rect tall, bool canBeLeft, params SceneObject[] inside)
    {
        var frame = Shapes.PopupFrame(Shapes.Title(title, Rect.Fill(), 38), theme, wide, tall, inside);
        if (canBeLeft)
            frame.Add(Cross(nodes.close, Rect.TopRight(-12, -8, 64, 64)));
        return PopupScreen(nodes, title, Colours.Ink.WithAlpha(.62f), frame);
    }

    /// <summary>Anything over the dimmed screen. A single frame bounces in, a whole scenery just appears.</summary>
    public static SceneObject PopupScreen(PopupNodes nodes, string name, Colour dusk, params SceneObject[] content)
    {
        var dim = new Box("Dim") { new Picture { colour = dusk }, new HalvikButton().As(out var beside) };
        var screen = Screen(name, [Press(nodes.beside, dim, beside), .. content]);
        screen.ChildNamed("Content")!.Add(new PopupMotion { frame = content is [Box only] ? only : null });
        return screen;
    }

    /// <summary>Words to press, where a plate would be too much.</summary>
    public static Box Words(UiDataStorageNodeButton node, string text, Rect place, float size = 20)
    {
        var box = Shapes.Text(text, place, out var words, size, Colours.Link, Align.Centre);
        words.takesPointers = words.wraps = true;
        box.Add(new HalvikButton { target = words }.As(out var button));
        return Press(node, box, button);
    }

    /// <summary>A line of text that opens an address.</summary>
    public static Box Link(UiDataStorageNodeUrlButton node, Rect place, float size = 20) => new(node.identifier, place)
    {
        new HalvikTextMeshPro { size = size, colour = Colours.Link, align = Align.Centre, smallest = .75f, wraps = true }.As(out var words),
        new HalvikButton { target = words }.As(out var button),
        new UiUrlButtonPopulator { buttonData = node, button = button, text = words },
    };
}
