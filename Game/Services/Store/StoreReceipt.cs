/*
 * Nests JSON in layers: the purchase and the product details each become a text, both texts go
 * into a payload, and the payload goes as a text into the receipt. Whoever reads it must parse
 * once more for each layer.
 */
using System.Text.Json;
using Halvik.Iap;

namespace Game.Services;

/// <summary>Proof of a payment, in the form that the store gives it: texts within texts.</summary>
public static class StoreReceipt
{
    public static string Write(Payment payment, StoreProduct product)
    {
        var purchase = JsonSerializer.Serialize(new
        {
            orderId = payment.Order,
            packageName = Engine.Host.Device.Identifier,
            productId = payment.Product,
            purchaseTime = payment.Time,
            purchaseState = payment.Promised ? 1 : 0,
            purchaseToken = payment.Transaction,
            acknowledged = payment.Confirmed,
        });
        // The amount is the price times a million, cut to a whole number: 2.5 becomes 2500000.
        var details = JsonSerializer.Serialize(new
        {
            productId = payment.Product,
            type = "inapp",
            title = product.Metadata.LocalisedTitle,
            name = product.Metadata.LocalisedTitle,
            description = product.Metadata.LocalisedDescription,
            price = product.Metadata.LocalisedPriceText,
            priceAmountMicros = (long)(product.Metadata.LocalisedPrice * 1000000),
            priceCurrencyCode = product.Metadata.IsoCurrencyCode,
            skuDetailsToken = "",
        });
        // Both inner texts are escaped again here, and skuDetails is a list although it holds one
        // entry.
        var payload = JsonSerializer.Serialize(new { json = purchase, signature = payment.Transaction, skuDetails = new[] { details } });
        return JsonSerializer.Serialize(new { store = "GooglePlay", transactionId = payment.Transaction, payload });
    }
}
