/*
 * Checks on which days a sale entry runs, which entries TimedSales lets through, and whether the
 * sales that the game ships with fit together. Times are seconds since the Unix epoch, but the
 * tests write them as local text, which At converts for the zone that the set-up fixes at two
 * hours ahead of UTC. The rules are tried on entries made in memory, while the last two tests
 * register the game's real data and fail when a row there breaks a rule.
 */
using System.Globalization;
using Content;
using Content.Store;
using Game.Services;
using Halvik.DataManagement;
using Template;
using Repeat = Template.MetaDataStorageSaleEntry.Repeat;

namespace Tests.Game.Store;

public class TimedSalesTests : HostTest
{
    /// <summary>Two hours ahead of UTC, so that local midnights are told from others.</summary>
    [SetUp]
    public void LiveInTheEast() => Host.Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("East", TimeSpan.FromHours(2), "East", "East");

    /// <summary>
    /// Local "2024-03-01 00:00" becomes 22:00 UTC on 29 February. The two hours must match the zone
    /// in the set-up. The parsed date carries no zone, so that of the machine running the tests has
    /// no influence.
    /// </summary>
    private static double At(string local) =>
        (DateTime.Parse(local, CultureInfo.InvariantCulture) - TimeSpan.FromHours(2) - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>
    /// Both dates are stored at 14:00 local time, although sales are expected to run from midnight
    /// to midnight. This shows that the day counts and not the hour.
    /// </summary>
    private static MetaDataStorageSaleEntry Entry(string first, string last, Repeat repeat, string iapId = "sale", string code = "party") =>
        DataAsset.Make<MetaDataStorageSaleEntry>(entry =>
            (entry.code, entry.iapId, entry.startDate, entry.endDate, entry.repeat) = (code, iapId, At(first + " 14:00"), At(last + " 14:00"), repeat));

    /// <summary>
    /// The last day belongs to the sale, so 1 to 3 March ends at 00:00 on 4 March. A repeated sale
    /// keeps the weekdays or calendar days of its first run: one begun on 3 January 2025 returns on
    /// 8 May 2026, and its end is that of the current run.
    /// </summary>
    [TestCase("2024-03-01", "2024-03-03", Repeat.None, "2024-02-29 23:59", null)]
    [TestCase("2024-03-01", "2024-03-03", Repeat.None, "2024-03-01 00:00", "2024-03-04 00:00")]
    [TestCase("2024-03-01", "2024-03-03", Repeat.None, "2024-03-03 23:59", "2024-03-04 00:00")]
    [TestCase("2024-03-01", "2024-03-03", Repeat.None, "2024-03-04 00:00", null)]
    [TestCase("2025-01-03", "2025-01-04", Repeat.Weekly, "2026-05-08 09:00", "2026-05-10 00:00")] // A Friday
    [TestCase("2025-01-03", "2025-01-04", Repeat.Weekly, "2026-05-10 09:00", null)]
    [TestCase("2025-01-03", "2025-01-09", Repeat.Weekly, "2026-05-08 09:00", "2026-05-15 00:00")] // Every day
    [TestCase("2023-12-24", "2023-12-26", Repeat.Annually, "2025-12-25 12:00", "2025-12-27 00:00")]
    [TestCase("2023-12-24", "2023-12-26", Repeat.Annually, "2025-12-27 00:00", null)]
    public void ASaleRunsOnItsDaysAndKnowsWhenTheyAreOver(string first, string last, Repeat repeat, string now, string? end)
    {
        var entry = Entry(first, last, repeat);

        Assert.That(entry.Active(At(now)), Is.EqualTo(end is not null));
        if (end is not null)
            Assert.That(entry.RelativeEndDate(At(now)), Is.EqualTo(At(end)));
        // The switch outweighs the dates, even on a day when the sale would run.
        entry.disabled = true;
        Assert.That(entry.Active(At(now)), Is.False);
    }

    [Test]
    public void OnlyOnePromotionRunsAndTheRarestWins()
    {
        // On 1 May the weekend entries run for both products, the doubled manager entry gives one
        // key, and "unknown" is left out as it has no product row. On 8 May the unrepeated party
        // beats the weekly weekend, so manager drops out although its weekend entry matches the
        // day.
        var sales = Sales(
            Entry("2025-01-03", "2025-01-04", Repeat.Weekly, "manager", "weekend"), Entry("2025-01-03", "2025-01-03", Repeat.Weekly, "manager", "weekend"),
            Entry("2025-01-03", "2025-01-04", Repeat.Weekly, "style", "weekend"), Entry("2026-05-08", "2026-05-09", Repeat.None, "style", "party"),
            Entry("2026-05-10", "2026-05-12", Repeat.None, "manager", "party"), Entry("2025-01-03", "2025-01-04", Repeat.Weekly, "unknown", "weekend"));

        Assert.That(sales.Refresh(At("2026-05-01 12:00"), false), Is.True);
        Assert.That(sales.Active.Keys, Is.EqualTo(new[] { "manager", "style" }));
        Assert.That(sales.Refresh(At("2026-05-01 12:01"), false), Is.False, "Nothing has changed.");

        sales.Refresh(At("2026-05-08 12:00"), false);
        Assert.That(sales.Active.Keys, Is.EqualTo(new[] { "style" }));
        // The style entry ends at 00:00 on 10 May, just when the manager entry with the same code
        // begins. The two are joined, which gives the end of 12 May.
        Assert.That(sales.TryGetEnd(At("2026-05-08 12:00"), out var end) && end == At("2026-05-13 00:00"), "The party goes on with another product.");
        // With true as second argument nothing stays active, and that counts as a change.
        Assert.That(sales.Refresh(At("2026-05-08 12:00"), true) && sales.Active.Count == 0);
    }

    [Test]
    public void TheGamesOwnSalesNeverMeetOnOneProduct()
    {
        GameData.Register();
        var data = Host.Resources.Get<MetaDataStorageSale>("metadata_sale")!;
        Assert.That(data.Valid);
        var sales = new TimedSales(data);
        // Goes from noon to noon through two years. The zone has a fixed offset, so 86400 seconds
        // lead to noon again.
        for (var day = At("2026-01-01 12:00"); day < At("2028-01-01 12:00"); day += 86400)
        {
            sales.Refresh(day, false);
            // Entries for one product may overlap if they repeat differently, since the rarer one
            // wins. Two of the same kind would leave no order between them.
            Assert.That(sales.Entries.Where(entry => entry.Active(day)).GroupBy(entry => (entry.iapId, entry.repeat)).All(group => group.Count() == 1));
            Assert.That(sales.Active, Is.Empty.Or.Count.EqualTo(1));
        }
    }

    /// <summary>A sale that costs more, or that nobody can see, is none.</summary>
    [Test]
    public void EverySaleIsCheaperAndDressed()
    {
        GameData.Register();
        var data = Host.Resources.Get<MetaDataStorageSale>("metadata_sale")!;
        var prices = Host.Resources.Get<StoreCatalogue>("data_store_catalogue")!.GetDataStorage<StoreCatalogueRow>().ToDictionary(row => row.id, row => row.price);
        var looks = SaleLook.ForHud().Select(look => look.key).ToList();
        Assert.Multiple(() =>
        {
            // An id missing from the catalogue fails as well: a sale without a price counts as
            // double.MaxValue, and a replaced product without one as 0, below which no price lies.
            foreach (var sale in data.GetDataStorage<MetaDataStorageSaleIap>())
                Assert.That(prices.GetValueOrDefault(sale.iap, double.MaxValue), Is.LessThan(prices.GetValueOrDefault(sale.replaceIap)), $"\"Sale Products\", row '{sale.id}': its price");
            foreach (var entry in data.GetDataStorage<MetaDataStorageSaleEntry>())
                Assert.That(looks, Does.Contain(entry.code), $"\"Sale Entries\", row '{entry.code}': no look in SaleLook.cs");
        });
    }

    private static TimedSales Sales(params MetaDataStorageSaleEntry[] entries)
    {
        var asset = DataAsset.Make<MetaDataStorageSaleAsset>(made => made.mapEntryList =
        [
            new DataStorageAsset.Entry { key = "iap", value = [.. new[] { "manager", "style" }.Select(id => DataAsset.Make<MetaDataStorageSaleIap>(one => one.id = id))] },
            new DataStorageAsset.Entry { key = "entry", value = [.. entries] },
        ]);
        var storage = new MetaDataStorageSale { asset = asset };
        Host.Scenes.Active.Place(new SceneObject("Sales") { storage });
        return new TimedSales(storage);
    }
}
