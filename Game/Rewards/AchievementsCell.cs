using Engine;

namespace Game;

/// <summary>A goal with its bar. A reached one can be claimed; then the row leaves.</summary>
public class AchievementsCell : UpgradeCell
{
    [Needed] public TextGraphic? progressText, claimText;
    [Needed] public Picture? progressSliderImage;

    public string achievementID { get; set; } = "";

    /// <summary>The medal is pinned on, and the row makes room for the next goal.</summary>
    public event Action? HasBeenClaimed;

    public void SetUp(AchievementsMenu menu)
    {
        OnInstantiate();
        GameMenu = menu;
        canHoldBuy = false;
    }

    public override void TriggerBuy()
    {
        if (!buyButton!.interactable)
            return;
        GameMenu.BuyPressed(this, ButtonPosition, idleUpgrade);
        HasBeenClaimed?.Invoke();
    }
}
