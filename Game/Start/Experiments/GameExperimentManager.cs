using Halvik;
using Template;

namespace Game;

/// <summary>Where this game would make experiment variables of its own.</summary>
public class GameExperimentManager : Manager
{
    public BaseTemplateInitialiser TemplateInitialiser => (BaseTemplateInitialiser)Initialiser!;
    public BaseTemplateExperimentManager ExperimentManager => TemplateInitialiser.BaseExperimentManager;

    public void Initialise() => RuntimeConfiguration.GetInstance();
}

/// <summary>The place for defaults of this game's own experiment variables.</summary>
public class GameExperimentDefaults : Engine.IRecord;
