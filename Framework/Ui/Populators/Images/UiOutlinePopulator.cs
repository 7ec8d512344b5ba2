/*
 * Writes the node's colour to an outline at each Refresh, as long as the outline still exists.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>Colours an outline.</summary>
public class UiOutlinePopulator : UiPopulator
{
    [Needed] public MeshOutline? outline;
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeOutline? outlineData;

    private ColourValue colorValue = null!;

    public override UiDataStorageNode? Node => outlineData;

    public override void Register(UiDataStorageNode node) => outlineData = (UiDataStorageNodeOutline)node;

    public override void Refresh()
    {
        if (outline.Live is { } shown)
            shown.colour = colorValue.Value;
    }

    protected override bool Setup()
    {
        if (outline == null || outlineData == null)
            return false;
        // Takes the outline's colour before Refresh writes any, so the designed one is kept beside
        // the node's.
        colorValue = new ColourValue(outlineData.colour, outline.colour);
        return true;
    }
}
