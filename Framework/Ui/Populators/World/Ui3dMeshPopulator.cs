using Engine;

namespace Halvik.Ui;

/// <summary>Colours a thing of the world by the names in its material. One without a material has a single colour, its tint "_Color".</summary>
public class Ui3dMeshPopulator : UiPopulator
{
    private const string TintName = "_Color";

    [NullPrefabSerialisation, Needed] public UiDataStorageNodeMesh? meshData;
    [Needed] public MeshRenderer? meshRenderer;

    private readonly Dictionary<string, ColourValue> shaderColourValueMap = [];
    private Material? material;

    public override UiDataStorageNode? Node => meshData;

    public override void Register(UiDataStorageNode node) => meshData = (UiDataStorageNodeMesh)node;

    public override void Refresh()
    {
        foreach (var (name, colour) in shaderColourValueMap)
        {
            if (material is not null)
                material.Set(name, colour.Value);
            else if (name == TintName)
                meshRenderer.Live?.tint = colour.Value;
        }
    }

    protected override bool Setup()
    {
        if (meshRenderer == null || meshData == null)
            return false;
        // Others may share the material that it came with.
        meshRenderer.material = material = meshRenderer.material?.Copy();
        foreach (var (name, colour) in meshData.ShaderColourMap)
            shaderColourValueMap[name] = new ColourValue(colour, material?.Colour(name) ?? meshRenderer.tint);
        return true;
    }
}
