using Halvik.Extensions;

namespace Halvik.Iap;

public abstract partial class IapManager
{
    private const string OwnedKeyPrefix = "IapManager_NonConsumable_";
    private const string RemovableKeyPrefix = "IapManager_RemovableNonConsumable_";
    private const string AwaitingKey = "IapManager_AwaitingIapList";
    private const string RecoverKey = "IapManager_RecoverOwnership";

    // Every soldier that pays asks whether there is double money.
    private readonly Dictionary<string, string> ownedKeys = [];

    private Retained? retained;

    /// <summary>The products whose payment is still to come, by their ids.</summary>
    public HashSet<string> AwaitingIapSet
    {
        get => SaveGameManager.GetHashSet(AwaitingKey) ?? [];
        set => SaveGameManager.SetHashSet(AwaitingKey, value);
    }

    /// <summary>Whether a lasting product belongs to the player.</summary>
    public virtual bool HasPurchasedNonConsumable(string id) => Owns(id);

    private bool Owns(string id) => SaveGameManager.GetBoolean(OwnedKey(id));
    private void SetOwned(string id, bool owned) => SaveGameManager.SetBoolean(OwnedKey(id), owned);

    private string OwnedKey(string id)
    {
        if (!ownedKeys.TryGetValue(id, out var key))
            ownedKeys.Add(id, key = OwnedKeyPrefix + id);
        return key;
    }
    private static string RemovableKey(string id) => RemovableKeyPrefix + id;

    private IEnumerable<StoreProduct> NonConsumables => ProductList.Where(product => product.Definition.Type == StoreProductType.NonConsumable);

    /// <summary>Takes back what the store no longer knows to be paid for, such as after a refund.</summary>
    private void CheckForRemoval()
    {
        if (!Initialised || !AllowRemoval)
            return;
        foreach (var product in NonConsumables)
        {
            if (product.HasReceipt || !Owns(product.Id) || !SaveGameManager.GetBoolean(RemovableKey(product.Id)))
                continue;
            removedProductSet.Add(product);
            SetOwned(product.Id, false);
            IapRemovedAction.SafeInvoke(product.Id);
        }
    }

    // ---- Another save takes this one's place ----

    protected virtual void OnBeforeReplaceSaveGame()
    {
        if (Initialised)
        {
            string[] boughtHere = [.. NonConsumables.Select(product => product.Id).Where(id => SaveGameManager.GetBoolean(RemovableKey(id)))];
            retained = new Retained([.. boughtHere.Where(Owns)], boughtHere, [.. AwaitingIapSet]);
        }
    }

    protected virtual void OnAfterReplaceSaveGame()
    {
        if (retained is not { } known)
        {
            // Nobody knew yet what the player owns. The store will say, even if the game restarts before that.
            SaveGameManager.SetBoolean(RecoverKey, true);
            return;
        }
        foreach (var id in known.Owned)
            SetOwned(id, true);
        // What was bought on another device, this one's store can't take back.
        foreach (var product in NonConsumables)
            SaveGameManager.SetBoolean(RemovableKey(product.Id), known.Removable.Contains(product.Id));
        AwaitingIapSet = [.. AwaitingIapSet, .. known.Awaiting];
        retained = null;
    }

    private void RecoverOwnership()
    {
        if (!SaveGameManager.GetBoolean(RecoverKey))
            return;
        foreach (var product in NonConsumables)
        {
            if (!listener.GetPayload(product, out var payload))
            {
                // If he owns it, he bought it on another device.
                SaveGameManager.SetBoolean(RemovableKey(product.Id), false);
            }
            else if (listener.PayloadReady(payload, out var acknowledged, out _) && acknowledged)
            {
                SetOwned(product.Id, true);
                SaveGameManager.SetBoolean(RemovableKey(product.Id), true);
            }
        }
        SaveGameManager.DeleteKey(RecoverKey);
    }

    private sealed record Retained(string[] Owned, string[] Removable, string[] Awaiting);
}
