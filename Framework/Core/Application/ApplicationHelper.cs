using Engine;
using Halvik.Helper;
using Halvik.Io.Path;

namespace Halvik;

/// <summary>Answers questions about the application itself.</summary>
public static class ApplicationHelper
{
    private static readonly ResourcesPath configurationPath = new("Resources/Configuration/AppConfig.asset");

    public static ApplicationConfiguration configuration
    {
        get
        {
            var name = ResourcesPath.Manipulator.GetAsString(configurationPath);
            return Host.Resources.Get<ApplicationConfiguration>(name).Live ?? throw new MissingMemberException("Failed to load application-configuration '" + name + "'.");
        }
    }

    public static string CurrentPlatformName => configuration.CurrentPlatformName;
}
