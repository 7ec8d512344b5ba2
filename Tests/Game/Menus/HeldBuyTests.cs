/*
 * Holds, lifts and taps the buy buttons of upgrade rows and checks how many purchases follow, how
 * fast, and when the store for gems opens. Open prepares the exercise menu and returns the row for
 * one upgrade. Finger.Hold leaves the finger down after its steps, so whatever plays next still
 * happens during the hold, until Finger.Lift ends it. Money is set after the menu has opened,
 * which lets each test decide how far a hold can go.
 */
using Game;
using Halvik.Ui;
using Template;
using Tests.Game.Base;

namespace Tests.Game.Menus;

/// <summary>A held button buys on and on.</summary>
public class HeldBuyTests : LineTest
{
    private UpgradeCell Open(IdleUpgrade upgrade)
    {
        Host.Drawing.ScreenSize = new(1280, 720);
        StartGame();
        StopTheBus();
        PlayFor(1);
        Base.OpenPanel(AreaId.Area_Excercise);
        PlayFor(1);
        return Base.GameMenuController!.CurrentMenu!.Cells.First(cell => cell.idleUpgrade == upgrade);
    }

    [TestCase(5_000)]
    [TestCase(100_000)]
    public void AHoldBuysAsLongAsTheCoinsLastAndATapBuysOnce(double coins)
    {
        const IdleUpgrade upgrade = IdleUpgrade.Product;
        var row = Open(upgrade);
        Base.Currency = coins;
        var bought = 0;
        row.BuySucceeded += () => bought++;

        // Still held after these steps: the 20 seconds that follow belong to the same press.
        Finger.Hold(row.buyButton!.OnScreen().Centre, 30);
        Assert.That(bought, Is.InRange(1, 4), "the first second is slow");
        PlayFor(20);
        Assert.That(Base.CanUpgrade(upgrade, row.id), Is.False, "nothing is left that it could buy");
        Finger.Lift(row.buyButton!.OnScreen().Centre, 6);

        // With enough coins the row reaches its last level, and then there is nothing left for the
        // tap to buy.
        if (row.State == UpgradeCell.UpgradeState.maxedOut)
            return;
        // Enough for one purchase with a single coin left over, so the final check shows exactly
        // one level more and a balance of 1.
        Base.Currency = Base.GetUpgradeCost(upgrade, row.id) + 1;
        PlayFor(1.1);
        var level = Base.GetUpgradeLevel(upgrade, row.id);
        Finger.Tap(row.buyButton!, 3, 6);
        Assert.That((Base.GetUpgradeLevel(upgrade, row.id), Base.Currency), Is.EqualTo((level + 1, 1)));
    }

    [Test]
    public void AHoldBuysFasterAndFaster()
    {
        var row = Open(IdleUpgrade.Product);
        Base.Currency = 1e12;
        PlayFor(1.1);
        var (begin, times) = (Host.Clock.UnscaledTime, new List<double>());
        row.BuySucceeded += () => times.Add(Host.Clock.UnscaledTime - begin);

        Finger.Hold(row.buyButton!.OnScreen().Centre);
        PlayFor(3);
        Finger.Lift(row.buyButton!.OnScreen().Centre);

        // The first purchase comes with the press itself, then the gaps shrink: .5, .25, .2.
        Assert.That(times.Take(4), Is.EqualTo(new[] { 0, .5, .75, .95 }).Within(.1));
        // In the third second that is one purchase about every .05 to .07 seconds.
        Assert.That(times.Count(static time => time is > 2 and < 3), Is.InRange(14, 21));
    }

    [Test]
    public void AHoldBuysNothingFromAMenuThatLeaves()
    {
        var row = Open(IdleUpgrade.Product);
        Base.Currency = 1e9;
        PlayFor(1.1);
        Finger.Hold(row.buyButton!.OnScreen().Centre, 40);
        var level = Base.GetUpgradeLevel(IdleUpgrade.Product, row.id);

        // Closed while the finger is still down. The check that the level was above 1 proves that
        // the hold had really been buying.
        row.GameMenu.Close();
        PlayFor(1);

        Assert.That((level > 1, Base.GetUpgradeLevel(IdleUpgrade.Product, row.id)), Is.EqualTo((true, level)));
    }

    [Test]
    public void WhereGemsAreShortAPressOpensTheStore([Values] bool isHeld)
    {
        var row = Open(IdleUpgrade.PremiumProductMultiplier);
        // Held, there are gems for exactly one purchase: the press buys it, and the store opens
        // only when the hold wants a second. Otherwise there are none, and the store opens at once
        // with the level still 0.
        Base.HardCurrency = isHeld ? (int)Base.GetUpgradeCost(IdleUpgrade.PremiumProductMultiplier, row.id) : 0;
        PlayFor(1.1);

        Finger.Hold(row.buyButton!.OnScreen().Centre, 2);
        Assert.That(Base.IapVisible, Is.Not.EqualTo(isHeld));
        PlayFor(1);

        Assert.That((Base.IapVisible, Base.GetUpgradeLevel(IdleUpgrade.PremiumProductMultiplier, row.id)), Is.EqualTo((true, isHeld ? 1 : 0)));
    }

    [Test]
    public void AHoldThatSpendsTheLastGemsOnLastingUpgradesOpensTheStoreWhenItEnds()
    {
        StartGame();
        Base.OpenPanel("Upgrades");
        PlayFor(1);
        var row = Host.Scenes.FindAll<IapUpgradeCell>().Single(static row => row.Object.ActiveInHierarchy && row.Index == 0);
        Base.HardCurrency = (int)Base.GetHardCurrencyItemUpgradeCost(Base.HardCurrencyItemList[0]);

        Finger.Tap(row.buyButton!, 3, 6);
        Assert.That((Base.IapVisible, Base.HardCurrency), Is.EqualTo((false, 0)));

        // The price is asked for again, as the tap has raised the level that it may depend on.
        Base.HardCurrency = (int)Base.GetHardCurrencyItemUpgradeCost(Base.HardCurrencyItemList[0]);
        Finger.Hold(row.buyButton!.OnScreen().Centre, 60);
        // The gems are spent but the store waits for the finger, so it doesn't open beneath a
        // press that is still going on.
        Assert.That((Base.IapVisible, Base.HardCurrency), Is.EqualTo((false, 0)));
        Finger.Lift(row.buyButton!.OnScreen().Centre, 6);
        Assert.That(Base.IapVisible);
    }

    [Test]
    public void ABoatForGemsIsBoughtByOnePress()
    {
        const string boat = "dboat_03";
        StartGame();
        Base.HardCurrency = 1000;
        Base.OpenPanel("BoatsUpgrade");
        PlayFor(1);

        Finger.Tap(Base.GameMenuController!.CurrentMenu!.Cells.Single(static cell => cell.id == boat).buyButton!, 3, 6);

        Assert.That((Base.GetBoatUnlocked(boat), Base.HardCurrency), Is.EqualTo((true, 1000 - (int)Base.GetBoatUnlockCost(boat))));
    }
}
