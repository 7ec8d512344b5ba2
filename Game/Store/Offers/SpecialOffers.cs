/*
 * Moves one offer at a time through waiting, running and ended, driven by Check, which compares
 * saved times with the real clock. Start and Complete make the two moves and raise the events
 * through the game. Payments come in through HasBeenPaid and Grant, which also expires the offer,
 * and refunds through HasBeenWithdrawn. The state lives in the save with cached copies in the
 * fields, so changes have to go through the property setters. The cached Rotation depends on
 * Completed and has to be dropped with Forget when that changes.
 */
using Engine;
using Halvik;
using ResourceItemType = Template.TemplateAnalyticsManager.ResourceItemType;

namespace Template;

/// <summary>
/// Offers that run out, one at a time: each waits, runs, and makes way for the next, also while the game is closed. Some open an
/// area that only the store sells.
/// </summary>
internal sealed class SpecialOffers
{
    private const string StartedKey = "IdleGameManager_SpecialOfferStarted", StartTimeKey = "IdleGameManager_SpecialOfferStartTime", EndTimeKey = "IdleGameManager_SpecialOfferEndTime";
    private const string CurrentKey = "IdleGameManager_CurrentSpecialOffer", CompletedKey = "IdleGameManager_CompletedSpecialOffer", PurchasedKey = "IdleGameManager_PurchasedSpecialOffer";

    private readonly IdleTemplateGameManager game;
    private readonly HashSet<string> areaNames;
    /// <summary>
    /// Read from the save on first use. Adding to these sets directly would change the cache and
    /// not the save, so callers build a new set and assign it.
    /// </summary>
    private HashSet<string>? purchased, completed;
    private List<MetaDataStorageIdleSpecialOffer>? rotation;
    private MetaDataStorageIdleSpecialOffer? current;

    /// <summary>The running offer has been announced since the game began.</summary>
    private bool isAnnounced;

    public SpecialOffers(IdleTemplateGameManager game)
    {
        this.game = game;
        NonConsumables = game.MetaDataStorage.GetDataStorage<MetaDataStorageIdleNonConsumable>();
        ForAreas = All.FindAll(offer => offer.UnlockArea is not null);
        areaNames = [.. ForAreas.Select(offer => AreaNames.Of(offer.unlockArea))];
    }

    public List<MetaDataStorageIdleNonConsumable> NonConsumables { get; }
    public List<MetaDataStorageIdleSpecialOffer> ForAreas { get; }

    /// <summary>Those that can still come, in their order. What comes only once leaves when it has ended.</summary>
    public List<MetaDataStorageIdleSpecialOffer> Rotation => rotation ??= All.FindAll(offer => !offer.oneOff || !Completed.Contains(offer.id));

    public bool IsRunning
    {
        get => Save.GetBoolean(StartedKey);
        set => Save.SetBoolean(StartedKey, value);
    }

    public double StartTime
    {
        get => Save.GetDouble(StartTimeKey, game.RealEpochSeconds);
        set => Save.SetDouble(StartTimeKey, value);
    }

    /// <summary>When the last offer ended.</summary>
    public double EndTime
    {
        get => Save.GetDouble(EndTimeKey, game.RealEpochSeconds);
        set => Save.SetDouble(EndTimeKey, value);
    }

    public string CurrentId
    {
        get => Save.GetString(CurrentKey, Rotation.Count > 0 ? Rotation[0].id : "");
        set => Save.SetString(CurrentKey, value);
    }

    /// <summary>There must be one that can still come.</summary>
    public MetaDataStorageIdleSpecialOffer Current
    {
        get
        {
            if (current.Live is { } known)
                return known;
            if (Rotation.Find(offer => offer.id == CurrentId).Live is { } saved)
                return current = saved;
            // The saved offer is not in the rotation, so the first one takes over and its id is
            // saved at once. An empty rotation throws here.
            Current = Rotation[0];
            return current!;
        }
        set
        {
            current = value;
            CurrentId = value.id;
        }
    }

    public HashSet<string> Completed
    {
        get => completed ??= Read(CompletedKey);
        set => Write(CompletedKey, completed = value);
    }

    public HashSet<string> Purchased
    {
        get => purchased ??= Read(PurchasedKey);
        set => Write(PurchasedKey, purchased = value);
    }

    private List<MetaDataStorageIdleSpecialOffer> All => game.MetaDataStorage.GetDataStorage<MetaDataStorageIdleSpecialOffer>();
    private SaveGameManager Save => game.SaveGameManager;

    // ---- The rotation ----

    public void Forget() => rotation = null;

    public int SecondsSince(double time)
    {
        var passed = game.RealEpochSeconds - time;
        // A clock that was set back gives 0 instead of a negative time, and very long times stop
        // at int.MaxValue. Fractions are cut: 60.9 seconds count as 60.
        return double.IsPositiveInfinity(passed) ? 0 : (int)Math.Clamp(passed, 0, int.MaxValue);
    }

    /// <summary>In every frame. Without the store there is nothing to offer.</summary>
    public void Check()
    {
        if (!game.IapManager.Initialised || Rotation.Count == 0)
            return;
        if (!IsRunning)
        {
            // Strictly less, on whole seconds: a delay of 60 still waits at 60.9 and is over at
            // 61.
            if (Current.delay < SecondsSince(EndTime))
                Start();
        }
        else if (Current.duration < SecondsSince(StartTime))
        {
            Complete();
        }
        else if (!isAnnounced)
        {
            // Reached when the offer was started in an earlier run of the game: the saved flag
            // says it runs, but listeners have not heard of it yet. One that ran out meanwhile
            // takes the branch above and is not announced.
            isAnnounced = true;
            game.RaiseSpecialOfferHasStarted(Current);
        }
    }

    public void Start()
    {
        using var hold = Save.HoldWrites();
        // Set before the event, as this start is itself the announcement and Check must not repeat
        // it.
        isAnnounced = true;
        StartTime = game.RealEpochSeconds;
        game.RaiseSpecialOfferHasStarted(Current);
        IsRunning = true;
        Save.Autosave();
    }

    public void Complete()
    {
        using var hold = Save.HoldWrites();
        var ended = Current;
        var place = Math.Max(Rotation.IndexOf(ended), 0);
        Completed = [.. Completed, ended.id];
        EndTime = game.RealEpochSeconds;
        // Listeners still find the old one current.
        game.RaiseSpecialOfferHasEnded(ended);
        Forget();
        if (Rotation.Count > 0)
        {
            // A repeating offer is still in the list, so its successor is one further; a one-off
            // has left and its successor has moved into its place. With A, B, C and B ending at
            // place 1, a repeating B gives (1 + 1) % 3 = 2, which is C; a one-off B leaves A, C
            // and gives (1 + 0) % 2 = 1, again C. The modulo leads from the last back to the
            // first.
            Current = Rotation[(place + (Rotation.Contains(ended) ? 1 : 0)) % Rotation.Count];
            IsRunning = false;
        }
        Save.Autosave();
    }

    public void Expire(MetaDataStorageIdleSpecialOffer offer)
    {
        // The current offer may still be waiting; Complete then raises the ended event all the
        // same, and the next delay counts from now.
        if (Rotation.Count > 0 && Current == offer)
        {
            Complete();
            return;
        }
        // Only a one-off drops out of the rotation by this; a repeating offer keeps its turn.
        Completed = [.. Completed, offer.id];
        Forget();
    }

    /// <summary>The area was bought in another way.</summary>
    public void Expire(AreaId area)
    {
        foreach (var offer in Rotation.FindAll(offer => offer.UnlockArea == area))
            Expire(offer);
    }

    // ---- Buying ----

    /// <summary>
    /// Grants what an offer holds. It may have run out before its payment arrived; paid is paid.
    /// </summary>
    public void HasBeenPaid(string iap)
    {
        // If several offers name this product, one still in the rotation wins. No match grants
        // nothing.
        if ((Rotation.Find(offer => offer.iap == iap).Live ?? All.Find(offer => offer.iap == iap)).Live is { } offer)
            Grant(offer);
    }

    public void Grant(MetaDataStorageIdleSpecialOffer offer)
    {
        using var hold = Save.HoldWrites();
        Purchased = [.. Purchased, offer.id];
        game.AwardCurrency(offer.currency, "", offer.id);
        game.AwardHardCurrency(offer.hardCurrency, "", offer.id, ResourceItemType.Iap);
        game.RaiseSpecialOfferHasBeenPurchased(offer);
        // A late payment for an offer that has left the rotation grants its content without
        // disturbing the current one.
        if (Rotation.Contains(offer))
            Expire(offer);
        if (offer.UnlockArea is { } area)
            game.UnlockIAPArea(AreaNames.Of(area));
    }

    /// <summary>The store has given the money back. Coins and gems stay, the area closes.</summary>
    public void HasBeenWithdrawn(string iap)
    {
        // An id whose offer is no longer in the data has no product to compare and is kept.
        HashSet<string> left = [.. Purchased.Where(id => All.Find(offer => offer.id == id).Live?.iap != iap)];
        if (left.Count < Purchased.Count)
            Purchased = left;
    }

    // ---- Areas ----

    public bool HasArea(string areaId) => areaNames.Contains(areaId);

    public bool IsOwned(string areaId)
    {
        foreach (var product in NonConsumables)
        {
            if (product.UnlockArea is { } area && AreaNames.Of(area) == areaId && game.IapManager.HasPurchasedNonConsumable(product.iap))
                return true;
        }
        foreach (var offer in ForAreas)
        {
            if (AreaNames.Of(offer.unlockArea) == areaId && IsOwned(offer))
                return true;
        }
        return false;
    }

    public bool IsOwned(MetaDataStorageIdleSpecialOffer offer) => game.IapManager.HasPurchasedNonConsumable(offer.iap) || Purchased.Contains(offer.id);

    /// <summary>
    /// Ids are joined with a bar, so an id must not contain one: it would come back as two.
    /// </summary>
    private HashSet<string> Read(string key) => [.. Save.GetString(key).Split('|', StringSplitOptions.RemoveEmptyEntries)];
    private void Write(string key, HashSet<string> ids) => Save.SetString(key, string.Join('|', ids));
}
