using Halvik;

namespace Template;

/// <summary>How far everything has been upgraded, and how far it can be.</summary>
internal sealed class Levels(LevelTables tables, EconomyKeys keys, SaveGameManager save)
{
    private const string CostDiscountKey = IdleTemplateGameManager.CostDiscountKey;

    /// <summary>A reward of the season lowers all coin prices, to half of them at most.</summary>
    public double CostDiscount
    {
        get => save.GetDouble(CostDiscountKey, 1);
        set => save.SetDouble(CostDiscountKey, Math.Clamp((float)value, .5f, 1f));
    }

    private IdleUpgrade? raised;

    /// <summary>Answers a question as if this upgrade had been bought once more. Nothing is written for it.</summary>
    public T OneLevelOn<T>(IdleUpgrade upgrade, Func<T> ask)
    {
        raised = upgrade;
        try
        {
            return ask();
        }
        finally
        {
            raised = null;
        }
    }

    // What a save holds beyond the sheets reads as the last row, and is not rewritten: the sheets may grow again.
    public int Of(IdleUpgrade upgrade, int world, int zone) => Math.Min(Stored(upgrade, keys.Level(upgrade, world, zone)), Maximum(upgrade));

    public int Of(IdleUpgrade upgrade, string? extraId, int world, int zone) =>
        Math.Min(Stored(upgrade, extraId, world, zone), Maximum(upgrade, extraId));

    /// <summary>Limited by the table only, not by what the area can hold.</summary>
    public int InTable(IdleUpgrade upgrade, string? extraId, int world, int zone) =>
        Math.Min(Stored(upgrade, extraId, world, zone), Maximum(upgrade));

    public void Set(IdleUpgrade upgrade, int world, int zone, int level) => save.SetInt(keys.Level(upgrade, world, zone), level);
    public void Set(IdleUpgrade upgrade, string? extraId, int world, int zone, int level) => save.SetInt(keys.Level(upgrade, extraId, world, zone), level);

    public int Maximum(IdleUpgrade upgrade) => tables.MaximumLevel(upgrade);

    public int Maximum(IdleUpgrade upgrade, string? extraId) => upgrade is IdleUpgrade.ProcessingCapacity1 or IdleUpgrade.ProcessingCapacity2
        ? Math.Min(tables.MaximumLevel(upgrade), AreaCap(upgrade, extraId ?? "") - 1)
        : tables.MaximumLevel(upgrade);

    /// <summary>The most stations or waiting places that an area has room for.</summary>
    public int AreaCap(IdleUpgrade upgrade, string areaId) => upgrade switch
    {
        IdleUpgrade.ProcessingCapacity1 => tables.Area(areaId).processingCapacity1Max,
        IdleUpgrade.ProcessingCapacity2 => tables.Area(areaId).processingCapacity2Max,
        _ => 1,
    };

    private int Stored(IdleUpgrade upgrade, string? extraId, int world, int zone) =>
        Stored(upgrade, keys.Level(upgrade, extraId, world, zone));
    private int Stored(IdleUpgrade upgrade, string key) => Math.Max(save.GetInt(key), 0) + (upgrade == raised ? 1 : 0);
}
