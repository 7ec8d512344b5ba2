/*
 * Shows a product's price, title or description, as the store words it. Text asks the store live,
 * while the label draws the copy that Fetch took last. Fetch runs when the node is initialised,
 * when the product changes and, if the store was not ready at the start, once it reports that it
 * is.
 */
using Engine;
using Halvik.Ui;

namespace Template;

/// <summary>What the store says about a product. It fills in by itself when the store opens.</summary>
public class UiDataStorageNodeIapText : UiDataStorageNodeRawText
{
    public Type type;

    /// <summary>The product is named without the application's identifier.</summary>
    public bool prefixApplicationIdentifier;
    public string iap = "";

    private string currentText = "";

    public enum Type { Price, Title, Description }

    /// <summary>
    /// With the identifier "a.b" and the product "gems" this gives "a.b.gems" when prefixed,
    /// otherwise "gems".
    /// </summary>
    public string Iap => prefixApplicationIdentifier ? Host.Device.Identifier + "." + iap : iap;

    public string Text => iap.Length == 0 || IapManager.Live is not { } store ? "" : type switch
    {
        Type.Price => store.LocalisedPrice(Iap),
        Type.Title => store.LocalisedTitle(Iap),
        _ => store.LocalisedDescription(Iap),
    };

    public override bool Assigned => iap.Length > 0;
    public override string AssignedText => currentText;

    private TemplateIapManager? IapManager => ((UiManager?)Manager).Live?.Initialiser.Live?.GetManager<TemplateIapManager>();

    /// <summary>The panel refreshes itself.</summary>
    public void SetIap(string newIap, bool newPrefixApplicationIdentifier)
    {
        (iap, prefixApplicationIdentifier) = (newIap, newPrefixApplicationIdentifier);
        Fetch();
    }

    /// <summary>
    /// Without a product the text it was given stays; with one, even a still empty answer replaces
    /// it.
    /// </summary>
    public override string FormatText(string originalText) => base.FormatText(Assigned ? AssignedText : originalText);

    public override void OnInitialise(UiDataStorageNode? original)
    {
        base.OnInitialise(original);
        Fetch();
        if (IapManager.Live is { Initialised: false } store)
            store.OnInitialised += Fetch;
    }

    public override void OnShutdown()
    {
        // Removing a handler that was never added does nothing, so this also suits a store that
        // was ready from the start.
        if (IapManager.Live is { } store)
            store.OnInitialised -= Fetch;
        base.OnShutdown();
    }

    private void Fetch() => currentText = Text;
}
