/*
 * Carries an asset from the first request to the last answer. A LoadRequest is a small state
 * machine that the manager advances once a frame: find the bundle's name, wait for the bundle,
 * read the asset in a task, then end. Callers of the same asset name share one LoadRequest, and
 * each has a LoadEntry that converts the result to the type he asked for. Whichever way it ends,
 * End tells the entries still in the list and empties it.
 */
using Engine;

namespace Halvik.AssetManagement;

public partial class AssetBundleManager
{
    /// <summary>One caller of an asset.</summary>
    public interface ILoadEntry : IAsynchronousOperation<object>, IHandle;

    public sealed class Error(string message) : IError
    {
        public string Message { get; } = message;

        // Whoever asked tells what that means for him.
        public void Log()
        {
        }

        public override string ToString() => Message;
    }

    private sealed class LoadEntry<TAsset>(LoadRequest request, IAsynchronousOperation<TAsset> operation) : ILoadEntry where TAsset : class
    {
        public void OnComplete(object asset)
        {
            // The conversion is made for each caller, so the same asset can succeed for one and
            // fail for another who asked for a different type. Bundle is set by then, because
            // Update reports completion only after it has found the bundle.
            if (request.Bundle!.Convert<TAsset>(asset).Live is { } fitting)
                operation.OnComplete(fitting);
            else if (asset.Live is SceneObject)
                operation.OnFailed(new Error("Cannot find component of type: " + typeof(TAsset).Name + ": on GameObject"));
            else
                operation.OnFailed(new Error("Cannot convert requested object type: Requested type: " + typeof(TAsset).Name + ": Recieved type: " + asset.GetType().Name));
        }

        public void OnFailed(IError error) => operation.OnFailed(error);
        public void OnException(Exception exception) => operation.OnException(exception);
        public void OnCancel() => operation.OnCancel();
        public bool Cancel() => request.CancelLoadEntry(this);
    }

    /// <summary>An asset on its way, for all who asked for it.</summary>
    private sealed class LoadRequest(string requestedAssetName)
    {
        private readonly List<ILoadEntry> loadEntryList = [];
        private Task<object?>? request;
        private bool finished;

        /// <summary>Known once it has been fetched.</summary>
        public AssetBundle? Bundle { get; private set; }

        public void AddLoadEntry(ILoadEntry entry)
        {
            if (finished)
                throw new InvalidOperationException("It's not possible to load an asset during its own operation actions");
            loadEntryList.Add(entry);
        }

        public bool CancelLoadEntry(ILoadEntry entry)
        {
            if (finished || !loadEntryList.Remove(entry))
                return false;
            entry.OnCancel();
            return true;
        }

        /// <summary>True when it has ended, whichever way.</summary>
        public bool Update(AssetBundleManager manager)
        {
            try
            {
                if (Bundle is null)
                {
                    if (!manager.TryGetAssetBundleName(requestedAssetName, out var bundleName))
                        return End(entry => entry.OnFailed(new Error($"No bundle holds '{requestedAssetName}'.")));
                    Bundle = manager.TryGetAssetBundle(bundleName);
                }
                // Null means that the bundle or one it depends on is still missing.
                // TryGetAssetBundle has started what was not yet under way, so it is enough to ask
                // again next frame.
                if (Bundle is not { } bundle)
                    return false;
                if (request is null)
                {
                    var file = manager.GetFileName(requestedAssetName);
                    request = Task.Run(() => bundle.Load(file));
                }
                if (!request.IsCompleted)
                    return false;
            }
            catch (Exception exception)
            {
                return End(entry => entry.OnException(exception));
            }
            // A failed task wraps its exception in an AggregateException, so the inner one is
            // passed on. This must be asked before Result, which would throw for a failed task.
            if (request.Exception?.InnerException is { } failure)
                return End(entry => entry.OnException(failure));
            if (request.Result is not { } asset)
                return End(entry => entry.OnFailed(new Error($"'{requestedAssetName}' is missing in the bundle '{Bundle.Name}'.")));
            if (asset.Live is SoundClip sound)
                Host.Audio.Add(sound);
            return End(entry => entry.OnComplete(asset));
        }

        /// <summary>
        /// False when the request is already ending, which tells the manager not to remove it.
        /// </summary>
        public bool OnCancel() => !finished && End(static entry => entry.OnCancel());

        /// <summary>Each caller hears one end, whatever the others make of theirs.</summary>
        private bool End(Action<ILoadEntry> tell)
        {
            // Set before anyone is told, because a callback may call back into this request.
            // AddLoadEntry then throws and CancelLoadEntry returns false, so the list does not
            // change while it is being walked.
            finished = true;
            foreach (var entry in loadEntryList)
            {
                try
                {
                    tell(entry);
                }
                catch (Exception exception)
                {
                    Host.Faults.Report(exception, LogCategory, $"the end of loading '{requestedAssetName}'");
                }
            }
            loadEntryList.Clear();
            return true;
        }
    }
}
