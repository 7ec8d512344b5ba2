using System.Diagnostics;

namespace Engine;

/// <summary>Opens web pages and mails in the system's programs: as one argument, never through a shell.</summary>
public sealed class LinkOpener
{
    /// <summary>Who hands the address to the system. Tests read it instead.</summary>
    public Action<Uri> Opener { get; set; } = static _ => { };

    /// <summary>The system has no program for such an address. It may say so only some time after <see cref="Open"/>.</summary>
    public event Action<Uri>? NobodyHasAnswered;

    /// <summary>Opens an absolute http, https or mailto address. Anything else is logged, and nothing opens.</summary>
    public bool Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var link) || link.Scheme is not ("http" or "https" or "mailto"))
        {
            Host.Log.Warning($"'{address}' is no web or mail address and was not opened.");
            return false;
        }
        try
        {
            Opener(link);
            return true;
        }
        catch (Exception exception) when (exception is System.ComponentModel.Win32Exception or InvalidOperationException or FileNotFoundException)
        {
            Host.Log.Warning($"'{link.AbsoluteUri}' could not be opened: {exception.Message}");
            // Later, as where the system finds it out: whoever asks may be in the middle of a press.
            Host.MainThread.Post(() => SayNobodyHasAnswered(link));
            return false;
        }
    }

    /// <summary>The system's own way to open an address.</summary>
    public static void OpenInSystem(Uri link)
    {
        // On Windows the shell association opens it; the address is checked and cannot name a program.
        var start = OperatingSystem.IsWindows()
            ? new ProcessStartInfo(link.AbsoluteUri) { UseShellExecute = true }
            : new ProcessStartInfo(SystemPrograms.Find(OperatingSystem.IsMacOS() ? "open" : "xdg-open"), [link.AbsoluteUri]);
        if (Process.Start(start) is { } program)
            _ = Watch(program, link, Host.MainThread, Host.Device.Links);
    }

    /// <summary>The system's opener ends with an error where no program takes the address.</summary>
    private static async Task Watch(Process program, Uri link, MainThread mainThread, LinkOpener links)
    {
        using (program)
        {
            await program.WaitForExitAsync().ConfigureAwait(false);
            if (program.ExitCode != 0)
                mainThread.Post(() => links.SayNobodyHasAnswered(link));
        }
    }

    public void SayNobodyHasAnswered(Uri link) => NobodyHasAnswered?.Invoke(link);
}
