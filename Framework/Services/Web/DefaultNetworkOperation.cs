namespace Halvik.Networking;

/// <summary>
/// The ends of a network call as handlers; an end that nobody handles passes in silence. This is a value: a copy keeps the
/// handlers it had and does not hear of later ones.
/// </summary>
public struct DefaultNetworkOperation<TStatus> : INetworkOperation<TStatus>
{
    public event Action<TStatus>? completeAction;
    public event Action<TStatus>? incompleteAction;
    public event Action? timeoutAction;
    public event Action<IError>? failedAction;
    public event Action<Exception>? exceptionAction;
    public event Action? cancelAction;

    public readonly void OnComplete(TStatus status) => completeAction?.Invoke(status);
    public readonly void OnIncomplete(TStatus status) => incompleteAction?.Invoke(status);
    public readonly void OnTimeout() => timeoutAction?.Invoke();
    public readonly void OnFailed(IError error) => failedAction?.Invoke(error);
    public readonly void OnException(Exception exception) => exceptionAction?.Invoke(exception);
    public readonly void OnCancel() => cancelAction?.Invoke();
}

/// <inheritdoc cref="DefaultNetworkOperation{TStatus}"/>
public struct DefaultNetworkOperation<TStatus, TData> : INetworkOperation<TStatus, TData>
{
    public event Action<TStatus, TData>? completeAction;
    public event Action<TStatus>? incompleteAction;
    public event Action? timeoutAction;
    public event Action<IError>? failedAction;
    public event Action<Exception>? exceptionAction;
    public event Action? cancelAction;

    public readonly void OnComplete(TStatus status, TData data) => completeAction?.Invoke(status, data);
    public readonly void OnIncomplete(TStatus status) => incompleteAction?.Invoke(status);
    public readonly void OnTimeout() => timeoutAction?.Invoke();
    public readonly void OnFailed(IError error) => failedAction?.Invoke(error);
    public readonly void OnException(Exception exception) => exceptionAction?.Invoke(exception);
    public readonly void OnCancel() => cancelAction?.Invoke();
}
