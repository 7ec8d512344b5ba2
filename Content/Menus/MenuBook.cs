/*
 * Pairs the id of each menu with the function that builds its tree. Register files these functions
 * with the host's resources, and Build makes the canvas and the GameMenuController, whose entries
 * carry only ids and paths. The functions behind those paths are made known by Register alone.
 */
using Engine;
using Game;

namespace Content;

/// <summary>All of the game's menus by their ids. A new one gets a line here.</summary>
public static class MenuBook
{
    /// <summary>
    /// An id need not match a class name: "ManagementAcademy" leads to ManagementMenuTree. The
    /// functions are stored and not called, so filling the table builds no menu.
    /// </summary>
    private static readonly (string Id, Func<SceneObject> Build)[] menus =
    [
        ("Building", BuildingMenuTree.Build), ("Entrance", EntranceMenuTree.Build), ("ManagementAcademy", ManagementMenuTree.Build), ("Upgrades", UpgradesMenuTree.Build),
        ("Prestige", PrestigeMenuTree.Build), ("PrestigeToast", PrestigeMenuTree.Toast),
        ("WorldMap", WorldMapTree.Build), ("BoatsUpgrade", BoatsMenuTree.Build), ("DominationToast", DominationToastTree.Build),
        (SeasonalPassMenu.Id, SeasonMenuTree.Build), (SeasonPassEventEndMenu.Id, SeasonMenuTree.Farewell), ("Achievements", AwardsMenuTree.Build),
        (CustomizationMenu.Id, WardrobeTree.Build),
        ("SpecOps", SpecopsMenuTree.Build),
        ("Rush Construction", MenuPopups.Rush), ("NotificationRequest", MenuPopups.NotificationRequest),
        ("Video Reward", VideoRewardTree.Build), ("DailyRV", DailyTree.Build),
    ];

    /// <summary>
    /// The order of the sprites counts: star stands at 0, coin at 1, gem at 2 and hammer at 3. A
    /// new one belongs at the end, or the places after it would shift.
    /// </summary>
    public static void Register()
    {
        // Prices name their coin and gem by these places.
        TextSprites.Register(TextSprites.Ordinary, [Sprite.Find("star")!, Sprite.Find("coin")!, Sprite.Find("gem")!, Sprite.Find("hammer")!]);
        PrestigeMenuTree.Register();
        foreach (var (id, build) in menus)
            Host.Resources.Register(PathOf(id), build);
    }

    /// <summary>
    /// Register and Build both take the path from here, so they cannot drift apart: "Upgrades"
    /// becomes "Menus/Upgrades" on either side.
    /// </summary>
    private static string PathOf(string id) => $"Menus/{id}";

    /// <summary>The canvas that all menus slide over. Its controller stands on the root, where the game looks for it.</summary>
    public static SceneObject Build() => new Box("Menus")
    {
        new Canvas { order = ScreenOrder.Menus }, new WindowScaler(), new CanvasRayCaster(),
        new Box("Open menus").As(out var root),
        new Box("Banner's place", active: false) { new BannersPlace { above = root } }.As(out var spacer),
        new GameMenuController
        {
            root = root, bannerSpacer = spacer, menuPrefabs = [.. menus.Select(menu => new GameMenuController.MenuEntry { key = menu.Id, menuPrefab = PathOf(menu.Id) })],
            slideInCurve = new Curve(new CurveKey(0, 0, 0, 3), new CurveKey(1, 1)), slideOutCurve = new Curve(new CurveKey(0, 0), new CurveKey(1, 1, 3)),
        }.As(out var controller),
        new MenuBackKey { menus = controller },
        new SoundManager(),
    };
}
