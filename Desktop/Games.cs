using Content;
using Engine;
using Game.Services;
using Halvik.Helper;
using Template;
using Window;

namespace Desktop;

/// <summary>
/// Shows games in one window, one after the other. Each scene that somebody asks for gets a game of its own, just as if it
/// had been started by name, and with the data that it is registered with.
/// </summary>
internal sealed class Games(Options options, string folder) : IDisposable
{
    /// <summary>A start that takes longer has failed or waits for something, and the picture shows that.</summary>
    private const double LongestStartSeconds = 20;

    private string? next, passing, link = options.Link;
    private bool hasBegun;
    private double passed;
    private volatile bool isOver;

    /// <summary>Writes down what each game says; only a development build has it.</summary>
    public LogFile? Log { private get; set; }

    /// <summary>Makes everything fresh for the scene of that name. Unknown names are left to the caller.</summary>
    public void Begin(string scene)
    {
        Host.Begin(new HostOptions { DataFolder = folder, DeviceClock = new MachineClock() });
        Log?.Listen();
        Host.Clock.Zone = TimeZoneInfo.Local;
        Host.Device.Product = SceneBook.GameName;
        // Saves hold it in the names of what was bought, so it never changes.
        Host.Device.Identifier = ApplicationConfiguration.BuildIdentifier;
        // Only the first game was opened with it.
        if (link is not null)
            Host.Device.OpenWith(link);
        link = null;
        Host.Device.Links.Opener = LinkOpener.OpenInSystem;
        Host.Device.Notifications.Notifier = DesktopNotifier.Show;
        Outside.Here.Look = new ServiceOverlays();
        IdleTemplateInitialiser.WantedGroup = options.Group;
        GameData.Register();
        SceneBook.Register();
        SampleBook.Register(Open);
        var data = Host.Scenes.Known.FirstOrDefault(entry => entry.Name == scene)?.Data ?? SceneData.OfPlayer;
        // Elsewhere a fresh game asks for consent: a picture would wait for the answer for ever, and a sample would ask each time.
        if (options.Picture is not null || data == SceneData.Fresh)
            Host.Device.Region = "US";
        ReadServices();
        Choose(data);
#if DEVELOPMENT
        Host.Scenes.Persistent.Place(DebugMenu.Build(Open));
        Host.Scenes.Persistent.Place(new SceneObject("Sheets") { new SheetReport() });
#endif
    }

    /// <summary>Opens the window and plays until it closes. The first game has begun already.</summary>
    public void Play(string scene)
    {
        // Opening the window takes longer than building most scenes.
        Prepare(scene);
        // A picture is smooth and complete wherever it is drawn.
        var isPicture = options.Picture is not null;
        // Graphics cards change, so each start writes it anew.
        var driver = new KeptLine(folder, "graphics.txt");
        // Who names a size wants it now, and the usual window another time.
        var place = isPicture || options.HasSize ? null : new WindowFile(folder);
        var inSoftware = !isPicture && GraphicsDriver.IsSoftware(driver.Read() ?? GraphicsDriver.Ask());
        var isSmooth = !(options.Plain ?? inSoftware);
        using var window = new GameWindow(new WindowOptions
        {
            Title = SceneBook.GameName,
            Width = options.Width,
            Height = options.Height,
            Place = place?.Read(),
            // Four times the pixels would take a processor four times as long.
            FitsScreen = place is not null && isSmooth,
            Picture = options.Picture,
            PictureIsDue = PictureIsDue,
            Smooth = isSmooth,
            // With a card it may stand in full view on a second screen.
            RateBeside = isPicture ? 0 : inSoftware ? 15 : 30,
        });
        if (!isPicture)
            driver.Keep(GraphicsDriver.Name);
        var compiles = !isPicture;
        while (true)
        {
            // A picture needs no sound.
            Host.Audio.Device = isPicture ? null : Speakers.Open();
            Host.Scenes.Load(StartBook.StartOf(scene));
            if (compiles)
                Host.Scenes.Persistent.Place(new SceneObject("After the start") { new AfterStart() });
            compiles = false;
            if (!isOver)
                window.Run();
            place?.Keep(window.Place);
            Host.End();
            if (isOver || next is null)
                return;
            (scene, next) = (next, null);
            Begin(scene);
            Prepare(scene);
            window.Attach();
            SampleBook.LeadBack(scene, Open);
        }
    }

    /// <summary>Ends the running game, and the program with it. Any thread may ask.</summary>
    public void End()
    {
        isOver = true;
        Host.Quit();
    }

    public void Dispose() => ThrowDataAway();

    /// <summary>Scenes that don't start the game are played at once.</summary>
    private static bool IsPlaying => Template.Play.Here.HasBegun || Host.Scenes.Find<BaseTemplateInitialiser>() == null;

    /// <summary>Counts in the interface's own time, which takes no long steps: so all that swings in is there on a busy machine, too.</summary>
    private bool PictureIsDue()
    {
        if (hasBegun != IsPlaying)
            (hasBegun, passed) = (!hasBegun, 0);
        passed += TimeHelper.CappedUnscaledDeltaTime;
        return options.AfterSeconds is not { } seconds || passed >= (hasBegun ? seconds : LongestStartSeconds);
    }

    private void Open(string scene)
    {
        next = scene;
        Host.Quit();
    }

    /// <summary>Builds a scene beside what goes on, and for the game also the base that waits behind its splash.</summary>
    public static void Prepare(string scene)
    {
        var start = StartBook.StartOf(scene);
        var first = Host.Scenes.Prepare(start);
        if (start == scene && scene != StartBook.Scene)
            return;
        Outside.WarmUp();
        Host.Scenes.Prepare(SharedScene.Name, first);
        Host.Scenes.Prepare(scene == WorldScene.Mountains ? scene : WorldScene.Name, first);
    }

    private void ReadServices()
    {
        if (options.Services is not { } file)
            return;
        try
        {
            ServiceScript.Apply(File.ReadAllText(file));
        }
        catch (Exception exception) when (exception is FormatException or IOException or UnauthorizedAccessException)
        {
            throw new TypingError($"{file}: {exception.Message}");
        }
    }

    private void Choose(SceneData data)
    {
        ThrowDataAway();
        if (data == SceneData.OfPlayer)
            return;
        if (data == SceneData.Fresh)
            passing = Directory.CreateTempSubdirectory("bootcamp-bay-").FullName;
        var own = passing ?? Path.Combine(folder, "scenes", data.Folder!);
        Directory.CreateDirectory(own);
        Host.PlayWith(own);
    }

    private void ThrowDataAway()
    {
        if (passing is not null)
            Directory.Delete(passing, recursive: true);
        passing = null;
    }

    /// <summary>Compiling what may be needed later would take the machine away from the start.</summary>
    private sealed class AfterStart : Component
    {
        protected override void FrameHook()
        {
            if (!IsPlaying)
                return;
            EarlyCompiler.Begin(typeof(Host).Assembly, typeof(Halvik.Ui.UiManager).Assembly, typeof(TemplateUiManager).Assembly, typeof(SceneBook).Assembly);
            Object.Destroy();
        }
    }
}
