using Engine;
using Halvik.Ui;

namespace Game;

/// <summary>What a soldier earned here. A share of it is paid once more when he leaves.</summary>
public partial class Character
{
    public double graduationMoney;

    public void AddGraduationMoney(double value) => graduationMoney += value;
    public double GetGraduationMoney() => graduationMoney;

    /// <summary>What is paid to those who leave with so much earned.</summary>
    public double GraduationPay(double value) => Manager.Live is { } manager
        ? manager.Globals.graduationEarnMultiplier * manager.GetHardCurrencyMultiplier("passoutbonus") * value
        : 0;

    public void CollectGraduationMoney(double value)
    {
        var amount = GraduationPay(value);
        if (!(amount >= 1))
            return;
        progressMeter.Live?.CollectMoney(UiManager.ShortValue(amount));
        Manager!.Currency += amount;
    }

    /// <summary>He marches away, and was paid.</summary>
    public bool HasGraduated { get; private set; }

    public void OnGraduate() => HasGraduated = true;
}
