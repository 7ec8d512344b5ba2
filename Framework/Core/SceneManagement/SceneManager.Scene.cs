/*
 * Gives callers a handle on one scene, from its loading to its end. A scene goes from Loading to
 * Loaded and then Unloaded, or from Loading to Cancelled or Failed; AdditiveSceneLoader and
 * CreateScene complete it. The handle of a main scene is different: ChangeMainScene gives it the
 * host scene but leaves it Loading, so that the take-over does not unload it. A loaded scene that
 * is shut down joins the manager's unloadSceneList, which the manager empties when it is next
 * activated or shut down.
 */
using Engine;
using HostScene = Engine.Scene;

namespace Halvik;

public sealed partial class SceneManager
{
    /// <summary>A scene that is loaded or has been made.</summary>
    public interface IScene
    {
        string Name { get; }
        IReadOnlyList<SceneObject> RootGameObjectList { get; }
        void TransferRootGameObjects(IEnumerable<SceneObject> rootGameObjectList);
        SceneObject CreateGameObject();
        SceneObject CreateGameObject(string name);
        void Unload(bool destroyGameObjects);

        /// <summary>Keeps the scene when the main scene changes.</summary>
        void Persist();

        /// <summary>Switches off what is on, or switches on again exactly what that switched off.</summary>
        void SetActive(bool active);
    }

    /// <summary>A scene on its way. A change of the main scene cannot be cancelled.</summary>
    public interface ISceneLoadHandle : IHandle
    {
        /// <summary>Why nothing came of it; none while all is well.</summary>
        IError? Failure { get; }
    }

    /// <summary>One scene that the manager loads or has made. Two scenes of one name have a handle each.</summary>
    public sealed class Scene : ManagedObject<SceneManager>, IScene, ISceneLoadHandle
    {
        /// <summary>
        /// Only the roots that SetActive(false) switched off itself; those that were already off
        /// are not in it.
        /// </summary>
        private readonly HashSet<SceneObject> disabledRootGameObject = [];
        private bool isActive = true;
        private bool isMainScene;
        private HostScene? hostScene;
        private State state = State.Loading;
        /// <summary>
        /// Runs at most once, and is dropped as soon as the load completes or fails.
        /// </summary>
        private Action? cancelAction;

        public enum State
        {
            Loading = 0,
            Loaded = 1,
            Unloaded = 2,
            Cancelled = 3,
            Failed = 4,
        }

        public State CurrentState => state;

        /// <summary>
        /// A cancelled load has none either, so its absence does not prove success.
        /// </summary>
        public IError? Failure { get; private set; }

        public string Name => HostScene.Name;

        public IReadOnlyList<SceneObject> RootGameObjectList => HostScene.Roots;

        /// <summary>
        /// Reading it too early throws, and so do Name, RootGameObjectList and the creation of
        /// objects, which rest on it. Setting it leaves the state alone, unlike Complete.
        /// </summary>
        internal HostScene HostScene
        {
            get => hostScene ?? throw new InvalidOperationException("The scene has not been loaded yet. Wait for its completion.");
            set => hostScene = value;
        }

        /// <summary>
        /// Answers false once the load has ended in whatever way, and for a main scene. The state
        /// changes before the release, so a shutdown that follows does not cancel again.
        /// </summary>
        public bool Cancel()
        {
            if (state != State.Loading || isMainScene)
                return false;
            BecomeCancelled();
            Manager.Live?.ReleaseManagedObject(this);
            return true;
        }

        /// <summary>
        /// Does nothing while the scene still loads; that is what Cancel is for. A second call does
        /// nothing either.
        /// </summary>
        public void Unload(bool destroyGameObjects)
        {
            if (state != State.Loaded)
                return;
            UnloadInternal(destroyGameObjects);
            Manager.Live?.ReleaseManagedObject(this);
        }

        public void Persist() => Manager.Live?.PersistManagedObject(this);

        /// <summary>
        /// With root A on and root B off, false switches off A alone, and true later switches on A
        /// but not B. Repeating the same value changes nothing.
        /// </summary>
        public void SetActive(bool active)
        {
            if (active == isActive)
                return;
            isActive = active;
            if (active)
            {
                foreach (var root in disabledRootGameObject)
                    root.Active = true;
                // Otherwise the next round would also switch on roots that somebody else had
                // turned off since.
                disabledRootGameObject.Clear();
                return;
            }
            foreach (var root in RootGameObjectList.ToArray())
            {
                if (!root.Active)
                    continue;
                disabledRootGameObject.Add(root);
                root.Active = false;
            }
        }

        public void TransferRootGameObjects(IEnumerable<SceneObject> rootGameObjectList)
        {
            // Copied first, because the list may be another scene's own roots, which shrink as
            // they move.
            foreach (var root in rootGameObjectList.ToArray())
                root.MoveToScene(HostScene);
        }

        public SceneObject CreateGameObject() => CreateGameObject("Game Object");

        public SceneObject CreateGameObject(string name) => HostScene.Place(new SceneObject(name));

        /// <summary>
        /// A scene still loading becomes cancelled, and its loader unloads it on arrival. A loaded
        /// one is only queued, so it stays until the manager empties the list.
        /// </summary>
        public override void OnShutdown()
        {
            if (state == State.Loading)
                BecomeCancelled();
            if (state == State.Loaded && Manager.Live is { } manager)
                manager.unloadSceneList.Add(this);
            base.OnShutdown();
        }

        public override string ToString() => $"[Scene: name={hostScene?.Name}, state={state}]";

        /// <summary>
        /// The state is checked and set first, so a scene that is both queued and unloaded by hand
        /// goes only once.
        /// </summary>
        internal void UnloadInternal(bool destroyGameObjects)
        {
            if (state != State.Loaded)
                return;
            state = State.Unloaded;
            if (destroyGameObjects)
            {
                // All roots are switched off before the first is destroyed, so none is still
                // active while its neighbours vanish.
                var roots = RootGameObjectList.ToArray();
                foreach (var root in roots)
                    root.Active = false;
                foreach (var root in roots)
                    root.DestroyNow();
            }
            Host.Scenes.UnloadAsync(HostScene);
        }

        internal void CancelWith(Action? action) => cancelAction = action;

        internal void BecomeMainScene() => isMainScene = true;

        internal void Complete(HostScene scene)
        {
            hostScene = scene;
            cancelAction = null;
            state = State.Loaded;
        }

        /// <summary>
        /// The reason is set before the state and the release, so whoever sees Failed can read it.
        /// The scene never counts as loaded, so Unload and OnShutdown leave it alone.
        /// </summary>
        internal void Fail(IError error)
        {
            cancelAction = null;
            Failure = error;
            state = State.Failed;
            Manager.Live?.ReleaseManagedObject(this);
        }

        private void BecomeCancelled()
        {
            state = State.Cancelled;
            // Taken out before it runs: if the action calls Cancel again, the state is already
            // Cancelled and nothing happens twice.
            var cancel = cancelAction;
            cancelAction = null;
            cancel?.Invoke();
        }
    }
}
