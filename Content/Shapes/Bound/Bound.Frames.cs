using Engine;
using Halvik.Ui;

namespace Content;

public static partial class Bound
{
    /// <summary>The cross that every menu has at the same place.</summary>
    public static Box CloseButton(UiDataStorageNodeButton node) => new Seat("Close", Rect.TopRight(16, 72, 64, 64), Rect.TopRight(14, 84, 60, 60))
    {
        Cross(node, Rect.Fill()),
    };

    public static Box Cross(UiDataStorageNodeButton node, Rect place) => Button(node, "", Colours.Stop, place, "close", 22);

    /// <summary>Above all else in its frame.</summary>
    public static Box WithCross(this Box frame, UiDataStorageNodeButton node)
    {
        frame.Add(Cross(node, Rect.TopRight(-12, -8, 64, 64)));
        return frame;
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
