using Engine;
using Halvik.Ui;

namespace Template;

/// <summary>The version, with a short sign of what the player's group gets: support asks for it.</summary>
public class UiDataStorageNodeIdleVersionText : UiDataStorageNodeVersionText
{
    /// <summary>None where a panel is shown without the game.</summary>
    public IdleTemplateInitialiser? Initialiser => Manager!.Initialiser as IdleTemplateInitialiser;
    public IdleTemplateGameManager? GameManager => Initialiser.Live?.GameManager;

    protected override string? Suffix => GameManager.Live?.ExperimentMode is { } mode ? new IdleTemplateInitialiser.Experiment(mode).Hash : null;
}
