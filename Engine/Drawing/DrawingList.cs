namespace Engine;

/// <summary>What there is to draw. The window fills in who draws it; without a window nothing is drawn.</summary>
public sealed class DrawingList
{
    /// <summary>Draws one picture of the present state.</summary>
    public Action? Painter { get; set; }

    internal void Draw() => Painter?.Invoke();
}
