using Engine;
using Game.Services;
using Halvik;
using Template;

namespace Content.Services;

/// <summary>Starts like the game, with the same managers in the same order, and opens a desk in place of the base.</summary>
public class ServicesInitialiser : BaseTemplateInitialiser
{
    /// <summary>One thing to look at by itself, or nothing for the whole desk.</summary>
    public string shows = "";

    public ServicesGameManager GameManager { get; private set; } = null!;

    public override BaseTemplateGameManager BaseGameManager => GameManager;
    public override BaseTemplateExperimentManager BaseExperimentManager => GetManager<StandaloneExperimentManager>()!;

    /// <summary>Most groups see no banners on their first day, and the desk has one to move.</summary>
    public override string Segment => MetaDataStorageTemplateSegment.Default;

    protected override void Configure()
    {
        base.Configure();
        if (shows != "splash")
            return;
        (Outside.Here.Store.Open.Default, Outside.Here.Store.Open.AsksPlayer) = (Outcome.Never, false);
        // The game itself gives up after some seconds.
        Host.Resources.Get<SceneObject>("Managers/TemplateIapManager")!.Get<TemplateIapManager>()!.initialiseWaitTime = float.MaxValue;
    }

    protected override void OnInitialise()
    {
        AcquireManager<StandaloneExperimentManager>();
        base.OnInitialise();
        // A restart leads back here instead of to the base.
        AcquireManager<RestartManager>().templateSceneName = Object.Scene!.Name;
        GameManager = AcquireManager<ServicesGameManager>();
        if (shows == "error")
            InitialisationException(new InvalidOperationException("This scene shows what a failed start looks like."), forceHalt: true);
    }
}

/// <summary>The game manager without an economy.</summary>
public class ServicesGameManager : BasicTemplateGameManager
{
    private const string SoundKey = "Services_Sound";

    public override string GameManagerKey => "Services";
    public override float MaximumAdvertWaitTime => 1;
    public override bool ShowReminderNotifications => true;

    public override bool SoundEnabled
    {
        get => SaveGameManager.GetBoolean(SoundKey, true);
        set => SaveGameManager.SetBoolean(SoundKey, value);
    }

    protected override void SetupScene(SceneManager.IScene scene)
    {
        base.SetupScene(scene);
        Host.Scenes.Find<ServicesDesk>()!.Begin(this);
        PurchaseManager.Initialise(_ => null);
    }

    protected override void OnLoadComplete()
    {
        base.OnLoadComplete();
        switch (((ServicesInitialiser)TemplateInitialiser).shows)
        {
            case "message":
                ChangelogVersionNumber = new VersionNumber(0);
                ShowChangelog(null);
                break;
            case "consent":
                LoadGdpr(GdprMode.BasicWelcome, null);
                break;
        }
    }
}
