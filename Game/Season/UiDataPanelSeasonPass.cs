/*
 * Holds the nodes of the season pass button and its popup as public fields, without logic of its
 * own. Each node is created with the panel, so none starts as null, and both selectors start in
 * the Off state.
 */
using Halvik.Ui;

namespace Game;

/// <summary>The season's ticket on the main screen, and its popup.</summary>
public class UiDataPanelSeasonPass : UiDataStorageNodePanel
{
    public UiDataStorageNodeImage seasonPassTierFillMask = new();
    public UiDataStorageNodeRawText seasonPassTierValueText = new(), seasonPassTimeLeftText = new();
    public UiDataStorageNodeSelectorToggle seasonPassNotificationSelector = new() { state = UiDataStorageNodeSelectorToggle.State.Off };
    public UiDataStorageNodeRawText seasonPassNotificationText = new();
    public UiDataStorageNodeSelectorToggle seasonPassButtonSelector = new() { state = UiDataStorageNodeSelectorToggle.State.Off };
    public UiDataStorageNodeButton seasonPassButton = new(), seasonPassPopupButton = new();
    public UiDataStorageNodeImage seasonPassIcon = new();
}
