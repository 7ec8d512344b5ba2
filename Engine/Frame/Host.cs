namespace Engine;

/// <summary>
/// The running engine. <see cref="Step"/> is the only loop, with and without a window.
/// <see cref="Begin"/> makes everything fresh, so each test has an engine of its own.
/// </summary>
public static class Host
{
    private static readonly List<Action> droppers = [];
    private static double stepTime;
    private static bool paused;

    public static Clock Clock { get; private set; } = new();
    public static Log Log { get; private set; } = new();
    public static Faults Faults { get; private set; } = new();
    public static MainThread MainThread { get; private set; } = new();
    public static SceneList Scenes { get; private set; } = new();
    public static ResourceList Resources { get; private set; } = new();
    public static Preferences Preferences { get; private set; } = new();
    public static Device Device { get; private set; } = new();
    public static InputState Input { get; private set; } = new();
    public static PointerEvents Events { get; private set; } = new();
    public static Animations Animations { get; private set; } = new();
    public static Navigation Navigation { get; private set; } = new();
    public static PhysicsWorld Physics { get; private set; } = new();
    public static VirtualCameraList Cameras { get; private set; } = new();
    public static AudioOutput Audio { get; private set; } = new();
    public static UiCanvases Ui { get; private set; } = new();
    public static DrawingList Drawing { get; private set; } = new();

    public static string DataFolder { get; private set; } = "";
    public static bool Development { get; private set; }
    public static bool IsPaused => paused;

    /// <summary>The program is ending; things are being destroyed.</summary>
    public static bool IsEnding { get; private set; }

    internal static CallLists Calls { get; private set; } = new();
    internal static RoutineList Routines { get; private set; } = new();
    internal static DelayedCalls DelayedCalls { get; private set; } = new();
    internal static Destruction Destruction { get; private set; } = new();

    /// <summary>Asks for the end of the program; the window, or who else steps the frames, then calls <see cref="End"/>.</summary>
    public static event Action? QuitIsWanted;

    /// <summary>
    /// The running game's one T: made at first request, dropped when the next game begins. State that everybody shares
    /// lives here rather than in statics, which would outlast the game.
    /// </summary>
    public static T Own<T>() where T : class, new() => Home<T>.one ?? Home<T>.Make();

    public static void Begin(HostOptions? options = null)
    {
        options ??= new HostOptions();
        lock (droppers)
        {
            droppers.ForEach(drop => drop());
            droppers.Clear();
        }
        DataFolder = options.DataFolder;
        Development = options.Development;
        stepTime = 0;
        paused = IsEnding = false;
        QuitIsWanted = null;

        Log = new Log();
        Faults = new Faults();
        Clock = new Clock { Device = options.DeviceClock, Boot = options.DeviceClock?.Boot ?? "" };
        Clock.ReadDevice();
        MainThread = new MainThread();
        SynchronizationContext.SetSynchronizationContext(MainThread);
        Calls = new CallLists();
        Routines = new RoutineList();
        DelayedCalls = new DelayedCalls();
        Destruction = new Destruction();
        Scenes = new SceneList();
        Resources = new ResourceList();
        Device = new Device();
        Preferences = new Preferences(DataFolder);
        Input = new InputState();
        Events = new PointerEvents();
        Animations = new Animations();
        Navigation = new Navigation();
        Physics = new PhysicsWorld();
        Cameras = new VirtualCameraList();
        Audio = new AudioOutput();
        Ui = new UiCanvases();
        Drawing = new DrawingList();
    }

    /// <summary>Plays with the data of that folder from now on. Call it before the first scene is loaded.</summary>
    public static void PlayWith(string folder)
    {
        DataFolder = folder;
        Preferences = new Preferences(folder);
    }

    /// <summary>One whole frame that lasts that many seconds; 0 is legal.</summary>
    public static void Step(double seconds)
    {
        if (paused || IsEnding)
            return;
        if (!double.IsFinite(seconds) || seconds < 0)
            throw new ArgumentOutOfRangeException(nameof(seconds), seconds, "A frame lasts 0 seconds or more.");

        if (Clock.DeviceHasSlept)
        {
            // Nobody saw it coming: everyone hears of the pause with the clocks as they were before.
            Pause(true);
            Pause(false);
        }
        Clock.Advance(seconds);
        Routines.BeginFrame();
        MainThread.RunPosted();
        Input.BeginFrame();
        Events.Run();

        Calls.Start();
        stepTime += Clock.Delta;
        while (stepTime >= Clock.StepDelta)
        {
            stepTime -= Clock.StepDelta;
            Physics.Step();
            Calls.Step();
        }
        Calls.Frame();

        Scenes.ServeRequests();
        Resources.ServeRequests();
        Drawing.ServeRequests();
        Routines.Step(endOfFrame: false);
        DelayedCalls.Run();
        MainThread.RunAwaited();

        Navigation.Advance(Clock.Delta);
        Physics.ReportTriggers();
        Animations.Advance(Clock.Delta, Clock.UnscaledDelta);

        Calls.Start();
        Calls.LateFrame();
        // Rows made by late hooks must not be drawn with their template's texts.
        Calls.Start();

        Audio.Advance(seconds);
        Present();

        Routines.Step(endOfFrame: true);
        Destruction.Run();
        Clock.Frame++;
    }

    /// <summary>Draws the present state once. The start-up does seconds of work in one frame and shows the splash first.</summary>
    public static void Present()
    {
        Ui.Arrange();
        Drawing.Draw();
    }

    /// <summary>Minimised or asleep. Every living component hears it; frames stop until it ends.</summary>
    public static void Pause(bool pause)
    {
        if (paused == pause || IsEnding)
            return;
        paused = pause;
        if (pause)
        {
            Input.CancelAll();
            Device.Notifications.Leave(Clock.Wall);
        }
        else
        {
            Clock.ReadDevice();
            Device.Notifications.ShowDue(Clock.Wall);
            Device.Notifications.Return();
        }
        Audio.Pause(pause);
        Tell(Hook.Pause, pause);
    }

    /// <summary>The game rests in the background: reminders that became due are shown.</summary>
    public static void WaitInBackground() => Device.Notifications.ShowDue(Clock.Device?.Wall ?? Clock.Wall);

    /// <summary>The device slept: pause with the clocks as before it, time passes, then the end of the pause.</summary>
    public static void Sleep(double seconds)
    {
        Pause(true);
        Clock.Pass(seconds);
        Pause(false);
    }

    /// <summary>The window lost or regained the keyboard. Not a pause, but presses end as cancelled.</summary>
    public static void Focus(bool focused)
    {
        if (!focused)
            Input.CancelAll();
        Tell(Hook.Focus, focused);
    }

    public static void Quit() => QuitIsWanted?.Invoke();

    /// <summary>Quit hooks for all, then everything is destroyed.</summary>
    public static void End()
    {
        if (IsEnding)
            return;
        Tell(Hook.Quit, true);
        IsEnding = true;
        Scenes.UnloadAll();
        Resources.End();
        Destruction.Run();
        Preferences.Flush();
        Audio.End();
        MainThread.End();
    }

    private static void Tell(Hook hook, bool value)
    {
        foreach (var part in Scenes.FindAll<Component>())
            part.Call(hook, value);
    }

    /// <summary>A field for each type, so that asking costs no search.</summary>
    private static class Home<T> where T : class, new()
    {
        public static T? one;

        public static T Make()
        {
            // Workers ask, too, and everybody must get the same one.
            lock (droppers)
            {
                if (one != null)
                    return one;
                var made = new T();
                droppers.Add(static () => one = null);
                return one = made;
            }
        }
    }
}
