/*
 * Lets the game deal with lasting products by feature name or enumeration value instead of product
 * id. The generic methods turn a value into its id with GetEnumId and hand over to the string
 * methods, which look up the product and go on to Purchase or to the store. When a lasting product
 * that stands for a feature arrives, FeatureHasBeenPurchased is raised with that feature's name,
 * and registered actions hear of it through a filter that lets one name pass.
 */
namespace Template;

/// <summary>Lasting products under the names by which the game knows what they bring.</summary>
public partial class PurchaseManager
{
    /// <summary>
    /// The filters, by the action each one wraps. The event holds the filter and not the action, so
    /// without this map the action could not be taken off the event again.
    /// </summary>
    private readonly Dictionary<Delegate, Action<string>> featurePurchasedActionMap = [];

    public event Action<string>? FeatureHasBeenPurchased;

    public string GetFeatureIap(string feature) => products.IapOf(feature);
    public bool HasFeatureBeenPurchased(string feature) => IapManager.HasPurchasedNonConsumable(GetFeatureIap(feature));

    public bool PurchaseFeature(string feature, bool showPurchaseDialog, Action? onFinished, string marker) =>
        Purchase(GetFeatureIap(feature), showPurchaseDialog, onFinished, marker);

    // ---- The same for the values of an enumeration ----

    public static bool GetFeature<T>(string feature, out T value) where T : struct, Enum => EnumIds<T>.TryParse(feature, out value);

    public string GetFeatureIap<T>(T value) where T : struct, Enum => GetFeatureIap(GetEnumId(value));
    public bool HasFeatureBeenPurchased<T>(T value) where T : struct, Enum => HasFeatureBeenPurchased(GetEnumId(value));

    public bool PurchaseFeature<T>(T value, bool showPurchaseDialog, Action? onFinished, string marker) where T : struct, Enum =>
        PurchaseFeature(GetEnumId(value), showPurchaseDialog, onFinished, marker);

    public void RegisterFeaturePurchasedAction<T>(T value, Action action) where T : struct, Enum
    {
        var enumId = GetEnumId(value);
        Action<string> filter = feature =>
        {
            if (feature == enumId)
                action();
        };
        // Add throws for an action that is already in the map, before the event gets the filter,
        // so one action can stand for one feature at a time.
        featurePurchasedActionMap.Add(Present(action), filter);
        FeatureHasBeenPurchased += filter;
    }

    public void UnregisterFeaturePurchasedAction(Action action)
    {
        if (featurePurchasedActionMap.Remove(Present(action), out var filter))
            FeatureHasBeenPurchased -= filter;
    }

    // ---- Packs of currencies that are named by an enumeration ----

    public static CurrencyPurchase CreateCurrencyPurchase(string id, string iap, double value) => CurrencyPurchase.Of(id, iap, value);

    public static CurrencyPurchase CreateCurrencyPurchase<T>(T value, string iap, double amount) where T : struct, Enum =>
        CreateCurrencyPurchase(GetEnumId(value), iap, amount);

    public bool PurchaseCurrency<T>(string iap, bool showPurchaseDialog, T value, double amount, Action? onFinished, string marker) where T : struct, Enum =>
        PurchaseCurrency(iap, showPurchaseDialog, GetEnumId(value), amount, onFinished, marker);

    /// <summary>
    /// World and value together make the currency id, and the pack carries that id.
    /// </summary>
    public bool PurchaseWorldCurrency<T>(string iap, bool showPurchaseDialog, int world, T value, double amount, Action? onFinished, string marker) where T : struct, Enum =>
        PurchaseCurrency(iap, showPurchaseDialog, GetWorldEnumId(world, value), amount, onFinished, marker);

    /// <summary>How amounts of the currency are written.</summary>
    public bool GetCurrency(string name, out Currency? currency)
    {
        currency = currencyList.Find(one => one.Name == name);
        return currency is not null;
    }
}
