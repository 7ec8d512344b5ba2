/*
 * Binds the manager to the objects of the loaded scene and keeps those references right when the
 * world changes. SetupScene calls FindMainWorld and SetupWarAndStyle before the template's own
 * set-up and FindBusAndListen after it, all three only when there is a world. A change of world
 * passes through ShutdownSplitScene, SetupSplitScene and RestartSplitScene, which reset the war,
 * look up the new boats and listen at the entrance again. FrameHook then drives taps and war each
 * frame.
 */
using Engine;
using Halvik;

namespace Game;

/// <summary>This game's world: its bus, its boats, its heroes, and what the player made of it.</summary>
public partial class IdleGameManager
{
    private const string FlagTexture = "_Flag", UniformTexture = "_MainTex";

    private RaidDamageController? raidDamageController;
    private Game.Demo.RVFerry? rvFerry;
    private ProgressMeterParent? meters;
    private Taps? taps;
    private bool showProgress = true;

    /// <summary>
    /// Scene set-up fills these, and it is skipped without a world, so readers must allow for null.
    /// </summary>
    public WarController? WarController { get; set; }
    public AdvertExperimentController? AdvertExperimentController { get; set; }
    public Bus? Bus { get; set; }
    public WarHUD? WarHUD { get; set; }
    public WarBoatsController? WarBoatsController { get; set; }
    public GarrowenAchievementsManager? GarrowenAchievementsManager { get; set; }
    public DebugUACameraController? DebugUACameraController { get; set; }
    public SeasonalPassStatues? SeasonalPassStatues { get; set; }
    public BaseManagerCharacter? BaseManagerCharacter { get; set; }
    public BaseCustomizationProfile? baseCustomizationProfile { get; set; }
    public PVPManager? PVPManager { get; set; }
    public SpecOpsRecruitment? SpecOpsRecruitmentBuilding { get; set; }

    /// <summary>A menu, or anything else in front of the world, takes the taps.</summary>
    public bool WorldIsCovered => GameMenuController.Live is { MenuOpen: true };

    public bool ShowProgress
    {
        // Returns the last value set here, true at first, and does not ask the meters' root
        // object.
        get => showProgress;
        set
        {
            showProgress = value;
            ProgressMeter.progressRoot.Object.Active = value;
        }
    }

    // ---- Set-up ----

    private void FindMainWorld(SceneManager.IScene scene)
    {
        // The marker names the step that is about to run, so it has to be set before the work it
        // describes.
        var marker = Initialiser;
        marker.InitialisationMarker = "RootGameObjectList 1";
        foreach (var root in scene.RootGameObjectList)
        {
            // A live reference wins and the root is searched only while there is none, so the
            // first match is kept across the loop.
            WarHUD = WarHUD.Live ?? root.Get<WarHUD>();
            BaseManagerCharacter = BaseManagerCharacter.Live ?? root.Get<BaseManagerCharacter>();
            rvFerry = rvFerry.Live ?? root.Get<Game.Demo.RVFerry>();
            SeasonalPassStatues = SeasonalPassStatues.Live ?? root.Get<SeasonalPassStatues>();
        }
        // Get looked at the root objects themselves; these two may also sit elsewhere, so a
        // scene-wide search follows if the loop found neither.
        SeasonalPassStatues = SeasonalPassStatues.Live ?? Host.Scenes.Find<SeasonalPassStatues>();
        BaseManagerCharacter = BaseManagerCharacter.Live ?? Host.Scenes.Find<BaseManagerCharacter>();
        marker.InitialisationMarker = "raidDamageController";
        raidDamageController = raidDamageController.Live ?? Host.Scenes.Find<RaidDamageController>(inactive: true);
        marker.InitialisationMarker = "AdvertExperimentController";
        // Setup runs only for a controller found just now; one that is still live keeps its state.
        if (AdvertExperimentController.Live is null)
        {
            AdvertExperimentController = Host.Scenes.Find<AdvertExperimentController>();
            AdvertExperimentController.Live?.Setup(this);
        }
        marker.InitialisationMarker = "managerCharacter";
        BaseManagerCharacter.Live?.Initialise(this);
        marker.InitialisationMarker = "progressMeterParent";
        // The root is static and used without a null check, so it must be registered before this
        // point.
        meters = ProgressMeter.progressRoot;
        meters.OnInitialise(this);
        SeasonalPassStatues.Live?.Initialise(this);
    }

    private void SetupWarAndStyle()
    {
        var marker = Initialiser;
        marker.InitialisationMarker = "RaidsEnabled";
        // In the prestige groups RaidsEnabled is false, so PVPManager and the recruitment building
        // stay null there.
        if (RaidsEnabled)
        {
            PVPManager = new PVPManager();
            PVPManager.Setup(this);
            SpecOpsRecruitmentBuilding = BuildingsController!.Object.GetBelow<SpecOpsRecruitment>();
        }
        marker.InitialisationMarker = "WarController";
        WarController = new WarController();
        // The controller is assigned before its Setup and before the HUD's, so both can already
        // reach it through this manager.
        WarController.Setup(this);
        WarController.SetupNotifications();
        WarHUD.Live?.Setup(this);
        marker.InitialisationMarker = "BaseCustomizationProfile";
        baseCustomizationProfile = new BaseCustomizationProfile(this);
    }

    private void FindBusAndListen(SceneManager.IScene scene)
    {
        var marker = Initialiser;
        marker.InitialisationMarker = "RootGameObjectList 2";
        foreach (var root in scene.RootGameObjectList)
        {
            Bus = Bus.Live ?? root.Get<Bus>();
            DebugUACameraController = DebugUACameraController.Live ?? root.GetBelow<DebugUACameraController>(inactive: true);
        }
        marker.InitialisationMarker = "BuildingsController";
        // Registered here for the first world; RestartSplitScene does it again for later ones.
        BuildingsController!.Entrance.AddWaitDoneDelegate(HandleWaitDoneDelegate);
        BuildingsController.SetupNotifications();
        marker.InitialisationMarker = "CheckDominationBuilding";
        CheckDominationBuilding();
        marker.InitialisationMarker = "GarrowenAchievementsManager";
        GarrowenAchievementsManager = new GarrowenAchievementsManager(this, achievementsMap);
        // Created last: until then FrameHook skips taps, so no tap is handled while the world is
        // half set up.
        taps = new Taps(this);
    }

    /// <summary>Nothing else makes soldiers: at the gate, a recruit changes his clothes.</summary>
    private bool HandleWaitDoneDelegate(Queue queue, ref Character character)
    {
        // The character is passed by reference, so the queue's caller goes on with the soldier
        // instead of the civilian. Anyone who is not a live Civilian passes unchanged.
        if (character.Live is Civilian recruit)
            character = recruit.BecomeCharacter();
        return true;
    }

    // ---- Changes of world ----

    public override void SetupSplitScene(string name, SceneManager.IScene scene)
    {
        base.SetupSplitScene(name, scene);
        foreach (var root in scene.RootGameObjectList)
            WarBoatsController = WarBoatsController.Live ?? root.GetBelow<WarBoatsController>(inactive: true);
    }

    /// <summary>
    /// Resets the war objects while their references still exist, then drops the boats and the
    /// recruitment building. With null there, the next lookup takes the new world's boats even if
    /// the old ones are still live.
    /// </summary>
    public override void ShutdownSplitScene()
    {
        base.ShutdownSplitScene();
        GarrowenAchievementsManager?.Reset();
        WarController?.Reset();
        WarBoatsController.Live?.Reset();
        WarHUD.Live?.Reset();
        CheckDominationBuilding();
        (WarBoatsController, SpecOpsRecruitmentBuilding) = (null, null);
    }

    /// <summary>
    /// Restores what the shutdown dropped, except the boats, which SetupSplitScene finds.
    /// </summary>
    public override void RestartSplitScene()
    {
        base.RestartSplitScene();
        rvFerry.Live?.Restart();
        BuildingsController!.Entrance.AddWaitDoneDelegate(HandleWaitDoneDelegate);
        if (RaidsEnabled)
            SpecOpsRecruitmentBuilding = BuildingsController.Object.GetBelow<SpecOpsRecruitment>();
    }

    /// <summary>
    /// Without a world only the analytics event is sent. Going from world 0 to 1 calls
    /// SwitchScene(1).
    /// </summary>
    private void OnWorldHasChanged(int previousWorld, int nextWorld)
    {
        AnalyticsManager.LogDesignEvent("Prestige");
        if (hasWorld)
            SwitchScene(nextWorld);
    }

    /// <summary>Nothing opens there yet; its board may say so.</summary>
    public event Action<Building>? LockedBuildingHasBeenTapped;

    /// <summary>
    /// An event can be raised only inside its own class, so other code reports the tap through this
    /// method.
    /// </summary>
    internal void LockedBuildingIsTapped(Building building) => LockedBuildingHasBeenTapped?.Invoke(building);

    // ---- Each frame ----

    protected override void FrameHook()
    {
        base.FrameHook();
        taps?.Look();
        WarController?.Update();
    }

    public override void RefreshData()
    {
        base.RefreshData();
        Bus.Live?.RefreshData();
    }

    public void UpdateBaseName() => BuildingsController!.RefreshBaseName();

    /// <summary>
    /// Changes the named material itself, not one flag's renderer, and needs no manager instance.
    /// </summary>
    public static void UpdateBaseFlag(Texture texture) => Host.Resources.Get<Material>("mat_flag_01")!.Set(FlagTexture, texture);
    public static void UpdateBaseUniform(Texture texture) => Host.Resources.Get<Material>("mat_soldier_01")!.Set(UniformTexture, texture);

    // ---- For whoever tests ----

    public bool UnlockAllAreas { set => BuildingsController!.DebugUnlockAllAreas(); }
    /// <summary>
    /// Values outside 0 to 1 are clamped: 1.5 counts as 1, and -0.2 as 0.
    /// </summary>
    public float UpgradeAllAreas { set => BuildingsController!.DebugUpgradeAllAreas(Math.Clamp(value, 0, 1)); }
    /// <summary>
    /// Only raises the event with this number; no soldier is trained here.
    /// </summary>
    public int SetGraduatesTrained { set => SoldierGraduated?.Invoke(value); }
    /// <summary>
    /// The name counts from one, the scene index from zero. Assigning either value triggers the
    /// switch.
    /// </summary>
    public bool DebugLoadScene01 { set => SwitchScene(0); }
    public bool DebugLoadScene02 { set => SwitchScene(1); }
}
