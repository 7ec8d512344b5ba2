namespace Engine;

public enum ControlState
{
    Normal,
    Highlighted,
    Pressed,
    Selected,
    Disabled,
}

/// <summary>
/// What buttons, switches, sliders and fields have in common: they can be used while their own flag and the groups above
/// allow it, and tell their state to whoever shows it.
/// </summary>
public abstract class Control : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, ISelectable
{
    private bool groupsAllow = true;
    private bool isSelected;
    private ControlState told = (ControlState)(-1);
    private int pressedBy;

    /// <summary>The graphic that shows the state, for whoever draws it.</summary>
    public Graphic? target;

    /// <summary>Tells each new state, and whether to show it at once instead of moving there.</summary>
    public event Action<ControlState, bool>? StateHasChanged;

    [field: Stored]
    public bool interactable
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Renew(atOnce: false);
        }
    } = true;

    /// <summary>Its own flag, and all groups above.</summary>
    public bool IsInteractable => interactable && groupsAllow;

    public bool IsPressed { get; private set; }
    public bool HasPointer { get; private set; }

    public ControlState State => !IsInteractable ? ControlState.Disabled
        : IsPressed && HasPointer ? ControlState.Pressed
        : isSelected ? ControlState.Selected
        : HasPointer ? ControlState.Highlighted
        : ControlState.Normal;

    public virtual void OnPointerEnter(Pointer pointer) => Feel(pointer, true);

    public virtual void OnPointerExit(Pointer pointer) => Feel(pointer, false);

    public virtual void OnPointerDown(Pointer pointer)
    {
        if (pointer.Button != 0 || IsPressed)
            return;
        IsPressed = true;
        pressedBy = pointer.Id;
        Renew(atOnce: false);
    }

    public virtual void OnPointerUp(Pointer pointer)
    {
        if (!IsPressed || pointer.Id != pressedBy)
            return;
        IsPressed = false;
        Renew(atOnce: false);
    }

    public virtual void OnSelect()
    {
        isSelected = true;
        Renew(atOnce: false);
    }

    public virtual void OnDeselect()
    {
        isSelected = false;
        Renew(atOnce: false);
    }

    /// <summary>Makes it the selected object, so that keys go to it.</summary>
    public void Select()
    {
        if (EventSystem.Current is { Live: { } system })
            system.Selected = Object;
    }

    /// <summary>Called at every change of state, also when only the flag was written.</summary>
    protected virtual void ChangeState(ControlState state, bool atOnce)
    {
    }

    protected override void EnableHook()
    {
        groupsAllow = CanvasGroup.IsInteractable(Object);
        Renew(atOnce: true);
    }

    /// <summary>Whoever is switched off while held lets go: no press may live on in the dark.</summary>
    protected override void DisableHook()
    {
        IsPressed = HasPointer = isSelected = false;
        Renew(atOnce: true);
    }

    protected override void GroupHook()
    {
        groupsAllow = CanvasGroup.IsInteractable(Object);
        Renew(atOnce: false);
    }

    private void Feel(Pointer pointer, bool isHere)
    {
        // While it is held, only the finger that holds it counts.
        if (IsPressed && pointer.Id != pressedBy)
            return;
        HasPointer = isHere;
        Renew(atOnce: false);
    }

    private void Renew(bool atOnce)
    {
        var state = State;
        if (state == told || !HasObject || !Object.ActiveInHierarchy && !atOnce)
            return;
        told = state;
        ChangeState(state, atOnce);
        StateHasChanged?.Invoke(state, atOnce);
    }
}
