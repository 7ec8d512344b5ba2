namespace Halvik.Networking;

/// <summary>The ways in which a network call can end badly.</summary>
public interface INetworkOperationCommon<TStatus>
{
    void OnIncomplete(TStatus status);
    void OnTimeout();
    void OnFailed(IError error);
    void OnException(Exception exception);
    void OnCancel();
}

/// <summary>Hears how a network call has ended.</summary>
public interface INetworkOperation<TStatus> : INetworkOperationCommon<TStatus>
{
    void OnComplete(TStatus status);
}

/// <inheritdoc cref="INetworkOperation{TStatus}"/>
public interface INetworkOperation<TStatus, TData> : INetworkOperationCommon<TStatus>
{
    void OnComplete(TStatus status, TData data);
}
