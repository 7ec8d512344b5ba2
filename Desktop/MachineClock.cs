using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Security;
using Engine;
using Microsoft.Win32;

namespace Desktop;

/// <summary>The clocks of the machine. Only here is the system's time read.</summary>
internal sealed class MachineClock : IDeviceClock
{
    private const int BootTime = 7;
    private const string BootId = "/proc/sys/kernel/random/boot_id";
    private const string WindowsBoots = @"HKEY_LOCAL_MACHINE\SYSTEM\CurrentControlSet\Control\Session Manager\Memory Management\PrefetchParameters";
    private readonly double startedBefore = (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;
    private readonly long start = Stopwatch.GetTimestamp();

    public double Real => startedBefore + Stopwatch.GetElapsedTime(start).TotalSeconds;

    public DateTime Wall => DateTime.UtcNow;

    // On Linux the library's own clocks stand still while the machine sleeps; this one goes on.
    public double Steady => OperatingSystem.IsLinux() && GetTime(BootTime, out var time) == 0
        ? time.Seconds + time.Nanoseconds * 1e-9
        : Environment.TickCount64 / 1000.0;

    public string Boot { get; } = ReadBoot();

    private static string ReadBoot()
    {
        try
        {
            // Windows only counts its starts, and a save may come from another computer that has come as far.
            if (OperatingSystem.IsWindows() && Registry.GetValue(WindowsBoots, "BootId", null) is int start)
                return $"{Environment.MachineName} {start}";
            return File.Exists(BootId) ? File.ReadAllText(BootId).Trim() : "";
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or SecurityException)
        {
            // The game then judges by its clocks alone.
            return "";
        }
    }

    [DllImport("libc", EntryPoint = "clock_gettime")]
    private static extern int GetTime(int clock, out Moment time);

    private struct Moment
    {
        public nint Seconds;
        public nint Nanoseconds;
    }
}
