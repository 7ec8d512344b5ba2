using Halvik;
using Halvik.AssetManagement;
using Template;

namespace Game;

/// <summary>This game's manager: the idle economy with the base by the sea.</summary>
public partial class IdleGameManager : IdleTemplateGameManager
{
    public override bool SupportsSound => true;
    public override bool SupportsCrossPromotion => ExperimentMode == GameIdleTemplateInitialiser.ExperimentMode.CrossPromotion;
    public override bool SupportsBanners => true;
    public override bool SupportsCampaign => true;
    public override bool ShowReminderNotifications => true;

    public bool PrestigeEnabled => ExperimentMode is GameIdleTemplateInitialiser.ExperimentMode.PrestigeMap1 or GameIdleTemplateInitialiser.ExperimentMode.PrestigeMap2;
    public bool RaidsEnabled => !PrestigeEnabled;
    public bool DominationEnabled => true;

    protected override void OnInitialise()
    {
        base.OnInitialise();
        discount = HardCurrencyItemList.Find(item => item.id == DiscountItem);
        SetupDominationData();
        SaveGameManager.AutosaveIsDue += CountActiveTimeInPlay;
#if DEVELOPMENT
        if (hasWorld)
        {
            DebugManager.RegisterObject(new HudDebug(this), "Screen");
            DebugManager.RegisterObject(new BaseDebug(this), "Base");
            DebugManager.RegisterObject(new WarDebug(this), "Missions");
            if (RaidsEnabled)
                DebugManager.RegisterObject(new RaidDebug(this), "Raids");
        }
#endif
    }

    protected override void OnShutdown()
    {
        SaveGameManager.AutosaveIsDue -= CountActiveTimeInPlay;
        // The old world still stands for some frames.
        Population.Own.Halt();
        base.OnShutdown();
    }

    protected override void SetupScene(SceneManager.IScene scene)
    {
        // Before the template counts time as played: the first save books the time since this moment.
        unlockStartTime = RealEpochSeconds;
        if (hasWorld)
        {
            FindMainWorld(scene);
            SetupWarAndStyle();
        }
        base.SetupScene(scene);
        if (hasWorld)
        {
            FindBusAndListen(scene);
            SetupHudButtons();
            ShowTrophies();
        }
        ProductHasProcessed += OnProductHasProcessed;
        WorldHasChanged += OnWorldHasChanged;
    }

    protected override void OnPause(bool paused)
    {
        if (paused && IsPlaying)
            CountActiveTime();
        // Before the template counts time as played again, for that may already save.
        if (!paused)
            unlockStartTime = RealEpochSeconds;
        base.OnPause(paused);
    }

    public override void OnLoadSceneAssets(AssetManager.IHandle parentHandle)
    {
        base.OnLoadSceneAssets(parentHandle);
        if (hasWorld)
            LoadSplitScene(PrestigeEnabled ? World : 2, parentHandle);
    }
}
