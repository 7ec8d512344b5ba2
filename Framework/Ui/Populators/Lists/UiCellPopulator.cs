using System.Numerics;
using Engine;

namespace Halvik.Ui;

/// <summary>Stands on an element made of several nodes and leads each of its populators to its own.</summary>
public class UiCellPopulator : UiPopulator, IUiLocator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeCell? cellData;
    public UiPopulator[] cellElementList = [];

    public override UiDataStorageNode? Node => cellData;
    public virtual string? Id => cellData.Live?.customIdentifier;
    public virtual Vector2 Position => new(Transform.LocalPosition.X, Transform.LocalPosition.Y);
    public virtual bool Active => ActiveAndEnabled;

    public override void Register(UiDataStorageNode node)
    {
        cellData = (UiDataStorageNodeCell)node;
        foreach (var child in cellElementList)
        {
            // Bound to the template's nodes so far: the cell's own copies match them.
            if (child.Live?.Node.Live is not { } template)
                continue;
            foreach (var component in cellData.components)
            {
                if (!component.Matches(template))
                    continue;
                child.Register(component);
                break;
            }
        }
    }

    public override void Refresh()
    {
    }

    /// <summary>Forgets populators that are about to be destroyed.</summary>
    public void Dereference(IReadOnlySet<UiPopulator> populators)
    {
        if (Array.Exists(cellElementList, populators.Contains))
            cellElementList = Array.FindAll(cellElementList, one => !populators.Contains(one));
    }

    protected override bool Setup() => cellData != null;
}
