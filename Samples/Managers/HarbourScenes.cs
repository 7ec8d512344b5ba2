using Engine;

namespace Content.Managers;

/// <summary>
/// Two shifts at a harbour office show how managers live: the next scene takes over those that it asks for again,
/// with all they know, and the others go home.
/// </summary>
public static class HarbourScenes
{
    public const string DayShift = "managers";
    public const string NightShift = "managers-night";

    public static void Register()
    {
        Host.Scenes.Register(DayShift, "Managers start, live on in the next scene, or end with theirs", () => new SceneObject("Day shift")
        {
            HarbourSplash.Build().As(out var splash),
            new DayShift { assetSceneName = "managers-day-sky", splash = splash.Get<HarbourSplash>() },
        }, SceneData.In("managers"));
        Host.Scenes.Register(NightShift, "", () => new SceneObject("Night shift")
        {
            new NightShift { assetSceneName = "managers-night-sky" },
        });
        Host.Scenes.Register("managers-day-sky", "", HarbourSky.Day);
        Host.Scenes.Register("managers-night-sky", "", HarbourSky.Night);
        Host.Scenes.Register("managers-board", "", RosterBoard.Build);
        Host.Scenes.Register("managers-keys", "", HarbourKeys.Build);
    }
}
