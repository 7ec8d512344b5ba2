/*
 * Ties one delegate to one kind of pass and tracks whether it still runs. Create only stores the
 * callbacks and the kind; BeginExecution registers HandleUpdate with the host, which then calls it
 * in the passes of that kind. A Finished answer leads to OnComplete and a Cancel to OnCancel, and
 * isExecuting keeps one run from reporting both. EndExecution takes the registration back.
 */
using Engine;

namespace Halvik;

/// <summary>Calls one method in every pass of its kind until it has finished.</summary>
public class UpdateExecutor : BaseExecutor<UpdateExecutor>
{
    private Callbacks updateCallbacks = new();
    private UpdateType updateType;
    private UpdateState currentUpdateState = UpdateState.Updating;
    private bool isExecuting;

    public override bool IsExecuting => isExecuting;

    private protected override BaseExecutor<UpdateExecutor>.Callbacks callbacks => updateCallbacks;

    protected override string debugInfo => $"{updateCallbacks.onUpdate?.Target}.{updateCallbacks.onUpdate?.Method.Name}";

    public static UpdateExecutor Create(UpdateDelegate updateDelegate, UpdateType updateType) =>
        Create(new Callbacks { onUpdate = updateDelegate }, updateType);

    /// <summary>Makes an executor. It begins when a collection starts it.</summary>
    public static UpdateExecutor Create(Callbacks callbacks, UpdateType updateType)
    {
        var executor = Make<UpdateExecutor>();
        executor.updateCallbacks = callbacks;
        executor.updateType = updateType;
        return executor;
    }

    public override bool Cancel()
    {
        if (!isExecuting)
            throw new InvalidOperationException("Cannot cancel an update-executor that isn't currently executing.");
        // Cleared before OnCancel, so a handler that disposes this executor does not cancel it a
        // second time.
        isExecuting = false;
        OnCancel();
        return true;
    }

    public override void Dispose()
    {
        // Cancel throws when nothing runs, so it is called only during a run.
        if (isExecuting)
            Cancel();
        base.Dispose();
    }

    protected override void BeginExecution(HostAsyncExecution executionHandler)
    {
        base.BeginExecution(executionHandler);
        isExecuting = true;
        // Delegates compare by object and method, so the HandleUpdate bound here equals the one
        // bound anew in EndExecution.
        executionHandler.AddUpdateDelegate(HandleUpdate, updateType);
    }

    protected override void EndExecution()
    {
        // While the program ends, the passes may be gone before their members.
        executionHandler.Live?.RemoveUpdateDelegate(HandleUpdate, updateType);
        base.EndExecution();
    }

    private UpdateState HandleUpdate()
    {
        currentUpdateState = updateCallbacks.HandleUpdate();
        // The callback may have cancelled this executor during its own call. The flag is then
        // already false, and completion is not reported on top of the cancel.
        if (currentUpdateState == UpdateState.Finished && isExecuting)
        {
            isExecuting = false;
            OnComplete();
        }
        // A Finished answer also makes the UpdateCollection drop this delegate.
        return currentUpdateState;
    }

    public new class Callbacks : BaseExecutor<UpdateExecutor>.Callbacks
    {
        public UpdateDelegate? onUpdate;

        /// <summary>An update that throws is called again in the next pass.</summary>
        public UpdateState HandleUpdate()
        {
            try
            {
                return onUpdate!();
            }
            catch (Exception exception)
            {
                Report(exception);
                return UpdateState.Updating;
            }
        }

        private void Report(Exception exception)
        {
            // A live component is named by its path, another target by its type, and a method
            // without a target by an empty text.
            var where = onUpdate?.Target.Live is Component part ? part.Path : onUpdate?.Target?.GetType().Name ?? "";
            Host.Faults.Report(exception, where, onUpdate?.Method.Name ?? nameof(onUpdate));
        }
    }
}
