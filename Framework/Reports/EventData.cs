namespace Halvik.Analytics;

/// <summary>What an event tells beside its name, in the order in which it was said: texts, numbers, flags and names of an enumeration.</summary>
public class EventData : OrderedDictionary<string, object?>;
