/*
 * Carries one file job from the worker to its listener. Work runs the job and records success,
 * failure or exception, then hands the operation over for delivery; Execute later tells the
 * listener and releases the operation. Cancel can step in until Execute has begun to deliver. The
 * state decides which side wins, and the two subclasses differ in whether a result comes with the
 * completion.
 */
using Engine;

namespace Halvik.Io;

public partial class FileManager
{
    public enum OperationState
    {
        Active = 0,
        Complete = 1,
        Failed = 2,
        Exception = 3,
        Done = 4,
        Cancelled = 5,
        Released = 6,
    }

    /// <summary>
    /// One file being read or written. The worker settles its state, the main thread delivers the result;
    /// once cancelled or released nothing changes any more.
    /// </summary>
    public abstract class BaseOperation(IAsynchronousOperationFailure listener) : ManagedObject<FileManager>, IHandle, IExecutable
    {
        /// <summary>
        /// Makes checking and changing the state one step, so that a cancel and a result cannot
        /// both take effect.
        /// </summary>
        private readonly object gate = new();
        private OperationState currentState;
        private IError? error;
        private Exception? exception;

        public OperationState State
        {
            get => currentState;
            private set
            {
                lock (gate)
                {
                    // A late result from the worker is dropped here without an error.
                    if (!IsOver)
                        currentState = value;
                }
            }
        }

        internal bool IsOver => currentState is OperationState.Cancelled or OperationState.Released;

        /// <summary>
        /// Returns false if the operation is already over or its result has been handed out. A
        /// result that is complete but not yet delivered can still be cancelled; the listener then
        /// hears OnCancel instead.
        /// </summary>
        public bool Cancel()
        {
            lock (gate)
            {
                if (IsOver || currentState == OperationState.Done)
                    return false;
                currentState = OperationState.Cancelled;
            }
            // Runs outside the lock, so a slow listener does not hold up the worker.
            try
            {
                Manager.Live?.CancelExecution(this);
                listener.OnCancel();
            }
            finally
            {
                // Releases the operation even if the listener throws.
                Manager.Live?.ReleaseManagedObject(this);
            }
            return true;
        }

        public void Execute()
        {
            // The worker may hand in its result in the very moment of a cancel.
            if (IsOver)
                return;
            var result = currentState;
            // Set before the listener is called, so a Cancel from inside the callback returns
            // false and the listener does not get a second outcome.
            currentState = OperationState.Done;
            try
            {
                switch (result)
                {
                    case OperationState.Complete:
                        ReportCompletion();
                        break;
                    case OperationState.Failed:
                        listener.OnFailed(error!);
                        break;
                    case OperationState.Exception:
                        listener.OnException(exception!);
                        break;
                    // Reached with Active, for instance, when the work ended without calling
                    // TryComplete.
                    default:
                        throw new InvalidOperationException("Operation is in an unexpected state: " + result);
                }
            }
            finally
            {
                // The listener may have shut the manager down, which has then released everything already.
                Manager.Live?.ReleaseManagedObject(this);
            }
        }

        public override void OnShutdown()
        {
            Cancel();
            lock (gate)
                currentState = OperationState.Released;
            base.OnShutdown();
        }

        /// <summary>
        /// The work has to call TryComplete itself; returning normally does not mark the operation
        /// complete. A missing file or folder counts as a failure, any other problem as an
        /// exception.
        /// </summary>
        internal void Work(Action work, Action<BaseOperation> deliver)
        {
            try
            {
                work();
            }
            catch (Exception problem) when (problem is System.IO.FileNotFoundException or DirectoryNotFoundException or System.IO.IsolatedStorage.IsolatedStorageException)
            {
                // Stored before the state changes, so whoever sees Failed also finds the error.
                error = new ExceptionError(problem);
                State = OperationState.Failed;
            }
            catch (Exception problem)
            {
                exception = problem;
                State = OperationState.Exception;
            }
            // A cancelled operation has already told its listener and needs no delivery.
            if (!IsOver)
                deliver(this);
        }

        /// <summary>Whether the work still counts. From here on a cancel no longer stops it.</summary>
        private protected bool TrySettle(Action? store = null)
        {
            lock (gate)
            {
                if (IsOver)
                    return false;
                // Storing under the lock ties the data to the state: Complete is not set before
                // the data is there, and after a cancel nothing is stored.
                store?.Invoke();
                currentState = OperationState.Complete;
                return true;
            }
        }

        private protected abstract void ReportCompletion();
    }

    public sealed class Operation(IAsynchronousOperation asynchronousOperation) : BaseOperation(asynchronousOperation)
    {
        /// <summary>
        /// The answer tells the work whether it was cancelled in the meantime.
        /// </summary>
        internal bool TryComplete() => TrySettle();
        private protected override void ReportCompletion() => asynchronousOperation.OnComplete();
    }

    public sealed class Operation<TData>(IAsynchronousOperation<TData> asynchronousOperation) : BaseOperation(asynchronousOperation)
    {
        private TData? data;

        /// <summary>
        /// A result that comes after a cancel is dropped without notice.
        /// </summary>
        internal void TryComplete(TData result) => TrySettle(() => data = result);
        /// <summary>
        /// Runs for the Complete state, which TryComplete sets after storing the data.
        /// </summary>
        private protected override void ReportCompletion() => asynchronousOperation.OnComplete(data!);
    }
}
