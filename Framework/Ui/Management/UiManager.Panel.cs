/*
 * An open panel wraps one loaded scene and the data nodes through which the game reads and changes
 * it. Open constructs it, hands it the scene's UiPanel through Take and registers it; from then on
 * input blocking, canvases and occlusion work on the lists of that root. Delayed actions run as
 * routines on the manager and are remembered here so that closing can stop them. Close goes to the
 * manager, which releases the panel and so leads to OnShutdown.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Halvik.Ui;

public abstract partial class UiManager
{
    /// <summary>An open panel. The game talks to it through its data nodes.</summary>
    public class Panel(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList) : ManagedObject<UiManager>
    {
        private readonly HashSet<Routine> delayedActionSet = [];
        private readonly List<PointerHit> hits = [];
        /// <summary>
        /// Null until Take is called; BlockInput, IsTouchOver and the canvas and occlusion members
        /// read it.
        /// </summary>
        private UiPanel root = null!;
        /// <summary>
        /// Set at the very start of OnShutdown, so a Close called by something that reacts to the
        /// shutdown does nothing.
        /// </summary>
        private bool isClosed;

        public SceneManager.IScene Scene { get; } = scene;
        public UiDataStorage Data { get; } = data;
        public UiDataStorage[] SecondaryDataList { get; } = secondaryDataList;
        public bool Persistent { get; private set; }
        public string Name => Scene.Name;

        public bool HasCameraCanvas
        {
            get
            {
                foreach (var canvas in root.CanvasList)
                {
                    if (canvas.Live is { } shown && shown.mode != CanvasMode.Overlay)
                        return true;
                }
                return false;
            }
        }

        public virtual void OnPause(bool paused)
        {
        }

        /// <summary>The panel's own data node: the one whose fields name all others.</summary>
        public T? GetPanelData<T>(string? identifer = null) where T : UiDataStorageNode => Choose(Data.GetDataStorage<T>(), identifer);

        public T? GetSecondaryPanelData<T>(string? identifer = null) where T : UiDataStorageNode =>
            Choose([.. SecondaryDataList.SelectMany(storage => storage.GetDataStorage<T>())], identifer);

        /// <summary>
        /// Searches the asset's nodes by field values and gives null when none fits. An empty
        /// customIdentifier accepts whatever custom identifier the node has.
        /// </summary>
        public T? FindDataStorageNode<T>(string identifier, string? customIdentifier = null) where T : UiDataStorageNode =>
            Data.UiAsset.UiDataStorage.OfType<T>().FirstOrDefault(node =>
                node.identifier == identifier && (string.IsNullOrEmpty(customIdentifier) || node.customIdentifier == customIdentifier));

        public List<T> FindDataStorageNodeList<T>(string identifier) where T : UiDataStorageNode =>
            [.. Data.UiAsset.UiDataStorage.OfType<T>().Where(node => node.identifier == identifier)];

        /// <summary>Runs an action after seconds of the interface's clock; closing the panel cancels it.</summary>
        public void DelayedAction(float delay, Action? action) => Start(Wait(delay, action));

        /// <summary>The same, with input blocked until then.</summary>
        public void DelayedActionBlocked(float delay, Action? action) => Start(WaitBlocked(Manager!.BlockInput(), delay, action));

        /// <summary>
        /// Sets the raycasters outright and keeps no count; the counting is done by InputBlocker,
        /// which reaches this at the first block and the last release.
        /// </summary>
        public void BlockInput(bool blocked)
        {
            foreach (var raycaster in root.LegacyRaycasterList)
            {
                if (raycaster.Live is { } legacy)
                    legacy.enabled = !blocked;
            }
            for (var i = 0; i < root.RaycasterList.Count; i++)
                root.RaycasterList[i].enabled = !blocked;
        }

        public bool IsTouchOver(Vector2 position)
        {
            for (var i = 0; i < root.RaycasterList.Count; i++)
            {
                root.RaycasterList[i].Raycast(position, hits);
                if (hits.Count > 0)
                    return true;
            }
            return false;
        }

        public void ToggleCanvas(bool toggle)
        {
            foreach (var canvas in root.CanvasList)
            {
                if (canvas.Live is { } shown)
                    shown.Object.Active = toggle;
            }
        }

        public void SceneSetActive(bool active) => Scene.SetActive(active);
        public void UnloadScene() => Scene.Unload(true);

        /// <summary>Two buttons may close the same panel; the second one finds it closed.</summary>
        public void Close()
        {
            if (!isClosed)
                Manager!.Close(this);
        }

        public bool GetOcclusionArea(out RectArea area)
        {
            area = default;
            var any = false;
            foreach (var occluder in root.OccluderList)
            {
                if (occluder.Live is { } shown && shown.GetOccludedArea(out var more))
                    area = Union(any, area, more, out any);
            }
            return any;
        }

        public override void OnShutdown()
        {
            isClosed = true;
            Scene.SetActive(false);
            // Stopping a blocked wait runs its finally block, which releases its input block; its
            // action is not run.
            foreach (var routine in delayedActionSet.ToArray())
                routine.Stop();
            // Comes before Data.Shutdown, so listeners to the Closed notification still find the
            // data running, and before base.OnShutdown, after which Manager may be null. Secondary
            // storages are left alone, since the manager owns them.
            Manager!.PanelClosed(this);
            Data.Shutdown();
            Data.Unload();
            base.OnShutdown();
        }

        internal void Take(UiPanel uiPanel, bool persistent) => (root, Persistent) = (uiPanel, persistent);

        private void Start(IEnumerator steps)
        {
            delayedActionSet.RemoveWhere(routine => routine.IsOver);
            var routine = Manager!.Run(steps);
            // With a delay of zero the steps of Wait do not yield and the routine can be over
            // already, so there is nothing left to stop.
            if (!routine.IsOver)
                delayedActionSet.Add(routine);
        }

        /// <summary>
        /// The delay is counted down frame by frame, so the action comes on the first frame at or
        /// past it. With 0.05 seconds and frames of 0.02 the rest goes 0.03, 0.01, -0.01, and the
        /// action runs after three frames.
        /// </summary>
        private IEnumerator Wait(float delay, Action? action)
        {
            for (; delay > 0; delay -= Manager!.DeltaTime)
                yield return null;
            action?.Invoke();
        }

        /// <summary>
        /// The caller takes the blocker before the routine starts, so input is blocked from the
        /// call on. It is released before the action, which therefore runs without this block and
        /// can take its own.
        /// </summary>
        private IEnumerator WaitBlocked(InputBlocker blocker, float delay, Action? action)
        {
            try
            {
                // By the player's clock: the interface's own one falls behind where frames are long, and presses would be lost for seconds.
                for (var end = Host.Clock.UnscaledTime + delay; Host.Clock.UnscaledTime < end;)
                    yield return null;
            }
            finally
            {
                // Also when the panel closes before its time.
                blocker.DisposeOnce();
            }
            action?.Invoke();
        }

        /// <summary>
        /// A lone node is returned even if its identifier differs, and an empty list gives null.
        /// With nodes "a" and "b", asking for "b" finds the second, "c" gives null, and no
        /// identifer throws.
        /// </summary>
        private static T? Choose<T>(List<T> nodes, string? identifer) where T : UiDataStorageNode
        {
            if (nodes.Count <= 1)
                return nodes.Count == 0 ? null : nodes[0];
            return string.IsNullOrEmpty(identifer)
                ? throw new ArgumentException("There are two configs in the data and no identifier was specified: "
                    + string.Join(", ", nodes.Select(node => $"{node.GetType().Name}[{node.identifier}]")))
                : nodes.Find(node => node.identifier == identifer);
        }
    }
}
