/*
 * Defines the calls by which displays, advert revenue and purchases reach the publisher's log, and
 * the NameValue pairs that carry the details. A pair has one slot for each kind of value, and
 * ToString prints the first that is filled.
 */
namespace Brivant.Analytics;

/// <summary>The publisher's own record of what adverts and purchases earn.</summary>
public interface IEventLogger
{
    /// <summary>
    /// The caller empties the list and uses it again after the call, so an implementation must copy
    /// what it wants to keep.
    /// </summary>
    void InterstitialDisplay(string postScreen, List<NameValue> parameters);
    void RewardedDisplay(string videoType, List<NameValue> parameters);

    void AdvertisementRevenueEvent(
        string adUnit, string adFormat, double publisherRevenue, string precision, string placement, string networkName, string networkPlacement,
        string creativeID, List<NameValue>? parameters);

    /// <summary>Only purchases of the production environment are recorded.</summary>
    void InAppPurchase(
        bool isProdEnv, decimal localizedPriceAmountMicros, string isoCurrencyCode, ushort quantity, string productId, string transactionId, bool validated);
}

/// <summary>One named parameter of an event.</summary>
public struct NameValue(string name, string? value = null)
{
    public string Name = name;
    public long? LongValue;
    public double? DoubleValue;
    public float? FloatValue;
    public bool? BoolValue;
    public string? StringValue = value;

    public override readonly string ToString()
    {
        // Tested in the order long, double, float, bool, string: "count" with LongValue 3 gives
        // "count: 3L", even if StringValue is set too.
        if (LongValue is { } whole)
            return FormattableString.Invariant($"{Name}: {whole}L");
        if (DoubleValue is { } real)
            return FormattableString.Invariant($"{Name}: {real}d");
        if (FloatValue is { } single)
            return FormattableString.Invariant($"{Name}: {single}f");
        if (BoolValue is { } flag)
            return $"{Name}: {flag}";
        return StringValue is null ? Name ?? "" : $"{Name}: {StringValue}";
    }
}
