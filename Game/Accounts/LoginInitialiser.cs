using System.Collections;
using Engine;
using Halvik;
using Halvik.Helper;

namespace Template;

/// <summary>A start with an account: logs in below the splash, and then brings the game. Until the service has answered, it waits.</summary>
public class LoginInitialiser : SceneInitialiser
{
    private SceneObject? logoSplash;

    public LoginManager LoginManager { get; private set; } = null!;
    public RestartManager RestartManager { get; private set; } = null!;
    public RuntimeConfiguration? RuntimeConfiguration { get; private set; }

    /// <summary>Nothing is played here, so there is nothing to save.</summary>
    public override SaveGameManager? SaveGameManager => null;

    protected override IEnumerator StartRoutine()
    {
        RuntimeConfiguration = RuntimeConfiguration.GetInstance();
        if (RuntimeConfiguration.Live?.logoSplashPrefab.Live is { } template)
        {
            logoSplash = template.Copy();
            logoSplash.MoveToScene(Object.Scene!);
        }
        yield return base.StartRoutine();
    }

    protected override void OnInitialise()
    {
        base.OnInitialise();
        RestartManager = AcquireManager<RestartManager>();
        LoginManager = AcquireManager<AccountServiceManager>();
        LoginManager.Initialise();
    }

    protected override void OnLoadingComplete()
    {
        base.OnLoadingComplete();
        LoginManager.Login(DeviceHelper.DeviceId);
        LoginManager.RegisterReadyAction(Finished);
    }

    protected override void OnShutdown()
    {
        base.OnShutdown();
        logoSplash.Live?.Destroy();
    }

    private void Finished()
    {
        // A version that may not play any more stays here, below the message that says so.
        if (!LoginManager.UpdateRequired)
            SceneManager.LoadScene(RestartManager.TemplateSceneName);
    }
}
