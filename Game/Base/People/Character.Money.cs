using Engine;
using Halvik.Ui;

namespace Game;

/// <summary>What a soldier earned here. A share of it is paid once more when he leaves.</summary>
public partial class Character
{
    public double graduationMoney;

    public void AddGraduationMoney(double value) => graduationMoney += value;
    public double GetGraduationMoney() => graduationMoney;

    public void CollectGraduationMoney(double value)
    {
        if (Manager.Live is not { } manager)
            return;
        var amount = manager.Globals.graduationEarnMultiplier * manager.GetHardCurrencyMultiplier("passoutbonus") * value;
        if (!(amount >= 1))
            return;
        progressMeter.Live?.CollectMoney(UiManager.ShortValue(amount));
        manager.Currency += amount;
    }

    /// <summary>He marches away, and was paid.</summary>
    public bool HasGraduated { get; private set; }

    public void OnGraduate() => HasGraduated = true;
}
