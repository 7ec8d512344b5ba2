using Engine;

namespace Game;

/// <summary>One lesson: its steps in order, and when it may begin. The save remembers that it was given.</summary>
public class TutorialPhase : Component
{
    /// <summary>So long the words of a hint must have been in sight, all its visits together. Then it counts as given.</summary>
    private const double ReadingSeconds = 3;

    /// <summary>Part of a save key: a name that has been out there never changes.</summary>
    public string name = "";

    public List<TutorialCondition> phaseConditions = [];
    public List<TutorialState> states = [];

    /// <summary>
    /// What the player must have before him to read the words of a hint. As soon as that is gone, so are they, and they come again until he
    /// has had time for them. A lesson that leads him by the hand has none.
    /// </summary>
    public TutorialCondition? sight;

    private TutorialController controller = null!;
    private int stateIndex = -1;
    private double secondsRead, readUntil;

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

    public bool ConditionsMet => IsInSight && TutorialCondition.AllHold(phaseConditions, controller);

    private bool IsInSight => sight.Live is not { } place || place.GetIsVerified(controller);

    public void Setup(TutorialController tutorialController)
    {
        (controller, key) = (tutorialController, "tutorial_phase_" + name);
        foreach (var state in states)
            state.Setup(tutorialController);
        (stateIndex, secondsRead) = (-1, 0);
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

    /// <summary>Ends the step if all that it waits for has come. False when that was the last one, or nobody can read it any more.</summary>
    public bool UpdatePhase()
    {
        if (!IsInSight)
        {
            End();
            return false;
        }
        if (sight.Live is not null)
            Read();
        if (CurrentState.Live is { } state && TutorialCondition.AllHold(state.conditions, controller))
        {
            controller.GameManager.AnalyticsManager.LogDesignEvent("Tutorial Step Complete", state.id);
            foreach (var action in state.actions)
                action.Execute(controller);
            state.Stop();
            GetNextState();
            if (stateIndex >= states.Count)
                End();
        }
        return CurrentState.Live is not null;
    }

    private void Read()
    {
        // By the clock: a purchase makes the lessons look again within the same frame.
        var now = Host.Clock.Time;
        if (controller.Speaks)
            secondsRead += now - Math.Max(readUntil, controller.StateTime);
        readUntil = now;
        if (secondsRead >= ReadingSeconds && !Complete)
            Complete = true;
    }

    /// <summary>A hint begins anew when its time has come again.</summary>
    private void End()
    {
        if (sight.Live is null)
            Complete = true;
        else
            (stateIndex, CurrentState) = (-1, null);
    }

    /// <summary>Counts as given, though the rest of it never comes.</summary>
    internal void Abandon()
    {
        (stateIndex, CurrentState) = (states.Count, null);
        Complete = true;
    }
}
