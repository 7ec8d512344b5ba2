/*
 * Registers a scene that crowds the main screen with offers, power-ups, buffs and a mission. Add
 * builds on what StartBook.Build returns and puts a Generosity component in it. That component
 * looks every frame whether play has begun, then switches itself off and passes the game to the
 * action given to Add.
 */
using Engine;
using Game;
using Template;
using Kind = Template.MetaDataStorageRewardedVideo.Type;

namespace Content;

/// <summary>The main screen with all that can stand on it at once.</summary>
public static class OffersScene
{
    private const float Stay = 3600;

    public static void Register()
    {
        Add("offers", "The main screen with all that can stand on it at once", game =>
        {
            game.DebugUnlockArea(nameof(AreaId.Area_ObstacleCourse));
            game.WarController!.Missions.First().Start(game);
            var offers = game.AdsController!;
            foreach (var kind in Enum.GetValues<Kind>())
            {
                // Shown offers and forced power-ups get the same 3600. Three kinds are shown but
                // not forced.
                offers.Show(kind, offers.powerupButtons, Stay, false, false);
                if (kind is not (Kind.Helicopter or Kind.CrateSoft or Kind.RecruitsCargo))
                    offers.ForcePowerUp(kind, Stay);
            }
            foreach (var id in new[] { "earnings_5", "walkspeed_10" })
                game.BeginChestBuff(game.GetDailyRewardWithID(id)!);
            var boosts = game.BuffUiController!;
            boosts.eventBuffAmount.text = "+50%";
            boosts.ToggleEventBuff(true);
            game.StartSpecialOffer();
            foreach (var screen in game.UiManager.GetManagedObjects<IdleTemplateGameManager.MainMenuPanel>())
                screen.HandleChangelog();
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

        /// <summary>
        /// Set on creation, ahead of the frame in which play is found to have begun.
        /// </summary>
        protected override void CreateHook() => TutorialController.SkipsLessons = true;

        protected override void FrameHook()
        {
            if (!Play.Here.HasBegun)
                return;
            // Off before the call, so open runs once and not in each later frame.
            enabled = false;
            open((IdleGameManager)Object.Get<GameIdleTemplateInitialiser>()!.GameManager);
        }
    }
}
