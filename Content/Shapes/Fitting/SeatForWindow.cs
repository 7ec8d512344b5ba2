using Engine;

namespace Content;

/// <summary>Gives a box one place in a wide window and another in a narrow one.</summary>
public class SeatForWindow : ForWindow
{
    public Rect wide, tall;

    protected override void Fit(bool isWide) => ((BoxTransform)Transform).Place(isWide ? wide : tall);
}
