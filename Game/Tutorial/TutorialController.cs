using Engine;
using Template;

namespace Game;

/// <summary>
/// Gives the lessons, one at a time: the first whose conditions hold begins. Whatever a lesson has taken from the player, he gets
/// back when it ends, however it ends.
/// </summary>
public partial class TutorialController : Component
{
    /// <summary>No touch sends a text away sooner.</summary>
    public const float TAP_TIME = 1.8f;

    private const double LooksAgainAfter = 2;

    /// <summary>A step in which nobody can press anything never takes so long, unless something went wrong.</summary>
    private const double LongestWaitSeconds = 150;

    [Needed] public TutorialCharacter? tutorialCharacter;
    [Needed] public TextGraphic? tutorialText;
    [Needed] public UIBlocker? uiBlocker;
    [Needed] public SceneObject? arrow, tutorialNode;
    [Needed] public TutorialCanvasListener? canvasListener;

    private TutorialPhase[] tutorialPhases = [];

    private static Lesson Own => Host.Own<Lesson>();

    /// <summary>A lesson is being given: offers wait, and so does everything that would distract.</summary>
    public static bool active { get => Own.Runs; set => Own.Runs = value; }

    /// <summary>All lessons count as given. For bases that are filled by others than a player.</summary>
    public static bool SkipsLessons { get => Own.IsSkipped; set => Own.IsSkipped = value; }

    public IdleGameManager GameManager { get; private set; } = null!;
    public TutorialPhase? CurrentPhase { get; private set; }

    /// <summary>When the current step began.</summary>
    public float StateTime { get; set; }

    public IReadOnlyList<TutorialPhase> Phases => tutorialPhases;

    /// <summary>The player can do nothing but what the sergeant wants.</summary>
    public bool HoldsPlayer => enabled && CurrentPhase.Live?.CurrentState.Live is { inputEnabled: false };

    public bool IsFirstPhase => enabled && tutorialPhases.Length > 0 && CurrentPhase == tutorialPhases[0];

    /// <summary>The sergeant's words can be read.</summary>
    public bool Speaks => tutorialNode!.Active && canvasListener!.IsShown;

    public bool AllTutorialsDone => Array.TrueForAll(tutorialPhases, phase => phase.Complete);

    /// <summary>What the lesson has changed and not put right yet.</summary>
    internal LessonTraces Traces { get; private set; }

    internal void Leave(LessonTraces traces, bool areLeft) => Traces = areLeft ? Traces | traces : Traces & ~traces;

    // ---- Life ----

    protected override void CreateHook()
    {
        active = false;
        tutorialNode!.Active = false;
        arrow!.Active = false;
        enabled = false;
    }

    protected override void DestroyHook()
    {
        if (GameManager.Live is { } manager)
        {
            manager.CurrencyHasChanged -= OnCurrencyChanged;
            if (manager.GameMenuController.Live is { } menus)
                menus.TransitionDoneAction -= OnMenuChanged;
        }
        if (Traces.HasFlag(LessonTraces.Pause))
            Host.Clock.Scale = 1;
        active = false;
    }

    public void Setup(IdleTemplateGameManager gameManager)
    {
        GameManager = (IdleGameManager)gameManager;
        gameManager.CurrencyHasChanged -= OnCurrencyChanged;
        gameManager.CurrencyHasChanged += OnCurrencyChanged;
        gameManager.GameMenuController!.TransitionDoneAction -= OnMenuChanged;
        gameManager.GameMenuController.TransitionDoneAction += OnMenuChanged;
        var phases = new List<TutorialPhase>();
        Object.GetAll(phases);
        tutorialPhases = [.. phases];
        foreach (var phase in tutorialPhases)
            phase.Setup(this);
        GetNextPhase();
#if DEVELOPMENT
        GameManager.DebugManager.RegisterObject(new LessonDebug(this), "Lessons");
#endif
    }

    private void OnCurrencyChanged(double from, double to)
    {
        if (!active)
            GetNextPhase();
    }

    /// <summary>One lesson is about a building's menu, and the next coins may come long after it has opened.</summary>
    private void OnMenuChanged(GameMenu? opened)
    {
        if (opened.Live is BuildingMenu && !active)
            GetNextPhase();
    }

    /// <summary>Starts the first phase that is not complete and whose conditions hold.</summary>
    public void GetNextPhase()
    {
        // A delayed call may still come after the game has ended.
        if (GameManager.Live is null || !Object.ActiveInHierarchy || enabled || CurrentPhase.Live is { Complete: false })
            return;
        CurrentPhase = Array.Find(tutorialPhases, static phase => !phase.Complete && phase.ConditionsMet && phase.GetNextState());
        SetRunning(CurrentPhase.Live is not null);
    }

    private void SetRunning(bool runs)
    {
        enabled = runs;
        CheckUI();
        active = enabled;
    }

    private void CheckUI()
    {
        if (enabled != active)
            GameManager.SetSettingsButtonEnabled(!enabled);
    }

    // ---- Each frame ----

    protected override void LateFrameHook() => UpdateTutorialState();

    /// <summary>Menus ask for it right after a purchase, so that no second one slips in before the next step.</summary>
    public void UpdateTutorialState()
    {
        WatchMenus();
        if (tutorialNode!.ActiveInHierarchy && Host.Input.TouchSpan.Length > 0 && Host.Clock.Time - StateTime > TAP_TIME)
            canvasListener!.Hide();
        var runs = CurrentPhase.Live is { } phase && phase.UpdatePhase();
        if (runs && IsStuck())
        {
            CurrentPhase!.Abandon();
            runs = false;
        }
        if (!runs)
        {
            CurrentPhase = null;
            CleanUp();
            CallLater(nameof(GetNextPhase), LooksAgainAfter);
        }
        SetRunning(runs);
    }

    /// <summary>A step must not hold a player who has nothing to press.</summary>
    private bool IsStuck()
    {
        if (!HoldsPlayer)
            return false;
        var step = CurrentPhase!.CurrentState!;
        var reason = FocusIsLost ? "has lost the button that it points at"
            : focus.Live is null && Host.Clock.Time - StateTime > LongestWaitSeconds ? "waits for something that doesn't come" : null;
        if (reason is null)
            return false;
        Host.Log.Warning($"The lesson '{CurrentPhase.name}' ends early: its step '{step.id}' {reason}.");
        return true;
    }

    /// <summary>The rest of the phase still follows; after a restart it doesn't come again.</summary>
    public void MarkPhaseComplete()
    {
        if (CurrentPhase.Live is { } phase)
            phase.Complete = true;
    }

#if DEVELOPMENT
    /// <summary>Ends all lessons for good.</summary>
    internal void Skip()
    {
        foreach (var phase in tutorialPhases)
            phase.Complete = true;
        if (enabled)
            CurrentPhase!.Abandon();
    }

    /// <summary>Gives a lesson now, whether or not its time has come.</summary>
    internal void Begin(TutorialPhase phase)
    {
        if (enabled)
            CleanUp();
        GameManager.CloseAllMenus();
        // Fresh copies: conditions keep their counts.
        phase.states = phase.states.ConvertAll(static step =>
        {
            var nested = step.conditions.OfType<TutorialConditionAny>().SelectMany(static any => any.conditions);
            return (TutorialState)DataAsset.Copy([step, .. step.conditions, .. nested])[0];
        });
        phase.Setup(this);
        phase.Complete = false;
        phase.GetNextState();
        CurrentPhase = phase;
        SetRunning(true);
    }
#endif

    // ---- The sergeant ----

    public void SetText(string textId)
    {
        var text = GameManager.Localise(textId, "ftue");
        // Steps without a text have none on purpose.
        if (text.EndsWith(textId, StringComparison.Ordinal))
        {
            canvasListener!.Hide();
            return;
        }
        tutorialText!.text = text.Replace("{0}", GameManager.Localise(GameManager.WorldList[GameManager.World].id, "worlds"), StringComparison.Ordinal);
        tutorialNode!.Active = true;
        canvasListener!.Show();
    }

    public void SetCharacterPose(TutorialCharacter.Pose pose) => tutorialCharacter!.SetPose(pose);

    /// <summary>
    /// A lesson that holds the player may have waited for just this. Then the finger that bought it has to rise before it buys more.
    /// Words that come and go by themselves stop nobody.
    /// </summary>
    public static void UpgradeWasBought(IdleTemplateGameManager gameManager, UpgradeCell cell)
    {
        if (!active || gameManager.TutorialController.Live is not { } lessons)
            return;
        var before = lessons.CurrentPhase.Live?.CurrentState;
        lessons.UpdateTutorialState();
        if (before.Live is { inputEnabled: false } && lessons.CurrentPhase.Live?.CurrentState != before)
            cell.buyButton!.StopRepeat();
    }

    private sealed class Lesson
    {
        public bool Runs { get; set; }
        public bool IsSkipped { get; set; }
    }
}
