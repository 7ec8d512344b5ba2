using System.Numerics;
using Engine;
using Halvik.Maths;

namespace Halvik.Helper;

/// <summary>Draws lines into the world for whoever looks for a fault.</summary>
public static class DebugHelper
{
    public static readonly LineAttributes defaultAttributes = new();

    /// <summary>How a line looks and how many seconds it stays; 0 is one frame.</summary>
    public class LineAttributes
    {
        public readonly Colour colour = Colour.White;
        public readonly float duration;

        /// <summary>Hidden by what stands before it.</summary>
        public readonly bool depthTest = true;

        public LineAttributes()
        {
        }

        public LineAttributes(Colour colour) => this.colour = colour;
        public LineAttributes(Colour colour, float duration) : this(colour) => this.duration = duration;
        public LineAttributes(Colour colour, float duration, bool depthTest) : this(colour, duration) => this.depthTest = depthTest;
    }

    public static void DrawLine(Vector3 start, Vector3 end, LineAttributes? attributes = null)
    {
        var look = attributes ?? defaultAttributes;
        Host.Drawing.Effects.Line(start, end, look.colour, look.duration, look.depthTest);
    }

    /// <summary>Lines from the first point to each other one.</summary>
    public static void DrawLineFan(IReadOnlyList<Vector3> points, LineAttributes? attributes = null)
    {
        for (var i = 1; i < points.Count; i++)
            DrawLine(points[0], points[i], attributes);
    }

    public static void DrawLineStrip(IReadOnlyList<Vector3> points, LineAttributes? attributes = null)
    {
        for (var i = 1; i < points.Count; i++)
            DrawLine(points[i - 1], points[i], attributes);
    }

    public static void DrawArrow(Vector3 from, Normal direction, LineAttributes? attributes = null) => DrawArrow(from, direction, 1, attributes);

    public static void DrawArrow(Vector3 from, Normal direction, float length, LineAttributes? attributes = null) =>
        DrawArrow(from, from + direction * length, attributes);

    public static void DrawArrow(Vector3 from, Vector3 to, LineAttributes? attributes = null)
    {
        var direction = Normal.FromVectorBetween(from, to);
        var length = Vector3.Distance(from, to);
        var side = Normal.Cross(direction, Normal.Dot(direction, Normal.forward) > .707f ? Normal.up : Normal.forward);
        var up = Normal.Cross(direction, side);
        var across = Normal.Cross(direction, up);
        var neck = to - direction * (.25f * length);
        DrawLineFan([to, from,
            neck + across * (.1f * length), neck - across * (.1f * length),
            neck + up * (.1f * length), neck - up * (.1f * length)], attributes);
    }

    public static void DrawCrosshair(Vector3 position, float size, LineAttributes? attributes = null)
    {
        foreach (var axis in (ReadOnlySpan<Vector3>)[Vector3.UnitX, -Vector3.UnitY, -Vector3.UnitZ])
            DrawLine(position - axis * size, position + axis * size, attributes);
    }

    /// <summary>Three circles.</summary>
    public static void DrawSphere(Vector3 position, float radius, int numSegments, LineAttributes? attributes = null)
    {
        DrawCircle(Vector3.UnitY, Vector3.UnitZ);
        DrawCircle(Vector3.UnitX, Vector3.UnitZ);
        DrawCircle(Vector3.UnitX, Vector3.UnitY);

        void DrawCircle(Vector3 sine, Vector3 cosine)
        {
            var points = new Vector3[numSegments + 1];
            for (var i = 0; i <= numSegments; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / numSegments);
                points[i] = position + (sine * sin + cosine * cos) * radius;
            }
            DrawLineStrip(points, attributes);
        }
    }
}
