using Engine;
using Halvik.Ui;

namespace Template;

/// <summary>What the store says about a product, as soon as it is open, and in the language of the moment.</summary>
public class UiDataStorageNodeIapText : UiDataStorageNodeRawText
{
    public Type type;

    /// <summary>The product is named without the application's identifier.</summary>
    public bool prefixApplicationIdentifier;
    public string iap = "";

    public enum Type { Price, Title, Description }

    public string Iap => prefixApplicationIdentifier ? Host.Device.Identifier + "." + iap : iap;

    public string Text => iap.Length == 0 || IapManager.Live is not { } store ? "" : type switch
    {
        Type.Price => store.LocalisedPrice(Iap),
        Type.Title => store.LocalisedTitle(Iap),
        _ => store.LocalisedDescription(Iap),
    };

    public override bool Assigned => iap.Length > 0;
    public override string AssignedText => Text;

    private TemplateIapManager? IapManager => ((UiManager?)Manager).Live?.Initialiser.Live?.GetManager<TemplateIapManager>();

    /// <summary>The panel refreshes itself.</summary>
    public void SetIap(string newIap, bool newPrefixApplicationIdentifier) => (iap, prefixApplicationIdentifier) = (newIap, newPrefixApplicationIdentifier);

    public override string FormatText(string originalText) => base.FormatText(Assigned ? AssignedText : originalText);
}
