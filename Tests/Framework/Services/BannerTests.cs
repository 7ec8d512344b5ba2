/*
 * Checks where the one visible banner stands after moves and while hidden. Each test opens the
 * manager, loads a banner and compares Seen, which reads the network's state afresh at each call.
 */
using Halvik.Utilities.Adverts;

namespace Tests.Framework.Services;

public class BannerTests : AdvertTest
{
    private string[] Seen => [.. Network.Banners.Values.Where(banner => banner.IsWanted).Select(banner => $"{banner.Unit} {banner.Position}")];

    [Test]
    public void ABannerMovesAsLongAsThereAreUnitsForEachPlace()
    {
        Open();
        Load(AdType.Banner);
        Assert.That(Seen, Is.EqualTo(new[] { "banner-1 BottomCenter" }));

        Manager.SetBannerPosition(BannerPosition.Top);
        Assert.That(Seen, Is.EqualTo(new[] { "banner-2 TopCenter" }));
        // Each new place has taken a unit of its own: bottom the first, top the second, so a third
        // place finds none left.
        Assert.That(() => Manager.SetBannerPosition(BannerPosition.TopLeft),
            Throws.InvalidOperationException.With.Message.EqualTo("Not enough banner units to switch to position: TopLeft"));
        Assert.That(Seen, Is.EqualTo(new[] { "banner-2 TopCenter" }), "A move that fails leaves the banner where it was.");
    }

    [Test]
    public void AHiddenBannerStaysHiddenWhateverItLoads()
    {
        Open();
        Load(AdType.Banner);
        Manager.HideBannerAdvert(true);
        // Moving while hidden shows nothing, but the new place is remembered for when the banner
        // returns.
        Manager.SetBannerPosition(BannerPosition.Top);
        Steps(4, 20);
        Assert.That(Seen, Is.Empty);
        Manager.HideBannerAdvert(false);
        Assert.That(Seen, Is.EqualTo(new[] { "banner-2 TopCenter" }));
    }
}
