using Halvik;

namespace Template;

/// <summary>The player's save, and its copy in the cloud.</summary>
public class TemplateSaveGameManager : SaveGameManager
{
    /// <summary>While true, a cloud save that arrives is held back; writing false delivers it.</summary>
    public bool DelayLoad { get; set; }

    /// <summary>Begins to look for a cloud save. Nobody waits for it.</summary>
    public void InitialisePlatform()
    {
    }

    /// <summary>What a report about a failed start says of the save.</summary>
    public string Export(Exception exception, string marker) => $"{marker}\n{exception}";
}
