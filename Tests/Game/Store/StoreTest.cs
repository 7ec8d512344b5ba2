using Halvik;
using Template;

namespace Tests;

/// <summary>The purchase manager with all that it stands on, in a scene of its own.</summary>
public abstract class StoreTest : HostTest
{
    protected enum Purse { Hard, Soft }

    protected PurchaseManager Purchases { get; private set; } = null!;
    protected SaveGameManager Save { get; private set; } = null!;

    [SetUp]
    public void OpenTheStore()
    {
        var initialiser = new StoreInitialiser();
        Host.Scenes.Active.Place(new SceneObject("Initialiser") { initialiser });
        Host.Step(0);
        Save = initialiser.SaveGameManager!;
        Purchases = initialiser.GetManager<PurchaseManager>()!;
    }

    private sealed class StoreInitialiser : SceneInitialiser
    {
        public override SaveGameManager? SaveGameManager => GetManager<SaveGameManager>();

        protected override void OnInitialise()
        {
            base.OnInitialise();
            AcquireManager<SaveGameManager>();
            AcquireManager<TemplateAnalyticsManager>();
            AcquireManager<PurchaseManager>();
        }
    }
}
