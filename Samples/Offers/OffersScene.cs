using Engine;
using Game;
using Template;
using Kind = Template.MetaDataStorageRewardedVideo.Type;

namespace Content;

/// <summary>The base with every offer at once, and boosts that run already.</summary>
public static class OffersScene
{
    public static void Register() => Host.Scenes.Register("offers", "The base with all offers for videos, and some boosts that run", () =>
    {
        var start = StartBook.Build();
        start.Add(new Generosity());
        return start;
    });

    private sealed class Generosity : Component
    {
        protected override void FrameHook()
        {
            if (!Play.Here.HasBegun)
                return;
            var manager = (IdleGameManager)Object.Get<GameIdleTemplateInitialiser>()!.GameManager;
            var offers = manager.AdsController!;
            foreach (var kind in Enum.GetValues<Kind>())
                offers.OfferNow(kind);
            offers.ForcePowerUp(Kind.ActivitySpeedup, 75);
            offers.ForcePowerUp(Kind.ExpressCheckIn, 90);
            offers.ForcePowerUp(Kind.RecruitsCargo, 12);
            foreach (var id in new[] { "earnings_5", "walkspeed_10" })
                manager.BeginChestBuff(manager.GetDailyRewardWithID(id)!);
            enabled = false;
        }
    }
}
