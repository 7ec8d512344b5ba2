namespace Halvik.Cache;

public partial class CacheManager
{
    /// <summary>Gives a cache file back when something done with it fails.</summary>
    public class FilePathAsynchronousOperationFailure(IFilePath filePath, Action? failureAction) : IAsynchronousOperationFailure
    {
        protected IFilePath FilePath { get; } = filePath;

        public void OnFailed(IError error) => GiveUp();
        public void OnException(Exception exception) => GiveUp();
        public void OnCancel() => GiveUp();

        private void GiveUp()
        {
            FilePath.Dispose();
            failureAction?.Invoke();
        }
    }

    public class FilePathAsynchronousOperation(IFilePath filePath, Action? successAction, Action? failureAction, bool dispose)
        : FilePathAsynchronousOperationFailure(filePath, failureAction), IAsynchronousOperation
    {
        public void OnComplete()
        {
            if (dispose)
                FilePath.Dispose();
            successAction?.Invoke();
        }
    }

    public class FilePathAsynchronousOperation<TData>(IFilePath filePath, Action<TData>? successAction, Action? failureAction, bool dispose)
        : FilePathAsynchronousOperationFailure(filePath, failureAction), IAsynchronousOperation<TData>
    {
        public void OnComplete(TData data)
        {
            if (dispose)
                FilePath.Dispose();
            successAction?.Invoke(data);
        }
    }
}
