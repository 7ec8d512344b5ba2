using Engine;

namespace Content;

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
