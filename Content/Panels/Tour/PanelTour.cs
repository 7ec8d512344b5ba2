using Engine;
using Halvik;
using Halvik.Ui;
using Template;

namespace Content.Panels;

/// <summary>Leads through the sample panels: opens one over the other, and Escape or the close button leads back.</summary>
public class PanelTour : Manager
{
    private const string Prefix = "panel-";

    private readonly List<TourPage> open = [], leaving = [];
    private readonly Queue<string> wanted = new();
    private TemplateUiManager ui = null!;
    private bool isOpening;

    private static Dictionary<string, Action<PanelTour, Action<TourPage>>> Pages => Host.Own<Book>().Pages;

    /// <summary>What the made-up player owns; all pages share it.</summary>
    public TourPurse Purse { get; } = new();
    public TourPlayer Player { get; } = new();
    public TemplateUiManager Ui => ui;
    public TemplateDataManager Texts { get; private set; } = null!;
    public RewardFlights Rewards => Host.Scenes.Find<RewardFlights>()!;

    /// <summary>
    /// Registers a page: its panel, and a scene of its own that starts with it. Pages without a description are reached from others only.
    /// </summary>
    public static void Page<TPage, TData>(string name, string description, Func<TData, SceneObject> build)
        where TPage : TourPage where TData : UiDataStorageNodePanel, new()
    {
        PanelScenes.Register(Prefix + name, "", build, SharedNodes.Storage);
        Host.Scenes.Register("panels-" + name, description, () => TourScene.Build(name), SceneData.In("panels"));
        Pages[name] = (tour, opened) => tour.Load<TPage>(name, opened);
    }

    public void Open(string name)
    {
        if (isOpening || open.Exists(page => page.Name == Prefix + name))
            return;
        // A panel exists only once: one on its way out makes room at once.
        if (leaving.Find(page => page.Name == Prefix + name) is { } old)
            End(old);
        Pages[name](this, Show);
    }

    public bool CanGoBack => open.Count > 1;

    public static IEnumerable<string> Names => Pages.Keys;

    public bool IsOnTop(TourPage page) => open.Count > 0 && open[^1] == page;

    /// <summary>Opens pages one over the other, as if a player had gone there.</summary>
    public void OpenAll(IEnumerable<string> names)
    {
        foreach (var name in names)
            wanted.Enqueue(name);
    }

    /// <summary>Closes the page on top. The first one stays.</summary>
    public void Back()
    {
        if (isOpening || open.Count <= 1)
            return;
        var page = open[^1];
        open.RemoveAt(open.Count - 1);
        Leave(page);
        open[^1].Cover(false);
        open[^1].ShowPurse();
    }

    /// <summary>Closes this page if it still lies on top.</summary>
    public void Close(TourPage page)
    {
        if (IsOnTop(page))
            Back();
    }

    /// <summary>All texts on the screen change to another language, which is remembered.</summary>
    public void Speak(string language)
    {
        Locale.Language = language;
        Texts.LanguageChanged();
        ui.LanguageChanged();
    }

    /// <summary>Coins, gems and trophies reach the player, and all open pages show it.</summary>
    public void Earn(string kind, double amount)
    {
        Purse.Add(kind, amount);
        foreach (var page in open)
            page.ShowPurse();
    }

    private void Leave(TourPage page)
    {
        leaving.Add(page);
        page.Leave(() => End(page));
    }

    private void End(TourPage page)
    {
        if (leaving.Remove(page))
            page.Close();
    }

    protected override void OnRegister()
    {
        base.OnRegister();
        ui = Initialiser!.AcquireManager<TemplateUiManager>();
        Texts = Initialiser.AcquireManager<TemplateDataManager>();
        Initialiser.AcquireManager<UiSoundManager>();
        ui.SetDataMananger(Texts);
        RegisterForUpdate(UpdateType.Update);
    }

    protected override UpdateState OnUpdate()
    {
        if (!isOpening && wanted.TryDequeue(out var next))
            Open(next);
        if (Host.Input.BackDown && Host.Input.TypingIn is null && open is [.., { CanBeLeft: true }])
            Back();
        for (var i = 0; i < open.Count; i++)
            open[i].Frame(ui.DeltaTime);
        return UpdateState.Updating;
    }

    private void Show(TourPage page)
    {
        page.Tour = this;
        if (open.Count > 0)
            open[^1].Cover(true);
        open.Add(page);
        page.Begin();
        page.Enter();
    }

    private void Load<TPage>(string name, Action<TourPage> opened) where TPage : TourPage
    {
        isOpening = true;
        var operation = new DefaultAsynchronousOperation<TPage>(page =>
        {
            isOpening = false;
            opened(page);
        });
        operation.failedAction += _ => isOpening = false;
        operation.exceptionAction += _ => isOpening = false;
        operation.cancelAction += () => isOpening = false;
        ui.Load(Prefix + name, operation);
    }

    private sealed class Book
    {
        public Dictionary<string, Action<PanelTour, Action<TourPage>>> Pages { get; } = [];
    }
}

/// <summary>Coins and gems that nobody has to earn.</summary>
public sealed class TourPurse
{
    public double Coins { get; set; } = 12_450_000;
    public double Gems { get; set; } = 1280;
    public double Trophies { get; set; } = 342;

    public void Add(string kind, double amount)
    {
        switch (kind)
        {
            case "coin": Coins += amount; break;
            case "gem": Gems += amount; break;
            case "trophy": Trophies += amount; break;
        }
    }

    public bool Pay(double amount, bool inGems = false)
    {
        if (amount > (inGems ? Gems : Coins))
            return false;
        Add(inGems ? "gem" : "coin", -amount);
        return true;
    }
}
