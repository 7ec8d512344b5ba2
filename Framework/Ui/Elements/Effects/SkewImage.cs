/*
 * BuildMesh lets the base class make the picture, then shifts each vertex along one axis by how
 * far it lies along the other. The full shift is the size taken in CreateHook times the angle's
 * share of 45, so a later change of size leaves it as it was. Distance decides which edge stays.
 */
using System.Numerics;
using Engine;

namespace Halvik.Ui;

/// <summary>A slanted picture. It measures itself once, when it is made.</summary>
public class SkewImage : Picture
{
    private const float MaxSkewAngle = 45;

    [Stored] private float ownAngle;

    public SkewMode skewingMode;

    /// <summary>The side that stays in place.</summary>
    public UniformSide uniformSide;

    /// <summary>From −45 to 45; at 45 the picture leans by its whole size.</summary>
    public float skewAngle
    {
        get => ownAngle;
        set
        {
            if (ownAngle == value)
                return;
            ownAngle = value;
            MarkVertices();
        }
    }

    private Vector2 maxDimensions;

    public enum SkewMode
    {
        Horizontal = 0,
        Vertical = 1,
    }

    public enum UniformSide
    {
        Center = 0,
        SideOne = 1,
        SideTwo = 2,
    }

    protected override void CreateHook()
    {
        base.CreateHook();
        maxDimensions = Area.Size;
    }

    protected override void BuildMesh(MeshBuilder mesh)
    {
        base.BuildMesh(mesh);
        if (mesh.TriangleCount == 0 || skewingMode is not (SkewMode.Horizontal or SkewMode.Vertical))
            return;
        var (moved, measured) = skewingMode == SkewMode.Horizontal ? (0, 1) : (1, 0);
        float low = float.MaxValue, high = float.MinValue;
        foreach (ref readonly var vertex in mesh.Vertices)
            (low, high) = (Math.Min(low, vertex.Position[measured]), Math.Max(high, vertex.Position[measured]));
        // A mesh without extent on the measured axis has nothing to slant, and the division below
        // would be by zero.
        if (high <= low)
            return;
        foreach (ref var vertex in mesh.Vertices)
            vertex.Position[moved] += skewAngle / MaxSkewAngle * maxDimensions[moved] * Distance(low, high, vertex.Position[measured]) / (high - low);
    }

    /// <summary>
    /// For a mesh from −50 to 50 and a full shift of 100, Center moves the high edge by 50 and the
    /// low one by −50. SideOne keeps the high edge and moves the low one by 100. SideTwo keeps the
    /// low edge and moves the high one by 100; its sum relies on a mesh centred on 0.
    /// </summary>
    private float Distance(float low, float high, float place) => uniformSide switch
    {
        UniformSide.Center => ((place > 0 ? high : low) + place) / 2,
        UniformSide.SideOne => high - place,
        UniformSide.SideTwo => high + place,
        _ => throw new NotImplementedException("No such state was found: " + uniformSide),
    };
}
