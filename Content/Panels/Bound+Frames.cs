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
        return screen;
    }

    public static Box CloseButton(UiDataStorageNodeButton node) => new("Close", Rect.TopRight(16, 72, 64, 64))
    {
        new SeatForWindow { wide = Rect.TopRight(16, 72, 64, 64), tall = Rect.TopRight(14, 84, 60, 60) },
        Button(node, "", Colours.Stop, Rect.Fill(), "close", 26),
    };

    /// <summary>What the player owns, along the upper edge.</summary>
    public static Box Strip(StripNodes nodes, Colour theme)
    {
        var strip = Shapes.TopStrip(theme, out var coins);
        coins.Object.Add(For(nodes.coins, coins));
        strip.Add(Seat("Gems", Rect.Left(22, 132, 40), Rect.Left(18, 112, 40), Counter("gem", nodes.gems, Rect.Fill())));
        strip.Add(Seat("Buy gems", Rect.Left(146, 42, 42), Rect.Left(120, 42, 42), Press(nodes.buyGems, HudShapes.PlusButton(Rect.Fill(), out var plus), plus)));
        strip.Add(new Box("Trophies", Rect.Left(192, 140, 40)) { new SeatForWindow { wide = Rect.Left(212, 128, 40), tall = Rect.Right(12, 120, 40) }, Counter("trophy", nodes.trophies, Rect.Fill()) });
        strip.Add(new Box("Troops", Rect.Right(86, 136, 40)) { new SeatForWindow { wide = Rect.Right(86, 136, 40), tall = Rect.TopCentre(136, 36, 84) }, Counter("crowd", nodes.troops, Rect.Fill()) });
        strip.Add(new Box("Settings", Rect.Right(16, 52, 48)) { new SeatForWindow { wide = Rect.Right(16, 52, 48), tall = Rect.TopRight(12, 64, 64, 60) }, Button(nodes.settings, "", Colours.Off, Rect.Fill(), "gear", 24) });
        return strip;
    }

    /// <summary>A frame in the middle of the dimmed screen. One that must be answered has no cross.</summary>
    public static SceneObject Popup(PopupNodes nodes, string title, Colour theme, Rect wide, Rect tall, bool canBeLeft, params SceneObject[] inside)
    {
        var frame = new Box("Frame", wide)
        {
            new SeatForWindow { wide = wide, tall = tall },
            new Picture { sprite = "popup", colour = Colours.Cream },
            new Box("Header", new Rect(new(0, 1), new(1, 1), new(.5f, 1), new(0, -5), new(-10, 77)))
            {
                new Picture { sprite = "popup-header", colour = theme, takesPointers = false },
                new Box("Left rivet", Rect.Left(20, 14, 14)) { new Picture { sprite = "rivet", colour = theme, takesPointers = false } },
                new Box("Right rivet", Rect.Right(20, 14, 14)) { new Picture { sprite = "rivet", colour = theme, takesPointers = false } },
            },
            inside,
            Shapes.Title(title, Rect.Top(72, down: 5, margin: 56), 38),
        };
        if (canBeLeft)
            frame.Add(Button(nodes.close, "", Colours.Stop, Rect.TopRight(-12, -8, 64, 64), "close", 26));
        return PopupScreen(nodes, title, Colours.Ink.WithAlpha(.62f), frame);
    }

    /// <summary>A frame of any kind over the dimmed screen.</summary>
    public static SceneObject PopupScreen(PopupNodes nodes, string name, Colour dusk, params SceneObject[] frame)
    {
        var dim = new Box("Dim") { new Picture { colour = dusk }, new HalvikButton().As(out var beside) };
        var screen = Screen(name, [Press(nodes.beside, dim, beside), .. frame]);
        screen.ChildNamed("Content")!.Add(new CanvasGroup());
        return screen;
    }

    /// <summary>One place in wide windows, another in narrow ones.</summary>
    public static Box Seat(string name, Rect wide, Rect tall, Box content) => new(name, wide) { new SeatForWindow { wide = wide, tall = tall }, content };

    /// <summary>A line of text that opens an address.</summary>
    public static Box Link(UiDataStorageNodeUrlButton node, Rect place, float size = 20) => new(node.identifier, place)
    {
        new HalvikTextMeshPro { size = size, colour = Colour.Hex("#1B6EC2"), align = Align.Centre, smallest = .75f }.As(out var words),
        new HalvikButton { target = words }.As(out var button),
        new UiUrlButtonPopulator { buttonData = node, button = button, text = words },
    };
}
