/*
 * Holds the data nodes of one panel and has no methods: whoever drives the panel writes to the
 * nodes or listens to them from outside. Field initialisers make the nodes, and C# runs those
 * before the base constructor, so even code in that constructor finds them in place. The fields
 * are public and can be replaced, but code that already holds a node then keeps the old one. They
 * cover the wars, one battle, its outcome and the objectives, and nothing here links one node to
 * another.
 */
using Halvik.Ui;
using Toggle = Halvik.Ui.UiDataStorageNodeSelectorToggle;

namespace Game;

/// <summary>What a panel about wars can show and hear: a list of them, a battle with its stakes, and the objectives. Nothing in the game reads it.</summary>
public class UiDataPanelWarMenu : UiDataStorageNodePanel
{
    /// <summary>
    /// Each name in such a list needs its own new(), since an initialiser covers only the name
    /// before it; a name added without one stays null.
    /// </summary>
    public UiDataStorageNodeButton closeMenuButton = new(), closeDialogButton = new();

    // The wars.
    public UiDataStorageNodeText warTitleText = new();
    public UiDataStorageNodeList warList = new();
    /// <summary>
    /// List and cell are two separate nodes, and this class does not tie them together: filling the
    /// list leaves the cell and its texts as they are.
    /// </summary>
    public UiDataStorageNodeCell warCell = new();
    public UiDataStorageNodeText warNameText = new();
    public UiDataStorageNodeButton warStartButton = new();
    public UiDataStorageNodeAnimator warCellAnimator = new();
    public UiDataStorageNodeText warCellRewardText = new(), warCellEarnedOrRewardText = new(), battlesWonText = new(), battlesLostText = new(), incomeMultiplierText = new();
    public UiDataStorageNodePrefab mapPrefab = new();

    // A battle.
    public UiDataStorageNodeText battleDialogTitle = new(), defenderTitleText = new(), defenderTypeText = new();
    /// <summary>
    /// The node type matters as much as the name. A populator may cast its node to one concrete
    /// type when it registers, as UiTabViewPopulator does, and a node of an unrelated type then
    /// ends in an InvalidCastException.
    /// </summary>
    public UiDataStorageNodeNumberCountText defenderCountText = new();
    public UiDataStorageNodeImage defenderImage = new();
    public UiDataStorageNodeText attackerTitleText = new(), attackerTypeText = new();
    public UiDataStorageNodeNumberCountText attackerCountText = new();
    public UiDataStorageNodeButton attackerAddButton = new(), attackerMinusButton = new();
    public UiDataStorageNodeImage attackerImage = new();
    public UiDataStorageNodeAnimator plusMinusAnimator = new();
    public UiDataStorageNodeNumberCountText reinforcementCountText = new();
    public UiDataStorageNodeTimer missionCountdownTimer = new();
    public UiDataStorageNodeImage missionCountdownImage = new();
    public UiDataStorageNodeButton abortOpenDialogButton = new(), abortMissionButton = new(), launchMission = new(), speedupMissionButton = new();
    public UiDataStorageNodeRawText speedUpMissionCost = new();
    public UiDataStorageNodeAnimator battleDialogAnimator = new();
    public UiDataStorageNodeCanvasGroup battleDialogCanvasGroup = new();
    /// <summary>
    /// Toggle is only an alias, declared with the usings, for UiDataStorageNodeSelectorToggle, the
    /// type that the template's panels write out in full.
    /// </summary>
    public Toggle dependenciesToggle = new();
    public UiDataStorageNodeText dependenciesText = new();
    public Toggle selectorRVSkip = new(), rewardToggle = new();
    public UiDataStorageNodeRawText missionRewardText = new();
    public UiDataStorageNodeAnimator battleAnimator = new();

    // How it ended.
    public UiDataStorageNodeText rackupTitleText = new(), winLossText = new();
    public UiDataStorageNodeButton rackupContinueButton = new();
    public UiDataStorageNodeRawText rackupRewardText = new();
    public UiDataStorageNodeText rackupContinueButtonText = new();
    public UiDataStorageNodeButton warRackupContinueButton = new();
    public UiDataStorageNodeText warCompleteNameText = new(), warCompleteRewardText = new();
    public UiDataStorageNodeImage aircraftRackupImage = new();
    public UiDataStorageNodeText planesSurvivedText = new();
    public UiDataStorageNodeButton replayBattleButton = new();
    public UiDataStorageNodeText tipText = new(), planesSurvivedBodyText = new();
    public UiDataStorageNodeEnable enableReplayBattle = new();

    // Objectives.
    public UiDataStorageNodeList objectiveList = new();
    public UiDataStorageNodeCell objectiveCell = new();
    public UiDataStorageNodeText objectiveText = new();
    public UiDataStorageNodeAnimate objectiveCompleteAnimate = new();
    public UiDataStorageNodeImage objectiveImage = new();
    public UiDataStorageNodeText objectiveRewardText = new();
    public UiDataStorageNodeTransform continueButtonTransform = new();
    public UiDataStorageNodeNumberCountText winPercentageText = new();
}
