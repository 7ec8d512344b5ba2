/*
 * Goes through the linked artworks on creation and hides those whose platform name is not exactly
 * that of the device. The default artwork is hidden only if some link matched, so it remains as
 * the fallback. Objects are only ever switched off here, so the right one must already be active
 * in the scene.
 */
using Engine;
using Halvik;

namespace Template;

/// <summary>Keeps the artwork that was made for this platform.</summary>
public class PlatformSplashSelector : HostBehaviour
{
    public PlatformSplashObjectLink[] platformSplashObjectLinks = [];
    public SceneObject? defaultSplashObject;

    protected override void OnCreated()
    {
        base.OnCreated();
        var isMatched = false;
        foreach (var link in platformSplashObjectLinks)
        {
            var isOurs = link.runtimePlatform == Host.Device.Platform;
            // A match counts even if its link has no artwork; the default then goes too.
            isMatched |= isOurs;
            if (link.splashObject.Live is { } artwork && !isOurs)
                artwork.Active = false;
        }
        if (isMatched && defaultSplashObject.Live is { } other)
            other.Active = false;
    }

    public class PlatformSplashObjectLink : IRecord
    {
        public string runtimePlatform = "";
        public SceneObject? splashObject;
    }
}
