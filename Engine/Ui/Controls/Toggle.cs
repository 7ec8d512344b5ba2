namespace Engine;

/// <summary>On or off. Writing the value tells of the change as a click does, if it really changed.</summary>
public class Toggle : Control, IPointerClick
{
    /// <summary>Shown only while the toggle is on.</summary>
    public SceneObject? mark;

    public ToggleGroup? group;

    public event Action<bool>? Changed;

    [field: Stored]
    public bool isOn
    {
        get;
        set
        {
            if (field == value || !value && group != null && HasObject && ActiveAndEnabled && !group.AllowsOff(this))
                return;
            field = value;
            ShowMark();
            if (value && HasObject && ActiveAndEnabled && group != null)
                group.HasSwitchedOn(this);
            Changed?.Invoke(value);
        }
    }

    public virtual void OnPointerClick(Pointer pointer)
    {
        if (pointer.Button == 0 && IsInteractable)
            isOn = !isOn;
    }

    protected override void EnableHook()
    {
        base.EnableHook();
        if (group != null)
            group.Join(this);
        ShowMark();
    }

    protected override void DisableHook()
    {
        if (group != null)
            group.Leave(this);
        base.DisableHook();
    }

    private void ShowMark()
    {
        if (mark != null)
            mark.Active = isOn;
    }
}

/// <summary>Of its toggles at most one is on; exactly one, unless all may be off.</summary>
public class ToggleGroup : Component
{
    private readonly List<Toggle> toggles = [];

    public bool allowsNone;

    public Toggle? Chosen => toggles.Find(toggle => toggle.isOn);

    internal bool AllowsOff(Toggle toggle) => allowsNone || toggles.Exists(other => other != toggle && other.isOn);

    internal void HasSwitchedOn(Toggle chosen)
    {
        for (var i = 0; i < toggles.Count; i++)
        {
            if (toggles[i] != chosen)
                toggles[i].isOn = false;
        }
    }

    internal void Join(Toggle toggle)
    {
        if (toggles.Contains(toggle))
            return;
        toggles.Add(toggle);
        if (toggle.isOn)
            HasSwitchedOn(toggle);
    }

    internal void Leave(Toggle toggle) => toggles.Remove(toggle);
}
