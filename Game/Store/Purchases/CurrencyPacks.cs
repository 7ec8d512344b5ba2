using Halvik;
using Halvik.Extensions;
using Pack = Template.PurchaseManager.CurrencyPurchase;

namespace Template;

/// <summary>
/// Packs of currency between the press of the button and the player's purse. Wherever the game ends in between, the save knows
/// how far each had come, and every pack that was paid for is credited once.
/// </summary>
internal sealed class CurrencyPacks(PurchaseManager manager)
{
    private const string PromisedKey = "PurchaseManager_TransactionCurrencyPurchase";
    private const string CompletedKey = "PurchaseManager_CompletedCurrencyPurchase";
    private const string UnaskedKey = "PurchaseManager_CheckMissingCurrencyPurchase";

    private readonly Dictionary<string, Pack> asked = [];
    private readonly Dictionary<string, List<Pack>> credited = [];
    private readonly Dictionary<string, Action<Pack>> listeners = [];
    private (Dictionary<string, Pack> Promised, List<Pack> Completed, HashSet<string> Unasked)? retained;

    // Copies: the save hands out its own objects, which only a set may change.

    /// <summary>By the store's transaction.</summary>
    private Dictionary<string, Pack> Promised
    {
        get => new(Save.GetDictionary<string, Pack>(PromisedKey) ?? []);
        set => Save.SetDictionary(PromisedKey, value);
    }

    /// <summary>Paid for, but not yet in the purse.</summary>
    private List<Pack> Completed
    {
        get => [.. Save.GetList<Pack>(CompletedKey) ?? []];
        set => Save.SetList(CompletedKey, value);
    }

    /// <summary>Products that arrived before the game could say what they hold.</summary>
    private HashSet<string> Unasked
    {
        get => [.. Save.GetHashSet(UnaskedKey) ?? []];
        set => Save.SetHashSet(UnaskedKey, value);
    }

    private SaveGameManager Save => manager.SaveGameManager;

    // ---- Asked for ----

    public void Remember(Pack pack) => asked.TryAdd(pack.Iap, pack);

    /// <summary>Nobody will pay for it, and the next one may hold another amount.</summary>
    public void Forget(string iap) => asked.Remove(iap);

    // ---- Promised ----

    public void Park(string iap, string transactionId)
    {
        if (transactionId.Length == 0 || !asked.Remove(iap, out var pack))
            return;
        var promised = Promised;
        if (!promised.TryAdd(transactionId, pack))
            return;
        Promised = promised;
        Save.Save();
    }

    /// <summary>What the store no longer knows of will never be paid.</summary>
    public void KeepOnly(HashSet<string> transactionIds)
    {
        var promised = Promised;
        var known = promised.Where(entry => transactionIds.Contains(entry.Key)).ToDictionary();
        if (known.Count < promised.Count)
            Promised = known;
    }

    // ---- Paid for ----

    /// <summary>False when nobody knows a pack for the product.</summary>
    public bool Complete(string iap, string transactionId)
    {
        if (!asked.Remove(iap, out var pack))
        {
            var promised = Promised;
            if (transactionId.Length == 0 || !promised.Remove(transactionId, out pack))
                return false;
            Promised = promised;
        }
        Complete(pack);
        return true;
    }

    /// <summary>Thanks the player; the purse fills when the dialog closes.</summary>
    public void Complete(Pack pack)
    {
        Completed = [.. Completed, pack];
        manager.ShowDialog(PurchaseManager.DialogMode.Success, pack.Iap, pack, () => Credit(pack), () => Credit(pack));
    }

    /// <summary>The game ended before the player had closed the dialog.</summary>
    public void CreditLeftOver()
    {
        foreach (var pack in Completed)
            Credit(pack);
    }

    private void Credit(Pack pack)
    {
        using (Save.HoldWrites())
        {
            var completed = Completed;
            var place = completed.FindIndex(pack.IsLike);
            if (place < 0)
                return;
            completed.RemoveAt(place);
            Completed = completed;
            manager.SetCurrencyRelative(pack.Currency, TemplateAnalyticsManager.ResourceItemType.Iap, pack.Iap, pack.Amount, false);
            Save.Save();
        }
        if (!credited.TryGetValue(pack.Iap, out var earlier))
            credited.Add(pack.Iap, earlier = []);
        earlier.Add(pack);
        listeners.GetValueOrDefault(pack.Iap).SafeInvoke(pack);
    }

    public void Listen(string iap, Action<Pack> action)
    {
        foreach (var pack in credited.GetValueOrDefault(iap)?.ToArray() ?? [])
            action(pack);
        listeners[iap] = listeners.GetValueOrDefault(iap) + action;
    }

    public void Forget(Action<Pack> action)
    {
        foreach (var iap in listeners.Keys.ToArray())
        {
            if (listeners[iap] - action is { } others)
                listeners[iap] = others;
            else
                listeners.Remove(iap);
        }
    }

    // ---- Not asked about yet ----

    public void AskLater(string iap) => Unasked = [.. Unasked, iap];

    public HashSet<string> TakeUnasked()
    {
        var unasked = Unasked;
        if (unasked.Count > 0)
            Unasked = [];
        return unasked;
    }

    // ---- Another save takes this one's place: what was paid on this device comes along ----

    public void Retain() => retained = (Promised, Completed, Unasked);

    public void BringBack()
    {
        if (retained is not { } mine)
            return;
        retained = null;
        var promised = Promised;
        foreach (var (transactionId, pack) in mine.Promised)
            promised.TryAdd(transactionId, pack);
        Promised = promised;
        // The other save may be an earlier copy of this one, and hold the very same packs.
        var completed = Completed;
        Completed = [.. completed, .. mine.Completed.Where(pack => !completed.Exists(pack.IsLike))];
        Unasked = [.. Unasked, .. mine.Unasked];
    }
}
