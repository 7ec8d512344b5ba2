/*
 * Turns each reminder into one run of the notify-send program, without waiting for it to end.
 */
using System.ComponentModel;
using System.Diagnostics;
using Content;
using Engine;

namespace Desktop;

/// <summary>Shows reminders through the desktop's own notifier. Without one, they are only listed.</summary>
internal static class DesktopNotifier
{
    public static void Show(LocalNotification notification)
    {
        var icon = Path.GetFullPath(Path.Combine(Sprite.BakedFolder, notification.LargeIcon + ".png"));
        // An empty icon name would still give a path, ending in ".png", so the length is checked
        // as well as the file.
        string[] picture = notification.LargeIcon.Length > 0 && File.Exists(icon) ? ["--icon", icon] : [];
        try
        {
            // After "--", a title that begins with a dash isn't read as an option.
            using var process = Process.Start(SystemPrograms.Find("notify-send"), ["--app-name", SceneBook.GameName, .. picture, "--", notification.Title, notification.Text]);
        }
        catch (Win32Exception)
        {
            Host.Log.Once("This desktop has no notify-send, so reminders don't show.");
        }
    }
}
