/*
 * Holds one enumeration value as the state of a selector node and offers its name as the state
 * string. Changes go through CurrentState, which stores the value and its name, announces the
 * start and end of the change, and then calls StateSet. Three closed versions follow: an on/off
 * toggle with a boolean view, a screen quadrant, and a notch state that is read from the device.
 */
using Halvik.Helper;

namespace Halvik.Ui;

/// <summary>Shows one of an enumeration's values.</summary>
public class UiDataStorageNodeSelectorEnumeration<TEnumeration> : UiDataStorageNodeSelector where TEnumeration : struct, Enum
{
    /// <summary>Written where the node is made, it is the first state. Afterwards set <see cref="CurrentState"/>.</summary>
    public TEnumeration state;

    /// <summary>
    /// Null until the first read, which lets an initial value written straight to the field still
    /// give the right name.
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
                state = value;
                // The name must be renewed before the listeners are told, or they would read the
                // old one through CurrentStateString.
                cachedStateString = StateNames<TEnumeration>.Of(value);
                // If a listener sets C while B is being announced, the inner call runs to its end
                // first. The outer call then ends with C too, because it reads the field again.
                OnStateChangeStarted(cachedStateString);
                // A listener may have moved on to another state.
                OnStateChangeEnded(cachedStateString);
            }
            // Runs for an unchanged value as well; only the two announcements are kept for real
            // changes.
            StateSet();
        }
    }

    public override string? CurrentStateString
    {
        get => cachedStateString ??= StateNames<TEnumeration>.Of(state);
        set => throw new InvalidOperationException("Set the state with 'CurrentState'");
    }

    /// <summary>
    /// An unknown name throws here, whereas the bitmask selector answers it with the zero value.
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
    /// The values run clockwise from the bottom left corner.
    /// </summary>
    public enum Quadrant
    {
        BottomLeft = 0,
        TopLeft = 1,
        TopRight = 2,
        BottomRight = 3,
    }

    /// <summary>
    /// False for bottom means top, and false for left means right; the last arm takes the one pair
    /// that remains, bottom and right.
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
        // Asks DeviceHelper on each read, so neither the inherited state field nor the cached name
        // has a part in this string.
        get => DeviceHelper.IsIPhoneX ? nameof(State.IPhoneX) : nameof(State.None);
        set => throw new InvalidOperationException("The Notch value cannot be set");
    }
}
