/*
 * Gives access to save keys and levels: key methods pass to EconomyKeys, level methods to Levels
 * or GemItems. Overloads without world and zone fill in the current World and Zone. Those that
 * take an AreaId turn it into its string name first, because the helpers work with strings. The
 * helpers exist only after SetupData has run.
 */
namespace Template;

/// <summary>Levels and the keys they are saved under.</summary>
public abstract partial class IdleTemplateGameManager
{
    public const string CostDiscountKey = "IdleGameManager_CostDiscount";

    public double CostDiscount
    {
        get => levels.CostDiscount;
        set => levels.CostDiscount = value;
    }

    // ---- Keys ----

    /// <summary>Ends every key that belongs to a world.</summary>
    public string GetKeySuffix(int world) => Globals.useWorldId ? WorldList[world].id : $"_{world}";

    /// <summary>
    /// EconomyKeys got GetKeySuffix in SetupData; for world 1 that yields the world's id or "_1",
    /// depending on useWorldId. Changing that setting changes the key endings, so values saved
    /// under the old ones would not be found.
    /// </summary>
    public string GetWorldKey(string id, int world) => keys.World(id, world);
    public string GetWorldKey(string id, string areaId, int world) => keys.World(id, areaId, world);
    public string GetWorldZoneKey(string id, int world, int zone) => keys.WorldZone(id, world, zone);
    public string GetWorldZoneKey(string id, string areaId, int world, int zone) => keys.WorldZone(id, areaId, world, zone);
    public string GetUpgradeLevelKey(IdleUpgrade idleUpgrade, int world, int zone) => keys.Level(idleUpgrade, world, zone);
    public string GetUpgradeLevelKey(IdleUpgrade idleUpgrade, AreaId areaId, int world, int zone) => keys.Level(idleUpgrade, AreaNames.Of(areaId), world, zone);
    /// <summary>
    /// Here extraId may be null, while the AreaId overload passes the area's name.
    /// </summary>
    public string GetUpgradeLevelKey(IdleUpgrade idleUpgrade, string? extraId, int world, int zone) => keys.Level(idleUpgrade, extraId, world, zone);
    public string GetAreaUnlockedKey(AreaId areaId, int world) => keys.AreaUnlocked(AreaNames.Of(areaId), world);
    public string GetAreaUnlockedKey(string areaId, int world) => keys.AreaUnlocked(areaId, world);
    public string GetAreaUnlockedTimeKey(AreaId areaId, int world) => keys.AreaUnlockedTime(AreaNames.Of(areaId), world);
    public string GetAreaUnlockedTimeKey(string areaId, int world) => keys.AreaUnlockedTime(areaId, world);
    public string GetZoneUnlockedKey(int zone, int world) => keys.ZoneUnlocked(zone, world);
    public string GetHardCurrencyItemLevelKey(MetaDataStorageIdleHardCurrencyItem item) => keys.Item(item);

    // ---- Levels ----

    public int GetUpgradeLevel(IdleUpgrade idleUpgrade) => levels.Of(idleUpgrade, World, Zone);
    public int GetUpgradeLevel(IdleUpgrade idleUpgrade, int world, int zone) => levels.Of(idleUpgrade, world, zone);
    /// <summary>
    /// An AreaId leads to Of, the same area's string to InTable, so the choice of overload can
    /// change the level returned.
    /// </summary>
    public int GetUpgradeLevel(IdleUpgrade idleUpgrade, AreaId areaId) => levels.Of(idleUpgrade, AreaNames.Of(areaId), World, Zone);
    /// <summary>Limited by the level table only, not by what the area has room for.</summary>
    public int GetUpgradeLevel(IdleUpgrade idleUpgrade, string extraId) => levels.InTable(idleUpgrade, extraId, World, Zone);
    /// <summary>
    /// With world and zone given, the string form uses Of as well. Adding the current World and
    /// Zone to a two-argument call is therefore not a neutral change.
    /// </summary>
    public int GetUpgradeLevel(IdleUpgrade idleUpgrade, string extraId, int world, int zone) => levels.Of(idleUpgrade, extraId, world, zone);

    /// <summary>What a figure will be after the next purchase.</summary>
    internal string OneLevelOn(IdleUpgrade upgrade, Func<string> figure) => levels.OneLevelOn(upgrade, figure);

    public int GetMaximumUpgradeLevel(IdleUpgrade idleUpgrade) => levels.Maximum(idleUpgrade);
    public int GetMaximumUpgradeLevel(IdleUpgrade idleUpgrade, string extraId) => levels.Maximum(idleUpgrade, extraId);
    public int GetAreaProessingCapacityCap(IdleUpgrade idleUpgrade, string areaId) => levels.AreaCap(idleUpgrade, areaId);
    public int GetHardCurrencyItemLevel(MetaDataStorageIdleHardCurrencyItem item) => gemItems.Level(item);
}
