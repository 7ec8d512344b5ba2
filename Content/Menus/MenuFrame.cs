using System.Diagnostics.CodeAnalysis;
using Engine;
using Game;
using Halvik.Ui;
using static Content.Shapes;

namespace Content;

/// <summary>What all full menus share: ground, title, cross, column and list. Its colour glides with the strip above.</summary>
public static class MenuFrame
{
    /// <summary>Room for the strip, which belongs to the screen behind.</summary>
    private const float Strip = 56;

    public static SceneObject Build<T>(string name, Colour theme, T menu, params SceneObject[] content) where T : GameMenu
    {
        var cross = new HalvikButton();
        var frame = new Box(name)
        {
            // The cross comes first: lessons take the first button for it.
            new Theme { colour = theme }, new SoundOnShow { clip = "ui-open" },
            // On a sheet of its own, so that it need not be drawn again for whatever moves on the page.
            new Box("Ground", Rect.Fill(0, 0, 0, -BannersPlace.Height)) { new Canvas { ownOrder = true, order = ScreenOrder.Menus - 1 }, Page(theme) },
            new Seat("Close", Rect.TopRight(16, 72, 64, 64), Rect.TopRight(14, 84, 60, 60))
            {
                Button("", Colours.Stop, Rect.Fill(), cross, "close", 22).As(out var close), new CrossInLessons { menu = menu, cross = close },
            },
            new Seat("Title", Rect.TopLeft(24, 70, 400, 56), Rect.TopCentre(440, 56, 86, -34)) { Heading(out var title) },
            content,
        };
        (menu.closeButton, menu.titleText) = (cross, title);
        menu.topPanelColour = theme;
        menu.closeSoundClip = "ui-close";
        frame.Add(menu);
        frame.Add(new MenuTheme());
        return frame;
    }

    private static Box Heading(out Label title)
    {
        var words = Title("", Rect.Fill(), out title);
        words.Add(new TitleForWindow { label = title });
        return words;
    }

    /// <summary>The left column: the picture, and below it whatever the menu tells.</summary>
    public static Box Side(params SceneObject[] content) => new Seat("Side", Rect.TopLeft(24, 72, 400, 640), Rect.TopCentre(508, 372, 80)) { content };

    /// <summary>The place's own view, with its sign on the lower edge.</summary>
    public static Box View(SceneObject picture, [NotNull] out Picture? sign, out Picture plate, Rect? wide = null, Rect? tall = null) =>
        new Seat("View", wide ?? Rect.Top(252, 60), tall ?? Rect.Top(138, 68))
        {
            picture,
            new Seat("Emblem", Rect.BottomCentre(76, 78, -20), Rect.BottomCentre(64, 66, -16))
            {
                new Picture { sprite = "button", takesPointers = false }.As(out plate), new ThemePart(),
                new Box("Sign", Rect.Fill(11, 9, 11, 14)) { new Picture { takesPointers = false, keepsProportions = true }.As(out sign) },
            },
        };

    /// <summary>Rows below each other. Above them lie the coins and stars of a purchase.</summary>
    public static Box Rows(out Box rows, float tallFrom = 448) => new Seat("List", Rect.Fill(432, 92, 80, 0), Rect.MiddleColumn(540, tallFrom))
    {
        new BoxMask(), new PointerArea(),
        new Box("Rows", Rect.Top(600))
        {
            new VerticalGroup { spacing = 10, padding = new Padding(16, 8), controlsWidth = true, controlsHeight = true, expandsWidth = true },
            new SizeFitter { height = FitSize.Preferred },
        }.As(out rows),
        new ScrollView { content = rows },
    };

    /// <summary>A long list that makes only the rows that are seen.</summary>
    /// <param name="mark">Shows how far it is scrolled.</param>
    public static Box LongList(SceneObject row, float tallFrom = 316, ScrollBar? mark = null) =>
        new Seat("List", Rect.Fill(432, 100, 80, 0), Rect.MiddleColumn(540, tallFrom))
        {
            new BoxMask(), new PointerArea(),
            new Box("Rows", Rect.Top(600, margin: 16)).As(out var content),
            new RecyclingList { content = content, template = row, step = MenuRow.Height + 10, verticalBar = mark }.As(out var list),
            new ListStep { list = list },
        };
}
