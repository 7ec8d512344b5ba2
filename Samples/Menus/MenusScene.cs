using Engine;
using Game;
using Template;

namespace Content;

/// <summary>Each of the game's menus over a base some hours old. <c>menus-building</c> opens the one of a building, and so on.</summary>
public static class MenusScene
{
    private static readonly (string Scene, string Shows, Action<IdleGameManager> Open)[] menus =
    [
        ("building", "The menu of a building", game => game.OpenPanel(AreaId.Area_Excercise)),
        ("entrance", "The menu of the gates", game => game.OpenPanel("Entrance")),
        ("areas", "All areas, to build and to visit", game => game.OpenPanel("ManagementAcademy")),
        ("upgrades", "Lasting upgrades for gems", game => game.OpenPanel("Upgrades")),
        ("prestige", "The way to the next base", game => game.OpenPanel("Prestige")),
        ("posting", "The welcome in a new base", game => game.OpenPanel("PrestigeToast")),
        ("rush", "The offer to finish a building at once", game =>
        {
            game.DebugUnlockArea(nameof(AreaId.Area_ObstacleCourse));
            game.OpenRushConstructionPopUp(game.BuildingsController!.GetBuildingById(AreaId.Area_ObstacleCourse)!);
        }),
        ("reminders", "The question whether the game may remind", game => game.OpenPanel("NotificationRequest")),
    ];

    public static void Register()
    {
        foreach (var (name, shows, open) in menus)
        {
            Host.Scenes.Register($"menus-{name}", shows, () =>
            {
                var start = StartBook.Build();
                start.Add(new MenuOpener { open = open });
                return start;
            });
        }
    }

    /// <summary>Opens the menu once the game has begun.</summary>
    private sealed class MenuOpener : Component
    {
        public Action<IdleGameManager> open = null!;

        protected override void FrameHook()
        {
            if (!Play.Here.HasBegun)
                return;
            var manager = (IdleGameManager)Object.Get<GameIdleTemplateInitialiser>()!.GameManager;
            manager.DebugMoney = 5000;
            manager.RefreshData();
            open(manager);
            enabled = false;
        }
    }
}
