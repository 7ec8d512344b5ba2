using Game;
using Halvik;

namespace Template;

/// <summary>The groups into which players are drawn, and the design data of each.</summary>
public class IdleTemplateInitialiserData : HostScriptableObject
{
    /// <summary>Where groups exist at all.</summary>
    public OperationMode operationMode = OperationMode.Both;

    /// <summary>Names the design data of groups that have none of their own.</summary>
    public string defaultMetaData = "";
    public bool forceExperimentOnNewPlayers;
    public GameIdleTemplateInitialiser.ExperimentMode modeToForce;

    /// <summary>The share of each group, and of the one they are compared with.</summary>
    public int individualPercentage = 5;
    public bool customPercentages;
    public IdleTemplateInitialiser.Experiment[] experimentList = [];
    public bool useDebugExperiment;
    public GameIdleTemplateInitialiser.ExperimentMode debugExperimentMode;

    public enum OperationMode
    {
        AndroidOnly,
        IosOnly,
        Both,
    }

    public GameIdleTemplateInitialiser.ExperimentMode? ForcedExperimentMode => forceExperimentOnNewPlayers ? modeToForce : null;
    public GameIdleTemplateInitialiser.ExperimentMode? DebugExperimentMode => useDebugExperiment ? debugExperimentMode : null;
}
