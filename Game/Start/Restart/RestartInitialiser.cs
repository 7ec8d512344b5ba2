using Halvik;

namespace Template;

/// <summary>Between two starts in one process: keeps save and adverts, lets everything else go, and starts again.</summary>
public class RestartInitialiser : SceneInitialiser
{
    public const string SceneName = "Restart";

    public TemplateSaveGameManager TemplateSaveGameManager { get; private set; } = null!;
    public RestartManager RestartManager { get; private set; } = null!;

    public override SaveGameManager? SaveGameManager => TemplateSaveGameManager;

    protected override void OnInitialise()
    {
        base.OnInitialise();
        AcquireManager<TemplateAdvertManager>();
        TemplateSaveGameManager = AcquireManager<TemplateSaveGameManager>();
        RestartManager = AcquireManager<RestartManager>();
    }

    protected override void OnLoadingComplete()
    {
        base.OnLoadingComplete();
        SceneManager.LoadScene(RestartManager.TemplateSceneName);
    }
}
