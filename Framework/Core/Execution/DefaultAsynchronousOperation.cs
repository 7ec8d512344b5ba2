using Engine;

namespace Halvik;

/// <summary>
/// The four ends of an operation as handlers. This is a value: a copy, also one made by passing it as an interface,
/// keeps the handlers it had and does not hear of later ones.
/// </summary>
public struct DefaultAsynchronousOperation : IAsynchronousOperation
{
    public event Action? completionAction;
    public event Action<IError>? failedAction;
    public event Action<Exception>? exceptionAction;
    public event Action? cancelAction;

    public DefaultAsynchronousOperation(Action? onCompletion) => completionAction = onCompletion;

    public DefaultAsynchronousOperation(IAsynchronousOperation other) : this(other.OnComplete, other)
    {
    }

    public DefaultAsynchronousOperation(Action? onCompletion, IAsynchronousOperationFailure other)
    {
        completionAction = onCompletion;
        failedAction = other.OnFailed;
        exceptionAction = other.OnException;
        cancelAction = other.OnCancel;
    }

    public readonly void OnComplete() => completionAction?.Invoke();

    public readonly void OnFailed(IError error) => UnhandledOutcome.Fail(failedAction, error);

    public readonly void OnException(Exception exception) => UnhandledOutcome.Throw(exceptionAction, exception);

    public readonly void OnCancel() => cancelAction?.Invoke();
}

/// <inheritdoc cref="DefaultAsynchronousOperation"/>
public struct DefaultAsynchronousOperation<TData> : IAsynchronousOperation<TData>
{
    public event Action<TData>? completionAction;
    public event Action<IError>? failedAction;
    public event Action<Exception>? exceptionAction;
    public event Action? cancelAction;

    public DefaultAsynchronousOperation(Action<TData>? onCompletion) => completionAction = onCompletion;

    public DefaultAsynchronousOperation(IAsynchronousOperation<TData> other) : this(other.OnComplete, other)
    {
    }

    public DefaultAsynchronousOperation(Action<TData>? onCompletion, IAsynchronousOperationFailure other)
    {
        completionAction = onCompletion;
        failedAction = other.OnFailed;
        exceptionAction = other.OnException;
        cancelAction = other.OnCancel;
    }

    public readonly void OnComplete(TData data) => completionAction?.Invoke(data);

    public readonly void OnFailed(IError error) => UnhandledOutcome.Fail(failedAction, error);

    public readonly void OnException(Exception exception) => UnhandledOutcome.Throw(exceptionAction, exception);

    public readonly void OnCancel() => cancelAction?.Invoke();
}

/// <summary>What becomes of a failure or an exception that nobody handles: the game goes on, and it is written down.</summary>
internal static class UnhandledOutcome
{
    public static void Fail(Action<IError>? handlers, IError error)
    {
        if (handlers is null)
            error.Log();
        else
            handlers(error);
    }

    public static void Throw(Action<Exception>? handlers, Exception exception)
    {
        if (handlers is null)
            Host.Faults.Report(exception, OperationLog.Category, "nobody handled this");
        else
            handlers(exception);
    }
}
