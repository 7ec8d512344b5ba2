namespace Template;

public abstract partial class IdleTemplateGameManager
{
    public partial class MainMenuPanel
    {
        /// <summary>Sales show no badge yet.</summary>
        private void SetupSale()
        {
        }

        /// <summary>The piggy bank fills, but cannot be opened yet.</summary>
        private void SetupPiggyBank()
        {
        }
    }
}
