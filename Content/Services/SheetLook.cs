using Engine;
using Game.Services;
using static Content.Shapes;

namespace Content;

/// <summary>A title, a few lines, perhaps switches, and the ways out, one below the other. The sheet is as high as they need.</summary>
internal static class SheetLook
{
    private const float Width = 508, TitleHeight = 40, Switches = 42, ButtonHeight = 68;

    public static SceneObject Build(Sheet sheet, Box screen)
    {
        var frame = ServiceOverlays.Frame(screen, Rect.Centre(Width, 300), Rect.Centre(Width, 300));
        frame.Add(new VerticalGroup { spacing = 10, padding = new Padding(30, 26, 30, 34), controlsWidth = true, controlsHeight = true, expandsWidth = true });
        frame.Add(new SizeFitter { height = FitSize.Preferred });
        frame.Add(Line(TitleHeight, sheet.Icon.Length > 0
            ? new Box("Title") { Icon(sheet.Icon, Rect.Left(0, 40, 40)), Text(sheet.Title, Rect.Fill(52, 0, 0, 0), 30) }
            : Text(sheet.Title, Rect.Fill(), 30, align: Align.Centre)));
        if (sheet.Body.Length > 0)
            frame.Add(Text(sheet.Body, Rect.Top(60), 22, Colours.Soft, sheet.Icon.Length > 0 ? Align.Left : Align.Centre, Weight.Medium).Wrapped());
        foreach (var one in sheet.Switches)
            frame.Add(Line(Switches, Switch(one)));
        foreach (var way in sheet.Buttons)
        {
            frame.Add(Line(ButtonHeight, Button(way.Text, way.IsMain ? Colours.Buy : Colours.Neutral, Rect.Fill(), out var press, size: 26)));
            press.Clicked += () => sheet.Press(way);
        }
        return screen;
    }

    private static Box Line(float height, Box content) => new(content.Name + " line") { new LayoutElement { minimumHeight = height, preferredHeight = height }, content };

    private static Box Switch(SheetSwitch one)
    {
        var row = new Box(NameOf(one.Text))
        {
            Text(one.Text, Rect.Fill(0, 0, 84, 0), 21, weight: Weight.Medium).Shrinking(.6f),
            new Box("Small", Rect.Right(-12, 96, 52)) { Shapes.Switch(Rect.Fill(), out var toggle, one.On) }.As(out var small),
        };
        small.Transform.LocalScale = new(.7f, .7f, 1);
        toggle.Changed += on => one.On = on;
        return row;
    }
}
