using Halvik;
using Halvik.Extensions;

namespace Template;

/// <summary>What the player owns of each currency, by its id. It lies in the save, and everybody hears of changes.</summary>
internal sealed class Currencies(Func<SaveGameManager> save)
{
    private const string KeyPrefix = "PurchaseManager_Currency_";

    // Coins come in with every soldier: their key is not written anew each time.
    private readonly Dictionary<string, string> keys = [];

    /// <summary>The currency, its old and its new value.</summary>
    public event Action<string, double, double>? HaveChanged;

    public double Get(string id, double defaultValue) => save().GetOrSetDouble(KeyOf(id), defaultValue);

    public IDisposable? Set(string id, double value, bool delayNotify)
    {
        var previous = Get(id, 0);
        if (value == previous)
            return null;
        save().SetDouble(KeyOf(id), value);
        if (delayNotify)
            return new LateNews(this, id, previous, value);
        HaveChanged.SafeInvoke(id, previous, value);
        return null;
    }

    /// <summary>The next reader's default counts again.</summary>
    public void Forget(string id) => save().DeleteKey(KeyOf(id));

    private string KeyOf(string id)
    {
        if (!keys.TryGetValue(id, out var key))
            keys.Add(id, key = KeyPrefix + id);
        return key;
    }

    /// <summary>Tells of a change when it is disposed of: the counter moves when the coins have flown to it.</summary>
    private sealed class LateNews(Currencies owner, string id, double previous, double value) : IDisposable
    {
        public void Dispose() => owner.HaveChanged.SafeInvoke(id, previous, value);
    }
}
