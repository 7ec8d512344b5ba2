using Halvik.Ui;

namespace Content;

/// <summary>How many things wait behind a button. None shows no badge.</summary>
public class BadgeNodes : UiRow
{
    public UiDataStorageNodeEnable shown = new();
    public UiDataStorageNodeNumberText number = new();

    public void Show(int count)
    {
        shown.enabledSelf.Value = count > 0;
        number.SetNumber(count);
    }
}
