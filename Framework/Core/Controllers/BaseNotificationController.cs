/*
 * Gives controllers a ready state and an event that tells of it, once for plain controllers and
 * once for those with a proxy. Setup makes a wrapper that keeps the state. When a subclass sets
 * isInitialised to true, the wrapper waits for a deferred Update call, then runs
 * OnInitialisationComplete and raises the event.
 */
using Halvik.HostWrapper;

namespace Halvik.Pattern;

/// <summary>A controller that listens to the bus. It sets <see cref="isInitialised"/> when it is ready.</summary>
public abstract class BaseNotificationController : BaseNotificationObject, IController
{
    private ControllerInitialisationWrapper<BaseNotificationController>? initialisationWrapper;

    public virtual event Action<IController>? onInitialisationComplete;

    public virtual bool isInitialised
    {
        get => initialisationWrapper?.isInitialised ?? false;
        // Before Setup and after Dispose there is no wrapper, and setting this does nothing.
        // Setting true only starts the wait, so the getter still says false until the deferred
        // call; setting false cancels that call.
        protected set => initialisationWrapper?.isInitialised = value;
    }

    protected override void Setup(IInitialiser initialiser)
    {
        base.Setup(initialiser);
        initialisationWrapper = new(this, GetAsynchronousExecutors(), _ =>
        {
            // The controller's own hook runs before the listeners, so they find its work done. The
            // state already reads as initialised in both.
            OnInitialisationComplete();
            onInitialisationComplete?.Invoke(this);
        });
    }

    protected abstract void OnInitialisationComplete();

    public override void Dispose()
    {
        DisposableHelper.DisposeAndMakeDefault(ref initialisationWrapper);
        onInitialisationComplete = null;
        base.Dispose();
    }
}

/// <summary>A controller that acts through a proxy of its owner.</summary>
public abstract class BaseNotificationController<TProxy> : BaseNotificationObject<TProxy>, IController<TProxy> where TProxy : IProxy
{
    private ControllerInitialisationWrapper<BaseNotificationController<TProxy>>? initialisationWrapper;

    public virtual event Action<IController>? onInitialisationComplete;

    public virtual bool isInitialised
    {
        get => initialisationWrapper?.isInitialised ?? false;
        protected set => initialisationWrapper?.isInitialised = value;
    }

    public override void Setup(IInitialiser initialiser, TProxy proxy)
    {
        base.Setup(initialiser, proxy);
        // Setup has to run before isInitialised is set, or the wish to be ready is lost.
        initialisationWrapper = new(this, GetAsynchronousExecutors(), _ =>
        {
            OnInitialisationComplete();
            onInitialisationComplete?.Invoke(this);
        });
    }

    protected abstract void OnInitialisationComplete();

    public override void Dispose()
    {
        DisposableHelper.DisposeAndMakeDefault(ref initialisationWrapper);
        onInitialisationComplete = null;
        base.Dispose();
    }
}
