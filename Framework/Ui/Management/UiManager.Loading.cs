/*
 * Opens and closes panels, each made from a scene loaded by name. Load takes an input block and
 * starts the scene load; when the scene arrives, Complete calls Open to build and register the
 * panel, then tells the caller, and DelayedDispose lifts the block a frame later. A load that ends
 * without a scene goes through EndUnopened instead. The two panel dictionaries mirror each other
 * and change together in Open and PanelClosed, while sharedAssetMap records the secondary data
 * assets now initialised.
 */
using System.Collections;
using Engine;
using Halvik.AssetManagement;

namespace Halvik.Ui;

public abstract partial class UiManager
{
    /// <summary>
    /// Keyed by the name given to Load, without PanelSuffix. With a suffix of "Wide", Load("Shop")
    /// loads the scene "ShopWide" and the panel is found here as "Shop".
    /// </summary>
    protected readonly Dictionary<string, Panel> namePanelDictionary = [];

    /// <summary>
    /// The way back from a panel to its key, needed because Panel.Name gives the scene's name and
    /// PanelClosed receives just the panel.
    /// </summary>
    private readonly Dictionary<Panel, string> panelNameDictionary = [];
    /// <summary>
    /// Assets here outlive the panel that brought them: closing a panel unloads its own Data, and
    /// these stay until the manager deactivates or shuts down.
    /// </summary>
    private readonly HashSet<UiDataStorageAsset> sharedAssetMap = [];

    public virtual string PanelSuffix => "";

    public bool HasCameraCanvas => namePanelDictionary.Values.Any(panel => panel.HasCameraCanvas);

    private Dictionary<string, Panel>.ValueCollection Panels => namePanelDictionary.Values;

    public Panel GetPanelByName(string name) => namePanelDictionary[name];

    public void SetActive(Panel panel, bool active) => panel.SceneSetActive(active);

    /// <summary>
    /// Opens the panel of that name; each load has fresh nodes. Input is blocked until one frame after the caller was told.
    /// </summary>
    public AssetManager.IHandle Load<T>(
        string panelName, IAsynchronousOperation<T> asynchronousOperation, AssetManager.IHandle? parentHandle = null,
        Action? finaliseAction = null, bool persistLoadedScene = false, bool enable = true) where T : Panel
    {
        var operation = CreateUiLoadingOperation(enable);
        var blocker = BlockInput();
        // The handlers are attached before the load starts, so an operation that ends within
        // LoadAssetScene itself still reaches them.
        operation.completionAction += scene => Complete(panelName, scene, asynchronousOperation, persistLoadedScene, blocker);
        operation.cancelAction += () => EndUnopened(blocker, asynchronousOperation.OnCancel);
        operation.exceptionAction += exception => EndUnopened(blocker, () => asynchronousOperation.OnException(exception));
        operation.failedAction += error => EndUnopened(blocker, () => asynchronousOperation.OnFailed(error));
        try
        {
            return AssetManager.LoadAssetScene(
                panelName + PanelSuffix, operation, parentHandle: parentHandle, finaliseAction: finaliseAction, persistDeactivate: persistLoadedScene);
        }
        catch
        {
            blocker.DisposeOnce();
            throw;
        }
    }

    /// <summary>Closes a panel: its nodes are shut down and its scene goes.</summary>
    public virtual void Close(Panel panel)
    {
        // Released first, because the panel's OnShutdown still switches the scene off and shuts
        // down its data.
        ReleaseManagedObject(panel);
        panel.UnloadScene();
    }

    protected virtual DefaultAsynchronousOperation<SceneManager.IScene> CreateUiLoadingOperation(bool enable) => default;

    /// <summary>
    /// Frees input at once, without the extra frame of a successful load, and does so even when the
    /// caller's callback throws.
    /// </summary>
    private static void EndUnopened(InputBlocker blocker, Action tell)
    {
        try
        {
            tell();
        }
        finally
        {
            blocker.DisposeOnce();
        }
    }

    private void Complete<T>(
        string panelName, SceneManager.IScene scene, IAsynchronousOperation<T> asynchronousOperation, bool persistLoadedScene, InputBlocker blocker)
        where T : Panel
    {
        T panel;
        try
        {
            panel = Open<T>(panelName, scene, persistLoadedScene);
        }
        catch
        {
            blocker.DisposeOnce();
            throw;
        }
        try
        {
            asynchronousOperation.OnComplete(panel);
        }
        finally
        {
            // The caller's trouble is not the panel's: it is open.
            Run(DelayedDispose(blocker));
            // The callback may have closed the panel already, which leaves Manager null; such a
            // panel is neither persisted nor announced as opened.
            if (persistLoadedScene && panel.Manager != null)
            {
                PersistManagedObject(panel);
                panel.Scene.Persist();
            }
            if (panel.Manager != null)
                this.Trigger(new NotificationUiPanel(panel, NotificationUiPanel.State.Opened));
        }
    }

    /// <summary>Makes a panel of a loaded scene. When something is missing, all that was begun is taken back.</summary>
    private T Open<T>(string panelName, SceneManager.IScene scene, bool persistLoadedScene) where T : Panel
    {
        UiDataStorage? begun = null;
        var shared = new List<UiDataStorageAsset>();
        try
        {
            // Asked before anything is initialised, so that the open panel of that name stays untouched.
            if (namePanelDictionary.ContainsKey(panelName))
                throw new ArgumentException("An item with the same key has already been added. Key: " + panelName);
            var root = scene.RootGameObjectList.Select(one => one.Get<UiPanel>()).FirstOrDefault(one => one != null).Live
                ?? throw new InvalidOperationException("Could not find the UiPanel object in the scene: " + panelName);
            var storage = root.dataStorage.Live ?? throw new InvalidOperationException("Panel's dataStorage field is null in the scene: " + panelName);
            var eventSystem = root.eventSystem.Live ?? throw new InvalidOperationException("Panel's eventSystem field is null in scene: " + panelName);
            var secondary = root.secondaryDataStorageList
                ?? throw new InvalidOperationException("Panel's secondard data storage node list is null in scene: " + panelName);

            // Noted before Initialise runs, so that a storage failing halfway is shut down too.
            begun = storage;
            storage.Initialise(this);
            eventSystem.Object.Destroy();
            eventSystem.Object.Active = false;
            root.eventSystem = null;
            foreach (var more in secondary)
            {
                // An asset that an earlier panel brought is skipped and kept out of the rollback
                // list. With A already in the set and B new, B alone is initialised here, and a
                // later failure unloads B and leaves A.
                if (!sharedAssetMap.Add(more.UiAsset))
                    continue;
                shared.Add(more.UiAsset);
                more.Initialise(this);
            }

            var panel = CreateManagedObject<UiManager, T>(scene, storage, secondary);
            panel.Take(root, persistLoadedScene);
            panelNameDictionary.Add(panel, panelName);
            namePanelDictionary.Add(panelName, panel);
            // The block taken in Load reached the panels registered then, so the newcomer is
            // blocked by hand; it is freed with the others when the count falls to zero. Take must
            // have run before, as this reads the root.
            panel.BlockInput(true);
            return panel;
        }
        catch
        {
            foreach (var asset in shared)
                UnloadShared(asset);
            begun.Live?.Shutdown();
            begun.Live?.Unload();
            scene.Unload(true);
            throw;
        }
    }

    private static IEnumerator DelayedDispose(InputBlocker blocker)
    {
        try
        {
            yield return null;
        }
        finally
        {
            // Also when the manager stops within this one frame.
            blocker.DisposeOnce();
        }
    }

    private void UnloadShared(UiDataStorageAsset asset)
    {
        // Taken out of the set so that the next panel listing this asset initialises it again.
        sharedAssetMap.Remove(asset);
        asset.Shutdown();
        asset.Unload();
    }

    private void PanelClosed(Panel panel)
    {
        if (!panelNameDictionary.Remove(panel, out var name))
            return;
        namePanelDictionary.Remove(name);
        this.Trigger(new NotificationUiPanel(panel, NotificationUiPanel.State.Closed));
    }
}
