namespace Template;

public partial class PurchaseManager
{
    // Who listens by an action of its own is remembered with the filter that listens in its place.
    private readonly Dictionary<Delegate, Action<string, double, double>> currencyChangeActionMap = [];
    private readonly Dictionary<Delegate, Action<string, double, double>> worldCurrencyChangeActionMap = [];

    /// <summary>The currency's id, its old and its new value.</summary>
    public event Action<string, double, double>? CurrencyHasChanged
    {
        add => currencies.HaveChanged += value;
        remove => currencies.HaveChanged -= value;
    }

    /// <summary>What the player owns. An amount that was never written becomes the default.</summary>
    public double GetCurrency(string id, double defaultValue) => currencies.Get(id, defaultValue);

    /// <summary>With a delay the news waits until the handle is disposed of; no handle means no change.</summary>
    public IDisposable? SetCurrency(string id, double value, bool delayNotify) => currencies.Set(id, value, delayNotify);

    /// <summary>Nobody hears of it: the amount is not spent, it stays behind in another world.</summary>
    public void ForgetCurrency<T>(T value) where T : struct, Enum => currencies.Forget(GetEnumId(value));

    /// <summary>Adds or takes an amount, and reports it as earned or spent.</summary>
    public IDisposable? SetCurrencyRelative(
        string id, TemplateAnalyticsManager.ResourceItemType itemType, string itemId, double value, bool delayNotify)
    {
        if (value != 0)
        {
            var flow = value > 0 ? TemplateAnalyticsManager.Flow.Source : TemplateAnalyticsManager.Flow.Sink;
            Initialiser!.GetManager<TemplateAnalyticsManager>()!.LogResourceEvent(flow, itemType, itemId, Math.Abs(value), id);
        }
        return SetCurrency(id, GetCurrency(id, 0) + value, delayNotify);
    }

    // ---- The same for the values of an enumeration ----

    /// <summary>Such as "CurrencyType.Soft".</summary>
    public static string GetEnumId<T>(T value) where T : struct, Enum => EnumIds<T>.Of(value);

    /// <summary>Such as "World:2:CurrencyType.Soft".</summary>
    public static string GetWorldEnumId<T>(int world, T value) where T : struct, Enum => EnumIds<T>.Of(world, value);

    /// <summary>The value's name in an id of this enumeration.</summary>
    public static bool GetEnumVaue<T>(string id, out string value) where T : struct, Enum => EnumIds<T>.TrySplit(id, out value);

    public double GetCurrency<T>(T value, double defaultValue) where T : struct, Enum => GetCurrency(GetEnumId(value), defaultValue);

    public double GetWorldCurrency<T>(int world, T value, double defaultValue) where T : struct, Enum =>
        GetCurrency(GetWorldEnumId(world, value), defaultValue);

    public IDisposable? SetCurrency<T>(T value, double amount, bool delayNotify) where T : struct, Enum =>
        SetCurrency(GetEnumId(value), amount, delayNotify);

    public IDisposable? SetWorldCurrency<T>(int world, T value, double amount, bool delayNotify) where T : struct, Enum =>
        SetCurrency(GetWorldEnumId(world, value), amount, delayNotify);

    public IDisposable? SetCurrencyRelative<T>(
        T value, TemplateAnalyticsManager.ResourceItemType itemType, string itemId, double amount, bool delayNotify) where T : struct, Enum =>
        SetCurrencyRelative(GetEnumId(value), itemType, itemId, amount, delayNotify);

    public IDisposable? SetWorldCurrencyRelative<T>(
        int world, T value, TemplateAnalyticsManager.ResourceItemType itemType, string itemId, double amount, bool delayNotify) where T : struct, Enum =>
        SetCurrencyRelative(GetWorldEnumId(world, value), itemType, itemId, amount, delayNotify);

    /// <summary>The action hears the old and the new value.</summary>
    public void RegisterCurrencyChangedAction<T>(T value, Action<double, double> action) where T : struct, Enum
    {
        var enumId = GetEnumId(value);
        Listen(currencyChangeActionMap, action, (id, previous, current) =>
        {
            if (id == enumId)
                action(previous, current);
        });
    }

    public void UnregisterCurrencyChangedAction(Action<double, double> action) => Forget(currencyChangeActionMap, action);

    /// <summary>The action hears the world, the old and the new value.</summary>
    public void RegisterWorldCurrencyChangedAction<T>(T value, Action<int, double, double> action) where T : struct, Enum
    {
        var enumId = GetEnumId(value);
        Listen(worldCurrencyChangeActionMap, action, (id, previous, current) =>
        {
            if (EnumIds<T>.TryGetWorld(id, enumId, out var world))
                action(world, previous, current);
        });
    }

    public void UnregisterWorldCurrencyChangedAction(Action<int, double, double> action) => Forget(worldCurrencyChangeActionMap, action);

    private void Listen(Dictionary<Delegate, Action<string, double, double>> map, Delegate? action, Action<string, double, double> filter)
    {
        map.Add(Present(action), filter);
        CurrencyHasChanged += filter;
    }

    private void Forget(Dictionary<Delegate, Action<string, double, double>> map, Delegate? action)
    {
        if (map.Remove(Present(action), out var filter))
            CurrencyHasChanged -= filter;
    }

    private static TAction Present<TAction>(TAction? action) where TAction : Delegate =>
        action ?? throw new ArgumentException("Action cannot be null", nameof(action));
}
