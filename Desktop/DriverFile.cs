using Engine;

namespace Desktop;

/// <summary>Keeps the name of what drew the last window here: the next one must know it before it opens.</summary>
internal sealed class DriverFile(string folder)
{
    private readonly string path = Path.Combine(folder, "graphics.txt");

    /// <summary>Null where none is known yet.</summary>
    public string? Read()
    {
        try
        {
            return File.Exists(path) ? File.ReadAllText(path) : null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>Cards change and folders move, so each start tells it anew.</summary>
    public void Keep(string name)
    {
        if (name == Read())
            return;
        try
        {
            File.WriteAllText(path, name);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Host.Log.Warning($"The next start has to ask again what draws here: {exception.Message}");
        }
    }
}
