namespace Halvik.Iap;

public enum StoreProductType { Consumable, NonConsumable, Subscription }

/// <summary>The store's record of one thing that it sells.</summary>
public sealed class StoreProduct(StoreProductDefinition definition, StoreProductMetadata metadata)
{
    public StoreProductDefinition Definition { get; } = definition;
    public StoreProductMetadata Metadata { get; set; } = metadata;

    /// <summary>Stays true for what the player owns already.</summary>
    public bool AvailableToPurchase { get; set; }

    /// <summary>Proof of a payment, as the store wrote it; empty when there is none.</summary>
    public string Receipt { get; set; } = "";
    public string TransactionId { get; set; } = "";

    public string Id => Definition.Id;
    public bool IsConsumable => Definition.Type == StoreProductType.Consumable;
    public bool HasReceipt => Receipt.Length > 0;

    public override string ToString() => Id;
}

/// <param name="Id">The name by which the game knows the product.</param>
/// <param name="StoreSpecificId">The name by which this store knows it.</param>
public sealed record StoreProductDefinition(string Id, StoreProductType Type, string StoreSpecificId);

/// <summary>What the store says about a product, in the player's language and currency.</summary>
public sealed record StoreProductMetadata(
    string LocalisedPriceText = "", decimal LocalisedPrice = 0, string IsoCurrencyCode = "", string LocalisedTitle = "", string LocalisedDescription = "");

/// <summary>Everything that the store sells, in the order of the catalogue.</summary>
public sealed class StoreProductCollection(IEnumerable<StoreProduct> products)
{
    private readonly OrderedDictionary<string, StoreProduct> all = new(products.Select(product => KeyValuePair.Create(product.Id, product)));

    public IReadOnlyList<StoreProduct> All => all.Values;

    public StoreProduct? WithId(string id) => all.GetValueOrDefault(id);
}
