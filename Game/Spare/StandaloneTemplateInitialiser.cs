/*
 * Acquires the two managers of such a game and offers them to the base class through its general
 * properties. Both are null until OnInitialise has reached them.
 */
using Game;

namespace Template;

/// <summary>Starts a game of the template that is no idle game.</summary>
public class StandaloneTemplateInitialiser : BaseTemplateInitialiser
{
    public StandaloneGameManager GameManager { get; set; } = null!;
    public StandaloneExperimentManager ExperimentManager { get; set; } = null!;

    public override BaseTemplateGameManager BaseGameManager => GameManager;
    public override BaseTemplateExperimentManager BaseExperimentManager => ExperimentManager;

    protected override void OnInitialise()
    {
        // The experiment manager exists before the base class initialises, so it can be used
        // there. The game manager follows afterwards, so BaseGameManager is still null during the
        // base call.
        ExperimentManager = AcquireManager<StandaloneExperimentManager>();
        base.OnInitialise();
        GameManager = AcquireManager<StandaloneGameManager>();
    }
}
