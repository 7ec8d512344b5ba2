namespace Template;

public abstract partial class IdleTemplateGameManager
{
    public partial class MainMenuPanel
    {
        /// <summary>There is no survey to answer yet.</summary>
        private void SetupSurvey()
        {
        }

        /// <summary>Nobody can be asked for a review yet.</summary>
        private void SetupReview()
        {
        }

        public bool ShowSurveyDialog() => false;
        public bool ShowReview() => false;
    }
}
