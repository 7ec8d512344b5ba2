/*
 * Keeps track of the areas that store offers open and tells whether the player owns them. The
 * constructor picks the offers that name an area and collects the names for quick lookups.
 * Ownership is asked afresh on each call, from the purchase manager and from a saved set of offer
 * ids. Both saved sets are read on first use and then kept in memory, so a later change to the
 * stored text is not noticed here.
 */
namespace Template;

/// <summary>Areas that open with a purchase in the store, in every world.</summary>
internal sealed class SpecialAreas
{
    private const string PurchasedKey = "IdleGameManager_PurchasedSpecialOffer";
    private const string CompletedKey = "IdleGameManager_CompletedSpecialOffer";

    private readonly IdleTemplateGameManager game;
    private readonly HashSet<string> names;
    private HashSet<string>? purchased, completed;

    public SpecialAreas(IdleTemplateGameManager game)
    {
        this.game = game;
        NonConsumables = game.MetaDataStorage.GetDataStorage<MetaDataStorageIdleNonConsumable>();
        Offers = game.MetaDataStorage.GetDataStorage<MetaDataStorageIdleSpecialOffer>().FindAll(offer => offer.UnlockArea is not null);
        // Built from the offers alone: an area that just a non-consumable opens is not in Has,
        // though IsOwned(string) would find it.
        names = [.. Offers.Select(offer => AreaNames.Of(offer.unlockArea))];
    }

    public List<MetaDataStorageIdleNonConsumable> NonConsumables { get; }
    public List<MetaDataStorageIdleSpecialOffer> Offers { get; }

    private HashSet<string> Purchased => purchased ??= Read(PurchasedKey);
    private HashSet<string> Completed => completed ??= Read(CompletedKey);

    public bool Has(string areaId) => names.Contains(areaId);

    public bool IsOwned(string areaId)
    {
        foreach (var product in NonConsumables)
        {
            if (product.UnlockArea is { } area && AreaNames.Of(area) == areaId && game.IapManager.HasPurchasedNonConsumable(product.iap))
                return true;
        }
        foreach (var offer in Offers)
        {
            if (AreaNames.Of(offer.unlockArea) == areaId && IsOwned(offer))
                return true;
        }
        return false;
    }

    public bool IsOwned(MetaDataStorageIdleSpecialOffer offer) => game.IapManager.HasPurchasedNonConsumable(offer.iap) || Purchased.Contains(offer.id);

    public void Expire(AreaId area)
    {
        // Several offers may open the same area, and all of them are marked.
        foreach (var offer in Offers.FindAll(offer => offer.unlockArea == area))
            Completed.Add(offer.id);
        // The whole set is written anew, with '|' between the ids, so an id must not contain that
        // sign.
        game.SaveGameManager.SetString(CompletedKey, string.Join('|', Completed));
    }

    /// <summary>
    /// Dropping empty entries turns an empty text into an empty set instead of a set with one empty
    /// id.
    /// </summary>
    private HashSet<string> Read(string key) => [.. game.SaveGameManager.GetString(key).Split('|', StringSplitOptions.RemoveEmptyEntries)];
}
