/*
 * Makes the settings asset that the start fetches by its resource path: contact and link data,
 * advert ids, experiment defaults and the splash.
 */
using Engine;
using Template;

namespace Content;

/// <summary>The settings of this game. Keys and secrets of outside services are empty as shipped.</summary>
public static class Configuration
{
    public static RuntimeConfiguration Runtime() => DataAsset.Make<RuntimeConfiguration>(settings =>
    {
        settings.supportEmail = "support@bootcampbay.example";
        settings.privacyPolicyUrl = "https://bootcampbay.example/privacy";
        settings.deepLinkSchemePrefix = "bootcamp";
        settings.deepLinkIdentifier = "bay";
        // The whole splash is built here, and SplashTree.Translations reads the localisation table
        // meanwhile, so that table must be registered before these settings are first asked for.
        settings.logoSplashPrefab = SplashTree.Build();
        settings.advertConfiguration = new AdvertConfiguration
        {
            bannerIdAndroid = "banner-1,banner-2", interstitialIdAndroid = "interstitial-1", rewardedIdAndroid = "rewarded-1",
        };
        settings.singular = new SingularConfiguration();
        settings.experimentDefaults = new TemplateExperimentDefaults();
    });
}
