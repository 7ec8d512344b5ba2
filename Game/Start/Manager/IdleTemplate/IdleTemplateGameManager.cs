using System.Globalization;
using Engine;
using Game;
using Halvik;

namespace Template;

/// <summary>The face of the idle economy: every feature reaches it through here.</summary>
public abstract partial class IdleTemplateGameManager : BasicTemplateGameManager
{
    /// <summary>Without a world the economy runs by itself: for days that pass in seconds, and for tests.</summary>
    public bool hasWorld = true;

    private bool hasBegun;

    /// <summary>Features sold for good, by the ids of their purchase definitions.</summary>
    public new enum PurchaseFeature
    {
        StarterPack = 0,
        Customisation = 1,
        Mma = 2,
    }

    public new IdleTemplateInitialiser Initialiser => (IdleTemplateInitialiser)base.Initialiser!;
    public SeasonalPassManager SeasonalPassManager { get; private set; } = null!;
    public CustomisationManager CustomisationManager { get; private set; } = null!;

    /// <summary>What the player's group gets; none for those who get nothing special. It stays the same until the next start.</summary>
    public GameIdleTemplateInitialiser.ExperimentMode? ExperimentMode { get; private set; }

    public override string GameManagerKey => "IdleGameManager";
    public override float MaximumAdvertWaitTime => 1;

    protected override void OnInitialise()
    {
        base.OnInitialise();
        ExperimentMode = Initialiser.CurrentExperiment.Mode;
        SetupData();
        SoundEnabled = SoundEnabled;
        HapticEnabled = HapticEnabled;
        // Written back, so that the first start fixes it.
        FirstLaunchDay = FirstLaunchDay;
        SeasonalPassManager = Initialiser.AcquireManager<SeasonalPassManager>();
        CustomisationManager = Initialiser.AcquireManager<CustomisationManager>();
        CurrencyHasChanged += OnCurrencyChangedReview;
        VideoRewardAvailabilityHasChanged += TellPlacements;
        IapManager.OnBuiltInPurchased += OnPurchased;
        IapManager.OnCustomNonConsumablePurchased += OnPurchased;
        IapManager.OnCustomConsumablePurchased += OnPurchased;
        IapManager.RegisterIapRemovedAction(specialOffers.HasBeenWithdrawn);
        PurchaseManager.GoodsOf = GoodsOf;
        // Written back: the first offer waits from the first start on.
        SpecialOfferEndTime = SpecialOfferEndTime;
        PurchaseManager.RegisterCurrencyChangedAction(CurrencyType.Soft, OnPurchaseManagerSoftCurrencyChanged);
        PurchaseManager.RegisterCurrencyChangedAction(CurrencyType.Hard, OnPurchaseManagerHardCurrencyChanged);
        SaveGameManager.AutosaveIsDue += StampTimes;
#if DEVELOPMENT
        DebugManager.RegisterObject(new EconomyDebug((IdleGameManager)this), "Economy");
        DebugManager.RegisterObject(new OffersDebug((IdleGameManager)this), "Offers");
#endif
    }

    protected override void OnShutdown()
    {
        // The old world still stands for some frames, and would ask for managers that are gone.
        foreach (var asks in (Component?[])[AdsController, TutorialController, GameMenuController])
            asks.Live?.Object.Active = false;
        SaveGameManager.AutosaveIsDue -= StampTimes;
        PurchaseManager.UnregisterCurrencyChangedAction(OnPurchaseManagerHardCurrencyChanged);
        PurchaseManager.UnregisterCurrencyChangedAction(OnPurchaseManagerSoftCurrencyChanged);
        IapManager.UnregisterIapRemovedAction(specialOffers.HasBeenWithdrawn);
        IapManager.OnCustomConsumablePurchased -= OnPurchased;
        IapManager.OnCustomNonConsumablePurchased -= OnPurchased;
        IapManager.OnBuiltInPurchased -= OnPurchased;
        VideoRewardAvailabilityHasChanged -= TellPlacements;
        CurrencyHasChanged -= OnCurrencyChangedReview;
        base.OnShutdown();
    }

    protected override void SetupScene(SceneManager.IScene scene)
    {
        base.SetupScene(scene);
        MakeUpForPurchases();
        if (hasWorld)
            SetupMenus(scene);
        if (IsFirstBoot)
        {
            FirstBootDate = Host.Clock.Local;
            AnalyticsManager.LogDesignEvent("First Play", Host.Clock.Local.ToString("yyyy_MM_dd", CultureInfo.InvariantCulture));
        }
        if (hasWorld)
            SetupWorld(scene);
        Initialiser.InitialisationMarker = "ApplyDeferredCurrencies";
        ApplyDeferredCurrencies();
        Initialiser.InitialisationMarker = "Online";
        Online();
        // Boosts that ran out meanwhile count for the absence, but not for the orders of today.
        chestBuffs.EndOld();
        Initialiser.InitialisationMarker = "SeasonalPassManager";
        SeasonalPassManager.Initialise();
        CustomisationManager.Initialise(this, Host.Resources.Get<CustomizationData>(CustomizationData.ResourcePath));
        PurchaseManager.Initialise(OnMissingCurrencyPurchase);
        Initialiser.InitialisationMarker = "SetupSurveyReward";
        SetupSurveyReward();
    }

    protected override void OnLoadComplete()
    {
        base.OnLoadComplete();
        mainMenuPanel?.PayLeftoverSpin();
    }

    private void SetupMenus(SceneManager.IScene scene)
    {
        Initialiser.InitialisationMarker = "RootGameObjectList";
        FindMainControllers(scene);
        InputEnabled = true;
        Initialiser.InitialisationMarker = "SetupCurrencyEarnTransform";
        mainMenuPanel!.SetupCurrencyEarnTransform();
        Initialiser.InitialisationMarker = "GameMenuController.Setup";
        GameMenuController!.Setup(this);
    }

    private void SetupWorld(SceneManager.IScene scene)
    {
        Initialiser.InitialisationMarker = "AdsController.Setup";
        AdsController!.Setup(this);
        AdsController.SetupCrate(rvCrate);
        Initialiser.InitialisationMarker = "BuffUiController.Setup";
        BuffUiController!.Setup(this);
        if (ExperimentMode == GameIdleTemplateInitialiser.ExperimentMode.Tutorial2)
            TutorialController!.Setup(this);
        SetupIdleControllers(scene);
        HardCurrencyItemHasChangedLevel += RenewWalkingSpeed;
        DailyBuffHasChanged += RenewWalkingSpeeds;
        Initialiser.InitialisationMarker = "RegisterForUpdate";
        RegisterForUpdate(UpdateType.Update);
        Initialiser.InitialisationMarker = "GameMenuController.TransitionDoneAction";
        GameMenuController!.TransitionDoneAction += ShowAdvertAfterMenu;
    }

    /// <summary>Between two menus is a good moment, if the last advert was long enough ago and nobody is being taught.</summary>
    private void ShowAdvertAfterMenu(GameMenu? opened)
    {
        if (GameMenuController!.SkipAdvert)
            GameMenuController.SkipAdvert = false;
        else if (!Game.TutorialController.active)
            ShowInterstitial(AdvertServedReason.CloseMenu);
    }
}
