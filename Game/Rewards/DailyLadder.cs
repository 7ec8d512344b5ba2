/*
 * Draws, saves and reads back the day's set of rewards. Begin restores the saved set if it is from
 * today and otherwise goes through Renew and Draw; both ways use Add, which chooses a reward,
 * appends it and saves its id and its value for the current world. Slots count from 1 in the save
 * keys, while chosen counts from 0, so slot n is chosen[n - 1] and steps must be added in order.
 * FillWorld later supplies the values for other worlds.
 */
using Engine;
using Halvik;

namespace Template;

/// <summary>Ten rewards a day, one for each video. Each world has its own amounts.</summary>
internal sealed class DailyLadder(IdleTemplateGameManager game, List<MetaDataStorageIdleDailyReward> records)
{
    public const int Steps = 10;

    private const string IdKey = "IdleGameManager_DailyChosenRewardID_", ValueKey = "IdleGameManager_DailyChosenRewardValue_";
    private const string DayKey = "IdleGameManager_DailyDaySaved", WatchedKey = "IdleGameManager_DailyRVsNumberWatched";
    private const string Currency = "currency";
    private const int FamilyLength = 6;

    private readonly List<MetaDataStorageIdleDailyReward> chosen = [];

    private SaveGameManager Save => game.SaveGameManager;

    public int Count => chosen.Count;
    public bool IsToday => Day == Host.Clock.Local.DayOfYear;
    public int Day => Save.GetInt(DayKey);

    public int Watched
    {
        // A count saved on another day reads as 0, even before a new set has been drawn.
        get => IsToday ? Save.GetInt(WatchedKey) : 0;
        set => Save.SetInt(WatchedKey, value);
    }

    public MetaDataStorageIdleDailyReward this[int index] => chosen[index];

    public double Value(int slot) => Save.GetDouble(KeyOf(slot, game.World));

    /// <summary>Reads today's set again, or draws one. Steps whose reward the sheet no longer knows are drawn anew.</summary>
    public void Begin()
    {
        if (!IsToday)
        {
            Renew();
            return;
        }
        chosen.Clear();
        for (var slot = 1; slot <= Steps; slot++)
        {
            var id = Save.GetString(IdKey + slot);
            if (records.Find(record => record.id == id).Live is { } known)
                chosen.Add(known);
            else
                Add(slot);
        }
    }

    public void Renew()
    {
        chosen.Clear();
        Draw();
    }

    /// <summary>
    /// Appends to chosen without clearing it, so the list must be empty on entry; Renew sees to
    /// that.
    /// </summary>
    public void Draw()
    {
        using var hold = Save.HoldWrites();
        for (var slot = 1; slot <= Steps; slot++)
        {
            // The values of all worlds go, because FillWorld takes a value that is still there as
            // a sign that the world has been filled.
            for (var world = 0; world < game.WorldCount; world++)
                Save.DeleteKey(KeyOf(slot, world));
            Save.DeleteKey(IdKey + slot);
        }
        for (var slot = 1; slot <= Steps; slot++)
            Add(slot);
        Save.SetInt(DayKey, Host.Clock.Local.DayOfYear);
        Save.DeleteKey(WatchedKey);
    }

    /// <summary>In a world that the player enters for the first time today. Its coins follow its own income; gems and crates are worth the same everywhere.</summary>
    public void FillWorld()
    {
        // Slot 1 answers for the whole set, as a world gets its values in one go.
        if (Save.HasKey(KeyOf(1, game.World)))
            return;
        using var hold = Save.HoldWrites();
        for (var slot = 1; slot <= chosen.Count; slot++)
        {
            var (reward, key) = (chosen[slot - 1], KeyOf(slot, game.World));
            if (reward.type == DailyCellType.Coins)
                Save.SetDouble(key, Worth(reward));
            else if (Enumerable.Range(0, game.WorldCount).Select(world => KeyOf(slot, world)).FirstOrDefault(Save.HasKey) is { } known)
                Save.SetDouble(key, Save.GetDouble(known));
        }
    }

    private void Add(int slot)
    {
        var reward = Choose(slot);
        chosen.Add(reward);
        Save.SetString(IdKey + slot, reward.id);
        Save.SetDouble(KeyOf(slot, game.World), Worth(reward));
    }

    private MetaDataStorageIdleDailyReward Choose(int slot)
    {
        // When a slot is chosen, chosen holds just the slots before it. So slot 3 looks for gems
        // in slots 1 and 2, and slot 8 in slots 5 to 7.
        var candidates = records.FindAll(record => record.level == slot);
        // Nobody climbs three steps in a row without gems.
        if (slot is 3 or 8 && !Between(slot - 4, slot - 1).Any(reward => reward.type == DailyCellType.Gems_) && candidates.Find(record => record.type == DailyCellType.Gems_).Live is { } gems)
            return gems;
        // Only currency rewards other than coins are dropped for repeating a neighbour. If that
        // leaves none, the slot's first record is taken, and failing that the first of the sheet,
        // which must therefore not be empty.
        var fitting = candidates.FindAll(record => !record.GetType1Identifier(out var identifier) || identifier != Currency || record.type == DailyCellType.Coins || !Repeats(record, slot));
        return fitting.Count > 0 ? fitting[Chance.Range(0, fitting.Count)] : candidates.FirstOrDefault().Live ?? records[0];
    }

    /// <summary>A nearby step has a reward of the same kind.</summary>
    private bool Repeats(MetaDataStorageIdleDailyReward record, int slot)
    {
        // These are indices into chosen, and later steps are not in it yet: slot 4 is compared
        // with slots 1 to 3, slot 9 with 7 and 8, slots 5 and 10 with none.
        var near = slot switch
        {
            <= 4 => Between(0, 4),
            > 5 and < 10 => Between(6, 9),
            _ => [],
        };
        return near.Any(reward => Family(reward).SequenceEqual(Family(record)));
    }

    private IEnumerable<MetaDataStorageIdleDailyReward> Between(int first, int last) =>
        chosen.Where((reward, index) => index >= first && index <= last);

    private static string Family(MetaDataStorageIdleDailyReward reward) => reward.id.Length > FamilyLength ? reward.id[..FamilyLength] : reward.id;

    /// <summary>
    /// For coins, multiplier1 is not the amount but what GetOfflineReward works it out from, with
    /// any fraction cut off.
    /// </summary>
    private double Worth(MetaDataStorageIdleDailyReward reward) => reward.type == DailyCellType.Coins ? game.GetOfflineReward((int)reward.multiplier1) : reward.multiplier1;

    private static string KeyOf(int slot, int world) => $"{ValueKey}{slot}_{world}";
}
