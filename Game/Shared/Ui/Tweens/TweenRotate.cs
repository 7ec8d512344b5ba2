using System.Numerics;

namespace Game;

/// <summary>In degrees, each axis for itself; more than a whole turn is possible.</summary>
public class TweenRotate : Tweener
{
    public Vector3 startEulers, endEulers;

    public override void UpdateTween() => Transform.LocalEulerAngles = Vector3.Lerp(startEulers, endEulers, Factor);
}
