using System.Runtime.InteropServices;

namespace Window;

/// <summary>Where the program speaks to whoever started it.</summary>
public static class Terminal
{
    /// <summary>Somebody or something reads what is written there.</summary>
    public static bool IsThere => !OperatingSystem.IsWindows() || Console.OpenStandardError() != Stream.Null;

    /// <summary>
    /// Windows opens a terminal for whoever starts the game by its file. It would stand beside the game, and closing it would end that.
    /// To be called before anything is written. A terminal in which somebody typed the command has its shell, too, and stays.
    /// </summary>
    public static void CloseOwn()
    {
        if (!OperatingSystem.IsWindows() || GetConsoleProcessList(new uint[1], 1) != 1)
            return;
        (int Stream, bool LeadsElsewhere)[] streams = [(-10, Console.IsInputRedirected), (-11, Console.IsOutputRedirected), (-12, Console.IsErrorRedirected)];
        _ = FreeConsole();
        // What led to the terminal is closed now. A file opened later may get its number, and all warnings with it.
        foreach (var (stream, leadsElsewhere) in streams)
        {
            if (!leadsElsewhere)
                _ = SetStdHandle(stream, 0);
        }
    }

    /// <summary>Says why the game ends. Without a terminal, a box says it.</summary>
    public static void Say(string text)
    {
        if (IsThere)
            Console.Error.WriteLine(text);
        else
            _ = MessageBox(0, text, AppDomain.CurrentDomain.FriendlyName, 0x30);
    }

    [DllImport("kernel32.dll")]
    private static extern uint GetConsoleProcessList(uint[] processes, uint room);

    [DllImport("kernel32.dll")]
    private static extern int FreeConsole();

    [DllImport("kernel32.dll")]
    private static extern int SetStdHandle(int stream, nint handle);

    [DllImport("user32.dll", EntryPoint = "MessageBoxW", CharSet = CharSet.Unicode)]
    private static extern int MessageBox(nint owner, string text, string title, uint kind);
}
