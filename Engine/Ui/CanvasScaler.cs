using System.Numerics;

namespace Engine;

public enum CanvasScaling
{
    Constant,
    WithScreen,
    Physical,
}

public enum ScreenMatch
{
    WidthOrHeight,
    Expand,
    Shrink,
}

/// <summary>Says how many pixels a unit of its canvas has. Asked again in every frame, so it follows the window.</summary>
public class CanvasScaler : Component
{
    public CanvasScaling scaling = CanvasScaling.WithScreen;
    public float factor = 1;
    public Vector2 referenceSize = new(1280, 720);
    public ScreenMatch match = ScreenMatch.Expand;

    /// <summary>0 follows the width, 1 the height.</summary>
    public float matchHeight;

    /// <summary>Dots per inch that a unit is made for, with <see cref="CanvasScaling.Physical"/>.</summary>
    public float unitsPerInch = 160;

    public float Factor(Vector2 screen) => scaling switch
    {
        CanvasScaling.WithScreen => FactorWithScreen(screen),
        CanvasScaling.Physical => Math.Max(Dpi, 1) / unitsPerInch,
        _ => factor,
    };

    /// <summary>The step from a screen's size to a factor.</summary>
    protected virtual float FactorWithScreen(Vector2 screen) => FactorFor(screen, referenceSize, match, matchHeight);

    /// <summary>Screen dots per inch; the layout counts 160 in every window.</summary>
    protected virtual float Dpi => 160;

    public static float FactorFor(Vector2 screen, Vector2 reference, ScreenMatch match, float matchHeight)
    {
        var parts = screen / reference;
        return match switch
        {
            ScreenMatch.Expand => Math.Min(parts.X, parts.Y),
            ScreenMatch.Shrink => Math.Max(parts.X, parts.Y),
            // In logarithms, so that twice as wide and half as high cancel out.
            _ => (float)Math.Pow(2, float.Lerp((float)Math.Log2(parts.X), (float)Math.Log2(parts.Y), Math.Clamp(matchHeight, 0, 1))),
        };
    }
}
