using Game.Services;
using Template;

namespace Game;

/// <summary>Starts this game. It stands on a root object of the main scene.</summary>
public partial class GameIdleTemplateInitialiser : IdleTemplateInitialiser
{
    public override string Segment => CurrentExperiment.Mode == ExperimentMode.Segment ? MetaDataStorageTemplateSegment.ExperimentSegment : base.Segment;

    protected override void OnInitialise()
    {
        Outside.Begin();
        TorvexInitialiser.Create();
        base.OnInitialise();
    }
}
