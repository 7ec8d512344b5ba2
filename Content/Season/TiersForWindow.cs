using Engine;

namespace Content;

/// <summary>Five whole tiers fill the page in either shape of window.</summary>
public sealed class TiersForWindow : ForWindow
{
    private const int AboveLast = 62;

    [Needed] public VerticalGroup tiers = null!;

    protected override void Fit(bool isWide)
    {
        tiers.spacing = isWide ? 0 : 6;
        tiers.padding = new Padding(0, AboveLast, 0, isWide ? 2 : 12);
    }
}
