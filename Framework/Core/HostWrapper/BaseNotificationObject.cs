/*
 * Lets a data asset send and receive notifications. Create makes the asset and calls Setup, which
 * fetches the NotificationManager from the initialiser; until then the bus throws. Reset and
 * Dispose both take the asset off the manager's listeners. The generic variant takes a proxy as
 * well and blocks the setup without one.
 */
using Engine;
using Halvik.NotificationManagement;
using Halvik.Pattern;

namespace Halvik.HostWrapper;

/// <summary>A data asset bound to an initialiser, with the bus at hand.</summary>
public abstract class BaseNotificationObject : HostScriptableObject, IBusMember
{
    private NotificationManager? notificationManager;

    protected IInitialiser? initialiser { get; private set; }

    IListenAndNotify IBusMember.Bus =>
        notificationManager.Live ?? throw new InvalidOperationException($"Set {GetType().Name} up before using its notifications.");

    public static TController Create<TController>(IInitialiser initialiser) where TController : BaseNotificationObject, new()
    {
        var controller = Make<TController>();
        controller.Setup(initialiser);
        return controller;
    }

    /// <summary>
    /// An override has to call this one, or the bus stays unavailable.
    /// </summary>
    protected virtual void Setup(IInitialiser initialiser)
    {
        this.initialiser = initialiser;
        notificationManager = initialiser.GetManager<NotificationManager>();
    }

    /// <summary>
    /// The manager is kept, so the asset can listen again afterwards without a new Setup.
    /// </summary>
    public override void Reset()
    {
        base.Reset();
        notificationManager.Live?.StopListener(this);
    }

    public override void Dispose()
    {
        // The manager may be gone before the asset; then there is nothing to leave.
        notificationManager.Live?.StopListener(this);
        base.Dispose();
    }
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
    /// Catches a call that forgets the proxy and names no controller type.
    /// </summary>
    public static BaseNotificationObject<TProxy> Create(IInitialiser initialiser) =>
        throw new InvalidOperationException("Call Create(initialiser, proxy) instead.");

    public virtual void Setup(IInitialiser initialiser, TProxy proxy)
    {
        // Calls the base version directly, because the override in this class throws.
        base.Setup(initialiser);
        this.proxy = proxy;
    }

    /// <summary>
    /// Sealed so that no subclass can reopen a setup without a proxy. The inherited Create with one
    /// argument and a controller type ends here too.
    /// </summary>
    protected sealed override void Setup(IInitialiser initialiser) =>
        throw new InvalidOperationException("Incorrect version of Setup() called.");

    public override void Dispose()
    {
        // Lets go of the proxy without disposing it; it belongs to the owner.
        proxy = default;
        base.Dispose();
    }
}
