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
}
