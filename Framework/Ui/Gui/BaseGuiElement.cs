/*
 * Sets the contract by which the parts of a debug view are laid out and drawn. A container first
 * calls CalculateBounds, which measures the element and adds its padding, and later hands the
 * place it settled on to Render. Render wraps the derived RenderElement, which does the drawing
 * and reports whether a value has changed.
 */
using System.Numerics;
using Engine;

namespace Halvik.Gui;

public interface IGuiElement
{
    bool enabled { get; set; }
    RectArea CalculateBounds(IGuiPositioning positioning);
    GuiPadding padding { get; }
    GuiAlignment? alignment { get; }

    /// <summary>True when a value has changed.</summary>
    bool Render(RectArea rectangle);
}

public interface IGuiElementGroup
{
    void AddElement(IGuiElement element);
}

/// <summary>A part of a debug view that measures itself and draws itself into the place it gets.</summary>
public abstract class BaseGuiElement(GuiFormat? format) : IGuiElement, IDisposable
{
    protected readonly GuiFormat format = format ?? GuiFormat.blank;

    public virtual bool enabled { get; set; } = true;
    public virtual GuiPadding padding => format.padding;
    public virtual GuiAlignment? alignment => format.alignment;

    protected virtual DebugLook? defaultStyle => null;
    /// <summary>
    /// The format's look wins over the default of the type. When both are null, Measure gives zero
    /// and only the padding takes up room.
    /// </summary>
    protected DebugLook? Style => format.style ?? defaultStyle;

    public virtual RectArea CalculateBounds(IGuiPositioning positioning) =>
        new(new(positioning.position.X, positioning.position.Y), padding.CalculatePaddedSize(Measure()));

    public virtual bool Render(RectArea rectangle)
    {
        var pad = GuiSkin.current.Pad;
        // The usable state belongs to the shared pad, so the earlier one is put back for whatever
        // draws next.
        var wasUsable = pad.isUsable;
        pad.isUsable = enabled;
        var hasChanged = RenderElement(rectangle);
        pad.isUsable = wasUsable;
        return hasChanged;
    }

    public virtual void Dispose() => GC.SuppressFinalize(this);

    protected abstract bool RenderElement(RectArea rectangle);

    protected virtual Vector2 Measure() => Style?.Measure(format.content.text) ?? Vector2.Zero;

    /// <summary>Its place without what the padding keeps free.</summary>
    protected Rect Inside(RectArea rectangle) =>
        GuiSkin.Place(new(rectangle.X + padding.left, rectangle.Y + padding.top, rectangle.Width - padding.size.X, rectangle.Height - padding.size.Y));
}
