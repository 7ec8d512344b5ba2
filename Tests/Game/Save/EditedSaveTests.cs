/*
 * Writes impossible values into a running game's save, restarts, and checks that the game comes up
 * with usable numbers.
 */
using Game;
using Template;
using Tests.Game.Base;

namespace Tests.Game.Save;

/// <summary>Players edit their saves, and old versions had faults of their own.</summary>
public class EditedSaveTests : LineTest
{
    [Test]
    public void NonsenseReadsAsTheNearestSense()
    {
        const string Yard = nameof(AreaId.Area_Excercise);
        StartGame("Raid");
        Base.Currency = 1e6;
        Base.Upgrade(IdleUpgrade.Product, Yard);
        var save = Base.TemplateSaveGameManager;
        // The key is taken from the save itself, and Single fails unless exactly one matches.
        var level = save.AdvancedKeys.Single(static key => key.Contains($"{nameof(IdleUpgrade.Product)}_{Yard}", StringComparison.Ordinal));
        save.SetInt(level, -7);
        save.SetInt("pvp_unsettled_result", int.MinValue);
        save.SetDouble("PermanentGoldBuffsKey", -3);
        save.SetDouble("EventDurationGoldBuffsKey", .5);
        // Every save counts them anew.
        save.AutosaveIsDue += () => save.SetInt("num_soldiers", 5000);
        // The save has to follow the handler above, which puts in the soldiers just before
        // writing.
        save.Save();

        KillAndRestart();
        PlayFor(2);

        Assert.That(Base.GetUpgradeLevel(IdleUpgrade.Product, Yard), Is.Zero);
        // With nonsense in both gold factors, the value must equal the one without daily boosts
        // and stay above zero.
        Assert.That(Base.GetProductValue(Yard, 0), Is.EqualTo(Base.GetProductValueWithoutDaily(Yard, 0)).And.Positive);
        Assert.That(Character.soldiers, Has.Count.InRange(100, Base.MaxSoldiers + 20));
        // Must get through the smallest int, whose negation overflows.
        Base.PVPManager!.SettleOldResult();
    }
}
