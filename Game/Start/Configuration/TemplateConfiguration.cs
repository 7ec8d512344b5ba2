/*
 * Holds a version number and a device list in an asset, which GetInstance looks up by ResourcePath
 * and may not find.
 */
using Engine;
using Halvik;

namespace Template;

public class TemplateConfiguration : HostScriptableObject
{
    public const string ResourcePath = "configuration/templateconfiguration";

    public int versionNumber = 1;

    /// <summary>Devices that see test adverts only.</summary>
    public List<string> adMobTestDevices = [];

    public static TemplateConfiguration? GetInstance() => Host.Resources.Get<TemplateConfiguration>(ResourcePath);
}
