/*
 * Switches two groups of advert places on or off by the player's ExperimentMode, skipping a group
 * that is missing.
 */
using Engine;

namespace Game;

/// <summary>Some groups of players see further adverts in the world.</summary>
public class AdvertExperimentController : Component
{
    public SceneObject? fiveAdsPlacements, tenAdsPlacements;

    public void Setup(IdleGameManager idleGameManager)
    {
        var mode = idleGameManager.ExperimentMode;
        // The groups add up: TenAds turns on both, FiveAds this one alone, and other modes
        // neither.
        Show(fiveAdsPlacements, mode is GameIdleTemplateInitialiser.ExperimentMode.FiveAds or GameIdleTemplateInitialiser.ExperimentMode.TenAds);
        Show(tenAdsPlacements, mode is GameIdleTemplateInitialiser.ExperimentMode.TenAds);
    }

    private static void Show(SceneObject? placements, bool isShown)
    {
        if (placements.Live is { } found)
            found.Active = isShown;
    }
}
