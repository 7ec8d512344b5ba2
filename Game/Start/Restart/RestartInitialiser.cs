using Engine;
using Halvik;

namespace Template;

/// <summary>Between two starts in one process: keeps save and adverts, lets everything else go, and starts again.</summary>
public class RestartInitialiser : SceneInitialiser
{
    public const string SceneName = "Restart";

    public TemplateSaveGameManager TemplateSaveGameManager { get; private set; } = null!;
    public RestartManager RestartManager { get; private set; } = null!;

    /// <summary>Comes along, if the game has one.</summary>
    public LoginManager? LoginManager { get; private set; }

    public override SaveGameManager? SaveGameManager => TemplateSaveGameManager;

    protected override void OnInitialise()
    {
        base.OnInitialise();
        AcquireManager<TemplateAdvertManager>();
        TemplateSaveGameManager = AcquireManager<TemplateSaveGameManager>();
        RestartManager = AcquireManager<RestartManager>();
        LoginManager = TakeOverManager<LoginManager>();
    }

    protected override void OnLoadingComplete()
    {
        base.OnLoadingComplete();
        // A version that may not play any more stays here, below the message that says so.
        if (LoginManager.Live is not { UpdateRequired: true })
            SceneManager.LoadScene(RestartManager.TemplateSceneName);
    }
}
