/*
 * Runs one additive load as a coroutine: it waits for a free slot, loads the scene at once or in
 * the background, then settles the handle. LoadSceneAdditive builds the loader, enters the name in
 * loadingSceneMap and runs BeginLoad. The loaders share the manager's loadingSceneCount, which
 * limits how many load together. Each way out of BeginLoad must give back its slot, if it took
 * one, and its entry in the map.
 */
using System.Collections;
using Engine;
using HostScene = Engine.Scene;

namespace Halvik;

public sealed partial class SceneManager
{
    /// <summary>Loads one scene beside the others, when its turn has come.</summary>
    private sealed class AdditiveSceneLoader
    {
        private readonly SceneManager manager;
        private readonly string sceneName;
        private readonly Scene scene;
        private readonly bool synchronous;
        private readonly Action<IScene?>? completionAction;

        public AdditiveSceneLoader(
            SceneManager manager, string sceneName, Scene scene, bool synchronous, Action<IScene?>? completionAction, Action? cancelAction)
        {
            this.manager = manager;
            this.sceneName = sceneName;
            this.scene = scene;
            this.synchronous = synchronous;
            this.completionAction = completionAction;
            // The handle runs the cancel action itself. A cancelled load does not call
            // completionAction.
            scene.CancelWith(cancelAction);
        }

        public IEnumerator BeginLoad()
        {
            // Looks again each frame. With a limit of 1, a second load waits until the first has
            // ended, but a cancelled one leaves the queue at once.
            while (manager.loadingSceneCount >= manager.maxmimumLoadingSceneCount && scene.CurrentState != Scene.State.Cancelled)
                yield return null;
            if (scene.CurrentState == Scene.State.Cancelled)
            {
                // The map is a list and may hold a name twice; this removes one entry, so another
                // load of the same scene stays listed.
                manager.loadingSceneMap.Remove(sceneName);
                yield break;
            }

            HostScene? loaded;
            Exception? failure;
            // Nothing yields between the end of the wait and this line, so two loaders cannot take
            // the same slot.
            manager.loadingSceneCount++;
            if (synchronous)
            {
                (loaded, failure) = LoadNow();
                // The completion comes a frame later, when the caller already has the handle, and
                // until then the load can still be cancelled.
                yield return null;
            }
            else
            {
                var request = Host.Scenes.LoadAsync(sceneName);
                yield return request;
                (loaded, failure) = (request.Scene, request.Failure);
            }
            // Freed before the completion action runs, so an exception there cannot keep the slot.
            manager.loadingSceneCount--;

            // Cancelling does not stop a load that has begun, so its scene is removed here once it
            // has arrived.
            if (scene.CurrentState == Scene.State.Cancelled)
            {
                manager.loadingSceneMap.Remove(sceneName);
                if (loaded is not null)
                    Host.Scenes.Unload(loaded);
            }
            else if (loaded is not null)
            {
                // The handle is filled first, so that the completion action and the listeners can
                // use the scene's name and roots.
                scene.Complete(loaded);
                Complete(scene);
                manager.Announce(new SceneLoadedNotification(scene));
            }
            else
            {
                scene.Fail(new LogError(LogCategory, failure?.Message ?? $"Scene '{sceneName}' could not be loaded."));
                Complete(null);
            }
        }

        /// <summary>
        /// Returns the exception as a value, so that BeginLoad runs on and gives back its slot.
        /// </summary>
        private (HostScene?, Exception?) LoadNow()
        {
            try
            {
                return (Host.Scenes.Load(sceneName), null);
            }
            catch (Exception exception)
            {
                Host.Log.Error($"{LogCategory}: {exception.Message}");
                return (null, exception);
            }
        }

        private void Complete(IScene? result)
        {
            try
            {
                completionAction?.Invoke(result);
            }
            finally
            {
                // Removed even when the action throws, and only after it: during the action
                // IsManagedSceneLoad still answers true.
                manager.loadingSceneMap.Remove(sceneName);
            }
        }
    }
}
