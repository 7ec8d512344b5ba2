using Engine;
using Halvik;

namespace Template;

/// <summary>What crates boost for a while. Two boosts can run at a time; each ends when its slot is freed.</summary>
internal sealed class ChestBuffs(IdleTemplateGameManager game, List<MetaDataStorageIdleDailyReward> records)
{
    private const string Currency = "currency";
    private const int HourOfPay = 3600;

    private static readonly string[] idKeys = ["IdleGameManager_ChestBuff1", "IdleGameManager_ChestBuff2"];
    private static readonly string[] startKeys = ["IdleGameManager_ChestBuff1_StartTime", "IdleGameManager_ChestBuff2_StartTime"];

    private readonly Dictionary<string, MetaDataStorageIdleDailyReward> byId = ById(records);

    private SaveGameManager Save => game.SaveGameManager;

    public string GetId(int slot) => Save.GetString(idKeys[slot]);
    public void SetId(int slot, string id) => Save.SetString(idKeys[slot], id);

    /// <summary>In seconds since 1970; 0 while the slot is free.</summary>
    public int GetStart(int slot) => Save.GetInt(startKeys[slot]);

    public void SetStart(int slot, int epoch)
    {
        Save.SetInt(startKeys[slot], epoch);
        game.InvokeBuffChanged();
    }

    public MetaDataStorageIdleDailyReward? Find(string id) => byId.GetValueOrDefault(id);

    /// <summary>Called for every price and every soldier, so it asks for a record only while something runs.</summary>
    public MetaDataStorageIdleDailyReward? Running(int slot) => GetStart(slot) != 0 ? Find(GetId(slot)) : null;

    /// <summary>At the start, and with each new day: a game may stay open for weeks.</summary>
    public void TidyUp()
    {
        for (var slot = 0; slot < idKeys.Length; slot++)
        {
            // Nothing else frees a slot that holds currency, or what the sheet no longer knows.
            if (GetStart(slot) != 0 && (Running(slot).Live is not { } reward || IsCurrency(reward)))
                Free(slot);
            // Somebody has set the clock back; the boost must not last for days.
            else if (GetStart(slot) > game.EpochSeconds)
            {
                SetStart(slot, game.EpochSeconds);
            }
        }
    }

    /// <summary>What ran out while the game was closed. Its display frees it as well, but only in the first frame.</summary>
    public void EndOld()
    {
        for (var slot = 0; slot < idKeys.Length; slot++)
        {
            if (Running(slot).Live is { } reward && GetStart(slot) + (int)reward.duration <= game.EpochSeconds)
                Free(slot);
        }
    }

    private void Free(int slot)
    {
        SetStart(slot, 0);
        SetId(slot, "");
    }

    /// <summary>Where both slots are taken, nothing begins.</summary>
    public void Run(MetaDataStorageIdleDailyReward reward)
    {
        for (var slot = 0; slot < idKeys.Length; slot++)
        {
            if (GetStart(slot) != 0)
                continue;
            SetId(slot, reward.id);
            SetStart(slot, game.EpochSeconds);
            return;
        }
    }

    // ---- What is in a crate ----

    public MetaDataStorageIdleDailyReward Draw(int level)
    {
        var fitting = records.FindAll(record => record.level == level && IsAvailable(record));
        // If nothing fits, an hour's pay.
        return fitting.Count > 0 ? fitting[Chance.Range(0, fitting.Count)]
            : new MetaDataStorageIdleDailyReward { id = "coins_", level = level, type = DailyCellType.Chest, type1Id = Currency, multiplier1 = HourOfPay };
    }

    public bool IsAvailable(MetaDataStorageIdleDailyReward reward)
    {
        if (IsCurrency(reward))
            return true;
        if (GetStart(0) != 0 && GetStart(1) != 0)
            return false;
        return (GetStart(0) != 0 ? Running(0) : Running(1)).Live is not { } running || !BoostsTheSame(running, reward);
    }

    public static bool IsCurrency(MetaDataStorageIdleDailyReward reward) => reward.GetType1Identifier(out var identifier) && identifier == Currency;

    private static bool BoostsTheSame(MetaDataStorageIdleDailyReward one, MetaDataStorageIdleDailyReward other) =>
        one.GetType1Modifier(out var modifier) && other.GetType1Modifier(out var otherModifier) && modifier == otherModifier
        || one.GetType1Upgrade(out var upgrade) && other.GetType1Upgrade(out var otherUpgrade) && upgrade == otherUpgrade
        || one.GetType1Identifier(out var identifier) && other.GetType1Identifier(out var otherIdentifier) && identifier == otherIdentifier;

    // ---- What they change ----

    public float? Of(IdleUpgrade upgrade)
    {
        for (var slot = 0; slot < idKeys.Length; slot++)
        {
            if (Running(slot).Live is { } reward && reward.GetType1Upgrade(out var target) && target == upgrade)
                return reward.multiplier1;
        }
        return null;
    }

    public float? Of(IdleModifier modifier)
    {
        for (var slot = 0; slot < idKeys.Length; slot++)
        {
            if (Running(slot).Live is { } reward && reward.GetType1Modifier(out var target) && target == modifier)
                return reward.multiplier1;
        }
        return null;
    }

    public float? Of(string identifier)
    {
        for (var slot = 0; slot < idKeys.Length; slot++)
        {
            if (Running(slot).Live is { } reward && reward.GetType1Identifier(out var target) && target == identifier)
                return reward.multiplier1;
        }
        return null;
    }

    /// <summary>Of two records with the same id the first one counts.</summary>
    private static Dictionary<string, MetaDataStorageIdleDailyReward> ById(List<MetaDataStorageIdleDailyReward> records)
    {
        var map = new Dictionary<string, MetaDataStorageIdleDailyReward>();
        foreach (var record in records)
            map.TryAdd(record.id, record);
        return map;
    }
}
