/*
 * Loads the world scenes, hands the game manager to their controllers, and swaps one world for
 * another. LoadSplitScene loads a scene and passes it to SetupSplitScene; controllers that arrive
 * early wait in waitingControllers until SetupIdleControllers reaches them. SwitchScene resets the
 * old world at once and leaves the rest to the Switch coroutine, which unloads it, clears the
 * references into it, loads the next and restarts the controllers. Those references are kept while
 * they are live, so clearing them is what lets the next world's objects in. The remaining methods
 * pass the player's wishes on to menus, camera and buildings.
 */
using System.Collections;
using Engine;
using Game;
using Halvik;
using Halvik.AssetManagement;

namespace Template;

/// <summary>The world that the economy runs: finding it, setting it up, and changing it for another.</summary>
public abstract partial class IdleTemplateGameManager
{
    /// <summary>Tapped things lie on this layer, buildings among them.</summary>
    private const int TappableLayer = 14;

    /// <summary>
    /// Filled by SetupSplitScene while collectsControllers is true, and emptied by
    /// SetupIdleControllers. As a set, it holds a controller once even if it is found twice.
    /// </summary>
    private readonly HashSet<IdleController> waitingControllers = [];
    private PopulationCounterUi? populationCounter;
    private RVCrate? rvCrate;
    private SceneManager.IScene? splitScene;
    /// <summary>
    /// The first flag says whether found controllers wait or are set up at once; the second is true
    /// from the start of a change of world until the new one has restarted.
    /// </summary>
    private bool collectsControllers, isSwitching;

    public TutorialController? TutorialController { get; set; }
    public GameMenuController? GameMenuController { get; set; }
    public BuildingsController? BuildingsController { get; set; }
    public BuffUIController? BuffUiController { get; set; }
    public DragCameraController? CameraController { get; set; }
    public AdsController? AdsController { get; set; }

    /// <summary>The tutorial's first recruit, whom the view follows.</summary>
    public Character? FirstCharacter { get; set; }

    /// <summary>Whose menu is open.</summary>
    public Building? CurrentBuilding { get; set; }
    public string? CurrentCharacterClass { get; set; }
    public Camera? MainCam { get; set; }
    public bool InputEnabled { get; set; }
    public int MaxSoldiers { get; set; } = 500;
    public int CurrentSoldiers => Character.numberOfCharactersInBase;
    /// <summary>
    /// With the standard 500, there is room for one more at 499 and none at 500.
    /// </summary>
    public virtual bool IsSpaceInBase => Character.numberOfCharactersInBase < MaxSoldiers;

    // ---- Finding it ----

    public override void OnLoadSceneAssets(AssetManager.IHandle parentHandle)
    {
        base.OnLoadSceneAssets(parentHandle);
        if (hasWorld)
        {
            LoadMainMenu(parentHandle);
            if (SupportsHardCurrency)
                LoadStore(parentHandle);
        }
        // What the world brings waits until the menus stand.
        collectsControllers = true;
    }

    /// <summary>The world scenes are numbered from 01.</summary>
    protected void LoadSplitScene(int world, AssetManager.IHandle? parentHandle, Action<SceneManager.IScene>? onComplete = null)
    {
        var name = SplitSceneName(world);
        AssetManager.LoadAssetScene(name, new DefaultAsynchronousOperation<SceneManager.IScene>(scene =>
        {
            // The order matters: set-up fills the references first, and onComplete comes last
            // because a change of world restarts the controllers there and needs them found. This
            // runs when the load is done, which may be after LoadSplitScene has returned.
            SetupSplitScene(name, scene);
            splitScene = scene;
            onComplete?.Invoke(scene);
        }), parentHandle: parentHandle);
    }

    /// <summary>Until other worlds are built, each of them looks like the first one that was.</summary>
    private static string SplitSceneName(int world)
    {
        // World 0 gives IdleGame_01 and world 9 gives IdleGame_10. A name without a scene falls
        // back to IdleGame_03.
        var name = $"IdleGame_{world + 1:00}";
        return Host.Scenes.Has(name) ? name : "IdleGame_03";
    }

    public virtual void SetupSplitScene(string name, SceneManager.IScene scene)
    {
        MainCam = Host.Drawing.Main;
        foreach (var root in scene.RootGameObjectList)
        {
            // A reference that is still live wins over the new scene's object. Switch therefore
            // clears these three fields before it loads.
            rvCrate = rvCrate.Live ?? root.GetBelow<RVCrate>(inactive: true);
            BuildingsController = BuildingsController.Live ?? root.GetBelow<BuildingsController>();
            CameraController = CameraController.Live ?? root.GetBelow<DragCameraController>();
            foreach (var controller in root.GetAllBelow<IdleController>(inactive: true))
            {
                // True between OnLoadSceneAssets and SetupIdleControllers. A world that loads
                // later finds it false, and its controllers are set up on the spot.
                if (collectsControllers)
                    waitingControllers.Add(controller);
                else
                    controller.Setup(this);
            }
        }
    }

    public override void OnAssetSceneLoaded(SceneManager.IScene scene, AssetManager.IHandle parentHandle)
    {
        base.OnAssetSceneLoaded(scene, parentHandle);
        foreach (var root in scene.RootGameObjectList)
            populationCounter = populationCounter.Live ?? root.GetBelow<PopulationCounterUi>(inactive: true);
        // Scenes that load before the counter is found end here. Once it is known, each further
        // scene runs the lines below again.
        if (populationCounter.Live is not { } counter)
            return;
        counter.TogglePopulationSign(true);
        NamePopulation();
        // Because this method can run for several scenes, the handler is taken off before it is
        // added, and a change of language names the sign once.
        LanguageHasChanged -= NamePopulation;
        LanguageHasChanged += NamePopulation;
    }

    private void NamePopulation()
    {
        // The event can outlive the sign, so this looks again whether it is still there.
        if (populationCounter.Live is { } counter)
            counter.PopulatorText = Localise("loc_idle_population");
    }

    // ---- Setting it up ----

    private void FindMainControllers(SceneManager.IScene scene)
    {
        foreach (var root in scene.RootGameObjectList)
        {
            GameMenuController = GameMenuController.Live ?? root.Get<GameMenuController>();
            BuffUiController = BuffUiController.Live ?? root.Get<BuffUIController>();
            TutorialController = TutorialController.Live ?? root.Get<TutorialController>();
            AdsController = AdsController.Live ?? root.Get<AdsController>();
        }
    }

    /// <summary>
    /// Sets up the controllers of the given scene first and then those that waited. One that is met
    /// in both rounds still hears each event once, since Setup begins with Shutdown.
    /// </summary>
    private void SetupIdleControllers(SceneManager.IScene scene)
    {
        Initialiser.InitialisationMarker = "RootGameObjectList idleController.Setup";
        foreach (var root in scene.RootGameObjectList)
        {
            foreach (var controller in root.GetAllBelow<IdleController>(inactive: true))
                controller.Setup(this);
        }
        Initialiser.InitialisationMarker = "idleControllerSet:idleController.Setup";
        foreach (var controller in waitingControllers)
            controller.Setup(this);
        waitingControllers.Clear();
        // Cleared last, so that from now on SetupSplitScene does the set-up itself.
        collectsControllers = false;
    }

    /// <summary>Quicker boots reach everybody who is already in the base.</summary>
    private void RenewWalkingSpeed(MetaDataStorageIdleHardCurrencyItem item, int level)
    {
        // Other items can't change the speed, so their levels are ignored.
        if (item.type1Id == "walkspeed")
            RenewWalkingSpeeds();
    }

    protected override UpdateState OnUpdate()
    {
        // The sign is given fresh numbers at each update, so nobody has to report an arrival or a
        // new MaxSoldiers to it.
        if (populationCounter.Live is { } counter)
            counter.SetPopulationCount(Character.numberOfCharactersInBase, MaxSoldiers);
        LookAtCalendar();
        CheckSpecialOffer();
        return UpdateState.Updating;
    }

    public virtual void RefreshData() => BuildingsController.Live?.RefreshData();

    // ---- Changing it ----

    public void SwitchScene(int world)
    {
        // A second change while one is under way would leave two worlds behind.
        if (isSwitching)
            return;
        // Checked before isSwitching is set: a wrong number throws and leaves the present world
        // running and open to another change. With three worlds, 0 to 2 are allowed.
        if (world < 0 || world >= WorldList.Count)
            throw new ArgumentOutOfRangeException(nameof(world), world, $"There are {WorldList.Count} worlds, counted from 0. Add a row to their sheet first.");
        isSwitching = true;
        var busy = SetBusy(true, "loc_worlds_loading_message");
        // Must come before the coroutine clears the references, because the shutdown resets the
        // buildings through BuildingsController.
        ShutdownSplitScene();
        Run(Switch(world, busy));
    }

    private IEnumerator Switch(int world, IDisposable busy)
    {
        // Gives control back once between the shutdown and the unloading of the scene.
        yield return null;
        splitScene?.Unload(false);
        splitScene = null;
        // If the old reference were still live, SetupSplitScene would keep it and pass over the
        // new world's buildings.
        BuildingsController = null;
        CameraController = null;
        rvCrate = null;
        // The open menu's building belonged to the world that goes.
        CurrentBuilding = null;
        LoadSplitScene(world, null, _ =>
        {
            // LoadSplitScene has already run SetupSplitScene by now, so this restarts the new
            // world's controllers.
            RestartSplitScene();
            // The multiplier is shown as a gain in percent: 1.5 becomes 50.
            mainMenuPanel?.ShowPrestige((WorldList[world].productValueMultiplier - 1) * 100, WorldList[world].initialCurrency);
            busy.Dispose();
            // Until this line, SwitchScene ignores further calls.
            isSwitching = false;
        });
    }

    public virtual void ShutdownSplitScene()
    {
        Character.Shutdown();
        BuildingsController.Live?.ResetAllBuildings();
        // Searches all the scenes and not just the world's, so controllers that stay through the
        // change are reset, too.
        foreach (var controller in Host.Scenes.FindAll<IdleController>())
            controller.Reset();
        AdsController.Live?.Reset();
        FirstCharacter = null;
    }

    public virtual void RestartSplitScene()
    {
        // The crate is the one SetupSplitScene has just found, or null if the new world has none.
        AdsController.Live?.SetupCrate(rvCrate);
        foreach (var controller in Host.Scenes.FindAll<IdleController>())
            controller.Restart();
    }

    // ---- What the player does with it ----

    public void SetInputEnabled(bool enable)
    {
        InputEnabled = enable;
        // The wish is stored above in any case; the camera is told only if there is one.
        if (CameraController.Live is { } view)
            view.InputEnabled = enable;
    }

    public void FocusOnBuilding(AreaId areaId, bool showReview)
    {
        // An unknown area, or a time without a world, ends here with no movement of the camera.
        if (BuildingsController.Live?.GetBuildingById(areaId).Live is not { } building)
            return;
        foreach (var collider in building.Object.GetAllBelow<BoxCollider>(inactive: true))
        {
            // A building may carry other box colliders; the view goes to those on the tappable
            // layer. The social dialog is handed over as a callback when showReview is true,
            // otherwise null.
            if (collider.Object.Layer == TappableLayer)
                CameraController.Live?.PanToTarget(collider.Transform, 1, showReview ? ShowSocialDialogSoon : null);
        }
    }

    /// <summary>The text of a whole key, which a search finds in its sheet, too.</summary>
    public string Localise(string key) => DataManager.ConvertLocalisationText(key);

    /// <summary>For keys that are put together while playing.</summary>
    public string Localise(string localeID, string sheet) => DataManager.ConvertLocalisationText($"loc_{sheet}_{localeID.ToLowerInvariant()}");

    public BuildingsController.BuildingTheme GetBuildingTheme(AreaId areaId) => BuildingsController!.GetBuildingTheme(areaId);
    public void ForcePowerUp(MetaDataStorageRewardedVideo.Type type, float value) => AdsController.Live?.ForcePowerUp(type, value);

    /// <summary>
    /// The entrance has a menu of its own, and the other areas share one that learns its building
    /// from CurrentBuilding. A BuildingsController is required here.
    /// </summary>
    public virtual void OpenPanel(AreaId areaId) => OpenPanel(areaId == AreaId.Entrance ? "Entrance" : "Building", BuildingsController!.GetBuildingById(areaId));

    /// <summary>
    /// No building goes with such a panel, so CurrentBuilding becomes null once it opens.
    /// </summary>
    public virtual void OpenPanel(string panelId) => OpenPanel(panelId, null);

    private void OpenPanel(string menu, Building? building)
    {
        var before = CurrentBuilding;
        // Set before OpenMenu is called, so that a menu can already read its building while it
        // opens.
        CurrentBuilding = building;
        // While menus slide, none opens, and the one that comes keeps its building.
        if (GameMenuController!.OpenMenu(menu).Live is null)
            CurrentBuilding = before;
    }

    public virtual void OpenVideoRewardPopup(AdPowerUp adPowerUp) => GameMenuController!.OpenVideoRewardPopup("Video Reward", adPowerUp);

    public virtual void OpenRushConstructionPopUp(Building building)
    {
        // The camera goes to the building without the social dialog, and then the popup is opened.
        FocusOnBuilding(building.AreaId, false);
        GameMenuController!.OpenRushConstructionPopUp("Rush Construction", building);
    }

    public virtual void HideVideoRewardPopup() => GameMenuController!.CloseMenu();
}
