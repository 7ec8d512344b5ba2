using System.Collections;
using Engine;
using Halvik;

namespace Template;

/// <summary>The last scene of builds that leave through one: it shows the splash until everything has been put away.</summary>
public class TemplateExitInitialiser : ExitInitialiser
{
    protected override IEnumerator StartRoutine()
    {
        if (RuntimeConfiguration.GetInstance().Live?.logoSplashPrefab.Live is { } template)
            template.Copy().MoveToScene(Object.Scene!);
        return base.StartRoutine();
    }

    protected override void OnInitialise()
    {
        base.OnInitialise();
        // Nobody is logged in whom it would have to log out first.
        Ready();
    }
}
