/*
 * Blends two rectangles through their opposite corners instead of through position and size.
 */
using System.Numerics;
using Engine;

namespace Halvik.Helper;

public static class RectHelper
{
    /// <summary>Moves each edge on its way from one rectangle to the other.</summary>
    public static RectArea Lerp(RectArea source, RectArea destination, float alpha)
    {
        var t = Math.Clamp(alpha, 0, 1);
        var corner = Vector2.Lerp(new(source.X, source.Y), new(destination.X, destination.Y), t);
        var opposite = Vector2.Lerp(
            new(source.X + source.Width, source.Y + source.Height),
            new(destination.X + destination.Width, destination.Y + destination.Height), t);
        // Halfway from (0, 0, 10, 10) to (10, 20, 30, 40) the corners are (5, 10) and (25, 35), so
        // the size is 20 by 25.
        return new RectArea(corner, opposite - corner);
    }
}
