using Content;
using Engine;
using Game;
using Template;

namespace Bench;

internal static class SeasonLines
{
    /// <summary>From the press on the ticket to the menu's first frame. It is made anew each time, with 25 tiers and all orders; nothing is drawn.</summary>
    [Line("season_open_ms", "ms", Limit = 30)]
    private static double OpenMilliseconds()
    {
        // A fresh save in the middle of a season, gone with the measurement.
        var folder = Directory.CreateTempSubdirectory("bootcamp-bay-bench-").FullName;
        Host.End();
        Host.Begin(new HostOptions { DataFolder = folder });
        Host.Clock.Wall = new(2026, 1, 20, 12, 0, 0, DateTimeKind.Utc);
        TutorialController.SkipsLessons = true;
        GameData.Register();
        SceneBook.Register();
        Host.Device.Region = "US";
        Host.Scenes.Load(StartBook.Scene);
        for (var patience = 0; !Play.Here.HasBegun && patience < 20_000; patience++)
        {
            Frame();
            Thread.Yield();
        }
        var game = Host.Scenes.FindAll<IdleGameManager>().Single();
        var menus = game.GameMenuController!;
        var milliseconds = Measure.Milliseconds(
            () =>
            {
                game.ShowSeasonPassPopup();
                Frame();
            },
            () =>
            {
                menus.ForceCloseMenu();
                menus.DestroyMenu(SeasonalPassMenu.Id);
                Frame();
            }, runs: 40);
        Host.End();
        Directory.Delete(folder, recursive: true);
        Host.Begin(new HostOptions());
        return milliseconds;
    }

    private static void Frame() => Host.Step(1 / 60.0);
}
