using System.Globalization;
using System.Text;
using Engine;
using Halvik.Helper;

namespace Template;

/// <summary>
/// What a player can send when the game does not start. The report holds the whole save, which is far too long for a mail link:
/// it goes into a file, and the mail names it.
/// </summary>
internal static class BootReport
{
    public static void Write(string address, string version, string report)
    {
        var file = Path.Combine(Host.DataFolder, $"crash-report-{Host.Clock.Local.ToString("yyyy-MM-dd-HHmmss", CultureInfo.InvariantCulture)}.txt");
        var body = $"Please attach this file, and tell us what happened:\n{file}\n\n";
        try
        {
            AtomicFile.Write(file, Encoding.UTF8.GetBytes(report));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // A full disk may be the very reason for the failed start. Then the mail says the most important part itself.
            Host.Faults.Report(exception, file, "writing a crash report");
            body = report[..Math.Min(report.Length, 800)];
        }
        EmailHelper.SendEmail(address, $"Crash report for {Host.Device.Product} on {Host.Device.Platform} ({version})", body);
    }
}
