using Engine;
using Halvik;

namespace Template;

/// <summary>Named values that tune the game. An experiment can change them by their ids, for some players or for all.</summary>
public abstract partial class BaseTemplateExperimentManager : ExperimentManager
{
    private readonly Dictionary<string, IVariable> variableMap = [];

    public BaseTemplateInitialiser TemplateInitialiser => (BaseTemplateInitialiser)Initialiser!;
    public SaveGameManager SaveGameManager => ((SceneInitialiser)Initialiser!).SaveGameManager!;
    public TemplateAnalyticsManager TemplateAnalyticsManager => TemplateInitialiser.AnalyticsManager;

    protected override Manager? AnalyticsManager => TemplateAnalyticsManager;
    protected override IReadOnlySet<string> ExperimentSet => variableMap.Keys.ToHashSet();

    /// <summary>Makes all variables: the template's, those of the concrete manager, then the game's own.</summary>
    public void Initialise(Action? createCustomVariables)
    {
        CreateVariables(TemplateInitialiser.RuntimeConfiguration.Live?.experimentDefaults ?? new TemplateExperimentDefaults());
        createCustomVariables?.Invoke();
        Initialise();
    }

    public override void SetExperimentVariant(string experiment, string variant)
    {
        if (!variableMap.TryGetValue(experiment, out var variable))
            return;
        variable.Set(variant);
        TemplateAnalyticsManager.LogExperiment(experiment, variant);
    }

    public override void ClearExperimentVariant(string experiment) => variableMap.GetValueOrDefault(experiment)?.Clear();
}
