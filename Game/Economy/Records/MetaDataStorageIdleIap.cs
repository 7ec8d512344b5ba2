/*
 * Holds what is sold for real money, and the amounts for the piggy bank. Products owned for good
 * and special offers are built alike: a store id in iap, the coins and gems they bring, and an
 * area that they may unlock. UnlockArea joins that area and its flag into one nullable value,
 * which is what callers should read.
 */
using Engine;
using Halvik.DataManagement;

namespace Template;

/// <summary>A pack of gems, or of coins worth that many seconds away.</summary>
[Sheet("IAPs")]
public class MetaDataStorageIdleIap : MetaDataStorageNodeIdle
{
    /// <summary>
    /// The AppId placeholder gives way to the application's identifier, so the id in the sheet is
    /// not the final one.
    /// </summary>
    [Substitute("AppId", SubstituteAttribute.ReplaceType.ApplicationIdentifier)] public string id = "";
    public double value;
    public double offlineSeconds;
    public string banner = "";
    public Colour bannerColour1;
    public Colour bannerColour2;

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => id;
}

/// <summary>Products that are owned for good. Saves hold the numbers.</summary>
public enum NonConsumable
{
    /// <summary>
    /// Numbered from 0 by position, so MMA is 2. Add new products at the end: one put before it
    /// would make a saved 2 mean something else.
    /// </summary>
    Customization,
    DoubleMoney,
    MMA,
}

[Sheet("Non Consumables")]
public class MetaDataStorageIdleNonConsumable : MetaDataStorageNodeIdle
{
    public NonConsumable id;
    [Substitute("AppId", SubstituteAttribute.ReplaceType.ApplicationIdentifier)] public string iap = "";
    public double currency;
    public double hardCurrency;
    public AreaId unlockArea;
    public bool unlockAreaHasValue;
    public SceneObject? uiPrefab;
    public Sprite? sprite;

    /// <summary>
    /// The flag alone decides: without it the result is null, whatever unlockArea holds.
    /// </summary>
    public AreaId? UnlockArea => unlockAreaHasValue ? unlockArea : null;

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => id.ToString();
}

[Sheet("Special Offers")]
public class MetaDataStorageIdleSpecialOffer : MetaDataStorageNodeIdle
{
    /// <summary>
    /// The key of the offer, apart from its product: only this column is marked unique, so two
    /// offers may name the same iap.
    /// </summary>
    [Column("id", unique: true)] public string id = "";
    [Substitute("AppId", SubstituteAttribute.ReplaceType.ApplicationIdentifier)] public string iap = "";
    public bool oneOff;
    public double delay;
    public double duration;
    public double currency;
    public double hardCurrency;
    public AreaId unlockArea;
    public bool unlockAreaHasValue;
    public SceneObject? uiPrefab;

    public AreaId? UnlockArea => unlockAreaHasValue ? unlockArea : null;

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => id;
}

/// <summary>What fills the piggy bank, in gems.</summary>
[Sheet("Piggy Bank"), SingleElement]
public class MetaDataStorageIdlePiggyBank : MetaDataStorageNodeIdle
{
    public double initialPiggyBankCurrency;
    public double piggyBankCap;
    public double areaUnlocked;
    public double scUpgrade;
    public double hcUpgrade;
    public double adWatched;

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => "Piggy Bank";
}
