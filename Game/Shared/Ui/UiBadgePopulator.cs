using Engine;
using Halvik.Ui;

namespace Template;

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
