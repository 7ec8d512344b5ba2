namespace Halvik.Iap;

public enum StoreProductType { Consumable, NonConsumable, Subscription }

/// <summary>The store's record of one thing that it sells.</summary>
public sealed class StoreProduct(StoreProductDefinition definition, StoreProductMetadata metadata)
{
    public StoreProductDefinition Definition { get; } = definition;
    public StoreProductMetadata Metadata { get; set; } = metadata;
    public bool AvailableToPurchase { get; set; }

    /// <summary>Proof of a payment, as the store wrote it; empty when there is none.</summary>
    public string Receipt { get; set; } = "";
    public string TransactionId { get; set; } = "";

    public bool HasReceipt => Receipt.Length > 0;

    public override string ToString() => Definition.Id;
}

/// <param name="Id">The name by which the game knows the product.</param>
/// <param name="StoreSpecificId">The name by which this store knows it.</param>
public sealed record StoreProductDefinition(string Id, StoreProductType Type, string StoreSpecificId);

/// <summary>What the store says about a product, in the player's language and currency.</summary>
public sealed record StoreProductMetadata(
    string LocalisedPriceText = "", decimal LocalisedPrice = 0, string IsoCurrencyCode = "", string LocalisedTitle = "", string LocalisedDescription = "");
