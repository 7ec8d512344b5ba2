namespace Template;

/// <summary>Only the variables that every game has.</summary>
public class StandaloneExperimentManager : BaseTemplateExperimentManager;
