using Engine;

namespace Desktop;

/// <summary>One line in a file of its own, which the next start reads before any game runs.</summary>
internal sealed class KeptLine(string folder, string file)
{
    private readonly string path = Path.Combine(folder, file);

    /// <summary>Null where none is known yet.</summary>
    public string? Read()
    {
        try
        {
            return File.Exists(path) ? File.ReadAllText(path).Trim() : null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public void Keep(string line)
    {
        if (line == Read())
            return;
        try
        {
            File.WriteAllText(path, line);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Host.Log.Warning($"The next start won't know what {path} was to tell it: {exception.Message}");
        }
    }
}
