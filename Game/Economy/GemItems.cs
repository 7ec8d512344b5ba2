/*
 * Finds which gem items change a given upgrade, modifier or identifier, and by how much at their
 * present level. The constructor sorts the items once into two sets of dictionaries, one for each
 * of the two targets an item can name. Multiplier and Offset look into both sets, read the level
 * from the save, and join the two results by product or sum. Levels are read anew each time, so a
 * purchase counts at once.
 */
using Engine;
using Halvik;

namespace Template;

/// <summary>
/// What was bought with gems, and what it changes. Of several items with the same target only the first counts,
/// but an item that names one target twice counts twice.
/// </summary>
internal sealed class GemItems
{
    private readonly SaveGameManager save;
    private readonly EconomyKeys keys;
    /// <summary>
    /// Kept apart so that both targets of one item count: a multiplier of 1.5 on the same target
    /// twice gives 2.25, and an offset of 3 gives 6. Two different items also add up if one names
    /// the target first and the other second.
    /// </summary>
    private readonly Targets first = new(), second = new();

    public GemItems(List<MetaDataStorageIdleHardCurrencyItem> items, EconomyKeys keys, SaveGameManager save)
    {
        (this.save, this.keys) = (save, keys);
        All = items;
        foreach (var item in items)
        {
            // TryAdd keeps the entry already there, so within a set the order of the list decides
            // which item counts.
            if (item.GetType1Upgrade(out var upgrade))
                first.Upgrades.TryAdd(upgrade, item);
            if (item.GetType1Modifier(out var modifier))
                first.Modifiers.TryAdd(modifier, item);
            if (item.GetType1Identifier(out var identifier))
                first.Identifiers.TryAdd(identifier, item);
            if (item.GetType2Upgrade(out upgrade))
                second.Upgrades.TryAdd(upgrade, item);
            if (item.GetType2Modifier(out modifier))
                second.Modifiers.TryAdd(modifier, item);
            if (item.GetType2Identifier(out identifier))
                second.Identifiers.TryAdd(identifier, item);
        }
    }

    public List<MetaDataStorageIdleHardCurrencyItem> All { get; }

    /// <summary>A level beyond the sheet reads as its last row.</summary>
    public int Level(MetaDataStorageIdleHardCurrencyItem item) => Math.Clamp(save.GetInt(keys.Item(item)), 0, Math.Max(item.LevelCount - 1, 0));

    /// <summary>
    /// Writes the level as given; only Level brings it back into range when reading.
    /// </summary>
    public void SetLevel(MetaDataStorageIdleHardCurrencyItem item, int level) => save.SetInt(keys.Item(item), level);

    /// <summary>
    /// A target without an item looks up null, which counts as 1 here and as 0 in Offset.
    /// </summary>
    public double Multiplier(IdleUpgrade upgrade) => Multiplier(first.Upgrades.GetValueOrDefault(upgrade)) * Multiplier(second.Upgrades.GetValueOrDefault(upgrade));
    public double Multiplier(IdleModifier modifier) => Multiplier(first.Modifiers.GetValueOrDefault(modifier)) * Multiplier(second.Modifiers.GetValueOrDefault(modifier));
    public double Multiplier(string identifier) => Multiplier(first.Identifiers.GetValueOrDefault(identifier)) * Multiplier(second.Identifiers.GetValueOrDefault(identifier));

    public int Offset(IdleUpgrade upgrade) => Offset(first.Upgrades.GetValueOrDefault(upgrade)) + Offset(second.Upgrades.GetValueOrDefault(upgrade));
    public int Offset(string identifier) => Offset(first.Identifiers.GetValueOrDefault(identifier)) + Offset(second.Identifiers.GetValueOrDefault(identifier));

    /// <summary>
    /// Level 0 has a row of its own, so an item counts with that row's multiplier even before its
    /// first upgrade. Items without levels change nothing.
    /// </summary>
    public double Multiplier(MetaDataStorageIdleHardCurrencyItem? item) => item.Live is { LevelCount: > 0 } bought ? bought.levelList[Level(bought)].multiplier : 1;
    public int Offset(MetaDataStorageIdleHardCurrencyItem? item) => item.Live is { LevelCount: > 0 } bought ? bought.levelList[Level(bought)].offset : 0;

    private sealed class Targets
    {
        public readonly Dictionary<IdleUpgrade, MetaDataStorageIdleHardCurrencyItem> Upgrades = [];
        public readonly Dictionary<IdleModifier, MetaDataStorageIdleHardCurrencyItem> Modifiers = [];
        public readonly Dictionary<string, MetaDataStorageIdleHardCurrencyItem> Identifiers = [];
    }
}
