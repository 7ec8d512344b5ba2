using System.Globalization;
using Engine;
using Template;

namespace Game;

/// <summary>What this game shows and hides on the main screen.</summary>
public partial class IdleGameManager
{
    private void SetupHudButtons()
    {
        Initialiser.InitialisationMarker = "CheckPrestige";
        CheckPrestige();
        CurrencyHasChanged += (_, _) => CheckPrestige();
        WorldHasChanged += (_, _) => CheckPrestige();
        Initialiser.InitialisationMarker = "CheckCustomization";
        CheckCustomization();
        PurchaseManager.RegisterFeaturePurchasedAction(PurchaseFeature.Customisation, CheckCustomization);
    }

    /// <summary>The way to the next world, with a badge once it can be paid. Only the first base has one; elsewhere the menu would be empty.</summary>
    public void CheckPrestige() => mainMenuPanel!.SetPrestigeState(PrestigeEnabled && World == 0, GetWorld(World + 1).Live is { } next && Currency >= next.unlockCost);

    /// <summary>The wardrobe opens for whoever owns it.</summary>
    public void CheckCustomization()
    {
        if (NonConsumableList.Find(product => product.id == NonConsumable.Customization).Live is { } wardrobe && IapManager.HasPurchasedNonConsumable(wardrobe.iap))
            mainMenuPanel!.SetCustomizationState(true);
    }

    public void SetUIButtonsEnabled(bool enable) => mainMenuPanel!.PanelData.selectorUIButtons.CurrentBooleanState = enable;

    public void UpdateAchievementUi(int achievementsCompleted)
    {
        if (mainMenuPanel?.PanelData.Live is not { } nodes)
            return;
        nodes.achievementsMenuActiveSelector.CurrentBooleanState = true;
        nodes.achievementsUnclaimedText.text.Value = new(achievementsCompleted.ToString(CultureInfo.InvariantCulture));
        nodes.achievementsUnclaimedSelector.CurrentBooleanState = achievementsCompleted > 0;
    }

    public void DisableAchievementsButton() => mainMenuPanel?.PanelData.achievementsMenuActiveSelector.CurrentBooleanState = false;

    /// <summary>Asks a player who has switched reminders off.</summary>
    protected override void ShowEnableNotificationsRequest(string title, string body, string button)
    {
        base.ShowEnableNotificationsRequest(title, body, button);
        Run(WhenScreenIsFree(() =>
        {
            // He may have switched them on meanwhile.
            if (!NotificationsEnabled && GameMenuController!.OpenMenu("NotificationRequest").Live is NotificationRequestPopUp request)
                request.SetText(title, body, button, "notifications");
        }));
    }

    public void CloseAllMenus()
    {
        GameMenuController!.ForceCloseMenu();
        mainMenuPanel!.CloseAll();
    }
}
