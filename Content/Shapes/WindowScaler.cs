using System.Numerics;
using Engine;

namespace Content;

/// <summary>Wide windows show at least 1280×720 units, narrow ones at least 540×960.</summary>
public class WindowScaler : CanvasScaler
{
    public static bool IsWide(Vector2 screen) => screen.X * 3 >= screen.Y * 4;

    protected override float FactorWithScreen(Vector2 screen) =>
        FactorFor(screen, IsWide(screen) ? new Vector2(1280, 720) : new Vector2(540, 960), ScreenMatch.Expand, 0);
}

/// <summary>Gives a box one place in a wide window and another in a narrow one.</summary>
public class SeatForWindow : Component
{
    public Rect wide, tall;

    private bool? satWide;

    protected override void StartHook() => Sit();

    protected override void LateFrameHook() => Sit();

    private void Sit()
    {
        var isWide = WindowScaler.IsWide(Host.Drawing.ScreenSize);
        if (satWide == isWide)
            return;
        satWide = isWide;
        ((BoxTransform)Transform).Place(isWide ? wide : tall);
    }
}
