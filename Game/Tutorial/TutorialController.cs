using Engine;
using Template;

namespace Game;

/// <summary>
/// Leads new players through their first minute and some short lessons later. It waits for the player as long as he likes, but
/// never for nothing: whatever a lesson has taken from him, he gets back when it ends, however it ends.
/// </summary>
public partial class TutorialController : Component
{
    /// <summary>So long a text stays, whatever is touched.</summary>
    public const float TAP_TIME = 1.8f;

    private const double LooksAgainAfter = 2;

    /// <summary>Nobody is interrupted between two taps.</summary>
    private const double ShortestPause = 5;

    /// <summary>So long the office may call before other lessons begin all the same.</summary>
    private const double OfficeGoesFirst = 120;

    /// <summary>A player who has pressed nothing for so long is called again, and each time later: perhaps he only wants to watch.</summary>
    private const double Patience = 10;

    /// <summary>A popup or the store has made him stop.</summary>
    private const double SpeaksAgainAfter = 1;

    /// <summary>A step in which nobody can press anything never takes so long, unless something went wrong.</summary>
    private const double LongestWait = 150;

    [Needed] public TutorialCharacter? tutorialCharacter;
    [Needed] public TextGraphic? tutorialText;
    [Needed] public UIBlocker? uiBlocker;
    [Needed] public SceneObject? arrow, tutorialNode;
    [Needed] public Box? bubble;
    [Needed] public TutorialCanvasListener? canvasListener;

    private TutorialPhase[] tutorialPhases = [];
    private bool isSettingUp;
    private double quietSince, patience;
    private Management? office;

    private static Lesson Own => Host.Own<Lesson>();

    /// <summary>A lesson is being given: offers wait, and so does everything that would distract.</summary>
    public static bool active { get => Own.Runs; set => Own.Runs = value; }

    /// <summary>The lesson wants something of the player, so whatever else would have his attention waits.</summary>
    public static bool Asks => Own.Runs && !Own.OnlyTells;

    /// <summary>All lessons count as given. For bases that are filled by others than a player.</summary>
    public static bool SkipsLessons { get => Own.IsSkipped; set => Own.IsSkipped = value; }

    public IdleGameManager GameManager { get; private set; } = null!;
    public TutorialPhase? CurrentPhase
    {
        get;
        private set => (field, Own.OnlyTells) = (value, value.Live is { onlyTells: true });
    }

    /// <summary>When the current step began.</summary>
    public float StateTime
    {
        get;
        set => (field, patience) = (value, Patience);
    }

    public IReadOnlyList<TutorialPhase> Phases => tutorialPhases;

    /// <summary>The player looks at something that the lesson isn't about.</summary>
    internal bool IsCovered => GameManager.DisplayingMenu || GameManager.IapVisible
        || GameManager.GameMenuController.Live is { MenuFullyClosed: false } && CurrentPhase.Live is { IsAboutWorld: true };

    /// <summary>The player can do nothing but what the sergeant wants.</summary>
    public bool HoldsPlayer => enabled && CurrentPhase.Live?.CurrentState.Live is { inputEnabled: false };

    public bool IsFirstPhase => enabled && tutorialPhases.Length > 0 && CurrentPhase == tutorialPhases[0];
    public bool AllTutorialsDone => Array.TrueForAll(tutorialPhases, phase => phase.Complete);

    /// <summary>Whether this one counts as given, however it ended. Players without lessons wait for none.</summary>
    public bool HasGiven(string lesson)
    {
        foreach (var phase in tutorialPhases)
        {
            if (phase.name == lesson)
                return phase.Complete;
        }
        return true;
    }

    /// <summary>What the lesson has changed and not put right yet.</summary>
    internal LessonTraces Traces { get; private set; }

    internal void Leave(LessonTraces traces, bool areLeft) => Traces = areLeft ? Traces | traces : Traces & ~traces;

    /// <summary>The player hesitates, and is called again.</summary>
    public event Action? CallsAgain;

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
            manager.CurrencyHasChanged -= OnCurrencyChanged;
        if (Traces.HasFlag(LessonTraces.Pause))
            Host.Clock.Scale = 1;
        active = false;
    }

    public void Setup(IdleTemplateGameManager gameManager)
    {
        GameManager = (IdleGameManager)gameManager;
        gameManager.CurrencyHasChanged -= OnCurrencyChanged;
        gameManager.CurrencyHasChanged += OnCurrencyChanged;
        var phases = new List<TutorialPhase>();
        Object.GetAll(phases);
        tutorialPhases = [.. phases];
        foreach (var phase in tutorialPhases)
            phase.Setup(this);
        isSettingUp = true;
        // An older game knows many lessons already: one write for all of them.
        using (GameManager.SaveGameManager.HoldWrites())
            GetNextPhase();
        isSettingUp = false;
#if DEVELOPMENT
        GameManager.DebugManager.RegisterObject(new LessonDebug(this), "Lessons");
#endif
    }

    private void OnCurrencyChanged(double from, double to)
    {
        if (!active)
            GetNextPhase();
    }

    /// <summary>Starts the first phase that is not complete and whose time has come.</summary>
    public void GetNextPhase()
    {
        // A game that has ended switches its lessons off, but not what they wanted to do later.
        if (GameManager.Live is null || !Object.ActiveInHierarchy || enabled || CurrentPhase.Live is { Complete: false })
            return;
        CurrentPhase = null;
        var isPutOff = false;
        foreach (var phase in tutorialPhases)
        {
            if (!phase.Complete && phase.isKnown(GameManager))
                phase.Complete = true;
            if (phase.Complete || !phase.ConditionsMet)
                continue;
            if (!MayBegin(phase))
            {
                isPutOff = true;
                continue;
            }
            if (!phase.GetNextState())
                continue;
            CurrentPhase = phase;
            break;
        }
        // Its time has come, but not the player's.
        if (isPutOff && CurrentPhase.Live is null && !HasCall(nameof(GetNextPhase)))
            CallLater(nameof(GetNextPhase), LooksAgainAfter);
        quietSince = Host.Clock.UnscaledTime;
        enabled = CurrentPhase.Live is not null;
        CheckUI();
        active = enabled;
    }

    /// <summary>The first minute begins behind the splash. Later lessons wait until the player rests and sees nothing but his base. One arrow that calls him is enough.</summary>
    private bool MayBegin(TutorialPhase phase)
    {
        if (phase == tutorialPhases[0])
            return true;
        if (isSettingUp || !Play.Here.HasBegun || !ScreenIsFree.For(GameManager) || GameManager.QuietFor <= ShortestPause)
            return false;
        office = office.Live ?? Host.Scenes.Find<Management>();
        return phase.isForOffice || office.Live is not { CallsFor: > 0 and < OfficeGoesFirst };
    }

    /// <summary>Good news come first: a lesson that only waits for a tap makes room for them.</summary>
    public void GiveWay()
    {
        if (!enabled || HoldsPlayer || IsFirstPhase || GameManager.GameMenuController.Live is not { MenuFullyClosed: true })
            return;
        CurrentPhase!.GiveWay();
        CurrentPhase = null;
        enabled = false;
        EndPhase();
        CheckUI();
        active = false;
    }

    // ---- Each frame ----

    protected override void LateFrameHook() => UpdateTutorialState();

    /// <summary>Menus ask for it right after a purchase, so that no second one slips in before the next step.</summary>
    public void UpdateTutorialState()
    {
        WatchMenus();
        if (tutorialNode!.ActiveInHierarchy && (Host.Input.TouchSpan.Length > 0 && Host.Clock.Time - StateTime > TAP_TIME || IsCovered))
            canvasListener!.Hide();
        var runs = CurrentPhase.Live is { } phase && phase.UpdatePhase();
        if (runs && CurrentPhase!.IsDeclined)
        {
            CurrentPhase.PutOff();
            CurrentPhase = null;
            runs = false;
        }
        if (runs && IsStuck())
        {
            CurrentPhase!.Abandon();
            runs = false;
        }
        enabled = runs;
        if (runs)
        {
            CallHesitant();
            uiBlocker!.Blocks = HoldsPlayer;
        }
        else
        {
            EndPhase();
        }
        CheckUI();
        active = enabled;
    }

    private void EndPhase()
    {
        CleanUp();
        if (!HasCall(nameof(GetNextPhase)))
            CallLater(nameof(GetNextPhase), LooksAgainAfter);
    }

    /// <summary>Whoever sees nothing that he could press must not sit there for ever.</summary>
    private bool IsStuck()
    {
        var step = CurrentPhase!.CurrentState!;
        var reason = FocusIsLost ? "has lost the button that it points at"
            : !step.inputEnabled && focus.Live is null && Host.Clock.Time - StateTime > LongestWait ? "waits for something that doesn't come" : null;
        if (reason is null)
            return false;
        Host.Log.Warning($"The lesson '{CurrentPhase.name}' ends early: its step '{step.id}' {reason}.");
        return true;
    }

    private void CallHesitant()
    {
        var now = Host.Clock.UnscaledTime;
        // A tap sends the sergeant away; who taps in vain soon hears again what is asked.
        if (IsCovered || HoldsPlayer && focus.Live is not null && Host.Input.TouchSpan.Length > 0)
            quietSince = now - patience + SpeaksAgainAfter;
        else if (Host.Input.TouchSpan.Length > 0 || focus.Live is null && HoldsPlayer)
            quietSince = now;
        if (now - quietSince < patience)
            return;
        quietSince = now;
        patience *= 2;
        SetText(CurrentPhase!.CurrentState!.id);
        CallsAgain?.Invoke();
    }

    private void CheckUI()
    {
        if (enabled != active)
            GameManager.SetSettingsButtonEnabled(!IsFirstPhase);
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
        phase.Setup(this);
        phase.Complete = false;
        phase.GetNextState();
        CurrentPhase = phase;
        enabled = true;
        CheckUI();
        active = true;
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

    /// <summary>A lesson may have waited for just this. The finger that bought it has to rise where the next step points at another button.</summary>
    public static void UpgradeWasBought(IdleTemplateGameManager gameManager, UpgradeCell cell)
    {
        if (!active || gameManager.TutorialController.Live is not { } lessons)
            return;
        lessons.UpdateTutorialState();
        if (lessons.Withholds(cell.buyButton!.Transform))
            cell.buyButton!.StopRepeat();
    }

    private sealed class Lesson
    {
        public bool Runs { get; set; }
        public bool OnlyTells { get; set; }
        public bool IsSkipped { get; set; }
    }
}
