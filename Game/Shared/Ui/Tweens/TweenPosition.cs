/*
 * Each update places the object between startPosition and endPosition by Factor, in the space that
 * the two flags choose.
 */
using System.Numerics;
using Engine;

namespace Game;

public class TweenPosition : Tweener
{
    public Vector3 startPosition, endPosition;

    /// <summary>Seen from the parent; for boxes of the interface, from their anchors.</summary>
    public bool localSpace, anchored;

    private Vector3 Current => localSpace ? Transform.LocalPosition : Transform.Position;

    public void SetStartFromCurrent() => startPosition = Current;
    public void SetEndFromCurrent() => endPosition = Current;

    public override void UpdateTween()
    {
        // Not held within the ends: from 0 to 10, a Factor of 1.1 gives 11.
        var place = Vector3.Lerp(startPosition, endPosition, Factor);
        // Anchored goes before localSpace, but needs a box; depth is dropped.
        if (anchored && Transform.Live is BoxTransform box)
            box.AnchoredPosition = place.AsVector2();
        else if (localSpace)
            Transform.LocalPosition = place;
        else
            Transform.Position = place;
    }
}
