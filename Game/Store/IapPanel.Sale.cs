/*
 * Keeps the store's timer, banner, prices and page priorities in step with the sales and the
 * special offer. SetupSale subscribes to the game manager and refreshes once; from then on a
 * changed sale refreshes everything here, and a started offer the prices. The timer also refreshes
 * itself, through a routine that waits for the next moment at which it has to change. ShutdownSale
 * stops that routine and ends the subscriptions to the game manager.
 */
using System.Collections;
using Engine;
using Halvik.Ui;

namespace Template;

public abstract partial class IdleTemplateGameManager
{
    /// <summary>A sale lowers prices, dresses its goods, and says when it ends.</summary>
    public partial class IapPanel
    {
        /// <summary>In the last three days the time runs down.</summary>
        private const double CountDownSeconds = 259200;

        /// <summary>Priority of a page on sale: it comes first.</summary>
        private const int OnSale = 2;

        private UiPrefabSaleTimer? clock;
        private Routine? awaitsChange;

        /// <summary>
        /// Reads what Price has written, so it is right only after RefreshPrices. The manager's
        /// page does not count, though Price may put it on sale as well.
        /// </summary>
        private bool HasPageOnSale => Array.Exists([PanelData.specialOfferPriority, PanelData.noAdsPriority, PanelData.doubleMoneyPriority, PanelData.customisationPriority], static page => page.modifier is { Assigned: true, Value: OnSale });

        private void SetupSale()
        {
            gameManager.SaleHasChanged += RefreshSale;
            gameManager.SpecialOfferHasStarted += RefreshPrices;
            SalePanelData.timerPrefab.InstanceWasAdded += instance =>
            {
                // The instance may appear after the refresh that set its prefab, so another one
                // has to give it the end time.
                clock = instance as UiPrefabSaleTimer;
                RefreshTimer();
            };
            RefreshSale();
        }

        private void ShutdownSale()
        {
            awaitsChange?.Stop();
            gameManager.SaleHasChanged -= RefreshSale;
            gameManager.SpecialOfferHasStarted -= RefreshPrices;
        }

        private void RefreshSale()
        {
            RefreshTimer();
            Dress(SalePanelData.bannerPrefab, gameManager.ActiveSaleCode(out var code) ? Look(code)?.bannerPrefab : null);
            RefreshPrices(null);
        }

        private void RefreshTimer()
        {
            // One routine waits at a time. The old one may be waiting for a moment that no longer
            // matters.
            awaitsChange?.Stop();
            // A single & makes both calls run, so that code and end are both assigned. Without a
            // sale, end is 0 and runs stays false.
            var hasSale = gameManager.ActiveSaleCode(out var code) & gameManager.ActiveSaleEndTime(out var end);
            var lastDays = end - CountDownSeconds;
            // With an end at 1,000,000 the last days begin at 740,800. At 700,000 the timer is
            // hidden and the routine waits for 740,800; at 800,000 it is shown and the routine
            // waits for the end.
            var runs = hasSale && gameManager.RealEpochSeconds > lastDays;
            SalePanelData.timerEnable.enabledSelf.Value = runs;
            if (!runs)
                SalePanelData.timerPrefab.prefab.Unset();
            else if (Look(code)?.timerPrefab.Live is { } template)
                SalePanelData.timerPrefab.prefab.Value = template;
            // In a closed store, last week's clock may still be there.
            if (clock.Live is { } shown)
                shown.EndTime = end;
            if (hasSale)
                awaitsChange = gameManager.Run(RefreshTimerAt(runs ? end : lastDays));
        }

        /// <summary>Many leave the game open for days, or asleep until the same sale runs again.</summary>
        private IEnumerator RefreshTimerAt(double time)
        {
            // Waits once even if the time has come already. At exactly lastDays the timer does not
            // run yet, and RefreshTimer would otherwise start the next routine without a pause.
            do
                yield return Wait.Real(1);
            while (gameManager.RealEpochSeconds < time);
            RefreshTimer();
        }

        private void RefreshPrices(MetaDataStorageIdleSpecialOffer? started)
        {
            Price(NoAdsSale, IapManager.NoAdsIap, PanelData.noAdsPrice, SalePanelData.noAdsPrefab, PanelData.noAdsPriority);
            Price(ManagerSale, IapManager.ManagerIap, PanelData.managerPrice, SalePanelData.managerPrefab, PanelData.managerPriority);
            Price(DoubleMoneySale, IapManager.DoubleMoneyIap, PanelData.drillSergeantCost, SalePanelData.doubleMoneyPrefab, PanelData.doubleMoneyPriority);
            foreach (var product in gameManager.NonConsumableList)
            {
                if (CardOf(product.id) is { } card)
                    Price(product.id == NonConsumable.MMA ? MmaSale : CustomisationSale, product.iap, card.Price, SalePanelData.NonConsumableMap.GetValueOrDefault(product.id), product.id == NonConsumable.MMA ? null : PanelData.customisationPriority);
            }
            // An offer that is just starting is passed in and taken as it is. When a sale has
            // changed nothing is passed, and the current offer counts only if it has started.
            if (gameManager.StartedSpecialOffer && gameManager.HasSpecialOffer || started.Live is not null)
            {
                var offer = started.Live ?? gameManager.CurrentSpecialOffer;
                gameManager.FindSale(offer.iap, out var sale);
                Price(sale, offer.iap, PanelData.specialOfferPrice, SalePanelData.specialOfferPrefab, PanelData.specialOfferPriority);
            }
            for (var i = 0; i < IapList.Count; i++)
            {
                gameManager.FindSale(IapList[i].id, out var sale);
                PanelData.iapList[i].priceText.SetIap(gameManager.SoldAs(IapList[i].id), false);
                if (i < SalePanelData.iapPrefabList.Length && SalePanelData.iapPrefabList[i] is var place)
                    Dress(place.data, place.big ? LookOf(sale)?.bigPrefab : LookOf(sale)?.smallPrefab);
            }
        }

        private void Price(string? sale, string iap, UiDataStorageNodeIapText price, UiDataStorageNodePrefab? artwork, UiDataStorageNodeScrollViewPagePriority? page)
        {
            // No sale for the product, or one that does not run, brings back the usual price, and
            // page priority 0.
            var runs = sale is not null && gameManager.SaleActive(sale);
            price.SetIap(runs ? gameManager.SoldAs(iap) : iap, false);
            if (artwork.Live is { } node)
                Dress(node, LookOf(sale)?.upgradePrefab);
            if (page.Live is { } priority)
                priority.modifier.Value = runs ? OnSale : 0;
        }

        private UiDataPanelIdleIapSale.Event? Look(string? code) => code is null ? null : SalePanelData.EventMap.GetValueOrDefault(code);
        /// <summary>
        /// Null unless this very sale is active, so Dress takes the artwork off again when it ends.
        /// </summary>
        private UiDataPanelIdleIapSale.Event? LookOf(string? sale) => sale is not null && gameManager.ActiveSaleCode(sale, out var code) ? Look(code) : null;

        private static void Dress(UiDataStorageNodePrefab node, SceneObject? template)
        {
            if (template.Live is { } artwork)
                node.prefab.Value = artwork;
            else
                node.prefab.Unset();
        }
    }
}
