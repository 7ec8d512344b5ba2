#if DEVELOPMENT
using Game;
using Halvik;

namespace Template;

/// <summary>Begins anew as somebody of another group. These wipe the save and end the game.</summary>
public partial class IdleTemplateInitialiser
{
    public GameIdleTemplateInitialiser.ExperimentMode? DebugExperimentMode => embeddedData.DebugExperimentMode;

    public string DebugExperimentName => SaveGameManager!.HasKey(DebugExperimentKey)
        ? SaveGameManager.GetString(DebugExperimentKey)
        : DebugExperimentMode is { } mode ? GetPhaseExperimentName(mode.ToString()) : DefaultExperiment.ModeName!;

    public GameIdleTemplateInitialiser.ExperimentMode DebugExperiment
    {
        get => Enum.TryParse<GameIdleTemplateInitialiser.ExperimentMode>(GetOriginalExperimentName(SaveGameManager!.GetString(DebugExperimentKey)), out var mode)
            ? mode
            : (GameIdleTemplateInitialiser.ExperimentMode)(-1);
        set => BeginAnew(GetPhaseExperimentName(value.ToString()));
    }

    public bool DebugControl1Experiment { set => BeginAnew(PoolName); }
    public bool DebugControl2Experiment { set => BeginAnew(GetPhaseExperimentName(ControlName)); }
    public bool DebugResetExperiment { set => BeginAnew(null); }

    public IEnumerable<string> DebugGroups => ExperimentList.Select(group => group.ModeName!);

    [DebugManager.Option("Next group", order: 0), DebugManager.Values(nameof(DebugGroups))]
    public string DebugNextGroup { get => field ?? CurrentExperiment.ModeName!; set; }

    [DebugManager.Option("Begin anew in it", order: 1)]
    public void DebugBeginInGroup() => BeginAnew(DebugNextGroup);

    [DebugManager.Option("Begin anew in any", order: 2)]
    public void DebugBeginInAnyGroup() => BeginAnew(null);

    private void BeginAnew(string? group)
    {
        DebugManager.CompleteReset(clearPlayerPrefs: false);
        if (group is not null)
            SaveGameManager!.SetString(DebugExperimentKey, group);
        // First, or the old base would write down its soldiers once more.
        SaveGameManager!.DisableSaving();
        SaveGameManager.Save();
        DebugManager.Quit();
    }
}
#endif
