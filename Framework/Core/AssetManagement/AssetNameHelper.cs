/*
 * Splits names at underscores and compares whole parts, so "boat" does not match "boats". The
 * overloads of CompareAssetName all end in the one that takes a rule and components, while
 * SubstituteAssetName does its own matching.
 */
namespace Halvik.AssetManagement;

/// <summary>Matches and rewrites names made of parts with underscores between them. Letter case does not matter.</summary>
public static class AssetNameHelper
{
    public enum CompareRule
    {
        AnyOrder = 0,
        MustMatchOrder = 1,
        MustMatchOrderFromStart = 2,
        MustNotMatchOrderFromStart = 3,
        EndsWith = 4,
        MustNotEndWith = 5,
    }

    public readonly struct CompareInfo(CompareRule initialCompareRule, string[] initialNameComponents)
    {
        public readonly CompareRule compareRule = initialCompareRule;
        public readonly string[] nameComponents = initialNameComponents;
    }

    public static bool CompareAssetName(string assetName, string[] nameComponents) =>
        CompareAssetName(assetName, CompareRule.AnyOrder, nameComponents);

    /// <summary>
    /// All infos must hold; an empty list accepts any name.
    /// </summary>
    public static bool CompareAssetName(string assetName, IEnumerable<CompareInfo> compareInfos) =>
        compareInfos.All(info => CompareAssetName(assetName, info.compareRule, info.nameComponents));

    public static bool CompareAssetName(string assetName, CompareRule compareRule, string[] nameComponents)
    {
        if (nameComponents.Length == 0)
            throw new ArgumentException("There must be at least one name component");
        // Each component is compared with a single part, so one that contains an underscore can't
        // match.
        var wanted = nameComponents.Select(component => component.ToLowerInvariant()).ToArray();
        var parts = assetName.ToLowerInvariant().Split('_');
        return compareRule switch
        {
            CompareRule.AnyOrder => parts.Distinct().Count(wanted.Contains) == wanted.Length,
            CompareRule.MustMatchOrder => Array.LastIndexOf(parts, wanted[0]) is >= 0 and var start && StandsAt(start),
            CompareRule.MustMatchOrderFromStart => StandsAt(0),
            CompareRule.MustNotMatchOrderFromStart => !StandsAt(0),
            CompareRule.EndsWith => StandsAt(parts.Length - wanted.Length),
            CompareRule.MustNotEndWith => !StandsAt(parts.Length - wanted.Length),
            _ => throw new ArgumentOutOfRangeException(nameof(compareRule), compareRule, "There is no such rule."),
        };

        // The start is negative when more components are wanted than there are parts: 2 - 3 = -1.
        // That counts as no match, so EndsWith fails and MustNotEndWith holds.
        bool StandsAt(int start) => start >= 0 && parts.AsSpan(start).StartsWith(wanted);
    }

    /// <summary>Puts another component wherever one stands: Sea_Boat_Big with boat_big and ship becomes Sea_ship.</summary>
    public static string SubstituteAssetName(string assetName, string fromComponent, string toComponent)
    {
        var parts = assetName.Split('_');
        var wanted = fromComponent.ToLowerInvariant().Split('_');
        var result = new List<string>();
        for (var i = 0; i < parts.Length;)
        {
            // Near the end Take returns fewer parts than wanted, and the sequences then differ.
            if (parts.Skip(i).Take(wanted.Length).Select(part => part.ToLowerInvariant()).SequenceEqual(wanted))
            {
                result.Add(toComponent);
                // Goes past the whole match, so matches never overlap: a_a_a with a_a and b
                // becomes b_a.
                i += wanted.Length;
            }
            else
            {
                // Parts that stay keep their letter case, since only the copies for comparing are
                // lowered.
                result.Add(parts[i++]);
            }
        }
        return string.Join("_", result);
    }
}
