using Engine;
using Game;

namespace Content;

/// <summary>The whole base stands there in its new clothes, and likes them.</summary>
public sealed class WardrobeMoments : Component
{
    [Needed] public CustomizationMenu menu = null!;

    protected override void CreateHook() => menu.HasBeenDressed += Cheer;
    protected override void DestroyHook() => menu.HasBeenDressed -= Cheer;

    private static void Cheer()
    {
        Host.Audio.Play("ui-reward");
        Host.Audio.Play("cheer-1");
    }
}
