using System.Globalization;
using Window;

namespace Desktop;

/// <summary>Keeps where the player has put the window, and how large it was, for the next start.</summary>
internal sealed class WindowFile(string folder)
{
    private readonly KeptLine line = new(folder, "window.txt");

    /// <summary>Null where none is known, or where the file makes no sense.</summary>
    public WindowPlace? Read()
    {
        var words = line.Read()?.Split(' ') ?? [];
        var numbers = new int[words.Length];
        for (var i = 0; i < words.Length; i++)
        {
            if (!int.TryParse(words[i], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out numbers[i]))
                return null;
        }
        return numbers is [var x, var y, var width, var height] ? new(x, y, width, height) : null;
    }

    public void Keep(WindowPlace place) =>
        line.Keep(string.Create(CultureInfo.InvariantCulture, $"{place.X} {place.Y} {place.Width} {place.Height}"));
}
