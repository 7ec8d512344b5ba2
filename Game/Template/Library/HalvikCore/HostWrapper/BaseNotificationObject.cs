/*
 * Lets data assets listen and speak on the notification bus of an initialiser. Create makes the
 * asset and calls Setup, which fetches the bus; the listening methods go through Bus and throw
 * until that has happened. The generic variant also needs a proxy, so it has its own Create and
 * Setup and closes the versions without one.
 */
using Engine;
using Halvik.NotificationManagement;
using Halvik.Pattern;

namespace Halvik.HostWrapper;

/// <summary>A data asset bound to an initialiser, with the bus at hand.</summary>
public abstract class BaseNotificationObject : HostScriptableObject, IListenAndNotify
{
    private NotificationManager? notificationManager;

    protected IInitialiser? initialiser { get; private set; }

    private NotificationManager Bus =>
        notificationManager.Live ?? throw new InvalidOperationException($"Set {GetType().Name} up before using its notifications.");

    public static TController Create<TController>(IInitialiser initialiser) where TController : BaseNotificationObject, new()
    {
        var controller = Make<TController>();
        controller.Setup(initialiser);
        return controller;
    }

    protected virtual void Setup(IInitialiser initialiser)
    {
        this.initialiser = initialiser;
        // If no bus comes back, the failure shows only at the first use of Bus, not here.
        notificationManager = initialiser.GetManager<NotificationManager>();
    }

    public override void Reset()
    {
        // The base goes first, so listening that it starts for this object ends as well. The
        // initialiser and the bus are kept: after a reset the object must listen anew but needs no
        // new Setup.
        base.Reset();
        notificationManager.Live?.StopListener(this);
    }

    public override void Dispose()
    {
        // Reads the bus through Live rather than Bus, so an object that was never set up, or that
        // outlives its bus, can still be disposed.
        notificationManager.Live?.StopListener(this);
        base.Dispose();
    }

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

/// <summary>A notification object that acts through a proxy of its owner.</summary>
public abstract class BaseNotificationObject<TProxy> : BaseNotificationObject where TProxy : IProxy
{
    protected TProxy? proxy { get; private set; }

    public static TController Create<TController>(IInitialiser initialiser, TProxy proxy)
        where TController : BaseNotificationObject<TProxy>, new()
    {
        var controller = Make<TController>();
        controller.Setup(initialiser, proxy);
        return controller;
    }

    /// <summary>
    /// Catches calls without a type argument. The inherited Create with one can still be called,
    /// but it ends in the sealed Setup below, which throws.
    /// </summary>
    public static BaseNotificationObject<TProxy> Create(IInitialiser initialiser) =>
        throw new InvalidOperationException("Call Create(initialiser, proxy) instead.");

    public virtual void Setup(IInitialiser initialiser, TProxy proxy)
    {
        // The word base matters: a plain Setup(initialiser) would reach the sealed override below
        // and throw.
        base.Setup(initialiser);
        this.proxy = proxy;
    }

    protected sealed override void Setup(IInitialiser initialiser) =>
        throw new InvalidOperationException("Incorrect version of Setup() called.");

    public override void Dispose()
    {
        // The proxy goes first, so nothing that runs during the base disposal can act through it.
        proxy = default;
        base.Dispose();
    }
}
