namespace Template;

public abstract partial class IdleTemplateGameManager
{
    public partial class MainMenuPanel
    {
        /// <summary>The wheel is not built yet.</summary>
        private void SetupSpin()
        {
        }
    }
}
