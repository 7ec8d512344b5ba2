/*
 * Keeps one saved gem amount between a starting amount and a cap, both read from the design data.
 * The amount is loaded on first read and held in memory; a change goes through the setter, which
 * clamps it, saves it and then tells the listeners. OnInitialise has to run first, because the
 * limits come from the data it fetches.
 */
using Game;
using Halvik;

namespace Template;

/// <summary>Gems that gather while the base grows. They can be bought in one go.</summary>
public partial class TemplatePiggyBankManager : Manager
{
    private const string AmountKey = "PiggyBankManager__Amount";

    private double? piggyBank;

    /// <summary>The old and the new amount.</summary>
    public event Action<double, double>? PiggyBankHasChanged;

    /// <summary>How much more would have come in than there is room for.</summary>
    public event Action<double>? PiggyBankFull;

    public IdleTemplateInitialiser IdleTemplateInitialiser => (IdleTemplateInitialiser)Initialiser!;
    public IdleGameManager IdleTemplateGameManager => IdleTemplateInitialiser.GameManager;
    public SaveGameManager SaveGameManager => IdleTemplateInitialiser.SaveGameManager!;
    public MetaDataStorageIdlePiggyBank PiggyBankData { get; private set; } = null!;

    public double PiggyBank
    {
        get => piggyBank ??= SaveGameManager.GetDouble(AmountKey, GetStartingAmount());
        set
        {
            var previous = PiggyBank;
            if (previous == value)
                return;
            // The floor comes before the cap. With a cap of 100 and 90 held, setting 130 reports
            // an excess of 30, stores 100 and raises the change from 90 to 100.
            var amount = Math.Max(value, GetStartingAmount());
            if (amount > PiggyBankData.piggyBankCap)
            {
                var excess = amount - PiggyBankData.piggyBankCap;
                amount = PiggyBankData.piggyBankCap;
                PiggyBankFull?.Invoke(excess);
            }
            // A full bank that is offered more ends here: the excess was reported, but nothing is
            // saved and no change is raised.
            if (amount == previous)
                return;
            piggyBank = amount;
            SaveGameManager.SetDouble(AmountKey, amount);
            PiggyBankHasChanged?.Invoke(previous, amount);
        }
    }

    public bool IsPiggyBankFull => PiggyBank == PiggyBankData.piggyBankCap;
    public bool IsPiggyBankEmpty => PiggyBank == GetStartingAmount();

    public double GetStartingAmount() => PiggyBankData.initialPiggyBankCurrency;

    protected override void OnInitialise()
    {
        base.OnInitialise();
        PiggyBankData = IdleTemplateInitialiser.MetaDataStorage.GetSingleDataStorage<MetaDataStorageIdlePiggyBank>();
    }
}
