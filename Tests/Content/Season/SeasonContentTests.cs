/*
 * Holds the design sheets against the skins, the statue themes and the localisation files, so that
 * a season or award row that lacks something fails with its row named. Register runs before each
 * test and fills the game data and scenes; the tests then fetch sheets and skins through
 * Host.Resources. The text keys come from CSV files beside the test assembly, are read once and
 * serve both text checks.
 */
using Content;
using Game;
using Template;

namespace Tests.Content.Season;

/// <summary>Whoever adds a season or an award hears what it still lacks.</summary>
public class SeasonContentTests : HostTest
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
        // Gathers the failures of all rows, so that one run lists everything a new season lacks.
        Assert.Multiple(() =>
        {
            foreach (var season in Sheets.GetDataStorage<MetaDataStorageIdleSeasonalPassEvents>())
            {
                var row = $"\"Seasonal Pass Events\", row '{season.EventId}'";
                Assert.That(SeasonThemes.All.Any(theme => theme.Season == season.EventType), $"{row}: '{season.EventType}' has no statue in SeasonThemes.cs");
                // Exactly one: a second uniform with the same season id fails just as a missing
                // one does.
                Assert.That(Array.FindAll(skins.SoldierSkins, skin => skin.seasonPassId == season.EventId), Has.Length.EqualTo(1), $"{row}: no uniform in Skins.cs");
                Assert.That(Array.FindAll(skins.FlagSkins, skin => skin.seasonPassId == season.EventId), Has.Length.EqualTo(1), $"{row}: no flag in Skins.cs");
                // Title and statue go by event type, so seasons of one type share those texts; the
                // skin title goes by event id.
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
            Assert.That(list.Select(skin => Convert.ToHexString(skin.texture!.Pixels!)), Is.Unique);
    }

    [Test]
    public void WhoeverWearsASeasonsClothesWearsThemAfterAnUpdate()
    {
        const int inAllSaves = 8;
        var skins = Host.Resources.Get<CustomizationData>(CustomizationData.ResourcePath)!;
        // FindIndex gives the first skin with a season id. Positions 0 to 7 are for everybody; one
        // more put among them moves the result to 9, and a list without seasons gives -1.
        foreach (var list in new[] { skins.SoldierSkins, skins.FlagSkins })
            Assert.That(Array.FindIndex(list, skin => skin.seasonPassId.Length > 0), Is.EqualTo(inAllSaves), "Saves keep positions: a new uniform or flag for everybody goes behind the seasons', to the end of Register in Skins.cs.");
    }

    private static readonly HashSet<string> texts = [.. Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "Sheets"), "*.csv", SearchOption.AllDirectories).Where(file => file.Contains("localisation")).SelectMany(File.ReadLines).Select(line => line.Split(',')[0].ToLowerInvariant())];
}
