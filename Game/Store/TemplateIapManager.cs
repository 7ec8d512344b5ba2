using Halvik.Iap;

namespace Template;

/// <summary>The game's products and what buying them changes.</summary>
public class TemplateIapManager : IapManager
{
    /// <summary>Seconds until the start goes on without the store.</summary>
    public float initialiseWaitTime;

    /// <summary>Raised once, with the ids of the products that the store knows a receipt of.</summary>
    public event Action<IReadOnlyCollection<string>> OnIapInitialised { add { } remove { } }
    public event Action OnNoAdsPurchased { add { } remove { } }

    public override bool Populated => true;
    public bool Delayed => false;
    public bool HasPurchases => false;
    public bool NoAdsPurchased => false;
    public bool ManagerPurchased => false;
    public bool DoubleMoneyPurchased => false;
    public bool CustomisePurchased => false;
    public bool NoInterstitialsMode => false;
    public bool NoBannersMode => false;

    public bool HasPurchasedNonConsumable(string id) => false;

    public override void Populate()
    {
    }

    public void PurchaseNoAds(Action? completionAction, Action<string>? failureAction, Action? cancelledAction, Action<bool>? abortedAction, string marker)
    {
    }
}
