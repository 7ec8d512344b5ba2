using System.Runtime.InteropServices;

namespace Window;

/// <summary>Windows opens a terminal for whoever starts the game by its file. It would stand beside the game, and closing it would end that.</summary>
public static class Terminal
{
    /// <summary>To be called before anything is written. A terminal in which somebody typed the command has its shell, too, and stays.</summary>
    public static void CloseOwn()
    {
        if (OperatingSystem.IsWindows() && GetConsoleProcessList(new uint[1], 1) == 1)
            _ = FreeConsole();
    }

    [DllImport("kernel32.dll")]
    private static extern uint GetConsoleProcessList(uint[] processes, uint room);

    [DllImport("kernel32.dll")]
    private static extern int FreeConsole();
}
