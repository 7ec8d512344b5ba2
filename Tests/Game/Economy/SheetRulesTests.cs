/*
 * Breaks one rule of the design data at a time and checks that SheetCheck names the place and the
 * reason. Most cases work on a copy of the sheets in the test's data folder: one cell is replaced
 * or all rows are cut off, then the whole folder is checked. The last test leaves the sheets alone
 * and adds a product to the configuration in memory instead.
 */
using Content;
using Halvik.DataManagement;
using Template;

namespace Tests.Game.Economy;

/// <summary>Whoever breaks a rule of the design data hears which sheet and row it is.</summary>
public class SheetRulesTests : HostTest
{
    [TestCase("Worlds.csv", 3, "world_2", "world_7", "\"id\": found \"world_7\", expected world_2")]
    [TestCase("Zones.csv", 0, null, "", "\"Zones\": found \"0 records\", expected exactly one")]
    [TestCase("Processing Rate.csv", 0, null, "", "\"Processing Rate\": found \"no rows\"")]
    [TestCase("Product.csv", 3, "6,", "5,", "\"Product\", row 3, column \"cost\": found \"5\", expected more than in the row before")]
    [TestCase("Product.csv", 601, "0,600", "9e18,600", "expected 0: no level follows the last row")]
    [TestCase("Product.csv", 4, ",10,0", ",3,0", "column \"nextMilestone\"")]
    [TestCase("Processing Rate.csv", 3, "0.1053", "-1", "\"Processing Rate\", row 3, column \"multiplier\": found \"-1\", expected more than 0")]
    [TestCase("Processing Rate.csv", 22, "3.585", "3", "or being away pays better than playing")]
    [TestCase("Processing Capacity 1.csv", 5, ",,4", ",,6", "the number shown for the level")]
    [TestCase("Areas Modifier.csv", 2, "Area_Excercise,0,0", "Area_Excercise,0,10", "the base begins with this area")]
    [TestCase("Areas Modifier.csv", 4, "Area_Battlefield", "BusStop", "row 4, column \"areaId\": found \"BusStop\", expected a training area")]
    [TestCase("Special Offers.csv", 3, "Area_MMA,true", ",false", "else it is sold for coins")]
    [TestCase("Input 3 Modifier.csv", 3, "Gate_02", "Gate_05", "found \"Gate_05\", expected Gate_02")]
    [TestCase("HC Upgrade Values.csv", 2, ",1,0", ",1.2,0", "\"HC Upgrade Values\", row 2, column \"multiplier\"")]
    [TestCase("Character Class Modifier.csv", 2, "BusStop", "Area_Jungle", "which is always open")]
    [TestCase("Rewarded Videos.csv", 5, "Helicopter", "CrateSoft", "found \"no Helicopter\"")]
    [TestCase("Daily Rvs.csv", 2, "coins_1", "coin1", "at least six characters")]
    [TestCase("Special Offers.csv", 4, "gem_chest,AppId.offer_gems", "gem_chest,AppId.offer_starter", "can be bought only once")]
    [TestCase("Special Offers.csv", 2, "offer_starter,", "offer_startr,", "\"Special Offers\", row 2, column \"iap\"")]
    [TestCase("IAPs.csv", 2, "gems1", "manager", "used up")]
    [TestCase("Boats.csv", 3, "dboat_02", "dboat_03", "expected")]
    [TestCase("Boats.csv", 5, ",40000", ",40000\ndboat_05,60000000000,0,50000", "\"Boats\", row 6, column \"id\": found \"dboat_05\", expected no more than 4")]
    [TestCase("Missions.csv", 4, "region_03", "region_33", "\"Missions\", row 4, column \"id\": found \"region_33\", expected region_03")]
    [TestCase("Missions.csv", 21, "region_20", "region_21", "row 21, column \"id\"")]
    [TestCase("Missions.csv", 21, ",150,2000,150", ",150,0,150", "\"Missions\", row 21, column \"requiredTroops\"")]
    [TestCase("Seasonal Pass Events.csv", 3, "1770508800", "1770000000", "\"Seasonal Pass Events\", row 3, column \"Start Date\"")]
    [TestCase("Seasonal Pass Events.csv", 2, "standard,Resolution", "rich,Resolution", "rows of \"Seasonal Pass Rewards\" with this name")]
    [TestCase("Seasonal Pass Quests.csv", 3, "DailyQuests,2", "DailyQuests,9", "\"Seasonal Pass Quests\", row 3, column \"Grouping\": found \"9\"")]
    [TestCase("Seasonal Pass Quests.csv", 9, "20,1", "20,2", "the chain has a gap")]
    [TestCase("Achievements.csv", 2, ",5,level", ",5000,level", "more than in the row before with the same goal")]
    [TestCase("Areas Modifier.csv", 3, "Area_ObstacleCourse", "Area_Null", "expected a text \"loc_buildings_area_null\" for it")]
    [TestCase("HC Upgrade IDs.csv", 3, "training,", "trainning,", "\"HC Upgrade IDs\", row 3, column \"ID\": found \"trainning\", expected a text \"loc_modifiers_trainning_title\" for it")]
    [TestCase("Missions.csv", 21, "region_20", "region_21", "\"Missions\", row 21, column \"id\": found \"region_21\", expected a text \"loc_domination_region_21\" for it")]
    [TestCase("Boats.csv", 5, "dboat_04", "dboat_05", "expected a text \"loc_domination_buy_boat_dboat_05\" for it")]
    [TestCase("Achievements.csv", 2, "value,", "worth,", "expected a text \"loc_achievements_worth_description\" for it")]
    [TestCase("Seasonal Pass Events.csv", 3, "Arctic,Arctic", "Arctic,Manager", "\"Seasonal Pass Events\", row 3, column \"Manager Character\": found \"Manager\", expected a text \"loc_idle_season_pass_hero_manager\" for it")]
    [TestCase("Spin.csv", 2, "spin_coins,", "spin_coin,", "\"Spin\", row 2, column \"rewardPrefab\": found \"no template of that name\", expected one that shows the prize")]
    [TestCase("Daily Rvs.csv", 24, "walkspeed_10", "shoespeed_10", "found \"shoespeed_10\", expected a word that has a picture")]
    public void ABrokenRuleIsNamed(string file, int row, string? cell, string broken, string expected)
    {
        // Both registrations come before the check, since some rules compare the sheets with the
        // game's texts, templates and pictures as well as with each other.
        GameData.Register();
        SceneBook.Register();
        var folder = Directory.CreateDirectory(Path.Combine(DataFolder, "Sheets", PlayerGroups.DesignData)).FullName;
        // All sheets are copied, not only the broken one, because rules reach across sheets: an
        // event, for example, needs rows of the same name among the rewards. The folder under test
        // is the copy, so the real sheets stay as they are.
        foreach (var sheet in Directory.GetFiles(Path.Combine(DesignSheets.Folder, PlayerGroups.DesignData)))
            File.Copy(sheet, Path.Combine(folder, Path.GetFileName(sheet)));
        var path = Path.Combine(folder, file);
        var lines = File.ReadAllLines(path);
        // The header alone remains for a null cell. Otherwise the row must still hold the text:
        // after a change of the design data the case stops with a clear message, instead of
        // checking a sheet in which nothing was broken.
        if (cell is null)
            lines = lines[..1];
        else
            lines[row - 1] = lines[row - 1].Contains(cell) ? lines[row - 1].Replace(cell, broken) : throw new InvalidOperationException($"{file} has been tuned: row {row} holds no {cell}.");
        File.WriteAllLines(path, lines);

        var problems = SheetCheck.Run(Path.Combine(DataFolder, "Sheets"), except: GetType().Assembly);

        // One change may break several rules, so it is enough that the expected piece occurs
        // somewhere. Changing region_20 to region_21 serves two cases: one looks for the wrong id,
        // the other for the missing text. Warnings are left out, so a rule that only warns fails
        // its case.
        Assert.That(string.Join(Environment.NewLine, problems.Where(problem => !problem.IsWarning)), Does.Contain(expected));
    }

    [Test]
    public void AProductThatTheStoreDoesNotKnowIsNamed()
    {
        GameData.Register();
        SceneBook.Register();
        var goods = RuntimeIapConfiguration.GetInstance()!;
        // A new list with one more product replaces the old one. The sheets hold no price for
        // gems9, which is what the check has to find.
        goods.iapList = [.. goods.iapList, new() { suffix = "gems9", type = RuntimeIapConfiguration.Iap.IapType.Consumable }];

        // Here the whole message has to match one problem exactly, not just a piece of it.
        Assert.That(SheetCheck.Run(DesignSheets.Folder, except: GetType().Assembly).ConvertAll(problem => problem.ToString()),
            Does.Contain("Sheet \"Products\", column \"id\": found \"no AppId.gems9\", expected a row with the price of each product."));
    }
}
