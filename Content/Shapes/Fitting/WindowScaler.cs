using System.Numerics;
using Engine;

namespace Content;

/// <summary>Wide windows show at least 1280×720 units, narrow ones at least 540×960. Tells everything below when the shape changes.</summary>
public class WindowScaler : CanvasScaler
{
    public static bool IsWide(Vector2 screen) => screen.X * 3 >= screen.Y * 4;

    protected override float FactorWithScreen(Vector2 screen) => PixelsPerUnit(screen);

    public static float PixelsPerUnit(Vector2 screen) =>
        FactorFor(screen, IsWide(screen) ? new Vector2(1280, 720) : new Vector2(540, 960), ScreenMatch.Expand, 0);

    /// <summary>A window of another shape always has another size in units.</summary>
    protected override void BoxHook()
    {
        foreach (var part in Object.GetAllBelow<ForWindow>())
            part.FitAgain();
    }
}
