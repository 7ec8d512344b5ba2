namespace Window;

/// <summary>Where a window lies, in pixels of all screens together, counted from the top left one's corner.</summary>
public readonly record struct WindowPlace(int X, int Y, int Width, int Height)
{
    /// <summary>Its upper edge, where it is taken hold of, lies on this screen, and it is no larger than that.</summary>
    public bool LiesOn(WindowPlace screen) => X + Width / 2 is var middle && middle >= screen.X && middle < screen.X + screen.Width
        && Y >= screen.Y && Y < screen.Y + screen.Height && Width <= screen.Width && Height <= screen.Height;
}
