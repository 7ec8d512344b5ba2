/*
 * Builds two maps once in the constructor: from the store's identifier to the definition, and from
 * a feature's id to the identifier. The lookups below only read them. Add throws on a duplicate
 * key, so two definitions for one product or one feature stop the construction.
 */
using Engine;
using IapType = Template.RuntimeIapConfiguration.Iap.IapType;

namespace Template;

/// <summary>Finds what is known about a product by the store's name for it, and features by theirs.</summary>
internal sealed class ProductDefinitions
{
    private readonly Dictionary<string, PurchaseManager.Definition> definitions = [];
    private readonly Dictionary<string, string> featureIaps = [];

    public ProductDefinitions(List<PurchaseManager.Definition> list, RuntimeIapConfiguration? configuration)
    {
        // Without a configuration both maps stay empty: Of and FeatureOf then give null, and IapOf
        // throws.
        if (configuration.Live is not { } known)
            return;
        foreach (var definition in list)
        {
            switch (definition.Type)
            {
                case IapType.Consumable or IapType.NonConsumable:
                    // With the identifier "a.b" and the suffix "c" the key is "a.b.c".
                    var iap = known.IapIdentifier + "." + definition.IapSuffix;
                    definitions.Add(iap, definition);
                    if (definition is { Type: IapType.NonConsumable, Id.Length: > 0 })
                        featureIaps.Add(definition.Id, iap);
                    break;
                case IapType.NoAds or IapType.Skip or IapType.Manager or IapType.DoubleMoney:
                    // Built-in kinds take their identifier from the configured product of the same
                    // type. Where none is configured, the definition is left out.
                    if (known.iapList.Find(one => one.type == definition.Type) is { } builtIn)
                        definitions.Add(known.GetIapIdentifier(builtIn), definition);
                    break;
            }
        }
    }

    public PurchaseManager.Definition? Of(string iap) => definitions.GetValueOrDefault(iap);

    public string IapOf(string feature) =>
        featureIaps.GetValueOrDefault(feature) ?? throw new InvalidOperationException("Cannot find definition for purchase feature: " + feature);

    public string? FeatureOf(string iap) => definitions.GetValueOrDefault(iap) is { Type: IapType.NonConsumable, Id: { Length: > 0 } feature } ? feature : null;
}
