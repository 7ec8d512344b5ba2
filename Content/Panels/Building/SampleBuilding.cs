/*
 * Works out a building's income, time, milestones and prices from the levels of its upgrades. Only
 * Rise changes anything, and the figures are computed anew at each read, so they follow a new
 * level at once. Rise checks neither money nor maximum; BuildingPage.Buy does that before calling
 * it.
 */
using Engine;

namespace Content.Panels;

/// <summary>A building of the tour: its look, and what can be upgraded in it at made-up prices.</summary>
public sealed class SampleBuilding(LotDesign lot)
{
    /// <summary>
    /// Must stay in ascending order, since the searches below take the last or first match.
    /// </summary>
    private static readonly int[] milestones = [10, 25, 50, 100, 200, 400];

    public string Area => lot.Name;
    public string Title => $"loc_buildings_{lot.Name.ToLowerInvariant()}";
    public string Icon => lot.Icon;
    public Colour Theme => lot.Theme;

    /// <summary>
    /// The order is fixed: Value reads index 0, Seconds index 1, and BuildingPage shows 2 and 3 as
    /// places and queue.
    /// </summary>
    public SampleUpgrade[] Upgrades { get; } =
    [
        new("product", "coins", Colour.Hex("#FFBB14"), 37, 600, 320, 1.09),
        new("processingrate", "clock", Colour.Hex("#2E9BF2"), 12, 60, 14_000, 1.12),
        new("processingcapacity1", "dumb-bell", Colour.Hex("#58C02E"), 5, 8, 300_000, 2.24),
        new("processingcapacity2", "crowd", Colour.Hex("#F2673A"), 8, 8, 800, 1.5),
        new("premiumproductmultiplier", "gem", Colour.Hex("#A355F2"), 0, 10, 40, 1.3) { UnlocksAt = 50, TakesGems = true },
    ];

    public SampleUpgrade Value => Upgrades[0];
    public double Coins => 12 * Math.Pow(1.12, Value.Level) * Factor;
    public double Seconds => 9 * Math.Pow(.96, Upgrades[1].Level);
    /// <summary>
    /// 0 below level 10, where nothing matches.
    /// </summary>
    public int LastMilestone => milestones.LastOrDefault(level => level <= Value.Level);
    public int NextMilestone => milestones.FirstOrDefault(level => level > Value.Level, milestones[^1]);
    /// <summary>
    /// Doubles per milestone reached: level 37 has passed 10 and 25, so 1 &lt;&lt; 2 gives 4.
    /// </summary>
    public int Factor => 1 << milestones.Count(level => level <= Value.Level);

    public static SampleBuilding[] All() =>
        [.. new[] { "Area_ObstacleCourse", "Area_Excercise", "Area_Snow", "Area_Jetpack", "Area_SpecOps" }.Select(name => new SampleBuilding(TrainingLots.Of(name)))];
}

public sealed class SampleUpgrade(string key, string icon, Colour colour, int level, int maximum, double price, double growth)
{
    public string Title => $"loc_idle_{key}";
    public string Description => $"loc_idle_{key}_description";
    public string Icon => icon;
    public Colour Colour => colour;
    public int Level { get; private set; } = level;
    public int UnlocksAt { get; init; }
    public bool TakesGems { get; init; }
    public bool IsMaximal => Level >= maximum;
    /// <summary>
    /// The gem upgrade costs 40 at level 0 and 67 at level 2, cut down from 67.6.
    /// </summary>
    public double Cost => Math.Floor(price * Math.Pow(growth, Level));

    public void Rise() => Level++;
}
