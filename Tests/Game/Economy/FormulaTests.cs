/*
 * Checks the formulas of the economy against fixed numbers, the limits of the tables and the exact
 * text of the save keys. Prepare writes known values into the sheets through Tune, which StartGame
 * applies before the game starts; the levels, items and buffs go straight into the save
 * afterwards. The expected products in the tests therefore hang together with the rows set in
 * Prepare, and a change to one needs the other.
 */
using Template;

namespace Tests.Game.Economy;

/// <summary>Every source of a factor once, with results that were worked out by hand.</summary>
public class FormulaTests : EconomyTest
{
    private const string Battlefield = nameof(AreaId.Area_Battlefield), BusStop = nameof(AreaId.BusStop);

    [Test]
    public void TimesCapacitiesValuesAndPricesFollowTheirFactors()
    {
        // Has to be set before StartGame, which calls it ahead of the game's own start.
        Tune = Prepare;
        StartGame();
        var save = Base.SaveGameManager;
        // A level is the index of its row: product level 2 reads products[2], with its value of 5
        // and its cost of 11. The cost of the next step thus stands in the row of the present
        // level.
        foreach (var (upgrade, level) in new[] { (IdleUpgrade.Product, 2), (IdleUpgrade.PremiumProductMultiplier, 1), (IdleUpgrade.ProcessingRate, 1), (IdleUpgrade.ProcessingCapacity1, 2) })
            save.SetInt(Base.GetUpgradeLevelKey(upgrade, Battlefield, 0, 0), level);
        // Level 1 picks levelList[1], the entry that Prepare fills for each item.
        foreach (var item in Base.HardCurrencyItemList)
            save.SetInt(Base.GetHardCurrencyItemLevelKey(item), 1);
        save.SetDouble("EventDurationGoldBuffsKey", 1.5);
        save.SetDouble("PermanentGoldBuffsKey", 1.25);
        save.SetBoolean("IapManager_NonConsumable_" + Base.IapManager.DoubleMoneyIap, true);
        Base.CostDiscount = .2;

        Assert.Multiple(() =>
        {
            // The factors shorten the time: 8 seconds from row 1, divided by the area's 4 and the
            // item's 1.5, are about 1.33. The rate below is multiplied instead and comes to .5625.
            Is("training", 8.0 / 4 / 1.5, Base.GetTime(IdleUpgrade.ProcessingRate, Battlefield));
            Is("rate", .125 * 1.5 * 3, Base.GetRate(IdleUpgrade.ProcessingRate, AreaId.Area_Battlefield));
            // The item's offset is added after its multiplier of 1, so 4 seats become 6.
            Is("seats with an item", 4 + 2, Base.GetCapacity(IdleUpgrade.InputCapacity1, BusStop));
            // Row 2 offers 9, and processingCapacity1Max cuts that down to 3.
            Is("stations, of which the area has room for three", 3, Base.GetAreaProcessingCapacity(IdleUpgrade.ProcessingCapacity1, AreaId.Area_Battlefield));
            Is("places at a gate", 8, Base.GetAreaProcessingCapacity(IdleUpgrade.Input3Capacity1, AreaId.Gate_01));
            // This comes to 375. One doubling is the world's, the other is the purchase of double
            // money. The line below adds the buffs of 1.5 and 1.25 and reaches 703.125.
            Is("lasting pay", 5 * 1.5 * 1.25 * 10 * 2 * 2, Base.GetProductValueWithoutDaily(Battlefield));
            Is("pay in a season", 5 * 1.5 * 1.25 * 10 * 2 * 2 * 1.5 * 1.25, Base.GetProductValue(Battlefield));
            // A bus every 24 seconds makes 150 an hour, each with the 6 seats from above.
            Is("arrivals in an hour", 3600 / 24.0 * 6, Base.GetInputVolume(3600));
            // An upgrade without a table gives the largest number, not zero: endless time here,
            // unlimited room below.
            Is("no table", double.MaxValue, Base.GetTime(IdleUpgrade.OutputRate));
            Is("no table", int.MaxValue, Base.GetCapacity(IdleUpgrade.OutputCapacity1));
            // The season's discount is never more than half.
            Is("price in an area", 11 * 6 * 1.5 * .5 * .5, Base.GetUpgradeCost(IdleUpgrade.Product, AreaId.Area_Battlefield));
            Is("the same for display", 25, Base.GetUpgradeCost(IdleUpgrade.Product, Battlefield));
            Is("price of the whole base", 48 * 1.25 * .5 * .5, Base.GetUpgradeCost(IdleUpgrade.InputRate));
            // Gems are halved once, not twice as coins are: 40 * 3 * .5 is 60. The price of an
            // area is also halved once, from 8000 to 4000.
            Is("gems for a multiplier", 40 * 3 * .5, Base.GetUpgradeCost(IdleUpgrade.PremiumProductMultiplier, AreaId.Area_Battlefield));
            Is("price of an area", 4000, Base.GetAreaUnlockCost(Battlefield));
            Is("building it", 30, Base.GetAreaBuildTime(AreaId.Area_Battlefield));
            // 25 seconds hold three whole trainings of 10 / 1.5 seconds in the one open area.
            Is("time away", 3 * (4 * 1.25 * 2 * 2 * 1.5 * 1.25) * .4, Base.GetOfflineReward(25));
        });

        // The local name hides NUnit's Is, hence the full name. No tolerance is given, so a factor
        // applied in another order may fail by its last digit.
        static void Is(string what, double expected, double actual) => Assert.That(actual, NUnit.Framework.Is.EqualTo(expected), what);
    }

    [Test]
    public void LevelsAndItemsBeyondTheSheetsReadAsTheLastRow()
    {
        StartGame();
        var item = Base.HardCurrencyItemList[0];
        var save = Base.SaveGameManager;
        save.SetInt(Base.GetHardCurrencyItemLevelKey(item), 99);
        save.SetInt(Base.GetUpgradeLevelKey(IdleUpgrade.Product, Battlefield, 0, 0), 9999);
        // A world beyond the sheets reads as the first one, unlike levels, which read as the last
        // row.
        save.SetInt("IdleGameManager_World", 7);
        // Plenty of gems, so the refusal below is not for want of them.
        Base.HardCurrency = 1e6;

        Assert.That((Base.World, Base.GetHardCurrencyItemMultiplier(item)), Is.EqualTo((0, (double)item.levelList[^1].multiplier)));
        Assert.That(Base.GetProductValue(Battlefield), Is.GreaterThan(1000));
        Assert.That(Base.CanUpgrade(IdleUpgrade.Product, Battlefield), Is.False);
        Assert.That(() => Base.UpgradeHardCurrencyItem(item), Throws.InvalidOperationException);
        Assert.That((Base.HardCurrency, save.GetInt(Base.GetHardCurrencyItemLevelKey(item))), Is.EqualTo((1e6, 99)), "Nothing is rewritten.");
    }

    /// <summary>
    /// Without ids the suffix is an underscore and the index; with ids it is the id alone, with no
    /// underscore before it. So the first key below ends in "InputRate_2_0" or in
    /// "InputRateworld_3_0".
    /// </summary>
    [TestCase(false, "_2", "")]
    [TestCase(true, "world_3", "world_3")]
    public void KeysAreRightToTheLetter(bool worldIds, string suffix, string id)
    {
        Tune = sheets =>
        {
            // A third world, which only keys know.
            var worlds = sheets.GetDataStorage<MetaDataStorageIdleWorld>();
            sheets.GetSingleDataStorage<MetaDataStorageIdleGlobals>().useWorldId = worldIds;
            worlds[1].id = id;
        };
        StartGame();
        // With ids the index must be that of the world renamed above; without them the number
        // itself goes into the key.
        var world = worldIds ? 1 : 2;

        Assert.Multiple(() =>
        {
            Assert.That(Base.GetUpgradeLevelKey(IdleUpgrade.InputRate, world, 0), Is.EqualTo($"IdleGameManager_InputRate{suffix}_0"));
            Assert.That(Base.GetUpgradeLevelKey(IdleUpgrade.ProcessingRate, AreaId.Area_Jungle, world, 3), Is.EqualTo($"IdleGameManager_ProcessingRate_Area_Jungle{suffix}_3"));
            // A missing area still leaves its underscore, which gives "Product__2_0". Players'
            // saves are found by these keys, so tidying up even one character would lose their
            // progress.
            Assert.That(Base.GetUpgradeLevelKey(IdleUpgrade.Product, null, world, 0), Is.EqualTo($"IdleGameManager_Product_{suffix}_0"));
            Assert.That(Base.GetAreaUnlockedKey("Area_Jungle", world), Is.EqualTo($"IdleGameManager_IdleGameManager_AreaUnlocked__Area_Jungle{suffix}"));
            Assert.That(Base.GetAreaUnlockedTimeKey("Area_Jungle", world), Is.EqualTo($"IdleGameManager_IdleGameManager_AreaUnlockedTime__Area_Jungle{suffix}"));
            Assert.That(Base.GetZoneUnlockedKey(3, world), Is.EqualTo($"IdleGameManager_IdleGameManager_ZoneUnlocked_3{suffix}"));
            // Carries no world, so an item's level counts in each of them.
            Assert.That(Base.GetHardCurrencyItemLevelKey(Base.HardCurrencyItemList[0]), Is.EqualTo("IdleGameManager_HardCurrencyItemLevel_earnings"));
        });
    }

    private static void Prepare(MetaDataStorageIdle sheets)
    {
        var world = sheets.GetDataStorage<MetaDataStorageIdleWorld>()[0];
        (world.productValueMultiplier, world.processingRateMultiplier, world.productCostMultiplier, world.inputRateCostMultiplier) = (2, 3, 1.5, 1.25);
        var area = sheets.GetDataStorage<MetaDataStorageIdleAreasModifier>().Find(area => area.areaId == AreaId.Area_Battlefield)!;
        (area.productValueMultiplier, area.processingRateMultiplier, area.productCostMultiplier, area.premiumProductMultiplier) = (10, 4, 6, 3);
        (area.cost, area.processingCapacity1Max, area.constructionTimeMultiplier) = (8000, 3, 3);
        sheets.GetSingleDataStorage<MetaDataStorageIdleGlobals>().contructionTimeBase = 10;
        var products = sheets.GetDataStorage<MetaDataStorageIdleProduct>();
        (products[0].value, products[2].value, products[2].cost) = (4, 5, 11);
        var premium = sheets.GetDataStorage<MetaDataStorageIdlePremiumProductMultiplier>();
        (premium[0].productMultiplier, premium[1].productMultiplier, premium[1].cost) = (1, 1.5, 40);
        var rates = sheets.GetDataStorage<MetaDataStorageIdleProcessingRate>();
        (rates[0].time, rates[1].time, rates[1].multiplier) = (10, 8, .125);
        sheets.GetDataStorage<MetaDataStorageIdleProcessingCapacity1>()[2].amount = 9;
        var bus = sheets.GetDataStorage<MetaDataStorageIdleInputRate>()[0];
        (bus.time, bus.cost) = (24, 48);
        sheets.GetDataStorage<MetaDataStorageIdleInputCapacity1>()[0].amount = 4;
        // Items not named here get 1 and 0, which change nothing, so that raising them all to
        // level 1 brings in no unknown factor.
        foreach (var item in sheets.GetDataStorage<MetaDataStorageIdleHardCurrencyItem>())
            (item.levelList[1].multiplier, item.levelList[1].offset) = item.id switch
            {
                "earnings" => (1.25f, 0),
                "training" => (1.5f, 0),
                "seats" => (1, 2),
                "hc_upgradediscount" => (.5f, 0),
                _ => (1, 0),
            };
    }
}
