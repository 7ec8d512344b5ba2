/*
 * Holds back reports while the manager is not activated and passes them to the controllers once it
 * is. Report either tells a record at once or puts it in the queue of its kind, and Activate
 * empties the queues through SendWaiting. Each record knows through IReport which controller
 * method it belongs to, so Report, Send and Tell serve every kind alike.
 */
using Halvik.Iap;

namespace Halvik.Analytics;

public abstract partial class AnalyticsManager
{
    // Where nobody ever agrees, a long evening must not fill the memory. The newest are the ones worth having.
    private const int WaitingLimit = 1000;

    /// <summary>
    /// The limit holds for each queue by itself, so a flood of events cannot push out a waiting
    /// transaction.
    /// </summary>
    private readonly Queue<Event> events = [];
    private readonly Queue<Transaction> transactions = [];
    private readonly Queue<Advert> adverts = [];
    private readonly Queue<RevenueData> revenues = [];

    private void Report<TRecord>(Queue<TRecord> waiting, TRecord record) where TRecord : class, IReport
    {
        if (activated)
        {
            // The lambda is static and gets all it needs as arguments, so no closure is made for
            // each report.
            Tell(record, static (controller, one, provider) => one.Send(controller, provider));
            return;
        }
        // The oldest goes before the new one enters, so the count never passes 1000.
        if (waiting.Count == WaitingLimit)
            waiting.Dequeue();
        waiting.Enqueue(record);
    }

    /// <summary>
    /// The kinds follow one another, so an advert reported before an event is still told after it.
    /// Order is kept only within a kind.
    /// </summary>
    private void SendWaiting()
    {
        Send(events);
        Send(transactions);
        Send(adverts);
        Send(revenues);
    }

    private void Send<TRecord>(Queue<TRecord> waiting) where TRecord : class, IReport
    {
        // A record leaves the queue before it is told, so one that a controller refuses is not
        // tried again.
        while (waiting.TryDequeue(out var record))
            Tell(record, static (controller, one, provider) => one.SendLate(controller, provider));
    }

    // Each back end has its own rules of what it accepts. One that refuses must neither silence the others nor disturb the game.
    private void Tell<TRecord>(TRecord record, Action<IAnalyticsController, TRecord, string> tell)
    {
        foreach (var controller in controllers)
        {
            try
            {
                tell(controller, record, AdvertProvider);
            }
            catch (Exception)
            {
                // It is told of the next event all the same.
            }
        }
    }

    /// <summary>Something that is told now, or kept to be told later.</summary>
    private interface IReport
    {
        void Send(IAnalyticsController controller, string provider);
        /// <summary>
        /// RevenueData alone replaces this; the other kinds are told late just as they are told at
        /// once.
        /// </summary>
        void SendLate(IAnalyticsController controller, string provider) => Send(controller, provider);
    }

    /// <summary>
    /// Keeps the caller's EventData itself, not a copy: changing it after reporting changes what a
    /// waiting event tells.
    /// </summary>
    private sealed record Event(string Name, EventData Data) : IReport
    {
        public void Send(IAnalyticsController controller, string provider) => controller.LogCustomEvent(Name, Data);
    }

    private sealed record Transaction(StoreProduct Product, string Marker, string? Payload, bool Restoring) : IReport
    {
        public void Send(IAnalyticsController controller, string provider) => controller.LogTransaction(Product, Marker, Payload, Restoring);
    }

    private sealed record Advert(AdvertType Type, AdvertMode Mode, string Placement) : IReport
    {
        public void Send(IAnalyticsController controller, string provider) => controller.LogAdvert(Type, Mode, provider, Placement);
    }

    /// <summary>What one showing of an advert earned.</summary>
    public sealed class RevenueData(AdvertType advertType, string advertPlatform, string currency, double revenue) : IReport
    {
        public AdvertType AdvertType { get; } = advertType;

        /// <summary>The mediation's name.</summary>
        public string AdvertPlatform { get; } = advertPlatform;
        public string Currency { get; } = currency;
        public double Revenue { get; } = revenue;

        public string NetworkName { get; set; } = "";

        /// <summary>The advert's format.</summary>
        public string Type { get; set; } = "";
        public string ImpressionId { get; set; } = "";
        public string PlacementId { get; set; } = "";
        public string PlacementName { get; set; } = "";
        public string AdUnitId { get; set; } = "";
        public string AdUnitName { get; set; } = "";
        public string AdGroupType { get; set; } = "";
        public string AdGroupId { get; set; } = "";
        public string AdGroupName { get; set; } = "";
        public string AdGroupPriority { get; set; } = "";
        public string Precision { get; set; } = "";

        void IReport.Send(IAnalyticsController controller, string provider) => controller.LogAdvertRevenue(this);

        /// <summary>
        /// The manager's LogAdvertRevenueImmediate does nothing before activation, so the call it
        /// skipped is made up for here. Both calls share one try in Tell: if the first throws, that
        /// controller misses the second.
        /// </summary>
        void IReport.SendLate(IAnalyticsController controller, string provider)
        {
            controller.LogAdvertRevenue(this);
            controller.LogAdvertRevenueImmediate(this);
        }
    }
}
