/*
 * Keeps who listens to what in two maps that mirror each other: from notification type to its
 * triggers, and from listener to its types. Listen fills both and the StopListener methods clear
 * both, so a type stands in a listener's set exactly when that listener has a trigger under the
 * type. Entries that become empty are removed, which lets HasListeners simply look for the key.
 * Trigger reads only the first map and calls the triggers one after another on the caller's
 * thread.
 */
using Halvik.Collections.Generic;

namespace Halvik.NotificationManagement;

/// <summary>
/// The bus: a notification reaches, within the call, everybody who listens to exactly its type, from high to low priority.
/// An exception of a listener ends the delivery and reaches whoever triggered it.
/// </summary>
public class NotificationManager : BaseManager, IListenAndNotify
{
    public static readonly string logCategory = typeof(NotificationManager).FullName!;

    /// <summary>
    /// Serves delivery. A type has an entry only while somebody listens to it.
    /// </summary>
    private DeferredDictionary<Type, TriggerMap> triggerMapsByNotificationType = new();
    /// <summary>
    /// Serves the ending of subscriptions: it tells which types to visit for a listener without a
    /// search through all of them.
    /// </summary>
    private DeferredDictionary<INotificationListener, ListenerMap> listenerMapByListener = new();

    protected override void OnCreated()
    {
        base.OnCreated();
        // Both maps are replaced together, so they still agree. Whatever was registered before
        // this call is forgotten.
        triggerMapsByNotificationType = new();
        listenerMapByListener = new();
    }

    /// <summary>
    /// Plain actions get priority 0. Another priority needs the overload that takes a trigger.
    /// </summary>
    public void Listen<TNotification>(INotificationListener listener, Action<TNotification> action) where TNotification : INotification =>
        Listen(listener, new NotificationTriggerAction<TNotification>(action, 0));

    public void Listen<TNotification>(INotificationListener listener, Action<TNotification> action, Predicate<TNotification> predicate)
        where TNotification : INotification =>
        Listen(listener, new NotificationTriggerPredicate<TNotification, TNotification>(action, predicate, 0));

    /// <summary>
    /// Registered under the action's type, which alone decides what is delivered. The predicate
    /// gets the same object by a cast, so its type must be that type or one that its notifications
    /// also have, such as a base class.
    /// </summary>
    public void Listen<TActionNotification, TPredicateNotification>(
        INotificationListener listener, Action<TActionNotification> action, Predicate<TPredicateNotification> predicate)
        where TActionNotification : INotification
        where TPredicateNotification : INotification =>
        Listen(listener, new NotificationTriggerPredicate<TActionNotification, TPredicateNotification>(action, predicate, 0));

    /// <summary>
    /// The other overloads all end here.
    /// </summary>
    public void Listen<TNotification>(INotificationListener listener, INotificationTrigger<TNotification> trigger)
        where TNotification : INotification
    {
        Validate(listener);
        var type = typeof(TNotification);
        if (!triggerMapsByNotificationType.TryGetValue(type, out var triggerMap))
        {
            triggerMap = new TriggerMap(type);
            triggerMapsByNotificationType.Add(type, triggerMap);
        }
        // Comes before the listener's own side is touched, so an exception from it leaves that
        // side as it was. The trigger is filed under the listener, which therefore has one trigger
        // for each type.
        triggerMap.Add(listener, trigger);
        if (!listenerMapByListener.TryGetValue(listener, out var listenerMap))
        {
            listenerMap = new ListenerMap();
            listenerMapByListener.Add(listener, listenerMap);
        }
        listenerMap.notificationTypes.Add(type);
    }

    public bool IsListening<TNotification>(INotificationListener listener) where TNotification : INotification =>
        IsListening(typeof(TNotification), listener);

    public void StopListener<TNotification>(INotificationListener listener) where TNotification : INotification
    {
        Validate(listener);
        var type = typeof(TNotification);
        // Stopping what was never started does nothing. Past this check both maps are known to
        // hold the pair, so the lookups below find their entries.
        if (!IsListening(type, listener))
            return;
        RemoveListenerFromMap(type, listener);
        var listenerMap = listenerMapByListener[listener];
        listenerMap.notificationTypes.Remove(type);
        if (listenerMap.numNotificationTypes == 0)
            listenerMapByListener.Remove(listener);
    }

    public void StopListener(INotificationListener listener)
    {
        Validate(listener);
        if (!listenerMapByListener.TryGetValue(listener, out var listenerMap))
            return;
        // The loop may remove as it goes because RemoveListenerFromMap changes only the other map,
        // not the set being walked. The listener's entry goes as a whole afterwards.
        foreach (var type in listenerMap.notificationTypes)
            RemoveListenerFromMap(type, listener);
        listenerMapByListener.Remove(listener);
    }

    /// <summary>
    /// Uses the type of the object, not of the variable. Listeners to a base class or interface of
    /// it hear nothing.
    /// </summary>
    public void Trigger(INotification triggerNotification) => Trigger(triggerNotification.GetType(), triggerNotification);

    /// <summary>Delivers to the listeners of the given type, whatever the notification's own type.</summary>
    public void Trigger(Type notificationType, INotification triggerNotification)
    {
        // Without listeners the notification simply passes. The triggers cast what they get, so a
        // notification that doesn't fit the given type ends in an InvalidCastException.
        if (triggerMapsByNotificationType.TryGetValue(notificationType, out var triggerMap))
            triggerMap.Invoke(triggerNotification);
    }

    internal bool HasListeners(Type notificationType) => triggerMapsByNotificationType.ContainsKey(notificationType);

    private static void Validate(INotificationListener listener)
    {
        if ((object?)listener is null)
            throw new ArgumentException("Specified notificationListener cannot be null");
    }

    private bool IsListening(Type type, INotificationListener listener) =>
        listenerMapByListener.TryGetValue(listener, out var listenerMap) && listenerMap.notificationTypes.Contains(type);

    /// <summary>
    /// The listener must have a trigger under this type. The callers see to that, and they also
    /// update the listener's own set.
    /// </summary>
    private void RemoveListenerFromMap(Type type, INotificationListener listener)
    {
        var triggerMap = triggerMapsByNotificationType[type];
        triggerMap.Remove(listener);
        if (triggerMap.numListeners == 0)
            triggerMapsByNotificationType.Remove(type);
    }

    /// <summary>The listeners of one type of notification.</summary>
    internal sealed class TriggerMap(Type notificationType)
    {
        private static readonly PriorityHighToLowComparer priorityComparer = new();

        /// <summary>
        /// Holds the same triggers as the sorted list: this one finds them by listener, the list
        /// gives the order of delivery. Both must change together.
        /// </summary>
        private readonly DeferredDictionary<INotificationListener, INotificationTrigger> triggersByListener = new();
        private readonly DeferredList<INotificationTrigger> sortedTriggers = new();

        public int numListeners => triggersByListener.Count;

        public void Add(INotificationListener listener, INotificationTrigger trigger)
        {
            triggersByListener.Add(listener, trigger);
            sortedTriggers.Insert(trigger, CalculateTriggerInsertionIndex);
        }

        public void Remove(INotificationListener listener)
        {
            // Fetched before the entry goes, since the list can be searched only by the trigger
            // itself.
            var trigger = triggersByListener[listener];
            triggersByListener.Remove(listener);
            sortedTriggers.Remove(trigger);
        }

        public void Invoke(INotification notification)
        {
            var walk = sortedTriggers.BeginWalk();
            try
            {
                while (walk.MoveNext())
                    walk.Current.Invoke(notification);
            }
            finally
            {
                // Ends the walk even when a listener throws, while the exception goes on to the
                // caller.
                sortedTriggers.EndWalk(walk);
            }
        }

        public override string ToString() => $"{notificationType.FullName}: {numListeners} listeners";

        // Among equal priorities the first one met by halving decides the place. The order that comes of it is kept on purpose.
        private static int CalculateTriggerInsertionIndex(List<INotificationTrigger> triggers, INotificationTrigger trigger)
        {
            // With priorities 10, 5, 0 and a new 7, the middle 5 is lower, so high becomes 0. Then
            // 10 is higher, so low becomes 1, and 1 is returned, between 10 and 5. An empty list
            // gives 0. For equal priorities only, lists of 0, 1, 2 and 3 triggers give 0, 0, 0 and
            // 1, so the order is neither oldest nor newest first.
            var low = 0;
            var high = triggers.Count - 1;
            while (low <= high)
            {
                var middle = low + (high - low) / 2;
                var order = priorityComparer.Compare(triggers[middle], trigger);
                if (order == 0)
                    return middle;
                if (order < 0)
                    low = middle + 1;
                else
                    high = middle - 1;
            }
            return low;
        }
    }

    /// <summary>What one listener listens to.</summary>
    internal sealed class ListenerMap
    {
        /// <summary>
        /// A set, so each type is visited once when the listener stops everything.
        /// </summary>
        public readonly HashSet<Type> notificationTypes = [];

        public int numNotificationTypes => notificationTypes.Count;
    }

    /// <summary>
    /// The operands are swapped, so a negative result means that the first has the higher priority.
    /// CompareTo can't overflow at extreme priorities as a subtraction could.
    /// </summary>
    private sealed class PriorityHighToLowComparer : IComparer<INotificationTrigger>
    {
        public int Compare(INotificationTrigger? one, INotificationTrigger? other) => other!.priority.CompareTo(one!.priority);
    }
}
