using Engine;
using Game;
using Halvik.Ui;
using Template;

namespace Content;

/// <summary>Everything the game's start asks for by name: its scenes, its configuration, its panels and the templates of its managers.</summary>
public static class StartBook
{
    public const string Scene = "IdleTemplate";

    private const string MountainStart = "Start in the mountains";

    public static void Register()
    {
        Host.Scenes.Register(Scene, "The game, from its splash on", Build, SceneData.OfPlayer);
        Host.Scenes.Register(MountainStart, "", BuildInMountains);
        Host.Scenes.Register(RestartInitialiser.SceneName, "", () => new SceneObject("Initialiser") { new RestartInitialiser() });

        Host.Resources.Register(RuntimeConfiguration.ResourcePath, Configuration.Runtime);
        Host.Resources.Register(TemplateConfiguration.ResourcePath, () => DataAsset.Make<TemplateConfiguration>());
        ManagerTemplates.Register();
        Bounces.Register();
        PanelScenes.Register<UiDataPanelBusy>("uiscene_busy", "", BusyTree.Build);
        PanelScenes.Register<UiDataPanelOverlay>("uiscene_overlay", "", OverlayTree.Build);
    }

    /// <summary>A part of the game alone has neither people nor rules. Whoever opens one by name gets the game that leads there.</summary>
    public static string StartOf(string scene) => scene switch
    {
        WorldScene.Name or SharedScene.Name => Scene,
        WorldScene.Mountains => MountainStart,
        _ => scene,
    };

    public static SceneObject Build()
    {
        // With the splash's template in it: while the window opens, there is time to build both.
        Host.Resources.Get<RuntimeConfiguration>(RuntimeConfiguration.ResourcePath);
        return new SceneObject("Initialiser")
        {
            new GameIdleTemplateInitialiser
            {
                assetSceneName = SharedScene.Name, synchronousAssetSceneLoad = false, embeddedData = PlayerGroups.Make(),
                templateMetaData = Host.Resources.Get<MetaDataStorageTemplate>("data_template"),
            },
        };
    }

    /// <summary>In the base to which a promotion leads. Only some groups of players ever come there.</summary>
    public static SceneObject BuildInMountains()
    {
        IdleTemplateInitialiser.WantedGroup ??= nameof(GameIdleTemplateInitialiser.ExperimentMode.PrestigeMap1);
        var start = Build();
        start.Add(new BeginsInWorld { world = 1 });
        return start;
    }
}
