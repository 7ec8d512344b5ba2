using Engine;

namespace Halvik.AssetManagement;

/// <summary>Gathers names first and loads them all afterwards.</summary>
public class AssetNameGathering : IDebugLogType
{
    private readonly HashSet<string> assetNames = [];

    public void Add(string? assetName)
    {
        if (!string.IsNullOrEmpty(assetName))
            assetNames.Add(assetName);
    }

    public bool Remove(string assetName) => assetNames.Remove(assetName);

    public void RemoveRange(IEnumerable<string> names) => assetNames.ExceptWith(names);

    /// <summary>
    /// Completes once every load has ended, with those that succeeded. Failures are reported as they happen.
    /// The handle belongs to the last load alone.
    /// </summary>
    public AssetManager.IHandle LoadAssets(AssetManager assetManager, IAsynchronousOperation<Dictionary<string, EngineObject>> callbacks)
    {
        if (assetNames.Count == 0)
            throw new InvalidOperationException("Must have assets in order to load them.");
        var loaded = new Dictionary<string, EngineObject>();
        AssetManager.IHandle? previous = null;
        foreach (var name in assetNames)
        {
            var operation = new DefaultAsynchronousOperation<EngineObject>(asset => loaded.Add(name, asset), callbacks);
            // Each load hangs on the one before, so the first is finalised last.
            Action? finalise = previous is null ? () => callbacks.OnComplete(loaded) : null;
            previous = assetManager.LoadAsset(name, operation, previous, finalise);
        }
        return previous!;
    }
}
