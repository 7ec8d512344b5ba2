/*
 * Resizes a box between two sizes; the cast demands a BoxTransform on its object.
 */
using System.Numerics;
using Engine;

namespace Game;

public class TweenSizeDelta : Tweener
{
    public Vector2 startSize, endSize;

    public override void UpdateTween() => ((BoxTransform)Transform).SizeDelta = Vector2.Lerp(startSize, endSize, Factor);
}
