/*
 * Keeps the base's buildings set up and sorted into lists by state, and passes on news that
 * changes them. Setup and StartHook both run GetBuildings, which sets up each building, prices and
 * sorts them, and then rebuilds the lists of sites and finished areas. When an area is unlocked or
 * finished, its own metadata is refreshed first and the lists after it, because they are read from
 * the building's state. Saved soldiers are put back by a routine spread over several frames.
 * Paying gems to finish a site and the reminders for sites also go through here.
 */
using System.Collections;
using Engine;
using Template;

namespace Game;

/// <summary>Owns every building of the world: sets them up, tells soldiers where to go next, and keeps track of what stands and what is being built.</summary>
public partial class BuildingsController : IdleController
{
    public const string ConstructionNotificationChannel = "construction";

    /// <summary>In each frame. A full base is there within two seconds, and the start takes no longer for it.</summary>
    private const int PlacedAtOnce = 8;

    public SceneObject[] initialCharactersPrefab = [];
    public BuildingTheme[] buildingThemes = [];
    public SceneObject? specOpsPrefab;
    public string smallConstructionNotificationIcon = "", largeConstructionNotificationIcon = "";

    /// <summary>
    /// buildings is sorted by cost and lacks the bus stop and the MMA area. The site and built
    /// lists are filled from the active hierarchy instead, so they can hold buildings that are
    /// missing there. found is only scratch space for that search.
    /// </summary>
    private readonly List<Building> buildings = [], constructionBuildings = [], builtBuildings = [], found = [];
    private bool enableCharacterClasses;
    private BusStop? busStop;
    private Entrance? entrance;
    private Building? mmaBuilding;
    private List<string> unlockedCharacterClasses = [];
    private float speedMultiplier = 1;
    private List<BoxCollider> baseBoxColliders = [];
    private SavedSoldiers? savedSoldiers;

    /// <summary>How a kind of area looks in its menu.</summary>
    public class BuildingTheme : IRecord
    {
        public string name = "";
        public string themeIcon = "";
        public Colour primaryColour, secondaryColour;
        public AreaId[] buildingIDs = [];
        public string buiildingBackgroundImage = "";
        public Colour fillColor, backgroundColor;
    }

    public Entrance Entrance => entrance!;
    /// <summary>
    /// The entrance stays in the list but is not counted as an area.
    /// </summary>
    public int BuildingsCount => buildings.Count - 1;
    public bool SupportClasses => enableCharacterClasses;
    public IReadOnlyList<Building> BuiltBuildings => builtBuildings;
    public IReadOnlyList<Building> ConstructionBuildings => constructionBuildings;

    /// <summary>The rewarded speed-up: training runs so many times as fast.</summary>
    public float SpeedupMultiplier
    {
        get => speedMultiplier;
        set
        {
            // Stored before the stations are told, so that one which reads it back gets the new
            // value.
            speedMultiplier = value;
            for (var i = 0; i < builtBuildings.Count; i++)
                builtBuildings[i].RefreshActivitiesSpeedMultiplier();
        }
    }

    // ---- Life ----

    public override void Setup(IdleTemplateGameManager idleGameManager)
    {
        base.Setup(idleGameManager);
        // Needs GameManager, so the base Setup has to come first.
        GetBuildings();
        // Taken off before it is added, so a second Setup does not make each unlocking count
        // twice.
        idleGameManager.AreaHasUnlocked -= OnAreaHasUnlocked;
        idleGameManager.AreaHasUnlocked += OnAreaHasUnlocked;
        idleGameManager.LanguageHasChanged += RefreshBaseName;
        Object.GetAll(baseBoxColliders = []);
        savedSoldiers = new SavedSoldiers(SaveGameManager);
        // During the tutorial no soldiers are brought back from the save.
        if (!TutorialController.active)
        {
            savedSoldiers.Read(idleGameManager.MaxSoldiers);
            Run(PlaceSavedSoldiers());
        }
        savedSoldiers.CountAtEachSave();
        RefreshBaseName();
        enableCharacterClasses = false;
        if (Object.GetBelow<CharacterClasses>(inactive: true).Live is { } classes)
            classes.Object.Active = false;
    }

    /// <summary>
    /// Sets all buildings up a second time. GetBuildings starts from empty lists and Building.Setup
    /// removes its old handler, so repeating it is allowed for.
    /// </summary>
    protected override void StartHook() => GetBuildings();

    public override void Shutdown()
    {
        base.Shutdown();
        savedSoldiers?.CountNoMore();
        // When the manager is already gone there is no event left to leave.
        if (GameManager.Live is not { } manager)
            return;
        manager.AreaHasUnlocked -= OnAreaHasUnlocked;
        manager.LanguageHasChanged -= RefreshBaseName;
    }

    private void GetBuildings()
    {
        buildings.Clear();
        Object.GetAllBelow(buildings, inactive: true);
        var manager = GameManager!;
        // Runs backwards because entries are removed on the way; going forwards, the one after a
        // removed entry would be skipped.
        for (var i = buildings.Count - 1; i >= 0; i--)
        {
            var building = buildings[i];
            if (building.Live is Entrance gates)
                entrance = gates;
            if (building.Live is BusStop stop)
            {
                busStop = stop;
                // Only the list loses it. The bus stop is still set up below, and is found through
                // its field from now on.
                buildings.RemoveAt(i);
            }
            else if (building.AreaId == AreaId.Area_Excercise && manager.GetUpgradeLevel(IdleUpgrade.Product, AreaId.Area_Excercise) > 1 && !manager.GetAreaUnlocked(AreaId.Area_Excercise))
            {
                // An area with a Product level above 1 must have been in use, so it is unlocked
                // when the save says otherwise: level 2 opens it, level 1 leaves it locked. This
                // happens before TrySetup, so that the building already sees itself unlocked.
                manager.DebugUnlockArea(building.AreaName);
            }
            else if (building.AreaId == AreaId.Area_MMA)
            {
                mmaBuilding = building;
                // Reached through mmaBuilding, and thus left out of the pricing, the sorting and
                // CanUnlockSomething.
                buildings.RemoveAt(i);
            }
            // For the two removed above, the second removal finds nothing and does no harm.
            if (!TrySetup(building))
                buildings.Remove(building);
        }
        // Reported, not thrown, so the rest of the base is still set up.
        if (entrance.Live is null)
            Host.Faults.Report(new InvalidOperationException($"'{Object.Path}' has no Entrance, so nobody comes in. Place one below it."), this, "setting up the base");
        foreach (var building in buildings)
        {
            if (building.Live is not Game.Entrance)
                building.UnlockCost = manager.GetAreaUnlockCost(building.AreaName);
        }
        // CanUnlockSomething relies on this order, so it must be restored whenever costs are
        // written.
        buildings.Sort(static (a, b) => a.UnlockCost.CompareTo(b.UnlockCost));
        // Comes after the setup of all buildings, because only then are their states known.
        RefreshBuiltBuildings();
        unlockedCharacterClasses = manager.GetCharacterClassUnlockedIds();
    }

    /// <summary>One badly placed building must not stop all others.</summary>
    private bool TrySetup(Building building)
    {
        // Catches just the exception that Setup throws for a missing part; any other kind passes
        // through and stops the loop.
        try
        {
            building.Setup(this);
            return true;
        }
        catch (InvalidOperationException misplaced)
        {
            Host.Faults.Report(misplaced, building, "setting up a building");
            return false;
        }
    }

    private IEnumerator PlaceSavedSoldiers()
    {
        // Without a box there is no place to draw, and without a template nobody to spawn, so the
        // loop below could not work.
        if (baseBoxColliders.Count == 0 || initialCharactersPrefab.Length == 0)
            yield break;
        // Boats and parade ground are set up after this.
        yield return null;
        var exits = WorldExitController.FindAll();
        while (!savedSoldiers!.AreAllPlaced)
        {
            // A point off the walkable ground uses up one of the eight tries, and the soldier gets
            // another later. This bounds the work of a frame even when many points miss. Twenty
            // soldiers need three frames if each point is good.
            for (var i = 0; i < PlacedAtOnce && !savedSoldiers.AreAllPlaced; i++)
            {
                if (!FindPointOnNavmesh(out var place))
                    continue;
                var template = initialCharactersPrefab[Chance.Range(0, initialCharactersPrefab.Length)];
                savedSoldiers.Send(CharacterSpawner.Spawn(template, place, Angles.Turn(0, Chance.Range(0, 360)), this, exits, null));
            }
            yield return null;
        }
    }

    public void RefreshBuiltBuildings()
    {
        // Has to be called after each change of state, since the lists do not follow by
        // themselves. Locked buildings appear in neither.
        constructionBuildings.Clear();
        builtBuildings.Clear();
        found.Clear();
        Object.GetAllBelow(found);
        foreach (var building in found)
        {
            if (building.BuildState == Building.BuildingState.Built)
                builtBuildings.Add(building);
            else if (building.BuildState == Building.BuildingState.Building)
                constructionBuildings.Add(building);
        }
    }

    public override void Reset()
    {
        // The soldiers are forgotten before the save is written, and the built list is renewed
        // before RefreshData walks it.
        savedSoldiers?.Forget();
        SaveGameManager.Save();
        RefreshBuiltBuildings();
        RefreshCharacterClassData();
        RefreshData();
    }

    public override void Restart()
    {
    }

    public override void RefreshData()
    {
        // Not foreach: a building finished by this is added to the list.
        for (var i = 0; i < builtBuildings.Count; i++)
            builtBuildings[i].RefreshMetadata();
        entrance.Live?.RefreshMetadata();
    }

    public void ResetAllBuildings()
    {
        // Searches the hierarchy, so hidden buildings, the bus stop and the MMA area are reset as
        // well.
        foreach (var building in Object.GetAllBelow<Building>(inactive: true))
        {
            building.ResetQueuesAndActivities();
            building.RefreshMetadata();
            // Comes last, so that it also removes a reminder which RefreshMetadata may just have
            // set.
            CancelNotification(building.AreaId);
        }
    }

    /// <summary>The game pauses or ends.</summary>
    public void OnShutdown()
    {
        // The soldiers go into the save before it is written out.
        savedSoldiers?.Write();
        SaveGameManager.Save();
    }

    // ---- News ----

    private void OnAreaHasUnlocked(string areaId)
    {
        // The building must change its state before the lists are rebuilt. An unlocked area with
        // 600 seconds of work becomes a site and lands in constructionBuildings; one with 0
        // seconds is built at once and lands in builtBuildings.
        RefreshBuildingData(areaId);
        RefreshBuiltBuildings();
        RefreshCharacterClassData();
    }

    public void OnAreaBuilt(string areaId)
    {
        // Called by FinishBuilding when the state is already Built, so the same steps move the
        // area from the sites to the finished ones.
        OnAreaHasUnlocked(areaId);
        (GameManager as IdleGameManager).Live?.CheckDominationBuilding();
    }

    public override void OnUpgradeLevelChanged(IdleUpgrade upgrade, int level)
    {
        // These three upgrades are shown by the entrance alone; upgrades of an area arrive through
        // OnAreaUpgradeLevelChanged.
        if (upgrade is IdleUpgrade.Input3Rate or IdleUpgrade.Input3Capacity1 or IdleUpgrade.Input3Modifier)
            entrance.Live?.RefreshMetadata();
    }

    public override void OnAreaUpgradeLevelChanged(IdleUpgrade upgrade, string areaId, int level) => RefreshBuildingData(areaId);

    public override void OnHardCurrencyItemLevelChanged(MetaDataStorageIdleHardCurrencyItem item, int level)
    {
        if (item.GetType1Upgrade(out var upgrade) && upgrade == IdleUpgrade.Input3Rate)
            entrance.Live?.RefreshMetadata();
    }

    public void RefreshBuildingData(string areaId)
    {
        // A text that cannot be read as an AreaId is ignored. Gate names work too, because
        // GetBuildingById leads them to the entrance.
        if (Enum.TryParse<AreaId>(areaId, out var area))
            RefreshBuildingData(area);
    }

    public void RefreshBuildingData(AreaId areaId) => GetBuildingById(areaId).Live?.RefreshMetadata();

    public void RefreshCharacterClassData() => unlockedCharacterClasses = GameManager!.GetCharacterClassUnlockedIds();

    /// <summary>The player's own name for the base, or that of its world.</summary>
    public void RefreshBaseName()
    {
        // The world's name is the default; the player's own replaces it unless it equals NoName.
        var name = GameManager!.Localise(GameManager.GetWorld(GameManager.World)!.id, "worlds");
        if ((GameManager as IdleGameManager).Live?.baseCustomizationProfile?.CustomName is { } own && own != BaseCustomizationProfile.NoName)
            name = own;
        // The harbour has one, too.
        foreach (var sign in Host.Scenes.FindAll<NameSign>())
            sign.SetName(name);
    }

    // ---- Reminders ----

    public void SetupNotifications() => GameManager!.RegisterNotificationChannel(
        ConstructionNotificationChannel, "construction_name", "construction_description", NotificationStyle.Default, true, false, true, false, PrivacyMode.Public, [500]);

    /// <summary>
    /// The channel and the area's number together identify a reminder, and CancelNotification must
    /// use the same pair to find it.
    /// </summary>
    public void ScheduleNotification(AreaId areaId, DateTime completetionTime) => GameManager!.ScheduleNotification(
        true, ConstructionNotificationChannel, (uint)areaId, completetionTime, "construction_title", "construction_body", smallConstructionNotificationIcon, largeConstructionNotificationIcon);

    public void CancelNotification(AreaId areaId) => GameManager!.CancelNotification(ConstructionNotificationChannel, (uint)areaId);

    // ---- Gems for time ----

    public bool RushBuildingCompletion(AreaId areaId) => GetBuildingById(areaId).Live is { } building && RushBuildingCompletion(building);

    public bool RushBuildingCompletion(Building building)
    {
        // The price is the remaining minutes times the base cost, rounded up: 90 seconds at a base
        // cost of 2 make 3 gems. It is read once, so the check, the payment and the log agree.
        var cost = building.GetRushBuildCost();
        if (GameManager!.HardCurrency < cost || building.BuildState != Building.BuildingState.Building)
            return false;
        // The gems and what they bought belong to one moment of the save.
        using (SaveGameManager.HoldWrites())
        {
            // FinishBuilding sets Built, which saves by itself; the held writes keep that from
            // being stored without the payment.
            building.FinishBuilding();
            GameManager.HardCurrency -= cost;
            GameManager.LogHardCurrencySink(TemplateAnalyticsManager.ResourceItemType.SpeedUp, building.AreaName, cost);
            SaveGameManager.Autosave();
        }
        return true;
    }

    // ---- For whoever tests ----

    public void PauseTraining(bool pause)
    {
        foreach (var activity in Object.GetAllBelow<Activity>())
            activity.Pause(pause);
    }

    public void SetExpressCheckinEnabled(bool active) => entrance.Live?.SetExpressCheckinEnabled(active);
    public bool GetExpressCheckinEnabled() => entrance.Live?.GetExpressCheckinActive() ?? false;

    public void DebugUnlockAllAreas()
    {
        // Unlocking raises events, and foreach would throw if a handler changed the list, so a
        // copy is walked.
        foreach (var building in buildings.ToArray())
        {
            if (building.BuildState == Building.BuildingState.Locked && building.Live is not Game.Entrance)
                GameManager!.DebugUnlockArea(building.AreaName);
        }
    }

    public void DebugUpgradeAllAreas(float upgradeLerp)
    {
        foreach (var building in buildings.ToArray())
        {
            // Locked areas and sites are left as they are.
            if (building.BuildState != Building.BuildingState.Built)
                continue;
            foreach (var upgrade in building.IdleUpgrades)
                GameManager!.DebugUpgrade(upgrade, building.AreaName, GameManager.World, GameManager.Zone, upgradeLerp);
        }
    }
}
