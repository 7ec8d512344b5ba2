/*
 * Answers what the player owns and has spent. Lasting products are judged by the store's record,
 * also under their aliases; consumables leave no such record here, so CountConsumable keeps a
 * count and a sum for each in the save. Markers remember by order id where a purchase was started,
 * until TakeMarker collects them. When another save is loaded, the two replace methods carry the
 * consumable numbers across, the first before the swap and the second after it.
 */
using Halvik.Extensions;
using Halvik.Iap;

namespace Template;

/// <summary>What the player has bought and spent.</summary>
public partial class TemplateIapManager
{
    private const string OrderMarkerKey = "TemplateIapManager_OrderMarker";

    /// <summary>
    /// Filled before a save is replaced and emptied after it.
    /// </summary>
    private readonly Dictionary<StoreProduct, (int Count, double Total)> retainConsumableMap = [];

    public bool ManagerPurchased => ManagerSupported && HasPurchasedNonConsumable(ManagerIap);
    public bool CustomisePurchased => CustomiseSupported && HasPurchasedNonConsumable(CustomiseIap);
    public bool DoubleMoneyPurchased => DoubleMoneySupported && HasPurchasedNonConsumable(DoubleMoneyIap);
    /// <summary>
    /// Where the game sells a product against ads, only that product counts. Elsewhere any purchase
    /// will do, if the configuration says so.
    /// </summary>
    public bool NoAdsPurchased => NoAdsSupported ? HasPurchasedNonConsumable(NoAdsIap) : configuration.noAdsOnPurchase && HasPurchases;

    public bool NoInterstitialsMode => configuration.noInterstitialsOnPurchase && HasPurchases;
    public bool NoBannersMode => configuration.noBannersOnPurchase && HasPurchases;

    /// <summary>The player has paid for something, ever.</summary>
    public bool HasPurchases => Initialised && ProductList.Any(product => product.Definition.Type switch
    {
        StoreProductType.Consumable => SaveGameManager.HasKey(GetConsumableKey(product.Id, product.Metadata.IsoCurrencyCode)),
        StoreProductType.NonConsumable => product.HasReceipt,
        _ => false,
    });

    /// <summary>All money spent, in the currency of the first product that counts. What was paid in another one is left out.</summary>
    public double TotalPurchases
    {
        get
        {
            var total = 0.0;
            var currency = "";
            // Before the store is ready there are no products to go through, and the total is 0.
            foreach (var product in Initialised ? ProductList : [])
            {
                var lasts = product.Definition.Type == StoreProductType.NonConsumable && product.HasReceipt;
                if (!lasts && !product.IsConsumable)
                    continue;
                // A consumable fixes the currency even if it was never bought, because it passes
                // the check above either way.
                if (currency.Length == 0)
                    currency = product.Metadata.IsoCurrencyCode;
                // A lasting product counts with its present price, a consumable with its saved
                // sum. With USD first, a sum of 4, an owned product at 3 and another owned one at
                // 5 EUR give 7.
                if (product.Metadata.IsoCurrencyCode == currency)
                    total += lasts ? (double)product.Metadata.LocalisedPrice : SaveGameManager.GetDouble(GetConsumableKey(product.Id, currency));
            }
            return total;
        }
    }

    public override bool HasPurchasedNonConsumable(string id)
    {
        if (base.HasPurchasedNonConsumable(id))
            return true;
        if (iapAliasMap.TryGetValue(id, out var aliases))
        {
            foreach (var alias in aliases)
            {
                // Asks the base class and not this method, so aliases of an alias do not count and
                // two products that name each other cannot loop.
                if (base.HasPurchasedNonConsumable(alias))
                    return true;
            }
        }
        return false;
    }

    /// <summary>
    /// The key is written with the first purchase, so its presence is enough and the count is not
    /// read.
    /// </summary>
    public bool HasPurchasedConsumable(string id) => SaveGameManager.HasKey(GetConsumableKey(id));
    public bool HasPurchasedIap(string id) => HasPurchasedNonConsumable(id) || HasPurchasedConsumable(id);

    /// <summary>Whoever owns the alias counts as owning the product, as with one bought in a sale.</summary>
    public void AddIapAlias(string iap, string aliasIap)
    {
        if (!iapAliasMap.TryGetValue(iap, out var aliases))
            iapAliasMap.Add(iap, aliases = []);
        aliases.Add(aliasIap);
        AliasHasBeenAdded.SafeInvoke(iap);
    }

    /// <summary>What a cheaper product stands in for; any other product is its own.</summary>
    public string UsualIap(string iap)
    {
        // The same map read backwards. If an alias is listed under several products, the first one
        // found wins.
        foreach (var (usual, aliases) in iapAliasMap)
        {
            if (aliases.Contains(iap))
                return usual;
        }
        return iap;
    }

    /// <summary>How often it was bought, or with a currency: for how much.</summary>
    public static string GetConsumableKey(string id, string currency = "") =>
        "TemplateIapManager_Consumable_" + id + (string.IsNullOrEmpty(currency) ? "" : "_" + currency);

    private void CountConsumable(StoreProduct product)
    {
        var total = GetConsumableKey(product.Id, product.Metadata.IsoCurrencyCode);
        var count = GetConsumableKey(product.Id);
        // Without a currency code both keys are the same text, and the sum would be mixed into the
        // count. Only the count is kept then.
        if (total != count)
            SaveGameManager.SetDouble(total, SaveGameManager.GetDouble(total) + (double)product.Metadata.LocalisedPrice);
        SaveGameManager.SetInt(count, SaveGameManager.GetInt(count) + 1);
    }

    // ---- Where the player bought what is paid for later ----

    private void KeepMarker(string? orderId, string marker)
    {
        if (string.IsNullOrEmpty(orderId) || string.IsNullOrEmpty(marker))
            return;
        // Works on a copy and saves it whole. A marker that was already kept for this order is
        // replaced.
        SaveGameManager.SetDictionary(OrderMarkerKey, new Dictionary<string, string>(Markers) { [orderId] = marker });
    }

    private string TakeMarker(string? orderId)
    {
        if (string.IsNullOrEmpty(orderId) || !Markers.TryGetValue(orderId, out var marker))
            return "";
        // A marker can be taken once; asking again for the same order gives an empty text.
        SaveGameManager.SetDictionary(OrderMarkerKey, Markers.Where(entry => entry.Key != orderId).ToDictionary());
        return marker;
    }

    private Dictionary<string, string> Markers => SaveGameManager.GetDictionary<string, string>(OrderMarkerKey) ?? [];

    // ---- Another save takes this one's place: nothing bought on this device is lost ----

    protected override void OnBeforeReplaceSaveGame()
    {
        base.OnBeforeReplaceSaveGame();
        // Without the product list there is nothing to retain, and the map stays empty.
        if (!Initialised)
            return;
        foreach (var product in ProductList.Where(product => product.IsConsumable && HasPurchasedConsumable(product.Id)))
        {
            retainConsumableMap[product] = (
                SaveGameManager.GetInt(GetConsumableKey(product.Id)), SaveGameManager.GetDouble(GetConsumableKey(product.Id, product.Metadata.IsoCurrencyCode)));
        }
    }

    protected override void OnAfterReplaceSaveGame()
    {
        base.OnAfterReplaceSaveGame();
        foreach (var (product, (count, total)) in retainConsumableMap)
        {
            var countKey = GetConsumableKey(product.Id);
            var totalKey = GetConsumableKey(product.Id, product.Metadata.IsoCurrencyCode);
            // The larger number wins and they are not added, since both saves may hold the same
            // purchases: 3 here and 5 in the new save give 5.
            SaveGameManager.SetInt(countKey, Math.Max(count, SaveGameManager.GetInt(countKey)));
            if (totalKey != countKey)
                SaveGameManager.SetDouble(totalKey, Math.Max(total, SaveGameManager.GetDouble(totalKey)));
        }
        // Otherwise the next replacement would bring back these numbers for products it did not
        // collect itself.
        retainConsumableMap.Clear();
    }
}
