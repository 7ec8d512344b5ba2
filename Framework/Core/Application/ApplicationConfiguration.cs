using System.Reflection;

namespace Halvik.Helper;

/// <summary>Which build of the game this is.</summary>
public class ApplicationConfiguration : HostScriptableObject
{
    /// <summary>The name under which stores and the system know the game. Sheets may ask for it on any thread.</summary>
    public static readonly string BuildIdentifier = BuildValue("Identifier");

    public enum Platform
    {
        Android = 2,
        iOS = 3,
        OSX = 4,
        Windows = 5,
        Amazon = 6,
    }

    // The game was made for phones, and outside services still see one.
    [ReadOnlyInInspector] public Platform CurrentPlatform = Platform.Android;
    [ReadOnlyInInspector] public int CurrentPlatformIndex = (int)Platform.Android;
    [ReadOnlyInInspector] public string CurrentPlatformName = nameof(Platform.Android);
    [ReadOnlyInInspector] public string branch = BuildValue("Branch");
    [ReadOnlyInInspector] public string commitHash = BuildValue("Commit");
    [ReadOnlyInInspector] public string identifier = BuildIdentifier;

    public override string ToString() => TypeHelper.GetDebugString(this);

    private static string BuildValue(string key) =>
        typeof(ApplicationConfiguration).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().FirstOrDefault(value => value.Key == key)?.Value ?? "";
}
