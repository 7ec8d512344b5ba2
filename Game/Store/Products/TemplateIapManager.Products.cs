/*
 * Sorts the configured products by kind and offers for each built-in kind its identifier, a test,
 * a price and a purchase method. ReadBuiltInProducts has to run first: until then the identifiers
 * are empty, the Supported properties are false and the purchase methods throw. The purchase
 * methods differ only in the identifier they pass on to PurchaseProductAndValidate. Texts go
 * through OrComingSoon, so that a product without one from the store still shows something.
 */
using Halvik.Localisation;
using IapType = Template.RuntimeIapConfiguration.Iap.IapType;

namespace Template;

public partial class TemplateIapManager
{
    /// <summary>
    /// Holds full store identifiers, not suffixes, so IsCustomNonConsumable has to be asked with
    /// the full one.
    /// </summary>
    private readonly List<string> customNonConsumableList = [];

    // Every game knows these kinds, and each has one product of a kind at most.

    public string NoAdsIap { get; private set; } = "";
    public string DoubleMoneyIap { get; private set; } = "";
    public string ContinueSkipIap { get; private set; } = "";
    public string ManagerIap { get; private set; } = "";
    public string CustomiseIap { get; private set; } = "";

    /// <summary>
    /// An empty identifier stands for a kind that this game does not sell. The four properties
    /// below follow the same rule.
    /// </summary>
    public bool NoAdsSupported => NoAdsIap.Length > 0;
    public bool DoubleMoneySupported => DoubleMoneyIap.Length > 0;
    public bool ContinueSkipSupported => ContinueSkipIap.Length > 0;
    public bool ManagerSupported => ManagerIap.Length > 0;
    public bool CustomiseSupported => CustomiseIap.Length > 0;

    /// <summary>
    /// The check for support comes first because an empty iap would otherwise equal the empty
    /// identifier of a kind that is not sold.
    /// </summary>
    public bool IsNoAdsIap(string iap) => NoAdsSupported && iap == NoAdsIap;
    public bool IsDoubleMoneyIap(string iap) => DoubleMoneySupported && iap == DoubleMoneyIap;
    public bool IsContinueSkipIap(string iap) => ContinueSkipSupported && iap == ContinueSkipIap;
    public bool IsManagerIap(string iap) => ManagerSupported && iap == ManagerIap;
    public bool IsCustomiseIap(string iap) => CustomiseSupported && iap == CustomiseIap;
    public bool IsCustomNonConsumable(string iap) => customNonConsumableList.Contains(iap);

    public string NoAdsPrice => LocalisedPrice(NoAdsIap);
    public string DoubleMoneyPrice => LocalisedPrice(DoubleMoneyIap);
    public string ContinueSkipPrice => LocalisedPrice(ContinueSkipIap);
    public string ManagerPrice => LocalisedPrice(ManagerIap);
    public string CustomisePrice => LocalisedPrice(CustomiseIap);

    /// <summary>
    /// Configured throws before the store is asked, so a call for a kind that is not sold reaches
    /// none of the callbacks. Ask NoAdsSupported first. The other purchase methods behave alike.
    /// </summary>
    public bool PurchaseNoAds(Action? completionAction, Action<string>? failureAction, Action? cancelledAction, Action<bool>? abortedAction, string marker) =>
        PurchaseProductAndValidate(Configured(NoAdsIap, "NoAds is not supported by this game"), completionAction, failureAction, cancelledAction, abortedAction, marker);

    public bool PurchaseDoubleMoney(Action? completionAction, Action<string>? failureAction, Action? cancelledAction, Action<bool>? abortedAction, string marker) =>
        PurchaseProductAndValidate(Configured(DoubleMoneyIap, "DoubleMoney IAP is not supported"), completionAction, failureAction, cancelledAction, abortedAction, marker);

    public bool PurchaseContinueSkip(Action? completionAction, Action<string>? failureAction, Action? cancelledAction, Action<bool>? abortedAction, string marker) =>
        PurchaseProductAndValidate(Configured(ContinueSkipIap, "ContinueSkip IAP is not supported"), completionAction, failureAction, cancelledAction, abortedAction, marker);

    public bool PurchaseManager(Action? completionAction, Action<string>? failureAction, Action? cancelledAction, Action<bool>? abortedAction, string marker) =>
        PurchaseProductAndValidate(Configured(ManagerIap, "Manager IAP is not supported"), completionAction, failureAction, cancelledAction, abortedAction, marker);

    public bool PurchaseCustomise(Action? completionAction, Action<string>? failureAction, Action? cancelledAction, Action<bool>? abortedAction, string marker) =>
        PurchaseProductAndValidate(Configured(CustomiseIap, "Customise IAP is not supported"), completionAction, failureAction, cancelledAction, abortedAction, marker);

    // ---- Texts ----

    public string LocalisedPrice(string id) => OrComingSoon(ProductCost(id));
    /// <summary>
    /// Never empty because the store has no text; to find out whether it has one, ask ProductTitle
    /// itself.
    /// </summary>
    public string LocalisedTitle(string id) => OrComingSoon(ProductTitle(id));
    public string LocalisedDescription(string id) => OrComingSoon(ProductDescription(id));

    public static string ListToDebugString(IEnumerable<string> list) => "[" + string.Join(", ", list) + "]";

    /// <summary>
    /// The data manager is looked up only when the text is empty. The replacement is converted on
    /// each call and not cached, so it is not tied to the moment of an earlier call.
    /// </summary>
    private string OrComingSoon(string text) => text.Length > 0
        ? text
        : Initialiser!.GetManager<TemplateDataManager>()!.ConvertLocalisationText(LocalisationHelper.FormatLocalisationKey("iap", "coming_soon"));

    /// <summary>
    /// Meant to run once for each instance: a second run would list the custom products twice, and
    /// Only would throw at the first built-in kind it meets again.
    /// </summary>
    private void ReadBuiltInProducts()
    {
        foreach (var iap in configuration.iapList)
        {
            var id = configuration.GetIapIdentifier(iap);
            switch (iap.type)
            {
                // The one kind here that may occur many times, so its products go into a list and
                // not through Only. Kinds without a case, such as Consumable, are passed over.
                case IapType.NonConsumable:
                    customNonConsumableList.Add(id);
                    break;
                case IapType.NoAds:
                    NoAdsIap = Only(NoAdsIap, id, iap.type);
                    break;
                case IapType.Skip:
                    ContinueSkipIap = Only(ContinueSkipIap, id, iap.type);
                    break;
                case IapType.Manager:
                    ManagerIap = Only(ManagerIap, id, iap.type);
                    break;
                case IapType.DoubleMoney:
                    DoubleMoneyIap = Only(DoubleMoneyIap, id, iap.type);
                    break;
                case IapType.Customise:
                    CustomiseIap = Only(CustomiseIap, id, iap.type);
                    break;
            }
        }
    }

    /// <summary>
    /// Gives back the new identifier if none is known yet. With "x" already stored, a second
    /// product of the kind throws instead of silently replacing it, even if both have the same
    /// identifier.
    /// </summary>
    private static string Only(string known, string id, IapType type) =>
        known.Length == 0 ? id : throw new InvalidOperationException("There are multiple " + type + " IAPs defined");

    /// <summary>
    /// Lets a purchase method check its identifier inside the argument list: a filled one passes
    /// through unchanged, an empty one throws with the text of its kind.
    /// </summary>
    private static string Configured(string iap, string problem) => iap.Length > 0 ? iap : throw new InvalidOperationException(problem);
}
