#if DEVELOPMENT
using System.Globalization;
using Game;
using Halvik;

namespace Template;

/// <summary>
/// Runs the base from the debug menu: it asks and buys exactly as the game's own menus do, and says why something is refused.
/// </summary>
internal sealed class EconomyDebug(IdleGameManager game)
{
    private const string GemItems = "Gem items";

    private readonly IdleGameManager game = game;

    [DebugManager.Option("Coins", order: 1)] public string Coins => Text(game.Currency);
    [DebugManager.Option("Gems", order: 3)] public string Gems => Text(game.HardCurrency);
    [DebugManager.Option("Group", order: 5)] public string Group => game.Initialiser.CurrentExperiment.ModeName ?? "";
    [DebugManager.Option("World", order: 6)] public string World => game.WorldList[game.World].world;

    [DebugManager.Option("Last absence", order: 8)]
    public string Absence => game.LastAbsence is var (away, paid, maximum, pay)
        ? $"{Time(away)} away, {Time(paid)} paid of {Time(maximum)} at most: {Text(pay)} coins" : "";

    [DebugManager.Option("Answer", order: 0)] public string Answer { get; private set; } = "-";

    [DebugManager.Option("Add coins", order: 2)]
    public void AddCoins() => game.DebugMoney = game.Currency + Math.Max(game.GetOfflineReward(3600), 1000);

    [DebugManager.Option("Add gems", order: 4)]
    public void AddGems() => game.DebugHardMoney = game.HardCurrency + 100;

    [DebugManager.Option("Next area", order: 9)]
    public string NextArea => Next() is { } area ? $"{area}: {Text(game.GetAreaUnlockCost(area))} coins, {game.CanUnlockArea(area)}" : "all are open";

    [DebugManager.Option("Open it", order: 10)]
    public void OpenArea()
    {
        if (Next() is not { } area)
            Answer = "All areas are open.";
        else if (game.CanUnlockArea(area) is not IdleTemplateGameManager.AreaUnlockState.CanUnlock and var state)
            Answer = $"{area}: {state}";
        else
            Do(() => game.UnlockArea(area), $"{area} is open.");
    }

    [DebugManager.Option("Next world", order: 7)]
    public void TakeNextWorld()
    {
        if (!game.PrestigeEnabled)
            Answer = "Only the groups PrestigeMap1 and PrestigeMap2 change worlds. Start with --group.";
        else if (game.World + 1 >= game.WorldCount)
            Answer = "This is the last world.";
        else if (game.WorldList[game.World + 1].unlockCost is var cost && cost > game.Currency)
            Answer = $"The next world costs {Text(cost)} coins.";
        else
            Do(() => game.SelectWorld(game.World + 1), $"Welcome to {game.WorldList[game.World + 1].world}.");
    }

    [DebugManager.Option("Place", order: 11), DebugManager.Values(nameof(Places))]
    public string Place { get; set; } = nameof(AreaId.Area_Excercise);

    [DebugManager.Option("Levels", order: 12)]
    public IEnumerable<object> Levels => Place == GemItems ? game.HardCurrencyItemList.ConvertAll(item => new ItemLine(this, item)) : UpgradesOf(Place).Select(upgrade => new LevelLine(this, upgrade, Place));

    private IEnumerable<string> Places =>
    [
        .. game.GetAreas().Where(area => game.GetAreaUnlocked(area)), nameof(AreaId.BusStop),
        .. game.gateModifierList.Take(game.GetUpgradeLevel(IdleUpgrade.Input3Modifier) + 1).Select(gate => gate.id.ToString()), GemItems,
    ];

    private static IdleUpgrade[] UpgradesOf(string place) => place switch
    {
        nameof(AreaId.BusStop) => [IdleUpgrade.InputRate, IdleUpgrade.InputCapacity1, IdleUpgrade.Input3Modifier],
        _ when place.StartsWith("Gate_", StringComparison.Ordinal) => [IdleUpgrade.Input3Rate],
        _ => [IdleUpgrade.Product, IdleUpgrade.ProcessingRate, IdleUpgrade.ProcessingCapacity1, IdleUpgrade.ProcessingCapacity2, IdleUpgrade.PremiumProductMultiplier],
    };

    private string? Next() => game.GetAreas().FirstOrDefault(area => !game.IsSpecialOfferArea(area) && !game.GetAreaUnlocked(area));

    private void Do(Action purchase, string success)
    {
        try
        {
            purchase();
            Answer = success;
        }
        catch (InvalidOperationException refusal)
        {
            Answer = refusal.Message;
        }
    }

    private static string Text(double number) => number < 1e15 ? number.ToString("#,0.##", CultureInfo.InvariantCulture) : number.ToString("0.###e0", CultureInfo.InvariantCulture);
    private static string Time(int seconds) => TimeSpan.FromSeconds(seconds).ToString("c", CultureInfo.InvariantCulture);

    /// <summary>An upgrade of the chosen place.</summary>
    private sealed class LevelLine(EconomyDebug owner, IdleUpgrade upgrade, string place)
    {
        private readonly IdleGameManager game = owner.game;

        /// <summary>The number of gates belongs to the whole base.</summary>
        private bool IsOfTheBase => upgrade == IdleUpgrade.Input3Modifier;
        private bool HasNext => IsOfTheBase ? game.CanUpgrade(upgrade, ignoreCost: true) : game.CanUpgrade(upgrade, place, ignoreCost: true);
        private double Cost => IsOfTheBase ? game.GetUpgradeCost(upgrade) : game.GetUpgradeCost(upgrade, place, game.World, game.Zone);

        [DebugManager.Option("")]
        public string Line
        {
            get
            {
                var level = IsOfTheBase ? game.GetUpgradeLevel(upgrade) : game.GetUpgradeLevel(upgrade, place, game.World, game.Zone);
                var price = HasNext ? $"next {Text(Cost)} {(upgrade == IdleUpgrade.PremiumProductMultiplier ? "gems" : "coins")}" : "the last";
                return $"{upgrade}: level {level}, {price}, {Value}";
            }
        }

        [DebugManager.Option("Buy a level", order: 1)]
        public void Buy()
        {
            if (!HasNext)
                owner.Answer = $"{upgrade} is at its last level.";
            else if (!(IsOfTheBase ? game.CanUpgrade(upgrade) : game.CanUpgrade(upgrade, place)))
                owner.Answer = $"{upgrade} costs {Text(Cost)}.";
            else
                owner.Do(Purchase, $"{upgrade} has a new level.");
        }

        private string Value => upgrade switch
        {
            IdleUpgrade.Product or IdleUpgrade.PremiumProductMultiplier => $"pays {Text(game.GetProductValue(place))}",
            IdleUpgrade.InputRate or IdleUpgrade.Input3Rate or IdleUpgrade.ProcessingRate => $"takes {game.GetTime(upgrade, place):0.##} s",
            IdleUpgrade.Input3Modifier => $"{game.GetUpgradeLevel(upgrade) + 1} gates",
            _ => $"holds {game.GetCapacity(upgrade, place)}",
        };

        private void Purchase()
        {
            if (IsOfTheBase)
                game.Upgrade(upgrade);
            else if (upgrade == IdleUpgrade.PremiumProductMultiplier)
                game.UpgradePremium(place);
            else
                game.Upgrade(upgrade, place);
        }
    }

    private sealed class ItemLine(EconomyDebug owner, MetaDataStorageIdleHardCurrencyItem item)
    {
        private readonly IdleGameManager game = owner.game;

        [DebugManager.Option("")]
        public string Line
        {
            get
            {
                var level = game.GetHardCurrencyItemLevel(item);
                var price = level < item.LevelCount - 1 ? $"next {Text(game.GetHardCurrencyItemUpgradeCost(item))} gems" : "the last";
                return $"{item.id}: level {level}, {price}, x {game.GetHardCurrencyItemMultiplier(item):0.##} + {game.GetHardCurrencyItemOffset(item)}";
            }
        }

        [DebugManager.Option("Buy a level", order: 1)]
        public void Buy() => owner.Do(() => game.UpgradeHardCurrencyItem(item), $"{item.id} has a new level.");
    }
}
#endif
