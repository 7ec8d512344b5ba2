namespace Halvik;

/// <summary>How an operation whose result comes later can end without one.</summary>
public interface IAsynchronousOperationFailure
{
    void OnFailed(IError error);
    void OnException(Exception exception);
    void OnCancel();
}

public interface IAsynchronousOperation : IAsynchronousOperationFailure
{
    void OnComplete();
}

public interface IAsynchronousOperation<TData> : IAsynchronousOperationFailure
{
    void OnComplete(TData data);
}

public static class OperationLog
{
    public static readonly string Category = "Halvik.AsynchronousOperation";
}
