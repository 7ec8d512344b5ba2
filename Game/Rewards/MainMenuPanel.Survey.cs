using Engine;

namespace Template;

public abstract partial class IdleTemplateGameManager
{
    public partial class MainMenuPanel
    {
        private const string AcceptedReviewKey = GameManagerMainMenuPanelKeyPrefix + "_AcceptedReview";

        private readonly SurveyPopup survey;

        /// <summary>The player has gone to rate the game, and is not asked again.</summary>
        public bool AcceptedReview
        {
            get => gameManager.SaveGameManager.GetBoolean(AcceptedReviewKey);
            set => gameManager.SaveGameManager.SetBoolean(AcceptedReviewKey, value);
        }

        private string ReviewPage => gameManager.RuntimeConfiguration.Live?.StoreUrl ?? "";

        /// <summary>False while another popup is open.</summary>
        public bool ShowSurveyDialog() => TryOpen(MenuState.Survey);

        private void SetupSurvey() => survey.Setup();

        /// <summary>Without a page to write on, nobody is asked.</summary>
        public bool ShowReview() => ReviewPage.Length > 0 && !AcceptedReview && TryOpen(MenuState.Review);

        private void SetupReview() => PanelData.reviewButton.pressedAction += () =>
        {
            AcceptedReview = true;
            CloseAll();
            Host.Device.Links.Open(ReviewPage);
        };
    }
}
