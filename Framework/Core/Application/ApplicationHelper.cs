/*
 * Gives static access to facts about the running application. The platform, branch and commit come
 * from a configuration asset that is asked for again at each access, while the build number and
 * identifier come from the device through the host.
 */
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
            // There is no fallback: without a live asset each property that reads the
            // configuration throws as well.
            return Host.Resources.Get<ApplicationConfiguration>(name).Live ?? throw new MissingMemberException("Failed to load application-configuration '" + name + "'.");
        }
    }

    public static ApplicationConfiguration.Platform CurrentPlatform => configuration.CurrentPlatform;
    public static int CurrentPlatformIndex => configuration.CurrentPlatformIndex;
    public static string CurrentPlatformName => configuration.CurrentPlatformName;
    public static string CurrentBranch => configuration.branch;
    public static string CurrentCommitHash => configuration.commitHash;
    /// <summary>
    /// Empty when the device has no build number above zero.
    /// </summary>
    public static string BuildNumber => ApplicationInfo.BuildNumber;

    /// <summary>The name under which stores and the system know the game.</summary>
    public static string Identifier => Host.Device.Identifier;
}
