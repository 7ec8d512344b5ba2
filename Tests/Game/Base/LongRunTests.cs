/*
 * Runs two bases for fifteen minutes of game time, a new one with a simulated player and a full
 * one that also sends soldiers to war. Listen resets the counters and hooks them to the game's
 * events, and the tests then compare these counts with the game's own figures. The first test
 * balances the coins and repeats that after a reload; the second looks for jams, errors and
 * growing memory. Each minute is written to the test output.
 */
using Game;
using Template;

namespace Tests.Game.Base;

/// <summary>A quarter of an hour of the real base. When something is wrong, it tells where everybody stands.</summary>
public class LongRunTests : LineTest
{
    private const int Minutes = 15;

    private readonly List<string> errors = [];
    /// <summary>
    /// Coins from training and coins from leaving regiments, kept apart because they arrive through
    /// different events.
    /// </summary>
    private double paid, farewells;
    private int trained, left, launches, recruits;

    /// <summary>
    /// Has to follow the start of the game, since Base and the regiments do not exist before.
    /// Anything earned earlier is not counted.
    /// </summary>
    private void Listen()
    {
        (paid, farewells, trained, left, launches, recruits) = (0, 0, 0, 0, 0, 0);
        errors.Clear();
        Host.Log.Handler = (level, text) =>
        {
            if (level >= LogLevel.Error)
                errors.Add(text);
        };
        Base.ProductHasProcessed += (count, value, _) =>
        {
            paid += count * value;
            trained += count;
        };
        Host.Scenes.Find<RegimentController>()!.RegimentIsLeaving += block =>
        {
            left += block.Slots.Count;
            // Works out the farewell pay independently of the balance. Less than one coin counts
            // as nothing.
            var pay = Base.Globals.graduationEarnMultiplier * Base.GetHardCurrencyMultiplier("passoutbonus") * block.Slots.Sum(slot => slot.character.GetGraduationMoney());
            farewells += pay >= 1 ? pay : 0;
        };
    }

    /// <summary>Boats and special troops take their share of the graduates, too.</summary>
    private void PlayTheWar()
    {
        var war = Base.WarController!;
        // A mission is started only when none is current; a failed one may be tried again.
        if (war.CurrentMission is null)
            war.Missions.FirstOrDefault(mission => mission.CurrentState is WarMission.State.Ready or WarMission.State.Failed)?.Start(Base);
        foreach (var boat in Base.WarBoatsController!.Boats.Where(static boat => boat.CurrentState == WarBoat.State.ReadyToLaunch))
        {
            boat.hud!.OnLaunch();
            launches++;
        }
        recruits += Base.RecruitSpecOp() ? 1 : 0;
    }

    [Test]
    public void ANewBaseGrowsAndEveryCoinIsAccountedFor()
    {
        StartGame();
        Listen();
        // The fixed seed gives the player the same luck in each run.
        var player = new SimulatedPlayer(Base, PlayerHabits.Typical, seed: 1);
        double first = Base.Currency, spent = 0, expected = 0;
        for (var minute = 1; minute <= Minutes; minute++)
        {
            var (before, trainedBefore) = (paid + farewells, trained);
            for (var time = 0.0; time < 60; time += .5)
            {
                // No frame passes between the two readings of the balance, so their difference is
                // what the player spent and no income slips in.
                var coins = Base.Currency;
                player.Shop();
                spent += coins - Base.Currency;
                // The expected income is per second, and each round lasts half a second.
                expected += player.ExpectedIncome * .5;
                PlayFor(.5);
            }
            TestContext.Out.WriteLine($"Minute {minute}: {trained - trainedBefore} trained, {paid + farewells - before:0} coins, {player.ExpectedIncome * 60:0} expected, {Base.CurrentSoldiers} soldiers, {Buildings.GetNumAreasBuilt()} areas");
        }

        TestContext.Out.WriteLine($"{paid + farewells:0} coins against {expected:0} that the pace assumes: {(paid + farewells) / expected:0.00}");
        Assert.Multiple(() =>
        {
            // Starting money plus both kinds of income minus purchases must be the balance. The
            // tolerance grows with the sums, as adding many doubles leaves small rounding errors.
            Assert.That(Base.Currency, Is.EqualTo(first + paid + farewells - spent).Within(1e-6 * (paid + first)));
            Assert.That((paid + farewells) / expected, Is.InRange(.5, 2), Tell());
            Assert.That(left, Is.GreaterThan(60), Tell());
            Assert.That(errors, Is.Empty);
        });
        // What is in the save, not only in memory.
        CloseFor(0);
        // Base is now the reloaded game. No time has passed while it was closed, so the balance
        // must be the same as before.
        Assert.That(Base.Currency, Is.EqualTo(first + paid + farewells - spent).Within(1e-6 * (paid + first)));
    }

    [Test]
    public void ABaseWithEverythingBoughtIsBusyAndNeverJams()
    {
        StartFullBase();
        // Lets the full base get going first, so that the slowest minute is not simply the one in
        // which it started.
        PlayFor(30);
        Listen();
        var slowest = int.MaxValue;
        var memory = 0L;
        for (var minute = 1; minute <= Minutes; minute++)
        {
            var before = trained;
            // Twelve rounds of five seconds make the minute; boats and missions are looked after
            // once in each.
            for (var part = 0; part < 12; part++)
            {
                PlayTheWar();
                PlayFor(5);
            }
            slowest = Math.Min(slowest, trained - before);
            // Measured after five minutes, when the base has warmed up. What is added in the ten
            // minutes after that must stay below 12 million bytes.
            if (minute == 5)
                memory = GC.GetTotalMemory(forceFullCollection: true);
            TestContext.Out.WriteLine($"Minute {minute}: {trained - before} trained, {left} left, {Base.CurrentSoldiers} soldiers");
        }

        TestContext.Out.WriteLine($"{launches} boats left, {recruits} were recruited.");
        Assert.Multiple(() =>
        {
            Assert.That((launches > 5, recruits > 0), Is.EqualTo((true, true)), "Otherwise nobody else took soldiers.");
            Assert.That(slowest, Is.GreaterThan(300), Tell());
            Assert.That(Everybody.Count(static one => one.CurrentState == Character.State.Idle), Is.Zero, Tell());
            Assert.That(errors, Is.Empty);
            Assert.That(GC.GetTotalMemory(forceFullCollection: true) - memory, Is.LessThan(12_000_000));
        });
    }
}
