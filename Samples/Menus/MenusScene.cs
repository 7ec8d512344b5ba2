/*
 * Registers one scene for the plain rich game and one for each entry of a table, which pairs a
 * name with the action that opens a menu. When such a scene is built, the clock is first moved
 * into a season, then the start object is made and a RichPlayer added to it. RichPlayer waits
 * until the game has begun, gives it areas and money, and runs the entry's action once. Open runs
 * the same actions in a game that is already there, so they can't count on a fresh save.
 */
using Engine;
using Game;
using Game.Services;
using Template;
using Panel = Template.IdleTemplateGameManager.MainMenuPanel;
using Popup = Template.IdleTemplateGameManager.MenuState;

namespace Content;

/// <summary>The game with a rich save, fresh each time, and each of its menus and popups opened alone.</summary>
public static class MenusScene
{
    /// <summary>
    /// The name becomes the scene's name after "menus-" and must be unique, because Open looks it
    /// up with Single, which throws on none and on two. Each action gets the running game and its
    /// main panel.
    /// </summary>
    private static readonly (string Name, string Shows, Action<IdleGameManager, Panel> Open)[] screens =
    [
        ("settings", "Switches, and ways to language, help and privacy", (_, hud) => hud.CurrentMenuState = Popup.Settings),
        ("language", "One button for each language", (_, hud) => hud.OpenLanguage()),
        ("offline", "Pay for two days away", (game, hud) => hud.OnOnline(10800, new(game, 4_820_000), 180_000, 10800)),
        ("reward", "The same after its video", (game, hud) =>
        {
            // Has to be set before the button is pressed in the last step, and the button needs
            // the offer that OnOnline puts up.
            game.DebugNoAds = true;
            hud.OnOnline(10800, new(game, 4_820_000), 11_520, 10800);
            hud.PanelData.offlineReward.multiplierButton.OnPressed(null);
        }),
        ("campaign", "Videos that lengthen the paid time", (_, hud) => hud.ShowCampaign()),
        ("manager", "The manager and what he is worth", (_, hud) => hud.ShowManager()),
        ("no-adverts", "Rewards without videos", (_, hud) => hud.ShowNoAdvertsIAP()),
        ("double-money", "Twice the coins", (_, hud) => hud.ShowDoubleMoneyIAP()),
        ("promoted", "The first moment in the next base", (_, hud) => hud.ShowPrestige(400, 100)),
        ("community", "The invitation to the community", (_, hud) => hud.ShowJoinDiscord()),
        ("saved-game", "The choice between two saved games", (_, hud) =>
        {
            // The name is written straight into the panel, so no second saved game is needed to
            // show the choice.
            hud.PanelData.saveGameName.text.Value = "2026-05-01 20:15";
            hud.CurrentMenuState = Popup.SaveGame;
        }),
        ("popup", "The way to the harbour, behind the first yard", (game, _) => game.ShowPopup("loc_idle_war_building_title", BuildingMenuTree.MapRoom())),
        ("news", "The button that slides in after an update", (_, hud) => hud.HandleChangelog()),
        ("building", "The menu of a building", (game, _) => game.OpenPanel(AreaId.Area_Excercise)),
        ("entrance", "The menu of the gates", (game, _) => game.OpenPanel(AreaId.Entrance)),
        ("areas", "All areas, to build and to visit", (game, _) =>
        {
            // No FinishBuilding follows here, unlike for the areas that RichPlayer buys.
            game.DebugUnlockArea(nameof(AreaId.Area_CannonRange));
            game.OpenPanel("ManagementAcademy");
        }),
        ("upgrades", "Lasting upgrades for gems", (game, _) => game.OpenPanel("Upgrades")),
        ("prestige", "The way to the next base", (game, _) => game.OpenPanel("Prestige")),
        ("posting", "The welcome in a new base", (game, _) => game.OpenPanel("PrestigeToast")),
        ("rush", "The offer to finish a building at once", (game, _) =>
        {
            // The popup is about a certain building, so its area is unlocked before the building
            // is looked up.
            game.DebugUnlockArea(nameof(AreaId.Area_CannonRange));
            game.OpenRushConstructionPopUp(game.BuildingsController!.GetBuildingById(AreaId.Area_CannonRange)!);
        }),
        ("reminders", "The question whether the game may remind", (game, _) =>
        {
            game.NotificationsEnabled = false;
            game.RequestEnableNotifications("war_suggestion_title", "war_suggestion_body", "enable_button");
        }),
        ("map", "The world map with its missions", (game, _) => game.OpenPanel("WorldMap")),
        ("region", "What a mission asks for and pays", (game, _) =>
        {
            game.OpenPanel("WorldMap");
            // The map is the current menu only after OpenPanel; the cast would throw if another
            // menu were open. The region gets its data before the animator brings it into view.
            var map = (WorldMap)game.GameMenuController!.CurrentMenu!;
            map.regionPopup!.SetRegionData(game.WarController!.GetMission("region_01"), false);
            map.animator!.SetBool("go", true);
        }),
        ("harbour", "Boats and their seats", (game, _) => game.OpenPanel("BoatsUpgrade")),
        ("mission-won", "The end of a mission that was won", (game, _) => EndMission(game, game.WarController!.MissionCompleted)),
        ("season", "The track of rewards, some of them waiting", (game, _) => OpenSeason(game, 0)),
        ("season-orders", "The day's orders", (game, _) => OpenSeason(game, 1)),
        ("season-over", "The farewell of a season", (game, _) =>
        {
            // Only the first two rewards are claimed in there, so that some are left to be
            // offered.
            BeRichInSeason(game);
            game.SeasonalPassManager.OfferUnclaimedRewards();
        }),
        ("statues", "The lawn with a statue of each season", (game, _) =>
        {
            // GetValues sorts by value, so this leaves out the lowest member of the enum and
            // unlocks a statue for each of the others.
            foreach (var season in Enum.GetValues<SeasonPassEventType>().Skip(1))
                SeasonalPassStatues.UnlockStatue(game, season);
        }),
        ("store", "Packs, features and the gold pass", (game, _) => game.ShowIapStorePanel()),
        ("style", "The wardrobe with the base's name, uniforms and flags", (game, _) => game.OpenPanel(CustomizationMenu.Id)),
        ("sale", "The store on the last day of a sale", (game, _) =>
        {
            // The order matters: the entry is changed, then the game looks at its sales again, and
            // only then does the store open.
            game.SaleMetaData!.GetDataStorage<MetaDataStorageSaleEntry>().Find(sale => sale.code == "summer")!.RunToday();
            game.UpdateSale();
            game.ShowIapStorePanel();
        }),
        ("offer", "A special offer with its time", (game, hud) =>
        {
            game.StartSpecialOffer();
            hud.PanelData.specialOfferButton.OnPressed(null);
        }),
        ("piggy", "The piggy bank, nearly full", (game, hud) =>
        {
            // Filled before the popup opens, so that it opens with this sum.
            game.Initialiser.PiggyBankManager!.PiggyBank = 1280;
            hud.OpenPiggyBank();
        }),
        ("survey", "The request for an opinion, and its page", (game, hud) =>
        {
            // The token is read when the page asks for its way back, not now, so it may still
            // change until then.
            Outside.Here.WebPages.WayBack = _ => $"{game.RuntimeConfiguration!.DeepLinkScheme}://survey/complete?token={game.SurveyToken}";
            hud.ShowSurveyDialog();
        }),
        ("review", "The request to rate the game", (_, hud) => hud.ShowReview()),
        ("awards", "Three goals and their medals", (game, _) => game.OpenPanel("Achievements")),
        ("mission-lost", "The end of a mission that was lost", (game, _) => EndMission(game, game.WarController!.MissionFailed)),
        ("rivals", "The world map at the rivals' islets", (game, _) =>
        {
            // First throws if there are no players, so the manager gets its update before one of
            // them is picked and beaten.
            game.PVPManager!.Update();
            game.PVPManager.PVPPlayerDefeated(game.PVPManager.Players.Values.First());
            RivalsWish.Make();
            game.OpenPanel("WorldMap");
        }),
        ("special-troops", "The house of the special troops", (game, _) => RaidScenes.OpenHouse(game)),
        ("battle", "A raid before the attack", (game, _) => RaidScenes.Attack(game, 8)),
        ("battle-running", "A raid, soldier by soldier", (game, hud) => RaidScenes.Fight(game, hud, 8, null)),
        ("battle-won", "A raid that was won", (game, hud) => RaidScenes.Fight(game, hud, 8, true)),
        ("battle-lost", "A raid that was lost", (game, hud) => RaidScenes.Fight(game, hud, 3, false)),
        ("battle-empty", "A raid for which nobody is there", (game, _) => RaidScenes.Attack(game, 0)),
        ("raided", "A rival at the gates", (game, _) => game.OpenBeingRaided()),
        ("shielded", "A rival who can't be raided yet", (game, _) => RaidScenes.MeetShielded(game)),
        ("recruit", "The quick way to one more special soldier", (game, _) => game.OpenRecruitSpecOps()),
        ("spin", "The lucky wheel", (_, hud) => hud.SpinData.menuButton.OnPressed(null)),
        ("prize", "What the wheel has brought", (_, hud) =>
        {
            hud.SpinData.menuButton.OnPressed(null);
            // One press a frame counts.
            hud.DelayedAction(.5f, () => hud.SpinData.button.OnPressed(null));
        }),
        ("daily", "The ladder of daily rewards, some steps climbed", (game, _) => ClimbTo(game, 3)),
        ("crate", "A crate of the daily ladder bursts open", (game, _) =>
        {
            // ClimbTo opens the ladder and returns it, so the video can be watched on that very
            // menu. The flag has to be set before.
            game.DebugNoAds = true;
            ClimbTo(game, 4).WatchVideo(4);
        }),
        ("video", "The popup of an offer for a video", (game, _) => game.OpenVideoRewardPopup(game.AdsController!.powerupButtons[1])),
    ];

    /// <summary>
    /// The season is filled before the menu opens, and the tab can be pressed only once the menu is
    /// the current one. Tab 0 holds the rewards, tab 1 the orders.
    /// </summary>
    private static void OpenSeason(IdleGameManager game, int tab)
    {
        BeRichInSeason(game);
        game.OpenPanel(SeasonalPassMenu.Id);
        ((SeasonalPassMenu)game.GameMenuController!.CurrentMenu!).TabButtonPressed(tab);
    }

    private static void BeRichInSeason(IdleGameManager game)
    {
        // The points come before the claims, which need them. Only rewards 0 and 1 are taken, so
        // that the others reached still wait.
        var season = game.SeasonalPassManager;
        season.ChangeCurrentPointsValue(290, false);
        season.ClaimReward(0, false);
        season.ClaimReward(1, false);
        // Twelve purchases of 100 each, 1200 in all, reported one by one as a player would make
        // them.
        for (var i = 0; i < 12; i++)
            season.SoftCurrencyPurchaseMade(-100);
        season.AdWatched();
    }

    /// <summary>
    /// Sets how many videos count as watched before the menu opens, and returns the opened menu for
    /// those who want to go on with it.
    /// </summary>
    private static DailyRVMenu ClimbTo(IdleGameManager game, int step)
    {
        game.SetupDailyRewardValues();
        game.SetDailyVideosWatched(step);
        game.OpenPanel("DailyRV");
        return (DailyRVMenu)game.GameMenuController!.CurrentMenu!;
    }

    /// <summary>
    /// The caller hands over the way it ends, won or lost. The mission is started first, so that
    /// there is something to end.
    /// </summary>
    private static void EndMission(IdleGameManager game, Action<WarMission> end)
    {
        var mission = game.WarController!.GetMission("region_01");
        mission.Start(game);
        end(mission);
    }

    /// <summary>Between two seasons lie days without one. Here the ghosts' one has run for twelve days, whatever the calendar says.</summary>
    private static void GoToSeason()
    {
        // Takes the first ghost season whose twelfth day is still ahead and moves the clock to
        // that day, only ever forwards. A season that starts in 5 days moves it by 17, one that
        // began 3 days ago by 9, and one that began 13 days ago is passed over. If none is found,
        // the clock stays as it is.
        const int days = 12;
        // In seconds since the Unix epoch, the measure in which the seasons' start dates are
        // compared.
        var today = (Host.Clock.Wall - DateTime.UnixEpoch).TotalSeconds;
        var seasons = Host.Resources.Get<MetaDataStorageIdle>(PlayerGroups.DesignData)!.GetDataStorage<MetaDataStorageIdleSeasonalPassEvents>();
        if (seasons.Find(one => one.EventType == SeasonPassEventType.Ghost && one.StartDate + days * SeasonalPassManager.SecondsPerDay > today).Live is { } season)
            Host.Clock.Pass(season.StartDate + days * SeasonalPassManager.SecondsPerDay - today);
    }
    /// <summary>The scenes that open something.</summary>
    public static IEnumerable<string> Names => screens.Select(static screen => "menus-" + screen.Name);

    /// <summary>Opens one of them in a game that runs already.</summary>
    public static void Open(string name, IdleGameManager game) => screens.Single(screen => "menus-" + screen.Name == name).Open(game, game.UiManager.GetManagedObjects<Panel>().Single());

    public static void Register()
    {
        // Without an action RichPlayer only fills the purse and buys the areas, and no menu opens.
        Host.Scenes.Register("menus", "The game with a rich save, fresh each time", () => Build(null));
        foreach (var (name, shows, open) in screens)
        {
            // Only the recipe is stored here; clock, settings and game are touched when the scene
            // is built. Name and action belong to one turn of the foreach, so each recipe keeps
            // its own.
            Host.Scenes.Register("menus-" + name, shows, () =>
            {
                // Done before Build, so that the game finds the addresses when it starts. The
                // other scenes don't lend any.
                if (name is "survey" or "review")
                    LendAddresses(Host.Resources.Get<RuntimeConfiguration>(RuntimeConfiguration.ResourcePath)!);
                return Build(open, name is "promoted" or "posting");
            });
        }
    }

    /// <summary>The game ships without any, so it asks nobody. The key belongs to this sample.</summary>
    private static void LendAddresses(RuntimeConfiguration settings) =>
        (settings.surveyUrl, settings.surveyKey, settings.androidStoreUrl) = ("https://bootcampbay.example/survey", "only-for-the-sample-of-a-survey!", "https://bootcampbay.example/review");

    private static SceneObject Build(Action<IdleGameManager, Panel>? open, bool isPromoted = false)
    {
        // The clock moves before the game is made, so that the game starts inside the season and
        // doesn't see time leap.
        GoToSeason();
        var start = isPromoted ? StartBook.BuildInMountains() : StartBook.Build();
        // Has to sit on the start object itself, because RichPlayer looks for the game's
        // initialiser on its own object.
        start.Add(new RichPlayer { open = open });
        return start;
    }
}

/// <summary>Fills the purse once the game has begun, buys the first areas, and opens what is to be seen.</summary>
public sealed class RichPlayer : Component
{
    private const int Areas = 4;

    /// <summary>
    /// Null for the plain scene, which opens nothing.
    /// </summary>
    [NotStored] public Action<IdleGameManager, Panel>? open;

    /// <summary>
    /// Set at creation, well before FrameHook finds the game begun, so that no lesson lies over the
    /// menu to be shown.
    /// </summary>
    protected override void CreateHook() => TutorialController.SkipsLessons = true;

    protected override void FrameHook()
    {
        if (!Play.Here.HasBegun)
            return;
        // Switched off before the work and not after it, so that this runs once, even if something
        // below throws.
        enabled = false;
        var game = ((IdleTemplateInitialiser)Object.Get<GameIdleTemplateInitialiser>()!).GameManager;
        // Copied to an array first, because the loop unlocks areas while it walks through them.
        // Areas of special offers don't count towards the four.
        foreach (var area in game.GetAreas().Where(area => !game.IsSpecialOfferArea(area)).Take(Areas).ToArray())
        {
            game.DebugUnlockArea(area);
            // Unlocking may leave a building under construction, so it is finished here unless it
            // is built already. The area's name must be a member of AreaId, or Parse throws.
            if (game.BuildingsController!.GetBuildingById(Enum.Parse<AreaId>(area)).Live is { BuildState: not Building.BuildingState.Built } building)
                building.FinishBuilding();
        }
        game.RefreshData();
        // Set after the areas, so that the menus show these sums whatever the steps above have
        // done to the purse.
        game.DebugMoney = 12_450_000;
        game.DebugHardMoney = 1280;
        // Comes last, since the menus show money and buildings as they are when they open. Single
        // throws unless there is exactly one main panel.
        open?.Invoke(game, game.UiManager.GetManagedObjects<Panel>().Single());
    }
}
