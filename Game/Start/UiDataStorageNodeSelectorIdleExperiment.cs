using Engine;
using Halvik.Ui;
using Template;

namespace Game;

/// <summary>Shows a panel differently for each group of players. Those who are only compared with see the default.</summary>
public class UiDataStorageNodeSelectorIdleExperiment : UiDataStorageNodeSelectorEnumeration<GameIdleTemplateInitialiser.ExperimentMode>
{
    private const string Default = "default";

    public override string[] StateStringList => [Default, .. base.StateStringList];

    public override string? CurrentStateString
    {
        get => (Manager.Live?.Initialiser).Live is IdleTemplateInitialiser { CurrentExperiment: { Mode: not null } group } ? group.ModeName : Default;
        set => throw new InvalidOperationException("The Experiment value cannot be set");
    }
}
