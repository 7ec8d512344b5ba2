/*
 * Connects the buttons, popups and owned states of three purchases on the main screen. The setup
 * methods attach the handlers, the Offer methods open a popup and fill in its price, and the
 * methods for a finished purchase switch the nodes and close popups. Prices are filled on opening
 * and again by RenewPrices while a popup is open. Ownership is read from the game each time and
 * not stored here.
 */
using System.Collections;
using Engine;
using Halvik.Ui;
using MenuState = Template.IdleTemplateGameManager.MenuState;
using Panel = Template.IdleTemplateGameManager.MainMenuPanel;

namespace Template;

/// <summary>The three lasting features that are sold on the main screen: the manager, no adverts, double money.</summary>
internal sealed class FeatureOffers(Panel panel)
{
    /// <summary>For a whole bar.</summary>
    private const float ProgressFillSeconds = 5;

    /// <summary>
    /// The bar's current run, kept so that the next one can stop it.
    /// </summary>
    private Routine? filling;

    private UiDataPanelIdleMainMenu Nodes => panel.PanelData;
    private IdleTemplateGameManager Game => panel.GameManager;

    public void SetupManagerButton()
    {
        if (!Game.ManagerAvailable)
            return;
        Nodes.topRightSelector.SetState(IdleTemplateGameManager.MenuLayout.Manager);
        // This button leads to ShowManager, which replaces an open popup, while the one in Setup
        // goes through TryOpen and may be refused.
        Nodes.managerMenuButton.pressedAction += ShowManager;
    }

    public void Setup()
    {
        // Handlers are attached only for what is not owned yet. They are added, not replaced, so a
        // second call would make each press act twice.
        if (!Game.NoAdsMode)
        {
            Nodes.noadvertsButton.pressedAction += () => OfferNoAdverts();
            Nodes.noadvertsBuyButton.pressedAction += () => Game.PurchaseNoAdverts(null);
        }
        if (Game.SupportsManager && !Game.HasManager)
        {
            Nodes.managerButton.pressedAction += () => OfferManager();
            Nodes.managerBuyButton.pressedAction += () => Game.PurchaseManagerIap(null);
        }
        if (!Game.HasDoubleMoney)
        {
            Nodes.doubleMoneyButton.pressedAction += () => OfferDoubleMoney();
            Nodes.doubleMoneyBuyButton.pressedAction += () => Game.PurchaseDoubleMoney(null);
        }
        // Shown whether owned or not, so that earlier purchases appear right from the start.
        ShowManagerOwned();
        ShowNoAdvertsOwned();
        ShowDoubleMoneyOwned();
    }

    // ---- Popups ----

    public bool OfferManager() => panel.TryOpen(MenuState.Manager, FillManager);
    /// <summary>
    /// The price is filled in by the callback given to TryOpen; the result tells the caller whether
    /// the popup opened.
    /// </summary>
    public bool OfferNoAdverts() => panel.TryOpen(MenuState.NoAds, () => ShowPrice(Nodes.noadvertsCost, Nodes.noadvertsBuyButton, Game.NoAdvertsPrice));
    public bool OfferDoubleMoney() => panel.TryOpen(MenuState.DoubleMoney, () => ShowPrice(Nodes.doubleMoneyCost, Nodes.doubleMoneyBuyButton, Game.DoubleMoneyPrice));

    /// <summary>Takes the place of whatever popup is open, and fills the bar as far as the paid time reaches without a manager.</summary>
    public void ShowManager()
    {
        panel.CurrentMenuState = MenuState.Manager;
        FillManager();
        // The stay is made after the state has changed, so it belongs to the manager popup and not
        // to the one it replaced.
        var stay = new PopupStay(panel);
        stay.Press(Nodes.purchaseManagerButton, () => Game.PurchaseManagerIap(null));
        // The bar waits until the popup is shown, or part of its run would go unseen. If 2 hours
        // are paid without a manager and 8 with one, it fills to .25.
        panel.WhenShown(stay, () => FillBar(0, (float)Game.MaximumOfflineTime / Game.MaximumManagedOfflineTime));
    }

    public void FillManager()
    {
        ShowPrice(Nodes.managerCost, Nodes.managerBuyButton, Game.ManagerPrice);
        Nodes.managerMaximumOfflineReward.SetNumber(Game.MaximumOfflineReward);
        Nodes.managerMaximumManagedOfflineReward.SetNumber(Game.MaximumManagedOfflineReward);
        // The amount comes through the out parameter; the return value is not needed here.
        Game.GetManagedOfflineReward(out var reward);
        Nodes.managerManagedOfflineReward.SetNumber(reward);
    }

    public void FillBar(float from, float to)
    {
        // Two runs at once would write different values to the same bar in turn.
        filling?.Stop();
        filling = Game.Run(Fill());

        IEnumerator Fill()
        {
            // The speed is constant, not the duration: from 0 to .25 takes 1.25 seconds. If to is
            // not above from, the loop has no step and the bar stays as it is.
            var seconds = (to - from) * ProgressFillSeconds;
            for (var passed = 0f; passed < seconds; passed += panel.Manager!.DeltaTime)
            {
                Nodes.managerEarningsProgress.Progress = from + (to - from) * Math.Clamp(passed / seconds, 0, 1);
                yield return null;
            }
        }
    }

    /// <summary>What the store does not know has no price and cannot be bought.</summary>
    private void ShowPrice(UiDataStorageNodeRawText text, UiDataStorageNodeButton button, string price)
    {
        text.text.Value = price;
        button.pressEnabled.Value = price.Length > 0;
    }

    /// <summary>
    /// Touches just the popup that is open, since the others fetch their price when they open. In
    /// any other state nothing happens.
    /// </summary>
    public void RenewPrices()
    {
        switch (panel.CurrentMenuState)
        {
            case MenuState.Manager:
                FillManager();
                break;
            case MenuState.NoAds:
                ShowPrice(Nodes.noadvertsCost, Nodes.noadvertsBuyButton, Game.NoAdvertsPrice);
                break;
            case MenuState.DoubleMoney:
                ShowPrice(Nodes.doubleMoneyCost, Nodes.doubleMoneyBuyButton, Game.DoubleMoneyPrice);
                break;
        }
    }

    // ---- What was bought ----

    public void ManagerIsHired()
    {
        ShowManagerOwned();
        // Closes the manager's own popup and leaves any other open, whereas the other two
        // purchases close whatever is there.
        if (panel.CurrentMenuState == MenuState.Manager)
            panel.CloseAll();
        // A manager may change how long an absence is paid, so the campaign's figures are renewed
        // too, with the bar following after a delay of 1.
        panel.UpdateCampaign(1);
    }

    public void AdvertsAreOver()
    {
        // The nodes are switched before the popups close, so what appears behind them is already
        // up to date.
        ShowNoAdvertsOwned();
        panel.CloseAll();
    }

    public void MoneyIsDoubled()
    {
        ShowDoubleMoneyOwned();
        panel.CloseAll();
    }

    private void ShowManagerOwned()
    {
        // Selector, button and text depend on the same answer and must change together.
        Nodes.managerSelector.CurrentBooleanState = Game.HasManager;
        Nodes.managerButtonEnable.enabledSelf.Value = !Game.HasManager;
        Nodes.managerBodyText.text.Value = new(Game.HasManager ? "loc_idle_iap_manager_body3" : "loc_idle_iap_manager_body2");
    }

    private void ShowNoAdvertsOwned()
    {
        // The selector is reversed: it is true while adverts still run. The node below takes the
        // state as it is.
        Nodes.noAdvertsMenuActiveSelector.CurrentBooleanState = !Game.NoAdsMode;
        Nodes.campaignNoAdvertsEnable.enabledSelf.Value = Game.NoAdsMode;
    }

    /// <summary>
    /// Reversed as well: true as long as the feature can still be bought.
    /// </summary>
    private void ShowDoubleMoneyOwned() => Nodes.doubleMoneyMenuActiveSelector.CurrentBooleanState = !Game.HasDoubleMoney;
}
