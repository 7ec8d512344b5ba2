/*
 * Registers the tour's scenes and pages and starts a tour on a chosen page. Build makes a scene
 * whose TourInitialiser names the ground scene and the pages to open. The initialiser acquires
 * PanelTour first, and once loading is complete it queues those pages there.
 */
using Engine;
using Halvik;

namespace Content.Panels;

/// <summary>The scenes called panels…: a painted ground, the managers that panels need, and a first page.</summary>
public static class TourScene
{
    public static void Register()
    {
        Host.Resources.Register(SharedNodes.Storage, SharedNodes.Build);
        Host.Scenes.Register("panels", "The interface at work: every kind of screen with made-up numbers", () => Build("hud"), SceneData.In("panels"));
        // This name must match the assetSceneName that Build gives to the initialiser.
        Host.Scenes.Register("panels-ground", "", Ground);
        HudPanel.Register();
        BuildingPanel.Register();
        SettingsPanel.Register();
        LanguagePanel.Register();
        SupportPanel.Register();
        OfflinePanel.Register();
        StorePanel.Register();
        SeasonPanel.Register();
        AreaPanel.Register();
        ShapeBookPanel.Register();
    }

    /// <summary>Every page lies over the main screen, so that there is something to return to.</summary>
    public static SceneObject Build(string firstPage) => new("Panels")
    {
        new TourInitialiser { assetSceneName = "panels-ground", pages = firstPage == "hud" ? [firstPage] : ["hud", firstPage] },
    };

    /// <summary>
    /// RewardFlights belongs to the ground because PanelTour.Rewards looks it up among the scenes
    /// and counts on finding it.
    /// </summary>
    private static SceneObject Ground() => new("Ground")
    {
        new Box("Painted ground")
        {
            new Canvas { order = -100 }, new WindowScaler(),
            new Box("Meadow") { new Picture { colour = Colour.Hex("#97CF5C"), takesPointers = false } },
            new Box("Base")
            {
                new Photo { radius = 0 }.As(out var view),
                new LotPortrait { view = view, size = 17, pixels = 1600, lots = ["Area_ObstacleCourse", "Area_Battlefield", "Area_HMGRange", "Area_Gas"] },
            },
        },
        RewardFlights.Build(),
    };
}

public class TourInitialiser : SceneInitialiser
{
    /// <summary>
    /// Filled by Build: "wheel" gives "hud" and then "wheel", while "hud" gives itself alone.
    /// </summary>
    public string[] pages = [];

    private PanelTour tour = null!;

    public override SaveGameManager? SaveGameManager => null;

    /// <summary>
    /// False as well until OnInitialise has acquired the tour.
    /// </summary>
    public bool CanGoBack => tour.Live is { CanGoBack: true };

    protected override void OnInitialise()
    {
        base.OnInitialise();
        tour = AcquireManager<PanelTour>();
    }

    protected override void OnLoadingComplete()
    {
        base.OnLoadingComplete();
        // This only queues the names. PanelTour.OnUpdate opens the next one when no other page is
        // loading, which keeps their order.
        tour.OpenAll(pages);
    }
}
