using Halvik;

namespace Template;

/// <summary>The player's currencies, and everything that is bought with real money.</summary>
public partial class PurchaseManager : Manager
{
    private Currencies currencies = null!;

    private SaveGameManager SaveGameManager => ((SceneInitialiser)Initialiser!).SaveGameManager!;

    protected override void OnInitialise()
    {
        base.OnInitialise();
        currencies = new Currencies(() => SaveGameManager);
    }

    /// <summary>Credits what was paid for but not received, and shows what had to wait for the game.</summary>
    public void Initialise(Func<string, CurrencyPurchase?>? onMissingCurrencyPurchase)
    {
    }

    public bool Purchase(string iap, bool showPurchaseDialog, Action? onFinished, string marker) => false;

    /// <summary>A pack of one currency.</summary>
    public class CurrencyPurchase
    {
        public string currency = "";
        public string iap = "";
        public double amount;
    }
}
