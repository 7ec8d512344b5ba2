using Engine;
using Halvik;
using Halvik.AssetManagement;

namespace Template;

/// <summary>What can lie over the whole game: silence, a covered screen, a message, the news of this version.</summary>
public abstract partial class BasicTemplateGameManager
{
    private const string ChangelogVersionKey = "BasicTemplateGameManager_ChangelogVersionNumber";

    private SoundMutes soundMutes = null!;
    private readonly BusyScreen busyScreen = new();
    private OverlayPanel? overlayPanel;

    public bool SoundMuted => soundMutes.Muted;

    public float SoundVolume
    {
        get => soundMutes.Volume;
        set => soundMutes.Volume = value;
    }

    /// <summary>Something is under way, and the player must wait.</summary>
    public bool Busy => busyScreen.Busy;

    public bool ShowsMessage => overlayPanel is { MessageVisible: true };

    /// <summary>The last version whose news the player has seen.</summary>
    public VersionNumber ChangelogVersionNumber
    {
        get => SaveGameManager.GetVersionNumber(ChangelogVersionKey);
        set => SaveGameManager.SetVersionNumber(ChangelogVersionKey, value);
    }

    public bool ChangelogAvailable => overlayPanel?.ChangelogAvailable(ChangelogVersionNumber, ApplicationVersion) ?? false;

    private static VersionNumber ApplicationVersion => new(Host.Device.Version);

    /// <summary>Silence until the handle is disposed, and all other handles with it.</summary>
    public IDisposable MuteSound() => soundMutes.Mute();

    /// <summary>Covers the screen until the handle is disposed. The message is a key of the text tables.</summary>
    public IDisposable SetBusy(bool solid = false, string message = "") => busyScreen.Block(solid, message);

    /// <summary>Title and button are keys of the text tables; the body is shown as it is.</summary>
    public void ShowMessage(string title, string body, string button) => Overlay.ShowMessage(title, body, button, null);

    public void ShowChangelog(Action? onComplete)
    {
        var current = ApplicationVersion;
        Overlay.ShowChangelog(ChangelogVersionNumber, current, () =>
        {
            ChangelogVersionNumber = current;
            onComplete?.Invoke();
        });
    }

    /// <summary>To a new player nothing is news.</summary>
    public void SkipChangelog() => ChangelogVersionNumber = ApplicationVersion;

    // ---- For the debug menu ----

    public bool DebugShowTestMessage
    {
        set => ShowMessage("Test Message", "This is a debug test message", "OK");
    }

    public bool DebugHideTestMessage
    {
        set => Overlay.MessageVisible = false;
    }

    public bool DebugShowChangelog
    {
        set => ShowChangelog(null);
    }

    private OverlayPanel Overlay => overlayPanel ?? throw new InvalidOperationException("Messages can be shown once the game's assets have loaded.");

    protected override void OnCreated()
    {
        base.OnCreated();
        soundMutes = new SoundMutes();
    }

    private void ShowBusyForRestart() => busyScreen.ShowForRestart();

    private void LoadBusyPanel(AssetManager.IHandle parentHandle) =>
        UiManager.Load("uiscene_busy", new DefaultAsynchronousOperation<BusyPanel>(panel => busyScreen.Panel = panel), parentHandle);

    private void LoadOverlayPanel(AssetManager.IHandle parentHandle)
    {
        MetaDataStorageChangelog? changelog = null;
        var handle = UiManager.Load("uiscene_overlay", new DefaultAsynchronousOperation<OverlayPanel>(panel =>
        {
            overlayPanel = panel;
            panel.Setup(this);
        }), parentHandle, finaliseAction: () => overlayPanel?.Changelog = changelog);
        AssetManager.LoadAsset("metadata_changelog", new DefaultAsynchronousOperation<MetaDataStorageChangelog>(asset => changelog = asset), handle);
    }
}
