using Engine;

namespace Halvik.Utilities.Adverts;

public abstract partial class AdvertManager
{
    // The platform holds the callbacks. What it has let go of needs no telling.
    private readonly HashSet<WeakReference<ManagedSafeAction>> safeActions = [];

    public interface IDeactivableAction
    {
        void Deactivate();
    }

    public interface ISafeAction
    {
        void Invoke();
    }

    public interface ISafeAction<in T>
    {
        void Invoke(T value);
    }

    public interface ISafeAction<in T1, in T2>
    {
        void Invoke(T1 value1, T2 value2);
    }

    /// <summary>Runs an action on the main thread, however late. This one is never dropped.</summary>
    public void SafeInvoke(Action? action) => Queue.Live?.EnqueueExecution(action);

    public void SafeInvoke<T>(T value, Action<T>? action) => Queue.Live?.EnqueueExecution(value, action);

    public void SafeInvoke<T1, T2>(T1 value1, T2 value2, Action<T1, T2>? action) => Queue.Live?.EnqueueExecution(value1, value2, action);

    // A platform outlives the manager, and may have news after its end.
    private ExecutionManager? Queue => ((BaseManager)this).Initialiser.Live?.ExecutionManager;

    private void DropCallbacks()
    {
        foreach (var reference in safeActions)
        {
            if (reference.TryGetTarget(out var action))
                action.Deactivate();
        }
        safeActions.Clear();
    }

    private void ForgetLostCallbacks() => safeActions.RemoveWhere(reference => !reference.TryGetTarget(out _));

    /// <summary>
    /// A callback for the platform. Called from any thread, it runs on the main one; once the manager is deactivated it does nothing,
    /// since whoever waited for it has gone with the scene.
    /// </summary>
    public abstract class ManagedSafeAction : IDeactivableAction, IExecutable
    {
        protected readonly AdvertManager Manager;
        protected readonly WeakReference<ManagedSafeAction> WeakReference;
        private Action? pending;

        protected ManagedSafeAction(AdvertManager manager)
        {
            Manager = manager;
            WeakReference = new WeakReference<ManagedSafeAction>(this);
            manager.safeActions.Add(WeakReference);
        }

        public virtual void Deactivate()
        {
            Clear();
            pending = null;
        }

        public virtual void Execute()
        {
            Manager.safeActions.Remove(WeakReference);
            var completion = pending;
            pending = null;
            completion?.Invoke();
        }

        protected abstract void Clear();

        protected void Enqueue(Action completion)
        {
            pending = completion;
            Manager.Queue.Live?.EnqueueExecution(this);
        }
    }

    public class SafeAction(AdvertManager manager, Action action) : ManagedSafeAction(manager), ISafeAction
    {
        private Action? action = action;

        public void Invoke() => Enqueue(() => action?.Invoke());
        protected override void Clear() => action = null;
    }

    public class SafeAction<T>(AdvertManager manager, Action<T> action) : ManagedSafeAction(manager), ISafeAction<T>
    {
        private Action<T>? action = action;

        public void Invoke(T value) => Enqueue(() => action?.Invoke(value));
        protected override void Clear() => action = null;
    }

    public class SafeAction<T1, T2>(AdvertManager manager, Action<T1, T2> action) : ManagedSafeAction(manager), ISafeAction<T1, T2>
    {
        private Action<T1, T2>? action = action;

        public void Invoke(T1 value1, T2 value2) => Enqueue(() => action?.Invoke(value1, value2));
        protected override void Clear() => action = null;
    }
}
