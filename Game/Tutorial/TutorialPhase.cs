using Engine;

namespace Game;

/// <summary>One lesson: its steps in order, and when it may begin. The save remembers that it was given.</summary>
public class TutorialPhase : Component
{
    private const double LongestInvitation = 90;

    /// <summary>Part of a save key: a name that has been out there never changes.</summary>
    public string name = "";

    public List<TutorialCondition> phaseConditions = [];
    public List<TutorialState> states = [];

    /// <summary>Whoever does already what it teaches needs no lesson.</summary>
    public Func<IdleGameManager, bool> isKnown = static _ => false;

    /// <summary>It leads to the office, which may be calling already.</summary>
    public bool isForOffice;

    /// <summary>The sergeant has something to say and wants nothing.</summary>
    public bool onlyTells;

    /// <summary>In a menu its words would only be in the way.</summary>
    internal bool IsAboutWorld => onlyTells || CurrentState.Live is { NeedsWorld: true };

    private TutorialController controller = null!;
    private int stateIndex = -1;
    private double restsUntil;

    /// <summary>For a player who doesn't want it now, and each time longer.</summary>
    private double comesAgainAfter = 120;

    /// <summary>Kept, since everybody who pays makes the lessons ask for it.</summary>
    private string key = "";

    public TutorialState? CurrentState { get; private set; }

    public bool Complete
    {
        get => TutorialController.SkipsLessons || controller.GameManager.SaveGameManager.GetInt(key) == 1;
        set
        {
            controller.GameManager.SaveGameManager.SetInt(key, value ? 1 : 0);
            controller.GameManager.SaveGameManager.Save();
        }
    }

    public bool ConditionsMet => Host.Clock.UnscaledTime >= restsUntil && TutorialCondition.AllHold(phaseConditions, controller);

    public void Setup(TutorialController tutorialController)
    {
        (controller, key) = (tutorialController, "tutorial_phase_" + name);
        foreach (var condition in phaseConditions)
            condition.Forget();
        foreach (var state in states)
            state.Setup(tutorialController);
        (stateIndex, CurrentState) = (-1, null);
    }

    public bool GetNextState()
    {
        CurrentState = null;
        for (stateIndex++; stateIndex < states.Count; stateIndex++)
        {
            var state = states[stateIndex];
            if (state.GetCanStart())
            {
                CurrentState = state;
                controller.StateTime = (float)Host.Clock.Time;
                state.Start();
                return true;
            }
            controller.GameManager.SetInputEnabled(state.inputEnabled);
        }
        return false;
    }

    /// <summary>Ends the step if all that it waits for has come. False when that was the last one.</summary>
    public bool UpdatePhase()
    {
        if (CurrentState.Live is { } state && TutorialCondition.AllHold(state.conditions, controller))
        {
            controller.GameManager.AnalyticsManager.LogDesignEvent("Tutorial Step Complete", state.id);
            foreach (var action in state.actions)
                action.Execute(controller);
            state.Stop();
            GetNextState();
            if (stateIndex >= states.Count)
                Complete = true;
        }
        return CurrentState.Live is not null;
    }

    /// <summary>Nothing has come of it yet.</summary>
    private bool OnlyInvites => stateIndex <= 1;

    /// <summary>The player has left the menu that the step speaks of, or has had time enough to follow an invitation.</summary>
    internal bool IsDeclined => IsLeft || IsUnheard
        || OnlyInvites && !controller.HoldsPlayer && !controller.IsFirstPhase && Host.Clock.Time - controller.StateTime > LongestInvitation;

    /// <summary>A menu has come over the words before anybody could read them.</summary>
    private bool IsUnheard => CurrentState.Live is { isAboutWorld: true } && controller.IsCovered && Host.Clock.Time - controller.StateTime < TutorialController.TAP_TIME;

    private bool IsLeft => CurrentState.Live is { within.Live: { } menu } && !menu.GetIsVerified(controller);

    internal void PutOff()
    {
        Setup(controller);
        restsUntil = Host.Clock.UnscaledTime + comesAgainAfter;
        comesAgainAfter *= 2;
    }

    /// <summary>Something matters more now. While it has only invited the player, it comes anew later.</summary>
    internal void GiveWay()
    {
        if (!OnlyInvites)
            Abandon();
        else
            Setup(controller);
    }

    /// <summary>Counts as given, though the rest of it never comes.</summary>
    internal void Abandon()
    {
        (stateIndex, CurrentState) = (states.Count, null);
        Complete = true;
    }
}
