/*
 * Passes calls for the campaign, the lasting features and the offline reward on to the small
 * classes that handle them. WhenShown serves these popups: it listens to the menu selector until
 * the expected state has come in, or until the popup's stay ends.
 */
namespace Template;

public abstract partial class IdleTemplateGameManager
{
    /// <summary>The popups that pay and sell.</summary>
    public partial class MainMenuPanel
    {
        // ---- Coming back ----

        public void OnOnline(int duration, DeferredCurrencyChange reward, int realDuration, int maximumDuration) => offlinePages.Show(duration, reward, realDuration, maximumDuration);

        public bool ShowCampaign() => campaign.Show();
        public void UpdateCampaign(float progressDelay) => campaign.Update(progressDelay);
        internal void BindCampaign(PopupStay stay) => campaign.Bind(stay);

        // ---- Lasting features ----

        public bool ShowManagerIap() => offers.OfferManager();
        public bool ShowNoAdvertsIAP() => offers.OfferNoAdverts();
        public bool ShowDoubleMoneyIAP() => offers.OfferDoubleMoney();
        public void ShowManager() => offers.ShowManager();
        public void SetupManagerValues() => offers.FillManager();
        public void UpdateManagerProgress(float minimum, float maximum) => offers.FillBar(minimum, maximum);

        public void OnManagerPurchased() => offers.ManagerIsHired();
        public void OnNoAdvertsPurchased() => offers.AdvertsAreOver();
        public void OnDoubleMoneyPurchased() => offers.MoneyIsDoubled();

        /// <summary>Acts once, when the popup that is opening has come in, unless it was left before.</summary>
        internal void WhenShown(PopupStay stay, Action action)
        {
            // The name is taken at the moment of the call, so the state must be set already.
            // Inside TryOpen's fill it would still be None.
            var state = $"{CurrentMenuState}";
            PanelData.menuStateSelector.stateCompleteAction += Look;
            stay.AtEnd(Forget);

            void Look(string shown)
            {
                if (shown != state)
                    return;
                // The handler is removed before the action runs, so an action that completes
                // another state cannot start it twice. A later Forget from the stay then removes
                // nothing.
                Forget();
                action();
            }

            void Forget() => PanelData.menuStateSelector.stateCompleteAction -= Look;
        }
    }
}
