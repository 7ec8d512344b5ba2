/*
 * Supplies the ready-made parts of a debug view: text, buttons, on/off values and gaps. The static
 * Create methods build an element and add it to a group, which from then on lays it out and draws
 * it. Input arrives during drawing, as the pad's button and toggle calls return what the player
 * did. Only a changed value makes RenderElement return true, and that is what sets off the group's
 * onElementsChanged.
 */
using System.Numerics;
using Engine;

namespace Halvik.Gui;

public class GuiElementLabel(GuiFormat format) : BaseGuiElement(format)
{
    /// <summary>Shown in place of the format's text, for readings that change.</summary>
    public string? text { get; set; }

    protected override DebugLook defaultStyle => GuiSkin.current.label;

    public static GuiElementLabel Create(IGuiElementGroup group, GuiFormat format)
    {
        var element = new GuiElementLabel(format);
        group.AddElement(element);
        return element;
    }

    protected override bool RenderElement(RectArea rectangle)
    {
        // Only the drawing uses text. The room was measured from the format's text, so a longer
        // reading does not widen the place.
        GuiSkin.current.Pad.Label(Inside(rectangle), text ?? format.content.text, Style);
        return false;
    }
}

public class GuiElementButton(GuiFormat format, Action? onPressed) : BaseGuiElement(format)
{
    public event Action? onPressed = onPressed;

    /// <summary>Shown in place of the format's text, for buttons that say what is chosen.</summary>
    public string? text { get; set; }

    protected override DebugLook defaultStyle => GuiSkin.current.button;

    public static GuiElementButton Create(IGuiElementGroup group, GuiFormat format, Action? onPressed)
    {
        var element = new GuiElementButton(format, onPressed);
        group.AddElement(element);
        return element;
    }

    protected override bool RenderElement(RectArea rectangle)
    {
        // Listeners run in the middle of the drawing pass. A press changes no value, so the result
        // stays false and the group raises no change for it.
        if (GuiSkin.current.Pad.Button(Inside(rectangle), text ?? format.content.text, Style))
            onPressed?.Invoke();
        return false;
    }
}

/// <summary>An element with a value that the player may change.</summary>
public abstract class BaseGuiElementValue<T>(GuiFormat format, T initialValue, Action<T>? onValueChanged) : BaseGuiElement(format)
{
    private bool valueHasChanged;
    private T internalValue = initialValue;

    public event Action<T>? onValueChanged = onValueChanged;

    /// <summary>Listeners hear of the new value before it is kept.</summary>
    public T value
    {
        get => internalValue;
        set
        {
            // Setting an equal value does nothing, which lets a toggle assign its state in each
            // pass without waking listeners.
            if (EqualityComparer<T>.Default.Equals(internalValue, value))
                return;
            // While listeners run, value still reads as the old one, so they must go by their
            // argument. One that throws keeps the new value from being stored.
            onValueChanged?.Invoke(value);
            internalValue = value;
            valueHasChanged = true;
        }
    }

    /// <summary>Whether the value has changed since somebody last asked.</summary>
    protected bool TakeChange()
    {
        // Asking clears the mark, so a change is reported once. A toggle set by code between two
        // passes is reported by its next Render.
        var hasChanged = valueHasChanged;
        valueHasChanged = false;
        return hasChanged;
    }
}

public class GuiElementToggle(GuiFormat format, bool initialValue, Action<bool>? onValueChanged = null) : BaseGuiElementValue<bool>(format, initialValue, onValueChanged)
{
    protected override DebugLook defaultStyle => GuiSkin.current.toggle;

    public static GuiElementToggle Create(IGuiElementGroup group, GuiFormat format, bool initialValue, Action<bool>? onValueChanged = null)
    {
        var element = new GuiElementToggle(format, initialValue, onValueChanged);
        group.AddElement(element);
        return element;
    }

    protected override bool RenderElement(RectArea rectangle)
    {
        value = GuiSkin.current.Pad.Toggle(Inside(rectangle), format.content.text, value, Style);
        return TakeChange();
    }
}

public class GuiElementSpacing(Vector2 spacing) : BaseGuiElement(null)
{
    private const float DefaultHorizontal = 4, DefaultVertical = 4;

    public static GuiElementSpacing Create(IGuiElementGroup group, float spacing) => Create(group, new Vector2(spacing));
    public static GuiElementSpacing Create(IGuiElementGroup group, float horizontalSpacing, float verticalSpacing) => Create(group, new Vector2(horizontalSpacing, verticalSpacing));
    public static GuiElementSpacing CreateDefault(IGuiElementGroup group) => Create(group, DefaultHorizontal, DefaultVertical);

    public static GuiElementSpacing Create(IGuiElementGroup group, Vector2 spacing)
    {
        var element = new GuiElementSpacing(spacing);
        group.AddElement(element);
        return element;
    }

    /// <summary>
    /// The blank format that it falls back on has no padding, so the measured size is exactly the
    /// spacing.
    /// </summary>
    protected override Vector2 Measure() => spacing;
    protected override bool RenderElement(RectArea rectangle) => false;
}
