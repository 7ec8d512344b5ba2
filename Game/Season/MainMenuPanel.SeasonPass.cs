/*
 * Shows the season on the main menu as a ticket with picture, tier, time left and badge.
 * SetupSeasonPass hooks the panel to the events of the season manager and then shows the present
 * state; ShutdownSeasonPass takes the handlers off the manager again. ShowTicket is the entry for
 * a full refresh, while the single events rewrite just their own part. The panel keeps no season
 * state itself and reads it from Season at each refresh.
 */
using System.Globalization;
using Engine;
using Game;
using Halvik.Ui;

namespace Template;

public abstract partial class IdleTemplateGameManager
{
    public partial class MainMenuPanel
    {
        private SeasonalPassManager Season => gameManager.SeasonalPassManager;

        /// <summary>The ticket: it comes with a season, counts what waits, and opens the menu.</summary>
        private void SetupSeasonPass()
        {
            SeasonPassData.seasonPassButton.pressedAction += OpenSeason;
            SeasonPassData.seasonPassPopupButton.pressedAction += OpenSeason;
            // Whatever is added to an event of Season here has to be removed in
            // ShutdownSeasonPass, or the manager goes on calling this panel.
            Season.ToggleSeasonPassButton += ShowTicket;
            Season.UpdateSeasonPassBadges += ShowSeasonBadge;
            Season.UpdateTimeTexts += ShowSeasonTime;
            Season.CurrentPointsChanged += ShowSeasonTier;
            Season.EndEvent += HideTicket;
            Season.TryBuySeasonPass += BuySeasonPass;
            // A season may be running already, with no event to tell of it, so the present state
            // is applied by hand.
            ShowTicket(Season.inEvent);
        }

        private void ShutdownSeasonPass()
        {
            Season.ToggleSeasonPassButton -= ShowTicket;
            Season.UpdateSeasonPassBadges -= ShowSeasonBadge;
            Season.UpdateTimeTexts -= ShowSeasonTime;
            Season.CurrentPointsChanged -= ShowSeasonTier;
            Season.EndEvent -= HideTicket;
            Season.TryBuySeasonPass -= BuySeasonPass;
        }

        private void OpenSeason()
        {
            // Both buttons and the popup come through here, so without a running season none of
            // them opens the menu.
            if (Season.inEvent)
                gameManager.GameMenuController!.OpenMenu(SeasonalPassMenu.Id);
        }

        /// <summary>Closes whatever popup is open. The menu is no popup, so the main screen stays free for the next one.</summary>
        public void ShowSeasonPassPopup()
        {
            // Comes before the check in OpenSeason, so an open popup is closed even when no season
            // runs.
            CurrentMenuState = MenuState.None;
            OpenSeason();
        }

        /// <summary>
        /// Needs a current event, since the product to buy is taken from it.
        /// </summary>
        private void BuySeasonPass() => gameManager.PurchaseSeasonPass(Season.CurrentEvent!.IapString, null);

        /// <summary>
        /// EndEvent passes no argument. A named method, unlike a lambda, can be taken off again in
        /// ShutdownSeasonPass.
        /// </summary>
        private void HideTicket() => ShowTicket(false);

        private void ShowTicket(bool isShown)
        {
            SeasonPassData.seasonPassButtonSelector.CurrentBooleanState = isShown;
            // A hidden ticket needs no contents, and after the end there may be no season to read
            // them from.
            if (!isShown)
                return;
            // Without a live event the picture stays as it was.
            if (Season.CurrentEvent.Live is { } season)
                SeasonPassData.seasonPassIcon.sprite.Value = Host.Resources.Get<Sprite>(SeasonalPassManager.PicturePath(season.EventType));
            ShowSeasonTier(false);
            ShowSeasonTime();
            ShowSeasonBadge();
        }

        private void ShowSeasonBadge()
        {
            var waiting = Season.SeasonPassNotificationsCount;
            // At zero the badge is switched off, so the "0" written below is not seen.
            SeasonPassData.seasonPassNotificationSelector.CurrentBooleanState = waiting > 0;
            SeasonPassData.seasonPassNotificationText.text.Value = waiting.ToString(CultureInfo.InvariantCulture);
        }

        private void ShowSeasonTime() => SeasonPassData.seasonPassTimeLeftText.text.Value = TimeUnits.Season.TwoLargest(Season.TimeLeftForEvent);

        /// <summary>
        /// Takes a bool because CurrentPointsChanged passes one.
        /// </summary>
        private void ShowSeasonTier(bool lerp)
        {
            SeasonPassData.seasonPassTierValueText.text.Value = Season.CurrentTierValue.ToString(CultureInfo.InvariantCulture);
            SeasonPassData.seasonPassTierFillMask.fillAmount.Value = SeasonalPassManager.Progress(Season.CurrentPointsValue, Season.PointBaseForThisTierValue, Season.PointsNeededForThisTierValue);
        }
    }
}
