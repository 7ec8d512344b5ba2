using Engine;
using Game;

namespace Content;

/// <summary>Lets the star celebrate when the menu says that a milestone was reached.</summary>
public sealed class MilestoneLook : Component
{
    [Needed] public BuildingMenu menu = null!;
    [Needed] public MilestoneStar star = null!;

    protected override void LateFrameHook()
    {
        if (menu.infoPanelAnimator!.GetBool("Milestone"))
        {
            menu.infoPanelAnimator.ResetTrigger("Milestone");
            star.Celebrate();
        }
    }
}
