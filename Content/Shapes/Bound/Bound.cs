using Engine;
using Halvik.Ui;

namespace Content;

/// <summary>
/// The shapes of <see cref="Shapes"/>, bound to the data nodes of a panel. A node of the wrong kind does not compile.
/// Write <c>using static Content.Bound;</c>.
/// </summary>
public static partial class Bound
{
    /// <summary>Plain words.</summary>
    public static Box Text(UiDataStorageNodeTextCommon node, Rect place, float size = 24, Colour? colour = null, Align align = Align.Left, Weight weight = Weight.Bold)
    {
        var box = Shapes.Text("", place, out var label, size, colour, align, weight);
        box.Name = node.identifier;
        box.Add(For(node, label));
        return box;
    }

    /// <summary>Swollen words: amounts, costs, titles.</summary>
    public static Box Title(UiDataStorageNodeTextCommon node, Rect place, float size = 36, Colour? colour = null, Align align = Align.Centre)
    {
        var box = Shapes.Title("", place, out var label, size, colour, align);
        box.Name = node.identifier;
        box.Add(For(node, label));
        return box;
    }

    /// <summary>Dark pill with an icon and an amount.</summary>
    public static Box Counter(string icon, UiDataStorageNodeRawText node, Rect place)
    {
        var box = Shapes.Counter(icon, place, out var number);
        box.Add(For(node, number));
        return box;
    }

    /// <summary>A small dark pill with the time that is left, with or without a clock.</summary>
    public static Box TimePill(UiDataStorageNodeTimer node, Rect place, float size = 22, bool hasClock = true)
    {
        var time = Text(node, hasClock ? Rect.Centre(100, size * 1.4f) : Rect.Fill(5, 0, 5, 0), size, Colour.White, Align.Centre).Shrinking();
        return new Box(node.identifier + " pill", place)
        {
            new Picture { sprite = "timer", borderScale = 2, colour = Colours.Slate, takesPointers = false },
            hasClock ? new Box("Words", Rect.Fill(8, 0, 14, 0)) { Shapes.Sign("clock", size * 1.3f, time) } : time,
        };
    }

    /// <summary>A button with a fixed word, a key of the text tables.</summary>
    public static Box Button(UiDataStorageNodeButton node, string text, Colour colour, Rect place, string? icon = null, float size = 30) =>
        Button(node, text, colour, place, out _, icon, size);

    /// <summary>Hands over its words, for those that change.</summary>
    public static Box Button(UiDataStorageNodeButton node, string text, Colour colour, Rect place, out Label words, string? icon = null, float size = 30) =>
        Press(node, Shapes.Button(text, colour, place, new HalvikButton().As(out var button), out words, icon, size), button);

    /// <summary>A button whose words come from a node, such as a cost.</summary>
    public static Box Button(UiDataStorageNodeButton node, UiDataStorageNodeTextCommon text, Colour colour, Rect place, string? icon = null, float size = 30)
    {
        var box = Shapes.Button(" ", colour, place, new HalvikButton().As(out var button), out var label, icon, size);
        label.Object.Add(For(text, label));
        return Press(node, box, button);
    }

    /// <summary>To the next one, or back.</summary>
    public static Box Arrow(UiDataStorageNodeButton node, Rect place, bool toLeft = false)
    {
        var button = Button(node, "", Colours.Neutral, place, "arrow", 26);
        if (toLeft)
            button.FindNamed("Words")!.Transform.LocalScale = new(-1, 1, 1);
        return button;
    }

    /// <summary>A dark bar that fills, perhaps with words on it.</summary>
    public static Box Bar(UiDataStorageNodeProgress node, Colour colour, Rect place, UiDataStorageNodeTextCommon? words = null, float size = 22)
    {
        var box = Shapes.Bar(place, colour, out var fill);
        box.Add(new UiProgressPopulator { progressData = node, progressBar = fill, smoothing = .001f });
        if (words.Live is { } text)
            box.Add(Title(text, Rect.Fill(), size));
        return box;
    }

    /// <summary>A ring that fills clockwise, with room for words in its middle.</summary>
    public static Box Ring(UiDataStorageNodeProgress node, Colour colour, Rect place, params SceneObject[] inside)
    {
        var ring = Shapes.Ring(place, colour, out var fill, inside);
        ring.Add(new UiProgressPopulator { progressData = node, filledImage = fill, smoothing = .001f });
        return ring;
    }

    /// <summary>A picture whose sprite and colour a node decides.</summary>
    public static Box Image(UiDataStorageNodeImage node, Rect place, string? sprite = null, bool keepsProportions = true) => new(node.identifier, place)
    {
        new Picture { sprite = sprite, keepsProportions = keepsProportions, takesPointers = false }.As(out var picture),
        new UiImagePopulator { image = picture, imageData = node },
    };

    /// <summary>Shows or hides a part of the panel.</summary>
    public static Box Shown(UiDataStorageNodeEnable node, Rect place, params SceneObject[] content)
    {
        var part = new Box(node.identifier) { content };
        return new Box(node.identifier + " place", place) { part, new UiEnablePopulator { enableData = node, enableGameObject = part } };
    }

    /// <summary>Makes a box the template of a list's rows, or a part of one. All that is bound in it belongs to the row.</summary>
    public static Box Cell(UiDataStorageNodeCell row, Box box)
    {
        var elements = new List<UiPopulator>();
        Gather(box, elements);
        box.Add(new UiCellPopulator { cellData = row, cellElementList = [.. elements] });
        return box;
    }

    /// <summary>Makes a copy of the template for each row of a list. Both stand in the same parent.</summary>
    public static UiListPopulator Copies(UiDataStorageNodeList list, Box template, UiListOrderPopulator? order = null) =>
        new() { listData = list, element = template.Get<UiCellPopulator>(), order = order, orderAfterElement = true };

    private static void Gather(SceneObject box, List<UiPopulator> elements)
    {
        // A cell within the cell looks after its own parts.
        if (box.Get<UiCellPopulator>().Live is { } inner)
        {
            elements.Add(inner);
            return;
        }
        elements.AddRange(box.Components.OfType<UiPopulator>());
        foreach (var child in box.Children)
            Gather(child, elements);
    }

    /// <summary>Makes any box with something to press on it tell a node of presses.</summary>
    public static Box Press(UiDataStorageNodeButton node, Box box, PressButton button)
    {
        box.Add(new UiButtonPopulator { buttonData = node, button = button });
        return box;
    }

    /// <summary>The populator that shows a text node on a label.</summary>
    public static UiPopulator For(UiDataStorageNodeTextCommon node, Label label) => node.Live switch
    {
        UiDataStorageNodeText text => new UiTextMeshProPopulator { textData = text, text = label },
        UiDataStorageNodeRawText text => new UiRawTextMeshProPopulator { textData = text, text = label },
        _ => throw new ArgumentException($"No populator shows a {node.GetType().Name}."),
    };
}
