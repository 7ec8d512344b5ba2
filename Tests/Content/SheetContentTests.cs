/*
 * Holds every design sheet row it reads against what must exist elsewhere: skins, statue themes,
 * ground places, icons and localised texts. Register fills the game data and scenes before each
 * test, and the tests fetch sheets and skins through Host.Resources. Failures name the sheet and
 * row, and mostly the source file to change. The text keys are read once from CSV files beside the
 * test assembly and compared in lower case.
 */
using Content;
using Game;
using Template;

namespace Tests.Content;

/// <summary>Whoever adds a row hears what it still lacks to be seen.</summary>
public class SheetContentTests : HostTest
{
    private static MetaDataStorageIdle Sheets => Host.Resources.Get<MetaDataStorageIdle>(PlayerGroups.DesignData)!;

    [SetUp]
    public void Register()
    {
        GameData.Register();
        SceneBook.Register();
    }

    [Test]
    public void EverySeasonHasItsTextsStatueUniformAndFlag()
    {
        var skins = Host.Resources.Get<CustomizationData>(CustomizationData.ResourcePath)!;
        Assert.Multiple(() =>
        {
            foreach (var season in Sheets.GetDataStorage<MetaDataStorageIdleSeasonalPassEvents>())
            {
                var row = $"\"Seasonal Pass Events\", row '{season.EventId}'";
                Assert.That(SeasonThemes.All.Any(theme => theme.Season == season.EventType), $"{row}: '{season.EventType}' has no statue in SeasonThemes.cs");
                // A theme's position decides whether it has ground: Take keeps as many themes as
                // the plan has statue places. With 11 places, a season whose theme is twelfth
                // passes the check above and fails here.
                Assert.That(SeasonThemes.All.Take(GroundPlan.Base.Row("Statue").Count()).Any(theme => theme.Season == season.EventType), $"{row}: no ground for its statue in GroundPlan.cs");
                // Heroes follow the same rule: with 13 places, only the first 13 names count.
                Assert.That(Heroes.Names.Take(GroundPlan.Base.Row("Hero").Count()), Does.Contain($"{season.managerCharacter}"), $"{row}: no place for its hero in GroundPlan.cs");
                Assert.That(Array.FindAll(skins.SoldierSkins, skin => skin.seasonPassId == season.EventId), Has.Length.EqualTo(1), $"{row}: no uniform in Skins.cs");
                Assert.That(Array.FindAll(skins.FlagSkins, skin => skin.seasonPassId == season.EventId), Has.Length.EqualTo(1), $"{row}: no flag in Skins.cs");
                foreach (var key in new[] { $"season_pass_title_{season.EventType}", $"season_pass_statue_{season.EventType}", $"season_pass_skin_title_{season.EventId}" })
                    Assert.That(texts, Does.Contain($"loc_idle_{key}".ToLowerInvariant()), $"{row}: the text '{key}' is missing");
            }
        });
    }

    [Test]
    public void EveryAwardHasItsTexts()
    {
        foreach (var award in Sheets.GetDataStorage<MetaDataStorageNodeAchievements>())
        {
            foreach (var part in new[] { "title", "description" })
                Assert.That(texts, Does.Contain($"loc_achievements_{award.achievementID}_{part}".ToLowerInvariant()), $"\"Achievements\", row '{award.achievementID}': its {part} is missing");
        }
    }

    /// <summary>Nobody owns the same clothes twice.</summary>
    [Test]
    public void NoTwoSkinsAreAlike()
    {
        var skins = Host.Resources.Get<CustomizationData>(CustomizationData.ResourcePath)!;
        foreach (var list in new[] { skins.SoldierSkins, skins.FlagSkins })
        {
            // Skins whose pixels give the same hex text fall into one group, and a group of two or
            // more fails with the season ids of its members. Uniforms are compared with uniforms
            // and flags with flags.
            foreach (var twins in list.GroupBy(skin => Convert.ToHexString(skin.texture!.Pixels!)).Where(twins => twins.Count() > 1))
                Assert.Fail($"Skins.cs dresses {string.Join(" and ", twins.Select(skin => $"'{skin.seasonPassId}'"))} alike: a season that comes once more needs another trim");
        }
    }

    [Test]
    public void EveryLastingUpgradeHasItsIcon()
    {
        foreach (var upgrade in Sheets.GetDataStorage<MetaDataStorageIdleHardCurrencyItem>())
            Assert.That(UpgradesMenuTree.icons.Select(icon => icon.Item), Does.Contain(upgrade.id), $"\"HC Upgrade IDs\", row '{upgrade.id}': no icon in UpgradesMenuTree.cs");
    }

    [Test]
    public void WhoeverWearsASeasonsClothesWearsThemAfterAnUpdate()
    {
        const int inAllSaves = 8;
        var skins = Host.Resources.Get<CustomizationData>(CustomizationData.ResourcePath)!;
        // The first skin with a season id must stand at index 8, behind the eight for everybody.
        // Inserting another among those would shift all the seasons' skins by one, and a saved
        // position would then mean other clothes.
        foreach (var list in new[] { skins.SoldierSkins, skins.FlagSkins })
            Assert.That(Array.FindIndex(list, skin => skin.seasonPassId.Length > 0), Is.EqualTo(inAllSaves), "Saves keep positions: a new uniform or flag for everybody goes behind the seasons', to the end of Register in Skins.cs.");
    }

    /// <summary>
    /// Keeps what stands before the first comma of each line, so a key must be the first column and
    /// hold no comma. Files count when their path contains "localisation" in lower case.
    /// </summary>
    private static readonly HashSet<string> texts = [.. Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "Sheets"), "*.csv", SearchOption.AllDirectories).Where(file => file.Contains("localisation")).SelectMany(File.ReadLines).Select(line => line.Split(',')[0].ToLowerInvariant())];
}
