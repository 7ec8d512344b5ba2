/*
 * Puts a key, a display name and a priority on a field or property, and a set name on a class, for
 * code that reads them through reflection.
 */
namespace Halvik.Configuration;

/// <summary>A value that a developer may set for himself.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public class UserConfigurationDataAttribute(string key, string displayName, int displayPriority = 0) : Attribute
{
    public readonly string key = key;
    public readonly string displayName = displayName;
    public readonly int displayPriority = displayPriority;

    /// <summary>
    /// The key doubles as the display name: ("speed", 2) gives "speed" for both and priority 2.
    /// </summary>
    public UserConfigurationDataAttribute(string key, int displayPriority = 0) : this(key, key, displayPriority)
    {
    }
}

[AttributeUsage(AttributeTargets.Class)]
public class UserConfigurationDataSetAttribute(string dataSetName) : Attribute
{
    public readonly string dataSetName = dataSetName;
}
