/*
 * Keeps a table from asset name to bundle name and file extension, and turns it into JSON and
 * back. Read and Write share one shape, two parallel lists in which each key belongs to the value
 * at the same position.
 */
using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json;

namespace Halvik.AssetManagement;

/// <summary>Says in which bundle each asset lies.</summary>
public sealed class AssetBundleMapping : HostScriptableObject
{
    private readonly Dictionary<string, Value> assetBundleMapping = [];

    public readonly record struct Value(string bundleName, string extension);

    private sealed record Stored(string[] keyList, Value[] valueList);

    public static AssetBundleMapping Read(string json)
    {
        var stored = JsonConvert.DeserializeObject<Stored>(json) ?? throw new JsonSerializationException("The mapping is empty.");
        // Zip stops at the shorter list, so without this check three keys and two values would
        // silently lose the third asset.
        if (stored.keyList.Length != stored.valueList.Length)
            throw new InvalidOperationException("Key and value lists do not match length");
        var mapping = Make<AssetBundleMapping>();
        foreach (var (key, value) in stored.keyList.Zip(stored.valueList))
            mapping.Add(key, value);
        return mapping;
    }

    /// <summary>
    /// A name that is already there throws, so Read also refuses a text that holds a key twice.
    /// </summary>
    public void Add(string assetName, Value value) => assetBundleMapping.Add(assetName, value);

    public bool TryGetValue(string assetName, [MaybeNullWhen(false)] out Value value) => assetBundleMapping.TryGetValue(assetName, out value);

    public string Write() => JsonConvert.SerializeObject(new Stored([.. assetBundleMapping.Keys], [.. assetBundleMapping.Values]));
}
