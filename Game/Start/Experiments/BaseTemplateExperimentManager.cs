using Engine;
using Halvik;

namespace Template;

/// <summary>Named values that an experiment can change.</summary>
public abstract partial class BaseTemplateExperimentManager : ExperimentManager
{
    public BaseTemplateInitialiser TemplateInitialiser => (BaseTemplateInitialiser)Initialiser!;

    protected override Manager? AnalyticsManager => TemplateInitialiser.AnalyticsManager;
    protected override IReadOnlySet<string> ExperimentSet => new HashSet<string>();

    /// <summary>Makes all variables: the template's, those of the concrete manager, then the game's own.</summary>
    public void Initialise(Action? createCustomVariables)
    {
        CreateVariables(TemplateInitialiser.RuntimeConfiguration.Live?.experimentDefaults ?? new TemplateExperimentDefaults());
        createCustomVariables?.Invoke();
        Initialise();
    }

    public override void SetExperimentVariant(string experiment, string variant)
    {
    }

    public override void ClearExperimentVariant(string experiment)
    {
    }

    protected virtual void CreateVariables(TemplateExperimentDefaults defaults)
    {
    }
}
