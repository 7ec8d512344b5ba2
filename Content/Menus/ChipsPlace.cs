using Engine;

namespace Content;

/// <summary>In wide windows the chips stand below the milestones, and move up where there are none to reach.</summary>
public sealed class ChipsPlace : ForWindow
{
    [Needed] public Box milestones = null!;

    private bool isWide;
    private bool? hasMilestones;

    protected override void Fit(bool isWide) => (this.isWide, hasMilestones) = (isWide, null);

    protected override void LateFrameHook()
    {
        if (hasMilestones == milestones.Active)
            return;
        hasMilestones = milestones.Active;
        ((BoxTransform)Transform).Place(!isWide ? Rect.Top(52, 222) : Rect.Top(164, milestones.Active ? 452 : 344));
    }
}
