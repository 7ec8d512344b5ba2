using System.Collections;
using Engine;
using Template;

namespace Game;

/// <summary>The office, where new areas are bought. Its arrow shows while one can be paid.</summary>
public class Management : Component
{
    [Needed] public SceneObject? arrow;

    private IdleTemplateGameManager? gameManager;

    protected override void StartHook() => Run(Watch());

    private IEnumerator Watch()
    {
        yield return 1.0;
        while (true)
        {
            if (gameManager.Live is null)
                gameManager = Host.Scenes.Find<BuildingsController>().Live?.GameManager;
            if (gameManager.Live is { } manager)
                arrow!.Active = manager.BuildingsController.Live?.CanUnlockSomething() ?? false;
            yield return 1.0;
        }
    }
}
