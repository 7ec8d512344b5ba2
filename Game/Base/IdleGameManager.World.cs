/*
 * Adds the war side to the template's world handling: it finds the scene's objects, creates
 * controllers such as WarController, and dresses the flag and soldier materials in the chosen
 * skins. Set-up is split into FindMainWorld, SetupWarAndStyle and FindBusAndListen, which fill the
 * fields that the rest of the class reads. On a change of world, the overrides run in the order
 * shutdown, set-up, restart: the first drops what belonged to the old world, the second finds the
 * new objects, and the third hooks them up. FrameHook then drives the taps and the war.
 */
using Engine;
using Halvik;

namespace Game;

/// <summary>This game's world: its bus, its boats, its heroes, and what the player made of it.</summary>
public partial class IdleGameManager
{
    private const string FlagTexture = "_Flag", UniformTexture = "_MainTex";
    private const string FlagMaterial = "mat_flag_01", UniformMaterial = "mat_soldier_01";

    private RaidDamageController? raidDamageController;
    private Game.Demo.RVFerry? rvFerry;
    private ProgressMeterParent? meters;
    private Taps? taps;
    private Material? flagMat, uniformMat;
    private Texture? defaultFlag, defaultUniform;
    private PanCamera? panCamera;
    private bool showProgress = true;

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
    public SpecOpsRecruitment? SpecOpsRecruitmentBuilding { get; set; }

    /// <summary>A menu in front of the world takes the taps.</summary>
    public bool WorldIsCovered => GameMenuController.Live is { MenuOpen: true };

    public bool ShowProgress
    {
        get => showProgress;
        // Remembers the choice and at once switches the root object that the meters share.
        set
        {
            showProgress = value;
            ProgressMeter.progressRoot.Object.Active = value;
        }
    }

    // ---- Set-up ----

    private void FindMainWorld(SceneManager.IScene scene)
    {
        // The marker is set before a step begins, so its text names the step that is under way.
        var marker = Initialiser;
        marker.InitialisationMarker = "RootGameObjectList 1";
        foreach (var root in scene.RootGameObjectList)
        {
            // The first live find is kept; a later root is asked only while the field holds
            // nothing live.
            WarHUD = WarHUD.Live ?? root.Get<WarHUD>();
            BaseManagerCharacter = BaseManagerCharacter.Live ?? root.Get<BaseManagerCharacter>();
            rvFerry = rvFerry.Live ?? root.Get<Game.Demo.RVFerry>();
        }
        SeasonalPassStatues = SeasonalPassStatues.Live ?? Host.Scenes.Find<SeasonalPassStatues>();
        // A search through the scenes catches the character when none of the roots gave one.
        BaseManagerCharacter = BaseManagerCharacter.Live ?? Host.Scenes.Find<BaseManagerCharacter>();
        marker.InitialisationMarker = "raidDamageController";
        raidDamageController = raidDamageController.Live ?? Host.Scenes.Find<RaidDamageController>(inactive: true);
        marker.InitialisationMarker = "AdvertExperimentController";
        // Setup sits inside this check so that a controller that is already known and live isn't
        // set up a second time.
        if (AdvertExperimentController.Live is null)
        {
            AdvertExperimentController = Host.Scenes.Find<AdvertExperimentController>();
            AdvertExperimentController.Live?.Setup(this);
        }
        marker.InitialisationMarker = "managerCharacter";
        BaseManagerCharacter.Live?.Initialise(this);
        marker.InitialisationMarker = "progressMeterParent";
        meters = ProgressMeter.progressRoot;
        meters.OnInitialise(this);
        SeasonalPassStatues.Live?.Initialise(this);
    }

    private void SetupWarAndStyle()
    {
        var marker = Initialiser;
        marker.InitialisationMarker = "RaidsEnabled";
        if (RaidsEnabled)
        {
            PVPManager = new PVPManager();
            PVPManager.Setup(this);
            // This building hangs below the BuildingsController, so the reference lasts no longer
            // than the world. RestartSplitScene looks it up again.
            SpecOpsRecruitmentBuilding = BuildingsController.Live?.Object.GetBelow<SpecOpsRecruitment>();
        }
        marker.InitialisationMarker = "WarController";
        WarController = new WarController();
        WarController.Setup(this);
        WarController.SetupNotifications();
        WarHUD.Live?.Setup(this);
        marker.InitialisationMarker = "BaseCustomizationProfile";
        baseCustomizationProfile = new BaseCustomizationProfile(this);
        flagMat = Host.Resources.Get<Material>(FlagMaterial);
        uniformMat = Host.Resources.Get<Material>(UniformMaterial);
        // The standard pictures are read before RefreshStyle is hooked up below. Wear overwrites
        // the texture in the material itself, so afterwards they could no longer be read from
        // there.
        defaultFlag = flagMat?.Texture(FlagTexture);
        defaultUniform = uniformMat?.Texture(UniformTexture);
        marker.InitialisationMarker = "Customisation";
        // The lists of what may be chosen come with the season, later in this set-up.
        CustomisationManager.ListsHaveChanged -= RefreshStyle;
        // Taking the handler off first does no harm when it isn't there, and keeps RefreshStyle
        // from being heard twice if this set-up runs again.
        CustomisationManager.ListsHaveChanged += RefreshStyle;
    }

    /// <summary>Flags and soldiers wear what was chosen.</summary>
    public void RefreshStyle()
    {
        var profile = baseCustomizationProfile!;
        // With three skins, a saved position of 7 or -1 gives entry 0. An empty list gives null,
        // as does a skin without a texture, and then the standard picture is worn. That is why
        // this may run before the lists have come.
        Wear(flagMat, FlagTexture, Chosen(CustomisationManager.FlagSkinList, profile.CustomFlag) ?? defaultFlag);
        Wear(uniformMat, UniformTexture, Chosen(CustomisationManager.SoldierSkinList, profile.CustomUniform) ?? defaultUniform);
    }

    /// <summary>A skin that no longer exists gives way to the standard one.</summary>
    private static Texture? Chosen(List<CustomizationData.Skin> skins, int position) =>
        skins.Count == 0 ? null : skins[position >= 0 && position < skins.Count ? position : 0].texture;

    /// <summary>
    /// A missing material or picture leaves things as they are, and a texture that is already worn
    /// isn't set again.
    /// </summary>
    private static void Wear(Material? material, string name, Texture? picture)
    {
        if (material is not null && picture is not null && material.Texture(name) != picture)
            material.Set(name, picture);
    }

    /// <summary>
    /// Needs the BuildingsController to be found already: without a live one, the entrance hook and
    /// the building notifications are passed over in silence.
    /// </summary>
    private void FindBusAndListen(SceneManager.IScene scene)
    {
        var marker = Initialiser;
        marker.InitialisationMarker = "RootGameObjectList 2";
        foreach (var root in scene.RootGameObjectList)
        {
            Bus = Bus.Live ?? root.Get<Bus>();
            DebugUACameraController = DebugUACameraController.Live ?? root.GetBelow<DebugUACameraController>(inactive: true);
        }
        marker.InitialisationMarker = "RegisterManagedBehaviour";
        RegisterManagedBehaviour<IdleGameManager, DebugUACameraController>(DebugUACameraController);
        marker.InitialisationMarker = "BuildingsController";
        HookEntrance();
        BuildingsController.Live?.SetupNotifications();
        marker.InitialisationMarker = "CheckDominationBuilding";
        CheckDominationBuilding();
        marker.InitialisationMarker = "GarrowenAchievementsManager";
        GarrowenAchievementsManager = new GarrowenAchievementsManager(this, achievementsMap);
        taps = new Taps(this);
    }

    /// <summary>
    /// The delegate belongs to the entrance of one world. RestartSplitScene therefore calls this
    /// again, once BuildingsController points to the new one.
    /// </summary>
    private void HookEntrance() => BuildingsController.Live?.Entrance.Live?.AddWaitDoneDelegate(HandleWaitDoneDelegate);

    /// <summary>Nothing else makes soldiers: at the gate, a recruit changes his clothes.</summary>
    private bool HandleWaitDoneDelegate(Queue queue, ref Character character)
    {
        // The character comes by reference, so the assignment hands the caller the changed recruit
        // in place of the civilian. Anybody who isn't a Civilian passes through untouched, and the
        // answer is true either way.
        if (character.Live is Civilian recruit)
            character = recruit.BecomeCharacter();
        return true;
    }

    // ---- Changes of world ----

    public override void SetupSplitScene(string name, SceneManager.IScene scene)
    {
        // The base goes first because it fills BuildingsController, which the check at the end of
        // this method reads.
        base.SetupSplitScene(name, scene);
        foreach (var root in scene.RootGameObjectList)
        {
            // A live find is kept here, so the next world's boats are taken only because
            // ShutdownSplitScene clears the field. The statues work the other way round: a new
            // find replaces the old one.
            WarBoatsController = WarBoatsController.Live ?? root.GetBelow<WarBoatsController>(inactive: true);
            // Each world has a lawn of its own.
            SeasonalPassStatues = root.GetBelow<SeasonalPassStatues>(inactive: true).Live ?? SeasonalPassStatues;
        }
        // A world without this controller still loads; the other members get by with null checks
        // where they can.
        if (BuildingsController.Live is null)
            Host.Log.Warning($"The world '{name}' has no BuildingsController, so nobody trains there.");
    }

    public override void ShutdownSplitScene()
    {
        // Characters, buildings and idle controllers are reset by the base before the war's own
        // parts follow.
        base.ShutdownSplitScene();
        GarrowenAchievementsManager?.Reset();
        WarController?.Reset();
        // The boats must be reset before the last line of this method sets their field to null, or
        // the call would find nothing to reset.
        WarBoatsController.Live?.Reset();
        WarHUD.Live?.Reset();
        CheckDominationBuilding();
        (WarBoatsController, SpecOpsRecruitmentBuilding, raidDamageController) = (null, null, null);
    }

    public override void RestartSplitScene()
    {
        // Runs after SetupSplitScene has found the new world, so the lookups below reach the new
        // buildings and not those that were unloaded.
        base.RestartSplitScene();
        rvFerry.Live?.Restart();
        SeasonalPassStatues.Live?.Initialise(this);
        HookEntrance();
        if (RaidsEnabled)
            SpecOpsRecruitmentBuilding = BuildingsController.Live?.Object.GetBelow<SpecOpsRecruitment>();
    }

    private void OnWorldHasChanged(int previousWorld, int nextWorld)
    {
        AnalyticsManager.LogDesignEvent("Prestige");
        // The event is logged in either case, but without a world there is no scene to change.
        if (hasWorld)
            SwitchScene(nextWorld);
    }

    // ---- Each frame ----

    protected override void FrameHook()
    {
        base.FrameHook();
        // Both fields stay null until their set-up step has run, so frames before that pass
        // without taps or war.
        taps?.Look();
        WarController?.Update();
    }

    public override void RefreshData()
    {
        base.RefreshData();
        // The bus isn't reached through the buildings that the base refreshes, so it is told
        // separately.
        Bus.Live?.RefreshData();
    }

    public void UpdateBaseName() => BuildingsController.Live?.RefreshBaseName();

    // ---- For whoever tests ----

    /// <summary>Seconds of the scene's animated pan; 0 when there is none.</summary>
    public float CameraPan
    {
        get => FindPan().Live?.Duration ?? 0;
        set
        {
            // Without a pan in the scene, the value is dropped. With one, setting it also starts
            // the animation.
            if (FindPan().Live is { } pan)
                pan.Duration = value;
        }
    }

    /// <summary>
    /// The find is kept while it lives. As long as there is none, each call searches the scenes
    /// again.
    /// </summary>
    private PanCamera? FindPan() => panCamera.Live ?? (panCamera = Host.Scenes.Find<PanCamera>());

    /// <summary>
    /// The assignment itself is the command: the value isn't read, so false unlocks the areas, too.
    /// </summary>
    public bool UnlockAllAreas { set => BuildingsController!.DebugUnlockAllAreas(); }
    /// <summary>
    /// Values outside 0 to 1 are cut to the nearer end: 1.5 counts as 1.
    /// </summary>
    public float UpgradeAllAreas { set => BuildingsController!.DebugUpgradeAllAreas(Math.Clamp(value, 0, 1)); }
    /// <summary>
    /// Only raises the event with this number, as if that many soldiers had graduated; no soldier
    /// is made or removed here.
    /// </summary>
    public int SetGraduatesTrained { set => SoldierGraduated?.Invoke(value); }
    /// <summary>
    /// Scene names count from 01 but worlds from 0, so scene 01 is world 0.
    /// </summary>
    public bool DebugLoadScene01 { set => SwitchScene(0); }
    public bool DebugLoadScene02 { set => SwitchScene(1); }
}
