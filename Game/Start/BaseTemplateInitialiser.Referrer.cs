/*
 * Requests the install referrer and, when it arrives, decodes its Facebook part if a key is
 * configured, before analytics logs it.
 */
using Engine;
using Halvik;

namespace Template;

/// <summary>Where players come from.</summary>
public abstract partial class BaseTemplateInitialiser
{
    partial void ReadInstallReferrer() => InstallReferrer.Activate(result =>
    {
        if (RuntimeConfiguration.Live is { facebookReferrerKey: { Length: > 0 } key })
            result.Facebook?.Decode(key);
        AnalyticsManager.Live?.LogInstallReferrer(result);
    });
}
