/*
 * Checks the loaded design data against rules that span cells, rows and sheets, and returns the
 * breaches as a list of SheetProblem. Check runs the rules one after another; each fetches its
 * records with All and states what must hold with Demand. Demand never throws for a breach but
 * adds to the shared list, so one run shows all that it finds. Since nothing stops after a breach,
 * the methods guard themselves against empty tables. The row number of a problem comes from the
 * rowOf function given to the constructor.
 */
using System.Globalization;
using System.Reflection;
using Engine;
using Halvik.DataManagement;
using Halvik.Localisation;
using Halvik.ScriptableObjects;

namespace Template;

/// <summary>
/// What the design data must keep to beyond each single cell, so that nobody who tunes a price breaks the game unnoticed.
/// Only the content check asks; the running game trusts its sheets.
/// </summary>
internal sealed partial class SheetRules(DataStorageAsset asset, Func<object, int> rowOf)
{
    /// <summary>Quicker, and an area with one station would earn more without its player than with him.</summary>
    private const double QuickestTraining = 3.4;

    /// <summary>
    /// Shared by all the rules and handed out by Check itself. An instance is meant for one run: a
    /// second call would add the same findings again.
    /// </summary>
    private readonly List<SheetProblem> problems = [];
    /// <summary>
    /// The keys of all text tables, gathered once at construction, so each text lookup is a single
    /// test in a set.
    /// </summary>
    private readonly HashSet<string> texts = [.. TemplateDataManager.TextTables.SelectMany(static table => Host.Resources.Get<LocalisationDataStorage>(table)!.Map.Keys)];

    public List<SheetProblem> Check()
    {
        Only<MetaDataStorageIdleZone>();
        CheckWorlds();
        CheckLevels();
        CheckFactors();
        CheckAreas();
        CheckGates();
        CheckPlaces<MetaDataStorageIdleProcessingCapacity1>(area => area.processingCapacity1Max);
        CheckPlaces<MetaDataStorageIdleProcessingCapacity2>(area => area.processingCapacity2Max);
        CheckMilestones();
        CheckTraining();
        CheckGemItems();
        CheckClasses();
        CheckRewards();
        CheckMissions();
        CheckBoats();
        CheckRaids();
        CheckSeasons();
        CheckOrders();
        CheckAwards();
        CheckGoods();
        return problems;
    }

    /// <summary>
    /// The settings must be one record, and its number of enemies may not exceed the places on the
    /// map. The loop also copes with none or several records, which Only has reported by then.
    /// </summary>
    private void CheckRaids()
    {
        Only<Game.MetaDataStorageIdlePVPSettings>();
        NeverEmpty<Game.MetaDataStorageIdleRaidPlayerNames>();
        foreach (var settings in All<Game.MetaDataStorageIdlePVPSettings>())
            Demand(settings.numberOfEnemies <= Game.PVPManager.Places, settings, "numberOfEnemies", settings.numberOfEnemies, $"{Game.PVPManager.Places} or fewer, the islets on the map");
    }

    private void CheckWorlds()
    {
        var worlds = All<MetaDataStorageIdleWorld>();
        NeverEmpty<MetaDataStorageIdleWorld>();
        // The id follows from the row: the first must be world_1, the second world_2. A gap or a
        // swap is reported at each row that is off.
        for (var i = 0; i < worlds.Count; i++)
            Demand(worlds[i].id == $"world_{i + 1}", worlds[i], "id", worlds[i].id, $"world_{i + 1}");
        foreach (var globals in All<MetaDataStorageIdleGlobals>())
            Demand(!globals.useWorldId, globals, "useWorldId", "true", "false: saves name worlds by their number");
    }

    private void CheckLevels()
    {
        NeverEmpty<MetaDataStorageIdleProduct>();
        NeverEmpty<MetaDataStorageIdlePremiumProductMultiplier>();
        NeverEmpty<MetaDataStorageIdleProcessingRate>();
        NeverEmpty<MetaDataStorageIdleProcessingCapacity1>();
        NeverEmpty<MetaDataStorageIdleProcessingCapacity2>();
        NeverEmpty<MetaDataStorageIdleInputRate>();
        NeverEmpty<MetaDataStorageIdleInputCapacity1>();
        NeverEmpty<MetaDataStorageIdleInput3Rate>();
        NeverEmpty<MetaDataStorageIdleInput3Modifier>();
        // Without them training lasts for ever.
        NeverEmpty<MetaDataStorageIdleCharacterClassValueModifier>();
        NeverEmpty<MetaDataStorageIdleCharacterClassRateModifier>();
        // All returns records of derived types too, so this one call fetches all level tables.
        // Grouping by the concrete type parts them again and keeps the row order, which the cost
        // rule needs.
        foreach (var table in All<MetaDataStorageIdleUpgrade>().GroupBy(level => level.GetType()))
            CheckCosts([.. table], level => level.cost);
    }

    /// <summary>
    /// Costs must start above 0 and rise strictly, and the last row must cost 0, since a cost is
    /// the price of the next level. So 10, 20, 0 passes, while 10, 10, 0 is reported at the second
    /// row. In a table with a single row, that row is the last and must cost 0.
    /// </summary>
    private void CheckCosts<TLevel>(IReadOnlyList<TLevel> levels, Func<TLevel, double> costOf) where TLevel : notnull
    {
        for (var i = 0; i < levels.Count; i++)
        {
            var cost = costOf(levels[i]);
            if (i == levels.Count - 1)
                Demand(cost == 0, levels[i], "cost", cost, "0: no level follows the last row");
            else
                Demand(cost > (i == 0 ? 0 : costOf(levels[i - 1])), levels[i], "cost", cost, i == 0 ? "more than 0" : "more than in the row before");
        }
    }

    /// <summary>Whatever is multiplied or divided by must be above 0. Only construction may take no time.</summary>
    private void CheckFactors()
    {
        // Tables that hold numbers used as factors. The levels of gem items sit inside their items
        // and are unfolded here, so that they are checked as records of their own.
        IEnumerable<object> records =
        [
            .. All<MetaDataStorageIdleUpgrade>(), .. All<MetaDataStorageIdleModifier>(), .. All<MetaDataStorageIdleAreasModifier>(),
            .. All<MetaDataStorageIdleCharacterClassModifier>(), .. All<MetaDataStorageIdleGlobals>(), .. All<MetaDataStorageIdleOpportunity>(),
            .. All<Game.MetaDataStorageIdleBoatModifier>(), .. All<MetaDataStorageIdleHardCurrencyItem>().SelectMany(item => item.levelList),
        ];
        foreach (var record in records)
        {
            // Inherited public fields are included, so the time and multiplier of a shared base
            // class are checked for each table derived from it.
            foreach (var field in record.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
            {
                if (IsFactor(field))
                    Demand(Convert.ToDouble(field.GetValue(record), CultureInfo.InvariantCulture) > 0, record, field.Name, field.GetValue(record)!, "more than 0");
            }
        }

        // Chooses fields by type and name: a few exact names, and names that end in "time" or
        // "multiplier" in any case. A new number field with such an ending is checked without
        // further work; one with another name must be added here. constructionTimeMultiplier is
        // exempt because the first area needs 0 there. ReflectedType is the class whose fields
        // were asked for, whereas DeclaringType would be the shared capacity base and could not
        // single out the raid bonus.
        static bool IsFactor(FieldInfo field) => (field.FieldType == typeof(double) || field.FieldType == typeof(float) || field.FieldType == typeof(int))
            && field.Name is not ("constructionTimeMultiplier" or "displayMultiplier")
            && (field.Name is "value" or "amount" or "inputRateCost" or "inputCapacityCost" or "contructionTimeBase"
                || field.Name.EndsWith("time", StringComparison.OrdinalIgnoreCase) || field.Name.EndsWith("multiplier", StringComparison.OrdinalIgnoreCase))
            // The first level of this bonus adds nothing, and there is nothing to multiply.
            && !(field.Name == "amount" && field.ReflectedType == typeof(MetaDataStorageIdleRaidHQPowerBonus));
    }

    /// <summary>
    /// The first row is the base itself, the last is sold in the store, and the rows between are
    /// bought at rising cost. Each of the three has its own rules.
    /// </summary>
    private void CheckAreas()
    {
        var areas = All<MetaDataStorageIdleAreasModifier>();
        NeverEmpty<MetaDataStorageIdleAreasModifier>();
        for (var i = 0; i < areas.Count; i++)
        {
            var area = areas[i];
            // Relies on the order of AreaId: training areas come after BusStop, and
            // Area_SpecOpsRecruitment is the one value in that range that is refused.
            Demand(area.areaId is > AreaId.BusStop and not AreaId.Area_SpecOpsRecruitment, area, "areaId", area.areaId, "a training area");
            DemandTexts(area, "areaId", area.areaId, "buildings", "{0}", "{0}_description");
            if (i == 0)
            {
                Demand(area.cost == 0, area, "cost", area.cost, "0: the base begins with this area");
                Demand(area.constructionTimeMultiplier == 0, area, "constructionTimeMultiplier", area.constructionTimeMultiplier, "0: it stands from the start");
                // Found by reflection, so a new double field ending in "Multiplier" falls under
                // the rule by itself. The filter on double also keeps the cast below valid, for
                // unboxing another number type would throw.
                foreach (var factor in typeof(MetaDataStorageIdleAreasModifier).GetFields().Where(field => field.FieldType == typeof(double) && field.Name.EndsWith("Multiplier", StringComparison.Ordinal)))
                    Demand((double)factor.GetValue(area)! == 1, area, factor.Name, factor.GetValue(area)!, "1: all other areas are measured by this one");
            }
            else if (i < areas.Count - 1)
            {
                // The last row is left out, since Area_MMA is bought through an offer and its cost
                // need not continue the climb.
                Demand(area.cost > areas[i - 1].cost, area, "cost", area.cost, "more than in the row before");
            }
        }
        if (areas.Count > 0)
        {
            Demand(areas[^1].areaId == AreaId.Area_MMA, areas[^1], "areaId", areas[^1].areaId, "Area_MMA, which is bought, in the last row");
            Demand(All<MetaDataStorageIdleSpecialOffer>().Exists(offer => offer.UnlockArea == AreaId.Area_MMA), areas[^1], "areaId", "no offer for Area_MMA",
                "a row of \"Special Offers\" that unlocks it; else it is sold for coins");
        }
    }

    private void CheckGates()
    {
        // Adds the row index to Gate_01, so the gates must have consecutive values in AreaId. The
        // third row must hold Gate_01 + 2.
        var gates = All<MetaDataStorageIdleInput3Modifier>();
        for (var i = 0; i < gates.Count; i++)
            Demand(gates[i].id == AreaId.Gate_01 + i, gates[i], "id", gates[i].id, AreaId.Gate_01 + i);
    }

    /// <summary>Else levels are sold that add nothing.</summary>
    private void CheckPlaces<TLevel>(Func<MetaDataStorageIdleAreasModifier, int> maximumOf) where TLevel : MetaDataStorageIdleCapacity
    {
        // Compares the levels of one capacity table with the largest number of places that an area
        // allows. If the areas allow 6, 8 and 7, the last level must have 8: with more, no area
        // could use the top levels; with less, one area could never be filled.
        var levels = All<TLevel>();
        foreach (var level in levels)
            Demand(level.amount == level.display, level, "amount", level.amount, $"{level.display}, the number shown for the level");
        // DefaultIfEmpty yields 0 when there are no areas, where Max alone would throw.
        var most = All<MetaDataStorageIdleAreasModifier>().Select(maximumOf).DefaultIfEmpty().Max();
        if (levels.Count > 0)
            Demand(levels[^1].amount == most, levels[^1], "amount", levels[^1].amount, $"{most} in the last row, the largest maximum of the areas");
    }

    private void CheckMilestones()
    {
        var levels = All<MetaDataStorageIdleProduct>();
        for (var i = 0; i < levels.Count; i++)
        {
            var level = levels[i];
            // The expected lastMilestone is taken from the row before. If both rows share a
            // nextMilestone, no milestone was passed and the value carries over; if it changed,
            // the old nextMilestone has just been reached. For shown levels 1 to 5 with
            // nextMilestone 3, 3, 5, 5, 5, this gives 0, 0, 3, 3, 3. The last row always carries
            // over, since nothing follows it.
            var last = i == 0 ? 0 : levels[i - 1].nextMilestone == level.nextMilestone || i == levels.Count - 1 ? levels[i - 1].lastMilestone : levels[i - 1].nextMilestone;
            Demand(level.lastMilestone == last, level, "lastMilestone", level.lastMilestone, last == 0 ? "0 before the first milestone" : last);
            if (i < levels.Count - 1)
                Demand(level.nextMilestone > level.display, level, "nextMilestone", level.nextMilestone, $"more than the shown level, {level.display}");
            else
                Demand(level.nextMilestone == level.display, level, "nextMilestone", level.nextMilestone, $"{level.display}, for no milestone follows the last row");
        }
    }

    private void CheckTraining()
    {
        // Takes the last row, the quickest level. An empty table ends the check here, because
        // CheckLevels already reports it.
        if (All<MetaDataStorageIdleProcessingRate>() is not [.., var last])
            return;
        foreach (var area in All<MetaDataStorageIdleAreasModifier>())
        {
            // Time at the last level divided by the area's factor. A last time of 20 with a factor
            // of 5 gives 4 seconds and passes; a factor of 8 gives 2.5 and is reported. A factor
            // of 0 is the business of CheckFactors.
            var seconds = last.time / area.processingRateMultiplier;
            Demand(seconds >= QuickestTraining, area, "processingRateMultiplier", $"{seconds:0.###} seconds of training at the last level",
                $"{QuickestTraining} or more, or being away pays better than playing");
        }
    }

    private void CheckGemItems()
    {
        foreach (var item in All<MetaDataStorageIdleHardCurrencyItem>())
        {
            Demand(item.LevelCount > 0, item, "ID", item.id, "rows of this ID in \"HC Upgrade Values\"");
            DemandTexts(item, "ID", item.id, "modifiers", "{0}_title", "{0}_description");
            // Guards the reads of levelList[0] below; the missing rows were reported above.
            if (item.LevelCount == 0)
                continue;
            CheckCosts(item.levelList, level => level.cost);
            // The first level is the state before any purchase, so it must change nothing: times
            // 1, plus 0.
            Demand(item.levelList[0].multiplier == 1, item.levelList[0], "multiplier", item.levelList[0].multiplier, "1: nothing was bought yet");
            Demand(item.levelList[0].offset == 0, item.levelList[0], "offset", item.levelList[0].offset, "0: nothing was bought yet");
            // An item works either by factor or by offset. One level with an offset is enough to
            // require a multiplier of 1 on all its levels.
            if (Array.Exists(item.levelList, level => level.offset != 0))
            {
                foreach (var level in item.levelList)
                    Demand(level.multiplier == 1, level, "multiplier", level.multiplier, "1, since the item adds an offset");
            }
        }
    }

    private void CheckClasses()
    {
        // Exactly one class is allowed, and it must have fixed values. The loop then makes sure
        // that a profile with the same classId exists and that its route has at least one area.
        Only<MetaDataStorageIdleCharacterClassModifier>();
        foreach (var one in All<MetaDataStorageIdleCharacterClassModifier>())
        {
            Demand(one.classId == "CharacterClass_01", one, "classId", one.classId, "CharacterClass_01");
            Demand(one.unlockDependency == AreaId.BusStop, one, "unlockDependency", one.unlockDependency, "BusStop, which is always open");
            Demand(All<MetaDataStorageIdleCharacterClassProfiles>().Exists(profile => profile.classId == one.classId && profile.Route.Count > 0),
                one, "classId", one.classId, "a row with areas in \"Character Class Profiles\"");
        }
    }

    private void CheckRewards()
    {
        var videos = All<MetaDataStorageRewardedVideo>();
        // Goes through the enum and not the rows, so that a missing type is noticed. There is no
        // row to point at, so the record type is passed and the problem gets row 0.
        foreach (var type in Enum.GetValues<MetaDataStorageRewardedVideo.Type>())
            Demand(videos.Exists(video => video.type == type), typeof(MetaDataStorageRewardedVideo), "type", "no " + type, "a row for each type");
        foreach (var video in videos)
            DemandTexts(video, "type", video.type, "videorewards", "{0}_title", "{0}_info", "{0}_bonus");

        var pictures = Host.Resources.Get<DailyRVData>(DailyRVData.ResourcePath)!;
        var rewards = All<MetaDataStorageIdleDailyReward>();
        foreach (var reward in rewards)
        {
            // Shorter ids are reported here because the first six characters tell the kind of
            // reward.
            Demand(reward.id.Length >= 6, reward, "id", reward.id, "at least six characters: the first six name its kind");
            Demand(reward.level is >= 1 and <= 10, reward, "level", reward.level, "1 to 10");
            if (reward.level is 5 or 10)
                Demand(reward.type == DailyCellType.Chest, reward, "type", (int)reward.type, "2 on the levels 5 and 10");
            // Rewards in currency need neither a text for their boost nor a picture.
            if (ChestBuffs.IsCurrency(reward))
                continue;
            DemandTexts(reward, "id", reward.Boosts, "idle", "{0}");
            Demand(pictures.GetRewardSprite(reward.id) is not null, reward, "id", reward.id, "a word that has a picture, as in earnings_10");
        }
        for (var level = 1; level <= 10; level++)
        {
            // What each level must offer at least: a chest on 5 and 10, coins and gems on 3 and 8,
            // coins on the others. Further rows on a level are allowed, except that 5 and 10 may
            // hold nothing but chests, as the loop above demands.
            DailyCellType[] needed = level is 5 or 10 ? [DailyCellType.Chest] : level is 3 or 8 ? [DailyCellType.Coins, DailyCellType.Gems_] : [DailyCellType.Coins];
            foreach (var type in needed)
                Demand(rewards.Exists(reward => reward.level == level && reward.type == type), typeof(MetaDataStorageIdleDailyReward), "level",
                    $"no type {(int)type} on level {level}", "a row for it");
        }
    }

    /// <summary>What the store does not know cannot be bought, and what is bought for good cannot be offered again.</summary>
    private void CheckGoods()
    {
        // Full product id to kind of product, the id being the build identifier, a dot and the
        // suffix. Without a configuration the map is empty, and each pack, product and offer is
        // then reported as unknown. ToDictionary throws if two entries have the same suffix.
        var products = RuntimeIapConfiguration.GetInstance().Live is { } known ? known.iapList.ToDictionary(static product => Halvik.Helper.ApplicationConfiguration.BuildIdentifier + "." + product.suffix, static product => product.type) : [];
        // An unknown id counts as Skip, which is not Consumable, so this one rule catches both
        // missing products and those of the wrong kind.
        foreach (var pack in All<MetaDataStorageIdleIap>())
            Demand(products.GetValueOrDefault(pack.id, RuntimeIapConfiguration.Iap.IapType.Skip) == RuntimeIapConfiguration.Iap.IapType.Consumable, pack, "id", pack.id, "a product of the store that is used up");
        foreach (var product in All<MetaDataStorageIdleNonConsumable>())
        {
            Demand(products.ContainsKey(product.iap), product, "iap", product.iap, "a product of the store");
            Demand(product.uiPrefab.Live is not null, product, "uiPrefab", "no template of that name", "one that shows what is sold");
        }
        foreach (var offer in All<MetaDataStorageIdleSpecialOffer>())
        {
            Demand(products.ContainsKey(offer.iap), offer, "iap", offer.iap, "a product of the store");
            Demand(offer.uiPrefab.Live is not null, offer, "uiPrefab", "no template of that name", "one that shows what is sold");
            // Only a consumable can be bought again, so an offer for any other product must be
            // marked as one-off.
            Demand(offer.oneOff || products.GetValueOrDefault(offer.iap) == RuntimeIapConfiguration.Iap.IapType.Consumable, offer, "oneOff", "false", "true, for this product can be bought only once");
            // Saves join offer ids with this character, so an id that contained it would be split
            // in two on reading.
            Demand(!offer.id.Contains('|'), offer, "id", offer.id, "no |, which parts ids in saves");
        }
        var catalogue = Host.Resources.Get<Game.Services.StoreCatalogue>("data_store_catalogue")!.GetDataStorage<Game.Services.StoreCatalogueRow>();
        // Looks from the store's products to the catalogue, so a product without a price row is
        // found. The message puts AppId in place of the build identifier: a suffix "gems" is shown
        // as "AppId.gems".
        foreach (var product in products.Keys)
            Demand(catalogue.Exists(row => row.id == product), typeof(Game.Services.StoreCatalogueRow), "id", "no AppId" + product[Halvik.Helper.ApplicationConfiguration.BuildIdentifier.Length..], "a row with the price of each product");
        var prizes = All<MetaDataStorageIdleSpin>();
        foreach (var prize in prizes)
        {
            Demand(prize.rewardPrefab.Live is not null, prize, "rewardPrefab", "no template of that name", "one that shows the prize");
            Demand(prize.rewardMultipliedPrefab.Live is not null, prize, "rewardMultipliedPrefab", "no template of that name", "one that shows more of the prize");
        }
        // An empty wheel passes. With rows, at least one needs a probability, or no prize could
        // ever be drawn.
        Demand(prizes.Count == 0 || prizes.Sum(static prize => prize.probability) > 0, typeof(MetaDataStorageIdleSpin), "probability", "0 altogether", "a prize that can be won");
    }

    /// <summary>The map shows a region for each mission, and a region without one could never be won.</summary>
    private void CheckMissions()
    {
        var missions = All<Game.MetaDataStorageIdleMission>();
        for (var i = 0; i < missions.Count; i++)
        {
            var mission = missions[i];
            // The first mission belongs to region 1, the second to region 2, and so on. The test
            // on i comes first, so IdOf is not asked for a region beyond the map; surplus rows are
            // reported with the allowed count.
            Demand(i < Game.WorldRegion.Count && mission.id == Game.WorldRegion.IdOf(i + 1), mission, "id", mission.id, i < Game.WorldRegion.Count ? Game.WorldRegion.IdOf(i + 1) : $"no more than {Game.WorldRegion.Count} missions, the regions of the map");
            Demand(mission.duration > 0, mission, "duration", mission.duration, "more than 0");
            Demand(mission.requiredTroops > 0, mission, "requiredTroops", mission.requiredTroops, "more than 0");
            Demand(mission.boatCycleTime > 0, mission, "boatCycleTime", mission.boatCycleTime, "more than 0");
            // The comparisons are made first, and != between them means exactly one of the two.
            // Coins 100 with gems 0 passes; both above 0, or neither, is reported.
            Demand(mission.softReward > 0 != mission.hardReward > 0, mission, "softReward", mission.softReward, "either coins or gems");
            DemandTexts(mission, "id", mission.id, "domination", "{0}");
        }
        // Covers the opposite case of too few missions. With 3 missions and 5 regions, regions 4
        // and 5 are each reported, at row 0 since they have no row.
        for (var region = missions.Count + 1; region <= Game.WorldRegion.Count; region++)
            Demand(false, typeof(Game.MetaDataStorageIdleMission), "id", "no " + Game.WorldRegion.IdOf(region), "a mission for each region of the map");
    }

    private void CheckBoats()
    {
        var boats = All<Game.MetaDataStorageIdleBoatModifier>();
        for (var i = 0; i < boats.Count; i++)
        {
            // Ids are numbered from 1 with two digits: dboat_01 in the first row, dboat_10 in the
            // tenth. Rows beyond the number of jetties are reported whatever their id.
            Demand(i < Game.WarBoatsController.Jetties && boats[i].id == $"dboat_{i + 1:00}", boats[i], "id", boats[i].id,
                i < Game.WarBoatsController.Jetties ? $"dboat_{i + 1:00}" : $"no more than {Game.WarBoatsController.Jetties} boats, one for each jetty");
            DemandTexts(boats[i], "id", boats[i].id, "domination", "{0}", "buy_boat_{0}");
        }
        // The first boat must cost neither coins nor gems. If either price is above 0, the problem
        // names the coin column.
        if (boats.Count > 0)
            Demand(boats[0].softUlockCost <= 0 && boats[0].hardUlockCost <= 0, boats[0], "softUlockCost", boats[0].softUlockCost, "a first boat for free");
    }

    // ---- Words to state rules with ----

    private List<TRecord> All<TRecord>() => asset.DataStorage.OfType<TRecord>().ToList();

    /// <summary>
    /// Passes the type in place of a record, since the rule is about the whole table. Both none and
    /// several records break it.
    /// </summary>
    private void Only<TRecord>() =>
        Demand(All<TRecord>().Count == 1, typeof(TRecord), "", $"{All<TRecord>().Count} records", "exactly one");

    private void NeverEmpty<TRecord>() => Demand(All<TRecord>().Count > 0, typeof(TRecord), "", "no rows", "at least one");

    /// <summary>The keys are made of what the row says. In place of a missing text, players see its key.</summary>
    private void DemandTexts(object where, string column, object found, string table, params string[] keys)
    {
        // Puts the found value into each pattern and then builds the full key for the table. For
        // Area_MMA, "{0}_description" becomes "Area_MMA_description". Each missing text is a
        // problem of its own.
        foreach (var key in keys)
            DemandText(where, column, found, LocalisationHelper.FormatLocalisationKey(table, string.Format(CultureInfo.InvariantCulture, key, found)));
    }

    private void DemandText(object where, string column, object found, string key) => Demand(texts.Contains(key), where, column, found, $"a text \"{key}\" for it");

    /// <summary>
    /// The single place where problems are recorded. "where" is a record, or a Type when a whole
    /// table or a missing row is meant. Callers' arguments are evaluated even if the rule holds, so
    /// they must not index into something that may be empty.
    /// </summary>
    private void Demand(bool isRight, object where, string column, object found, object expected)
    {
        if (isRight)
            return;
        var type = where as Type ?? where.GetType();
        // Names the sheet as designers see it, and falls back to the class name for records
        // without a sheet attribute.
        var sheet = type.GetCustomAttribute<DataStorageNode.SheetAttribute>()?.Name ?? type.Name;
        // Row 0 stands for the table as a whole; rowOf is asked only for real records.
        problems.Add(new SheetProblem(sheet, where is Type ? 0 : rowOf(where), column, Text(found), Text(expected)));
    }

    /// <summary>
    /// Invariant culture, so that 3.4 reads the same in a report on any machine. A null text
    /// becomes empty.
    /// </summary>
    private static string Text(object value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}
