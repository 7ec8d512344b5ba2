/*
 * Gives managers the notification bus that belongs to their initialiser. The public methods fetch
 * it through Bus, which validates the manager on each call, while Forget takes a tolerant path and
 * does nothing when the initialiser or the bus is no longer live. Objects that a manager owns call
 * Forget as they shut down, and the manager does the same for itself.
 */
using Engine;
using Halvik.NotificationManagement;

namespace Halvik;

/// <summary>A manager that listens and speaks on the bus.</summary>
public abstract class Manager : BaseManager, IListenAndNotify
{
    private NotificationManager Bus
    {
        get
        {
            // This must come first: the exclamation mark below only quiets the compiler and would
            // not stop a null Initialiser.
            ValidateManager();
            return Initialiser!.NotificationManager;
        }
    }

    protected override void OnShutdown()
    {
        // Forget finds the bus through Initialiser, so it runs before the base class shuts down.
        // An override that leaves out base.OnShutdown leaves the manager's listening in place.
        Forget(this);
        base.OnShutdown();
    }

    /// <summary>Ends everything a listener listens to. While the program ends, the bus may be gone already.</summary>
    internal void Forget(INotificationListener listener) => Initialiser.Live?.NotificationManager.Live?.StopListener(listener);

    public bool IsListening<TNotification>(INotificationListener listener) where TNotification : INotification =>
        Bus.IsListening<TNotification>(listener);

    public void StopListener<TNotification>(INotificationListener listener) where TNotification : INotification =>
        Bus.StopListener<TNotification>(listener);

    public void Listen<TNotification>(INotificationListener listener, Action<TNotification> action, Predicate<TNotification> predicate)
        where TNotification : INotification => Bus.Listen<TNotification>(listener, action, predicate);

    public void Listen<TActionNotification, TPredicateNotification>(
        INotificationListener listener, Action<TActionNotification> action, Predicate<TPredicateNotification> predicate)
        where TActionNotification : INotification
        where TPredicateNotification : INotification =>
        Bus.Listen<TActionNotification, TPredicateNotification>(listener, action, predicate);

    public void Listen<TNotification>(INotificationListener listener, INotificationTrigger<TNotification> trigger)
        where TNotification : INotification => Bus.Listen(listener, trigger);

    public void Listen<TNotification>(INotificationListener listener, Action<TNotification> action)
        where TNotification : INotification => Bus.Listen(listener, action);

    public void StopListener(INotificationListener listener) => Bus.StopListener(listener);

    public void Trigger(INotification notification) => Bus.Trigger(notification);
}
