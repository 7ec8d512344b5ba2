/*
 * Checks the purse of the base: its first balances, the bounds of a balance, the count of those
 * who cover the screen, and the moments for a review. Most tests start a game through the base
 * class and read Base afterwards, while the review test only calls a static rule. The last test
 * plays 400 random steps in the game and in a plain model side by side, and compares both balances
 * after each step.
 */
using Template;
using Change = Template.IdleTemplateGameManager.DeferredChange;

namespace Tests.Game.Economy;

public class MoneyTests : EconomyTest
{
    [Test]
    public void ANewBaseHasItsFirstCoinsAndGems()
    {
        StartGame();

        Assert.That((Base.Currency, Base.HardCurrency), Is.EqualTo((25.0, 50.0)));
    }

    [Test]
    public void ABalanceNeverFallsBelowNothingAndNonsenseChangesNothing()
    {
        StartGame();
        var heard = new List<(double, double)>();
        Base.CurrencyHasChanged += (from, to) => heard.Add((from, to));

        // Setting the balance it already has raises no event, and NaN is dropped. Only -40 is
        // heard, as a change from 25 to 0.
        Base.Currency = 25;
        Base.Currency = double.NaN;
        Base.Currency = -40;

        Assert.That(heard, Is.EqualTo(new[] { (25.0, 0.0) }));
    }

    [Test]
    public void GemsOfOldWorldsAreAddedUpOnceAndAtOnce()
    {
        StartGame();
        var save = Base.SaveGameManager;
        // Without this key the next start adds up old gems again: 50 + 15 = 65. The second start
        // finds the key saved and must stay at 65.
        save.DeleteKey("HardCurrencyPatched_1.5.0");
        save.SetDouble("IdleGameManager_HardCurrency_1", 15);
        save.Save();

        KillAndStart();
        Assert.That(Base.HardCurrency, Is.EqualTo(65));
        Base.SaveGameManager.Save();
        KillAndStart();
        Assert.That(Base.HardCurrency, Is.EqualTo(65));
    }

    [Test]
    public void AReviewIsAskedForAtTheFirstThousandMillionAndBillion()
    {
        double[] balances = [25, 999, 1000, 5000, 999_999, 1_000_000, 400, 2e9];

        // Skip(1) shifts the index, so balances[i] is the balance just before now. A fall to 400
        // asks nothing, and the leap from 400 to 2e9 asks once although it passes three marks.
        var asked = balances.Skip(1).Where((now, i) => IdleTemplateGameManager.IsReviewMoment(balances[i], now));

        Assert.That(asked, Is.EqualTo(new[] { 1000, 1_000_000, 2e9 }));
    }

    [Test]
    public void TheScreenIsCoveredUntilTheLastOneLeaves()
    {
        StartGame();
        var heard = new List<bool>();
        Base.UiHasCoveredScreen += heard.Add;

        var first = Base.SetScreenCovered();
        var second = Base.SetScreenCovered();
        first.Dispose();
        // Disposing the same cover twice must count once, or the screen would be uncovered while
        // the second still holds it.
        first.Dispose();
        Assert.That(heard, Is.EqualTo(new[] { true }));
        second.Dispose();

        Assert.That(heard, Is.EqualTo(new[] { true, false }));
    }

    /// <summary>Against a purse that only adds: whatever is earned, spent, deferred, linked, released, closed or left behind.</summary>
    [Test]
    public void NoCoinAppearsOrVanishes([Range(1, 4)] int seed)
    {
        Group = "PrestigeMap1";
        StartGame();
        var luck = new Random(seed);
        // The model's coins for each world: the second one begins with 100.
        double[] coins = [25, 100];
        var (gems, world) = (50.0, 0);
        var waiting = new List<(Change Reward, bool InGems)>();
        for (var step = 0; step < 400; step++)
        {
            var amount = luck.Next(1, 1000);
            // A case whose condition fails does nothing in that step, such as spending 900 with
            // 300 in the purse.
            switch (luck.Next(12))
            {
                case < 3:
                    Base.Currency += amount;
                    coins[world] += amount;
                    break;
                case < 5 when coins[world] >= amount:
                    Base.Currency -= amount;
                    coins[world] -= amount;
                    break;
                case 5:
                    waiting.Add((new IdleTemplateGameManager.DeferredCurrencyChange(Base, amount), false));
                    break;
                case 6:
                    waiting.Add((new IdleTemplateGameManager.DeferredHardCurrencyChange(Base, amount), true));
                    break;
                // The new change wraps the waiting one and takes its place in the list, so one
                // release has to pay the linked amount of both.
                case 7 when waiting.FindIndex(one => !one.InGems) is >= 0 and var linked:
                    waiting[linked] = (new IdleTemplateGameManager.DeferredCurrencyChange(waiting[linked].Reward, amount), false);
                    break;
                case 8 or 9 when waiting.Count > 0:
                    Pay(waiting[^1]);
                    waiting[^1].Reward.Release();
                    // The second release must pay nothing, as the model was paid once.
                    waiting[^1].Reward.Release();
                    waiting.RemoveAt(waiting.Count - 1);
                    break;
                case 10 when luck.Next(4) == 0:
                    // Closing the game pays what still waits, so the model books it first.
                    waiting.ForEach(Pay);
                    waiting.Clear();
                    CloseFor(0);
                    break;
                case 11 when luck.Next(4) == 0:
                    // Popups that are still open must not pay again in the new world.
                    waiting.ForEach(Pay);
                    // The argument also switches the model's world, so Pay has to run before it to
                    // book the rewards to the old one.
                    Base.SelectWorld(world = 1 - world);
                    waiting.ForEach(one => one.Reward.Release());
                    waiting.Clear();
                    break;
            }
            // Amounts are whole numbers, so the doubles can be compared without a tolerance.
            Assert.That((Base.Currency, Base.HardCurrency), Is.EqualTo((coins[world], gems)), $"After step {step}.");
        }

        void Pay((Change Reward, bool InGems) one)
        {
            if (one.InGems)
                gems += one.Reward.LinkedAmount;
            else
                coins[world] += one.Reward.LinkedAmount;
        }
    }
}
