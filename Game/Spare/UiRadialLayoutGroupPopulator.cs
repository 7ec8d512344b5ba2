using Engine;
using Halvik.Ui;

namespace Game;

/// <summary>Binds such a group to its node. Nothing of the node shows yet.</summary>
public class UiRadialLayoutGroupPopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeRadialLayoutGroup? radialLayoutGroupData;
    [Needed] public RadialLayoutGroup? radialLayoutGroup;

    public override UiDataStorageNode? Node => radialLayoutGroupData;

    public override void Register(UiDataStorageNode node) => radialLayoutGroupData = (UiDataStorageNodeRadialLayoutGroup)node;

    public override void Refresh()
    {
    }

    protected override bool Setup() => radialLayoutGroup != null && radialLayoutGroupData != null;
}
