namespace Engine;

/// <summary>One of several choices: a button that opens a list.</summary>
public class Dropdown : PressButton
{
    [Stored] private int storedValue;

    public List<string> options = [];
    [Needed] public TextGraphic? caption;

    /// <summary>Hidden until opened; its rows are copied from the first one below it.</summary>
    [Needed] public SceneObject? list;
    [Needed] public SceneObject? row;

    private readonly List<SceneObject> rows = [];

    public event Action<int>? Changed;

    public int value
    {
        get => storedValue;
        set
        {
            var held = Math.Clamp(value, 0, Math.Max(options.Count - 1, 0));
            if (held == storedValue)
                return;
            storedValue = held;
            ShowCaption();
            Changed?.Invoke(held);
        }
    }

    public bool IsOpen => list.Live is { Active: true };

    public void Close()
    {
        foreach (var one in rows)
            one.Destroy();
        rows.Clear();
        if (list.Live is { } open)
            open.Active = false;
    }

    public void Open()
    {
        Close();
        list!.Active = true;
        for (var i = 0; i < options.Count; i++)
        {
            var entry = row!.Copy(row.Parent);
            entry.Active = true;
            rows.Add(entry);
            if (entry.GetBelow<TextGraphic>().Live is { } label)
                label.text = EntryText(i);
            var choice = i;
            if (entry.GetBelow<PressButton>().Live is { } button)
                button.Clicked += () => Choose(choice);
        }
    }

    public override void OnPointerClick(Pointer pointer)
    {
        base.OnPointerClick(pointer);
        if (!IsInteractable)
            return;
        if (IsOpen)
            Close();
        else
            Open();
    }

    /// <summary>What stands on the closed list.</summary>
    protected virtual string CaptionText(int index) => index < options.Count ? options[index] : "";

    protected virtual string EntryText(int index) => options[index];

    protected override void EnableHook()
    {
        base.EnableHook();
        ShowCaption();
    }

    protected override void DisableHook()
    {
        Close();
        base.DisableHook();
    }

    private void Choose(int index)
    {
        value = index;
        Close();
    }

    private void ShowCaption()
    {
        if (caption.Live is { } shown)
            shown.text = CaptionText(storedValue);
    }
}
