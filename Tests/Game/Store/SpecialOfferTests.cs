/*
 * Checks the timetable of special offers by moving the wall clock second by second. Begin writes
 * the wanted offers into the table before the game starts and rebuilds the list, Wait ticks, and
 * Told returns the starts and ends heard since it was last read. Listen follows each CloseFor, to
 * subscribe again and to drop what was heard before.
 */
using Template;
using Tests.Game.Economy;

namespace Tests.Game.Store;

/// <summary>One offer after the other, by the wall clock, whether the game runs or not.</summary>
public class SpecialOfferTests : EconomyTest
{
    private readonly List<string> heard = [];

    /// <summary>"a1" comes once, "b" again and again. Each waits ten seconds and lasts a minute.</summary>
    private void Begin(string offers)
    {
        Tune = data =>
        {
            var sheet = data.GetDataStorage<MetaDataStorageIdleSpecialOffer>();
            var names = offers.Split(' ');
            for (var i = 0; i < sheet.Count; i++)
            {
                // For "a1 b" the first row becomes a, once only, the second b, repeating, and each
                // further row a one-off named "unused" with its index.
                var isUsed = i < names.Length;
                (sheet[i].id, sheet[i].oneOff, sheet[i].delay, sheet[i].duration) = (isUsed ? names[i].TrimEnd('1') : $"unused {i}", !isUsed || names[i].EndsWith('1'), 10, 60);
                sheet[i].unlockAreaHasValue = false;
            }
        };
        StartGame();
        // Unused rows count as completed, so the list rebuilt on the next line leaves them out.
        // The order matters, as the list is made from this set.
        Base.CompletedSpecialOfferSet = ["unused 0", "unused 1", "unused 2"];
        Base.RegenerateSpecialOfferList();
        Listen();
    }

    private void Listen()
    {
        heard.Clear();
        Base.SpecialOfferHasStarted += offer => heard.Add("+" + offer.id);
        Base.SpecialOfferHasEnded += offer => heard.Add("-" + offer.id);
    }

    private void Wait(int seconds)
    {
        for (var i = 0; i < seconds; i++)
        {
            Host.Clock.Pass(1);
            Base.CheckSpecialOffer();
        }
    }

    private string Told
    {
        get
        {
            var told = string.Join(' ', heard);
            heard.Clear();
            return told;
        }
    }

    /// <summary>
    /// A pause of 10 and a run of 60 make 70 seconds for each offer. Starts fall just after 10, 80,
    /// 150 and 220, so at 280 the fourth has begun but not yet ended.
    /// </summary>
    [TestCase("a1 b c", "+a -a +b -b +c -c +b")]
    [TestCase("a1", "+a -a")]
    [TestCase("a", "+a -a +a -a +a -a +a")]
    public void EachComesInItsTurn(string offers, string told)
    {
        Begin(offers);
        Wait(10);
        Assert.That(Told, Is.Empty, "Its pause is not over.");
        Wait(280 - 10);
        Assert.That(Told, Is.EqualTo(told));
    }

    [Test]
    public void TheyGoOnWhileTheGameIsClosedAndARunningOneIsAnnouncedOnce()
    {
        Begin("a b c");
        Wait(20);
        CloseFor(5);
        Listen();
        Wait(3);
        Assert.That(Told, Is.EqualTo("+a"));

        CloseFor(3600);
        Listen();
        Wait(1);
        Assert.That(Told, Is.EqualTo("-a"), "It ran out meanwhile, so nobody is told that it begins.");
        // The pause of b counts from the moment the end of a was noticed, not from somewhere in
        // the hour the game was closed.
        Wait(12);
        Assert.That(Told, Is.EqualTo("+b"));

        Host.Clock.Wall = Host.Clock.Wall.AddDays(-2);
        Wait(100);
        Assert.That(Told, Is.Empty, "A clock set back waits until it has caught up.");
    }

    [Test]
    public void ABoughtOneMakesWayAtOnceAndALatePaymentStillCounts()
    {
        Begin("a b1 c");
        Wait(20);
        var (gems, first) = (Base.HardCurrency, Base.CurrentSpecialOffer);
        Base.SpecialOfferPurchased(first);
        Assert.That((Base.HardCurrency - gems, Told, Base.CurrentSpecialOffer.id, Base.StartedSpecialOffer), Is.EqualTo((first.hardCurrency, "+a -a", "b", false)));

        Wait(80);
        var second = Base.SpecialOfferList.Find(offer => offer.id == "b");
        Assert.That(second, Is.Null, "It came once and is gone.");
        gems = Base.HardCurrency;
        // Taken from the table, since the list no longer holds it. A payment that arrives after
        // the offer has gone must still pay its gems and be remembered.
        var late = Base.MetaDataStorage.GetDataStorage<MetaDataStorageIdleSpecialOffer>().Find(offer => offer.id == "b")!;
        Base.SpecialOfferPurchased(late);
        Assert.That((Base.HardCurrency - gems, Base.PurchasedSpecialOfferSet.Contains("b")), Is.EqualTo((late.hardCurrency, true)));
    }
}
