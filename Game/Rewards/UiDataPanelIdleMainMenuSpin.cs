/*
 * Holds the nodes through which the lucky wheel is shown. The constructor puts those that are
 * repeated in each segment into the cell and makes the cell the list's element; the others, such
 * as the buttons, the count and the timer for the next spins, exist once for the panel.
 */
using Engine;
using Halvik.Ui;

namespace Template;

/// <summary>The lucky wheel. Each of its segments is a copy of the cell.</summary>
public class UiDataPanelIdleMainMenuSpin : UiDataStorageNodePanel
{
    public Curve[] curveList = [];
    public UiDataStorageNodeTransform transform = new();
    public UiDataStorageNodeButton menuButton = new();
    public UiDataStorageNodeEnable enabled = new(), badgeEnabled = new();
    public UiDataStorageNodeList list = new();
    public UiDataStorageNodeCell cell = new();
    public UiDataStorageNodeText text = new();
    public UiDataStorageNodeTimer duration = new();
    public UiDataStorageNodeNumberText value = new(), reward = new(), rewardedMultiplier = new();
    public UiDataStorageNodeSelectorIdleSpinType typeSelector = new();
    public UiDataStorageNodeImage icon = new();
    public UiDataStorageNodeEnable iconEnable = new();
    public UiDataStorageNodeImage background = new();
    public UiDataStorageNodeButton button = new(), collectButton = new(), rewardedButton = new();
    public UiDataStorageNodeNumberText count = new();
    public UiDataStorageNodeText infoText = new();
    public UiDataStorageNodeAnimator segmentAnimator = new();
    public UiDataStorageNodeSelectorToggle buttonSelector = new();
    public UiDataStorageNodeParticlePrefab collectEffect = new();
    public UiDataStorageNodeFloatValue collectEffectDelay = new();
    public UiDataStorageNodePrefab rewardPrefab = new();
    public UiDataStorageNodeTimer nextSpins = new();
    public UiDataStorageNodeEnable nextSpinsEnable = new();

    public UiDataPanelIdleMainMenuSpin()
    {
        // This needs a constructor because a field initialiser cannot refer to other instance
        // fields. A new node that each segment shows for itself has to be added here as well as
        // declared.
        cell.components = [text, duration, value, reward, typeSelector, icon, iconEnable, background, segmentAnimator];
        list.element = cell;
    }
}
