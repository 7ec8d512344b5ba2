using Engine;
using Game;
using Template;
using Kind = Template.MetaDataStorageRewardedVideo.Type;

namespace Content;

/// <summary>The base with every offer at once, and the popups that pay.</summary>
public static class OffersScene
{
    public static void Register()
    {
        Add("offers", "The base with all offers for videos, and some boosts that run", game =>
        {
            var offers = game.AdsController!;
            foreach (var kind in Enum.GetValues<Kind>())
                offers.OfferNow(kind);
            offers.ForcePowerUp(Kind.ActivitySpeedup, 75);
            offers.ForcePowerUp(Kind.ExpressCheckIn, 90);
            offers.ForcePowerUp(Kind.RecruitsCargo, 12);
            foreach (var id in new[] { "earnings_5", "walkspeed_10" })
                game.BeginChestBuff(game.GetDailyRewardWithID(id)!);
            game.StartSpecialOffer();
        });
    }

    private static void Add(string name, string shows, Action<IdleGameManager> open) => Host.Scenes.Register(name, shows, () =>
    {
        var start = StartBook.Build();
        start.Add(new Generosity { open = open });
        return start;
    });

    private sealed class Generosity : Component
    {
        public Action<IdleGameManager> open = null!;

        protected override void CreateHook() => TutorialController.SkipsLessons = true;

        protected override void FrameHook()
        {
            if (!Play.Here.HasBegun)
                return;
            enabled = false;
            open((IdleGameManager)Object.Get<GameIdleTemplateInitialiser>()!.GameManager);
        }
    }
}
