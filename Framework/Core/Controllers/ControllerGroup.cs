/*
 * Collects controllers and tells once when the last of them has reported ready. RegisterController
 * puts each into a waiting set and listens to it; each report takes one out, and when the set is
 * empty the final call is deferred to Update. Only that call sets allControllersInitialised, which
 * closes registration and opens unregistration until Reset.
 */
namespace Halvik.Pattern;

/// <summary>Tells when all of its controllers are ready. There is one of each type, and it waits for those, too, that were ready before they joined.</summary>
public class ControllerGroup : HostScriptableObject
{
    private readonly Dictionary<Type, IController> controllersByType = [];
    private readonly HashSet<IController> initialisingControllers = [];

    public event Action? onAllControllersInitialised;

    public bool allControllersInitialised { get; private set; }

    public static ControllerGroup Create(Action? onAllControllersInitialised) =>
        Make<ControllerGroup>(group => group.onAllControllersInitialised = onAllControllersInitialised);

    public void RegisterController(IController controller)
    {
        if (allControllersInitialised)
            throw new InvalidOperationException("Cannot add any controllers to a group once it's fully initialised.");
        // Throws if a controller of the same type is registered, before the waiting set or the
        // event has been touched.
        controllersByType.Add(controller.GetType(), controller);
        initialisingControllers.Add(controller);
        controller.onInitialisationComplete += OnControllerInitialised;
    }

    public void UnregisterController(IController controller)
    {
        // The check for an empty waiting set runs only when a controller reports. Taking out the
        // last awaited one earlier would leave nothing to set it off.
        if (!allControllersInitialised)
            throw new InvalidOperationException("Cannot unregister controllers during initialisation.");
        controller.onInitialisationComplete -= OnControllerInitialised;
        controllersByType.Remove(controller.GetType());
        initialisingControllers.Remove(controller);
    }

    public void ForeachController<TController>(Action<TController> onExecute) where TController : IController
    {
        // Casts and does not filter, so every controller in the group must be a TController. The
        // callback must not register controllers, as that would break the running loop.
        foreach (var controller in controllersByType.Values)
            onExecute((TController)controller);
    }

    /// <summary>Waits for everybody anew.</summary>
    public override void Reset()
    {
        base.Reset();
        allControllersInitialised = false;
        initialisingControllers.Clear();
        // The group keeps its subscriptions from RegisterController, so only the waiting set has
        // to be filled again.
        foreach (var controller in controllersByType.Values)
        {
            controller.Reset();
            initialisingControllers.Add(controller);
        }
    }

    public override void Dispose()
    {
        // The group owns its controllers: they are disposed of together with it.
        foreach (var controller in controllersByType.Values)
            controller.Dispose();
        allControllersInitialised = false;
        controllersByType.Clear();
        initialisingControllers.Clear();
        base.Dispose();
    }

    private void OnControllerInitialised(IController controller)
    {
        initialisingControllers.Remove(controller);
        if (initialisingControllers.Count == 0)
            GetAsynchronousExecutors().DeferExecution(OnAllControllersInitialised, UpdateType.Update);
    }

    private void OnAllControllersInitialised()
    {
        allControllersInitialised = true;
        onAllControllersInitialised?.Invoke();
    }
}
