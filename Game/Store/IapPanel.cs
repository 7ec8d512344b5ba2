/*
 * Runs the full-screen store: what its cards show, which of them are offered, and what their
 * buttons buy. Setup wires buttons and manager events once, and OnShutdown takes the manager
 * events off again. Open puts the mode selector into the Store state, picks the first page, makes
 * the panel visible and refreshes it, in that order. Afterwards events from the game manager and
 * the season pass keep the cards current. Buttons are enabled by the product held in their price
 * text, so prices have to be set before RefreshButtons runs.
 */
using Engine;
using Game;
using Halvik;
using Halvik.Ui;

namespace Template;

public abstract partial class IdleTemplateGameManager
{
    /// <summary>
    /// The store over the whole screen: packs of gems and coins, lasting features, the offer that runs and the season's gold pass.
    /// Its dialog also stands alone, for whoever has something to say about a purchase.
    /// </summary>
    public partial class IapPanel(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList) : UiManager.Panel(scene, data, secondaryDataList)
    {
        public const string SceneName = "uiscene_iap";

        /// <summary>Pages that a visit may begin with.</summary>
        private const int FirstPages = 4;

        private static readonly Colour ground = Colour.Hex("#8A4BE0");

        /// <summary>
        /// Null until Setup has run, and nearly everything here reads it, so Setup comes before any
        /// other call.
        /// </summary>
        private IdleTemplateGameManager gameManager = null!;
        /// <summary>
        /// Also the state behind Visible: the store counts as open exactly as long as this is held.
        /// </summary>
        private IDisposable? screenCoveredHandle;
        /// <summary>
        /// The strip's colour from before the store opened, given back when it closes.
        /// </summary>
        private Colour stripColour;

        /// <summary>
        /// Fetched at first use and kept. If the kept object is no longer live, the next read
        /// fetches it again.
        /// </summary>
        public UiDataPanelIdleIap PanelData { get => field.Live ?? (field = GetPanelData<UiDataPanelIdleIap>()!); } = null!;
        public UiDataPanelIdleIapSale SalePanelData { get => field.Live ?? (field = GetSecondaryPanelData<UiDataPanelIdleIapSale>()!); } = null!;
        public UiDataPanelIapSeasonPass SeasonPassData { get => field.Live ?? (field = GetSecondaryPanelData<UiDataPanelIapSeasonPass>()!); } = null!;

        public List<MetaDataStorageIdleIap> IapList => gameManager.IapList;
        public TemplateIapManager IapManager => gameManager.IapManager;
        public TemplateAnalyticsManager AnalyticsManager => gameManager.AnalyticsManager;

        private SeasonalPassManager Season => gameManager.SeasonalPassManager;

        /// <summary>The store covers the screen. A dialog alone does not.</summary>
        public bool Visible
        {
            get => screenCoveredHandle is not null;
            set
            {
                // Runs before the check below, so the canvas is also switched for a dialog that
                // stands alone. Visible still reads false then, because only the Store state takes
                // the handle.
                PanelData.rootCanvas.disabled.Value = !value;
                // Setting the same value twice must not take a second handle or log a second
                // opening.
                if (!PanelData.modeSelector.HasState(IapPanelMode.Store) || value == Visible)
                    return;
                Dress(value);
                if (value)
                {
                    screenCoveredHandle = gameManager.SetScreenCovered();
                    AnalyticsManager.LogMonetisationEvent("open_iap");
                    return;
                }
                // The handle goes before ClearMode, which may raise DialogHasClosed. Listeners
                // then find the store closed already.
                screenCoveredHandle!.Dispose();
                screenCoveredHandle = null;
                ClearMode();
            }
        }

        /// <summary>Once, right after loading.</summary>
        public void Setup(IdleTemplateGameManager idleGameManager)
        {
            gameManager = idleGameManager;
            Visible = false;
            // Cards and packs are matched by their index alone, so a different count would leave a
            // card without a pack or a pack without a card.
            if (IapList.Count != PanelData.iapList.Length)
                throw new InvalidOperationException("Incorrect number of IAPs");
            for (var i = 0; i < IapList.Count; i++)
                SetupPack(PanelData.iapList[i], IapList[i]);

            PanelData.noAdsButton.pressedAction += () => gameManager.PurchaseNoAdverts(null);
            PanelData.managerButton.pressedAction += () => gameManager.PurchaseManagerIap(null);
            PanelData.drillSergeantButton.pressedAction += () => gameManager.PurchaseDoubleMoney(null);
            foreach (var product in gameManager.NonConsumableList)
            {
                if (CardOf(product.id) is { } card)
                    card.Button.pressedAction += () => gameManager.PurchaseNonConsumable(product, null);
            }
            // Done before SetupDialog and SetupSeasonPass attach their handlers, so this first
            // clearing does not reach them.
            PanelData.modeSelector.ClearState();
            PanelData.closeButton.pressedAction += () => Visible = false;
            // The best page is chosen anew when priorities change, for instance when a sale begins
            // while the store is open.
            PanelData.specialIapSnap.InstancePriorityPageHasChanged += (_, instance) => ShowBestSpecialIap(instance);
            SetupDialog();
            SetupSeasonPass();

            gameManager.SpecialOfferHasStarted += ShowSpecialOffer;
            gameManager.SpecialOfferHasEnded += HideSpecialOffer;
            gameManager.ProductHasBeenPurchased += OnPurchased;
            gameManager.BannerVisibilityHasChanged += OnBannerVisible;
            // The event only tells of changes, so the present state is applied by hand.
            OnBannerVisible(gameManager.BannerVisible);
            // Sets the sale prices first, for RefreshStorePanels then enables each button by the
            // product in its price text.
            SetupSale();
            RefreshStorePanels();
            // Until the store service is ready there may be no prices, which would leave buttons
            // disabled. They are judged again once it is.
            if (!IapManager.Initialised)
                IapManager.OnInitialised += RefreshButtons;
        }

        public override void OnShutdown()
        {
            // Removing a handler that was never added does nothing, so this also holds when the
            // service was ready at Setup.
            IapManager.OnInitialised -= RefreshButtons;
            gameManager.SpecialOfferHasStarted -= ShowSpecialOffer;
            gameManager.SpecialOfferHasEnded -= HideSpecialOffer;
            gameManager.ProductHasBeenPurchased -= OnPurchased;
            gameManager.BannerVisibilityHasChanged -= OnBannerVisible;
            Season.ToggleSeasonPassShopItem -= ToggleSeasonPass;
            Season.PremiumPassPurchaseSuccess -= RefreshSeasonPass;
            ShutdownSale();
            // The panel may be shut down while the store is open, and the screen would otherwise
            // stay marked as covered.
            screenCoveredHandle?.Dispose();
            screenCoveredHandle = null;
            base.OnShutdown();
        }

        /// <summary>An open store stays as it is: whoever holds the button of a gem row asks again and again.</summary>
        public void Open()
        {
            if (Visible)
                return;
            // A dialog that stood alone is over, and so is whatever its buttons were to do.
            ClearMode();
            // Has to come before Visible is set, since the setter covers the screen only in the
            // Store state.
            PanelData.modeSelector.SetState(IapPanelMode.Store);
            // Without a page instance or a page on sale there is no priority to go by, so the
            // first page is drawn by chance.
            if (PanelData.specialIapSnap.InstanceCount > 0 || HasPageOnSale)
                ShowBestSpecialIap(PanelData.specialIapSnap.FirstInstance);
            else
                ShowRandomSpecialOffer();
            Visible = true;
            // Comes after Visible is set, because RefreshSeasonPass sets the season's picture only
            // in an open store.
            RefreshStorePanels();
        }

        /// <summary>What was bought has left the shelf, and coins are worth what the base earns now.</summary>
        public void RefreshStorePanels()
        {
            for (var i = 0; i < IapList.Count; i++)
                PanelData.iapList[i].valueText.SetNumber(WorthOf(IapList[i]));
            RefreshFeatures();
            RefreshSeasonPass();
            // RefreshSeasonPass does this too, but returns early when there is no current season.
            RefreshButtons();
        }

        /// <summary>What the store has no price for cannot be bought.</summary>
        private void RefreshButtons()
        {
            Enable(PanelData.noAdsButton, PanelData.noAdsPrice);
            Enable(PanelData.managerButton, PanelData.managerPrice);
            Enable(PanelData.drillSergeantButton, PanelData.drillSergeantCost);
            Enable(PanelData.customisationButton, PanelData.customisationCost);
            Enable(PanelData.mmaButton, PanelData.mmaCost);
            Enable(PanelData.specialOfferButton, PanelData.specialOfferPrice);
            Enable(SeasonPassData.buyButton, SeasonPassData.price);
            foreach (var pack in PanelData.iapList)
                Enable(pack.button, pack.priceText);

            // Asks for the product that the price text holds now. During a sale that is the
            // cheaper product, not the usual one.
            void Enable(UiDataStorageNodeButton button, UiDataStorageNodeIapText price) => button.pressEnabled.Value = IapManager.ProductCost(price.Iap).Length > 0;
        }

        /// <summary>Something special is for sale. A manager alone is not.</summary>
        public bool ShowSpecialPanel() => PanelData.customisationSelector.CurrentBooleanState || PanelData.mmaSelector.CurrentBooleanState || PanelData.drillSergeantSelector.CurrentBooleanState
            || PanelData.specialOfferSelector.CurrentBooleanState || PanelData.noAdsSelector.CurrentBooleanState;

        /// <summary>Page 0 may also mean that none has priority: without a sale, any page is drawn.</summary>
        public void ShowBestSpecialIap(UiDataStorageNodeScrollViewPageSnap.Instance? instance) =>
            PanelData.specialIapSnap.targetPage.Value = instance is null ? 0 : instance.priorityPage > 0 || HasPageOnSale ? instance.priorityPage : Chance.Look(0, instance.pageCount);

        public void ShowRandomSpecialOffer() => PanelData.specialIapSnap.targetPage.Value = Chance.Look(0, FirstPages);

        // ---- Packs ----

        private void SetupPack(UiDataPanelIdleIap.Iap card, MetaDataStorageIdleIap pack)
        {
            card.bannerEnable.enabledSelf.Value = pack.banner.Length > 0;
            card.bannerText.text.Value = new(pack.banner);
            card.bannerBackground.colour.Value = pack.bannerColour1;
            card.bannerForeground.colour.Value = pack.bannerColour2;
            card.priceText.SetIap(pack.id, false);
            // Product and amount are worked out at each press, so a sale that began after Setup
            // counts. A pack with value 500 gives 500 Hard; one with value 0 and 7200 offline
            // seconds gives Soft, as much as GetOfflineReward(7200) says.
            card.button.pressedAction += () => gameManager.PurchaseCurrency(gameManager.SoldAs(pack.id), false, pack.value > 0 ? CurrencyType.Hard : CurrencyType.Soft, WorthOf(pack), null, "");
        }

        /// <summary>The base may earn more by the next press.</summary>
        private double WorthOf(MetaDataStorageIdleIap pack) => pack.value > 0 ? pack.value : gameManager.GetOfflineReward((int)pack.offlineSeconds);

        // ---- Lasting features ----

        private void RefreshFeatures()
        {
            PanelData.noAdsSelector.CurrentBooleanState = !gameManager.NoAdsMode;
            PanelData.managerSelector.CurrentBooleanState = gameManager.SupportsManager && !gameManager.HasManager;
            PanelData.drillSergeantSelector.CurrentBooleanState = !gameManager.HasDoubleMoney;
            foreach (var product in gameManager.NonConsumableList)
            {
                if (CardOf(product.id) is { } card)
                    card.Selector.CurrentBooleanState = gameManager.CanShowNonConsumable(product, DisplayArea.Store);
            }
            // Comes last, since ShowSpecialPanel reads the selectors set above.
            PanelData.specialIapsSelector.CurrentBooleanState = ShowSpecialPanel();
        }

        /// <summary>
        /// Null for a product without a card of its own. Callers skip those, so a new product needs
        /// an entry here before it shows up in the store.
        /// </summary>
        private (UiDataStorageNodeIapText Price, UiDataStorageNodeButton Button, UiDataStorageNodeSelectorToggle Selector)? CardOf(NonConsumable id) => id switch
        {
            NonConsumable.Customization => (PanelData.customisationCost, PanelData.customisationButton, PanelData.customisationSelector),
            NonConsumable.MMA => (PanelData.mmaCost, PanelData.mmaButton, PanelData.mmaSelector),
            _ => null,
        };

        private void OnPurchased(string iap)
        {
            // The dojo is also sold as a special offer, which ends now.
            if (gameManager.NonConsumableList.Exists(product => product.id == NonConsumable.MMA && product.iap == iap))
                PanelData.specialOfferSelector.CurrentBooleanState = false;
            // Follows the change above, because it ends by working out from the selectors whether
            // the special section is shown.
            RefreshFeatures();
        }

        // ---- The offer that runs ----

        private void ShowSpecialOffer(MetaDataStorageIdleSpecialOffer offer)
        {
            // An offer that unlocks this area has nothing to unlock once the player has it, so the
            // card is left as it was.
            if (offer.UnlockArea == AreaId.Area_MMA && gameManager.GetAreaUnlocked(AreaId.Area_MMA))
                return;
            PanelData.specialOfferSelector.CurrentBooleanState = true;
            PanelData.specialOfferTimer.EndTime = gameManager.SpecialOfferLasts(offer);
            PanelData.specialOfferTitle.SetIap(offer.iap, false);
            // The title keeps the offer's own product, while the price follows the one it is sold
            // as.
            PanelData.specialOfferPrice.SetIap(gameManager.SoldAs(offer.iap), false);
            PanelData.specialOfferHardText.SetNumber(offer.hardCurrency);
            PanelData.specialOfferSoftText.SetNumber(offer.currency);
            if (offer.uiPrefab.Live is { } art)
                PanelData.specialOfferArt.prefab.Value = art;
            else
                PanelData.specialOfferArt.prefab.Unset();
            // Removed before it is added, so that two offers in a row leave one handler and a
            // press buys once.
            PanelData.specialOfferButton.pressedAction -= BuySpecialOffer;
            PanelData.specialOfferButton.pressedAction += BuySpecialOffer;
            // Only now does the price text hold the offer's product, by which its button is
            // enabled.
            RefreshButtons();
            PanelData.specialIapsSelector.CurrentBooleanState = ShowSpecialPanel();
        }

        private void HideSpecialOffer(MetaDataStorageIdleSpecialOffer offer)
        {
            PanelData.specialOfferSelector.CurrentBooleanState = false;
            PanelData.specialOfferButton.pressedAction -= BuySpecialOffer;
            PanelData.specialIapsSelector.CurrentBooleanState = ShowSpecialPanel();
        }

        /// <summary>
        /// Takes the current offer at the time of the press. It is a named method so that the same
        /// handler can be removed again.
        /// </summary>
        private void BuySpecialOffer() => gameManager.PurchaseSpecialOffer(gameManager.CurrentSpecialOffer, null);

        // ---- The season's gold pass ----

        private void SetupSeasonPass()
        {
            SeasonPassData.buyButton.pressedAction += Season.PremiumPassUnlockPressed;
            Season.ToggleSeasonPassShopItem += ToggleSeasonPass;
            Season.PremiumPassPurchaseSuccess += RefreshSeasonPass;
        }

        /// <summary>
        /// The flag is not used; whether the pass is for sale is read from the season itself.
        /// </summary>
        private void ToggleSeasonPass(bool isSold) => RefreshSeasonPass();

        private void RefreshSeasonPass()
        {
            // Set before the early return, so the card also disappears when no season is current.
            SeasonPassData.selector.CurrentBooleanState = Season.inEvent && !Season.PremiumPassUnlocked;
            if (Season.CurrentEvent.Live is not { } season)
                return;
            SeasonPassData.price.SetIap(season.IapString, false);
            RefreshButtons();
            // Its picture is taken when it is first asked for, and that must not hold up the start.
            if (Visible && Array.FindLast(SeasonPassData.imageSprites, image => image.eventType == season.EventType)?.sprite is { } picture)
                SeasonPassData.mainImage.sprite.Value = picture;
        }

        // ---- Around it ----

        private void OnBannerVisible(bool visible) => PanelData.bannerEnable.enabledSelf.Value = visible;

        /// <summary>The strip above wears the store's colour, and what lies behind the store is not drawn.</summary>
        private void Dress(bool isOpen)
        {
            // The menus are told even if no strip is found below.
            if (gameManager.GameMenuController.Live is { } menus)
                menus.IsCovered = isOpen;
            if (Host.Scenes.Find<TopPanelColourChanger>(inactive: true).Live is not { } strip)
                return;
            // Read before the strip is recoloured. Visible calls this only on a real change, so
            // the store's own colour is not remembered as the strip's.
            if (isOpen)
                stripColour = strip.Colour;
            strip.ChangeColour(isOpen ? ground : stripColour);
        }
    }
}
