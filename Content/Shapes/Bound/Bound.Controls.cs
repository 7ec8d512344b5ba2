/*
 * Joins controls to the data nodes of a panel. A method draws its control, mostly with the method
 * of the same purpose in Shapes, and adds a populator to the box that knows both the node and the
 * control. Callers get only the box back and go on working through the node. The populator is a
 * component of that box, so it shares the box's life.
 */
using System.Numerics;
using Engine;
using Halvik.Ui;

namespace Content;

public static partial class Bound
{
    /// <summary>
    /// The type of the node picks the overload. This one wraps the toggle that Shapes draws; the
    /// one for a switch node builds track and knob itself, because its populator needs the knob to
    /// slide.
    /// </summary>
    public static Box Switch(UiDataStorageNodeToggle node, Rect place)
    {
        var box = Shapes.Switch(place, out var toggle);
        box.Name = node.identifier;
        box.Add(new UiTogglePopulator { toggleData = node, toggle = toggle });
        return box;
    }

    /// <summary>
    /// Two components share the button: the populator slides the knob, and SwitchTrack is given the
    /// track and the group besides. The offset of 48 / 52 is tied to the knob's width of 52, so a
    /// knob of another size needs another offset.
    /// </summary>
    public static Box Switch(UiDataStorageNodeSwitch node, Rect place) => new(node.identifier, place)
    {
        new CanvasGroup().As(out var group),
        new Picture { sprite = "switch" }.As(out var track),
        new Box("Knob", Rect.Left(-2, 52, 52)) { new Picture { sprite = "knob", takesPointers = false } }.As(out var knob),
        new PressButton().As(out var button),
        new UiSwitchPopulator { switchData = node, button = button, slider = knob.BoxTransform, sliderOffset = new(48 / 52f, 0), slideDuration = .18f },
        new SwitchTrack { node = node, button = button, knob = knob, track = track, group = group },
    };

    /// <summary>One of several to choose from.</summary>
    public static Box Choice(string text, Rect place, ToggleGroup group, UiDataStorageNodeToggle node)
    {
        // Choices that exclude each other must be given the same group, while each has a node of
        // its own.
        var box = Shapes.Choice(text, place, group, out var toggle);
        box.Add(new UiTogglePopulator { toggleData = node, toggle = toggle });
        return box;
    }

    /// <summary>Fewer, the number, more.</summary>
    public static Box Stepper(UiDataStorageNodeButton fewer, UiDataStorageNodeRawText number, UiDataStorageNodeButton more, Rect place) => new(number.identifier, place)
    {
        new Box("Ground", Rect.Fill(20, 0, 20, 4)) { Shapes.Plate("pill", Colours.Slate) },
        Title(number, Rect.Fill(76, 0, 76, 4), 46),
        new Box("Fewer", Rect.LeftColumn(76)) { Button(fewer, "", Colours.Neutral, Rect.Fill(), "minus", 30) },
        new Box("More", Rect.RightColumn(76)) { Button(more, "", Colours.Neutral, Rect.Fill(), "plus", 30) },
    };

    public static Box Slider(UiDataStorageNodeSlider node, Rect place, Colour colour)
    {
        // The box keeps the name that Shapes gives it. Only some of these methods name it after
        // the node, so a search by identifier does not find this one.
        var box = Shapes.SliderBar(place, colour, out var slider);
        box.Add(new UiSliderPopulator { sliderData = node, slider = slider });
        return box;
    }

    /// <summary>A field to type into. The node sets its limits.</summary>
    public static Box Field(UiDataStorageNodeInput node, string hint, Rect place)
    {
        // The hint belongs to the drawn field alone; the populator is not told of it.
        var box = Shapes.Field(hint, place, out var field);
        box.Add(new UiInputPopulator { inputData = node, inputField = field });
        return box;
    }

    /// <summary>Asks for a line of text on a sheet, and shows it.</summary>
    public static Box EntryField(UiDataStorageNodeTextEntryButton node, UiDataStorageNodeRawText shown, Rect place, int limit = 60) => new(node.identifier, place)
    {
        new Picture { sprite = "chip", colour = Colour.White }.As(out var plate),
        Text(shown, Rect.Fill(16, 4, 16, 4), weight: Weight.Medium),
        new PressButton { target = plate }.As(out var button),
        new UiTextEntryButtonPopulator { buttonData = node, button = button, characterLimit = limit },
    };

    /// <summary>Asks for an e-mail address on a sheet, and warns of one that can't be right.</summary>
    public static Box MailField(UiDataStorageNodeTextEntryButton node, UiDataStorageNodeRawText shown, Rect place)
    {
        // Changes the caller's node: it is tied to the text that shows the address, which
        // EntryField does not do. The words end 52 before the right edge, because the warning
        // takes 10 + 40 there.
        node.displayText = shown;
        return new Box(node.identifier, place)
        {
            new Picture { sprite = "chip", colour = Colour.White }.As(out var plate),
            Text(shown, Rect.Fill(16, 4, 52, 4), weight: Weight.Medium),
            new Box("Warning", Rect.Right(10, 40, 40)) { new Picture { sprite = "alert", takesPointers = false }.As(out var alert) },
            new PressButton { target = plate }.As(out var button),
            new UiEmailEntryButtonPopulator { buttonData = node, button = button, alertImage = alert },
        };
    }
}
