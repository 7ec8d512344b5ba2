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
        var level = save.AdvancedKeys.Single(static key => key.Contains($"{nameof(IdleUpgrade.Product)}_{Yard}", StringComparison.Ordinal));
        save.SetInt(level, -7);
        save.SetInt("pvp_unsettled_result", int.MinValue);
        save.SetDouble("PermanentGoldBuffsKey", -3);
        save.SetDouble("EventDurationGoldBuffsKey", .5);
        save.SetInt("num_soldiers", 5000);

        CloseFor(0);
        PlayFor(2);

        Assert.That(Base.GetUpgradeLevel(IdleUpgrade.Product, Yard), Is.Zero);
        Assert.That(Base.GetProductValue(Yard, 0), Is.EqualTo(Base.GetProductValueWithoutDaily(Yard, 0)).And.Positive);
        Assert.That(Everybody, Has.Count.LessThan(400));
        Base.PVPManager!.SettleOldResult();
    }
}
