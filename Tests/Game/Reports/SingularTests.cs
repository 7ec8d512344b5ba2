/*
 * Checks what the attribution service receives, which is a small choice of the events and depends
 * on the player's consent. Activate and Deactivate switch it, and Attributed lists what has
 * arrived in order.
 */
using Halvik.Iap;

namespace Tests.Game.Reports;

public class SingularTests : ReportTest
{
    [Test]
    public void ItHearsOnlyWhatItNeedsAndOnlyWhileItMay()
    {
        Begin(allowed: false);
        // Logged before consent, this is held back and comes first in the list once Activate is
        // called.
        Analytics.LogMonetisationEvent("unlock_Area_01", "early");
        Assert.That((Attribution.IsInitialised, Attribution.Received.Count), Is.EqualTo((false, 0)));

        Analytics.Activate();
        Assert.That(Attribution.UserId, Is.Not.Empty);
        // A design event is not meant for this service, so it is missing from the expected list.
        Analytics.LogDesignEvent("Upgrade");
        Analytics.LogTutorialComplete();
        Analytics.LogTotalPlayTime(Halvik.Analytics.TotalPlayTime.FiveMinutes);
        Analytics.Deactivate();
        Analytics.LogMonetisationEvent("while refused");
        Assert.That(Attributed, Is.EqualTo(new[] { "unlock_Area_01 Data: early", "TutorialComplete", "PlayedFiveMinutes" }));
        Assert.That(Attribution.Follows, Is.False);
    }

    /// <summary>
    /// Exactly 5 belongs to the upper band, the currency code may be in small letters, and other
    /// currencies get no band. The prices are doubles because an attribute cannot hold a decimal;
    /// NUnit converts them.
    /// </summary>
    [TestCase(4.99, "USD", "LT_5_USD"), TestCase(5, "usd", "GTE_5_USD"), TestCase(4.99, "EUR", null)]
    public void PurchasesInDollarsCountAsSmallOrLarge(decimal price, string currency, string? band)
    {
        Begin();
        var product = new StoreProduct(new StoreProductDefinition("gems", StoreProductType.Consumable, "gems"), new StoreProductMetadata(LocalisedPrice: price, IsoCurrencyCode: currency));
        Analytics.LogTransaction(product, "test");

        Assert.That(Attributed[0], Does.StartWith("purchase Product: gems"));
        Assert.That(Attributed.Skip(1), Is.EqualTo(band is null ? Array.Empty<string>() : [band]));
    }
}
