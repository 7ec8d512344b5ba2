/*
 * Fills the data nodes behind the raid dialog, from choosing troops to the result. Setup wires the
 * buttons, OpenBattleDialog resets the dialog for one raid, and the plus and minus buttons go
 * through Step, which also works out the odds again. Launch locks the choice and raises
 * launchPressed; UnitDestroyed and BattleOverUi then show the losses and the end. The troop
 * numbers are kept in no field of their own: Shown reads them back from the counters on display,
 * so a counter must be finished before its number is used.
 */
using Engine;
using Halvik;
using Halvik.Ui;
using State = Halvik.Ui.UiDataStorageNodeAnimate.State;

namespace Template;

public partial class UiDataPanelIdleMainMenu
{
    /// <summary>A raid: who goes, how it may end, and how it does.</summary>
    public class BattleMenu : IRecord
    {
        private const string Reset = "Reset", Battle = "Battle", Reinforcements = "Reinforcements", Win = "Win", Lose = "Lose", BattleWon = "BattleWon", BattleLost = "BattleLost";
        private const string PlusDisabled = "PlusDisabled", MinusDisabled = "MinusDisabled";

        public UiDataStorageNodeAnimator battleDialogAnimator = new();
        public UiDataStorageNodeNumberCountText battleEnemyCount = new(), battlePlayerCount = new();
        public UiDataStorageNodeButton launchMission = new(), attackerAddButton = new(), attackerMinusButton = new();
        public UiDataStorageNodeAnimator plusMinusAnimator = new();
        public UiDataStorageNodeButton collectRewardButton = new();
        public UiDataStorageNodeNumberCountText winChanceText = new();
        public UiDataStorageNodeText enemyNameText = new(), raidRewardText = new(), raidTrophyRewardText = new(), raidLossText = new(), raidTrophyLossText = new();
        public UiDataStorageNodeText attackButtonText = new(), winLossText = new(), unitsSurviedText = new(), raidedDefendedText = new();
        public UiDataStorageNodeSelectorToggle cannotAttackToggle = new() { state = UiDataStorageNodeSelectorToggle.State.Off };

        /// <summary>With the player's troops and the rival's.</summary>
        public event Action<int, int>? launchPressed;

        /// <summary>Tells whether the player had won.</summary>
        public event Action<bool>? collectButtonPressed;

        /// <summary>
        /// The upper limit for Step, set by OpenBattleDialog to the troops the player has at that
        /// moment.
        /// </summary>
        public int maxNumberOfPlayerTroops;
        public bool wonBattle;

        /// <summary>
        /// True while the player defends; BattleOverUi needs it to choose the closing words.
        /// </summary>
        private bool isAtHome;

        /// <summary>
        /// Call it once for each menu. The handlers are only added, so after a second call one
        /// press of plus would step twice.
        /// </summary>
        public void Setup()
        {
            launchMission.pressedAction += Launch;
            attackerAddButton.pressedAction += () => Step(1);
            attackerMinusButton.pressedAction += () => Step(-1);
            collectRewardButton.pressedAction += () =>
            {
                // Reads wonBattle at the press, so BattleOverUi must have run before the reward
                // button is used.
                collectButtonPressed?.Invoke(wonBattle);
                HapticFeedback.ImpactVibrate(HapticFeedback.ImpactStyle.Light);
            };
            SetWinPercentage(Shown(battlePlayerCount), Shown(battleEnemyCount));
        }

        // ---- Before the battle ----

        public void OpenBattleDialog(int numberOfEnemies, int numberOfPlayerTroops, string enemyName, double currencyReward, int trophyReward, double currencyLoss, int trophyLoss, bool offensive)
        {
            battleDialogAnimator.triggerValue.Value = Reset;
            // Without troops the launch is barred and the cannot-attack notice is on, in attack
            // and in defence.
            launchMission.pressEnabled.Value = numberOfPlayerTroops > 0;
            cannotAttackToggle.CurrentBooleanState = numberOfPlayerTroops <= 0;
            maxNumberOfPlayerTroops = numberOfPlayerTroops;
            Count(battleEnemyCount, 0, numberOfEnemies, State.End);
            Count(battlePlayerCount, 0, numberOfPlayerTroops, State.End);
            // The dialog starts with all troops chosen, so there is nobody to add. An attack with
            // 5 troops opens with plus off and minus on; with 1 troop both are off.
            AllowMore(false);
            enemyNameText.text.Value = new(enemyName);
            raidRewardText.text.Value = new(UiManager.ShortValue(currencyReward));
            raidTrophyRewardText.text.Value = new(Numbers.Text(trophyReward));
            raidLossText.text.Value = new(UiManager.ShortValue(currencyLoss));
            raidTrophyLossText.text.Value = new(Numbers.Text(trophyLoss));
            // At home everybody fights.
            isAtHome = !offensive;
            AllowFewer(offensive && numberOfPlayerTroops > 1);
            attackButtonText.text.Value = new(offensive ? "loc_idle_battle_attack" : "loc_idle_battle_defend");
            raidedDefendedText.text.Value = new(offensive ? "loc_idle_battle_raided" : "loc_idle_battle_defended");
            SetWinPercentage(numberOfPlayerTroops, numberOfEnemies);
        }

        /// <summary>
        /// Does not check the limits itself. The buttons keep it in range: with a maximum of 5,
        /// minus leads from 5 to 4 and opens plus, and at 1 it closes minus.
        /// </summary>
        private void Step(int by)
        {
            var target = Shown(battlePlayerCount) + by;
            Count(battlePlayerCount, target - by, target, State.End);
            AllowFewer(target > 1);
            AllowMore(target < maxNumberOfPlayerTroops);
            launchMission.pressEnabled.Value = target > 0;
            SetWinPercentage(target, Shown(battleEnemyCount));
            HapticFeedback.ImpactVibrate(HapticFeedback.ImpactStyle.Light);
        }

        private void AllowMore(bool allowed)
        {
            attackerAddButton.pressEnabled.Value = allowed;
            plusMinusAnimator.stringBoolValue.Value = new(PlusDisabled, !allowed);
        }

        private void AllowFewer(bool allowed)
        {
            attackerMinusButton.pressEnabled.Value = allowed;
            plusMinusAnimator.stringBoolValue.Value = new(MinusDisabled, !allowed);
        }

        private void Launch()
        {
            // The buttons are locked before launchPressed is raised, so a second press cannot
            // launch the same raid again.
            launchMission.pressEnabled.Value = false;
            AllowMore(false);
            AllowFewer(false);
            battleDialogAnimator.stringBoolValue.Value = new(Reinforcements, false);
            // What is still counting would send the wrong army.
            battlePlayerCount.animateCountDataStorage!.AnimateState = battleEnemyCount.animateCountDataStorage!.AnimateState = State.End;
            battleDialogAnimator.stringBoolValue.Value = new(Battle, true);
            launchPressed?.Invoke(Shown(battlePlayerCount), Shown(battleEnemyCount));
        }

        // ---- The chance to win ----

        public void SetWinPercentage(int playerCount, int enemyCount)
        {
            // Cuts off the fraction, so .6875 becomes 68. No troops always give 0, even against no
            // enemies, where the calculation would answer one half.
            var target = playerCount <= 0 ? 0 : (int)(CalculateWinPercentage(playerCount, enemyCount) * 100);
            // Counts on from the percentage on display, so the number runs from the old odds to
            // the new ones.
            Count(winChanceText, winChanceText.CurrentValue, target, State.Forward);
        }

        /// <summary>Takes every duel as even: the larger side wins when the smaller one has lost everybody in time.</summary>
        public float CalculateWinPercentage(int playerCount, int enemyCount)
        {
            // Even sides have even odds by symmetry, so the sum below only deals with unequal
            // ones.
            if (playerCount == enemyCount)
                return .5f;
            if (enemyCount <= 0)
                return 1;
            // After playerCount + enemyCount - 1 duels one side must have lost everybody, so no
            // later duel needs counting.
            var (fewer, last) = (Math.Min(playerCount, enemyCount), playerCount + enemyCount - 1);
            // The term is the chance that the smaller side loses its last unit in exactly this
            // duel. The earliest case is that it loses every duel from the start, 2 to the power
            // of -fewer.
            var (term, sum) = (Math.Pow(2, -fewer), 0d);
            for (var duel = fewer; duel <= last; duel++)
            {
                sum += term;
                // Leads from one duel's chance to the next without factorials, which would soon
                // overflow. For 3 against 2 the terms are .25, .25 and .1875, together .6875.
                term *= duel / (2d * (duel + 1 - fewer));
            }
            // The sum is the larger side's chance. With 3 troops against 2 the player gets .6875,
            // with 2 against 3 the remaining .3125.
            return (float)(playerCount > enemyCount ? sum : 1 - sum);
        }

        public float Factorial(int numberToFactorial) => numberToFactorial == 0 ? 1 : numberToFactorial * Factorial(numberToFactorial - 1);

        // ---- The battle ----

        public void UnitDestroyed(bool attacker, int unitsLeft, float speedValue, Action completionAction)
        {
            // With attacker set the player's counter falls and the Lose trigger plays; otherwise
            // it is the enemy's counter and Win.
            var count = attacker ? battlePlayerCount : battleEnemyCount;
            battleDialogAnimator.animatorSpeedValue.Value = speedValue;
            count.animateCountDataStorage!.animationSpeedScale = speedValue;
            Count(count, count.CurrentValue, unitsLeft, State.Forward);
            battleDialogAnimator.layerToCheckValue.Value = 0;
            battleDialogAnimator.stateComplete = () =>
            {
                // Cleared before completionAction, which may call UnitDestroyed again and set a
                // new handler; clearing afterwards would wipe that one out.
                battleDialogAnimator.stateComplete = null;
                // Brings the counter to its final number in case the animation ended first, so the
                // next loss counts from the right value.
                count.animateCountDataStorage.AnimateState = State.End;
                completionAction();
            };
            // Fired last, when the handler, the speed and the counter are ready for the animation
            // that it starts.
            battleDialogAnimator.triggerValue.Value = attacker ? Lose : Win;
        }

        public void BattleOverUi(bool won, int unitsLeft, int unitsBeganBattle)
        {
            battleDialogAnimator.animatorSpeedValue.Value = 1;
            // UnitDestroyed may have left both the animator and the counters at another speed.
            battlePlayerCount.animateCountDataStorage!.animationSpeedScale = battleEnemyCount.animateCountDataStorage!.animationSpeedScale = 1;
            wonBattle = won;
            winLossText.text.Value = new(won ? "loc_idle_battle_won" : "loc_idle_battle_lost");
            // Only a defence changes its heading with the result; an attack keeps the one from
            // OpenBattleDialog.
            if (isAtHome)
                raidedDefendedText.text.Value = new(won ? "loc_idle_battle_defended" : "loc_idle_battle_raided_by");
            unitsSurviedText.text.Value = new($"{Numbers.Text(unitsLeft)}/{Numbers.Text(unitsBeganBattle)}");
            // Only the beaten side counts down to 0; the winner's counter stays as the last loss
            // left it.
            var beaten = won ? battleEnemyCount : battlePlayerCount;
            Count(beaten, beaten.CurrentValue, 0, State.Forward);
            battleDialogAnimator.triggerValue.Value = won ? BattleWon : BattleLost;
            battleDialogAnimator.stringBoolValue.Value = new(Battle, false);
        }

        // ---- Counting ----

        private static int Shown(UiDataStorageNodeNumberCountText count) => Numbers.Clamped(count.CurrentValue);

        /// <summary>
        /// Passes through Start each time, so the count begins anew from its first number. Callers
        /// then give End to land on the last number at once, or Forward to let it run.
        /// </summary>
        private static void Count(UiDataStorageNodeNumberCountText count, double from, double to, State then)
        {
            count.SetCountValues(from, to);
            var clock = count.animateCountDataStorage!;
            clock.AnimateState = State.Start;
            clock.AnimateState = then;
        }
    }
}
