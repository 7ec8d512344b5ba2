using Halvik;

namespace Template;

/// <summary>
/// A shop for a currency that the game gives away. A game that wants one derives from it and says what is sold; money, goods and
/// the player's choices lie in the save.
/// </summary>
public abstract partial class TemplateStoreManager : Manager
{
    private const string CurrencyKey = "StoreManager_Currency", PurchasedKeyPrefix = "StoreManager_Purchased_", SelectedKeyPrefix = "StoreManager_Selected_";
    private const int DebugCurrency = 10000;

    private static readonly ProductClass[] classes = Enum.GetValues<ProductClass>();

    private List<Product>? cachedProductList;
    private Dictionary<ProductClass, List<Product>>? cachedProductMap;
    private Dictionary<ProductClass, int>? cachedProductsRemainingMap;

    public enum ProductClass
    {
        Basic,
        Premium,
        Special,
        Environment,
    }

    /// <summary>How many bought products of a class the player may wear at once.</summary>
    public enum SelectMode
    {
        None,
        Single,
        Multiple,
    }

    /// <summary>How many products a menu shows on a page.</summary>
    public enum PageMode
    {
        Nine,
        Four,
    }

    protected DebugManager? DebugManager { get; private set; }
    private SaveGameManager Save => ((SceneInitialiser)Initialiser!).SaveGameManager!;

    // ---- What a game decides ----

    /// <summary>One price for the whole class; 0 where each product has its own.</summary>
    public abstract int GetProductClassCost(ProductClass productClass);
    public abstract string GetProductClassTitle(ProductClass productClass);
    public abstract string GetProductClassSubtitle(ProductClass productClass);
    public abstract string CombinedMenuSubtitle { get; }
    public abstract string GetProductClassMenuSubtitle(ProductClass productClass);
    public abstract bool IsProductClassAvailable(ProductClass productClass);

    /// <summary>Such classes share one button in the menu.</summary>
    public abstract bool UseCombinedButtonForProductClass(ProductClass productClass);
    public abstract SelectMode GetProductClassSelectMode(ProductClass productClass);
    public abstract PageMode GetProductClassPageMode(ProductClass productClass);
    public abstract Engine.SceneObject? GetPurchaseEffectObject(ProductClass productClass);
    public abstract bool ShowPurchaseEffect(ProductClass productClass);
    public abstract int DefaultCurrency { get; }
    public abstract int RewardCurrency { get; }

    /// <summary>Everything the shop may sell, or nothing while that is not known yet.</summary>
    protected abstract List<Product>? Activate();

    // ---- Life ----

    protected override void OnInitialise()
    {
        base.OnInitialise();
        DebugManager = Initialiser!.AcquireManager<DebugManager>();
    }

    protected override void OnShutdown()
    {
        DebugManager = null;
        base.OnShutdown();
    }

    // ---- Money ----

    public int Currency
    {
        get => Save.GetInt(CurrencyKey, DefaultCurrency);
        set
        {
            var from = Currency;
            if (from == value)
                return;
            Save.SetInt(CurrencyKey, value);
            Save.Save();
            this.Trigger(new CurrencyChangeNotification(this, from, value));
        }
    }

    public bool DebugAddCurrency { set => AwardCurrency(DebugCurrency); }

    public void AwardCurrency(int amount) => Currency += amount;

    // ---- Goods ----

    /// <summary>Everything that can be had now.</summary>
    public IReadOnlyList<Product>? ProductList
    {
        get
        {
            if (cachedProductList is not null || Activate() is not { } products)
                return cachedProductList;
            cachedProductList = products.FindAll(product => product.Available);
            foreach (var one in classes)
            {
                if (IsProductClassAvailable(one) && GetProductClassCost(one) != 0 && GetProductClassSelectMode(one) == SelectMode.Single)
                    EnsureSelection(one);
            }
            return cachedProductList;
        }
    }

    public bool Available => ProductList is { Count: > 0 };

    /// <summary>Each class has an entry, if only an empty one.</summary>
    public IReadOnlyDictionary<ProductClass, List<Product>> ProductMap =>
        cachedProductMap ??= classes.ToDictionary(one => one, one => (ProductList ?? []).Where(product => product.Class == one).ToList());

    /// <summary>How many of each class are still to be bought. Classes without products are missing.</summary>
    public IReadOnlyDictionary<ProductClass, int> ProductsRemainingMap =>
        cachedProductsRemainingMap ??= ProductMap.Where(static entry => entry.Value.Count > 0).ToDictionary(static entry => entry.Key, static entry => entry.Value.Count(static product => !product.Purchased));

    public bool HasProductsOfClass(ProductClass productClass) => ProductMap[productClass].Count > 0;
    public bool ProductClassHasIndividualCost(ProductClass productClass) => GetProductClassCost(productClass) == 0;
    public bool IsProductClassAffordable(ProductClass productClass) => Currency >= GetProductClassCost(productClass);

    /// <summary>Only for classes that have products.</summary>
    public int GetAffordableProductCount(ProductClass productClass) => GetProductClassCost(productClass) is not 0 and var cost
        ? Math.Min(ProductsRemainingMap[productClass], Currency / cost)
        : ProductMap[productClass].Count(product => !product.Purchased && Currency >= product.IndividualCost);

    // ---- Buttons of a menu ----

    public bool ShowCombined => classes.Any(IsCombined);
    public bool ShowProductClass(ProductClass productClass) => HasProductsOfClass(productClass) && !UseCombinedButtonForProductClass(productClass);

    public void ForEachCombined(Action<ProductClass> action)
    {
        foreach (var one in classes.Where(IsCombined))
            action(one);
    }

    /// <summary>What the shared button leads to: the dearest class that the player can pay, else the dearest of all.</summary>
    public ProductClass CombinedProductClass
    {
        get
        {
            var priced = classes.Where(one => IsCombined(one) && GetProductClassCost(one) > 0).OrderByDescending(GetProductClassCost).ToList();
            return priced.Count == 0 ? throw new InvalidOperationException("No class with a price shares the button.") : priced.Exists(IsProductClassAffordable) ? priced.Find(IsProductClassAffordable) : priced[0];
        }
    }

    private bool IsCombined(ProductClass productClass) => HasProductsOfClass(productClass) && UseCombinedButtonForProductClass(productClass);

    // ---- What the player wears ----

    public Product? GetSelectedProduct(ProductClass productClass) => GetProductClassSelectMode(productClass) is SelectMode.Single
        ? ProductMap[productClass].Find(static product => product.Selected)
        : throw new ArgumentException($"Product class: {productClass}: mode: {GetProductClassSelectMode(productClass)}: does not have a single selected product");

    public List<Product> GetSelectedProducts(ProductClass productClass) => GetProductClassSelectMode(productClass) is not SelectMode.None
        ? ProductMap[productClass].FindAll(static product => product.Selected)
        : throw new ArgumentException($"Product class: {productClass}: mode: {SelectMode.None}: cannot have selected items");

    private void EnsureSelection(ProductClass productClass)
    {
        var products = cachedProductList!.FindAll(product => product.Class == productClass);
        if (!products.Exists(static product => product.Selected) && products.Find(static product => product.Purchased) is { } first)
            first.Selected = true;
    }

    /// <summary>The player has more or less to spend.</summary>
    public class CurrencyChangeNotification(TemplateStoreManager manager, int from, int to) : BaseNotification
    {
        public TemplateStoreManager Manager => manager;
        public int From => from;
        public int To => to;
    }
}

/// <summary>Nobody sends it yet.</summary>
public class NotificationStoreChange : BaseNotification;
