using Engine;

namespace Halvik.Ui;

/// <summary>
/// Sets a bool parameter for each state, several at once. A change has ended when the clips of all switched states
/// have called <see cref="Trigger"/> with their state's name.
/// </summary>
public class UiSelectorPopulatorAnimator : UiSelectorPopulator, IReportsTransitions
{
    public Animator? defaultAnimator;
    public State[] stateList = [];

    private readonly Dictionary<string, State> stateMap = [];
    private readonly HashSet<string> waitingStateSet = [];
    private List<string> previousStateSet = [];
    private string? previousState;
    private string previousWaitingStates = "";

    public class State : StateEntry
    {
        public SelectorAnimator? selectorAnimator;
    }

    protected override bool Setup()
    {
        if (!base.Setup())
            return false;
        foreach (var entry in stateList)
        {
            if (entry.state.Length == 0)
                continue;
            stateMap[entry.state] = entry;
            entry.selectorAnimator.Live?.Initialise(this);
        }
        return true;
    }

    public override void Refresh()
    {
        var state = selectorData!.CurrentStateString;
        if (state is null || state == previousState)
            return;
        var active = state.Split(',').Where(stateMap.ContainsKey).Distinct().ToList();
        var on = active.Except(previousStateSet).ToArray();
        var off = previousStateSet.Except(active).ToArray();
        // Kept first: a listener may set the next state at once.
        previousState = state;
        previousStateSet = active;
        waitingStateSet.Clear();
        waitingStateSet.UnionWith(on);
        waitingStateSet.UnionWith(off);
        previousWaitingStates = string.Join(',', on.Concat(off));
        foreach (var name in off)
            AnimatorOf(name).Live?.SetBool(name, false);
        foreach (var name in on)
            AnimatorOf(name).Live?.SetBool(name, true);
        selectorData.OnStateChangeStarted(previousWaitingStates);
    }

    /// <summary>Called by the clips at their end.</summary>
    public void Trigger(string state)
    {
        if (waitingStateSet.Remove(state) && waitingStateSet.Count == 0)
            selectorData!.OnStateChangeEnded(previousWaitingStates);
    }

    private Animator? AnimatorOf(string name) => (stateMap[name].selectorAnimator.Live?.Animator).Live ?? defaultAnimator.Live;
}

/// <summary>Stands beside an animator and hands on what its clips tell.</summary>
public class SelectorAnimator : Component
{
    [Needed] public Animator? animator;

    private UiSelectorPopulatorAnimator? owner;

    public Animator? Animator => animator;

    public void Initialise(UiSelectorPopulatorAnimator ownerSelector) => owner = ownerSelector;

    public void Trigger(string state) => owner.Live?.Trigger(state);
}
