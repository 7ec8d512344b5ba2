using Halvik;

namespace Template;

/// <summary>Knows which scene a restart leads to.</summary>
public class RestartManager : Manager
{
    public string templateSceneName = "IdleTemplate";

    public string TemplateSceneName => templateSceneName;
}
