using Engine;
using Halvik;

namespace Template;

/// <summary>What differs from game to game. Keys and secrets are settings and ship empty.</summary>
public class RuntimeConfiguration : HostScriptableObject
{
    public const string ResourcePath = "configuration/runtimeconfiguration";

    public string discordUrl = "";
    public string supportEmail = "";
    public string supportUrl = "";
    public string privacyPolicyUrl = "";

    /// <summary>Hexadecimal; without it the advertising part of a referrer stays unread.</summary>
    public string facebookReferrerKey = "";
    public string surveyUrl = "";
    public string surveyKey = "";
    public string androidStoreUrl = "";
    public ExperimentPhase experimentPhase = ExperimentPhase.Alpha;
    public string deepLinkIdentifier = "";
    public string deepLinkSchemePrefix = "";

    /// <summary>The template of the splash; whoever shows it makes a copy.</summary>
    public SceneObject? logoSplashPrefab;
    public AdvertConfiguration? advertConfiguration;
    public SingularConfiguration? singular;
    public TemplateExperimentDefaults? experimentDefaults;

    public enum BannerSetting
    {
        Default = 0,
        Bottom = 1,
        Top = 2,
        Disabled = 3,
    }

    public string DeepLinkScheme => (deepLinkSchemePrefix + deepLinkIdentifier).ToLowerInvariant();
    public bool DeepLinkSchemeValid => deepLinkSchemePrefix.Length > 0 && deepLinkIdentifier.Length > 0;
    public string StoreUrl => androidStoreUrl;
    public string SurveyUrl => surveyUrl;
    public string SurveyKey => surveyKey;
    public AdvertConfiguration? AdvertConfiguration => advertConfiguration;

    /// <summary>None when the build carries no such asset.</summary>
    public static RuntimeConfiguration? GetInstance() => Host.Resources.Get<RuntimeConfiguration>(ResourcePath);
}

public enum ExperimentPhase
{
    Alpha, Bravo, Charlie, Delta, Echo, Foxtrot, Golf, Hotel, India, Juliett, Kilo, Lima, Mike,
    November, Oscar, Papa, Quebec, Romeo, Sierra, Tango, Uniform, Victor, Whiskey, XRay, Yankee, Zulu,
}

/// <summary>Which advert units are shown, and to whom none are.</summary>
public class AdvertConfiguration : IRecord
{
    public string advertisingIdAndroid = "";
    public string advertisingSecretAndroid = "";

    /// <summary>Unit ids, with commas between them. A kind without units is never shown.</summary>
    public string bannerIdAndroid = "";
    public string interstitialIdAndroid = "";
    public string rewardedIdAndroid = "";

    /// <summary>Players of these segments see neither interstitials nor banners.</summary>
    public List<string> noInterstitialSegmentList =
    [
        "uspaying", "usengaging", "usday1", "apacpaying", "apacengaging", "tier1paying", "tier1engaging", "tier1day1",
        "tier2paying", "tier2engaging", "rowpaying", "rowengaging",
    ];
}

/// <summary>The account at the service that finds out which advert brought a player.</summary>
public class SingularConfiguration : IRecord
{
    public string apiKey = "";
    public string apiSecret = "";
}

/// <summary>What the experiment variables about adverts are until an experiment changes them.</summary>
public class TemplateExperimentDefaults : IRecord
{
    public bool advertsDisabled;
    public bool bannersEnabled = true;
    public bool interstitialsEnabled = true;
    public bool rewardedVideosEnabled = true;
    public bool bypassRewardedVideos;
    public double advertInterval = 120;
    public double advertBlockTime = 60;
    public double firstSessionAdvertBlockTime = 120;
    public SegmentDefaults segmentDefaults = new();
    public Game.GameExperimentDefaults gameDefaults = new();

    /// <summary>Patterns of segments: * stands for any letters, ? for one.</summary>
    public class SegmentDefaults : IRecord
    {
        public string? interstitialsDisabledSegment;
        public string? bannersDisabledSegment;
        public string? rewardedVideosDisabledSegment;
        public string? rewardedVideosBypassedSegment;
    }
}
