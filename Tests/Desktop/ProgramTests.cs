/*
 * Starts the program as a process of its own and judges it by exit code, error output and the
 * files it leaves. Start launches a process and notes it for the tear-down, Play waits for its end
 * and gives back code and output, and PlayOn does the same on another display. Tests that need a
 * running game call Start directly and watch the folder, which is fresh for each test and serves
 * as the game's data folder. Tests that need a window ask NeedScreen first.
 */
using System.Diagnostics;
using Window;

namespace Tests.Desktop;

/// <summary>The real program in a real window, as a person starts it. ./test lends the screen.</summary>
public class ProgramTests
{
    /// <summary>
    /// The program lies beside the tests and is started through dotnet.
    /// </summary>
    private static readonly string program = Path.Combine(AppContext.BaseDirectory, "BootcampBay.dll");

    /// <summary>
    /// Holds whatever Start has launched, helpers such as the screen included.
    /// </summary>
    private readonly List<Process> games = [];
    private string folder = "";

    [SetUp]
    public void MakeFolder() => folder = Directory.CreateTempSubdirectory("bootcamp-bay-tests-").FullName;

    /// <summary>Also after a failure: who waits for the end of the tests waits for all they have started.</summary>
    [TearDown]
    public void EndGamesAndRemoveFolder()
    {
        // A process has to be gone before its folder is deleted, so each is waited for after the
        // kill. The list is cleared because NUnit may use one instance for all tests, and the next
        // tear-down would meet disposed processes.
        foreach (var game in games)
        {
            if (!game.HasExited)
                game.Kill();
            game.WaitForExit();
            game.Dispose();
        }
        games.Clear();
        Directory.Delete(folder, recursive: true);
    }

    [TestCase("emty", "empty")]
    [TestCase("shapes", "panels-shapes")]
    public void ATypingErrorShowsNoStackTrace(string typed, string meant)
    {
        var (code, output) = Play("--scene", typed, "--data", folder);

        Assert.That(code, Is.Not.Zero);
        Assert.That(output.Trim(), Is.EqualTo($"There is no scene '{typed}'. Did you mean {meant}? ./play --list names them all."));
    }

    /// <summary>Windows unpacks nothing else for whoever opens it inside a ZIP.</summary>
    [Test]
    public void TheProgramAloneSaysWhatIsMissing()
    {
        // Copies the files alone and no subfolders, which brings about the very state the message
        // speaks of.
        foreach (var file in Directory.EnumerateFiles(AppContext.BaseDirectory))
            File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
        var game = Start("dotnet", Path.Combine(folder, "BootcampBay.dll"), "--list");
        Assert.That(game.StandardError.ReadToEnd().Trim(), Is.EqualTo("The folders beside this program are missing. Unpack everything first, and start it there."));
    }

    [Test]
    public void AScreenThatIsGoneIsSaidInOneLine() =>
        Assert.That(PlayOn(":9999"), Is.EqualTo((2, "There is no screen to play on. For a picture without one: ./play --picture FILE")));

    [Test]
    public void AScreenWithoutOpenGlIsSaidInOneLine()
    {
        NeedScreen();
        // The server has no GLX, and writes the number of its display to stream 2, the error
        // output that Start redirects. It picks a free number itself.
        var screen = Start("Xvfb", "-displayfd", "2", "-extension", "GLX", "-nolisten", "tcp");
        int number;
        // Skips lines that are no number. A null means that the output has ended, so the loop
        // cannot wait for a server that is gone.
        while (!int.TryParse(screen.StandardError.ReadLine() ?? throw new EndOfStreamException("The screen did not start."), out number))
        {
            // It complains about its keyboard first.
        }

        Assert.That(PlayOn($":{number}"), Is.EqualTo((2, "This screen cannot draw with OpenGL 3.3, which the game needs.")));
    }

    [Test]
    public void WritesAPictureOfTheWindowAndEnds()
    {
        NeedScreen();
        var picture = Path.Combine(folder, "a.png");
        var (code, output) = Play("--scene", "empty", "--size", "540x960", "--after", "0", "--picture", picture);

        Assert.That(code, Is.Zero, output);
        // Width and height stand at fixed places of every PNG.
        var bytes = File.ReadAllBytes(picture);
        // Puts the two low bytes together, high one first: 540 is 2 * 256 + 28, and 960 is 3 * 256
        // + 192.
        Assert.That((bytes[18] << 8 | bytes[19], bytes[22] << 8 | bytes[23]), Is.EqualTo((540, 960)));
    }

    /// <summary>It decides how the next window opens, so it has to be known before.</summary>
    [Test]
    public void TheGameRemembersWhatDrawsHere()
    {
        NeedScreen();
        var file = Path.Combine(folder, "graphics.txt");
        // From another machine.
        File.WriteAllText(file, "A card that is gone");
        // Started without waiting for its end: the check below reads the file every 50 ms for up
        // to 20 seconds, and the old text cannot pass for a new one. The tear-down ends the game.
        Start("dotnet", program, "--scene", "empty", "--data", folder);
        // ./test draws in software.
        Assert.That(() => GraphicsDriver.IsSoftware(File.ReadAllText(file)), Is.True.After(20_000, 50));
    }

    [Test]
    public void ASecondInstanceSaysWhyItEndsAndATerminatedOneEndsCleanly()
    {
        NeedScreen();
        var first = Start("dotnet", program, "--scene", "empty", "--data", folder);
        // The second game may start only when the first has left its mark, or it could become the
        // first itself.
        Assert.That(() => File.Exists(Path.Combine(folder, "running")), Is.True.After(20_000, 20));

        var (code, output) = Play("--scene", "empty", "--data", folder);
        // The message is a lambda because it may be built only after a failure: a running process
        // has no exit code, and reading its output would wait for its end.
        Assert.That(first.HasExited, Is.False, () => $"The first one has ended with {first.ExitCode}: {first.StandardError.ReadToEnd()}");
        Assert.That(code, Is.Not.Zero);
        Assert.That(output, Does.Contain("already running"));

        // Process.Kill would leave the game no chance to end cleanly, so the signal is sent by a
        // command.
        using var kill = Process.Start("kill", ["-TERM", $"{first.Id}"]);
        Assert.That(first.WaitForExit(20_000), Is.True);
        Assert.That(first.ExitCode, Is.Zero, first.StandardError.ReadToEnd());
    }

    [Test]
    public void AGameWhoseTerminalIsClosedEndsCleanly()
    {
        NeedScreen();
        // Tests that run on without their terminal ignore this signal, and so would whatever they start.
        var game = Start("env", "--default-signal=HUP", "dotnet", program, "--scene", "empty", "--data", folder);
        Assert.That(() => File.Exists(Path.Combine(folder, "running")), Is.True.After(20_000, 20));

        // The command env replaces itself with the program it starts, so this id is the game's
        // own.
        using var close = Process.Start("kill", ["-HUP", $"{game.Id}"]);
        Assert.That(game.WaitForExit(20_000), Is.True);
        Assert.That(game.ExitCode, Is.Zero, game.StandardError.ReadToEnd());
    }

    /// <summary>
    /// Assert.Ignore throws, so a test without a screen ends here and counts as ignored, not
    /// failed.
    /// </summary>
    private static void NeedScreen()
    {
        if (string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY")))
            Assert.Ignore("There is no screen; ./test brings one.");
    }

    private (int Code, string Output) Play(params string[] words)
    {
        var game = Start("dotnet", [program, .. words]);
        // Reading begins before the wait: a game that fills the pipe would otherwise stand still
        // until somebody reads.
        var output = game.StandardError.ReadToEndAsync();
        // One that plays on would never close its output.
        if (!game.WaitForExit(30_000))
            game.Kill();
        return (game.ExitCode, output.Result);
    }

    /// <summary>
    /// A child process inherits the environment, so the display is changed for the tests themselves
    /// while the game runs. It is put back even after an exception, or later tests would look for
    /// the wrong screen.
    /// </summary>
    private (int Code, string Output) PlayOn(string display)
    {
        var usual = Environment.GetEnvironmentVariable("DISPLAY");
        try
        {
            Environment.SetEnvironmentVariable("DISPLAY", display);
            var (code, output) = Play("--scene", "empty", "--data", folder);
            return (code, output.Trim());
        }
        finally
        {
            Environment.SetEnvironmentVariable("DISPLAY", usual);
        }
    }

    /// <summary>
    /// Redirects the error output alone, which is where the tests look for messages. Launching a
    /// process any other way would keep it from the tear-down.
    /// </summary>
    private Process Start(string command, params string[] words)
    {
        var game = Process.Start(new ProcessStartInfo(command, words) { RedirectStandardError = true })!;
        games.Add(game);
        return game;
    }
}
