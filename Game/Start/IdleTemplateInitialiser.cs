using Engine;
using Game;
using Halvik.Utilities.Adverts;

namespace Template;

/// <summary>Starts an idle game: decides on the player's experiment and brings the game manager.</summary>
public partial class IdleTemplateInitialiser : BaseTemplateInitialiser
{
    private string previousSegment = "";

    public IdleGameManager GameManager { get; private set; } = null!;
    public IdleTemplateExperimentManager ExperimentManager { get; private set; } = null!;

    /// <summary>The records that tune the game for this player's group.</summary>
    public MetaDataStorageIdle MetaDataStorage { get; private set; } = null!;

    /// <summary>None when the design data sells no piggy bank.</summary>
    public TemplatePiggyBankManager? PiggyBankManager { get; private set; }

    /// <summary>Ends in the group's mark, so that a report tells which game the player saw.</summary>
    public override string VersionText => SaveGameManager.Live is not null && CurrentExperiment is { Mode: not null } group ? $"{base.VersionText}.{group.Hash}" : base.VersionText;

    public override BaseTemplateGameManager BaseGameManager => GameManager;
    public override BaseTemplateExperimentManager BaseExperimentManager => ExperimentManager;

    protected override void Configure()
    {
        base.Configure();
        // Read on a worker while the splash is drawn: the managers need the sheets in the next frame.
        Host.Resources.GetAsync<MetaDataStorageIdle>(embeddedData.defaultMetaData);
    }

    protected override void OnInitialise()
    {
        ExperimentManager = AcquireManager<IdleTemplateExperimentManager>();
        base.OnInitialise();
        PatchDeprectatedExperiments();
        var experiment = CurrentExperiment;
        MetaDataStorage = MakeDesignData(experiment);
        AnalyticsManager.SetExperiment(experiment.ModeName ?? "");
        AnalyticsManager.SetSegment(previousSegment = Segment);
        GameManager = AcquireManager<IdleGameManager>();
        AdvertManager.AdvertHasCompleted += OnAdvertComplete;
        if (MetaDataStorage.HasDataStorage<MetaDataStorageIdlePiggyBank>())
            PiggyBankManager = AcquireManager<TemplatePiggyBankManager>();
#if DEVELOPMENT
        DebugManager.RegisterObject(this, "Group");
        DebugManager.RegisterObject(SaveGameManager!, "Save");
#endif
    }

    protected override void OnShutdown()
    {
        AdvertManager.AdvertHasCompleted -= OnAdvertComplete;
        base.OnShutdown();
    }

    protected override void OnPause(bool paused)
    {
        base.OnPause(paused);
        if (!paused)
            CheckSegment();
    }

    /// <summary>Adverts and days move a player into another segment.</summary>
    protected virtual void OnAdvertComplete(AdType adType)
    {
        if (adType == AdType.VideoReward)
            CheckSegment();
    }

    private void CheckSegment()
    {
        if (Segment is var segment && segment != previousSegment)
            AnalyticsManager.SetSegment(previousSegment = segment);
    }

    private MetaDataStorageIdle MakeDesignData(Experiment experiment)
    {
        var name = experiment.metaDataStorage.Length > 0 ? experiment.metaDataStorage : embeddedData.defaultMetaData;
        var made = (Host.Resources.Get<MetaDataStorageIdle>(name).Live
            ?? throw new InvalidOperationException($"There is no design data '{name}'. Register its sheets, or name others in the groups of players.")).Copy();
        made.Object.MoveTo(Object);
        return made;
    }
}
