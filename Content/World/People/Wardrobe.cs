using Engine;

namespace Content;

/// <summary>Hands out new uniforms as soon as their picture changes. One in a scene is enough.</summary>
public sealed class Wardrobe : Component
{
    private Uniforms? uniforms;

    protected override void EnableHook() => uniforms = Host.Resources.Get<Uniforms>(Uniforms.Path);

    protected override void LateFrameHook() => uniforms?.Renew();
}
