/*
 * Runs through the timed boosts in the game's own data and checks the effect of each on the
 * running base. The part of a boost's id before the first underscore picks what is measured and
 * how the value should change. Each is measured before, during and after, so a boost that lingers
 * would show up at once.
 */
using System.Numerics;
using Game;
using Template;
using Tests.Game.Base;

namespace Tests.Game.Rewards;

/// <summary>Each boost of the crates changes what its name promises, and gives it back.</summary>
public class BoostTests : LineTest
{
    private const string Yard = "Area_Excercise", Region = "region_01";

    [Test]
    public void EveryBoostOfTheSheetIsFelt()
    {
        StartGame();
        StopTheBus();
        var soldier = Soldier(new Vector3(0, 0, 0));
        var mission = Base.WarController!.GetMission(Region);
        mission.Start(Base);
        var boosts = Base.MetaDataStorage.GetDataStorage<MetaDataStorageIdleDailyReward>().FindAll(record => record.duration > 0);
        Assert.That(boosts, Is.Not.Empty);
        Assert.Multiple(() =>
        {
            foreach (var boost in boosts)
            {
                // Most kinds multiply or divide by this, but the bus gains it as seats, and
                // walking speed gains the part above one: a factor of 1.5 adds 0.5.
                double factor = boost.multiplier1;
                // A prefix without a measure throws, so a new kind of boost in the data needs a
                // line here.
                var (measure, expected) = ((Func<double>, Func<double, double>))(boost.id[..boost.id.IndexOf('_')] switch
                {
                    "earnings" => (() => Base.GetProductValue(Yard), value => value * factor),
                    "areaspeed" => (() => Base.GetTime(IdleUpgrade.ProcessingRate, Yard), value => value / factor),
                    "busseats" => (() => Base.GetAreaProcessingCapacity(IdleUpgrade.InputCapacity1, AreaId.BusStop), value => value + factor),
                    "walkspeed" => (() => soldier.AgentSpeed, value => value + factor - 1),
                    "raidearnings" => (Loot, value => value * factor),
                    "domearnings" => (() => mission.GetCurrentRewardAmount(Base), value => value * factor),
                    "domboatspeed" => (Base.GetBoatCycleTime, value => value / factor),
                    _ => throw new InvalidOperationException($"Nobody knows what '{boost.id}' changes."),
                });
                var before = measure();
                Base.BeginChestBuff(boost);
                Assert.That(measure(), Is.EqualTo(expected(before)).Within(.001).Percent, boost.id);
                (Base.ChestBuff1StartEpoch, Base.ChestBuff1) = (0, "");
                // With the buff's name and start cleared, the value has to return to what it was.
                Assert.That(measure(), Is.EqualTo(before).Within(.001).Percent, $"after {boost.id}");
            }
        });
    }

    /// <summary>
    /// Measures by doing: each call collects a raid worth 1000 and returns the gain, so coins left
    /// from earlier calls do not matter.
    /// </summary>
    private double Loot()
    {
        var before = Base.Currency;
        Base.RaidBattleCollectPressed(new PVPManager.PVPPlayer { currencyWin = 1000 });
        return Base.Currency - before;
    }
}
