using System.Collections;
using Engine;
using Halvik;

namespace Template;

/// <summary>The last scene of builds that leave through one: it shows the splash until everything has been put away.</summary>
public class TemplateExitInitialiser : ExitInitialiser
{
    public SteamworksManager SteamworksManager { get; private set; } = null!;

    protected override IEnumerator StartRoutine()
    {
        if (RuntimeConfiguration.GetInstance().Live?.logoSplashPrefab.Live is { } template)
            template.Copy().MoveToScene(Object.Scene!);
        return base.StartRoutine();
    }

    protected override void OnInitialise()
    {
        base.OnInitialise();
        SteamworksManager = AcquireManager<SteamworksManager>();
        try
        {
            SteamworksManager.Logout(Ready);
        }
        catch (NotImplementedException)
        {
            // A service that does not exist has nobody logged in, and the exit must not wait for it.
            Ready();
        }
    }
}
