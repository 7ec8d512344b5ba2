using Engine;

namespace Content;

/// <summary>Rows are lower in narrow windows.</summary>
public class RowHeight : ForWindow
{
    [Needed] public LayoutElement element = null!;

    protected override void Fit(bool isWide)
    {
        element.preferredHeight = isWide ? 112 : 90;
        // Lists that place their rows themselves leave them their height.
        ((BoxTransform)Transform).SetSize(1, element.preferredHeight);
    }
}
