/*
 * Registers what the main screen needs and assembles it from its parts. Register only stores
 * factories for the shared data and the coin, then hands Build to PanelScenes together with the
 * paths of its data. When Build runs, it fetches both by path, so they must be registered by then.
 * It passes one HudNodes and the shared panels to the trees for tiles, strip, popups and rewards.
 */
using Content.Store;
using Engine;
using Game;
using Halvik.Ui;
using Template;
using MainMenuPanel = Template.IdleTemplateGameManager.MainMenuPanel;

namespace Content;

/// <summary>The main screen: tiles below the game's menus, the strip and all popups above them.</summary>
public static class HudTree
{
    /// <summary>Data that other panels may show as well.</summary>
    private const string Shared = "data_ui_idle_mainmenu";

    public static void Register()
    {
        Host.Resources.Register(Shared, () =>
        {
            // Build asks for these panels by type through One. A type left out here, or listed
            // twice, makes Single throw when the screen is built.
            var storage = PanelScenes.Storage(
                new UiDataPanelIdleMainMenuShared(), new WheelNodes(), new UiDataPanelIdleMainMenuSale { eventList = SaleLook.ForHud() },
                new UiDataPanelIdleMainMenuSurvey(), new UiDataPanelSeasonPass());
            storage.globalData = true;
            return storage;
        });
        Host.Resources.Register(FlyingCoin.Template, FlyingCoin.Build);
        WheelTree.Register();
        OfferTree.Register();
        Cheerer.Register();
        PanelScenes.Register<HudNodes>(MainMenuPanel.SceneName, "", Build, Shared, UiDataPanelPurchaseEffects.Storage);
    }

    private static SceneObject Build(HudNodes hud)
    {
        // The effect gets its coin here, before the trees that show the currencies are built.
        hud.softCurrencyEarnEffectPrefab.prefab.Value = Host.Resources.Get<SceneObject>(FlyingCoin.Template);
        var shared = Host.Resources.Get<UiDataStorageAsset>(Shared)!.UiDataStorage;
        // The order of the parts matters: StripTree hands out coin and gem, which PopupTree and
        // RewardIconTree below take as arguments.
        return new SceneObject("Main menu")
        {
            TileTree.Build(
                hud, One<UiDataPanelIdleMainMenuSpin>(), One<UiDataPanelIdleMainMenuShared>(), One<UiDataPanelSeasonPass>(),
                One<UiDataPanelIdleMainMenuSale>()),
            StripTree.Build(hud, out var coin, out var gem), TileTree.Lasting(hud),
            PopupTree.Build(hud, One<WheelNodes>(), One<UiDataPanelIdleMainMenuSurvey>(), coin, gem),
            RewardIconTree.Build(hud, coin, gem),
            RewardFlights.Build(), new NoMailNotice(),
        };

        // OfType also matches derived types, so a panel may be asked for by its base class, as
        // long as only one in the list fits.
        T One<T>() => shared.OfType<T>().Single();
    }

    /// <summary>A sheet of its own over the whole window.</summary>
    internal static Box Sheet(string name, int order, params SceneObject[] content) => new(name)
    {
        new Canvas { order = order }, new WindowScaler(), new GraphicRaycaster(), content,
    };
}
