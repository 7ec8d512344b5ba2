/*
 * Makes an event logger and leaves it in a holder obtained from the host, where a later call
 * replaces it.
 */
using Engine;

namespace Brivant.Analytics;

public static class EventLoggerBuilder
{
    public static EventLogger Build(string apiKey, bool isProductionMode, string? userId, string? adid) =>
        Host.Own<Built>().Logger = new EventLogger(apiKey, isProductionMode, userId, adid);

    private sealed class Built
    {
        public EventLogger? Logger { get; set; }
    }
}
