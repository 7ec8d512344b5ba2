/*
 * Covers the screen while scenes change, by way of a panel that is loaded once and then shown and
 * hidden by its clock. Create starts the load, and Display and Hide may be called only once Ready
 * is true, as both reach into the panel's data. They merely set the clock going; its two playback
 * events lead to TransitionInComplete and TransitionOutComplete, which tell the waiting listeners
 * first and then trigger a notification for everybody else. Dispose may come at any time, even
 * before the panel has arrived.
 */
using Engine;
using Halvik.AssetManagement;
using Halvik.HostWrapper;

namespace Halvik.Ui;

/// <summary>What a loading screen's panel is made of: a clock that shows and hides it, its canvas and a line to read meanwhile.</summary>
public class UiDataPanelLoadingScreen : UiDataStorageNodePanel
{
    /// <summary>Needs somebody who gives it a length, or the screen never says that it is visible.</summary>
    [WaitedFor] public UiDataStorageNodeAnimate mainLoadingTransition = new();
    public UiDataStorageNodeCanvas canvas = new();
    public UiDataStorageNodeText tipText = new();
}

/// <summary>A panel that covers a change of scene and tells when it covers everything, and when nothing any more.</summary>
public class LoadingScreen : BaseNotificationObject
{
    public static readonly string logCategory = "LoadingScreen/LoadingScreen";

    private UiManager? uiManager;
    /// <summary>
    /// Those of the latest Display. DisposeWhenHidden is read only when the screen has hidden, so
    /// they have to be kept until then.
    /// </summary>
    private DisplayFlags displayFlags;
    private UiManager.Panel? panel;
    private UiDataPanelLoadingScreen? panelData;
    private IHandle? panelLoadHandle;
    private bool isDisposed;

    // Each hears of the next time only.
    private event Action<LoadingScreen>? fullyVisibleEvent;
    private event Action<LoadingScreen>? fullyHiddenEvent;

    [Flags]
    public enum DisplayFlags
    {
        /// <summary>
        /// The values combine: 3 shows the screen without playing the transition and disposes of it
        /// after it has hidden.
        /// </summary>
        None = 0,
        Instant = 1,
        DisposeWhenHidden = 2,
    }

    /// <summary>
    /// False until the panel has loaded, and false again after Dispose.
    /// </summary>
    public bool Ready => panel is not null;

    /// <summary>The panel stays through changes of scene.</summary>
    public static T Create<T>(
        IInitialiser initialiser, UiManager uiManager, string screenName, IAsynchronousOperation<LoadingScreen> callbacks, AssetManager.IHandle? parentHandle = null)
        where T : LoadingScreen, new()
    {
        var screen = Create<T>(initialiser);
        screen.Load(uiManager, screenName, callbacks, parentHandle);
        return screen;
    }

    public virtual void Display(DisplayFlags flags = DisplayFlags.None, Action<LoadingScreen>? onFullyVisible = null)
    {
        displayFlags = flags;
        // Added before the clock is touched, so that a transition which ends at once still finds
        // its listener.
        fullyVisibleEvent += onFullyVisible;
        panelData!.canvas.disabled.Value = false;
        this.Trigger(new NotificationLoadingScreenStart(this));
        if ((flags & DisplayFlags.Instant) != 0)
            panelData.mainLoadingTransition.ReachedEndOfPlayback();
        else
            panelData.mainLoadingTransition.AnimateState = UiDataStorageNodeAnimate.State.Forward;
    }

    /// <summary>
    /// Only starts the way back. The listener is told when the clock reports its start, and until
    /// then the canvas stays on.
    /// </summary>
    public virtual void Hide(Action<LoadingScreen>? onFullyHidden = null)
    {
        fullyHiddenEvent += onFullyHidden;
        panelData!.mainLoadingTransition.AnimateState = UiDataStorageNodeAnimate.State.Backward;
    }

    public override void Dispose()
    {
        // Set before the load is cancelled, so that a panel which still arrives is closed and not
        // taken over.
        isDisposed = true;
        HandleHelper.CancelAndMakeDefault(ref panelLoadHandle);
        panel?.Close();
        (panel, panelData) = (null, null);
        base.Dispose();
    }

    protected virtual void OnMainPanelLoaded(UiManager.Panel loadingPanel)
    {
        // Display, Hide and Ready depend on the two fields set here, so an override has to call
        // this one.
        panel = loadingPanel;
        panelData = panel.GetPanelData<UiDataPanelLoadingScreen>()!;
        panelData.mainLoadingTransition.reachedEndOfPlaybackEvent += TransitionInComplete;
        panelData.mainLoadingTransition.reachedStartOfPlaybackEvent += TransitionOutComplete;
        // Loaded but unseen: the canvas stays off until Display turns it on.
        panelData.canvas.disabled.Value = true;
    }

    private void Load(UiManager manager, string screenName, IAsynchronousOperation<LoadingScreen> callbacks, AssetManager.IHandle? parentHandle)
    {
        uiManager = manager;
        Name = screenName;
        var operation = new DefaultAsynchronousOperation<UiManager.Panel>(loaded =>
        {
            // The load is over, so a later Dispose has nothing to cancel and closes the panel
            // instead.
            panelLoadHandle = null;
            if (isDisposed)
            {
                loaded.Close();
                return;
            }
            OnMainPanelLoaded(loaded);
            // Comes last, because whoever hears it may call Display at once, as
            // LoadingScreenManager does.
            callbacks.OnComplete(this);
        }, callbacks);
        panelLoadHandle = uiManager.Load(screenName, operation, parentHandle, persistLoadedScene: true);
    }

    private void TransitionInComplete()
    {
        Tell(ref fullyVisibleEvent);
        this.Trigger(new NotificationOnLoadingScreenFullyVisible(this));
    }

    private void TransitionOutComplete()
    {
        Tell(ref fullyHiddenEvent);
        this.Trigger(new NotificationOnLoadingScreenFullyHidden(this));
        // Whoever heard that may have shown it again, or disposed of it.
        if (panelData.Live is not { } data || data.mainLoadingTransition.AnimateState != UiDataStorageNodeAnimate.State.Start)
            return;
        // Without the flag only the canvas goes off, and the same panel can be displayed again.
        if ((displayFlags & DisplayFlags.DisposeWhenHidden) != 0)
            Dispose();
        else
            data.canvas.disabled.Value = true;
    }

    private void Tell(ref Action<LoadingScreen>? listeners)
    {
        // The list is emptied before the call. A listener that calls Display or Hide from within
        // thus registers for the next time, and its new entry isn't wiped out afterwards.
        var told = listeners;
        listeners = null;
        told?.Invoke(this);
    }
}

/// <summary>
/// Triggered when the canvas has been turned on, before the transition begins.
/// </summary>
public class NotificationLoadingScreenStart(LoadingScreen loadingScreen) : BaseNotification
{
    public readonly LoadingScreen loadingScreen = loadingScreen;
}

public class NotificationOnLoadingScreenFullyVisible(LoadingScreen loadingScreen) : BaseNotification
{
    public readonly LoadingScreen loadingScreen = loadingScreen;
}

/// <summary>
/// Triggered after the listeners of Hide, but before the canvas goes off or the screen is disposed
/// of, so a hearer can still show it again.
/// </summary>
public class NotificationOnLoadingScreenFullyHidden(LoadingScreen loadingScreen) : BaseNotification
{
    public readonly LoadingScreen loadingScreen = loadingScreen;
}
