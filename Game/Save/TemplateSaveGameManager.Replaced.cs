using System.Text;
using Engine;

namespace Template;

// An adopted save may hold what no start survives. Until one has reached play, the game that it replaced lies beside it.
public partial class TemplateSaveGameManager
{
    private static string ReplacedGame => DataFolder.File(Host.DataFolder, "replaced-save.json");

    /// <summary>The present start is one of an adopted game that nobody has played yet.</summary>
    public static bool HasReplacedGame => Host.DataFolder.Length > 0 && File.Exists(ReplacedGame);

    /// <summary>The adopted game has reached play.</summary>
    public static void ForgetReplacedGame()
    {
        if (HasReplacedGame)
            AtomicFile.Delete(ReplacedGame);
    }

    /// <summary>The adopted game cannot start: the next start goes on with the one before. The player may still choose anew, so nothing is written to the cloud.</summary>
    /// <param name="manager">The one of the start that failed, if it came so far.</param>
    public static void ReturnToReplacedGame(TemplateSaveGameManager? manager)
    {
        if (AtomicFile.Read(ReplacedGame, Encoding.UTF8.GetString) is not { } contents)
            return;
        try
        {
            AtomicFile.Write(DataFolder.File(Host.DataFolder, "cloud-save.damaged"), Encoding.UTF8.GetBytes(LocalContents));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Host.Faults.Report(exception, ReplacedGame, "keeping the adopted game aside");
        }
        Host.Preferences.SetText(ContentsKey, contents);
        LeaveCloud(manager);
        // It still holds the adopted game, and would write it at the program's end.
        manager.Live?.isUnreadable = true;
        if (Host.Preferences.Flush())
            AtomicFile.Delete(ReplacedGame);
    }

    private bool KeepPresentGame()
    {
        if (Host.DataFolder.Length == 0 || currentGame is not { } game)
            return true;
        try
        {
            AtomicFile.Write(ReplacedGame, Encoding.UTF8.GetBytes(game.Contents));
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Host.Faults.Report(exception, ReplacedGame, "keeping the present game before another one is adopted");
            return false;
        }
    }
}
