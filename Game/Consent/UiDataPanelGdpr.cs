using Halvik.Ui;

namespace Template;

/// <summary>Chooses the page of the consent panel.</summary>
public class UiDataStorageNodeSelectorGdprMode : UiDataStorageNodeSelectorEnumeration<BaseTemplateGameManager.GdprMode>;

/// <summary>Everything on the pages of the consent panel.</summary>
public class UiDataPanelGdpr : UiDataStorageNodePanel
{
    /// <summary>The panel closes only after the last page has gone.</summary>
    [WaitedFor] public UiDataStorageNodeSelectorGdprMode modeSelector = new();
    public UiDataStorageNodeAnimate fadeAnimate = new();

    public UiDataStorageNodeButton acceptButton = new();
    public UiDataStorageNodeButton rejectButton = new();
    public UiDataStorageNodeButton closeButton = new();
    public UiDataStorageNodeButton settingsButton = new();

    public UiDataStorageNodeSwitch ageSwitch = new();
    public UiDataStorageNodeSwitch analyticsSwitch = new();
    public UiDataStorageNodeSwitch adsSwitch = new();

    public UiDataStorageNodeButton privacyOptionsButton = new();
    public UiDataStorageNodeButton informationButton = new();
    public UiDataStorageNodeButton forgetButton = new();
    public UiDataStorageNodeButton accessButton = new();
    public UiDataStorageNodeButton backButton = new();

    // ---- A question about the player's data, by e-mail ----

    public UiDataStorageNodeText accessTitleText = new();
    public UiDataStorageNodeTextEntryButton nameButton = new();
    public UiDataStorageNodeRawText nameText = new();
    public UiDataStorageNodeTextEntryButton emailButton = new();
    public UiDataStorageNodeRawText emailText = new();
    public UiDataStorageNodeButton sendButton = new();
    public UiDataStorageNodeRawText idfaText = new();

    // ---- Pages of the web. They open inside the game ----

    public UiDataStorageNodeUrlButton policyButton = new() { openUrl = false };
    public UiDataStorageNodeUrlButton partnerButton = new() { openUrl = false };
    public UiDataStorageNodeUrlButton iosResetButton = new() { openUrl = false };
    public UiDataStorageNodeUrlButton androidResetButton = new() { openUrl = false };

    // ---- The device ----

    /// <summary>The device has an identifier but limits what it may be used for.</summary>
    public UiDataStorageNodeSelectorToggle limitedSelector = new() { state = UiDataStorageNodeSelectorToggle.State.Off };
    public UiDataStorageNodeSelectorToggle attSelector = new() { state = UiDataStorageNodeSelectorToggle.State.Off };
    public UiDataStorageNodeSelectorDevice deviceSelector = new();
    public UiDataStorageNodeButton deviceSettingsButton = new();

    public UiDataStorageNodeSwitch ccpaAllowSaleSwitch = new();

    public string webClose = "loc_gdpr_close";
    public string accessTitle = "loc_gdpr_access_title";
    public string deleteTitle = "loc_gdpr_delete_title";
}
