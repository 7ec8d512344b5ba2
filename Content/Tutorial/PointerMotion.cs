/*
 * Keeps the drawing of a pointer apart from its place. Follow notes a jump of the place and stores
 * the way back to the old one; FrameHook shrinks that offset to nothing, adds the tapping and lets
 * the rings grow and fade in the same beat.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>A hand or an arrow that taps at its place. The place changes at once; the drawing swings over to it.</summary>
public sealed class PointerMotion : Component
{
    private const double Swings = .2;
    private const float Farthest = 3000, Reach = 16, Beat = 1.2f;

    [Needed] public Box moved = null!;
    public Box[] rings = [];

    private Vector2 place, start;
    private double began = double.NegativeInfinity;

    /// <summary>
    /// To be called after the box was moved: it compares the new position with the last one it saw,
    /// and does nothing if they are equal.
    /// </summary>
    public void Follow()
    {
        var next = ((BoxTransform)Transform).AnchoredPosition;
        if (next == place)
            return;
        var way = place - next;
        // The first time it comes from nowhere.
        if (way.Length() < Farthest)
        {
            // The drawing is a child of this box, so the way back is turned into the box's own
            // directions.
            var turned = Vector3.Transform(new Vector3(way, 0), Quaternion.Inverse(Transform.LocalRotation));
            (start, began) = (new(turned.X, turned.Y), Host.Clock.Real);
        }
        place = next;
    }

    protected override void FrameHook()
    {
        Host.Own<PointerTurns>().Take(PointerRank.Lesson);
        // Runs from 1 to 0 and is squared below: after .1 of the .2 seconds a quarter of the way
        // is left.
        var left = 1 - Math.Clamp((float)((Host.Clock.Real - began) / Swings), 0, 1);
        var beat = (float)(Host.Clock.Real % Beat) / Beat;
        moved.BoxTransform.AnchoredPosition = start * (left * left) - new Vector2(0, Reach * (.5f - .5f * MathF.Cos(beat * MathF.Tau)));
        for (var i = 0; i < rings.Length; i++)
        {
            // Rings are spread evenly over the beat: with two, the second is half a beat ahead.
            // They stay invisible until the swing is over.
            var part = (beat + (float)i / rings.Length) % 1;
            var size = .25f + .9f * part;
            rings[i].Transform.LocalScale = new(size, size, 1);
            rings[i].Get<Picture>()!.colour = Colour.White.WithAlpha(left > 0 ? 0 : .9f * (1 - part));
        }
    }
}
