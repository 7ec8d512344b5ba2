/*
 * Fills the tile of one offer in Begin, which also hooks Open to the tile's button and End to the
 * game's ended event. End undoes this when the offer is over or another one begins. Open shows the
 * popup and hands its buy button to Buy, which starts the payment and decides afterwards whether
 * the popup closes. The field running ties them together: while it is null, End, Buy and
 * RenewPrice do nothing.
 */
using Engine;
using MenuState = Template.IdleTemplateGameManager.MenuState;
using Panel = Template.IdleTemplateGameManager.MainMenuPanel;

namespace Template;

/// <summary>The offer that runs: its tile with the time that is left, and the popup that sells it.</summary>
internal sealed class SpecialOfferPopup(Panel panel)
{
    private MetaDataStorageIdleSpecialOffer? running;
    private PopupStay? stay;

    private UiDataPanelIdleMainMenu Nodes => panel.PanelData;
    private IdleTemplateGameManager Game => panel.GameManager;

    public void Begin(MetaDataStorageIdleSpecialOffer offer)
    {
        if (offer.UnlockArea == AreaId.Area_MMA && Game.HasPuchasedSpecialOfferArea(nameof(AreaId.Area_MMA)))
            return;
        // Unhooks the previous offer first, or Open and End would be subscribed twice. On the
        // first call running is null and End returns at once.
        End(running);
        running = offer;
        Nodes.specialOfferSelectorToggle.CurrentBooleanState = true;
        if (offer.uiPrefab.Live is { } art)
            Nodes.specialOfferPrefab.prefab.Value = art;
        else
            Nodes.specialOfferPrefab.prefab.Unset();
        Nodes.specialOfferTitle.SetIap(offer.iap, false);
        ShowPrice(offer);
        Nodes.specialOfferTimer.EndTime = Game.SpecialOfferLasts(offer);
        Nodes.specialOfferHardText.SetNumber(offer.hardCurrency);
        Nodes.specialOfferSoftText.SetNumber(offer.currency);
        Nodes.specialOfferButton.pressedAction += Open;
        Game.SpecialOfferHasEnded += End;
    }

    public void ShowPrice(MetaDataStorageIdleSpecialOffer offer) => Nodes.specialOfferCostText.text.Value = Game.IapManager.LocalisedPrice(Game.SoldAs(offer.iap));

    public void RenewPrice()
    {
        if (running.Live is { } offer)
            ShowPrice(offer);
    }

    public void Shutdown() => Game.SpecialOfferHasEnded -= End;

    private void End(MetaDataStorageIdleSpecialOffer? offer)
    {
        // The argument is not looked at: whichever offer runs is the one that ends.
        if (running.Live is null)
            return;
        running = null;
        Nodes.specialOfferSelectorToggle.CurrentBooleanState = false;
        Nodes.specialOfferButton.pressedAction -= Open;
        Game.SpecialOfferHasEnded -= End;
        // What has run out cannot be bought any more.
        if (panel.CurrentMenuState == MenuState.SpecialOffer)
            panel.CloseAll();
        Game.UpdateNonConsumables();
    }

    private void Open()
    {
        panel.CurrentMenuState = MenuState.SpecialOffer;
        stay?.End();
        stay = new PopupStay(panel);
        stay.Press(Nodes.specialOfferBuyButton, Buy);
    }

    /// <summary>Only a purchase that came to nothing keeps the popup open for another try. A payment that is on its way does not.</summary>
    private void Buy()
    {
        if (running.Live is not { } offer)
            return;
        Game.HideIapError();
        var hasArrived = false;
        // Look listens before the store is asked, so a purchase that is reported during the call
        // is noticed too.
        Game.ProductHasBeenPurchased += Look;
        if (!Game.PurchaseSpecialOffer(offer, Finish))
            Game.ProductHasBeenPurchased -= Look;

        void Look(string iap) => hasArrived |= iap == offer.iap;

        void Finish()
        {
            Game.ProductHasBeenPurchased -= Look;
            // An order may wait under the offer's own product or under the one it is sold as, so
            // both are asked.
            if (hasArrived || Game.IapManager.IsAwaiting(offer.iap) || Game.IapManager.IsAwaiting(Game.SoldAs(offer.iap)))
                panel.CloseAll();
            else
                Game.ShowSpecialOfferIapError(null);
        }
    }
}
