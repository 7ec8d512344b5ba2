/*
 * Follows a purchase from the shop into the bag of reports that the outside receives, and makes
 * sure that restoring it in the next game does not report it again.
 */
using Game.Services;
using Template;
using Tests.Game.Store;

namespace Tests.Game.Reports.Publisher;

public class TorvexInitialiserTests : StoreTest
{
    [Test]
    public void APurchaseInTheGameFallsIntoTheBagOnce()
    {
        Publish();
        Assert.That(Iaps.PurchaseProductAndValidate(Id("noadverts"), () => { }, _ => { }, () => { }, _ => { }, ""), Is.True);
        StepUntil(() => Reported().Any(), .1);

        // What belongs to the player comes back in the next game, and was reported then.
        StartAgain();
        Publish();
        Iaps.RestorePurchases(_ => { });
        // Thirty seconds leave a repeated report time to arrive before its absence is judged.
        Steps(300, .1);
        Assert.That(Reported(), Is.Empty);
    }

    private void Publish()
    {
        Outside.Here.Events.Remembers = true;
        TorvexInitialiser.Create();
        var first = TorvexInitialiser.Instance;
        // Created twice on purpose: the second call has to keep the first instance.
        TorvexInitialiser.Create();
        Assert.That(TorvexInitialiser.Instance, Is.SameAs(first));
        first!.Allow(true);
        Iaps.Populate();
        Steps(3);
    }

    private static IEnumerable<string> Reported() => Outside.Here.Events.Received.SelectMany(bag => bag.Batch.InApps).Select(one => one.ProductId);
}
