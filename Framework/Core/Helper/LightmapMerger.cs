using System.Numerics;
using Engine;

namespace Halvik.Utilities;

/// <summary>Gives all renderers below it one place in one light map, and goes.</summary>
public sealed class LightmapMerger : Component
{
    public float scaleInLightmap = 1;

    /// <summary>-1 for none.</summary>
    public int lightMapIndex = -1;

    /// <summary>Scale across and up, then the shift.</summary>
    public Vector4 lightmapScaleOffset;

    protected override void EnableHook()
    {
        if (lightMapIndex == -1)
            return;
        foreach (var renderer in Object.GetAllBelow<MeshRenderer>())
        {
            renderer.lightMap = lightMapIndex;
            renderer.lightMapPlace = lightmapScaleOffset;
        }
    }

    protected override void StartHook() => Destroy();
}
