using Game;
using Halvik.Ui;
using Template;
using Tests.Game.Base;

namespace Tests.Game.Menus;

/// <summary>A held button buys on and on.</summary>
public class HeldBuyTests : LineTest
{
    private UpgradeCell Open(AreaId place, IdleUpgrade upgrade)
    {
        Host.Drawing.ScreenSize = new(1280, 720);
        StartGame();
        StopTheBus();
        PlayFor(1);
        Base.OpenPanel(place);
        PlayFor(1);
        return Base.GameMenuController!.CurrentMenu!.Cells.First(cell => cell.idleUpgrade == upgrade);
    }

    [TestCase(AreaId.Area_Excercise, IdleUpgrade.Product, 5_000)]
    [TestCase(AreaId.Area_Excercise, IdleUpgrade.Product, 100_000)]
    public void AHoldBuysAsLongAsTheCoinsLastAndATapBuysOnce(AreaId place, IdleUpgrade upgrade, double coins)
    {
        var row = Open(place, upgrade);
        Base.Currency = coins;
        var bought = 0;
        row.BuySucceeded += () => bought++;

        Finger.Hold(row.buyButton!.OnScreen().Centre, 30);
        Assert.That(bought, Is.InRange(1, 4), "the first second is slow");
        PlayFor(20);
        Assert.That(Base.CanUpgrade(upgrade, row.id), Is.False, "nothing is left that it could buy");
        Finger.Lift(row.buyButton!.OnScreen().Centre, 6);

        if (row.State == UpgradeCell.UpgradeState.maxedOut)
            return;
        Base.Currency = Base.GetUpgradeCost(upgrade, row.id) + 1;
        PlayFor(1.1);
        var level = Base.GetUpgradeLevel(upgrade, row.id);
        Finger.Tap(row.buyButton!, 3, 6);
        Assert.That((Base.GetUpgradeLevel(upgrade, row.id), Base.Currency), Is.EqualTo((level + 1, 1)));
    }

    /// <summary>Each seat of the bus costs twenty times the last one, each level of speed twice as much.</summary>
    [TestCase(AreaId.BusStop, IdleUpgrade.InputCapacity1, 20_000, 2)]
    [TestCase(AreaId.BusStop, IdleUpgrade.InputCapacity1, 400_000, 3)]
    [TestCase(AreaId.Area_Excercise, IdleUpgrade.ProcessingRate, 1_000, 1)]
    public void AHoldEndsWhereALeapingPriceWouldTakeMuchOfThePurse(AreaId place, IdleUpgrade upgrade, double coins, int levels)
    {
        var row = Open(place, upgrade);
        Base.Currency = coins;
        PlayFor(1.1);

        Finger.Hold(row.buyButton!.OnScreen().Centre, 200);
        Finger.Lift(row.buyButton!.OnScreen().Centre, 6);

        Assert.That(Base.GetUpgradeLevel(upgrade, row.id), Is.EqualTo(levels));
    }

    /// <summary>The yard has one at level 10. Whoever doesn't let go gets more.</summary>
    [Test]
    public void AHoldTakesItsTimeAtAStar()
    {
        const int levels = 9;
        const IdleUpgrade upgrade = IdleUpgrade.Product;
        var row = Open(AreaId.Area_Excercise, upgrade);
        Base.Currency = 400_000;
        PlayFor(1.1);

        Finger.Hold(row.buyButton!.OnScreen().Centre, 75);
        Assert.That(Base.GetUpgradeLevel(upgrade, row.id), Is.EqualTo(levels));
        Assert.That(row.Filling, Is.InRange(.2f, .99f), "the button shows how soon it goes on");
        PlayFor(2.5);
        Finger.Lift(row.buyButton!.OnScreen().Centre, 6);

        Assert.That((Base.GetUpgradeLevel(upgrade, row.id) > levels, row.Filling), Is.EqualTo((true, 0)));
    }

    [Test]
    public void AHoldBuysNothingFromAMenuThatLeaves()
    {
        var row = Open(AreaId.Area_Excercise, IdleUpgrade.Product);
        Base.Currency = 1e9;
        PlayFor(1.1);
        Finger.Hold(row.buyButton!.OnScreen().Centre, 40);
        var level = Base.GetUpgradeLevel(IdleUpgrade.Product, row.id);

        row.GameMenu.Close();
        PlayFor(1);

        Assert.That((level > 1, Base.GetUpgradeLevel(IdleUpgrade.Product, row.id)), Is.EqualTo((true, level)));
    }

    /// <summary>A finger that is a little too quick is not on its way to the store.</summary>
    [Test]
    public void OnePressTooManyForGemsLeadsNowhere()
    {
        var row = Open(AreaId.Area_Excercise, IdleUpgrade.PremiumProductMultiplier);
        Base.HardCurrency = (int)Base.GetUpgradeCost(IdleUpgrade.PremiumProductMultiplier, row.id);
        PlayFor(1.1);

        Finger.Tap(row.buyButton!, 3, 6);
        Assert.That(Base.GetUpgradeLevel(IdleUpgrade.PremiumProductMultiplier, row.id), Is.EqualTo(1));
        Finger.Tap(row.buyButton!, 3, 6);
        Assert.That(Base.IapVisible, Is.False);

        PlayFor(1.1);
        Finger.Tap(row.buyButton!, 3, 6);
        Assert.That(Base.IapVisible, "who wants more can buy gems");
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
