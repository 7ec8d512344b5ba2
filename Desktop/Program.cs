/*
 * Starts the game from the command line and turns the outcome into an exit code: 0 when it went
 * well, 1 when the pace table is not allowed, 2 for an error told to the player. Play picks the
 * task and the data folder; PlayIn claims that folder, prepares the game, checks the options
 * against it and runs it. Mistakes a person can put right are thrown as TypingError from any depth
 * and caught in one place at the top.
 */
using System.Runtime.InteropServices;
using Content;
using Desktop;
using Engine;
using Template;
using Window;

Terminal.CloseOwn();
try
{
    // Who opens the program inside a ZIP gets it alone.
    if (!Directory.Exists(Sprite.BakedFolder))
        throw new TypingError("The folders beside this program are missing. Unpack everything first, and start it there.");
    return Play(Options.Read(args));
}
// A terminal gets any other error from the runtime, with its place in the code.
catch (Exception error) when (error is TypingError || !Terminal.IsThere)
{
    Terminal.Say(error.Message);
    return 2;
}

static int Play(Options options)
{
    if (options.AsksForHelp)
    {
        Console.Write(Options.Help);
        return 0;
    }
    // Asks a fresh HostOptions, which the command line hasn't touched: the option alone can't make
    // an ordinary build a development one.
    if (!new HostOptions().Development && (options.Development || options.Services is not null))
        throw new TypingError("This is the ordinary build. Start the development build with ./play --development.");

    if (options.PaceDays is { } days)
        return ShowPace(days);

    // A picture is repeatable and disturbs no running game: it gets a fresh folder unless told otherwise.
    var passing = options.Data is null && (options.Picture is not null || options.List) ? Directory.CreateTempSubdirectory("bootcamp-bay-").FullName : null;
    // PlayIn's using declarations have closed the log by the time the folder is deleted; Windows
    // would refuse to delete a file still open.
    try
    {
        return PlayIn(passing ?? options.Data ?? UsersFolder(), options);
    }
    finally
    {
        if (passing is not null)
            Directory.Delete(passing, recursive: true);
    }
}

static int ShowPace(int days)
{
    var folder = Directory.CreateTempSubdirectory("bootcamp-bay-").FullName;
    try
    {
        var table = PaceGame.Compare(days, folder);
        Console.Write(table);
        return table.IsAllowed ? 0 : 1;
    }
    finally
    {
        Directory.Delete(folder, recursive: true);
    }
}

static int PlayIn(string folder, Options options)
{
    // Declared first and so disposed last, after the log, the claim and the signals. LogFile drops
    // lines that reach it once it is closed.
    using var games = new Games(options, folder);

    // Ctrl+C, a termination signal and the end of the terminal take the same road as the closing cross, from the first moment on.
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, EndGame);
    using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, EndGame);
    using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, EndGame);

    // Asking takes a moment, and meanwhile the game is made ready.
    var screen = options.List ? null : Task.Run(GameWindow.HasScreen);
    using var claim = Claim(folder);
    // Must come after the claim: opening the log renames the one already there, and a second start
    // must not do that to a running game.
    using var log = new HostOptions().Development ? new LogFile(folder) : null;
    games.Log = log;
    var first = options.Scene ?? SceneBook.First;
    // The scenes and the save are asked about only after Begin, so the checks of --scene and
    // --group wait until here.
    games.Begin(first);
    var scenes = Host.Scenes.Known.Where(scene => scene.StandsAlone).ToList();
    if (options.List)
    {
        var width = scenes.Max(scene => scene.Name.Length);
        foreach (var scene in scenes)
            Console.WriteLine($"{scene.Name.PadRight(width)}  {scene.Description}");
        return 0;
    }
    if (!Host.Scenes.Has(first))
        throw new TypingError($"There is no scene '{first}'.{Nearest.Hint(first, scenes.Select(scene => scene.Name))} {Options.Command} --list names them all.");
    if (options.Group is not null && first == SceneBook.First && BaseTemplateInitialiser.HasBeenPlayed)
        throw new TypingError($"The save in {folder} has its group of players already. --data FOLDER starts a new one.");
    CheckPicture(options.Picture);

    TaskScheduler.UnobservedTaskException += static (_, failure) =>
    {
        failure.SetObserved();
        Host.Faults.Report(failure.Exception.InnerException ?? failure.Exception, "background", "task");
    };
    // Result waits for the answer if it isn't there yet. The task is null only for --list, which
    // has returned above.
    if (screen is { Result: false })
        throw new TypingError("There is no screen to play on. For a picture without one: ./play --picture FILE");
    games.Play(first);
    return 0;

    void EndGame(PosixSignalContext signal)
    {
        // Cancel keeps the system from ending the process at once, so that PlayIn can return and
        // its using declarations run. The handler comes on another thread, possibly before Begin.
        signal.Cancel = true;
        games.End();
    }
}

static string UsersFolder()
{
    // DoNotVerify gives the path even where the folder doesn't exist yet. By default that case
    // would give an empty text and look like having no folder at all.
    var root = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
    return root.Length > 0 ? Path.Combine(root, "BootcampBay") : throw new TypingError("You have no folder for application data. Name one with --data FOLDER.");
}

static IDisposable Claim(string folder)
{
    try
    {
        // Null is taken to mean that another game holds the folder. This TypingError passes the
        // catch below, whose filter takes only file system failures.
        return DataFolder.Claim(folder)
            ?? throw new TypingError($"{SceneBook.GameName} is already running with the folder {folder}. Close it first, or name another folder with --data.");
    }
    catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
    {
        throw new TypingError($"The folder {folder} cannot be written ({exception.Message}). Name another one with --data FOLDER.");
    }
}

static void CheckPicture(string? path)
{
    if (path is null)
        return;
    if (!path.EndsWith(".png", StringComparison.OrdinalIgnoreCase))
        throw new TypingError($"--picture writes PNG files: name it {Path.ChangeExtension(path, ".png")}.");
    // OpenOrCreate leaves the content of an existing picture as it is, and creates an empty file
    // where there was none.
    try
    {
        // Found out now rather than after the wait.
        using var file = new FileStream(path, FileMode.OpenOrCreate, FileAccess.Write);
    }
    catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
    {
        throw new TypingError($"The picture cannot be written to {path}: {exception.Message}");
    }
}
