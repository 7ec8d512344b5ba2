using Engine;
using Game;

namespace Content;

/// <summary>Whoever hasn't built anything yet is left alone, and in the first hour of play nobody is offered everything at once.</summary>
public sealed class FewOffersAtFirst : Component
{
    private const double FirstHour = 3600;

    [Needed] public AdsController offers = null!;

    protected override void FrameHook()
    {
        if (offers.GameManager.Live is { AnalyticsManager.Live: { } player, TutorialController.Live: { } sergeant })
            offers.offersAtOnce = !sergeant.HasGiven("area") ? 0 : player.TotalOnlineSeconds < FirstHour ? 2 : 3;
    }
}
