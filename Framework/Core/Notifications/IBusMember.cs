/*
 * Lets a class offer all the operations of a bus by naming one in a single property. The interface
 * implements each operation explicitly by handing it to Bus, so an implementing class writes no
 * forwarding code. Such default implementations can be reached only through an interface type, so
 * the extension methods offer the same calls on variables of the class's own type. Both ways end
 * at the same bus, and an operation added to one needs its twin in the other.
 */
using Halvik.NotificationManagement;

namespace Halvik;

/// <summary>Listens and speaks through somebody else's bus. Whoever says which one has all the operations of a bus.</summary>
public interface IBusMember : IListenAndNotify
{
    /// <summary>
    /// Read anew at every call. It has to give the same bus for as long as listeners are
    /// registered, or StopListener would look for them on another bus than Listen used. It may be
    /// another member, but a chain that leads back to this one would recurse without end.
    /// </summary>
    IListenAndNotify Bus { get; }

    bool INotificationListenerComplete.IsListening<TNotification>(INotificationListener listener) => Bus.IsListening<TNotification>(listener);
    void INotificationListenerComplete.StopListener(INotificationListener listener) => Bus.StopListener(listener);
    void INotificationListenerSimple.StopListener<TNotification>(INotificationListener listener) => Bus.StopListener<TNotification>(listener);
    void INotificationListenerSimple.Listen<TNotification>(INotificationListener listener, INotificationTrigger<TNotification> trigger) => Bus.Listen(listener, trigger);
    void INotificationListenerSimple.Listen<TNotification>(INotificationListener listener, Action<TNotification> action) => Bus.Listen(listener, action);

    /// <summary>
    /// The type argument is spelt out because its count picks the overload: when action and
    /// predicate take the same type, the version with two types would fit the call too.
    /// </summary>
    void INotificationListenerPredicate.Listen<TNotification>(INotificationListener listener, Action<TNotification> action, Predicate<TNotification> predicate) =>
        Bus.Listen<TNotification>(listener, action, predicate);

    void INotificationListenerPredicate.Listen<TActionNotification, TPredicateNotification>(
        INotificationListener listener, Action<TActionNotification> action, Predicate<TPredicateNotification> predicate) =>
        Bus.Listen<TActionNotification, TPredicateNotification>(listener, action, predicate);

    void INotifier.Trigger(INotification notification) => Bus.Trigger(notification);
}

/// <summary>The same operations, to be called on the members themselves: <c>manager.Trigger(news)</c>, within one <c>this.Trigger(news)</c>.</summary>
public static class BusMembers
{
    /// <summary>
    /// On a variable of an interface type that has these operations, the interface's own methods
    /// win over the extensions. That is also why the calls on member.Bus below go to the bus and
    /// don't come back here.
    /// </summary>
    extension(IBusMember member)
    {
        public bool IsListening<TNotification>(INotificationListener listener) where TNotification : INotification => member.Bus.IsListening<TNotification>(listener);
        public void StopListener(INotificationListener listener) => member.Bus.StopListener(listener);
        public void StopListener<TNotification>(INotificationListener listener) where TNotification : INotification => member.Bus.StopListener<TNotification>(listener);

        public void Listen<TNotification>(INotificationListener listener, INotificationTrigger<TNotification> trigger) where TNotification : INotification =>
            member.Bus.Listen(listener, trigger);

        public void Listen<TNotification>(INotificationListener listener, Action<TNotification> action) where TNotification : INotification => member.Bus.Listen(listener, action);

        public void Listen<TNotification>(INotificationListener listener, Action<TNotification> action, Predicate<TNotification> predicate) where TNotification : INotification =>
            member.Bus.Listen<TNotification>(listener, action, predicate);

        public void Listen<TActionNotification, TPredicateNotification>(
            INotificationListener listener, Action<TActionNotification> action, Predicate<TPredicateNotification> predicate)
            where TActionNotification : INotification where TPredicateNotification : INotification =>
            member.Bus.Listen<TActionNotification, TPredicateNotification>(listener, action, predicate);

        public void Trigger(INotification notification) => member.Bus.Trigger(notification);
    }
}
