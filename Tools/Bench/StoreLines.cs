/*
 * Measures the store's opening, a drawn frame with the store open, and a frame of the main screen
 * under load. Each line passes its measurement to InGame, which starts a PlayedGame in the wanted
 * scene, closes what is open, runs the measurement and disposes the game afterwards. Only the
 * frame with the store open creates a window and draws; the other two step the host alone.
 */
using System.Numerics;
using Content;
using Engine;
using Game;
using Template;
using Window;
using Kind = Template.MetaDataStorageRewardedVideo.Type;
using Store = Template.IdleTemplateGameManager.IapPanel;

namespace Bench;

/// <summary>The store and the main screen with everything that they sell.</summary>
internal static class StoreLines
{
    private const int FlyingCoins = 20;

    /// <summary>
    /// Looks the panel up anew at each use, and throws unless there is exactly one.
    /// </summary>
    private static Store Panel => Host.Scenes.Find<TemplateUiManager>()!.GetManagedObjects<Store>().Single();

    /// <summary>From the press to the store's first frame.</summary>
    [Line("store_open_ms", "ms", Limit = 4)]
    private static double Opening() => InGame(StartBook.Scene, static game => Measure.Milliseconds(() =>
    {
        game.ShowIapStorePanel();
        Frame();
    }, static () =>
    {
        // Hides the store again between the runs and lets two frames pass, so that each run starts
        // from a closed store and the closing is not measured.
        Panel.Visible = false;
        Frame();
        Frame();
    }, runs: 100));

    /// <summary>With the full base behind it, all drawing included.</summary>
    [Line("store_frame_ms", "ms", Limit = 14)]
    private static double Open() => InGame("full", static game =>
    {
        using var window = new GameWindow(new WindowOptions { Title = "Bench", Smooth = false, Synchronised = false });
        for (var i = 0; i < 200; i++)
            Frame();
        game.ShowIapStorePanel();
        // The sample hides every canvas, to show the base alone.
        Host.Scenes.FindNamed("Initialiser")!.Get<Content.FullBase>()!.hidesInterface = false;
        foreach (var canvas in Host.Ui.Canvases)
            canvas.enabled = true;
        // Lets the store settle in the window for 60 frames before the measurement, so that the
        // first drawing of it does not count.
        for (var i = 0; i < 60; i++)
            window.Step();
        return HomeLines.FrameTime(window);
    });

    /// <summary>One frame of the main screen alone: three offers, three boosts, both crates' boosts, counters that count and coins in flight.</summary>
    [Line("hud_offers_ms", "ms", Limit = .25)]
    private static double Hud() => InGame(StartBook.Scene, static game =>
    {
        var offers = game.AdsController!;
        foreach (var kind in (Kind[])[Kind.ActivitySpeedup, Kind.ExpressCheckIn, Kind.DeploymentSpeedup])
        {
            offers.Show(kind, offers.powerupButtons, 10_000, true, false);
            offers.ForcePowerUp(kind, 10_000);
        }
        foreach (var id in (string[])["earnings_10", "walkspeed_10"])
            game.BeginChestBuff(game.GetDailyRewardWithID(id)!);
        // The offers and boosts have just been switched on; their first 60 frames stay out of the
        // measurement.
        for (var i = 0; i < 60; i++)
            Frame();
        // What is left is the interface.
        game.MainCam!.Object.Active = false;
        // Switches off each root that holds the buildings or the boats. ToArray completes the
        // search before the first root changes, so that the search does not run over a scene that
        // is being altered.
        foreach (var root in Host.Scenes.Loaded.SelectMany(static scene => scene.Roots).Where(static root => root.GetBelow<BuildingsController>(inactive: true).Live is not null || root.GetBelow<WarBoatsController>(inactive: true).Live is not null).ToArray())
            root.Active = false;
        var hud = Host.Scenes.Find<TemplateUiManager>()!.GetManagedObjects<IdleTemplateGameManager.MainMenuPanel>().Single();
        var frame = 0;
        return Measure.Milliseconds(static () => Frame(), () =>
        {
            // Runs between the measured frames: the money changes each time, so the counter has
            // something to count, and each fourth time coins start. As the frame is then a
            // multiple of 4, x goes through 480, 560, 640, 720 and 400.
            game.Currency += 1e6;
            if (++frame % 4 == 0)
                hud.TriggerEarnEffect(new Vector3(400 + frame % FlyingCoins * 20, 300, 0));
        }, runs: 400);
    });

    private static void Frame() => PlayedGame.Frame();

    private static double InGame(string scene, Func<IdleGameManager, double> measure)
    {
        // PlayedGame calls this action before it loads the scene, so the lessons are already off
        // when the game begins.
        using var played = new PlayedGame(scene, static () => TutorialController.SkipsLessons = true);
        Host.Scenes.Find<TemplateUiManager>()!.GetManagedObjects<IdleTemplateGameManager.MainMenuPanel>().Single().CloseAll();
        return measure(played.Manager);
    }
}
