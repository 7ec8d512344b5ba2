/*
 * Loads the application's configuration asset on first use and keeps it for later calls.
 */
using Engine;
using Halvik.Helper;
using Halvik.Io.Path;

namespace Halvik;

/// <summary>Answers questions about the application itself.</summary>
public static class ApplicationHelper
{
    private static readonly ResourcesPath configurationPath = new("Resources/Configuration/AppConfig.asset");
    private static ApplicationConfiguration? loadedConfiguration;

    public static ApplicationConfiguration configuration
    {
        get
        {
            // A kept asset that is no longer live is loaded again. After a failed load nothing
            // live is kept, so the next call tries once more.
            if (loadedConfiguration.Live is { } loaded)
                return loaded;
            var name = ResourcesPath.Manipulator.GetAsString(configurationPath);
            loadedConfiguration = Host.Resources.Get<ApplicationConfiguration>(name);
            return loadedConfiguration.Live ?? throw new MissingMemberException("Failed to load application-configuration '" + name + "'.");
        }
    }

    public static string CurrentPlatformName => configuration.CurrentPlatformName;
}
