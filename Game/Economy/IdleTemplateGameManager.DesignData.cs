/*
 * Builds the helper objects that hold the design data and calculate from it, and gives read access
 * to their tables. SetupData has to run first, because the helper fields are null until then.
 * Record lookups pass to LevelTables, while the lists of seasons, quests and areas are made on
 * first use and kept. Lookups by index differ on a bad index: some return null, others throw.
 */
using Halvik.DataManagement;

namespace Template;

/// <summary>The design data of this player's group.</summary>
public abstract partial class IdleTemplateGameManager
{
    private LevelTables tables = null!;
    private EconomyKeys keys = null!;
    private Levels levels = null!;
    private GemItems gemItems = null!;
    private Formulas formulas = null!;
    private Costs costs = null!;
    private Upgrades upgrades = null!;
    private Unlocks unlocks = null!;
    private OfflinePay offlinePay = null!;
    private List<AreaId>? cachedAreaList;
    private List<MetaDataStorageIdleSeasonalPassEvents>? seasons;
    private List<ISeasonPassQuest>? seasonQuests;

    /// <summary>The records that tune the game.</summary>
    public MetaDataStorage MetaDataStorage => Initialiser.MetaDataStorage;
    public MetaDataStorageIdleGlobals Globals => tables.Globals;

    // ---- Tables that other rooms walk through ----

    public OrderedDictionary<string, MetaDataStorageIdleAreasModifier> areaModifyMap => tables.Areas;
    public OrderedDictionary<string, MetaDataStorageIdleCharacterClassModifier> characterClassModifyMap => tables.Classes;
    public Dictionary<string, MetaDataStorageNodeAchievements> achievementsMap => tables.Achievements;
    public List<MetaDataStorageIdleInput3Modifier> gateModifierList => tables.Gates;

    // ---- Lists ----

    public List<MetaDataStorageIdleZone> ZoneList => tables.Zones;
    public List<MetaDataStorageIdleWorld> WorldList => tables.Worlds;
    public List<MetaDataStorageIdleHardCurrencyItem> HardCurrencyItemList => gemItems.All;

    /// <summary>
    /// Read on first request and then kept. Callers share the one list, so a change made by one is
    /// seen by the others.
    /// </summary>
    public List<MetaDataStorageIdleSeasonalPassEvents> SeasonalPassEventsList => seasons ??= MetaDataStorage.GetDataStorage<MetaDataStorageIdleSeasonalPassEvents>();
    /// <summary>
    /// Copied into a new list because List&lt;T&gt; is not covariant: a list of quest records
    /// cannot be returned as a list of ISeasonPassQuest.
    /// </summary>
    public List<ISeasonPassQuest> SeasonalPassQuests => seasonQuests ??= [.. MetaDataStorage.GetDataStorage<MetaDataStorageIdleSeasonalPassQuest>()];

    /// <summary>Every place there can be, open or not.</summary>
    public List<AreaId> AreaList => cachedAreaList ??= [.. Enum.GetValues<AreaId>()];

    public int WorldCount => WorldList.Count;
    public int ZoneCount => ZoneList.Count;
    /// <summary>
    /// A single zone counts as having no zones.
    /// </summary>
    public bool HasZones => ZoneCount > 1;

    // ---- Records ----

    public MetaDataStorageIdleAreasModifier GetArea(AreaId areaId) => tables.Area(areaId);
    public MetaDataStorageIdleAreasModifier GetArea(string areaId) => tables.Area(areaId);
    public IEnumerable<MetaDataStorageIdleAreasModifier> GetAreaValues() => tables.Areas.Values;
    public IEnumerable<string> GetAreas() => tables.Areas.Keys;

    public MetaDataStorageIdleInput3Modifier? GetGateModifier(string areaId) => tables.Gate(areaId);
    public MetaDataStorageIdleInput3Modifier GetGateModifier(int gateIndex) => tables.Gates[gateIndex];

    /// <summary>
    /// An index past the last world gives null, but a negative one still throws.
    /// </summary>
    public MetaDataStorageIdleWorld? GetWorld(int world) => world < WorldCount ? WorldList[world] : null;
    public MetaDataStorageIdleZone GetZone(int zone) => ZoneList[zone];

    /// <summary>
    /// With a single zone the result is false and null whatever the index. With two or more, the
    /// index must lie inside the list or the lookup throws.
    /// </summary>
    public bool GetZone(int zoneIndex, out MetaDataStorageIdleZone? zone)
    {
        zone = HasZones ? ZoneList[zoneIndex] : null;
        return HasZones;
    }

    public List<string> GetCharacterClassIds() => [.. tables.Classes.Keys];
    /// <summary>
    /// The cast to uint lets one comparison reject both ends: -1 becomes 4294967295, which is never
    /// below the count.
    /// </summary>
    public string? GetCharacterClassIdByIndex(int idx) => (uint)idx < (uint)tables.Classes.Count ? tables.Classes.GetAt(idx).Key : null;
    public MetaDataStorageIdleCharacterClassModifier? GetCharacterClass(int idx) => (uint)idx < (uint)tables.Classes.Count ? tables.Classes.GetAt(idx).Value : null;
    /// <summary>
    /// Spreads the route into a fresh list, so a caller may reorder or shorten it without changing
    /// the stored one.
    /// </summary>
    public List<AreaId> GetAreasToVisit(string classId) => [.. tables.ClassRoutes[classId]];

    /// <summary>Adds a level table of the game's own.</summary>
    protected void AddUpgrade<T>(IdleUpgrade idleUpgrade) where T : MetaDataStorageIdleUpgrade => tables.Add<T>(idleUpgrade);

    /// <summary>
    /// The order matters: the tables come first, then the keys, then levels and gem items, which
    /// are handed the keys, and last the calculators, which are handed all of these. Moving a line
    /// up would pass on a null.
    /// </summary>
    private void SetupData()
    {
        tables = new LevelTables(MetaDataStorage);
        purse = new Purse(this);
        timeAway = new TimeAway(this);
        specialOffers = new SpecialOffers(this);
        // GetKeySuffix is handed over as a delegate and reads Globals and WorldList when called,
        // so the tables must already be set.
        keys = new EconomyKeys(GameManagerKey, GetKeySuffix);
        levels = new Levels(tables, keys, SaveGameManager);
        gemItems = new GemItems(MetaDataStorage.GetDataStorage<MetaDataStorageIdleHardCurrencyItem>(), keys, SaveGameManager);
        formulas = new Formulas(this, tables, levels, gemItems);
        costs = new Costs(this, tables, levels, gemItems);
        upgrades = new Upgrades(this, tables, levels, gemItems);
        unlocks = new Unlocks(this, tables, keys);
        offlinePay = new OfflinePay(this, tables);
        SetupRewardedVideoData();
        SetupDailyRewards();
    }
}
