using Engine;
using Game;

namespace Content;

/// <summary>Lies on a price button and shows how soon a hold buys the next level.</summary>
public sealed class HeldFill : BarFill
{
    [Needed] public UpgradeCell cell = null!;

    protected override void LateFrameHook()
    {
        base.LateFrameHook();
        fillAmount = cell.Filling;
    }
}
