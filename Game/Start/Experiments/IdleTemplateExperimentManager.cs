namespace Template;

/// <summary>Adds the share and the off switch of each group of players.</summary>
public partial class IdleTemplateExperimentManager : BaseTemplateExperimentManager
{
    public bool ExperimentDisabled(IdleTemplateInitialiser.Experiment entry) => false;
    public int ExperimentPercentage(IdleTemplateInitialiser.Experiment entry) => ((IdleTemplateInitialiser)TemplateInitialiser).ExperimentPercentage;
}
