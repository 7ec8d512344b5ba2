namespace Engine;

public enum PressState
{
    Normal,
    Highlighted,
    Pressed,
    Selected,
    Disabled,
}

/// <summary>What buttons, switches and fields have in common: they can be pressed unless they or a group above are switched off.</summary>
public abstract class Pressable : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, ISelectable
{
    [Stored] private bool storedInteractable = true;

    private bool isSelected;

    /// <summary>Told after each change of state; the second value says "at once", without a transition.</summary>
    public event Action<PressState, bool>? StateHasChanged;

    public bool interactable
    {
        get => storedInteractable;
        set
        {
            if (storedInteractable == value)
                return;
            storedInteractable = value;
            if (ActiveAndEnabled)
                RenewState(atOnce: false);
        }
    }

    /// <summary>By its own flag and by all groups above.</summary>
    public bool IsInteractable => storedInteractable && CanvasGroup.IsInteractable(Object);

    /// <summary>The pointer is over it.</summary>
    public bool IsPointed { get; private set; }

    /// <summary>A finger went down on it and has neither gone up nor been taken away.</summary>
    public bool IsHeld { get; private set; }

    public PressState State { get; private set; }

    public virtual void OnPointerEnter(Pointer pointer)
    {
        IsPointed = true;
        RenewState(atOnce: false);
    }

    public virtual void OnPointerExit(Pointer pointer)
    {
        IsPointed = false;
        RenewState(atOnce: false);
    }

    public virtual void OnPointerDown(Pointer pointer)
    {
        IsHeld = true;
        RenewState(atOnce: false);
    }

    public virtual void OnPointerUp(Pointer pointer)
    {
        IsHeld = false;
        RenewState(atOnce: false);
    }

    public virtual void OnSelect()
    {
        isSelected = true;
        RenewState(atOnce: false);
    }

    public virtual void OnDeselect()
    {
        isSelected = false;
        RenewState(atOnce: false);
    }

    /// <summary>Called at every change, also when only the flag or a group above has changed.</summary>
    protected virtual void ChangeState(PressState state, bool atOnce)
    {
    }

    protected override void EnableHook() => RenewState(atOnce: true);

    protected override void DisableHook()
    {
        // Nothing stays pressed that is no longer there.
        IsPointed = IsHeld = isSelected = false;
        RenewState(atOnce: true);
    }

    protected override void GroupHook()
    {
        if (ActiveAndEnabled)
            RenewState(atOnce: false);
    }

    private void RenewState(bool atOnce)
    {
        var state = !IsInteractable ? PressState.Disabled
            : IsHeld && IsPointed ? PressState.Pressed
            : isSelected ? PressState.Selected
            : IsPointed ? PressState.Highlighted
            : PressState.Normal;
        if (state == State && !atOnce)
            return;
        State = state;
        ChangeState(state, atOnce);
        StateHasChanged?.Invoke(state, atOnce);
    }
}
