using System.Diagnostics;
using Halvik;

namespace Template;

/// <summary>
/// Coins and gems, and rewards that were granted but not collected yet. The purchase manager keeps the balances;
/// here they are remembered, because everything asks for them all the time.
/// </summary>
internal sealed class Purse(IdleTemplateGameManager game)
{
    private const string GemsAreMergedKey = "HardCurrencyPatched_1.5.0";
    private const string DeferredCoinsKey = "IdleGameManager_DeferredSoftCurrency";
    private const string DeferredGemsKey = "IdleGameManager_DeferredHardCurrency";

    private readonly List<IdleTemplateGameManager.DeferredChange> open = [];
    private double? coins, gems, deferredCoins, deferredGems;

    private SaveGameManager Save => game.SaveGameManager;

    public double Coins
    {
        get => coins ??= game.PurchaseManager.GetCurrency(BaseTemplateGameManager.CurrencyType.Soft,
            Save.GetDouble(CoinsKey(game.World), game.GetStartingCurrency(game.World)));
        set
        {
            if (coins == value)
                return;
            var previous = coins ?? value;
            if (double.IsNaN(value) || value < 0)
                Report("Currency", value, previous);
            if (double.IsNaN(value))
                return;
            if (value < previous)
            {
                game.SeasonalPassManager.SoftCurrencyPurchaseMade(value - previous);
                game.SeasonalPassManager.SoftCurrencySpent(value - previous);
            }
            game.PurchaseManager.SetCurrency(BaseTemplateGameManager.CurrencyType.Soft, Math.Max(value, 0), delayNotify: false);
        }
    }

    /// <summary>Whole ones, as their counter shows them: an earlier version left fractions in saves.</summary>
    public double Gems
    {
        get => gems ??= Math.Floor(ReadGems());
        set
        {
            if (gems == value)
                return;
            var previous = gems ?? value;
            if (double.IsNaN(value))
            {
                Report("Hard currency", value, previous);
                return;
            }
            if (value < previous)
                game.SeasonalPassManager.HardCurrencyPurchaseMade(value - previous);
            game.PurchaseManager.SetCurrency(BaseTemplateGameManager.CurrencyType.Hard, value, delayNotify: false);
        }
    }

    public double DeferredCoins
    {
        get => deferredCoins ??= Save.GetDouble(DeferredCoinsKey + game.GetKeySuffix(game.World));
        set => SetDeferred(ref deferredCoins, DeferredCoins, value, DeferredCoinsKey);
    }

    public double DeferredGems
    {
        get => deferredGems ??= Save.GetDouble(DeferredGemsKey + game.GetKeySuffix(game.World));
        set => SetDeferred(ref deferredGems, DeferredGems, value, DeferredGemsKey);
    }

    public void CoinsHaveChanged(double value) => coins = value;
    public void GemsHaveChanged(double value) => gems = Math.Floor(value);

    /// <summary>A reward that waits for the player.</summary>
    public void Open(IdleTemplateGameManager.DeferredChange change) => open.Add(change);

    public void Close(IdleTemplateGameManager.DeferredChange change) => open.Remove(change);

    /// <summary>
    /// Pays all that is deferred. Rewards that still wait are released themselves, so that their popups cannot pay a second time.
    /// </summary>
    public void Settle()
    {
        using var hold = Save.HoldWrites();
        while (open.Count > 0)
            open[^1].Release();
        game.Currency += game.DeferredCurrency;
        game.DeferredCurrency = 0;
        game.HardCurrency += game.DeferredHardCurrency;
        game.DeferredHardCurrency = 0;
    }

    /// <summary>Leaves the coins of the present world in it. The next one has its own; gems come along.</summary>
    public void LeaveWorld()
    {
        Settle();
        Save.SetDouble(CoinsKey(game.World), Coins);
        game.PurchaseManager.ForgetCurrency(BaseTemplateGameManager.CurrencyType.Soft);
        coins = deferredCoins = deferredGems = null;
    }

    private double ReadGems()
    {
        var read = game.PurchaseManager.GetCurrency(BaseTemplateGameManager.CurrencyType.Hard, Save.GetDouble(GemsKey(0), game.GetStartingHardCurrency(0)));
        if (Save.GetBoolean(GemsAreMergedKey))
            return read;
        // Earlier versions kept gems for each world. Their sum is stored at once: its parts are gone from then on.
        var merged = read;
        for (var world = 1; world < game.WorldCount; world++)
        {
            merged += Save.GetDouble(GemsKey(world));
            Save.SetDouble(GemsKey(world), 0);
        }
        Save.SetBoolean(GemsAreMergedKey, true);
        gems = read;
        game.PurchaseManager.SetCurrency(BaseTemplateGameManager.CurrencyType.Hard, merged, delayNotify: false);
        return merged;
    }

    private void SetDeferred(ref double? held, double previous, double value, string key)
    {
        if (previous == value)
            return;
        // Rounding errors may leave a tiny rest, even below 0.
        held = Math.Max(value, 0);
        Save.SetDouble(key + game.GetKeySuffix(game.World), held.Value);
    }

    private string CoinsKey(int world) => IdleTemplateGameManager.GameManagerCurrencyKey + game.GetKeySuffix(world);
    private string GemsKey(int world) => IdleTemplateGameManager.GameManagerHardCurrencyKey + game.GetKeySuffix(world);

    private void Report(string name, double value, double previous)
    {
        // Names of methods only: what is sent must not tell where this machine keeps its files.
        var callers = new StackTrace(1, fNeedFileInfo: false).GetFrames().Select(frame => frame.GetMethod()).OfType<System.Reflection.MethodBase>()
            .Select(method => $"{method.DeclaringType?.Name}.{method.Name}");
        game.AnalyticsManager.LogDebugEvent(string.Create(System.Globalization.CultureInfo.InvariantCulture,
            $"{name} went negative. Current currency = {value} Previous currency =  {previous} Stack Trace {string.Join(" < ", callers)}"));
    }
}
