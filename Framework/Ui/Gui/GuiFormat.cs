/*
 * Holds the values that tell an element what to show and how much room to take. BaseGuiElement
 * reads content, style and padding from its format to measure and draw, while a horizontal group
 * uses the alignment to settle widths. The fields are readonly, so one format can serve many
 * elements. A string or a GuiContent converts to a format without a style, which leaves the look
 * to the type of the element.
 */
using System.Numerics;
using Engine;

namespace Halvik.Gui;

public readonly record struct GuiPadding(float top, float left, float bottom, float right)
{
    public static readonly GuiPadding zero;

    public Vector2 topLeft => new(left, top);
    public Vector2 bottomRight => new(right, bottom);
    public Vector2 size => new(left + right, top + bottom);

    /// <summary>
    /// The parameter hides the property of the same name, hence this.size. With the default padding
    /// of 1 above and below, 100 by 20 becomes 100 by 22.
    /// </summary>
    public Vector2 CalculatePaddedSize(Vector2 size) => size + this.size;
}

/// <summary>Bounds for an element's size; 0 leaves it free.</summary>
public readonly record struct GuiAlignment(Vector2 minSize, Vector2 maxSize)
{
    public static GuiAlignment FixedWidth(float width) => FixedSize(width, 0);
    public static GuiAlignment FixedHeight(float height) => FixedSize(0, height);
    public static GuiAlignment FixedSize(float size) => FixedSize(size, size);
    public static GuiAlignment FixedSize(float horizontal, float vertical) => FixedSize(new Vector2(horizontal, vertical));
    public static GuiAlignment FixedSize(Vector2 size) => new(size, size);

    public float CalculateWidth(float width) => Within(width, minSize.X, maxSize.X);
    public float CalculateHeight(float height) => Within(height, minSize.Y, maxSize.Y);

    /// <summary>
    /// A bound of 0 or less is skipped. FixedWidth(80) turns both 30 and 120 into 80, while a
    /// smallest of 50 with a largest of 0 turns 30 into 50 and leaves 120 alone.
    /// </summary>
    private static float Within(float length, float smallest, float largest) =>
        smallest > 0 && length < smallest ? smallest : largest > 0 && length > largest ? largest : length;
}

/// <summary>What an element says, how it looks and how much room it keeps free.</summary>
public class GuiFormat
{
    public readonly GuiContent content;
    public readonly DebugLook? style;
    public readonly GuiPadding padding;
    public readonly GuiAlignment? alignment;

    /// <summary>
    /// Missing content becomes GuiContent.none, so readers need no null check and hasContent can
    /// compare against it.
    /// </summary>
    public GuiFormat(GuiContent? content, DebugLook? style, float top, float left, float bottom, float right, GuiAlignment? alignment = null) =>
        (this.content, this.style, padding, this.alignment) = (content ?? GuiContent.none, style, new(top, left, bottom, right), alignment);

    public GuiFormat(GuiContent? content, DebugLook? style) : this(content, style, defaultPadding)
    {
    }

    public GuiFormat(DebugLook? style) : this(null, style)
    {
    }

    private GuiFormat(GuiContent? content, DebugLook? style, GuiPadding padding) : this(content, style, padding.top, padding.left, padding.bottom, padding.right)
    {
    }

    public static GuiPadding defaultPadding { get; } = new(1, 0, 1, 0);

    public static GuiFormat blank => Host.Own<Shared>().Blank;
    public static GuiFormat box => Host.Own<Shared>().Box;
    public static GuiFormat button => Host.Own<Shared>().Button;
    public static GuiFormat label => Host.Own<Shared>().Label;

    public bool hasStyle => style is not null;
    public bool hasContent => content != GuiContent.none;

    public Vector2 CalculatePaddedSize(Vector2 size) => padding.CalculatePaddedSize(size);

    public static implicit operator GuiFormat(string text) => new(text, null);
    public static implicit operator GuiFormat(GuiContent content) => new(content, null);

    /// <summary>They follow the skin that the game has when they are first asked for.</summary>
    private sealed class Shared
    {
        /// <summary>
        /// The four are built together, so asking even for blank reads the current skin and settles
        /// the looks of the others. They have no padding, unlike a format made from a style alone,
        /// which gets the default.
        /// </summary>
        public readonly GuiFormat Blank = new(null, null, GuiPadding.zero);
        public readonly GuiFormat Box = new(null, GuiSkin.current.box, GuiPadding.zero);
        public readonly GuiFormat Button = new(null, GuiSkin.current.button, GuiPadding.zero);
        public readonly GuiFormat Label = new(null, GuiSkin.current.label, GuiPadding.zero);
    }
}
