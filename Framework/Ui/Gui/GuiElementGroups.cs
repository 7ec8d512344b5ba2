/*
 * Stacks debug elements in a row or a column and treats them as one element. CalculateBounds walks
 * the children with a positioning of its own, and the derived UpdatePositioning places a child and
 * moves on past it. RenderElement reads the places kept from that walk, so a layout has to come
 * before drawing. Groups can hold groups: measuring a child group lays out its children, and a
 * change inside it travels up through the results of Render.
 */
using Engine;

namespace Halvik.Gui;

/// <summary>Elements that stand beside or below one another. They are laid out once by <see cref="CalculateBounds"/> and then drawn in each pass.</summary>
public abstract class BaseGuiElementGroup(GuiFormat? format, Action? onElementsChanged) : BaseGuiElement(format), IGuiElementGroup
{
    private readonly List<IGuiElement> elements = [];
    private RectArea[] elementBounds = [];
    private RectArea bounds;

    /// <summary>A value below has changed.</summary>
    public event Action? onElementsChanged = onElementsChanged;

    public virtual void AddElement(IGuiElement element) => elements.Add(element);

    /// <summary>
    /// The old places stay until the next CalculateBounds, so lay the group out again after
    /// refilling it.
    /// </summary>
    public void Reset() => elements.Clear();

    public override RectArea CalculateBounds(IGuiPositioning positioning)
    {
        var outer = positioning.position;
        var inner = new GuiPositioning(outer with { Width = outer.Width - padding.right, Height = outer.Height - padding.bottom });
        inner.Move(padding.topLeft);
        // Starts as the top left padding alone, grows over the children and gets the right and
        // bottom padding last. With 5 on all sides and a child of 100 by 20 placed 5 in and 5
        // down, it goes from 5 by 5 to 105 by 25 to 110 by 30.
        bounds = new(outer.X, outer.Y, padding.left, padding.top);
        elementBounds = new RectArea[elements.Count];
        for (var i = 0; i < elementBounds.Length; i++)
        {
            elementBounds[i] = UpdatePositioning(inner, elements[i]);
            bounds = bounds.Union(elementBounds[i]);
        }
        return bounds = bounds with { Width = bounds.Width + padding.right, Height = bounds.Height + padding.bottom };
    }

    protected abstract RectArea UpdatePositioning(IGuiPositioning positioning, IGuiElement element);

    /// <summary>
    /// Draws at the places kept by the last layout, not at the rectangle passed in.
    /// </summary>
    protected override bool RenderElement(RectArea rectangle)
    {
        if (elements.Count == 0)
            return false;
        if (Style is { } style)
            GuiSkin.current.Pad.Label(GuiSkin.Place(bounds), format.content.text, style);
        var hasChanged = false;
        // Elements that were added since the last layout have no place yet.
        for (var i = 0; i < elementBounds.Length && i < elements.Count; i++)
            hasChanged |= elements[i].Render(elementBounds[i]);
        if (hasChanged)
            onElementsChanged?.Invoke();
        return hasChanged;
    }
}

public class GuiElementHorizontalGroup(GuiFormat? format = null, Action? onElementsChanged = null) : BaseGuiElementGroup(format, onElementsChanged)
{
    public static GuiElementHorizontalGroup Create(IGuiElementGroup group, GuiFormat? format = null)
    {
        var element = new GuiElementHorizontalGroup(format);
        group.AddElement(element);
        return element;
    }

    /// <summary>An element that asks for no width of its own takes all that is left.</summary>
    protected override RectArea UpdatePositioning(IGuiPositioning positioning, IGuiElement element)
    {
        var (place, size) = (positioning.position, element.CalculateBounds(positioning));
        // An alignment that bounds only the height still counts here: its width bounds of 0 give
        // back the measured width, so a child that measures 50 stays 50 wide even with 300 left.
        var width = element.alignment?.CalculateWidth(size.Width) ?? Math.Max(place.Width, size.Width);
        positioning.MoveHorizontal(width);
        return new(place.X, place.Y, width, size.Height);
    }
}

public class GuiElementVerticalGroup(GuiFormat? format = null, Action? onElementsChanged = null) : BaseGuiElementGroup(format, onElementsChanged)
{
    public const float indentSpacing = 10;

    public static GuiElementVerticalGroup Create(IGuiElementGroup group, GuiFormat? format = null)
    {
        var element = new GuiElementVerticalGroup(format);
        group.AddElement(element);
        return element;
    }

    protected override RectArea UpdatePositioning(IGuiPositioning positioning, IGuiElement element)
    {
        var (place, size) = (positioning.position, element.CalculateBounds(positioning));
        positioning.MoveVertical(size.Height);
        return new(place.X, place.Y, Math.Max(place.Width, size.Width), size.Height);
    }
}
