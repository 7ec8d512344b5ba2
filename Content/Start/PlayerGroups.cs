using Engine;
using Game;
using Template;

namespace Content;

/// <summary>The groups of players, and the tables that tune the game for them.</summary>
public static class PlayerGroups
{
    public const string DesignData = "data_idle";

    public static IdleTemplateInitialiserData Make()
    {
        var groups = DataAsset.Make<IdleTemplateInitialiserData>();
        groups.defaultMetaData = DesignData;
        // Everybody who begins now gets the lessons.
        groups.forceExperimentOnNewPlayers = true;
        groups.modeToForce = GameIdleTemplateInitialiser.ExperimentMode.Tutorial2;
        groups.experimentList = [.. Enum.GetValues<GameIdleTemplateInitialiser.ExperimentMode>().Select(static mode => new IdleTemplateInitialiser.Experiment(mode))];
        return groups;
    }
}
