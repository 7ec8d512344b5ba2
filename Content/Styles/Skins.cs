using Engine;
using Game;

namespace Content;

/// <summary>The flags and uniforms that players may choose. The standard ones are what the materials wear from the start.</summary>
public static class Skins
{
    public static void Register() => Host.Resources.Register(CustomizationData.ResourcePath, () => DataAsset.Make<CustomizationData>(data =>
    {
        data.FlagSkins = [new() { texture = Host.Resources.Get<Material>(Flag.MaterialPath)!.Texture(Flag.Picture), sprite = "flag" }];
        data.SoldierSkins = [new() { texture = Host.Resources.Get<Material>(Uniforms.MaterialPath)!.Texture(Uniforms.Picture), sprite = "helmet" }];
    }));
}
