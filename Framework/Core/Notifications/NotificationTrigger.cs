/*
 * Wraps a typed callback so that the bus can keep and call callbacks for all kinds of
 * notifications alike. The bus sorts by priority and hands over a plain INotification, and each
 * trigger casts it back to its own type just before the callback. The predicate version asks its
 * predicate first and leaves the call itself to its base class.
 */
namespace Halvik.NotificationManagement;

/// <summary>What is called when a notification arrives. Higher priorities come first.</summary>
public interface INotificationTrigger
{
    int priority { get; }
    void Invoke(INotification notification);
}

/// <summary>
/// The type parameter appears in no member. It lets Listen infer from the trigger which type to
/// register it under.
/// </summary>
public interface INotificationTrigger<TNotification> : INotificationTrigger where TNotification : INotification;

public abstract class BaseNotificationTrigger<TNotification>(int priority) : INotificationTrigger<TNotification>
    where TNotification : INotification
{
    public int priority { get; } = priority;

    public abstract void Invoke(INotification notification);
}

public class NotificationTriggerAction<TActionNotification>(Action<TActionNotification> action, int priority)
    : BaseNotificationTrigger<TActionNotification>(priority)
    where TActionNotification : INotification
{
    public override void Invoke(INotification notification) => action((TActionNotification)notification);
}

/// <summary>Acts only on notifications that the predicate lets through.</summary>
public class NotificationTriggerPredicate<TActionNotification, TPredicateNotification>(
    Action<TActionNotification> action, Predicate<TPredicateNotification> predicate, int priority)
    : NotificationTriggerAction<TActionNotification>(action, priority)
    where TActionNotification : INotification
    where TPredicateNotification : INotification
{
    public override void Invoke(INotification notification)
    {
        // This cast comes first, so the object must fit the predicate's type even when the action
        // would not have run.
        if (predicate((TPredicateNotification)notification))
            base.Invoke(notification);
    }
}
