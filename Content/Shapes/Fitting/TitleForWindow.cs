using Engine;

namespace Content;

/// <summary>A title stands in the middle of its column, or at the left edge of a narrow window.</summary>
public class TitleForWindow : ForWindow
{
    [Needed] public Label label = null!;

    protected override void Fit(bool isWide) => label.align = isWide ? Align.Centre : Align.Left;
}
