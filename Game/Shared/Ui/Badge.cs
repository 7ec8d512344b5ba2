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

/// <summary>Stands beside the badge rather than on it: a hidden badge would never hear that it may show again.</summary>
public class UiBadgePopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeBadge? badgeData;
    [Needed] public Badge? badge;

    private IntegerValue count = null!;

    public override UiDataStorageNode? Node => badgeData;

    public override void Register(UiDataStorageNode node) => badgeData = (UiDataStorageNodeBadge)node;

    public override void Refresh()
    {
        // Written only when it is new, so that a still badge costs no texts.
        if (badge!.Count != count.Value || badge.Object.Active == (count.Value == 0))
            badge.Count = count.Value;
    }

    protected override bool Setup()
    {
        if (badgeData == null || badge == null)
            return false;
        count = new IntegerValue(badgeData.count, badge.count);
        return true;
    }
}
