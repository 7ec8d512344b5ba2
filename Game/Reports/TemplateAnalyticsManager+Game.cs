/*
 * Sends design, money and debug events through LogCustomEvent. Design events carry their texts
 * under the keys 0, 1, 2 and so on, which Numbered hands out; the others use named keys.
 */
using System.Globalization;
using Halvik.Analytics;

namespace Template;

/// <summary>What the game reports of how it is played.</summary>
public partial class TemplateAnalyticsManager
{
    private const string designEvent = "Design";

    public void LogDesignEvent(params string[] eventData) => LogCustomEvent(designEvent, Numbered([], eventData), false);
    public void LogDesignEvent(float value, params string[] eventData) => LogCustomEvent(designEvent, Numbered(new EventData { ["Value"] = value }, eventData), false);
    /// <summary>
    /// Level 0 is reported as "1", after the type and the upgrade's name.
    /// </summary>
    public void LogIdleUpgrade(string type, string upgradeName, int level, double cost) => LogDesignEvent((float)cost, type, upgradeName, Number(level + 1));
    public void LogIdleSelectWorld(int world) => LogDesignEvent("SelectWorld", Number(world + 1));
    public void LogMonetisationEvent(string eventName) => LogCustomEvent("Monetisation", new EventData { ["First"] = eventName });
    public void LogDebugEvent(string message) => LogCustomEvent("Debug", new EventData { ["Value"] = message });

    /// <summary>
    /// Fills and returns the object it was given, so a "Value" set beforehand stays beside the
    /// numbered texts.
    /// </summary>
    private static EventData Numbered(EventData data, string[] texts)
    {
        var count = 0;
        foreach (var text in texts)
        {
            // The count moves on only for a text that is kept, so the keys have no gaps: "a", "",
            // "b" become 0 = a and 1 = b.
            if (!string.IsNullOrEmpty(text))
                data[Number(count++)] = text;
        }
        return data;
    }

    private static string Number(int number) => number.ToString(CultureInfo.InvariantCulture);
}
