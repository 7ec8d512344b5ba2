using System.Collections;
using Engine;
using Template;

namespace Game;

/// <summary>The office, where new areas are bought. Its arrow shows while one can be paid.</summary>
public class Management : Component
{
    [Needed] public SceneObject? arrow;

    private IdleTemplateGameManager? gameManager;
    private double callsSince, meantUntil;
    private bool calls;

    /// <summary>For so many seconds it has called the player.</summary>
    public double CallsFor => calls ? Host.Clock.UnscaledTime - callsSince : 0;

    /// <summary>Somebody speaks of the office: its arrow shows for so many seconds which house that is.</summary>
    public void PointOut(double seconds)
    {
        meantUntil = Host.Clock.UnscaledTime + seconds;
        Point();
    }

    protected override void StartHook() => Run(Watch());

    private IEnumerator Watch()
    {
        yield return 1.0;
        while (true)
        {
            if (gameManager.Live is null)
                gameManager = Host.Scenes.Find<BuildingsController>().Live?.GameManager;
            if (gameManager.Live is { } manager)
                Call(manager.BuildingsController.Live?.CanUnlockSomething() ?? false);
            yield return 1.0;
        }
    }

    private void Call(bool canUnlock)
    {
        if (canUnlock && !calls)
            callsSince = Host.Clock.UnscaledTime;
        calls = canUnlock;
        Point();
    }

    private void Point() => arrow!.Active = calls || Host.Clock.UnscaledTime < meantUntil;
}
