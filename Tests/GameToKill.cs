using System.Diagnostics;

namespace Tests;

/// <summary>
/// Runs an explicit test in a process of its own and kills it, as a power cut would. It finds the folder to play in by <see cref="Folder"/>.
/// </summary>
public sealed class GameToKill : IDisposable
{
    private const string FolderVariable = "GAME_TO_KILL";
    private readonly Process process;

    public GameToKill(string test, string folder) =>
        process = Process.Start(new ProcessStartInfo("dotnet", [typeof(GameToKill).Assembly.Location, "--filter", $"FullyQualifiedName~{test}"])
        {
            // What it leaves behind when it is killed goes with our folder.
            Environment = { [FolderVariable] = folder, ["TMPDIR"] = folder },
            RedirectStandardOutput = true,
        })!;

    /// <summary>Null in the ordinary run of all tests, where there is nothing to do.</summary>
    public static string? Folder => Environment.GetEnvironmentVariable(FolderVariable);

    public void WaitUntil(Func<bool> isSo)
    {
        var patience = Stopwatch.StartNew();
        while (!isSo())
        {
            if (process.HasExited || patience.Elapsed.TotalSeconds > 120)
                Assert.Fail($"The other process {(process.HasExited ? "has ended by itself" : "does nothing")}: {(process.HasExited ? process.StandardOutput.ReadToEnd() : "")}");
            Thread.Sleep(20);
        }
    }

    /// <summary>Ends it at once, whatever it is doing.</summary>
    public void Dispose()
    {
        process.Kill(entireProcessTree: true);
        process.WaitForExit();
        process.Dispose();
    }
}
