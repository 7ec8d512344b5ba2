/*
 * Waits until play has begun, then unlocks the areas one by one through the debug call, and moves
 * on only when no building is under construction.
 */
using System.Collections;
using Engine;
using Game;
using Template;

namespace Content;

/// <summary>Buys the next area whenever the one before is finished.</summary>
public sealed class SiteShow : Component
{
    protected override void CreateHook() => TutorialController.SkipsLessons = true;

    protected override void StartHook() => Run(Buy());

    private IEnumerator Buy()
    {
        while (!Play.Here.HasBegun)
            yield return null;
        var manager = (IdleGameManager)Object.Get<GameIdleTemplateInitialiser>()!.GameManager;
        yield return 3.0;
        // ToArray copies the areas first, so that unlocking one cannot disturb the loop.
        foreach (var area in manager.GetAreas().ToArray())
        {
            if (manager.IsSpecialOfferArea(area) || manager.GetAreaUnlocked(area))
                continue;
            manager.DebugUnlockArea(area);
            // Looks again every half second until the list of constructions is empty.
            while (manager.BuildingsController!.ConstructionBuildings.Count > 0)
                yield return .5;
            yield return 4.0;
        }
    }
}
