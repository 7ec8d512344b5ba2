/*
 * Shows a message with one button, the changelog as such a message, and the room for a banner
 * advert. Setup has to run once before use, since it wires the button and follows the game
 * manager's banner event. ShowMessage fills in the texts and registers a callback; the button then
 * sets MessageVisible to false, which runs the waiting callbacks. ShowChangelog takes the same
 * path, or calls back at once when there is nothing to tell.
 */
using System.Text;
using Engine;
using Halvik;
using Halvik.Localisation;
using Halvik.Ui;

namespace Template;

public class UiDataPanelOverlay : UiDataStorageNodePanel
{
    /// <summary>The room that a banner advert takes.</summary>
    public UiDataStorageNodeEnable bannerEnable = new();
    public UiDataStorageNodeImage bannerBackgroundImage = new();
    public UiDataStorageNodeEnable debugBannerEnable = new();
    public UiDataStorageNodeEnable messageEnable = new();
    public UiDataStorageNodeText messageTitleText = new();
    public UiDataStorageNodeRawText messageBodyText = new();
    public UiDataStorageNodeText messageButtonText = new();
    public UiDataStorageNodeButton messageButton = new();
}

/// <summary>Lies over all other panels and shows one message at a time.</summary>
public class OverlayPanel : UiManager.Panel
{
    private readonly UiDataPanelOverlay panelData;
    private BasicTemplateGameManager? gameManager;

    public OverlayPanel(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList) : base(scene, data, secondaryDataList) =>
        panelData = GetPanelData<UiDataPanelOverlay>()!;

    public event Action? MessageHasClosed;

    public MetaDataStorageChangelog? Changelog { get; set; }

    public bool MessageVisible
    {
        get => panelData.messageEnable.enabledSelf.Value;
        set
        {
            panelData.messageEnable.enabledSelf.Value = value;
            if (value)
                return;
            // The event is emptied before the calls, so a listener can open the next message and
            // register a callback that is neither run now nor wiped afterwards. Setting false
            // while already hidden also runs whoever waits.
            var listeners = MessageHasClosed;
            MessageHasClosed = null;
            listeners?.Invoke();
        }
    }

    /// <summary>Keys of the text tables.</summary>
    public string MessageTitle
    {
        set => panelData.messageTitleText.text.Value = new LocalisationString(value);
    }

    public string MessageButtonText
    {
        set => panelData.messageButtonText.text.Value = new LocalisationString(value);
    }

    /// <summary>Shown as it is.</summary>
    public string MessageBody
    {
        set => panelData.messageBodyText.text.Value = value;
    }

    public bool BannerVisible
    {
        set => panelData.bannerEnable.enabledSelf.Value = value;
    }

    public bool DebugBannerVisible
    {
        set => panelData.debugBannerEnable.enabledSelf.Value = value;
    }

    public UiDataStorageNodeImage BannerBackground => panelData.bannerBackgroundImage;

    public void Setup(BasicTemplateGameManager owner)
    {
        gameManager = owner;
        ShowBanner(owner.BannerVisible);
        DebugBannerVisible = owner.ShowsSimulatedAdverts;
        panelData.bannerBackgroundImage.disabled.Value = true;
        owner.BannerVisibilityHasChanged += ShowBanner;
        // Written to the node directly, because the property would also run and clear
        // MessageHasClosed.
        panelData.messageEnable.enabledSelf.Value = false;
        panelData.messageButton.pressedAction += () => MessageVisible = false;
    }

    public override void OnShutdown()
    {
        // Without this a manager that outlives the panel would go on calling it; one that has gone
        // already needs no unsubscribing.
        if (gameManager.Live is { } owner)
            owner.BannerVisibilityHasChanged -= ShowBanner;
        base.OnShutdown();
    }

    /// <summary>
    /// A message still open is overwritten, but its callback stays registered, so the next press
    /// runs both.
    /// </summary>
    public void ShowMessage(string title, string body, string button, Action? onComplete)
    {
        MessageVisible = true;
        (MessageTitle, MessageBody, MessageButtonText) = (title, body, button);
        MessageHasClosed += onComplete;
    }

    // ---- What is new ----

    public bool ChangelogAvailable(VersionNumber previousVersionNumber, VersionNumber currentVersionNumber) =>
        News(previousVersionNumber, currentVersionNumber).Any();

    public void ShowChangelog(VersionNumber previousVersionNumber, VersionNumber currentVersionNumber, Action? onComplete)
    {
        if (FormatChangelog(previousVersionNumber, currentVersionNumber, out var text))
            ShowMessage("loc_changelog_title", text, "loc_changelog_button", onComplete);
        else
            onComplete?.Invoke();
    }

    /// <summary>The changes between two versions, the newest first. False when there are none.</summary>
    public bool FormatChangelog(VersionNumber previousVersionNumber, VersionNumber currentVersionNumber, out string text)
    {
        var news = new StringBuilder();
        foreach (var record in News(previousVersionNumber, currentVersionNumber).OrderByDescending(record => record.Version))
            news.Append("<size=75%><alpha=#7f>v").Append(record.Version).Append("<alpha=#ff></size><br>").Append(record.Changes).Append("<br><br>");
        text = news.ToString();
        // Each record adds at least its markup, so the text is empty only when no record matched;
        // one without changes still counts.
        return text.Length > 0;
    }

    /// <summary>
    /// Leaves out the previous version and takes in the current one: from 1.2 to 1.4 it yields 1.3
    /// and 1.4. Equal versions yield nothing, and neither does a missing changelog.
    /// </summary>
    private IEnumerable<MetaDataStorageNodeChangelog> News(VersionNumber previous, VersionNumber current) =>
        Changelog.Live?.GetDataStorage<MetaDataStorageNodeChangelog>().Where(record => previous < record.Version && record.Version <= current) ?? [];

    private void ShowBanner(bool visible) => BannerVisible = visible;
}
