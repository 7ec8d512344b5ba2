using System.Diagnostics;
using Content;
using Engine;
using Game;
using Template;
using Window;
using Panel = Template.IdleTemplateGameManager.MainMenuPanel;

namespace Bench;

/// <summary>Main screen, popups and menus over the base with everything built and 500 people in it.</summary>
internal static class MenuLines
{
    private const string Busy = "busy", Yard = nameof(AreaId.Area_Excercise);
    private const int UntilItIsBusy = 240, CoinsInFlight = 20;

    // ---- Without drawing ----

    /// <summary>The interface of one frame: counters that count, coins in flight, and whatever they change on the screen.</summary>
    [Line("hud_ms", "ms", Limit = .25)]
    private static double Hud()
    {
        using var played = Begin();
        var hud = HudOf(played.Manager);
        var screen = Host.Scenes.Loaded.Single(scene => scene.Name == "uiscene_idle").Roots;
        var frame = 0;
        return Measure.Added(isThere =>
        {
            foreach (var root in screen)
                root.Active = isThere;
        }, Look, isThere =>
        {
            if (isThere)
                Earn(played.Manager, hud, frame++ % 25);
        });
    }

    [Line("menu_open_ms", "ms", Limit = 4)]
    private static double Opening() => Open(static game => game.OpenPanel(AreaId.Area_Excercise));

    [Line("map_open_ms", "ms", Limit = 4)]
    private static double OpeningTheMap() => Open(static game => game.OpenPanel("WorldMap"));

    /// <summary>From the tap to the first frame of the menu, beyond what that frame costs anyway.</summary>
    private static double Open(Action<IdleGameManager> open)
    {
        using var played = Begin();
        var game = played.Manager;
        // Between the openings, for a base is never as busy as a moment ago.
        var usual = new List<double>();
        var opening = Measure.Milliseconds(
            () =>
            {
                open(game);
                Look();
            },
            () =>
            {
                game.GameMenuController!.ForceCloseMenu();
                for (var i = 0; i < 3; i++)
                    Look();
                var start = Stopwatch.GetTimestamp();
                Look();
                usual.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            },
            runs: 60);
        return opening - Measure.Median([.. usual]);
    }

    /// <summary>A frame with its interface laid out, up to what a window would draw.</summary>
    private static void Look()
    {
        PlayedGame.Frame();
        Host.Ui.Arrange();
    }

    /// <summary>One level more while the button is held, with all that listens.</summary>
    [Line("hold_buy_ms", "ms", Limit = 1)]
    private static double Buying()
    {
        using var played = Begin();
        var game = played.Manager;
        var key = game.GetUpgradeLevelKey(IdleUpgrade.Product, Yard, game.World, game.Zone);
        game.DebugMoney = 1e60;
        Cheapen();
        game.OpenPanel(AreaId.Area_Excercise);
        PlayedGame.Frames(40);
        var row = game.GameMenuController!.CurrentMenu!.Cells[0];
        return Measure.Milliseconds(row.TriggerBuy, Cheapen, runs: 100);

        void Cheapen()
        {
            game.SaveGameManager.SetInt(key, 1);
            if (game.GameMenuController!.CurrentMenu.Live is { } menu)
                menu.UpdateCells();
        }
    }

    [Line("menu_frame_bytes", "bytes", Limit = 0)]
    private static double MenuBytes()
    {
        // In a crowded base somebody pays in every frame, and the counter's new text is no steady frame.
        using var played = new PlayedGame(StartBook.Scene);
        PlayedGame.Frames(60);
        played.Manager.OpenPanel(AreaId.Area_Excercise);
        PlayedGame.Frames(120);
        return Measure.Bytes(Look, runs: 300);
    }

    // ---- With a window ----

    /// <summary>A frame with the main screen, against the same one without.</summary>
    [Line("play_part", "x", Limit = 1.3)]
    private static double PlayPart() => Part(static _ => { });

    /// <summary>The same with the welcome after an absence.</summary>
    [Line("popup_part", "x", Limit = 1.65)]
    private static double PopupPart() => Part(static game => HudOf(game).OnOnline(10800, new(game, 4_820_000), 180_000, 10800));

    [Line("menu_frame_ms", "ms", Limit = 14)]
    private static double MenuFrame()
    {
        using var window = new FreshWindow();
        using var played = Begin(window.Open);
        played.Manager.OpenPanel(AreaId.Area_Excercise);
        PlayedGame.Frames(90);
        return Measure.Median([.. Enumerable.Range(0, 120).Select(_ => window.Frame())]);
    }

    /// <summary>The open map, against the base behind it.</summary>
    [Line("map_part", "x", Limit = .36)]
    private static double MapPart()
    {
        using var window = new FreshWindow();
        using var played = Begin(window.Open);
        var parts = new double[8];
        for (var i = 0; i < parts.Length; i++)
        {
            played.Manager.GameMenuController!.ForceCloseMenu();
            var still = Settled();
            played.Manager.OpenPanel("WorldMap");
            parts[i] = Settled() / still;
        }
        return Measure.Median(parts);

        double Settled()
        {
            PlayedGame.Frames(60);
            return Measure.Median([.. Enumerable.Range(0, 15).Select(_ => window.Frame())]);
        }
    }

    private static double Part(Action<IdleGameManager> open)
    {
        using var window = new FreshWindow();
        using var played = Begin(window.Open);
        var hud = HudOf(played.Manager);
        open(played.Manager);
        PlayedGame.Frames(60);
        var canvases = Host.Ui.Canvases.Where(canvas => canvas.mode != CanvasMode.World && canvas.enabled).ToArray();
        var coins = Host.Scenes.FindNamed("EffectCam")!;
        var parts = new double[40];
        for (var i = 0; i < parts.Length; i++)
        {
            Show(true);
            Earn(played.Manager, hud, i);
            window.Frame();
            var with = window.Frame();
            Show(false);
            window.Frame();
            parts[i] = with / window.Frame();
        }
        return Measure.Median(parts);

        void Show(bool isShown)
        {
            foreach (var canvas in canvases)
                canvas.enabled = isShown;
            coins.Active = isShown;
        }
    }

    // ---- The busy base ----

    private static PlayedGame Begin(Action? open = null)
    {
        var played = new PlayedGame(Busy, () =>
        {
            // Like the sample, but with its interface.
            Host.Scenes.Register(Busy, "", static () =>
            {
                var start = StartBook.Build();
                start.Add(new Content.FullBase { buysSpecialArea = false });
                return start;
            });
            open?.Invoke();
        });
        for (var i = 0; i < UntilItIsBusy; i++)
            Host.Step(1 / 30.0);
        HudOf(played.Manager).CloseAll();
        played.Manager.GameMenuController!.ForceCloseMenu();
        PlayedGame.Frames(30);
        return played;
    }

    private static Panel HudOf(IdleGameManager game) => game.UiManager.GetManagedObjects<Panel>().Single();

    /// <summary>Each coin flies for a second or two, so that about twenty are on their way.</summary>
    private static void Earn(IdleGameManager game, Panel hud, int frame)
    {
        if (frame % 4 == 0 && (Host.Scenes.FindNamed("EffectCam").Live?.Children.Count(coin => coin.Active) ?? 0) < CoinsInFlight)
            hud.TriggerEarnEffect(new(300 + frame * 7, 300, 0));
        game.DebugMoney = game.Currency + 1000 + frame;
    }

    /// <summary>The measure's own window, opened once the game has begun.</summary>
    private sealed class FreshWindow : IDisposable
    {
        private GameWindow? window;

        public void Open() => window = new GameWindow(new WindowOptions { Title = "Bench", Smooth = false, Synchronised = false });

        public double Frame() => HomeLines.Frame(window!);

        public void Dispose() => window?.Dispose();
    }
}
