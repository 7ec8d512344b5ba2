using Template;
using Tests.Game.Base;

namespace Tests.Game.Menus;

/// <summary>A held button buys on and on, but it doesn't empty the purse.</summary>
public class HeldBuyTests : LineTest
{
    [TestCase(AreaId.Entrance, IdleUpgrade.Input3Rate, 1_150_000)]
    [TestCase(AreaId.Area_Excercise, IdleUpgrade.Product, 5_000)]
    [TestCase(AreaId.BusStop, IdleUpgrade.InputCapacity1, 400_000)]
    public void AHoldLeavesMostOfTheMoneyAndATapBuysWhateverCanBePaid(AreaId place, IdleUpgrade upgrade, double coins)
    {
        Host.Drawing.ScreenSize = new(1280, 720);
        StartGame();
        StopTheBus();
        PlayFor(1);
        Base.OpenPanel(place);
        PlayFor(1);
        Base.Currency = coins;
        var row = Base.GameMenuController!.CurrentMenu!.Cells.First(cell => cell.idleUpgrade == upgrade);
        var bought = 0;
        row.BuySucceeded += () => bought++;

        Finger.Tap(row.buyButton!, 120, 6);
        Assert.That(bought, Is.GreaterThan(1), "it repeats");
        Assert.That(Base.Currency, Is.InRange(coins * .75, coins));

        Base.Currency = Base.GetUpgradeCost(upgrade, row.id) + 1;
        bought = 0;
        Finger.Tap(row.buyButton!, 3, 6);
        Assert.That((bought, Base.Currency), Is.EqualTo((1, 1)));
    }
}
