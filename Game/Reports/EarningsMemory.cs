/*
 * Turns each reported display, revenue or purchase into one line of text and queues it through
 * Keep, which drops the oldest beyond the limit. The queue takes calls from several threads
 * without a lock.
 */
using System.Collections.Concurrent;
using Brivant.Analytics;

namespace Template;

/// <summary>The publisher's record of displays, revenue and purchases, kept in memory for as long as the game runs.</summary>
public sealed class EarningsMemory : IEventLogger
{
    private const int Remembered = 1000;

    // Adverts report from their own threads.
    private readonly ConcurrentQueue<string> events = new();

    /// <summary>The newest last.</summary>
    public IReadOnlyCollection<string> Events => events;

    public void InterstitialDisplay(string postScreen, List<NameValue> parameters) => Keep($"interstitial {postScreen} {string.Join(" ", parameters)}");

    public void RewardedDisplay(string videoType, List<NameValue> parameters) => Keep($"rewarded {videoType} {string.Join(" ", parameters)}");

    /// <summary>
    /// Formatted invariantly, so the revenue has a decimal point on every device. Placement,
    /// network and creative are not kept.
    /// </summary>
    public void AdvertisementRevenueEvent(
        string adUnit, string adFormat, double publisherRevenue, string precision, string placement, string networkName, string networkPlacement,
        string creativeID, List<NameValue>? parameters) => Keep(FormattableString.Invariant($"revenue {adFormat} {adUnit} {publisherRevenue}"));

    public void InAppPurchase(
        bool isProdEnv, decimal localizedPriceAmountMicros, string isoCurrencyCode, ushort quantity, string productId, string transactionId, bool validated)
    {
        // Purchases from outside the production environment leave no line.
        if (isProdEnv)
            Keep(FormattableString.Invariant($"purchase {productId} {localizedPriceAmountMicros} {isoCurrencyCode} {transactionId}"));
    }

    private void Keep(string text)
    {
        events.Enqueue(text);
        // One line goes for each that comes, so the 1001st pushes out the first. Adding and
        // trimming are separate steps, so the count may pass the limit for a moment when threads
        // report together.
        if (events.Count > Remembered)
            events.TryDequeue(out _);
    }
}
