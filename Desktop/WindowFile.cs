using System.Globalization;
using Engine;
using Window;

namespace Desktop;

/// <summary>Keeps where the player has put the window, and how large it was, for the next start.</summary>
internal sealed class WindowFile(string folder)
{
    private readonly string path = Path.Combine(folder, "window.txt");

    /// <summary>Null where none is known, or where the file makes no sense.</summary>
    public WindowPlace? Read()
    {
        try
        {
            if (!File.Exists(path))
                return null;
            var numbers = Array.ConvertAll(File.ReadAllText(path).Trim().Split(' '), static word => int.Parse(word, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture));
            return numbers is [var x, var y, var width, var height] ? new(x, y, width, height) : null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or FormatException or OverflowException)
        {
            return null;
        }
    }

    public void Keep(WindowPlace place)
    {
        if (place == Read())
            return;
        try
        {
            File.WriteAllText(path, string.Create(CultureInfo.InvariantCulture, $"{place.X} {place.Y} {place.Width} {place.Height}"));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Host.Log.Warning($"The next window opens where the last one did: {exception.Message}");
        }
    }
}
