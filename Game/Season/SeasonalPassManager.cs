using Halvik;

namespace Template;

/// <summary>Hears what is spent. It counts for the season's quests once there are seasons.</summary>
public partial class SeasonalPassManager : Manager
{
    public int SoftCurrencyPurchases { get; private set; }
    public int HardCurrencyPurchases { get; private set; }
    public double SoftCurrencySpentInAll { get; private set; }

    /// <summary>The amounts are what the balance changed by, so they are below 0.</summary>
    public void SoftCurrencyPurchaseMade(double amount) => SoftCurrencyPurchases++;
    public void SoftCurrencySpent(double amount) => SoftCurrencySpentInAll -= amount;
    public void HardCurrencyPurchaseMade(double amount) => HardCurrencyPurchases++;
}
