namespace Engine;

/// <summary>Shows the chosen entry and opens a list of all. Subclasses may word the caption and the entries.</summary>
public class Dropdown : PressButton
{
    private readonly List<SceneObject> rows = [];

    /// <summary>Shows what is chosen.</summary>
    [Needed] public TextGraphic caption = null!;

    /// <summary>The box that opens; its entries are copies of the template, which has a button and a text.</summary>
    [Needed] public SceneObject list = null!;
    [Needed] public SceneObject template = null!;

    public List<string> options = [];

    public event Action<int>? Changed;

    [field: Stored]
    public int value
    {
        get;
        set
        {
            var fitting = Math.Clamp(value, 0, Math.Max(options.Count - 1, 0));
            if (field == fitting)
                return;
            field = fitting;
            ShowCaption();
            Changed?.Invoke(fitting);
        }
    }

    public bool IsOpen => list != null && list.Active;

    public override void OnPointerClick(Pointer pointer)
    {
        base.OnPointerClick(pointer);
        if (IsInteractable && !IsOpen)
            Open();
        else
            Close();
    }

    /// <summary>Copies a row for each entry. Very long lists are better off with a <see cref="RecyclingList"/> of their own.</summary>
    public virtual void Open()
    {
        Close();
        for (var i = 0; i < options.Count; i++)
        {
            var index = i;
            var row = template.CopyDormant();
            row.Active = true;
            list.Add(row);
            rows.Add(row);
            row.GetBelow<TextGraphic>()!.text = EntryText(i);
            row.GetBelow<PressButton>()!.Clicked += () => Choose(index);
        }
        list.Active = true;
    }

    public virtual void Close()
    {
        foreach (var row in rows)
            row.Destroy();
        rows.Clear();
        if (list != null)
            list.Active = false;
    }

    protected virtual string CaptionText() => value < options.Count ? EntryText(value) : "";
    protected virtual string EntryText(int index) => options[index];

    protected override void EnableHook()
    {
        base.EnableHook();
        Close();
        ShowCaption();
    }

    private void Choose(int index)
    {
        value = index;
        Close();
    }

    private void ShowCaption()
    {
        if (caption != null)
            caption.text = CaptionText();
    }
}
