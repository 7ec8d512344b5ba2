/*
 * Ties an engine component to one manager and lends it that manager's notification bus.
 * OnInitialise binds the component; from then on the listening and triggering methods go through
 * Owner to the manager, and they throw while no live manager is bound. OnShutdown, which Dispose
 * also runs, ends the component's own listening, unbinds it and destroys it.
 */
using Engine;
using Halvik.NotificationManagement;

namespace Halvik;

/// <summary>A component that a manager owns. It vanishes with its disposal; its object stays.</summary>
public abstract class ManagedBehaviour<TManager> : HostBehaviour, IManaged<TManager>, IListenAndNotify where TManager : Manager
{
    public TManager? Manager { get; private set; }

    /// <summary>
    /// Null while no live manager is bound, where Owner would throw.
    /// </summary>
    public Initialiser? Initialiser => Manager.Live?.Initialiser;

    private TManager Owner =>
        Manager.Live ?? throw new InvalidOperationException($"Register {GetType().Name} with a manager before using it.");

    public virtual void OnInitialise(TManager ownerManager)
    {
        if (Manager != null)
            throw new InvalidOperationException("Object has already been registered with a manager");
        Manager = ownerManager;
    }

    /// <summary>Unbinds and destroys the component. Harmless when it is not bound.</summary>
    public virtual void OnShutdown()
    {
        // A plain reference test: a manager that is no longer live still counts as bound here, so
        // the component goes on to be destroyed.
        if ((object?)Manager is null)
            return;
        // Forget is reached through the manager, so the binding is dropped only afterwards. It is
        // dropped before Destroy, so a shutdown that starts from there returns at the test above.
        Manager.Live?.Forget(this);
        Manager = null;
        Destroy();
    }

    public void Dispose()
    {
        OnShutdown();
        GC.SuppressFinalize(this);
    }

    public bool IsListening<TNotification>(INotificationListener listener) where TNotification : INotification =>
        Owner.IsListening<TNotification>(listener);

    public void StopListener<TNotification>(INotificationListener listener) where TNotification : INotification =>
        Owner.StopListener<TNotification>(listener);

    public void Listen<TNotification>(INotificationListener listener, Action<TNotification> action, Predicate<TNotification> predicate)
        where TNotification : INotification => Owner.Listen<TNotification>(listener, action, predicate);

    public void Listen<TActionNotification, TPredicateNotification>(
        INotificationListener listener, Action<TActionNotification> action, Predicate<TPredicateNotification> predicate)
        where TActionNotification : INotification
        where TPredicateNotification : INotification =>
        Owner.Listen<TActionNotification, TPredicateNotification>(listener, action, predicate);

    public void Listen<TNotification>(INotificationListener listener, INotificationTrigger<TNotification> trigger)
        where TNotification : INotification => Owner.Listen(listener, trigger);

    public void Listen<TNotification>(INotificationListener listener, Action<TNotification> action)
        where TNotification : INotification => Owner.Listen(listener, action);

    public void StopListener(INotificationListener listener) => Owner.StopListener(listener);

    public void Trigger(INotification notification) => Owner.Trigger(notification);
}
