/*
 * Shows how much paid absence the player has gathered through videos and lets him watch another.
 * Update fills the nodes from the game's state, and Bind ties the button to a PopupStay, so that
 * the welcome page and the popup can share both. Show opens the popup, fills it through Update and
 * then binds it.
 */
using System.Globalization;
using MenuState = Template.IdleTemplateGameManager.MenuState;
using Panel = Template.IdleTemplateGameManager.MainMenuPanel;

namespace Template;

/// <summary>Videos that lengthen the paid time: on the page that welcomes the player, and in a popup of their own.</summary>
internal sealed class Campaign(Panel panel)
{
    private const int SecondsPerHour = 3600;

    private UiDataPanelIdleMainMenu Nodes => panel.PanelData;
    private IdleTemplateGameManager Game => panel.GameManager;

    public void Update(float progressDelay)
    {
        var hours = Game.CampaignCount;
        Nodes.campaignTimeCount.Count = hours;
        Nodes.campaignBonusEnable.enabledSelf.Value = Game.CampaignBonusAvailable;
        Nodes.campaignAdvertEnable.enabledSelf.Value = hours < IdleTemplateGameManager.MaximumCampaignCount;
        if (hours < IdleTemplateGameManager.MaximumCampaignCount)
            Game.RegisterCampaignAdvertButton();
        // How long an absence is paid now, compared with the longest that can be had.
        var paid = Game.MaximumOfflineTime + hours * IdleTemplateGameManager.CampaignDuration;
        Nodes.offlineHoursText.text.Value =
            string.Format(CultureInfo.InvariantCulture, Game.Localise("loc_idle_campaign_hours"), paid / SecondsPerHour, Game.TotalMaximumOfflineTime / SecondsPerHour);
        // The game is asked again when the delay is over, so a campaign gained meanwhile is
        // counted. The cast to float keeps the fraction that the bar needs.
        panel.DelayedAction(progressDelay, () => Nodes.offlineHoursProgress.Progress =
            (Game.MaximumOfflineTime + Game.CampaignCount * (float)IdleTemplateGameManager.CampaignDuration) / Game.TotalMaximumOfflineTime);
    }

    public void Bind(PopupStay stay)
    {
        // The nodes are renewed only after a successful video, and without delay.
        stay.Press(Nodes.campaignButton, () => Game.CampaignAdvert(success =>
        {
            if (success)
                Update(0);
        }));
        // Both ways are handed over, subscribing and unsubscribing, so that the stay can end what
        // it began.
        stay.Follow(Nodes.campaignButton, Game.CampaignAdvertAvailable,
            listener => Game.CampaignAvailabilityHasChanged += listener, listener => Game.CampaignAvailabilityHasChanged -= listener);
    }

    public bool Show()
    {
        // If the popup may not open, nothing is bound; each opening gets a stay of its own.
        if (!panel.TryOpen(MenuState.Campaign, () => Update(0)))
            return false;
        Bind(new PopupStay(panel));
        return true;
    }
}
