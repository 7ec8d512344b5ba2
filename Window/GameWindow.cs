using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using Raylib_cs;
using Camera = Engine.Camera;

namespace Window;

public sealed class WindowOptions
{
    public required string Title { get; init; }
    public int Width { get; init; } = 1280;
    public int Height { get; init; } = 720;

    /// <summary>Replaces the size while the place lies on a screen.</summary>
    public WindowPlace? Place { get; init; }

    /// <summary>Without a place, it looks as large on every screen.</summary>
    public bool FitsScreen { get; init; }

    /// <summary>Four samples for each pixel: smoother edges of people, for more work.</summary>
    public bool Smooth { get; init; } = true;

    /// <summary>Waits for the screen between frames. Measuring wants it off.</summary>
    public bool Synchronised { get; init; } = true;

    /// <summary>Frames a second at most while the player works in another window; 0 for as many as ever.</summary>
    public int RateBeside { get; init; }

    /// <summary>Writes a picture of the window here and closes.</summary>
    public string? Picture { get; init; }

    /// <summary>Asked in each frame, until that very frame becomes the picture.</summary>
    public Func<bool> PictureIsDue { get; init; } = static () => true;
}

/// <summary>The game's window: drives the frames, passes on what hands do, and shows what there is to see.</summary>
public sealed class GameWindow : IDrawingDevice, IDisposable
{
    /// <summary>Seconds from one picture to the next while the game hurries.</summary>
    private const double HurriedPauseSeconds = .04;

    private const int SmallestSide = 320;

    private readonly WindowOptions options;
    private WindowPlace place;
    private WorldPainter world = null!;
    private UiPainter ui = null!;
    private UiPainter.EarlyPages? pages;
    private readonly InputFeed input = new();
    private readonly Stopwatch watch = new();
    private readonly FramePace pace = new();
    private readonly Action wantToClose;
    private volatile bool closing;
    private double lastTime, lastDrawn;
    private bool focused = true, isReading;
    private Texture? lastRead;
    private int screenRate, framesUntilRate;

    public GameWindow(WindowOptions options)
    {
        this.options = options;
        pages = UiPainter.EarlyPages.Read();
        LibraryLog.Listen();
        // Otherwise the library itself would stand still while minimised, and nobody would hear of the pause.
        var flags = ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow;
        if (options.Smooth)
            flags |= ConfigFlags.Msaa4xHint;
        if (options.Synchronised)
            flags |= ConfigFlags.VSyncHint;
        Raylib.SetConfigFlags(flags);
        Raylib.InitWindow(options.Width, options.Height, options.Title);
        if (!Raylib.IsWindowReady())
            throw new InvalidOperationException("No window could be opened. Is there a screen, and does its driver know OpenGL 3.3?");
        // The library hides this one, too, once it has opened a hidden one.
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        // Escape is the game's back key.
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(SmallestSide, SmallestSide);
        WindowIcon.Show();
        if (options.Place is { } wanted && wanted.Width >= SmallestSide && wanted.Height >= SmallestSide && Screens().Any(wanted.LiesOn))
            Put(wanted);
        else if (options.FitsScreen && Screens().ElementAtOrDefault(Raylib.GetCurrentMonitor()) is { Width: > 0 } screen)
            Put(WindowPlace.InMiddleOf(screen, options.Width, options.Height, PixelsPerPoint));
        place = Where();
        wantToClose = () => closing = true;
        Attach();
    }

    /// <summary>Shows the game that has just begun. One window may show several, one after the other.</summary>
    public void Attach()
    {
        ui?.Dispose();
        world?.Dispose();
        CardResource.EndAll();
        world = new WorldPainter(options.Smooth);
        ui = new UiPainter(pages ?? UiPainter.EarlyPages.Read());
        pages = null;
        input.TellPlaceAgain();
        closing = false;
        Host.Drawing.Device = this;
        Host.Drawing.ScreenSize = new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        Host.Ui.PixelsPerPoint = PixelsPerPoint;
        Host.Input.ReadClipboard = Raylib.GetClipboardText_;
        Host.Input.WriteClipboard = Raylib.SetClipboardText;
        Host.QuitIsWanted += wantToClose;
    }

    // ---- Its place ----

    /// <summary>While it fills the screen or is minimised, where it will be afterwards.</summary>
    public WindowPlace Place => FillsScreen || OperatingSystem.IsWindows() && Raylib.IsWindowMinimized() ? place : Where();

    public bool FillsScreen { get; private set; }

    /// <summary>Takes the whole screen, without a frame, or comes back as it was.</summary>
    public void FillScreen(bool fills)
    {
        if (fills == FillsScreen)
            return;
        if (fills)
            place = Where();
        FillsScreen = fills;
        Raylib.ToggleBorderlessWindowed();
        // The library also keeps it above all others, even when Alt+Tab or a link leads to one. Windows puts its task bar away without that.
        if (OperatingSystem.IsWindows())
            Raylib.ClearWindowState(ConfigFlags.TopmostWindow);
        if (!fills)
            Put(place);
    }

    private static float PixelsPerPoint => Math.Max(Raylib.GetWindowScaleDPI().X, 1);

    private static WindowPlace Where()
    {
        var corner = Raylib.GetWindowPosition();
        return new((int)corner.X, (int)corner.Y, Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
    }

    private static void Put(WindowPlace place)
    {
        Raylib.SetWindowSize(place.Width, place.Height);
        Raylib.SetWindowPosition(place.X, place.Y);
    }

    private static IEnumerable<WindowPlace> Screens()
    {
        for (var screen = 0; screen < Raylib.GetMonitorCount(); screen++)
        {
            var corner = Raylib.GetMonitorPosition(screen);
            yield return new((int)corner.X, (int)corner.Y, Raylib.GetMonitorWidth(screen), Raylib.GetMonitorHeight(screen));
        }
    }

    // ---- Playing ----

    /// <summary>Whether a window can open. The library itself would end the whole process where it finds no screen.</summary>
    public static bool HasScreen()
    {
        if (!OperatingSystem.IsLinux())
            return true;
        if (string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY")))
            return false;
        var screen = OpenScreen(0);
        if (screen != 0)
            _ = CloseScreen(screen);
        return screen != 0;
    }

    [DllImport("libX11.so.6", EntryPoint = "XOpenDisplay")]
    private static extern nint OpenScreen(nint name);

    [DllImport("libX11.so.6", EntryPoint = "XCloseDisplay")]
    private static extern int CloseScreen(nint screen);

    public int DrawCalls { get; private set; }

    /// <summary>For measuring what the still layer saves.</summary>
    public bool AlwaysRedrawStill
    {
        get => world.Layer.AlwaysRedraw;
        set => world.Layer.AlwaysRedraw = value;
    }

    /// <summary>Runs until the window is closed or the game wants to quit.</summary>
    public void Run()
    {
        watch.Start();
        while (!closing && !Raylib.WindowShouldClose())
        {
            if (Raylib.IsWindowMinimized())
            {
                Host.Pause(true);
                Host.WaitInBackground();
                Thread.Sleep(50);
                Raylib.PollInputEvents();
                input.LookAway();
                lastTime = watch.Elapsed.TotalSeconds;
                continue;
            }
            // Windows no longer knows it once the window is minimised.
            if (OperatingSystem.IsWindows())
                place = Place;
            Host.Pause(false);
            Step();
            if (input.WantsOtherSize())
                FillScreen(!FillsScreen);
            if (isReading)
            {
                PngWriter.Write(lastRead!, options.Picture!);
                break;
            }
            if (options.Synchronised)
                WaitForScreen();
        }
    }

    private void WaitForScreen()
    {
        // The window may have been moved to another screen. Asking the system each time would cost more than it is worth.
        if (framesUntilRate-- <= 0)
            (screenRate, framesUntilRate) = (Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor()), 120);
        var rest = (int)(pace.Rest(watch.Elapsed.TotalSeconds, StandsBeside() ? options.RateBeside : screenRate) * 1000);
        if (rest > 0)
            Thread.Sleep(rest);
    }

    /// <summary>Somebody has the game open beside other work. Whoever points at it wants to play, and a start is waited for.</summary>
    private bool StandsBeside() => options.RateBeside > 0 && !focused && !Raylib.IsCursorOnScreen() && !Host.Drawing.Hurries;

    /// <summary>One frame, as long as the time since the last one.</summary>
    public void Step()
    {
        if (!watch.IsRunning)
            watch.Start();
        var now = watch.Elapsed.TotalSeconds;
        var seconds = now - lastTime;
        lastTime = now;
        if (Raylib.IsWindowFocused() != focused)
            Host.Focus(focused = !focused);
        Host.Step(Math.Clamp(seconds, 0, .5));
    }

    /// <inheritdoc/>
    public void Present()
    {
        Host.Drawing.ScreenSize = new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        isReading |= options.Picture is not null && options.PictureIsDue();
        if (Host.Drawing.Hurries && !isReading && watch.Elapsed.TotalSeconds - lastDrawn < HurriedPauseSeconds)
        {
            Raylib.PollInputEvents();
            input.Read(Host.Input);
            return;
        }
        Pipeline.DrawCalls = 0;
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Color.Black);
        Host.Drawing.LookAround();
        Host.Drawing.SortCameras();
        // What is drawn into textures comes first: the window may show it.
        for (var i = 0; i < Host.Drawing.Cameras.Count; i++)
        {
            if (Host.Drawing.Cameras[i].Live is { target: { } target } camera)
                Draw(camera, target);
        }
        var showsWorld = false;
        for (var i = 0; i < Host.Drawing.Cameras.Count; i++)
        {
            if (Host.Drawing.IsCovered || Host.Drawing.Cameras[i].Live is not { target: null } camera)
                continue;
            world.Draw(camera);
            showsWorld |= camera.layers != 0;
        }
        // A kept picture has rougher edges than a smooth window draws.
        ui.Draw(keepsStill: !showsWorld && !options.Smooth);
        DrawCalls = Pipeline.DrawCalls;
        if (isReading)
            lastRead = options.Smooth ? WindowPicture.Read() : WindowPicture.ReadPlain();
        // Ends by asking the system for new events, so they are read at once and none is lost to a frame in between.
        Raylib.EndDrawing();
        input.Read(Host.Input);
        lastDrawn = watch.Elapsed.TotalSeconds;
    }

    /// <inheritdoc/>
    public bool Prepare()
    {
        Host.Drawing.LookAround();
        for (var i = 0; i < Host.Drawing.Cameras.Count; i++)
        {
            if (Host.Drawing.Cameras[i].Live is { target: null, clear: CameraClear.Colour } camera)
                return world.Prepare(camera);
        }
        return false;
    }

    public void Draw(Camera camera, TargetTexture into, uint layers)
    {
        var (usualTarget, usualLayers) = (camera.target, camera.layers);
        try
        {
            (camera.target, camera.layers) = (into, layers);
            Draw(camera, into);
        }
        finally
        {
            (camera.target, camera.layers) = (usualTarget, usualLayers);
        }
    }

    /// <summary>What it sees, and the words and pages that belong to it.</summary>
    private void Draw(Camera camera, TargetTexture into)
    {
        world.Draw(camera, into);
        ui.Draw(camera, into);
        CardTexture.HasDrawn(into);
        WorldPainter.BeginWindow();
    }

    public Texture Read(TargetTexture target) => WindowPicture.Read(target);

    public void Copy(TargetTexture from, TargetTexture into) => WindowPicture.Copy(from, into);

    /// <summary>Draws the present state once more and reads it before it is shown.</summary>
    public Texture ReadWindow()
    {
        isReading = true;
        try
        {
            Host.Present();
        }
        finally
        {
            isReading = false;
        }
        return lastRead!;
    }

    public void Dispose()
    {
        Host.QuitIsWanted -= wantToClose;
        if (Host.Drawing.Device == this)
            Host.Drawing.Device = null;
        ui.Dispose();
        world.Dispose();
        CardResource.EndAll();
        input.Dispose();
        Raylib.CloseWindow();
    }
}
