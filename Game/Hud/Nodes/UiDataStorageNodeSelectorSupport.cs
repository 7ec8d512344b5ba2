/*
 * Turns the game manager's yes-or-no answers about its features into one state text for a
 * selector. Each reading of the state asks about the features again, updates the kept set, and
 * joins the text anew only if the set has changed.
 */
using Halvik.Ui;

namespace Template;

/// <summary>Tells a panel what the game has at all. Asked anew each time; the same answer is the same text.</summary>
public class UiDataStorageNodeSelectorSupport : UiDataStorageNodeSelectorBitmaskEnumeration<UiDataStorageNodeSelectorSupport.Feature>
{
    /// <summary>
    /// Sorted by the enumeration's order, so equal sets give equal texts, whatever order the
    /// features came in.
    /// </summary>
    private readonly SortedSet<Feature> featureSet = [];
    private string cachedCurrentStateString = "";

    public enum Feature
    {
        Manager,
        CrossPromotion,
        Banners,
        Unlocks,
        GenericMenu1,
        GenericMenu2,
        GenericMenu3,
        EarnEffect,
        HardCurrency,
        Campaign,
    }

    public IdleTemplateInitialiser Initialiser => (IdleTemplateInitialiser)((TemplateUiManager)Manager!).Initialiser;
    public IdleTemplateGameManager GameManager => Initialiser.GameManager;

    public override string? CurrentStateString
    {
        get
        {
            // With only Manager and HardCurrency supported, the text becomes
            // "Manager|HardCurrency".
            if (RebuildFeatureSet())
                cachedCurrentStateString = string.Join('|', featureSet);
            return cachedCurrentStateString;
        }
        set => base.CurrentStateString = value;
    }

    public bool IsFeatureSupported(Feature feature) => feature switch
    {
        Feature.Manager => GameManager.SupportsManager,
        Feature.CrossPromotion => GameManager.SupportsCrossPromotion,
        Feature.Banners => GameManager.SupportsBanners,
        Feature.Unlocks => GameManager.SupportsUnlocks,
        Feature.GenericMenu1 => GameManager.SupportsGenericMenu1,
        Feature.GenericMenu2 => GameManager.SupportsGenericMenu2,
        Feature.GenericMenu3 => GameManager.SupportsGenericMenu3,
        Feature.EarnEffect => GameManager.SupportsEarnEffect,
        Feature.HardCurrency => GameManager.SupportsHardCurrency,
        Feature.Campaign => GameManager.SupportsCampaign,
        _ => throw new NotImplementedException($"Nobody knows whether the game has '{feature}'."),
    };

    /// <summary>Tells whether anything has changed.</summary>
    public bool RebuildFeatureSet()
    {
        var changed = false;
        // Relies on the values being consecutive, with Manager first and Campaign last; a feature
        // added after Campaign would not be asked about. Add and Remove return true only if they
        // altered the set.
        for (var feature = Feature.Manager; feature <= Feature.Campaign; feature++)
            changed |= IsFeatureSupported(feature) ? featureSet.Add(feature) : featureSet.Remove(feature);
        return changed;
    }
}
