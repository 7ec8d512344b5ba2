/*
 * Tracks the rectangle that is still free for layout: all moves and indents end in the one Move of
 * two floats, which shifts the upper left corner and shrinks the size by the same amounts, so the
 * opposite corner stays put.
 */
using System.Numerics;
using Engine;

namespace Halvik.Gui;

public interface IGuiPositioning
{
    RectArea position { get; }
    void MoveHorizontal(float delta);
    void MoveVertical(float delta);
    void Move(Vector2 delta);
    void Move(float deltaX, float deltaY);
}

/// <summary>The room that is left. Moving on takes away from it.</summary>
public sealed class GuiPositioning(RectArea initialPosition) : IGuiPositioning
{
    private int internalIndentLevel;

    public RectArea initialPosition { get; } = initialPosition;
    public RectArea position { get; private set; } = initialPosition;

    public int indentLevel
    {
        get => internalIndentLevel;
        set
        {
            // Moves by the difference alone: from level 1 to 3 by two spacings, and back again by
            // minus two.
            MoveHorizontal((value - internalIndentLevel) * GuiElementVerticalGroup.indentSpacing);
            internalIndentLevel = value;
        }
    }

    public void MoveHorizontal(float delta) => Move(delta, 0);
    public void MoveVertical(float delta) => Move(0, delta);
    public void Move(Vector2 delta) => Move(delta.X, delta.Y);
    public void Move(float deltaX, float deltaY) => position = new(position.X + deltaX, position.Y + deltaY, position.Width - deltaX, position.Height - deltaY);

    public void Reset()
    {
        position = initialPosition;
        // Set through the field, because the property would move the restored rectangle again.
        internalIndentLevel = 0;
    }
}
