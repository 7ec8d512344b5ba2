using Engine;
using Halvik.Ui;

namespace Content.Managers;

/// <summary>
/// Two shifts at a harbour show how managers live: the next scene takes over those that it asks for again,
/// with all they know, and the others go home. So the radio plays on, and parcels keep coming.
/// </summary>
public static class HarbourScenes
{
    public const string DayShift = "managers", NightShift = "managers-night";
    public const string Fog = "panel-fog", Quay = "managers-quay", Board = "managers-board", Keys = "managers-keys";

    private const string DayLight = "managers-by-day", NightLight = "managers-by-night";

    public static void Register()
    {
        Host.Scenes.Register(DayShift, "Managers start, live on in the next scene, or end with theirs", () => new SceneObject("Day shift")
        {
            HarbourSplash.Build().As(out var splash),
            new DayShift { assetSceneName = DayLight, splash = splash.Get<HarbourSplash>() },
        }, SceneData.In("managers"));
        Host.Scenes.Register(NightShift, "", () => new SceneObject("Night shift")
        {
            new NightShift { assetSceneName = NightLight },
        }, SceneData.In("managers"));
        Host.Scenes.Register(DayLight, "", () => new SceneObject("Daylight") { new HarbourLight { settings = HarbourLight.Day } });
        Host.Scenes.Register(NightLight, "", () => new SceneObject("Moonlight") { new HarbourLight { settings = HarbourLight.Night } });
        Host.Scenes.Register(Quay, "", Waterfront.Build);
        Host.Scenes.Register(Board, "", HarbourBoard.Build);
        Host.Scenes.Register(Keys, "", HarbourKeys.Build);
        PanelScenes.Register<UiDataPanelLoadingScreen>(Fog, "", FogTree.Build);
        Radio.RegisterMixer();
    }
}
