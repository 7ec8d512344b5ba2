/*
 * Keeps a set of enumeration flags as the state of a selector node and names the set in one
 * comma-separated string. SetState, UnsetState and ClearState change it through the private
 * IntegerBitmask setter, which stores the flags, rebuilds the cached string and then calls
 * StateSet. Writing the public field bitmask skips those steps, so it belongs before the string is
 * first read.
 */
using System.Runtime.CompilerServices;

namespace Halvik.Ui;

/// <summary>Shows any number of an enumeration's flags at once.</summary>
public class UiDataStorageNodeSelectorBitmaskEnumeration<TEnumeration> : UiDataStorageNodeSelector where TEnumeration : struct, Enum
{
    /// <summary>Written where the node is made, it is the first state.</summary>
    public TEnumeration bitmask;

    private string? cachedStateString;

    public override string[] StateStringList => StateNames<TEnumeration>.All;
    public bool StateEmpty => IntegerBitmask == 0;

    public override string? CurrentStateString
    {
        get => cachedStateString ??= CreateBitmaskString();
        set => throw new InvalidOperationException("Set the state with 'AddState() or RemoveState()'");
    }

    private uint IntegerBitmask
    {
        // A negative value throws an OverflowException on this path, because Bits does not wrap it
        // round.
        get => Bits(bitmask);
        set
        {
            bitmask = Flags(value);
            cachedStateString = CreateBitmaskString();
            StateSet();
        }
    }

    /// <summary>Tells whether anything has changed.</summary>
    public bool SetState(TEnumeration state)
    {
        // A combined state counts as held only with its whole set of bits: if 0b01 is held,
        // setting 0b11 still changes the mask and returns true. A state of zero counts as held, so
        // it returns false.
        if (HasState(state))
            return false;
        IntegerBitmask |= Bits(state);
        return true;
    }

    public bool UnsetState(TEnumeration state)
    {
        // One shared bit is enough here, unlike in HasState: taking 0b11 from 0b01 clears that bit
        // and returns true.
        if ((Bits(state) & IntegerBitmask) == 0)
            return false;
        IntegerBitmask &= ~Bits(state);
        return true;
    }

    public void SetState(TEnumeration state, bool value)
    {
        if (value)
            SetState(state);
        else
            UnsetState(state);
    }

    /// <summary>
    /// Goes through the setter even when the mask is already empty, so StateSet is called again.
    /// </summary>
    public void ClearState() => IntegerBitmask = 0;

    public bool HasState(TEnumeration state) => (Bits(state) & ~IntegerBitmask) == 0;

    /// <summary>
    /// An unknown name gives the zero value instead of an exception.
    /// </summary>
    public TEnumeration GetState(string stateString) => StateNames<TEnumeration>.TryParse(stateString, out var value) ? value : default;

    private string CreateBitmaskString()
    {
        var names = new List<string>();
        // Goes from the lowest bit upwards and ends once no bit is left: 0b101 gives the names of
        // 1 and 4, in that order. An empty mask gives an empty string.
        for (var (left, bit) = (IntegerBitmask, 1u); left != 0; bit <<= 1)
        {
            if ((left & bit) == 0)
                continue;
            left &= ~bit;
            names.Add(StateNames<TEnumeration>.Of(Flags(bit)));
        }
        return string.Join(',', names);
    }

    // Asked in every frame, and the ordinary conversion makes an object each time.
    private static uint Bits(TEnumeration value) => typeof(TEnumeration).GetEnumUnderlyingType() == typeof(int)
        ? checked((uint)Unsafe.As<TEnumeration, int>(ref value))
        : Convert.ToUInt32(value);

    private static TEnumeration Flags(uint bits) => (TEnumeration)Enum.ToObject(typeof(TEnumeration), bits);
}
