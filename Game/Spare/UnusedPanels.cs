/*
 * Defines six panels made of data nodes alone, without methods. Each creates its nodes in field
 * initialisers, so a new panel can be read and written at once, with no interface on the screen.
 * The names and types of the fields are what other code compiles against, so renaming or retyping
 * one breaks that code, however little the field seems to do here.
 */
using Halvik.Ui;

namespace Template;

// Panels that other games of the template open. This one keeps their data, since shared code names it.

public class UiDataPanelBonus : UiDataStorageNodePanel
{
    /// <summary>
    /// The banner and the tips declare a rootCanvas too, but these are three unrelated fields: code
    /// that handles all three panels through their base type cannot reach them by this declaration.
    /// </summary>
    public UiDataStorageNodeCanvas rootCanvas = new();
    public UiDataStorageNodeAnimate bonusAnimate = new();
    public UiDataStorageNodeButton closeButton = new(), proceedButton = new();
}

public class UiDataPanelDebugMenu : UiDataStorageNodePanel
{
    public UiDataStorageNodeSelectorDebugMenuMode modeSelector = new();
    public UiDataStorageNodeCell debugButtonCell = new();
    public UiDataStorageNodeList debugButtonList = new();
    public UiDataStorageNodeButton debugButton = new();
    public UiDataStorageNodeRawText debugButtonText = new(), debugFPSText = new(), debugTestText = new(), debugInfoText = new();
    public UiDataStorageNodeButton debugCloseButton = new();
    /// <summary>
    /// The text input and the slider each have a toggle and a cancel and accept button of their
    /// own. Nothing here makes one exclude the other; that is up to the code that sets the toggles.
    /// </summary>
    public UiDataStorageNodeSelectorToggle debugInputToggle = new();
    public UiDataStorageNodeInput debugInput = new();
    public UiDataStorageNodeRawText debugInputText = new();
    public UiDataStorageNodeButton debugInputCancelButton = new(), debugInputAcceptButton = new();
    public UiDataStorageNodeSelectorToggle debugSliderToggle = new();
    public UiDataStorageNodeSlider debugInputSlider = new();
    public UiDataStorageNodeNumberText debugSliderMin = new(), debugSliderMax = new(), debugSliderProgress = new();
    public UiDataStorageNodeButton debugSliderCancelButton = new(), debugSliderAcceptButton = new();
}

public class UiDataPanelGdprBanner : UiDataStorageNodePanel
{
    public UiDataStorageNodeCanvas rootCanvas = new();
    public UiDataStorageNodeButton closeButton = new(), settingsButton = new();
}

public class UiDataPanelInGame : UiDataStorageNodePanel
{
    public UiDataStorageNodeSelectorToggle bannerSelector = new();
}

public class UiDataPanelStreak : UiDataStorageNodePanel
{
    public UiDataStorageNodeButton backButton = new(), streakButton = new(), uploadButton = new();
    public UiDataStorageNodeTransform gamesSectionTransform = new();
    public UiDataStorageNodeAspectRatioFitter aspectRatioFitter = new();
    /// <summary>
    /// Two lists stand beside a single gameCell, and the class does not say which list uses it.
    /// </summary>
    public UiDataStorageNodeList pageList = new(), gridList = new();
    public UiDataStorageNodeCell gameCell = new();
    public UiDataStorageNodeNumberText streakDayCount = new();
    public UiDataStorageNodeText streakDaysText = new();
    public UiDataStorageNodeImageUrl gameIcon = new();
    public UiDataStorageNodeNumberText gameHighScore = new();
    public UiDataStorageNodeButton gameButton = new();
    public UiDataStorageNodeSelectorToggle gamePlayedToggle = new();
}

public class UiDataPanelTips : UiDataStorageNodePanel
{
    public UiDataStorageNodeCanvas rootCanvas = new();
    public UiDataStorageNodeCanvasGroup rootCanvasGroup = new();
    public UiDataStorageNodeButton tapButton = new();
    public UiDataStorageNodeText titleText = new(), bodyText = new();
    /// <summary>
    /// Two independent numbers: nothing here keeps pageNumber within pageCount, so whoever sets
    /// them must.
    /// </summary>
    public UiDataStorageNodeNumberText pageNumber = new(), pageCount = new();
    public UiDataStorageNodeSelectorToggle titleSelector = new(), pageSelector = new();
}
