using Game;

namespace Template;

/// <summary>Starts an idle game: decides on the player's experiment and brings the game manager.</summary>
public partial class IdleTemplateInitialiser : BaseTemplateInitialiser
{
    public IdleGameManager GameManager { get; private set; } = null!;
    public IdleTemplateExperimentManager ExperimentManager { get; private set; } = null!;

    public override BaseTemplateGameManager BaseGameManager => GameManager;
    public override BaseTemplateExperimentManager BaseExperimentManager => ExperimentManager;

    protected override void OnInitialise()
    {
        ExperimentManager = AcquireManager<IdleTemplateExperimentManager>();
        base.OnInitialise();
        GameManager = AcquireManager<IdleGameManager>();
    }
}
