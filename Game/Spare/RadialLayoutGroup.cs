using System.Numerics;
using Engine;

namespace Game;

/// <summary>Sets its children round its middle, like spokes from there to the upper edge: a whole circle, or an arc with one at each end.</summary>
public class RadialLayoutGroup : LayoutGroup
{
    /// <summary>Degrees, clockwise.</summary>
    [field: Stored] public float angle { get; set => Set(ref field, value); } = 360;
    [field: Stored] public float angleOffset { get; set => Set(ref field, value); }

    /// <summary>How wide a spoke is; 1 is half of the group.</summary>
    [field: Stored] public float segmentRatio { get; set => Set(ref field, value); } = 1;

    public int ChildCount => Object.Children.Count;
    public int ActiveChildCount => Object.Children.Count(child => child.Active);
    public bool Complete => angle >= 360 - Numbers.Epsilon;
    public int SegmentCount => Math.Max(1, ActiveChildCount - (Complete ? 0 : 1));

    public BoxTransform GetChild(int index) => (BoxTransform)Object.Children[index].Transform;

    public void Calculate()
    {
        var (step, turned) = (angle / SegmentCount, angleOffset);
        for (var i = 0; i < ChildCount; i++)
        {
            if (!Object.Children[i].Active)
                continue;
            var spoke = GetChild(i);
            spoke.Place(new Rect(new(.5f - segmentRatio * .25f, .5f), new(.5f + segmentRatio * .25f, 1), new(.5f, 0), Vector2.Zero, spoke.SizeDelta));
            spoke.LocalRotation = Angles.Turn(new(0, 0, -turned));
            turned += step;
        }
    }

    protected override void MeasureAlong(int axis) => Calculate();

    // They stand where they were put while measuring.
    protected override void PlaceAlong(int axis)
    {
    }
}
