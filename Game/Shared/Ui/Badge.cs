using System.Globalization;
using Engine;
using Halvik.Ui;

namespace Template;

/// <summary>A number in a bubble. It shows only while there is something to count.</summary>
public class Badge : Component
{
    public Label? text;
    public int count;

    public int Count
    {
        get => count;
        set
        {
            count = value;
            Refresh();
        }
    }

    public void Increment() => Count++;
    public void Reset() => Count = 0;

    public void Refresh()
    {
        if (count != 0 && text.Live is { } label)
            label.text = count.ToString(CultureInfo.InvariantCulture);
        Object.Active = count != 0;
    }
}

public class UiDataStorageNodeBadge : UiDataStorageNode
{
    public IntegerValue count = new();
}
