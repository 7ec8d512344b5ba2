namespace Tests;

public class MoneyTests : EconomyTest
{
    [Test]
    public void ANewBaseHasItsFirstCoinsAndGems()
    {
        StartGame();

        Assert.That((Base.Currency, Base.HardCurrency), Is.EqualTo((25.0, 50.0)));
    }
}
