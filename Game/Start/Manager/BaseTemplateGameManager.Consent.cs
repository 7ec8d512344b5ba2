namespace Template;

/// <summary>Which privacy rules apply to this player.</summary>
public abstract partial class BaseTemplateGameManager
{
    public virtual bool GdprAvailable => AdvertManager.Available;
    public virtual bool GdprApplicable => false;
    public virtual bool CcpaApplicable => false;
}
