/*
 * Describes what an item bought with gems changes and what each of its levels costs. Each of the
 * two targets is an upgrade, a modifier or a plain name, and a pair of flags tells which. Callers
 * ask the three getters of a target and go by the one that returns true.
 */
using Engine;
using Halvik.DataManagement;

namespace Template;

/// <summary>A lasting improvement that is bought with gems. It changes up to two things by the factor and offset of its level.</summary>
[Sheet("HC Upgrade IDs")]
public class MetaDataStorageIdleHardCurrencyItem : MetaDataStorageNodeIdle
{
    [Column("ID", unique: true)] public string id = "";
    public IdleUpgrade type1Upgrade;
    /// <summary>
    /// Needed because the enum has no empty value: an unset type1Upgrade is 0, which is InputRate,
    /// a real upgrade.
    /// </summary>
    public bool type1UpgradeHasValue;
    public IdleModifier type1Modifier;
    public bool type1ModifierHasValue;
    public string type1Id = "";
    public IdleUpgrade type2Upgrade;
    public bool type2UpgradeHasValue;
    public IdleModifier type2Modifier;
    public bool type2ModifierHasValue;
    public string type2Id = "";
    public Level[] levelList = [];

    /// <summary>
    /// The levels lie in a second sheet; the item's own ID is put into the condition, so each item
    /// gets just the rows that carry its ID.
    /// </summary>
    [SheetCondition("HC Upgrade Values", "where [>ID<] = '{ID}'")]
    public class Level : IRecord
    {
        /// <summary>In gems, for the next level.</summary>
        public double cost;
        public float multiplier;
        public int offset;
    }

    /// <summary>
    /// 0 for an item without level rows, as the list starts empty; valid indices end at LevelCount
    /// - 1.
    /// </summary>
    public int LevelCount => levelList.Length;

    public bool GetType1Upgrade(out IdleUpgrade upgrade)
    {
        // On false the caller receives InputRate, the default, so the result must be checked
        // before the upgrade is used.
        upgrade = type1UpgradeHasValue ? type1Upgrade : default;
        return type1UpgradeHasValue;
    }

    public bool GetType1Modifier(out IdleModifier modifier)
    {
        modifier = type1ModifierHasValue ? type1Modifier : default;
        return type1ModifierHasValue;
    }

    /// <summary>True when the target is something that the game asks for by name.</summary>
    public bool GetType1Identifier(out string identifier)
    {
        identifier = type1Id;
        return !type1UpgradeHasValue && !type1ModifierHasValue;
    }

    public bool GetType2Upgrade(out IdleUpgrade upgrade)
    {
        upgrade = type2UpgradeHasValue ? type2Upgrade : default;
        return type2UpgradeHasValue;
    }

    public bool GetType2Modifier(out IdleModifier modifier)
    {
        modifier = type2ModifierHasValue ? type2Modifier : default;
        return type2ModifierHasValue;
    }

    public bool GetType2Identifier(out string identifier)
    {
        identifier = type2Id;
        // True says only that neither flag is set. An item with a single target gets here too, so
        // look at the identifier before using it.
        return !type2UpgradeHasValue && !type2ModifierHasValue;
    }

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => $"Level {index}";
}
