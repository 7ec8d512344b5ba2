/*
 * Runs single asset loads and ties them together in a tree. A loader ends once, by completion,
 * failure, exception or cancel; each of these goes through End, which tells the matching callback
 * and then gives up the loader's own count in Finalise. A child adds one to its parent's count and
 * gives it back when it is finalised itself, so a parent is finalised after its children. The
 * derived loaders differ only in where the result comes from: host resources and scenes, a bundle,
 * or nothing for a group.
 */
using System.Collections;
using Engine;

namespace Halvik.AssetManagement;

public sealed partial class AssetManager
{
    /// <summary>One load. It counts itself and its children, and is finalised when none of them is left.</summary>
    public abstract class AssetLoader : ManagedObject<AssetManager>, IHandle
    {
        private Action<object?>? completionAction;
        private AssetLoader? parent;
        /// <summary>
        /// The manager no longer needs to be asked to release this loader, because that has been
        /// done or the loader is being shut down.
        /// </summary>
        private bool released;
        /// <summary>
        /// The load's own end has been told. Children may still keep the loader from being
        /// finalised.
        /// </summary>
        private bool finished;

        /// <summary>
        /// Starts at 1 for the load itself. A group with two children stands at 3 and reaches 0
        /// after its own end and both of theirs.
        /// </summary>
        public int ReferenceCount { get; private set; } = 1;

        public bool Finalised => ReferenceCount == 0;

        public Action? CancelledAction { private get; set; }
        public Action<IError>? FailedAction { private get; set; }
        public Action<Exception>? ExceptionAction { private get; set; }
        public Action? FinaliseAction { private get; set; }

        /// <summary>
        /// Can be set once, and null is ignored. The parent must still be open, since a finalised
        /// one has already told its FinaliseAction.
        /// </summary>
        public AssetLoader? Parent
        {
            set
            {
                if (parent is not null)
                    throw new InvalidOperationException("Parent has already been set");
                if (value is null)
                    return;
                if (value.Finalised)
                    throw new InvalidOperationException("Parent has already finalised");
                parent = value;
                value.ReferenceCount++;
            }
        }

        /// <summary>
        /// Wrapped so that loaders of any asset type share one field. A result of the wrong type
        /// throws in the cast, which End treats like a throw from the callback.
        /// </summary>
        public void SetCompletionAction<TAsset>(Action<TAsset>? action) =>
            completionAction = action is null ? null : result => action((TAsset)result!);

        public abstract void LoadScene(string sceneName, bool synchronous);

        public abstract void Load<TAsset>(string assetName) where TAsset : class;

        /// <summary>Ends this load, not its children: each of them ends by itself.</summary>
        public virtual bool Cancel() =>
            End(static (loader, _) => loader.CancelledAction?.Invoke(), 0, reportsException: true);

        public override void OnShutdown()
        {
            if (!released)
            {
                // Set before Cancel, so that Finalise does not ask the manager to release an
                // object that is already shutting down.
                released = true;
                Cancel();
            }
            base.OnShutdown();
        }

        protected void OnComplete(object? result) =>
            End(static (loader, result) => loader.completionAction?.Invoke(result), result, reportsException: true);

        protected void OnFail(IError error) =>
            End(static (loader, error) => loader.FailedAction?.Invoke(error), error, reportsException: true);

        /// <summary>
        /// A throw from this callback is passed on without a report to the initialiser, unlike in
        /// the other ends.
        /// </summary>
        protected void OnException(Exception exception) =>
            End(static (loader, exception) => loader.ExceptionAction?.Invoke(exception), exception, reportsException: false);

        protected virtual void Finalise()
        {
            if (ReferenceCount == 0)
                throw new InvalidOperationException("Reference count error");
            // Reached once for the load's own end and once for each finalised child, in whatever
            // order they come.
            if (--ReferenceCount > 0)
                return;
            FinaliseAction?.Invoke();
            parent?.Finalise();
            // The actions above may have ended the whole game, and this loader with it.
            if (released)
                return;
            released = true;
            Manager.Live?.ReleaseManagedObject(this);
        }

        // A load whose callback throws stays open until it is cancelled or its manager ends.
        private bool End<TResult>(Action<AssetLoader, TResult> tell, TResult result, bool reportsException)
        {
            // The first end wins: a failure that arrives after a cancel is ignored.
            if (finished)
                return false;
            try
            {
                tell(this, result);
            }
            catch (Exception exception) when (reportsException)
            {
                Initialiser.Live?.InitialisationException(exception, false);
                throw;
            }
            // The callback may have cancelled this very load.
            if (finished)
                return false;
            // When the callback cancels its own load, the inner call gets this far and the outer
            // one returns false above, so the count goes down only once.
            finished = true;
            Finalise();
            return true;
        }
    }

    /// <summary>Takes resources by path and scenes by name.</summary>
    private sealed class ResourceAssetLoader : AssetLoader
    {
        private bool cancelled;
        private ResourceRequest? request;
        private SceneManager.ISceneLoadHandle? sceneLoadHandle;

        /// <summary>
        /// The scene manager reports a failed load as a null scene. A cancel that starts there
        /// comes in through cancelAction and ends this loader too.
        /// </summary>
        public override void LoadScene(string sceneName, bool synchronous) =>
            sceneLoadHandle = Manager!.SceneManager.LoadSceneAdditive(sceneName, synchronous, scene =>
            {
                if (scene is null)
                    OnFail(new LogError(LogCategory, $"Failed to load scene: '{sceneName}'."));
                else
                    OnComplete(scene);
            }, cancelAction: () => Cancel());

        public override void Load<TAsset>(string assetName)
        {
            if (string.IsNullOrEmpty(assetName))
                throw new ArgumentException("Loading an empty asset is not supported");
            var loading = Host.Resources.GetAsync<TAsset>(assetName);
            // Kept without its type, so that Cancel can reach it. WaitFor reports the outcome.
            request = loading;
            Manager!.Run(WaitFor(loading));
        }

        public override bool Cancel()
        {
            // Set before the request is cancelled, so that WaitFor stops without reporting when it
            // goes on.
            cancelled = true;
            request?.Cancel();
            // Ends this load before the scene's handle is cancelled. If that leads back here, the
            // inner call finds the load finished, and the answer of the first one is kept.
            var isFirst = base.Cancel();
            // A change of the main scene cancels the scene's load by itself, which leads back here.
            sceneLoadHandle?.Cancel();
            return isFirst;
        }

        private IEnumerator WaitFor<TAsset>(ResourceRequest<TAsset> loading) where TAsset : class
        {
            yield return loading;
            if (cancelled)
                yield break;
            // A request can end without a failure and still have no live result; that counts as a
            // failed load too.
            if (loading.Failure is { } failure)
                OnFail(new ExceptionError(failure));
            else if (loading.Result.Live is { } asset)
                OnComplete(asset);
            else
                OnFail(new LogError(LogCategory, $"Failed to load asset: '{loading.Path}'."));
        }
    }

    /// <summary>Loads nothing itself; it is there for its children.</summary>
    private sealed class GroupAssetLoader : AssetLoader
    {
        private bool cancelled;

        public override void OnInitialise(AssetManager ownerManager)
        {
            base.OnInitialise(ownerManager);
            // Started at once, so children must be attached before the routine goes on; after that
            // the group may already be finalised, and setting it as Parent throws.
            ownerManager.Run(WaitForChildren());
        }

        public override void LoadScene(string sceneName, bool synchronous) => throw Refusal();

        public override void Load<TAsset>(string assetName) => throw Refusal();

        public override bool Cancel()
        {
            cancelled = true;
            return base.Cancel();
        }

        private static InvalidOperationException Refusal() => new("Group asset loaders cannot load assets themselves");

        private IEnumerator WaitForChildren()
        {
            // Waits one step of the routine, not for the children. The group's completion callback
            // can therefore come before theirs; FinaliseAction is the one that waits for all of
            // them.
            yield return null;
            if (!cancelled)
                OnComplete(null);
        }
    }

    /// <summary>Takes assets from a downloaded bundle.</summary>
    private sealed class BundleAssetLoader(AssetBundleManager assetBundleManager) : AssetLoader
    {
        private Halvik.IHandle? handle;

        public override void LoadScene(string sceneName, bool synchronous)
        {
            RequireUnused();
            throw new NotImplementedException("Asset bundle loading is not yet implemented");
        }

        public override void Load<TAsset>(string assetName)
        {
            RequireUnused();
            // The manager throws here as long as it is not ready. That exception goes straight to
            // the caller of Load and not to ExceptionAction, and handle stays null.
            handle = assetBundleManager.LoadAsset(assetName, new Operation<TAsset>(this));
        }

        /// <summary>
        /// The base comes first: a cancel that returns through Operation.OnCancel then finds the
        /// load finished, gets false and does not cancel the handle again.
        /// </summary>
        public override bool Cancel() => base.Cancel() && handle.Live is { } running && running.Cancel();

        private void RequireUnused()
        {
            if (handle.Live is not null)
                throw new InvalidOperationException("Cannot load two assets with the same AssetLoader");
        }

        /// <summary>
        /// Passes what the bundle manager reports on to the ends of the loader, so that the rule of
        /// a single end holds here too.
        /// </summary>
        private sealed class Operation<TAsset>(BundleAssetLoader loader) : IAsynchronousOperation<TAsset>
        {
            public void OnComplete(TAsset data) => loader.OnComplete(data);
            public void OnFailed(IError error) => loader.OnFail(error);
            public void OnException(Exception exception) => loader.OnException(exception);
            public void OnCancel() => loader.Cancel();
        }
    }
}
