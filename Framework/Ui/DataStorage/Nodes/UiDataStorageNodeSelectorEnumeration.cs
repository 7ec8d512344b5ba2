/*
 * Lets a selector, which works with state names, be used with the values of an enumeration.
 * Setting CurrentState stores the value and its name and then announces the change to the base
 * class by name. In the animated variant, OnStateStarted and OnStateComplete receive such a name,
 * turn it back into a value with GetState, and play the matching sounds. StateNames does the
 * conversion in both directions.
 */
using Engine;
using Halvik.AudioManagement;
using Halvik.Helper;

namespace Halvik.Ui;

/// <summary>Shows one of an enumeration's values.</summary>
public class UiDataStorageNodeSelectorEnumeration<TEnumeration> : UiDataStorageNodeSelector where TEnumeration : struct, Enum
{
    /// <summary>Written where the node is made, it is the first state. Afterwards set <see cref="CurrentState"/>.</summary>
    public TEnumeration state;

    /// <summary>
    /// Filled at the first read of CurrentStateString or by the CurrentState setter. Once it is
    /// filled, writing the state field directly would leave the old name here.
    /// </summary>
    private string? cachedStateString;

    public override string[] StateStringList => StateNames<TEnumeration>.All;

    public TEnumeration CurrentState
    {
        get => state;
        set
        {
            if (!EqualityComparer<TEnumeration>.Default.Equals(state, value))
            {
                // The value and its name are both in place before the change is announced, so
                // whoever reads them during the announcement gets the new state.
                state = value;
                cachedStateString = StateNames<TEnumeration>.Of(value);
                OnStateChangeStarted(cachedStateString);
                // A listener may have moved on to another state.
                OnStateChangeEnded(cachedStateString);
            }
            // Runs for each assignment, also when the value is the same and no change was
            // announced.
            StateSet();
        }
    }

    public override string? CurrentStateString
    {
        get => cachedStateString ??= StateNames<TEnumeration>.Of(state);
        set => throw new InvalidOperationException("Set the state with 'CurrentState'");
    }

    /// <summary>
    /// A name that the enumeration lacks throws instead of falling back to the first state. Case
    /// counts: "on" is not On.
    /// </summary>
    public TEnumeration GetState(string stateString) => StateNames<TEnumeration>.TryParse(stateString, out var value)
        ? value
        : throw new ArgumentException($"{typeof(TEnumeration).Name} has no state '{stateString}'.", nameof(stateString));
}

/// <summary>On or off. A new one is on; store <c>state = Off</c> for what begins closed.</summary>
public class UiDataStorageNodeSelectorToggle : UiDataStorageNodeSelectorEnumeration<UiDataStorageNodeSelectorToggle.State>
{
    public enum State
    {
        On = 0,
        Off = 1,
    }

    public bool CurrentBooleanState
    {
        get => CurrentState == State.On;
        set => CurrentState = value ? State.On : State.Off;
    }
}

public class UiDataStorageNodeSelectorQuadrant : UiDataStorageNodeSelectorEnumeration<UiDataStorageNodeSelectorQuadrant.Quadrant>
{
    /// <summary>
    /// The values run clockwise from the lower left corner.
    /// </summary>
    public enum Quadrant
    {
        BottomLeft = 0,
        TopLeft = 1,
        TopRight = 2,
        BottomRight = 3,
    }

    /// <summary>
    /// The last arm covers one pair only, bottom without left.
    /// </summary>
    public static Quadrant GetQuadrant(bool bottom, bool left) => (bottom, left) switch
    {
        (true, true) => Quadrant.BottomLeft,
        (false, true) => Quadrant.TopLeft,
        (false, false) => Quadrant.TopRight,
        _ => Quadrant.BottomRight,
    };
}

/// <summary>Tells whether the screen has a notch.</summary>
public class UiDataStorageNodeSelectorNotch : UiDataStorageNodeSelectorEnumeration<UiDataStorageNodeSelectorNotch.State>
{
    public enum State
    {
        None = 0,
        IPhoneX = 1,
    }

    public override string? CurrentStateString
    {
        // Asks the device at each read. The inherited state and CurrentState take no part in this,
        // so they can say something else.
        get => DeviceHelper.IsIPhoneX ? nameof(State.IPhoneX) : nameof(State.None);
        set => throw new InvalidOperationException("The Notch value cannot be set");
    }
}

/// <summary>Plays sounds with its transitions, and calls back at the end of each.</summary>
public class UiDataStorageNodeSelectorAnimationEnumeration<TEnumeration> : UiDataStorageNodeSelectorEnumeration<TEnumeration> where TEnumeration : struct, Enum
{
    private readonly List<Func<TEnumeration, ActionState>> completeActionList = [], completeActionIterateList = [];

    public class BaseAudio : IRecord
    {
        public Phase phase;
        public UiDataStorageNodeAudioClip? clip;
        public TEnumeration state;
        public float delay;

        public enum Phase
        {
            Started = 0,
            Complete = 1,
        }
    }

    /// <summary>
    /// Null means that there are no sounds; derived nodes override it to supply their records.
    /// </summary>
    protected virtual BaseAudio[]? BaseAudioTriggers => null;

    /// <summary>Called at each end of a transition until it returns Stop.</summary>
    public void AddStateCompleteAction(Func<TEnumeration, ActionState> action) => completeActionList.Add(action);

    /// <summary>
    /// The base is told first. GetState then throws if the name is not one of the enumeration's.
    /// </summary>
    public override void OnStateStarted(string stateString)
    {
        base.OnStateStarted(stateString);
        Play(BaseAudio.Phase.Started, GetState(stateString));
    }

    public override void OnStateComplete(string stateString)
    {
        base.OnStateComplete(stateString);
        // The loop walks a copy, because an action may add another and Stop removes one, and
        // changing a list during its own foreach throws. An action added meanwhile waits for the
        // next end of a transition.
        completeActionIterateList.Clear();
        completeActionIterateList.AddRange(completeActionList);
        var completed = GetState(stateString);
        Play(BaseAudio.Phase.Complete, completed);
        foreach (var action in completeActionIterateList)
        {
            // An action that was added twice is called twice, and each Stop takes out one entry.
            if (action(completed) == ActionState.Stop)
                completeActionList.Remove(action);
        }
    }

    /// <summary>
    /// Lets go of the callbacks, so that the node no longer keeps their targets alive.
    /// </summary>
    public override void OnShutdown()
    {
        completeActionList.Clear();
        completeActionIterateList.Clear();
        base.OnShutdown();
    }

    private void Play(BaseAudio.Phase phase, TEnumeration played)
    {
        foreach (var audio in BaseAudioTriggers ?? [])
        {
            // Skips a record unless phase and state both match and its clip is live and has
            // properties. Several matching records all play.
            if (audio.phase != phase || !EqualityComparer<TEnumeration>.Default.Equals(audio.state, played)
                || audio.clip.Live?.audioClipProperties is not { } properties)
                continue;
            properties.spatialBlend = 0;
            Manager!.Trigger(new NotificationPlayAudioClip(properties));
        }
    }
}

/// <summary>The names of an enumeration's values, matched letter for letter: parsers also take numbers, blanks and lists.</summary>
internal static class StateNames<TEnumeration> where TEnumeration : struct, Enum
{
    /// <summary>
    /// Runs parallel to the values below: GetNames and GetValues both sort by the underlying value,
    /// so an index into one fits the other.
    /// </summary>
    public static readonly string[] All = Enum.GetNames<TEnumeration>();
    private static readonly TEnumeration[] values = Enum.GetValues<TEnumeration>();

    /// <summary>
    /// A value without a name comes out as its decimal number, such as "7". TryParse does not take
    /// that back, as it knows names only.
    /// </summary>
    public static string Of(TEnumeration value) => Enum.GetName(value) ?? value.ToString("D");

    public static bool TryParse(string? name, out TEnumeration value)
    {
        var index = Array.IndexOf(All, name);
        // An unknown name, or null, yields the default value, which may be a real state; callers
        // must look at the result.
        value = index < 0 ? default : values[index];
        return index >= 0;
    }
}
