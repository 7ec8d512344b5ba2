/*
 * Gives the main menu panel its raid methods, which hand over to one RaidPopups object.
 * SetupBattleDialog has to run before they are used, IsFighting included, because the field is
 * null until then. The game manager opens popups and reports duels and results, while
 * LaunchPressed, CollectPressed and BeginDefensiveRaid answer buttons that RaidPopups.Setup
 * connects.
 */
using Game;

namespace Template;

public abstract partial class IdleTemplateGameManager
{
    public partial class MainMenuPanel
    {
        private RaidPopups raids = null!;

        /// <summary>
        /// Set when the alarm opens and read by Defend, so the alarm has to come first.
        /// </summary>
        public PVPManager.PVPPlayer? enemyRaidingUs;

        /// <summary>Soldiers are falling, whether the player looks on or not.</summary>
        public bool IsFighting => raids.IsFighting;

        private void SetupBattleDialog()
        {
            raids = new RaidPopups(this);
            raids.Setup();
        }

        /// <summary>
        /// The last argument also decides whether the dialog can be left before the launch: an own
        /// raid can, a defence can't.
        /// </summary>
        public bool OpenBattleDialog(int numberOfEnemies, int numberOfPlayerTroops, string enemyName, double currencyReward, int trophyReward, double currencyLoss, int trophyLoss, bool offensive) =>
            raids.OpenBattle(offensive, () => PanelData.battleMenu.OpenBattleDialog(numberOfEnemies, numberOfPlayerTroops, enemyName, currencyReward, trophyReward, currencyLoss, trophyLoss, offensive));

        public void LaunchPressed(int players, int enemy) => raids.Launch(players, enemy);
        /// <summary>
        /// The argument is not used; RaidPopups asks the battle menu who won.
        /// </summary>
        public void CollectPressed(bool won) => raids.Collect();
        public void UnitDestroyed(bool attacker, int unitsLeft, float speedValue, Action completionAction) => raids.ShowDuel(attacker, unitsLeft, speedValue, completionAction);
        public void BattleOverUi(bool won, int unitsLeft, int unitsBeganBattle) => raids.ShowResult(won, unitsLeft, unitsBeganBattle);

        public bool OpenBeingRaided() => raids.OpenAlarm();
        public void BeginDefensiveRaid() => raids.Defend();
        public bool OpenShieldedMenu(PVPManager.PVPPlayer player) => raids.OpenShielded(player);
        public bool OpenRecruitSpecOps() => raids.OpenRecruiting();
        internal void ShowTrophies(int rival, int player) => raids.ShowTrophies(rival, player);
    }
}
