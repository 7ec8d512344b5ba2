using System.Numerics;

namespace Engine;

/// <summary>Cuts everything below it to its own box, for the eye and for pointers. Masks may be nested.</summary>
public class BoxMask : Component, IPointerFilter
{
    public bool LetsPointer(Vector2 screenPoint, Camera? camera) =>
        Transform is not BoxTransform box || box.Contains(screenPoint, camera);

    protected override void EnableHook() => Host.Ui.LookBelowHasChanged(Object);
    protected override void DisableHook() => Host.Ui.LookBelowHasChanged(Object);
    protected override void BoxHook() => Host.Ui.LookBelowHasChanged(Object);
}
