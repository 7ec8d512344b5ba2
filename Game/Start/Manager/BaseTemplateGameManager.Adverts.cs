/*
 * Forwards each question to the advert or purchase manager; a game may widen an answer, as
 * IdleGameManager does when an older product also counts for NoAdsMode.
 */
namespace Template;

/// <summary>Which adverts this player may see.</summary>
public abstract partial class BaseTemplateGameManager
{
    public virtual bool AdvertsSupported => AdvertManager.Available;
    public virtual bool NoAdsMode => IapManager.NoAdsPurchased;
    public virtual bool CustomiseAllMode => IapManager.CustomisePurchased;
    public virtual bool NoInterstitialsMode => IapManager.NoInterstitialsMode;
    public virtual bool NoBannersMode => IapManager.NoBannersMode;
}
