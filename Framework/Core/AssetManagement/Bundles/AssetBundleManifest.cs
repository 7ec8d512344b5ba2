/*
 * Holds the table that gives the manager each bundle's hash and dependencies. Read builds it from
 * a JSON object whose keys are bundle names. The lookups go through Get, which throws for an
 * unknown name, so a dependency that has no entry of its own also makes GetAllDependencies throw.
 */
using Newtonsoft.Json;

namespace Halvik.AssetManagement;

/// <summary>Says which version of each bundle is wanted, and which others it needs.</summary>
public sealed class AssetBundleManifest(Dictionary<string, AssetBundleManifest.Bundle> bundles)
{
    public sealed record Bundle(string Hash, string[] Dependencies);

    public static AssetBundleManifest Read(string json) =>
        new(JsonConvert.DeserializeObject<Dictionary<string, Bundle>>(json) ?? throw new JsonSerializationException("The manifest is empty."));

    /// <summary>32 hexadecimal digits.</summary>
    public string GetAssetBundleHash(string bundleName) => Get(bundleName).Hash;

    public string[] GetDirectDependencies(string bundleName) => Get(bundleName).Dependencies;

    /// <summary>Each one once, also where two bundles need each other.</summary>
    public IReadOnlyCollection<string> GetAllDependencies(string bundleName)
    {
        var all = new HashSet<string>();
        var waiting = new Queue<string>(GetDirectDependencies(bundleName));
        while (waiting.TryDequeue(out var next))
        {
            // Skipping the start and the names already seen ends the walk on circles. If A needs
            // B, and B needs A and C, then A gives B and C.
            if (next == bundleName || !all.Add(next))
                continue;
            foreach (var further in GetDirectDependencies(next))
                waiting.Enqueue(further);
        }
        return all;
    }

    private Bundle Get(string bundleName) =>
        bundles.GetValueOrDefault(bundleName) ?? throw new KeyNotFoundException($"The manifest knows no bundle '{bundleName}'.");
}
