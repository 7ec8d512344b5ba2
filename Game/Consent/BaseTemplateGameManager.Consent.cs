using Halvik;

namespace Template;

/// <summary>Which privacy rules apply to this player.</summary>
public abstract partial class BaseTemplateGameManager
{
    public virtual bool GdprAvailable => AdvertManager.Available;

    /// <summary>The consent platform knows best, then the adverts, and at last the device's country.</summary>
    public virtual bool GdprApplicable
    {
        get
        {
            if (Locale.AsksEverybody)
                return true;
            if (UserMessagingPlatformManager.Unavailable)
                return GdprAvailable && (AdvertManager.Activated ? AdvertManager.GdprApplicable : Locale.GdprRegion);
            return UserMessagingPlatformManager.Ready ? UserMessagingPlatformManager.OptionsRequired : Locale.GdprRegion;
        }
    }

    public virtual bool CcpaApplicable => GdprAvailable && (AdvertManager.Activated ? AdvertManager.CcpaApplicable : Locale.CcpaRegion);
}
