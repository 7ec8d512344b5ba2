/*
 * Builds the save keys for levels, unlocks and gem items from an id, an optional area, a suffix
 * for the world and a zone number. World and WorldZone set the patterns, and the other methods
 * fill them in, apart from Item, which has its own. Keys for levels, area unlocks and items are
 * looked up in dictionaries first and built only when missing.
 */
namespace Template;

/// <summary>
/// The keys of levels and unlocks in the save. Players' saves hold them, so their doubled prefixes and underscores stay.
/// Each key is put together once: a full base asks for hundreds of them in a frame.
/// </summary>
internal sealed class EconomyKeys(string prefix, Func<int, string> suffixOf)
{
    /// <summary>
    /// World adds its own underscore after this one: with prefix "p", the key starts
    /// "p_IdleGameManager_AreaUnlocked__" before the area id.
    /// </summary>
    private const string AreaUnlockedKey = "IdleGameManager_AreaUnlocked_";
    private const string AreaUnlockedTimeKey = "IdleGameManager_AreaUnlockedTime_";
    private const string ZoneUnlockedKey = "IdleGameManager_ZoneUnlocked_";
    private const string ItemLevelKey = "IdleGameManager_HardCurrencyItemLevel_";

    /// <summary>
    /// One dictionary for each upgrade, found by the enum's number. The numbers must therefore run
    /// from 0 without gaps, or the lookup in Level misses its place.
    /// </summary>
    private readonly Dictionary<(string Area, int World, int Zone), string>[] levelKeys =
        [.. Enum.GetValues<IdleUpgrade>().Select(_ => new Dictionary<(string, int, int), string>())];

    private readonly Dictionary<(int Upgrade, int World, int Zone), string> plainLevelKeys = [];
    private readonly Dictionary<(string Area, int World), string> areaKeys = [];
    private readonly Dictionary<string, string> itemKeys = [];

    public string World(string id, int world) => $"{prefix}_{id}{suffixOf(world)}";
    public string World(string id, string areaId, int world) => $"{prefix}_{id}_{areaId}{suffixOf(world)}";
    public string WorldZone(string id, int world, int zone) => $"{World(id, world)}_{zone}";
    public string WorldZone(string id, string areaId, int world, int zone) => $"{World(id, areaId, world)}_{zone}";

    /// <summary>
    /// A key stays for the life of this object, so suffixOf must give the same text for a world
    /// each time.
    /// </summary>
    public string Level(IdleUpgrade upgrade, int world, int zone)
    {
        if (!plainLevelKeys.TryGetValue(((int)upgrade, world, zone), out var key))
            plainLevelKeys.Add(((int)upgrade, world, zone), key = WorldZone(upgrade.ToString(), world, zone));
        return key;
    }

    public string Level(IdleUpgrade upgrade, string? extraId, int world, int zone)
    {
        // Null cannot be told from the empty id afterwards; both lead to the same key.
        extraId ??= "";
        var keys = levelKeys[(int)upgrade];
        if (!keys.TryGetValue((extraId, world, zone), out var key))
            keys.Add((extraId, world, zone), key = WorldZone(upgrade.ToString(), extraId, world, zone));
        return key;
    }

    public string AreaUnlocked(string areaId, int world)
    {
        if (!areaKeys.TryGetValue((areaId, world), out var key))
            areaKeys.Add((areaId, world), key = World(AreaUnlockedKey, areaId, world));
        return key;
    }

    public string AreaUnlockedTime(string areaId, int world) => World(AreaUnlockedTimeKey, areaId, world);
    /// <summary>
    /// The zone number is joined to the id, ahead of the world's suffix, while WorldZone puts it
    /// last.
    /// </summary>
    public string ZoneUnlocked(int zone, int world) => World(ZoneUnlockedKey + zone, world);

    /// <summary>
    /// Takes neither prefix nor world, so an item has one level for all worlds.
    /// </summary>
    public string Item(MetaDataStorageIdleHardCurrencyItem item)
    {
        if (!itemKeys.TryGetValue(item.id, out var key))
            itemKeys.Add(item.id, key = ItemLevelKey + item.id);
        return key;
    }
}
