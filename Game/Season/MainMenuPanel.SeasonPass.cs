namespace Template;

public abstract partial class IdleTemplateGameManager
{
    public partial class MainMenuPanel
    {
        /// <summary>No season has begun yet.</summary>
        private void SetupSeasonPass()
        {
        }
    }
}
