/*
 * Holds the design sheets in the shape that lookups need: arrays indexed by enum value for levels
 * and areas, dictionaries for access by name or id. The constructor fills them from storage, with
 * routes before classes because a class is taken only when its route is known. Single levels are
 * read through Find, which gives null for a level that does not exist; Get turns that into an
 * error, while Time, Rate and Capacity have fallback answers.
 */
using Engine;
using Halvik.DataManagement;

namespace Template;

/// <summary>The design data as the formulas ask for it, many times a frame. Nothing in here changes once it is built.</summary>
internal sealed class LevelTables
{
    private readonly DataStorage storage;
    /// <summary>
    /// The index is the enum value, so the values must run from 0 without gaps: with 20 of them, a
    /// value of 20 would lie outside. Null means that no table was added, which is not the same as
    /// an empty table.
    /// </summary>
    private readonly MetaDataStorageIdleUpgrade[]?[] levels = new MetaDataStorageIdleUpgrade[]?[Enum.GetValues<IdleUpgrade>().Length];
    private readonly MetaDataStorageIdleAreasModifier?[] areasById = new MetaDataStorageIdleAreasModifier?[Enum.GetValues<AreaId>().Length];

    public LevelTables(DataStorage storage)
    {
        // Add reads this field, so it has to be set before the first call.
        this.storage = storage;
        Add<MetaDataStorageIdleInputCapacity1>(IdleUpgrade.InputCapacity1);
        Add<MetaDataStorageIdleInputRate>(IdleUpgrade.InputRate);
        Add<MetaDataStorageIdleInput3Modifier>(IdleUpgrade.Input3Modifier);
        Add<MetaDataStorageIdleInput3Rate>(IdleUpgrade.Input3Rate);
        Add<MetaDataStorageIdleInput3Capacity1>(IdleUpgrade.Input3Capacity1);
        Add<MetaDataStorageIdleProduct>(IdleUpgrade.Product);
        Add<MetaDataStorageIdleProcessingRate>(IdleUpgrade.ProcessingRate);
        Add<MetaDataStorageIdleProcessingCapacity1>(IdleUpgrade.ProcessingCapacity1);
        Add<MetaDataStorageIdleProcessingCapacity2>(IdleUpgrade.ProcessingCapacity2);
        Add<MetaDataStorageIdleCharacterClassValueModifier>(IdleUpgrade.CharacterClassValue);
        Add<MetaDataStorageIdleCharacterClassRateModifier>(IdleUpgrade.CharacterClassRate);
        Add<MetaDataStorageIdlePremiumProductMultiplier>(IdleUpgrade.PremiumProductMultiplier);
        Add<MetaDataStorageIdleInputCapacity2>(IdleUpgrade.InputCapacity2);
        Add<MetaDataStorageIdleOutputCapacity1>(IdleUpgrade.OutputCapacity1);
        Add<MetaDataStorageIdleOutputCapacity2>(IdleUpgrade.OutputCapacity2);
        Add<MetaDataStorageIdleOutputRate>(IdleUpgrade.OutputRate);
        Add<MetaDataStorageIdleDeliveryCapacity1>(IdleUpgrade.DeliveryCapacity1);
        Add<MetaDataStorageIdleDeliveryCapacity2>(IdleUpgrade.DeliveryCapacity2);
        Add<MetaDataStorageIdleDeliveryRate>(IdleUpgrade.DeliveryRate);
        Add<MetaDataStorageIdleRaidHQCapacity>(IdleUpgrade.RaidHQCapacity);
        Add<MetaDataStorageIdleRaidHQPowerBonus>(IdleUpgrade.RaidHQPowerBonus);

        // One number per level in row order, so index 3 is level 3, as in Find.
        ProductValues = storage.GetDataStorage<MetaDataStorageIdleProduct>().ConvertAll(level => level.value);
        PremiumMultipliers = storage.GetDataStorage<MetaDataStorageIdlePremiumProductMultiplier>().ConvertAll(level => level.productMultiplier);
        Gates = storage.GetDataStorage<MetaDataStorageIdleInput3Modifier>();
        Zones = storage.GetDataStorage<MetaDataStorageIdleZone>();
        Worlds = storage.GetDataStorage<MetaDataStorageIdleWorld>();
        foreach (var area in storage.GetDataStorage<MetaDataStorageIdleAreasModifier>())
        {
            // The order of the rows becomes the order of unlocking, which GetLastArea and
            // GetNextBuilding walk. Two rows for one area make Add throw, so neither can hide the
            // other.
            Areas.Add(area.areaId.ToString(), area);
            areasById[(int)area.areaId] = area;
        }
        foreach (var achievement in storage.GetDataStorage<MetaDataStorageNodeAchievements>())
            Achievements.Add(achievement.achievementID, achievement);
        foreach (var profile in storage.GetDataStorage<MetaDataStorageIdleCharacterClassProfiles>())
        {
            // A missing or empty route leaves the class out. A second profile for the same class
            // replaces the first, as the indexer does not throw.
            if (profile.Route is { Count: > 0 } route)
                ClassRoutes[profile.classId] = route;
        }
        // A class without a route takes no part in the economy.
        foreach (var characterClass in storage.GetDataStorage<MetaDataStorageIdleCharacterClassModifier>())
        {
            if (ClassRoutes.ContainsKey(characterClass.classId))
                Classes.Add(characterClass.classId, characterClass);
        }
        Globals = storage.GetSingleDataStorage<MetaDataStorageIdleGlobals>();
    }

    public MetaDataStorageIdleGlobals Globals { get; }

    /// <summary>By name, in the order in which they are unlocked.</summary>
    public OrderedDictionary<string, MetaDataStorageIdleAreasModifier> Areas { get; } = [];

    /// <summary>By id, in the order of the sheet; only classes with a route.</summary>
    public OrderedDictionary<string, MetaDataStorageIdleCharacterClassModifier> Classes { get; } = [];

    public Dictionary<string, List<AreaId>> ClassRoutes { get; } = [];
    public Dictionary<string, MetaDataStorageNodeAchievements> Achievements { get; } = [];
    public List<MetaDataStorageIdleInput3Modifier> Gates { get; }
    public List<MetaDataStorageIdleZone> Zones { get; }
    public List<MetaDataStorageIdleWorld> Worlds { get; }
    public List<double> ProductValues { get; }
    public List<double> PremiumMultipliers { get; }

    /// <summary>Reads the level table of an upgrade. The first row is level 0.</summary>
    public void Add<TLevel>(IdleUpgrade upgrade) where TLevel : MetaDataStorageIdleUpgrade
    {
        if (levels[(int)upgrade] is not null)
            throw new ArgumentException($"{upgrade} has its level table already.", nameof(upgrade));
        // Copies the rows into an array, so a row added to the stored list later does not change
        // MaximumLevel.
        levels[(int)upgrade] = [.. storage.GetDataStorage<TLevel>()];
    }

    /// <summary>-1 for an empty table.</summary>
    public int MaximumLevel(IdleUpgrade upgrade) => Table(upgrade).Length - 1;

    /// <summary>None where the table has no such level.</summary>
    public MetaDataStorageIdleUpgrade? Find(IdleUpgrade upgrade, int level) =>
        levels[(int)upgrade] is { } table && (uint)level < (uint)table.Length ? table[level] : null;

    /// <summary>
    /// For callers to whom a missing level is an error. In a table of 10 rows level 9 is the last;
    /// 10 throws, and so does -1, because Find compares as unsigned, where -1 is a huge number.
    /// </summary>
    public MetaDataStorageIdleUpgrade Get(IdleUpgrade upgrade, int level) =>
        Find(upgrade, level).Live ?? throw new KeyNotFoundException($"{upgrade} has no level {level}.");

    /// <summary>Seconds, or the largest number where nothing ever gets ready.</summary>
    public double Time(IdleUpgrade upgrade, int level) => Find(upgrade, level).Live is MetaDataStorageIdleRate rate ? rate.time : double.MaxValue;

    /// <summary>
    /// Two types of row carry a multiplier. Another type, or no row, gives the largest number,
    /// which overflows to infinity when multiplied by 2, so check for it before calculating on.
    /// </summary>
    public double Rate(IdleUpgrade upgrade, int level) => Find(upgrade, level).Live switch
    {
        MetaDataStorageIdleRate rate => rate.multiplier,
        MetaDataStorageIdleCharacterClassMultiplier multiplier => multiplier.multiplier,
        _ => double.MaxValue,
    };

    public int? Capacity(IdleUpgrade upgrade, int level) => Find(upgrade, level).Live is MetaDataStorageIdleCapacity capacity ? capacity.amount : null;

    public MetaDataStorageIdleAreasModifier Area(string areaId) =>
        Areas.TryGetValue(areaId, out var area) ? area : throw new KeyNotFoundException($"\"Areas Modifier\" has no row for {areaId}.");

    /// <summary>
    /// The array spares making a text on each call. An empty slot goes on to the lookup by name,
    /// whose error names the area.
    /// </summary>
    public MetaDataStorageIdleAreasModifier Area(AreaId areaId) => areasById[(int)areaId].Live ?? Area(areaId.ToString());

    /// <summary>
    /// An area without a gate gives null, where Area throws for a missing row.
    /// </summary>
    public MetaDataStorageIdleInput3Modifier? Gate(string areaId)
    {
        foreach (var gate in Gates)
        {
            if (AreaNames.Of(gate.id) == areaId)
                return gate;
        }
        return null;
    }

    /// <summary>
    /// Also fails for a class that is in the sheet but has no route, since the constructor left it
    /// out.
    /// </summary>
    public MetaDataStorageIdleCharacterClassModifier Class(string classId) =>
        Classes.TryGetValue(classId, out var characterClass) ? characterClass : throw new KeyNotFoundException($"There is no class {classId} with a route.");

    /// <summary>
    /// Throws where no table was added, and so does MaximumLevel, while Find gives null.
    /// </summary>
    private MetaDataStorageIdleUpgrade[] Table(IdleUpgrade upgrade) =>
        levels[(int)upgrade] ?? throw new KeyNotFoundException($"{upgrade} has no level table.");
}

/// <summary>The names of areas as saves and lookups use them, without a new text each time.</summary>
internal static class AreaNames
{
    /// <summary>
    /// A value without a name gives its number, 99 as "99", just as ToString does for the keys of
    /// Areas, so both find the same row.
    /// </summary>
    public static string Of(AreaId area) => Enum.GetName(area) ?? area.ToString("D");
}
