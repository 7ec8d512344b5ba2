/*
 * The interface's central manager sets up the event system, counts input blocks and reports when
 * panels cover the screen. OnInitialise acquires the asset and cache managers and registers for
 * late updates. BlockInput hands out InputBlocker handles that share one count, and panels are
 * switched when the count leaves or returns to zero. OnLateUpdate joins the occlusion areas of the
 * open panels and notifies on a change; OnDeactivate and OnShutdown unload the shared data assets.
 */
using Engine;
using Halvik.AssetManagement;
using Halvik.Cache;
using Halvik.Extensions;
using Halvik.Helper;
using Halvik.Localisation;

namespace Halvik.Ui;

/// <summary>
/// Owns the interface: its panels, its one event system, its clock and its sounds. The game has one concrete UI manager.
/// </summary>
public abstract partial class UiManager : Manager, IUiManager
{
    public static readonly string LogCategory = typeof(UiManager).FullName!;

    /// <summary>Left empty, so that the manager makes its event system with the right input module.</summary>
    public EventSystem? uiEventSystem;

    private readonly float timeScale = 1;
    private int blockInputReferenceCount;
    private int singleTouchFrame;
    private ILocalisationConverter? localisationConverter;

    /// <summary>The player has chosen another language.</summary>
    public event Action? LanguageHasChanged;
    public event Action<UiSoundManager.ButtonSound, string>? SoundHasTriggered;

    public abstract UiSoundManager? SoundManager { get; }

    public AssetManager AssetManager { get; private set; } = null!;
    public CacheManager CacheManager { get; private set; } = null!;
    /// <summary>
    /// Stays null when uiEventSystem was filled in beforehand, since it is set just where the
    /// manager builds its own.
    /// </summary>
    public StandaloneInputModuleExtended? InputModule { get; private set; }
    public bool InputBlocked { get; private set; }
    public bool IsScreenOccluded { get; private set; }
    public Material? GreyscaleMaterial { get; private set; }
    /// <summary>
    /// Becomes true when the load begun by LoadDefaultAssets delivers the material.
    /// </summary>
    public virtual bool Ready => GreyscaleMaterial is not null;

    public ILocalisationConverter LocalisationConverter
    {
        get => localisationConverter ?? throw new InvalidOperationException("The UI manager has no localisation converter yet. Set it before any text is shown.");
        set => localisationConverter = value;
    }

    /// <summary>The interface's own clock: real time, capped after a long frame.</summary>
    public float DeltaTime => TimeHelper.CappedUnscaledDeltaTime * timeScale;

    public void LanguageChanged() => LanguageHasChanged.SafeInvoke();

    /// <summary>Grants the press of a frame to the first who asks.</summary>
    public bool AcquireSingleTouch()
    {
        // In frame 120 the first caller stores 120 and gets true, a second caller finds 120 and
        // gets false, and frame 121 grants again.
        if (singleTouchFrame == Host.Clock.Frame)
            return false;
        singleTouchFrame = Host.Clock.Frame;
        return true;
    }

    public bool IsHandlingInput() => InputBlocked || Host.Events.IsOverInterface();
    public bool IsHandlingInput(int pointerId) => InputBlocked || Host.Events.IsOverInterface(pointerId);

    public virtual void LoadDefaultAssets() => AssetManager.LoadAsset(
        "material_ui_defaultgreyscale", new DefaultAsynchronousOperation<Material>(material => GreyscaleMaterial = material), persistDeactivate: true);

    public void TriggerSound(UiSoundManager.ButtonSound sound, string identifier)
    {
        if (sound == UiSoundManager.ButtonSound.None)
            return;
        // Raised before playing and even when there is no sound manager, so listeners hear of it
        // either way.
        SoundHasTriggered?.Invoke(sound, identifier);
        SoundManager.Live?.Play(sound);
    }

    protected override void OnInitialise()
    {
        base.OnInitialise();
        AssetManager = Initialiser!.AcquireManager<AssetManager>();
        CacheManager = Initialiser.AcquireManager<CacheManager>();
        if (uiEventSystem == null)
        {
            var holder = new SceneObject("UiManagerEventSystem")
            {
                new StandaloneInputModuleExtended().As(out var module),
                new EventSystem().As(out var system),
            };
            // Panel scenes come and go, and the one event system has to outlive them.
            Host.Scenes.Persistent.Place(holder);
            (uiEventSystem, InputModule) = (system, module);
        }
        RegisterForUpdate(UpdateType.LateUpdate);
    }

    protected override void OnPause(bool paused)
    {
        base.OnPause(paused);
        // A panel may close itself here.
        foreach (var panel in Panels.ToArray())
            panel.OnPause(paused);
    }

    protected override void OnDeactivate()
    {
        // Assets marked persistentData stay until OnShutdown. The copy is needed because
        // UnloadShared removes from the set being walked.
        foreach (var asset in sharedAssetMap.Where(asset => !asset.persistentData).ToArray())
            UnloadShared(asset);
        base.OnDeactivate();
    }

    protected override void OnShutdown()
    {
        UnregisterForUpdate(UpdateType.LateUpdate);
        foreach (var asset in sharedAssetMap.ToArray())
            UnloadShared(asset);
        foreach (var panel in Panels.ToArray())
            panel.UnloadScene();
        uiEventSystem.Live?.Object.Destroy();
        base.OnShutdown();
    }

    // ---- Blocking input ----

    /// <summary>Input stays blocked until every handle is disposed.</summary>
    public InputBlocker BlockInput() => new(this);

    /// <summary>
    /// Reaches the panels registered at this moment; one opened during a block is blocked by Open.
    /// </summary>
    private void SetInputBlocked(bool blocked)
    {
        foreach (var panel in Panels)
            panel.BlockInput(blocked);
        InputBlocked = blocked;
    }

    /// <summary>
    /// A handle holds one count from construction to disposal. Taking A and B gives 1 and 2;
    /// disposing A leaves 1 and input stays blocked; disposing B gives 0 and the panels are freed.
    /// </summary>
    public sealed class InputBlocker : IDisposable
    {
        private readonly UiManager manager;
        private bool disposed;

        internal InputBlocker(UiManager manager)
        {
            this.manager = manager;
            if (manager.blockInputReferenceCount++ == 0)
                manager.SetInputBlocked(true);
        }

        public void Dispose()
        {
            // A second count-down from the same handle would cancel a block held by someone else.
            if (disposed)
                throw new InvalidOperationException("DisableHandle has already been disposed");
            disposed = true;
            if (--manager.blockInputReferenceCount == 0)
                manager.SetInputBlocked(false);
        }

        /// <summary>
        /// For cleanup that may come by twice: when a callback throws inside LoadAssetScene,
        /// EndUnopened has released the block before Load's own catch does, and a plain Dispose
        /// there would hide the first exception.
        /// </summary>
        internal void DisposeOnce()
        {
            if (!disposed)
                Dispose();
        }
    }

    // ---- What opaque panels hide ----

    public bool IsRectangleOccluded(RectArea rectangle) =>
        GetOcclusionArea(out var area) && area.X < rectangle.X + rectangle.Width && rectangle.X < area.X + area.Width
        && area.Y < rectangle.Y + rectangle.Height && rectangle.Y < area.Y + area.Height;

    public bool GetOcclusionArea(out RectArea area)
    {
        area = default;
        var any = false;
        foreach (var panel in namePanelDictionary.Values)
        {
            if (panel.GetOcclusionArea(out var more))
                area = Union(any, area, more, out any);
        }
        return any;
    }

    /// <summary>
    /// The flag any tells whether area holds something yet; without it the default area at the
    /// origin would stretch a box from (100, 100) to (200, 200) back to (0, 0). The result is a
    /// bounding box: (0, 0)-(10, 10) and (20, 0)-(30, 10) join to (0, 0)-(30, 10), gap included.
    /// </summary>
    internal static RectArea Union(bool any, RectArea area, RectArea more, out bool now)
    {
        now = true;
        return any
            ? RectArea.Between(System.Numerics.Vector2.Min(area.Minimum, more.Minimum), System.Numerics.Vector2.Max(area.Maximum, more.Maximum))
            : more;
    }

    protected override UpdateState OnLateUpdate()
    {
        // Overlap is enough: on a 1920 by 1080 screen an area 100 wide at X 1900 counts if it also
        // overlaps in height, while one starting at X 1920 does not.
        var occluded = IsRectangleOccluded(new RectArea(System.Numerics.Vector2.Zero, Host.Device.ScreenSize));
        if (occluded != IsScreenOccluded)
        {
            // Sent before the property changes, so a listener reading IsScreenOccluded still sees
            // the former value.
            this.Trigger(occluded ? new ScreenHasBecomeOccludedByUiNotification() : new ScreenHasStoppedBeingOccludedByUiNotification());
            IsScreenOccluded = occluded;
        }
        return UpdateState.Updating;
    }
}
