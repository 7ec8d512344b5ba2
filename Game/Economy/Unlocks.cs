/*
 * Decides whether areas and zones are open, whether the next one may be opened, and carries out
 * the opening. What is open is a flag in the save, one for each area or zone and world, except for
 * store areas, free ones and the starting ones. The Open methods check and throw before they
 * change anything, then store the flag, take the price and tell the game while writes are held
 * back. They do not check the order of unlocking, so callers ask CanOpen or CanOpenZone first.
 */
using System.Globalization;
using Engine;
using Halvik;

namespace Template;

/// <summary>What of the base is open, and what opening more of it takes.</summary>
internal sealed class Unlocks(IdleTemplateGameManager game, LevelTables tables, EconomyKeys keys)
{
    private SaveGameManager Save => game.SaveGameManager;

    // ---- Areas ----

    public bool IsOpen(string areaId)
    {
        // For a store area the purchase alone decides; its saved flag is not consulted.
        if (game.IsSpecialOfferArea(areaId))
            return game.HasPuchasedSpecialOfferArea(areaId);
        // An area without a cost counts as open although no flag was ever stored for it.
        return areaId is nameof(AreaId.BusStop) or nameof(AreaId.Entrance)
            || Save.GetBoolean(keys.AreaUnlocked(areaId, game.World))
            || tables.Area(areaId).cost <= double.Epsilon;
    }

    /// <summary>Areas open in the order of their sheet. The area's own state is not looked at.</summary>
    public IdleTemplateGameManager.AreaUnlockState CanOpen(string areaId, bool ignoreCost, Func<string, bool> isReady)
    {
        // With a sheet of A, B, C, asking for C needs A and B ready; if B is not, the loop stops
        // there and the answer is PreviousLocked. A name missing from the sheet ends the same way.
        // Having exactly the cost is enough.
        foreach (var name in tables.Areas.Keys)
        {
            if (name == areaId)
            {
                return !ignoreCost && game.Currency < game.GetAreaUnlockCost(areaId)
                    ? IdleTemplateGameManager.AreaUnlockState.TooExpensive
                    : IdleTemplateGameManager.AreaUnlockState.CanUnlock;
            }
            if (!isReady(name))
                break;
        }
        return IdleTemplateGameManager.AreaUnlockState.PreviousLocked;
    }

    public void Open(string areaId)
    {
        if (game.GetAreaUnlocked(areaId))
            throw new InvalidOperationException($"Area {areaId} is already unlocked");
        if (game.IsSpecialOfferArea(areaId))
            throw new InvalidOperationException($"Area {areaId} is sold in the store only");
        // Read once, before the flag changes, so that the check, the payment and the log share one
        // figure.
        var cost = game.GetAreaUnlockCost(areaId);
        if (cost > game.Currency)
            throw new InvalidOperationException(Text($"Insufficient currency to unlock area: {areaId}: have: {game.Currency}: require: {cost}"));
        // Flag and payment must reach the save together, or an interruption could leave one
        // without the other.
        using (Save.HoldWrites())
        {
            Remember(areaId);
            game.Currency -= cost;
            game.LogCurrencySink(TemplateAnalyticsManager.ResourceItemType.Unlock, areaId, cost);
            game.ShowInterstitial(BaseTemplateGameManager.AdvertServedReason.Upgrade);
            game.FillPiggyBank(bank => bank.areaUnlocked);
            game.LogUnlockArea(areaId);
            game.RaiseAreaHasUnlocked(areaId);
            Save.Autosave();
        }
    }

    /// <summary>An area from the store. It acts only once the purchase itself is known.</summary>
    public void OpenBought(string areaId)
    {
        // The guard is the reverse of the one in OpenForFree: the area must already count as
        // unlocked. It does not stop a second call, which would announce the area and fill the
        // piggy bank again.
        if (!game.GetAreaUnlocked(areaId))
            return;
        using (Save.HoldWrites())
        {
            Save.SetBoolean(keys.AreaUnlocked(areaId, game.World), true);
            game.LogUnlockArea(areaId);
            game.RaiseAreaHasUnlocked(areaId);
            game.FillPiggyBank(bank => bank.areaUnlocked);
            Save.Autosave();
        }
    }

    /// <summary>
    /// An area that is already open is passed over in silence, where Open would throw. No price is
    /// taken and no autosave is asked for.
    /// </summary>
    public void OpenForFree(string areaId)
    {
        if (game.GetAreaUnlocked(areaId))
            return;
        using (Save.HoldWrites())
        {
            Remember(areaId);
            game.LogUnlockArea(areaId);
            game.FillPiggyBank(bank => bank.areaUnlocked);
            game.RaiseAreaHasUnlocked(areaId);
        }
    }

    // ---- Zones ----

    public bool IsZoneOpen(int zone) => zone == 0 || Save.GetBoolean(keys.ZoneUnlocked(zone, game.World));

    public bool CanOpenZone(int zone, bool ignoreCost)
    {
        if (zone == 0)
            throw new InvalidOperationException("Zone zero is implicitly unlocked");
        // Zone 2 needs zone 1, and zone 1 needs zone 0, which is open from the start. The cost row
        // is read only if the previous zone is open and the cost matters.
        return game.GetZoneUnlocked(zone - 1) && (ignoreCost || game.Currency >= tables.Zones[zone].cost);
    }

    public void OpenZone(int zone)
    {
        if (game.GetZoneUnlocked(zone))
            throw new InvalidOperationException($"Zone {zone} is already unlocked");
        var cost = tables.Zones[zone].cost;
        if (cost > game.Currency)
            throw new InvalidOperationException(Text($"Insufficient currency to unlock zone: {zone}: have: {game.Currency}: require: {cost}"));
        using (Save.HoldWrites())
        {
            Save.SetBoolean(keys.ZoneUnlocked(zone, game.World), true);
            game.Currency -= cost;
            game.LogCurrencySink(TemplateAnalyticsManager.ResourceItemType.Unlock, $"Zone {zone}", cost);
            game.ShowInterstitial(BaseTemplateGameManager.AdvertServedReason.Upgrade);
            game.RaiseZoneHasUnlocked(zone);
            Save.Autosave();
        }
    }

    private void Remember(string areaId)
    {
        Save.SetBoolean(keys.AreaUnlocked(areaId, game.World), true);
        // The invariant culture keeps the format of the time independent of the device's language.
        Save.SetString(keys.AreaUnlockedTime(areaId, game.World), Host.Clock.Local.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// Taking a FormattableString delays the formatting, so the amounts in the messages are written
    /// alike in every language.
    /// </summary>
    private static string Text(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
