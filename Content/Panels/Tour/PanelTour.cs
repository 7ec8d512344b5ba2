using Engine;
using Halvik;
using Halvik.Ui;
using Template;

namespace Content.Panels;

/// <summary>Leads through the sample panels: opens one over the other, and Escape or the close button leads back.</summary>
public class PanelTour : Manager
{
    private static readonly Dictionary<string, Action<PanelTour>> pages = [];

    private readonly Stack<TourPage> open = new();
    private TemplateUiManager ui = null!;
    private bool isOpening;

    /// <summary>What the made-up player owns; all pages share it.</summary>
    public TourPurse Purse { get; } = new();
    public TemplateUiManager Ui => ui;

    /// <summary>
    /// Registers a page: its panel, and a scene of its own that starts with it. Pages without a description are reached from others only.
    /// </summary>
    public static void Page<TPage, TData>(string name, string description, Func<TData, SceneObject> build)
        where TPage : TourPage where TData : UiDataStorageNodePanel, new()
    {
        PanelScenes.Register("panel-" + name, "", build, SharedNodes.Storage);
        Host.Scenes.Register("panels-" + name, description, () => TourScene.Build(name));
        pages[name] = tour => tour.Load<TPage>(name);
    }

    public void Open(string name)
    {
        if (!isOpening)
            pages[name](this);
    }

    /// <summary>Closes the page on top. The first one stays.</summary>
    public void Back()
    {
        if (isOpening || open.Count <= 1)
            return;
        var page = open.Pop();
        page.Leave(() => page.Close());
        open.Peek().Return();
    }

    protected override void OnRegister()
    {
        base.OnRegister();
        ui = Initialiser!.AcquireManager<TemplateUiManager>();
        RegisterForUpdate(UpdateType.Update);
    }

    protected override UpdateState OnUpdate()
    {
        if (Host.Input.BackDown && Host.Input.TypingIn is null)
            Back();
        foreach (var page in open)
            page.Frame(ui.DeltaTime);
        return UpdateState.Updating;
    }

    private void Load<TPage>(string name) where TPage : TourPage
    {
        isOpening = true;
        var operation = new DefaultAsynchronousOperation<TPage>(page =>
        {
            isOpening = false;
            page.Tour = this;
            open.Push(page);
            page.Begin();
            page.Enter();
        });
        operation.failedAction += _ => isOpening = false;
        operation.exceptionAction += _ => isOpening = false;
        operation.cancelAction += () => isOpening = false;
        ui.Load("panel-" + name, operation);
    }
}

/// <summary>Coins and gems that nobody has to earn.</summary>
public sealed class TourPurse
{
    public double Coins { get; set; } = 12_450_000;
    public double Gems { get; set; } = 1280;
    public int Trophies { get; set; } = 342;

    public bool Pay(double coins)
    {
        if (coins > Coins)
            return false;
        Coins -= coins;
        return true;
    }
}
