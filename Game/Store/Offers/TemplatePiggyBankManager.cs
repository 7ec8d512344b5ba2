using System.Globalization;
using Game;
using Halvik;

namespace Template;

/// <summary>Gems that gather while the base grows. They can be bought in one go.</summary>
public partial class TemplatePiggyBankManager : Manager
{
    private const string AmountKey = "PiggyBankManager__Amount", SoldAmountKey = "PiggyBankManager__SoldAmount";
    private const string IapSuffix = "iap44";

    private double? piggyBank;

    // The pack that the pig was compared with last.
    private double closestIAPAmount, closestIAPPrice;

    /// <summary>The old and the new amount.</summary>
    public event Action<double, double>? PiggyBankHasChanged;

    /// <summary>How much more would have come in than there is room for.</summary>
    public event Action<double>? PiggyBankFull;

    public IdleTemplateInitialiser IdleTemplateInitialiser => (IdleTemplateInitialiser)Initialiser!;
    public IdleGameManager IdleTemplateGameManager => IdleTemplateInitialiser.GameManager;
    public SaveGameManager SaveGameManager => IdleTemplateInitialiser.SaveGameManager!;
    public MetaDataStorageIdlePiggyBank PiggyBankData { get; private set; } = null!;
    public string PiggyBankIap => Halvik.Helper.ApplicationConfiguration.BuildIdentifier + "." + IapSuffix;

    public double PiggyBank
    {
        get => piggyBank ??= SaveGameManager.GetDouble(AmountKey, GetStartingAmount());
        set
        {
            var previous = PiggyBank;
            if (previous == value)
                return;
            var amount = Math.Max(value, GetStartingAmount());
            if (amount > PiggyBankData.piggyBankCap)
            {
                var excess = amount - PiggyBankData.piggyBankCap;
                amount = PiggyBankData.piggyBankCap;
                PiggyBankFull?.Invoke(excess);
            }
            if (amount != previous)
            {
                piggyBank = amount;
                SaveGameManager.SetDouble(AmountKey, amount);
                PiggyBankHasChanged?.Invoke(previous, amount);
            }
            IdleTemplateGameManager.RefreshPiggyBankUI();
        }
    }

    /// <summary>What was in it when it was last bought. Where nobody knows any more, it was full.</summary>
    internal double SoldAmount => SaveGameManager.GetDouble(SoldAmountKey, PiggyBankData.piggyBankCap);

    public bool IsPiggyBankFull => PiggyBank == PiggyBankData.piggyBankCap;
    public bool IsPiggyBankEmpty => PiggyBank == GetStartingAmount();

    private TemplateIapManager Store => IdleTemplateInitialiser.IapManager;

    public double GetStartingAmount() => PiggyBankData.initialPiggyBankCurrency;

    protected override void OnInitialise()
    {
        base.OnInitialise();
        PiggyBankData = IdleTemplateInitialiser.MetaDataStorage.GetSingleDataStorage<MetaDataStorageIdlePiggyBank>();
        Store.OnCustomConsumablePurchased += IapPurchased;
    }

    protected override void OnShutdown()
    {
        Store.OnCustomConsumablePurchased -= IapPurchased;
        base.OnShutdown();
    }

    public bool PurchasePiggyBank()
    {
        // On the disk before the store is asked: a game that is killed while the player pays still knows what was sold.
        SaveGameManager.SetDouble(SoldAmountKey, PiggyBank);
        SaveGameManager.Save();
        return IdleTemplateGameManager.PurchaseCurrency(PiggyBankIap, false, BaseTemplateGameManager.CurrencyType.Hard, PiggyBank, null, "");
    }

    /// <summary>How many times more gems it gives for the money than the dearest pack that costs no more; empty where nothing can be compared.</summary>
    public string GetPiggyBankValue() => Value is var value && double.IsFinite(value) ? value.ToString("0.#", CultureInfo.InvariantCulture) : "";

    internal double Value
    {
        get
        {
            var price = GetNumericPrice(Store.LocalisedPrice(PiggyBankIap));
            var least = double.MaxValue;
            foreach (var pack in IdleTemplateGameManager.IapList.Where(static pack => pack.value > 0))
            {
                var cost = GetNumericPrice(Store.LocalisedPrice(pack.id));
                if (cost > price || price - cost >= least)
                    continue;
                least = price - cost;
                (closestIAPPrice, closestIAPAmount) = (cost, pack.value);
            }
            return PiggyBank / price / (closestIAPAmount / closestIAPPrice);
        }
    }

    /// <summary>The first number in a text. Only ratios of prices of the same store count, so it may be a hundred times too large.</summary>
    public static double GetNumericPrice(string text)
    {
        var digits = string.Concat(text.SkipWhile(static letter => !IsPartOfNumber(letter)).TakeWhile(IsPartOfNumber));
        return double.TryParse(digits, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out var price) ? price : 0;

        static bool IsPartOfNumber(char letter) => char.IsAsciiDigit(letter) || letter is ',' or '.';
    }

    private void IapPurchased(TemplateIapManager.Purchase purchase)
    {
        if (purchase.Iap != PiggyBankIap)
            return;
        PiggyBank = GetStartingAmount();
        IdleTemplateGameManager.RefreshPiggyBankUI();
    }
}
