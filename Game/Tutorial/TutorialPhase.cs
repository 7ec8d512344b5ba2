using Engine;

namespace Game;

/// <summary>One lesson: its steps in order, and when it may begin. The save remembers that it was given.</summary>
public class TutorialPhase : Component
{
    /// <summary>Part of a save key: a name that has been out there never changes.</summary>
    public string name = "";

    public List<TutorialCondition> phaseConditions = [];
    public List<TutorialState> states = [];

    private TutorialController controller = null!;
    private int stateIndex = -1;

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

    public bool ConditionsMet => TutorialCondition.AllHold(phaseConditions, controller);

    public void Setup(TutorialController tutorialController)
    {
        (controller, key) = (tutorialController, "tutorial_phase_" + name);
        foreach (var state in states)
            state.Setup(tutorialController);
        stateIndex = -1;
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

    /// <summary>Counts as given, though the rest of it never comes.</summary>
    internal void Abandon()
    {
        (stateIndex, CurrentState) = (states.Count, null);
        Complete = true;
    }
}
