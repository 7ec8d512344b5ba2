namespace Engine;

/// <summary>A switch. Writing its value tells the listeners, too, but only if it really changed.</summary>
public class Toggle : Pressable, IPointerClick
{
    [Stored] private bool storedIsOn;

    /// <summary>Shown while it is on.</summary>
    public Graphic? mark;
    public ToggleGroup? group;

    public event Action<bool>? Changed;

    public bool isOn
    {
        get => storedIsOn;
        set
        {
            if (storedIsOn == value || !value && group.Live is { allowsNone: false } one && one.IsOnlyOne(this) && HasObject)
                return;
            storedIsOn = value;
            ShowMark();
            if (value)
                group.Live?.TurnOffOthers(this);
            Changed?.Invoke(value);
        }
    }

    public void OnPointerClick(Pointer pointer)
    {
        if (IsInteractable)
            isOn = !isOn;
    }

    protected override void EnableHook()
    {
        base.EnableHook();
        group.Live?.Toggles.Add(this);
        ShowMark();
    }

    protected override void DisableHook()
    {
        group.Live?.Toggles.Remove(this);
        base.DisableHook();
    }

    private void ShowMark()
    {
        if (mark.Live is { } shown)
            shown.enabled = storedIsOn;
    }
}

/// <summary>Of its toggles, one is on at a time.</summary>
public class ToggleGroup : Component
{
    /// <summary>The one that is on may be switched off.</summary>
    public bool allowsNone;

    internal readonly List<Toggle> Toggles = [];

    public Toggle? Chosen => Toggles.Find(toggle => toggle.isOn);

    internal bool IsOnlyOne(Toggle toggle) => Toggles.Contains(toggle) && !Toggles.Exists(other => other != toggle && other.isOn);

    internal void TurnOffOthers(Toggle chosen)
    {
        for (var i = Toggles.Count - 1; i >= 0; i--)
        {
            if (Toggles[i] != chosen)
                Toggles[i].isOn = false;
        }
    }
}
