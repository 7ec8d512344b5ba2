/*
 * Offers the move from world 0 to world 1 and carries it out. Opening the menu sets up the card,
 * whose button calls OnBuy with the index of the world; OnBuy then selects that world, logs the
 * step and closes the menu.
 */
using System.Globalization;
using System.Numerics;
using Engine;
using Template;

namespace Game;

/// <summary>The way to the next base.</summary>
public class PrestigeMenu : GameMenu
{
    [Needed] public PrestigeCell? prestigeCell;

    public override void OnMenuEnabled()
    {
        base.OnMenuEnabled();
        Write(titleText, Localise("loc_worlds_menu_title"));
        Write(descriptionText, Localise("loc_worlds_menu_tagline"));
        // Only the step out of the first base is offered.
        prestigeCell!.Object.Active = GameManager.World == 0;
        if (GameManager.World == 0)
            prestigeCell.Setup((IdleGameManager)GameManager, 1, false, true);
        Paint(topPanelColour);
    }

    public void OnBuy(int worldIndex, PressButton buyButton)
    {
        var place = buyButton.Transform.Position;
        // There is no UpgradeCell to pass, hence null. The result is ignored, and the price test
        // below decides whether the world changes.
        BuyPressed(null, new Vector2(place.X, place.Y), IdleUpgrade.Product);
        if (GameManager.Currency < GameManager.GetWorld(worldIndex)!.unlockCost)
            return;
        GameManager.SelectWorld(worldIndex);
        GameManager.AnalyticsManager.LogDesignEvent("World Unlocked", worldIndex.ToString(CultureInfo.InvariantCulture), GameManager.DaysSinceFirstBoot.ToString("D4", CultureInfo.InvariantCulture));
        prestigeCell!.Object.Active = false;
        Close();
    }
}
