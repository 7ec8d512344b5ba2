namespace Window;

/// <summary>Where a window lies, in pixels of all screens together, counted from the top left one's corner.</summary>
public readonly record struct WindowPlace(int X, int Y, int Width, int Height)
{
    /// <summary>Its upper edge, where it is taken hold of, lies on this screen, and it is no larger than that.</summary>
    public bool LiesOn(WindowPlace screen) => X + Width / 2 is var middle && middle >= screen.X && middle < screen.X + screen.Width
        && Y >= screen.Y && Y < screen.Y + screen.Height && Width <= screen.Width && Height <= screen.Height;

    /// <summary>In the middle of a screen, with room around it for its title and a task bar. Where pixels are small, it takes more of them.</summary>
    public static WindowPlace InMiddleOf(WindowPlace screen, int width, int height, float pixelsPerPoint)
    {
        const float most = .86f;
        var scale = MathF.Min(pixelsPerPoint, most * MathF.Min((float)screen.Width / width, (float)screen.Height / height));
        (width, height) = ((int)MathF.Round(width * scale), (int)MathF.Round(height * scale));
        return new(screen.X + (screen.Width - width) / 2, screen.Y + (screen.Height - height) / 2, width, height);
    }
}
