namespace Template;

public abstract partial class IdleTemplateGameManager
{
    public partial class MainMenuPanel
    {
        /// <summary>There are no raids yet.</summary>
        private void SetupBattleDialog()
        {
        }
    }
}
