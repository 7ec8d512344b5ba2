using Engine;
using Halvik;
using Template;

namespace Game;

/// <summary>When adverts interrupt this game's players, and who has none.</summary>
public partial class IdleGameManager
{
    private const int QuietSecondsAfterVideo = 360;

    /// <summary>A product of earlier versions. Whoever owns it has no adverts and the manager.</summary>
    public string LegacyNoAdsIap => Halvik.Helper.ApplicationConfiguration.BuildIdentifier + ".iap8";

    public override bool NoAdsMode => base.NoAdsMode || IapManager.HasPurchasedNonConsumable(LegacyNoAdsIap);

    /// <summary>Nobody is interrupted while buying.</summary>
    public override bool CanShowInterstitial(AdvertServedReason reason) => reason != AdvertServedReason.Upgrade && base.CanShowInterstitial(reason);

    /// <summary>In the group that tries segments, players of any segment are left alone, and all others for some minutes after each video.</summary>
    public override bool InterstitialApplicable
    {
        get
        {
            if (!base.InterstitialApplicable)
                return false;
            if (ExperimentMode != GameIdleTemplateInitialiser.ExperimentMode.Segment)
                return true;
            var data = TemplateInitialiser.TemplateMetaData!;
            var region = Locale.Region;
            var tier = data.GetDataStorage<MetaDataStorageTemplateSegmentTier>().Find(one => one.region == region).Live?.tier ?? "";
            var day = (int)(Math.Max(0, (Host.Clock.Local - DateTime.UnixEpoch).TotalSeconds - FirstLaunchTime) / 86400) + 1;
            var sinceVideo = (int)Math.Min(AdvertManager.TimeSinceVideoRewardComplete, int.MaxValue);
            return !data.GetDataStorage<MetaDataStorageTemplateSegment>().Exists(segment => segment.CheckRequirements(tier, day, IapManager.HasPurchases, new Dictionary<int, int>(), sinceVideo))
                && sinceVideo >= QuietSecondsAfterVideo;
        }
    }
}
