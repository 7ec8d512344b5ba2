namespace Template;

/// <summary>Adds the share and the off switch of each experiment.</summary>
public partial class IdleTemplateExperimentManager : BaseTemplateExperimentManager;
