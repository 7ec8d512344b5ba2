
/*
 * Passes the wheel's calls on to LuckyWheel and runs the main menu's tile for daily video rewards.
 * The tile has two toggles: it slides while rewards wait unseen, and once the player has pressed
 * it, a badge takes over. SetupDaily sets the first state and has it refreshed whenever the day
 * changes.
 */
namespace Template;

public abstract partial class IdleTemplateGameManager
{
    public partial class MainMenuPanel
    {
        private readonly LuckyWheel wheel;

        private void SetupSpin() => wheel.Setup();

        internal void PayLeftoverSpin() => wheel.PayLeftover();

        /// <summary>For whoever tests.</summary>
        public bool DebugSpin { set => CurrentMenuState = MenuState.Spin1; }

        // ---- Daily rewards ----

        private void SetupDaily()
        {
            RefreshDailyTile();
            PanelData.dailyRVButton.pressedAction += OnDailyRVButton;
            SharedData.usingDailyRewardsEnable.enabledSelf.Value = gameManager.UsingDailyRewards;
            gameManager.DayHasChanged += RefreshDailyTile;
        }

        public void OnDailyRVButton()
        {
            gameManager.OpenPanel("DailyRV");
            // The slide has to end first, since ShowDailyBadge does nothing while it is on.
            SharedData.dailyRVSlideAnimSelector.CurrentBooleanState = false;
            ShowDailyBadge();
        }

        /// <summary>The tile asks for attention once a day, and has a badge from then on while rewards wait.</summary>
        internal void ShowDailyBadge()
        {
            if (!SharedData.dailyRVSlideAnimSelector.CurrentBooleanState)
                SharedData.dailyRVNotifyAnimSelector.CurrentBooleanState = HasDailyRewards;
        }

        /// <summary>
        /// With the whole ladder watched the count equals Steps, so this turns false.
        /// </summary>
        private bool HasDailyRewards => gameManager.GetDailyVideosWatched() < DailyLadder.Steps;

        private void RefreshDailyTile() => SharedData.dailyRVSlideAnimSelector.CurrentBooleanState = HasDailyRewards;
    }
}
