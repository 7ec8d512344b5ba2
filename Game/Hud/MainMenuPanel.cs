/*
 * Holds the main screen's nodes, the helper classes that drive them, and the menu state that
 * decides which popup is open. The constructor collects the nodes and builds the helpers; Setup
 * must follow before the game manager is used, and it wires buttons and events and fills in the
 * first values. After that, button presses and game events change nodes or CurrentMenuState, and
 * MenuStateHasChanged tells whoever waits for a popup to go. TryOpen respects an open popup, while
 * a direct assignment to the state replaces it. OnShutdown closes the popup first and then takes
 * the handlers off the game manager.
 */
using Engine;
using Game;
using Halvik;
using Halvik.Ui;

namespace Template;

public abstract partial class IdleTemplateGameManager
{
    /// <summary>
    /// The face of the main screen: counters, tiles and every popup over the world. One popup is open at a time; its name is the
    /// menu state. What happens lives in small classes, one for each popup.
    /// </summary>
    public partial class MainMenuPanel : UiManager.Panel
    {
        public const string SceneName = "uiscene_idle";

        public const string MainMenuPanelKey = "MainMenu";
        public const string WorldBounceKey = "WorldBounce";
        public const string ZoneBounceKey = "ZoneBounce";
        public const string UpgradesMenuKey = "Upgrades";
        public const string AchievementsMenuKey = "Achievements";
        public const string GameManagerMainMenuPanelKeyPrefix = "IdleGameManager_MainMenu";
        /// <summary>
        /// This key and the next are written out in full, so a change to the prefix above does not
        /// reach them. They name values in the saved game; under a new name the old value would no
        /// longer be found.
        /// </summary>
        public const string GameManagerMainMenuPanelWorldBounceKey = "IdleGameManager_MainMenu_WorldBounce";
        public const string GameManagerMainMenuPanelZoneBounceKey = "IdleGameManager_MainMenu_ZoneBounce";

        private readonly Counters counters;
        private readonly RewardIcons rewardIcons;
        private readonly CoinFlights coinFlights;
        private readonly SettingsPopup settings;
        private readonly SavedGameChoice savedGameChoice;
        private readonly News news;
        private readonly FeatureOffers offers;
        private readonly OfflinePages offlinePages;
        private readonly Campaign campaign;
        /// <summary>
        /// Null until Setup. The helpers receive the panel in the constructor, before this is set,
        /// so their own constructors must not use GameManager, ActiveWorld or ActiveZone.
        /// </summary>
        private IdleTemplateGameManager gameManager = null!;

        public MainMenuPanel(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList) : base(scene, data, secondaryDataList)
        {
            // The nodes are fetched before the helpers are built: Counters takes PanelData at
            // once, and the others get a panel whose nodes can already be read.
            PanelData = GetPanelData<UiDataPanelIdleMainMenu>()!;
            SpinData = GetSecondaryPanelData<UiDataPanelIdleMainMenuSpin>()!;
            SharedData = GetSecondaryPanelData<UiDataPanelIdleMainMenuShared>()!;
            SaleData = GetSecondaryPanelData<UiDataPanelIdleMainMenuSale>()!;
            SurveyData = GetSecondaryPanelData<UiDataPanelIdleMainMenuSurvey>()!;
            SeasonPassData = GetSecondaryPanelData<UiDataPanelSeasonPass>()!;
            counters = new Counters(PanelData);
            rewardIcons = new RewardIcons(this);
            coinFlights = new CoinFlights(this);
            settings = new SettingsPopup(this);
            savedGameChoice = new SavedGameChoice(this);
            news = new News(this);
            campaign = new Campaign(this);
            offers = new FeatureOffers(this);
            offlinePages = new OfflinePages(this);
            wheel = new LuckyWheel(this);
            specialOffer = new SpecialOfferPopup(this);
            products = new ProductPopup(this);
            saleBadge = new SaleBadge(this);
            piggyBank = new PiggyBankPopup(this);
            survey = new SurveyPopup(this);
        }

        public UiDataPanelIdleMainMenu PanelData { get; }
        public UiDataPanelIdleMainMenuSpin SpinData { get; }
        public UiDataPanelIdleMainMenuShared SharedData { get; }
        public UiDataPanelIdleMainMenuSale SaleData { get; }
        public UiDataPanelIdleMainMenuSurvey SurveyData { get; }
        public UiDataPanelSeasonPass SeasonPassData { get; }

        public IdleTemplateGameManager GameManager => gameManager;
        public int ActiveWorld => gameManager.World;
        public int ActiveZone => gameManager.Zone;

        /// <summary>
        /// Read from and written to the saved game, with no copy in the panel, so it outlives the
        /// panel. It needs Setup to have run.
        /// </summary>
        public bool CancelWorldsButtonBounce
        {
            get => gameManager.SaveGameManager.GetBoolean(GameManagerMainMenuPanelWorldBounceKey);
            set => gameManager.SaveGameManager.SetBoolean(GameManagerMainMenuPanelWorldBounceKey, value);
        }

        public bool CancelZonesButtonBounce
        {
            get => gameManager.SaveGameManager.GetBoolean(GameManagerMainMenuPanelZoneBounceKey);
            set => gameManager.SaveGameManager.SetBoolean(GameManagerMainMenuPanelZoneBounceKey, value);
        }

        // ---- Which popup is open ----

        /// <summary>Another popup is open than before, or none. A popup that was replaced learns it only from here.</summary>
        public event Action? MenuStateHasChanged;

        public MenuState CurrentMenuState
        {
            get => PanelData.menuStateSelector.CurrentState;
            set
            {
                // The old state has to be read before the write, or there would be nothing to
                // compare with. Going from Settings to None raises the event once; going from None
                // to None raises nothing.
                var before = CurrentMenuState;
                PanelData.menuStateSelector.CurrentState = value;
                // Raised after the selector has changed, so a listener that reads CurrentMenuState
                // sees the new popup. A listener may set the state again, which raises the event
                // anew from within this call.
                if (value != before)
                    MenuStateHasChanged?.Invoke();
            }
        }

        public void CloseAll() => CurrentMenuState = MenuState.None;

        public void CloseGeneric()
        {
            // Leaves other popups alone, so a late call cannot close, say, the settings.
            if (CurrentMenuState is MenuState.Generic1 or MenuState.Generic2)
                CloseAll();
        }

        /// <summary>Opens a popup over the free screen only.</summary>
        internal bool TryOpen(MenuState state, Action? fill = null)
        {
            // A refusal changes nothing: with Settings open the result is false and fill does not
            // run, so the content of a waiting popup is not overwritten.
            if (CurrentMenuState != MenuState.None)
                return false;
            // The content is filled in while the state is still None, so the popup opens with it
            // in place. A fill that opened a popup itself would see it replaced by the next line.
            fill?.Invoke();
            CurrentMenuState = state;
            return true;
        }

        /// <summary>Shows some content under a title. The action follows when the player closes it, and only then.</summary>
        public bool ShowPopup(string title, SceneObject content, Action? onClose)
        {
            if (!TryOpen(MenuState.Popup, () =>
                {
                    PanelData.popupTitle.text.Value = new(title);
                    PanelData.popupPrefab.prefab.Value = content;
                }))
                return false;
            // Reached only when the popup has opened, so a refused call leaves no handler behind
            // on the shared close button.
            PanelData.closeMenuButton.pressedAction += OnClosed;
            // Subscribed after TryOpen on purpose: the opening itself raises this event and would
            // remove the handlers at once. If Generic1 later replaces the popup, Deregister runs
            // and onClose is dropped without being called.
            MenuStateHasChanged += Deregister;
            return true;

            // The press that closes the popup was under way before this handler was removed, so it still arrives.
            void OnClosed()
            {
                // CloseAll was added to the button earlier, in SetupButtons, so it runs first and
                // its state change has already called Deregister. This second call finds nothing
                // to remove. The screen is free by now, so onClose may open the next popup.
                Deregister();
                onClose?.Invoke();
            }

            void Deregister()
            {
                PanelData.closeMenuButton.pressedAction -= OnClosed;
                MenuStateHasChanged -= Deregister;
            }
        }

        // ---- Life ----

        /// <summary>Once, right after the panel has opened.</summary>
        public void Setup(IdleTemplateGameManager idleGameManager)
        {
            // Comes first, because the steps below read the game manager, directly or through the
            // panel.
            gameManager = idleGameManager;
            PanelData.topBarStyleToggle.CurrentBooleanState = gameManager.ExperimentMode == GameIdleTemplateInitialiser.ExperimentMode.Raid;
            // The event reports changes only, so the present state is applied by hand before
            // subscribing.
            OnBannerVisible(gameManager.BannerVisible);
            gameManager.BannerVisibilityHasChanged += OnBannerVisible;
            counters.Show(gameManager.Currency, gameManager.HardCurrency);

            settings.Setup();
            SetupReview();
            settings.SetupLanguage();
            savedGameChoice.Setup();
            SetupSpin();
            SetupSeasonPass();
            SetupSale();
            SetupBattleDialog();
            SetupSurvey();
            // The helper object exists either way; without support for the feature just its setup
            // is left out.
            if (gameManager.SupportsPiggyBank)
                SetupPiggyBank();

            PanelData.changelogButton.pressedAction += OnChangelog;
            UpdateCurrencyPrefix(gameManager.World);
            offers.SetupManagerButton();
            SetupDaily();
            SetupButtons();
            Listen();
            settings.SetupSwitches();
            offers.Setup();
            SetupOffers();
            // Coins are made ahead for the flights, if the scene has a prefab assigned for them.
            // EarnEffectComplete returns used ones to the same pool.
            if (PanelData.softCurrencyEarnEffectPrefab.prefab is { Assigned: true } coin)
                Pool.Precache<EarnEffect>(coin.Value!, CoinFlights.Prepared);
            // Runs the same handlers as the events do, with old and new amount equal, so the
            // counters agree with the game manager at the end of Setup.
            OnCurrencyChange(gameManager.Currency, gameManager.Currency);
            OnHardCurrencyChange(gameManager.HardCurrency, gameManager.HardCurrency);
        }

        private void SetupButtons()
        {
            PanelData.settingsButton.pressedAction += () => CurrentMenuState = MenuState.Settings;
            // A second handler on the same button. It runs after the one above, so the
            // notifications button is refreshed on each press, when the state is already Settings.
            PanelData.settingsButton.pressedAction += settings.UpdateNotificationsButton;
            // Closes whichever popup is open. It is registered once, before ShowPopup adds its own
            // handler to this button, and that order lets onClose find a free screen.
            PanelData.closeMenuButton.pressedAction += CloseAll;
            // Sets the state without TryOpen, so this popup takes the place of an open one.
            PanelData.genericMenu1Button.pressedAction += () => CurrentMenuState = MenuState.Generic1;
            PanelData.genericMenu2Button.pressedAction += () => CurrentMenuState = MenuState.Generic2;
            PanelData.worldMapMenuButton.pressedAction += () => gameManager.OpenPanel("WorldMap");
            PanelData.prestigeMenuButton.pressedAction += () => gameManager.OpenPanel("Prestige");
            PanelData.customizationMenuButton.pressedAction += () => gameManager.OpenPanel("Customization");
            PanelData.hardCurrencyStoreButton.pressedAction += gameManager.ShowIapStorePanel;
            PanelData.softCurrencyStoreButton.pressedAction += gameManager.ShowIapStorePanel;
            PanelData.modifierMenuButton.pressedAction += () => gameManager.GameMenuController!.OpenMenu(UpgradesMenuKey);
            PanelData.achievementsMenuButton.pressedAction += () => gameManager.GameMenuController!.OpenMenu(AchievementsMenuKey);
        }

        private void Listen()
        {
            // Each subscription in this method has its counterpart in OnShutdown. Add new ones in
            // both places, or the game manager will go on calling a panel that has shut down.
            gameManager.ManagerHasBeenPurchased += OnManagerPurchased;
            gameManager.NoAdvertsHasBeenPurchased += OnNoAdvertsPurchased;
            gameManager.DoubleMoneyHasBeenPurchased += OnDoubleMoneyPurchased;
            gameManager.CurrencyHasChanged += OnCurrencyChange;
            gameManager.HardCurrencyHasChanged += OnHardCurrencyChange;
            gameManager.OfflineHasEnded += OnOnline;
            gameManager.WorldHasChanged += OnWorldChanged;
            gameManager.ProductHasProcessed += OnProcessProduct;
            gameManager.ShowSoftCurrencyUIEarnEffect += OnShowUIEarnSoftCurrencyEffect;
            gameManager.ShowHardCurrencyUIEarnEffect += OnShowUIEarnHardCurrencyEffect;
        }

        public override void OnShutdown()
        {
            wheel.Shutdown();
            // Before the nodes go, so that whoever holds a reward pays it out.
            CloseAll();
            // The handlers come off after CloseAll, so a currency change made while the popup
            // closes still reaches the counters.
            gameManager.BannerVisibilityHasChanged -= OnBannerVisible;
            gameManager.ManagerHasBeenPurchased -= OnManagerPurchased;
            gameManager.NoAdvertsHasBeenPurchased -= OnNoAdvertsPurchased;
            gameManager.DoubleMoneyHasBeenPurchased -= OnDoubleMoneyPurchased;
            gameManager.CurrencyHasChanged -= OnCurrencyChange;
            gameManager.HardCurrencyHasChanged -= OnHardCurrencyChange;
            gameManager.OfflineHasEnded -= OnOnline;
            gameManager.WorldHasChanged -= OnWorldChanged;
            gameManager.ProductHasProcessed -= OnProcessProduct;
            gameManager.ShowSoftCurrencyUIEarnEffect -= OnShowUIEarnSoftCurrencyEffect;
            gameManager.ShowHardCurrencyUIEarnEffect -= OnShowUIEarnHardCurrencyEffect;
            gameManager.DayHasChanged -= RefreshDailyTile;
            survey.Shutdown();
            ShutdownOffers();
            ShutdownSale();
            settings.Shutdown();
            ShutdownSeasonPass();
            // The base goes last, because CloseAll and the steps after it still work with the
            // panel.
            base.OnShutdown();
        }

        private void OnBannerVisible(bool visible) => PanelData.bannerSelector.CurrentBooleanState = visible;
    }
}
