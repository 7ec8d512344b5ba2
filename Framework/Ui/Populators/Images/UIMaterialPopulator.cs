/*
 * Writes colours and numbers by name into the material of one graphic. Setup puts a copy of the
 * material in place, Refresh writes the node's assigned values into it, and Shutdown puts the
 * shared one back. OwnMaterial owns the copy and tells the graphic when its content has changed.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>A graphic's material as a copy of its own, so that others who share the look keep theirs.</summary>
internal sealed class OwnMaterial
{
    private readonly Graphic graphic;
    private readonly Material? shared;
    private readonly Material own;

    public OwnMaterial(Graphic graphic)
    {
        this.graphic = graphic;
        shared = graphic.material;
        // A graphic without a material gets a new one, made from its object's name.
        own = shared?.Copy() ?? new Material(graphic.Object.Name);
        graphic.material = own;
    }

    public void Set(string name, float value)
    {
        var version = own.Version;
        own.Set(name, value);
        Show(version);
    }

    public void Set(string name, Colour value)
    {
        var version = own.Version;
        own.Set(name, value);
        Show(version);
    }

    public void GiveBack()
    {
        // Another material set in the meantime stays; just the own copy is replaced.
        if (graphic.Live is { } living && ReferenceEquals(living.material, own))
            living.material = shared;
    }

    private void Show(int versionBefore)
    {
        // A write that leaves the version as it was isn't told to the graphic, which spares it
        // needless work.
        if (own.Version != versionBefore)
            graphic.Live?.MarkMaterial();
    }
}

/// <summary>Writes named values into a graphic's material.</summary>
public class UIMaterialPopulator : UiPopulator
{
    [Needed] public Graphic? graphics;
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeMaterial? graphicsData;

    private OwnMaterial? material;

    public override UiDataStorageNode? Node => graphicsData;

    public override void Register(UiDataStorageNode node) => graphicsData = (UiDataStorageNodeMaterial)node;

    public override void Refresh()
    {
        foreach (var value in graphicsData!.colourShaderValue)
        {
            // An unassigned value is skipped, so the copy keeps what it last held.
            if (value.Assigned)
                material!.Set(value.ShaderName, value.Value);
        }
        foreach (var value in graphicsData.floatShaderValue)
        {
            if (value.Assigned)
                material!.Set(value.ShaderName, value.Value);
        }
    }

    protected override bool Setup()
    {
        if (graphics == null || graphicsData == null)
            return false;
        material = new OwnMaterial(graphics);
        return true;
    }

    protected override void Shutdown() => material?.GiveBack();
}
