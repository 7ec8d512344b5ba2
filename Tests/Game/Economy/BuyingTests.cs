/*
 * Checks what buying takes, what it gives and when it is refused, for coins, gems, areas and
 * products of the store. Each test starts the game through EconomyTest, sets a balance or a saved
 * flag, buys through the manager and compares balances, levels and area states. Some states are
 * written straight into the save, which spares the test the waiting and the paying.
 */
using Game;
using Template;

namespace Tests.Game.Economy;

public class BuyingTests : EconomyTest
{
    private const string Exercise = nameof(AreaId.Area_Excercise), Obstacles = nameof(AreaId.Area_ObstacleCourse), Fights = nameof(AreaId.Area_MMA);

    /// <summary>
    /// Saves first, because changes that are still in memory would be missing from the text. Two
    /// readings can then be compared to show that nothing was changed in between.
    /// </summary>
    private string Contents
    {
        get
        {
            Base.SaveGameManager.Save();
            return Host.Preferences.GetText("TemplateSaveGameManager_Contents");
        }
    }

    [Test]
    public void ALevelCostsItsExactPriceAndTheLastCoinsSuffice()
    {
        StartGame();
        // Exactly the price, so the purchase must accept equality and leave zero. The price is
        // read before buying, as it goes with the level.
        Base.Currency = Base.GetUpgradeCost(IdleUpgrade.Product, Exercise, 0, 0);
        var heard = new List<(IdleUpgrade, string, int)>();
        Base.AreaUpgradeHasChangedLevel += (upgrade, area, level) => heard.Add((upgrade, area, level));

        Assert.That(Base.CanUpgrade(IdleUpgrade.Product, Exercise));
        Base.Upgrade(IdleUpgrade.Product, Exercise);

        Assert.That((Base.Currency, Base.GetUpgradeLevel(IdleUpgrade.Product, Exercise)), Is.EqualTo((0.0, 1)));
        // Heard once, and with the new level, not the old one.
        Assert.That(heard, Is.EqualTo(new[] { (IdleUpgrade.Product, Exercise, 1) }));
    }

    /// <summary>With 1 % off, three levels would cost 19.8, 39.6 and 59.4 gems. An earlier version took just that, and left fractions.</summary>
    [Test]
    public void GemsArePaidAsTheyAreShown([Values] bool afterARestart)
    {
        StartGame();
        Base.CostDiscount = .99;
        // The prices are rounded to 20, 40 and 59, which makes 119, and the odd .3 must be gone at
        // the end too. After a restart the discount has to hold as well: at the full 60, the third
        // level would be too dear.
        Base.HardCurrency = 20 + 40 + 59 + .3;
        if (afterARestart)
            CloseFor(0);
        for (var level = 0; level < 3; level++)
        {
            Assert.That(Base.CanUpgrade(IdleUpgrade.PremiumProductMultiplier, Exercise), $"level {level}");
            // This upgrade has its own method; the general Upgrade refuses it, as the next test
            // shows.
            Base.UpgradePremium(Exercise);
        }

        Assert.That(Base.HardCurrency, Is.Zero);
    }

    [Test]
    public void ARefusalChangesNothingAtAll()
    {
        StartGame();
        Base.Currency = 1;
        Base.HardCurrency = 1;
        // Taken after the balances are set, so a difference at the end can only come from the
        // refused calls.
        var before = Contents;

        Assert.Multiple(() =>
        {
            Assert.That(() => Base.Upgrade(IdleUpgrade.Product, Exercise), Throws.InvalidOperationException.With.Message.StartsWith("Insufficient currency to upgrade: Product: have: 1: require: 5"));
            Assert.That(() => Base.Upgrade(IdleUpgrade.Input3Modifier), Throws.InvalidOperationException);
            Assert.That(() => Base.Upgrade(IdleUpgrade.PremiumProductMultiplier, Exercise), Throws.InvalidOperationException.With.Message.Contains("UpgradePremium"));
            Assert.That(() => Base.UpgradePremium(Exercise), Throws.InvalidOperationException);
            Assert.That(() => Base.UpgradeHardCurrencyItem(Base.HardCurrencyItemList[0]), Throws.InvalidOperationException);
            Assert.That(() => Base.UnlockArea(Obstacles), Throws.InvalidOperationException);
            Assert.That(() => Base.UnlockArea(Exercise), Throws.InvalidOperationException.With.Message.Contains("already unlocked"));
            // It has a price of one coin in the sheet, but only the store sells it.
            Assert.That(() => Base.UnlockArea(Fights), Throws.InvalidOperationException);
        });
        Assert.That(Contents, Is.EqualTo(before));
    }

    [Test]
    public void WhatCostsGemsHoldsInEveryWorld()
    {
        // This group has prestige, and the test needs a second world to change to.
        Group = "PrestigeMap1";
        StartGame();
        Base.HardCurrency = 1000;
        Base.UpgradePremium(Exercise);
        Base.UpgradeHardCurrencyItem(Base.HardCurrencyItemList[0]);
        var gems = Base.HardCurrency;

        Base.SelectWorld(1);

        // 1000 gems less 20 for the multiplier and 60 for the item leave 920. The balance and both
        // levels must read the same in the other world.
        Assert.That(gems, Is.EqualTo(1000 - 20 - 60));
        Assert.That((Base.HardCurrency, Base.GetUpgradeLevel(IdleUpgrade.PremiumProductMultiplier, Exercise), Base.GetHardCurrencyItemLevel(Base.HardCurrencyItemList[0])), Is.EqualTo((gems, 1, 1)));
    }

    [Test]
    public void AreasOpenInOrderAndOnlyOnceTheOneBeforeHasBeenBuilt()
    {
        StartGame();
        // Enough for any step here, so that only the order decides until the balance is cut to one
        // coin.
        Base.Currency = 1e9;
        var areas = Base.GetAreas().ToList();
        Build(areas[0]);

        Assert.That(States(areas[1], areas[2]), Is.EqualTo("CanUnlock PreviousLocked"));
        Base.UnlockArea(areas[1]);
        Assert.That(States(areas[2]), Is.EqualTo("PreviousLocked"), "Its site is not finished.");
        Build(areas[1]);
        Assert.That(States(areas[2]), Is.EqualTo("CanUnlock"));
        Base.Currency = 1;
        Assert.That(States(areas[2]), Is.EqualTo("TooExpensive"));
        Assert.That(Base.CanUnlockArea(areas[2], ignoreCost: true), Is.EqualTo(IdleTemplateGameManager.AreaUnlockState.CanUnlock));
        // An unknown name is answered like a locked area and does not throw.
        Assert.That(States("Area_Nowhere"), Is.EqualTo("PreviousLocked"));

        string States(params string[] names) => string.Join(' ', names.Select(name => Base.CanUnlockArea(name)));
    }

    [Test]
    public void ABoughtAreaIsOpenAndBuiltWhateverTheSaveSays()
    {
        StartGame();
        // The saved flag alone opens nothing here, because this area goes by the purchase. The
        // record of the purchase, set below, makes it open and built at once, without a flag for
        // the building.
        Base.SaveGameManager.SetBoolean(Base.GetAreaUnlockedKey(Fights, 0), true);
        Assert.That((Base.GetAreaUnlocked(Fights), Base.GetAreaBuilt(Fights)), Is.EqualTo((false, false)));

        var product = Base.NonConsumableList.Find(one => one.id == NonConsumable.MMA)!.iap;
        Base.SaveGameManager.SetBoolean("IapManager_NonConsumable_" + product, true);

        Assert.That((Base.GetAreaUnlocked(Fights), Base.GetAreaBuilt(Fights)), Is.EqualTo((true, true)));
    }

    [Test]
    public void EachUnlockCountsThePlayingTimeAnew()
    {
        StartGame();
        Base.Currency = 1e9;
        PlayFor(360);
        Base.UnlockArea(Obstacles);
        // The 360 seconds played before are wiped by the unlock, and the count of pass-outs with
        // them.
        Assert.That((Base.UnlockActiveDuration, Base.CompletePassOutCount), Is.EqualTo((0.0, 0)));

        PlayFor(100);
        // Time asleep does not count: of 5100 seconds, only the 100 played remain.
        Host.Sleep(5000);

        Assert.That(Base.UnlockActiveDuration, Is.EqualTo(100).Within(.1));
    }

    /// <summary>
    /// Marks the area as built in the current world, without the cost or the building time.
    /// </summary>
    private void Build(string area) => Base.SaveGameManager.SetBoolean(IdleGameManager.GetAreaBuiltKey(area, Base.World), true);
}
