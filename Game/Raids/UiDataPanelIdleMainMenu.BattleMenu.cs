using Engine;
using Halvik.Ui;

namespace Template;

public partial class UiDataPanelIdleMainMenu
{
    /// <summary>A raid: who attacks whom, with how many, and how it ends.</summary>
    public class BattleMenu : IRecord
    {
        public UiDataStorageNodeAnimator battleDialogAnimator = new();
        public UiDataStorageNodeNumberCountText battleEnemyCount = new(), battlePlayerCount = new();
        public UiDataStorageNodeButton launchMission = new(), attackerAddButton = new(), attackerMinusButton = new();
        public UiDataStorageNodeAnimator plusMinusAnimator = new();
        public UiDataStorageNodeButton collectRewardButton = new();
        public UiDataStorageNodeNumberCountText winChanceText = new();
        public UiDataStorageNodeText enemyNameText = new(), raidRewardText = new(), raidTrophyRewardText = new(), raidLossText = new(), raidTrophyLossText = new();
        public UiDataStorageNodeText attackButtonText = new(), winLossText = new(), unitsSurviedText = new(), raidedDefendedText = new();
        public UiDataStorageNodeSelectorToggle cannotAttackToggle = new() { state = UiDataStorageNodeSelectorToggle.State.Off };
    }
}
