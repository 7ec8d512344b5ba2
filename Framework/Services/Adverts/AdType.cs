namespace Halvik.Utilities.Adverts;

public enum AdType
{
    Interstitial = 0,
    OfferWall = 1,
    VideoReward = 2,
    Banner = 3,
}
