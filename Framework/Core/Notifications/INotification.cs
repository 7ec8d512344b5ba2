namespace Halvik.NotificationManagement;

/// <summary>Marks every message of the bus.</summary>
public interface INotification;

/// <summary>Whoever listens on the bus. Listeners are told apart by identity.</summary>
public interface INotificationListener;

public interface INotifier
{
    /// <summary>Delivers at once, to the listeners of exactly this type of notification.</summary>
    void Trigger(INotification notification);
}

public interface INotificationListenerSimple : INotificationListener
{
    void Listen<TNotification>(INotificationListener listener, INotificationTrigger<TNotification> trigger) where TNotification : INotification;
    void Listen<TNotification>(INotificationListener listener, Action<TNotification> action) where TNotification : INotification;
    void StopListener<TNotification>(INotificationListener listener) where TNotification : INotification;
}

public interface INotificationListenerPredicate : INotificationListenerSimple
{
    void Listen<TNotification>(INotificationListener listener, Action<TNotification> action, Predicate<TNotification> predicate)
        where TNotification : INotification;

    void Listen<TActionNotification, TPredicateNotification>(
        INotificationListener listener, Action<TActionNotification> action, Predicate<TPredicateNotification> predicate)
        where TActionNotification : INotification
        where TPredicateNotification : INotification;
}

public interface INotificationListenerComplete : INotificationListenerPredicate
{
    bool IsListening<TNotification>(INotificationListener listener) where TNotification : INotification;

    /// <summary>Ends everything this listener listens to.</summary>
    void StopListener(INotificationListener listener);
}

public interface IListenAndNotify : INotificationListenerComplete, INotifier;
