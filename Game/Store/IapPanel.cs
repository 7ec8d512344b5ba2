using Engine;
using Game;
using Halvik;
using Halvik.Ui;

namespace Template;

public abstract partial class IdleTemplateGameManager
{
    /// <summary>The store over the whole screen. It sells the packs of the design data and every feature that is not owned yet.</summary>
    public class IapPanel(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList) : UiManager.Panel(scene, data, secondaryDataList)
    {
        public const string SceneName = "uiscene_iap";

        private static readonly Colour ground = Colour.Hex("#8A4BE0");
        private static readonly Colour gems = Colour.Hex("#A355F2"), coins = Colour.Hex("#FFC02E"), features = Colour.Hex("#3DA5F5"), special = Colour.Hex("#F0609A");

        private readonly List<UiDataPanelIdleIap.Iap> cards = [];
        private IdleTemplateGameManager gameManager = null!;
        private IDisposable? screenCoveredHandle;

        public UiDataPanelIdleIap PanelData { get => field.Live ?? (field = GetPanelData<UiDataPanelIdleIap>()!); } = null!;

        /// <summary>The store covers the screen.</summary>
        public bool Visible
        {
            get => screenCoveredHandle is not null;
            set
            {
                PanelData.rootCanvas.disabled.Value = !value;
                if (value == Visible)
                    return;
                if (gameManager.GameMenuController.Live is not { MenuOpen: true } && Host.Scenes.Find<TopPanelColourChanger>(inactive: true).Live is { } strip)
                {
                    if (value)
                        strip.ChangeColour(ground);
                    else
                        strip.ResetColour();
                }
                if (!value)
                {
                    screenCoveredHandle!.Dispose();
                    screenCoveredHandle = null;
                    return;
                }
                screenCoveredHandle = gameManager.SetScreenCovered();
                gameManager.AnalyticsManager.LogMonetisationEvent("open_iap");
                RefreshStorePanels();
            }
        }

        private SeasonalPassManager Season => gameManager.SeasonalPassManager;

        public void Setup(IdleTemplateGameManager idleGameManager)
        {
            gameManager = idleGameManager;
            Visible = false;
            PanelData.closeButton.pressedAction += () => Visible = false;
            PanelData.drillSergeantButton.pressedAction += () => gameManager.PurchaseDoubleMoney(null);
            PanelData.seasonPassButton.pressedAction += () => Season.PremiumPassUnlockPressed();
            gameManager.IapManager.OnCustomNonConsumablePurchased += OnPurchased;
            gameManager.IapManager.OnBuiltInPurchased += OnPurchased;
            Season.PremiumPassPurchaseSuccess += RefreshStorePanels;
            Season.ToggleSeasonPassShopItem += OnSeason;
        }

        public override void OnShutdown()
        {
            gameManager.IapManager.OnCustomNonConsumablePurchased -= OnPurchased;
            gameManager.IapManager.OnBuiltInPurchased -= OnPurchased;
            Season.PremiumPassPurchaseSuccess -= RefreshStorePanels;
            Season.ToggleSeasonPassShopItem -= OnSeason;
            screenCoveredHandle?.Dispose();
            base.OnShutdown();
        }

        private void OnPurchased(TemplateIapManager.Purchase purchase) => RefreshStorePanels();
        private void OnSeason(bool isSold) => RefreshStorePanels();

        /// <summary>What was bought leaves the shelf, and coins are worth what the base earns now.</summary>
        public void RefreshStorePanels()
        {
            if (!Visible)
                return;
            foreach (var card in cards)
                PanelData.iapList.Remove(this, card);
            cards.Clear();
            foreach (var pack in gameManager.IapList)
                AddPack(pack);
            if (!gameManager.NoAdsMode)
                Add("loc_idle_no_adverts_title", "no-adverts", features, gameManager.IapManager.NoAdsIap, () => gameManager.PurchaseNoAdverts(null));
            if (gameManager.SupportsManager && !gameManager.HasManager)
                Add("loc_idle_iap_manager_title", "manager", features, gameManager.IapManager.ManagerIap, () => gameManager.PurchaseManagerIap(null));
            foreach (var product in gameManager.NonConsumableList)
            {
                if (gameManager.CanShowNonConsumable(product, DisplayArea.Store))
                    AddProduct(product);
            }
            PanelData.doubleMoneyEnable.enabledSelf.Value = !gameManager.HasDoubleMoney;
            PanelData.drillSergeantCost.SetIap(gameManager.IapManager.DoubleMoneyIap, false);
            PanelData.seasonPassEnable.enabledSelf.Value = Season.inEvent && !Season.PremiumPassUnlocked;
            PanelData.seasonPassPrice.SetIap(Season.CurrentEvent.Live?.IapString ?? "", false);
        }

        private void AddPack(MetaDataStorageIdleIap pack)
        {
            var isGems = pack.value > 0;
            var shown = UiManager.ShortValue(Worth());
            var card = Add(shown, isGems ? pack.value > 2000 ? "chest" : pack.value > 100 ? "gems" : "gem" : pack.offlineSeconds > 20000 ? "safe" : "coins", isGems ? gems : coins, pack.id, Buy);
            card.bannerEnable.enabledSelf.Value = pack.banner.Length > 0;
            card.bannerText.text.Value = pack.banner;

            // Worked out when it is pressed: the base may earn more by then.
            double Worth() => isGems ? pack.value : gameManager.GetOfflineReward((int)pack.offlineSeconds);

            void Buy()
            {
                var currency = isGems ? CurrencyType.Hard : CurrencyType.Soft;
                if (gameManager.FindSale(pack.id, out var sale) && gameManager.SaleActive(sale!))
                    gameManager.PurchaseCurrencySale(sale!, false, currency, Worth(), out _, null, "");
                else
                    gameManager.PurchaseCurrency(pack.id, false, currency, Worth(), null, "");
            }
        }

        private void AddProduct(MetaDataStorageIdleNonConsumable product)
        {
            var (title, sale) = product.id == NonConsumable.MMA ? ("loc_buildings_area_mma", MmaSale) : ("loc_idle_hud_customise", CustomisationSale);
            Add(title, product.id == NonConsumable.MMA ? "glove" : "paint", special, product.iap, () =>
            {
                if (gameManager.SaleActive(sale))
                    gameManager.PurchaseSale(sale, false, null, "");
                else
                    gameManager.Purchase(product.iap, false, null, "");
            });
        }

        private UiDataPanelIdleIap.Iap Add(string title, string icon, Colour colour, string iap, Action buy)
        {
            var card = PanelData.iapList.Add(this, iap);
            card.titleText.text.Value = title;
            card.image.sprite.Value = icon;
            card.card.colour.Value = colour;
            card.bannerEnable.enabledSelf.Value = false;
            card.priceText.SetIap(iap, false);
            card.button.pressedAction += buy;
            cards.Add(card);
            return card;
        }
    }
}
