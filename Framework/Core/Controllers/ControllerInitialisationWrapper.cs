using Engine;

namespace Halvik.Pattern;

/// <summary>Remembers how ready a controller is. That it is ready is told one pass later, when everybody had time to listen.</summary>
public sealed class ControllerInitialisationWrapper<TController>(TController controller, AsyncExecutorCollection asyncExecutors, Action<TController> onInitialised)
    : IDisposable where TController : IController
{
    public enum State
    {
        Uninitialised = 0,
        Initialising = 1,
        Initialised = 2,
    }

    private IAsyncExecutor? completionHandle;
    private State state;
    private Action<TController>? onInitialised = onInitialised;

    public bool isInitialised
    {
        get => state == State.Initialised;
        set
        {
            if (!value)
            {
                Reset();
            }
            // The controller's own reset ends whatever it runs, also this.
            else if (state == State.Uninitialised || completionHandle.Live is { IsExecuting: false })
            {
                state = State.Initialising;
                completionHandle = asyncExecutors.DeferExecution(HandleInitialisationComplete, UpdateType.Update);
            }
        }
    }

    public void HandleInitialisationComplete()
    {
        completionHandle = null;
        state = State.Initialised;
        onInitialised?.Invoke(controller);
    }

    public void Reset()
    {
        if (completionHandle.Live is { IsExecuting: true } executing)
            executing.Cancel();
        completionHandle = null;
        state = State.Uninitialised;
    }

    public void Dispose()
    {
        Reset();
        onInitialised = null;
    }
}
