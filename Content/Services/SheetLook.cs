/*
 * Stacks the parts of a sheet in a vertical group, so that its height follows from what it holds.
 * Build takes the common frame from ServiceOverlays and adds title, texts, switches and ways out
 * in the order in which they appear; empty texts and an empty list of switches add nothing. Grid
 * sizes the cells for wide and tall windows. Way and Switch connect a cell to the sheet's data.
 */
using Engine;
using Game.Services;
using static Content.Shapes;

namespace Content;

/// <summary>A title, a few lines, perhaps switches, and the ways out, one below the other. The sheet is as high as they need.</summary>
internal static class SheetLook
{
    /// <summary>
    /// Counts twice: as the group's padding and in the cell widths that Grid works out. Both have
    /// to agree for the cells to fill the line.
    /// </summary>
    private const int Margin = 30;
    private const float Narrow = 508, Broad = 900, Gap = 10, TitleHeight = 40, SwitchHeight = 42, ButtonHeight = 68;

    public static SceneObject Build(Sheet sheet, Box screen)
    {
        // A long list takes two columns where there is room for them.
        var width = sheet.Switches.Count > 0 ? Broad : Narrow;
        // The height of 300 is only a start; the size fitter below replaces it with what the
        // content asks for.
        var frame = ServiceOverlays.Frame(screen, Rect.Centre(width, 300), Rect.Centre(Narrow, 300));
        frame.Add(new VerticalGroup { spacing = Gap, padding = new Padding(Margin, 26, Margin, 34), controlsWidth = true, controlsHeight = true, expandsWidth = true });
        frame.Add(new SizeFitter { height = FitSize.Preferred });
        frame.Add(new Box("Title line")
        {
            new LayoutElement { minimumHeight = TitleHeight, preferredHeight = TitleHeight },
            sheet.Icon.Length > 0
                ? new Box("Title") { Icon(sheet.Icon, Rect.Left(0, 40, 40)), Text(sheet.Title, Rect.Fill(52, 0, 0, 0), 30) }
                : Text(sheet.Title, Rect.Fill(), 30, align: Align.Centre).Shrinking(),
        });
        if (sheet.Body.Length > 0)
            frame.Add(Text(sheet.Body, Rect.Top(60), 22, Colours.Soft, sheet.Icon.Length > 0 ? Align.Left : Align.Centre, Weight.Medium).Wrapped());
        if (sheet.Note.Length > 0)
            frame.Add(Text(sheet.Note, Rect.Top(30), 20, Colours.Soft, Align.Centre, Weight.Medium).Wrapped());
        // In a broad sheet a cell is (900 - 60 - 20) / 2 = 410 wide. In tall windows there is one
        // column of 508 - 60 = 448.
        if (sheet.Switches.Count > 0)
            frame.Add(Grid("Switches", width, 2, SwitchHeight, sheet.Switches.Select(Switch)));
        // Hidden ways go before the columns are counted, or they would leave gaps. A broad sheet
        // sets the rest side by side, three of them about 267 wide each; a narrow one stacks them.
        var ways = sheet.Buttons.Where(way => !way.IsHidden).ToArray();
        frame.Add(Grid("Ways out", width, width == Broad ? ways.Length : 1, ButtonHeight, ways.Select(way => Way(sheet, way))));
        return screen;
    }

    /// <summary>One column in narrow windows.</summary>
    private static Box Grid(string name, float width, int columns, float height, IEnumerable<Box> cells) => new(name)
    {
        new GridGroup { spacing = new(Gap * 2, Gap) }.As(out var grid),
        new GridForWindow
        {
            grid = grid, wideColumns = columns, tallColumns = 1,
            wide = new((width - Margin * 2 - (columns - 1) * Gap * 2) / columns, height), tall = new(Narrow - Margin * 2, height),
        },
        cells,
    };

    private static Box Way(Sheet sheet, SheetButton way)
    {
        var box = Button(way.Text, way.IsMain ? Colours.Buy : Colours.Neutral, Rect.Fill(), out var press, size: 26);
        press.Clicked += () => sheet.Press(way);
        return box;
    }

    private static Box Switch(SheetSwitch one)
    {
        var row = new Box(NameOf(one.Text))
        {
            Text(one.Text, Rect.Fill(0, 0, 84, 0), 21, weight: Weight.Medium).Shrinking(.6f),
            new Box("Small", Rect.Right(0, 96, 52)) { Shapes.Switch(Rect.Fill(), out var toggle, one.On) }.As(out var small),
        };
        // Scaling shrinks what is drawn, not the box: 52 high becomes about 36, which fits the row
        // of 42.
        small.Transform.LocalScale = new(.7f, .7f, 1);
        // Written to the switch at once, not when the sheet closes, so nothing here takes a change
        // back, whichever way the player leaves.
        toggle.Changed += on => one.On = on;
        return row;
    }
}
