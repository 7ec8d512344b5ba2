/*
 * Slides the box between its resting place and one box height below it, while the base class
 * decides when.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>A menu slides in from below and leaves the same way.</summary>
public class SlideMotion : ScreenMotion
{
    private const double Arrives = .3, Leaves = .2;

    private Vector2 place;

    private BoxTransform Box => (BoxTransform)Transform;

    protected override void CreateHook()
    {
        base.CreateHook();
        // Read before the first arrival moves the box; read later, it could be a spot halfway.
        place = Box.AnchoredPosition;
    }

    protected override void Arrive()
    {
        Box.AnchoredPosition = Below;
        Tween.AnchoredPosition(Box, place, Arrives).With(Ease.CubicOut).InRealTime();
    }

    protected override Tween Depart() => Tween.AnchoredPosition(Box, Below, Leaves).With(Ease.CubicIn).InRealTime();

    /// <summary>
    /// Worked out at each use, so a changed height counts: 800 high at y 0 gives -800.
    /// </summary>
    private Vector2 Below => place - new Vector2(0, Box.Height);
}
