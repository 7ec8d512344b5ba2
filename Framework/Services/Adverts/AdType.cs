/*
 * Names the kinds of advert, the places of a banner and the sources of test adverts, under fixed
 * numbers.
 */
namespace Halvik.Utilities.Adverts;

public enum AdType
{
    Interstitial = 0,
    OfferWall = 1,
    VideoReward = 2,
    Banner = 3,
}

public enum BannerPosition
{
    Bottom = 0,
    Top = 1,
    BottomLeft = 2,
    BottomRight = 3,
    TopLeft = 4,
    TopRight = 5,
    Center = 6,
}

/// <summary>Whose test adverts a device sees.</summary>
public enum AdTestDeviceType
{
    AdMob = 0,
    Facebook = 1,
}
