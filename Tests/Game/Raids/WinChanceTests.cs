/*
 * Checks CalculateWinPercentage in three ways: against small values worked out by hand, against a
 * table built up from smaller squads, and against many simulated battles. All three rest on the
 * same rule, that each duel is even and costs one side one soldier.
 */
using BattleMenu = Template.UiDataPanelIdleMainMenu.BattleMenu;

namespace Tests.Game.Raids;

public class WinChanceTests
{
    /// <summary>
    /// Two against one loses only if both duels are lost: 1 - 1/4 = .75. Two against three must win
    /// three duels before losing two, which is 5/16 = .3125.
    /// </summary>
    [TestCase(2, 1, .75f)]
    [TestCase(1, 2, .25f)]
    [TestCase(3, 1, .875f)]
    [TestCase(2, 3, .3125f)]
    [TestCase(4, 4, .5f)]
    [TestCase(5, 0, 1f)]
    public void ChancesOfSmallSquads(int own, int rivals, float chance) => Assert.That(new BattleMenu().CalculateWinPercentage(own, rivals), Is.EqualTo(chance).Within(1e-6f));

    [TestCase(35, 42)]
    [TestCase(60, 51)]
    [TestCase(200, 190)]
    public void LargeSquadsMatchAPlainCount(int own, int rivals)
    {
        // The chance with so many on each side follows from those with one fewer.
        var chances = new double[own + 1, rivals + 1];
        // Row 0 stays at zero, as nobody is left to win. So 1 against 1 gives (0 + 1) / 2 = .5,
        // and 1 against 2 gives (0 + .5) / 2 = .25.
        for (var a = 1; a <= own; a++)
        {
            chances[a, 0] = 1;
            for (var d = 1; d <= rivals; d++)
                chances[a, d] = (chances[a - 1, d] + chances[a, d - 1]) / 2;
        }
        Assert.That(new BattleMenu().CalculateWinPercentage(own, rivals), Is.EqualTo(chances[own, rivals]).Within(1e-5));
    }

    /// <summary>One soldier falls in each duel, by the toss of a coin, until a side is gone.</summary>
    [TestCase(3, 3)]
    [TestCase(8, 6)]
    [TestCase(35, 42)]
    public void TheShownChanceIsThatOfEvenDuels(int own, int rivals)
    {
        const int battles = 20_000;
        // A fixed seed gives the same battles in each run, so the test does not fail by chance now
        // and then.
        var luck = new Random(5);
        var won = 0;
        for (var battle = 0; battle < battles; battle++)
        {
            var (ours, theirs) = (own, rivals);
            while (ours > 0 && theirs > 0)
                _ = luck.Next(2) == 0 ? ours-- : theirs--;
            won += ours > 0 ? 1 : 0;
        }
        // With 20,000 battles the standard error is at most about .0035, so .015 leaves room for
        // more than four of them.
        Assert.That(new BattleMenu().CalculateWinPercentage(own, rivals), Is.EqualTo(won / (double)battles).Within(.015));
    }
}
